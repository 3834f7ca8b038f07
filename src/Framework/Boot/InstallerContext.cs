namespace Core.Boot;

using Container;

/// <summary>The root of a context made of packages. They are installed in the order of the list.</summary>
public abstract class InstallerContextView : ContextView
{
    [Authored]
    public List<Installer> Installers = [];
}

public readonly record struct InstallMapper(int Priority, IInstaller Installer);

/// <summary>Installs packages, then runs all their boot commands as one sequence. A package or a command that fails or never ends is
/// logged, and the others go on.</summary>
public class InstallerContext(ContextView? view = null, ContextFlags flags = ContextFlags.Automatic) : Context(view, flags)
{
    /// <summary>Seconds.</summary>
    private const double LongestStep = 30;

    private readonly BootSequenceManifest _manifest = new();
    private readonly List<InstallMapper> _register = [];

    /// <summary>Runs after all boot commands.</summary>
    protected virtual Type? PostInstallCommand => null;

    /// <summary>Adds packages that the scene does not list.</summary>
    protected virtual void MapInstallers() { }

    /// <param name="priority">The highest is installed first.</param>
    public void Add(IInstaller? installer, int priority)
    {
        if (installer == null)
            Log.Error("Installer is null");
        else
            _register.Add(new(priority, installer));
    }

    /// <summary>A component gets an object of its own below the root.</summary>
    public void Add<T>(int priority)
    {
        try
        {
            var type = typeof(T);
            var installer = typeof(Component).IsAssignableFrom(type)
                ? new SceneObject(type.FullName!, View?.Transform).Add(type)
                : Activator.CreateInstance(type);
            Add(installer as IInstaller, priority);
        }
        catch (Exception e)
        {
            Log.Error($"Installer {typeof(T)} wasn't added. {e}");
        }
    }

    protected override void MapBindings()
    {
        MapInstallers();
        InjectionBinder.Bind<PostInstallersSignal>().ToSingleton();
        InjectionBinder.Bind<NextInstallerCommandSignal>().ToSingleton();
        InjectionBinder.Bind<PreInstallersSignal>().ToSingleton();
        InjectionBinder.Bind<PreInstallerModel>().ToSingleton();
        var sequence = CommandBinder.Bind<StartContextSignal>().InSequence().EachWithin(LongestStep);
        if (View is InstallerContextView { Installers: var listed })
            for (int i = 0; i < listed.Count; i++)
                Add(listed[i], listed.Count - i);
        foreach (var (_, installer) in _register.OrderByDescending(entry => entry.Priority))
            Installation(installer, sequence);
        _register.Clear();
        if (PostInstallCommand is { } last)
            AddStep(last, sequence);
        sequence.To<LogBootSequenceCommand>().To<ForceGCCollectCommand>();
        InjectionBinder.Bind<BootSequenceManifest>().ToValue(_manifest);
    }

    private void Installation(IInstaller installer, CommandBinding sequence)
    {
        Log.Debug($"[CONTEXT::Binding] {installer}");
        try
        {
            installer.MapDependencies(InjectionBinder, MediationBinder, CommandBinder);
        }
        catch (Exception e)
        {
            Log.Exception(e, installer);
        }
        _manifest.Add(installer);
        foreach (var command in installer.BootSequenceCommands ?? [])
            AddStep(command, sequence);
    }

    private void AddStep(Type command, CommandBinding sequence)
    {
        sequence.To<LogBootSequenceCommand>().To(command);
        _manifest.Add(command);
    }

    public override void Launch()
    {
        base.Launch();
        InjectionBinder.GetInstance<PreInstallersSignal>().Dispatch(_manifest.Count);
        InjectionBinder.GetInstance<PreInstallerModel>().IsDispatched = true;
        InjectionBinder.GetInstance<StartContextSignal>().Dispatch();
    }
}
