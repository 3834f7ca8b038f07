/*
 * Opens the builders' list as a popup, turning the command's arguments into the window's options.
 * A tutorial about hiring may be started first, then the request goes out through
 * OpenWindowSignal. The two signals declared here carry no data and only mark moments that
 * tutorials can wait for.
 */
namespace Quillmoor.Scripts;

using Quillmoor.Scripts.UI.Builders;

/// <summary>For tutorials: the list of builders has new rows.</summary>
public sealed class BuildersPopupOpenedSignal : Signal;

/// <summary>For tutorials: a job was finished in that list.</summary>
public sealed class PressBuildDoneButtonSignal : Signal;

public sealed class OpenBuildersListCommand : Command
{
    [Inject]
    public BuildersListArgs Args { get; set; }

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    [Inject]
    public OpenWindowSignal OpenWindowSignal { get; set; }

    public override void Execute()
    {
        // Opening from the top menu never tries this tutorial. The attempt comes before the window
        // is requested, so a tutorial that starts is already there when the list opens.
        if (!Args.OpenFromTopMenu)
            TutorialsManager.TryStartTutorial(eTutorialType.HireMoreBuilders);
        OpenWindowSignal.Dispatch(
            new()
            {
                Type = typeof(BuildersListPopup),
                WindowOptions = new BuildersListPopupOptions
                {
                    OnBuildFinshed = Args.OnActiveBuildFinishedCallback,
                    CloseListAfterInteraction = Args.HideAfterInteraction,
                    BuildersUserBeforeOpen = Args.BuildersUserBeforeOpen,
                },
                QueueOptions = QueueOptions.Force,
                AnimationOptions = AnimationOptions.Instant,
            }
        );
    }
}
