/*
 * Covers the game with one of two panels, a notice or the offer to retry, until a check finds a
 * connection. OpenNextWindow shows the notice, waits, and then makes the offer. Retry starts that
 * wait again and dispatches the check, whose callback hides the window on success. OnDisable lets
 * time go on and closes the analytics report opened in OnEnable.
 */
namespace Quillmoor.Scripts.UI.SystemPopups;

using Quillmoor.Scripts.Analytics;
using Quillmoor.Scripts.InternetConnection;
using Quillmoor.Scripts.Models;
using static Quillmoor.Scripts.Analytics.AnalyticsHelper;

public sealed class ConnectionLostPopupOptions : WindowOptions
{
    /// <summary>The player may try again at once.</summary>
    public bool RetryWindowEnabledOnStart;
}

/// <summary>Holds the game until there is a connection again. Between two tries it waits a while.</summary>
[AnalyticsScreen(ScreenType.connection_info)]
public sealed class ConnectionLostPopup : BaseOptionsWindow<ConnectionLostPopupOptions>
{
    private const float AttentionTime = 10; // seconds

    private ReportedPopup? _reported;
    private bool _isRetryClicked;
    private Routine? _panels;

    [Authored]
    private SceneObject _attention;

    [Authored]
    private SceneObject _action;

    [Inject]
    public InternetConnectionCheckerSignal InternetConnectionCheckerSignal { get; set; }

    [Inject]
    public AnalyticsModel AnalyticsModel { get; set; }

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    [Inject]
    public VibrationModel VibrationModel { get; set; }

    [Inject]
    public GameSettingsModel GameSettingsModel { get; set; }

    public override WindowLayers WindowLayer => WindowLayers.PopupOverlay;

    /// <summary>Never: only a connection ends it.</summary>
    public override bool IsClosable { get; set; }

    protected override void OnEnable()
    {
        base.OnEnable();
        if (TypedOptions is { RetryWindowEnabledOnStart: true })
            Offer(true);
        else
        {
            GameSettingsModel.PauseGame(true, this);
            _panels = Run(OpenNextWindow());
        }
        _reported = AnalyticsModel.OpenPopup(ScreenType.connection_info, PopupTrigerEvent.lost_connection);
        TutorialsManager.SetTutorialClickListenerStatus(false);
    }

    /// <summary>However it closes, time goes on.</summary>
    protected override void OnDisable()
    {
        base.OnDisable();
        GameSettingsModel.PauseGame(false, this);
        // The flag is read before it is cleared, so the next opening begins without an old click.
        _reported?.Close(_isRetryClicked ? PopupResultEvent.accept : PopupResultEvent.close);
        _isRetryClicked = false;
        TutorialsManager.SetTutorialClickListenerStatus(true);
    }

    private void Offer(bool isRetryPossible) => (_attention.IsActive, _action.IsActive) = (!isRetryPossible, isRetryPossible);

    private IEnumerator<Wait> OpenNextWindow()
    {
        Offer(false);
        // Counted in real time, because the game may be paused while this runs.
        yield return Wait.RealSeconds(AttentionTime);
        Offer(true);
        // A click counts only during its own wait: a connection after 3 seconds is reported as
        // accept, a close after 12 seconds without a new click as close.
        _isRetryClicked = false;
    }

    public void Retry()
    {
        _isRetryClicked = true;
        VibrationModel.TriggerSoftImpact();
        // An older wait left running would bring the offer back too early and clear the flag of
        // this click.
        _panels?.Stop();
        _panels = Run(OpenNextWindow());
        InternetConnectionCheckerSignal.Dispatch(isConnected =>
        {
            // Without a connection nothing happens here; the wait started above brings the offer
            // back.
            if (isConnected)
                Hide();
        });
    }
}
