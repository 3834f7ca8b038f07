/*
 * Connects the start-up signals to the loading screen: one sets up the bars, one moves them at
 * each step and one of two hides the screen. OnRegister makes these connections, or destroys the
 * view at once if it is not wanted at the start. Hiding undoes them.
 */
namespace Core.LoadingScreen;

using Container;
using Core.Boot;

/// <summary>Tells the loading screen how far the start is.</summary>
public sealed class LoadingScreenMediator : Mediator<LoadingScreenView>
{
    [Inject]
    public PostInstallersSignal PostInstallersSignalHideSignal { get; set; }

    [Inject]
    public HideLoadingScreenSignal HideSignal { get; set; }

    [Inject]
    public NextInstallerCommandSignal UpdateSignal { get; set; }

    [Inject]
    public PreInstallersSignal InitializeSignal { get; set; }

    protected override void OnRegister()
    {
        if (!View.LoadOnStart)
        {
            View.DestroyLoadingScreen();
            return;
        }
        // Only one of the two signals is connected, so a screen that waits to be asked is not
        // hidden by the end of the installers.
        if (View.HideScreenAuto)
            PostInstallersSignalHideSignal.Add(HideLoadingScreen);
        else
            HideSignal.Add(HideLoadingScreen);
        UpdateSignal.Add(UpdateBar);
        InitializeSignal.Add(View.Initialize);
    }

    private void UpdateBar(int index)
    {
        // The index counts from zero, so step 0 puts the bars at 1.
        View.UpdateAnimatedSlider(index + 1);
        View.UpdateStaticSlider(index + 1);
    }

    private void HideLoadingScreen()
    {
        // Disconnected first, so that a late step cannot move the bars during the fade.
        OnRemove();
        View.HideLoadingScreen();
    }

    protected override void OnRemove()
    {
        PostInstallersSignalHideSignal.Remove(HideLoadingScreen);
        HideSignal.Remove(HideLoadingScreen);
        UpdateSignal.Remove(UpdateBar);
        InitializeSignal.Remove(View.Initialize);
    }
}
