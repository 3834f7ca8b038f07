namespace Core.Boot;

using Container;
using Core.LoadingScreen;
using Core.Utilities;

/// <summary>The first context. Behind every contract it puts a null object, which the packages replace.</summary>
public sealed class AppContext(ContextView view, ContextFlags flags = ContextFlags.Automatic) : InstallerContext(view, flags)
{
    protected override Type PostInstallCommand => typeof(LoadNextSceneCommand);

    protected override void MapInstallers()
    {
        if (IsFirst)
            NullObjects.Map(InjectionBinder);
        Add<UtilitiesPackageInstaller>(10000);
    }

    protected override void MapBindings()
    {
        MediationBinder.Bind<LoadingScreenView, LoadingScreenMediator>();
        InjectionBinder.Bind<HideLoadingScreenSignal>().ToSingleton().CrossContext();
        base.MapBindings();
        if (!IsFirst)
        {
            Log.Error("AppContext must be initialized as first!");
            return;
        }
        View!.Object.Add<LazyInjectEngine>();
        LazyInjectEngine.SetInjectionBinder(InjectionBinder);
        View.Object.KeepAcrossScenes();
    }
}

/// <summary>Hides a loading screen that does not hide by itself.</summary>
public sealed class HideLoadingScreenSignal : Signal;
