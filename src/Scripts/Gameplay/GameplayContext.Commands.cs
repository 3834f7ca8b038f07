namespace Quillmoor.Scripts;

using Quillmoor.Scripts.OfflineProgress;
using Quillmoor.Scripts.UI.WindowManager;

public sealed partial class GameplayContext
{
    /// <summary>What the game does when a signal is given.</summary>
    private void BindCommands()
    {
        // scenes
        On<LoadScene>().To<LoadSceneCommand>();
        On<LoadSceneAndFocusSignal>().InSequence().Pooled().To<LoadSceneCommand>().To<RequestFocusOnObjectCommand>();

        // the program and its player
        On<OnBackButtonPressedSignal>().Pooled().To<BackButtonPressedCommand>();
        On<OpenWindowAfterAllClosedSignal>().InSequence().Pooled().To<OpenWindowAfterAllClosedCommand>();
        On<RecalculateOfflineTimersSignal>().Pooled().To<RecalculateOfflineTimersCommand>();

        // the camera
        On<FocusOnObjectSignal>().Pooled().To<FocusOnObjectCommand>();
        On<OptimizeCameraLayersSignal>().InSequence().Pooled().To<OptimizeCameraLayersCommand>();
    }

    /// <summary>From everything being bound to the first scene that players see, one step after the other.</summary>
    private void BindStart() =>
        On<GameContextStartSignal>()
            .InSequence()
            .Once()
            .To<RecalculateOfflineTimersCommand>()
            .To<AwaitComponentsCommand>()
            .To<LoadGameplaySceneCommand>();
}
