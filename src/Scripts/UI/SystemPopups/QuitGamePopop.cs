/*
 * Asks whether to quit and reports the answer. Stay and Quit note the choice in _quit before they
 * hide the window or end the game, because OnDisable turns that field into the result: yes, no, or
 * close when neither was called.
 */
namespace Quillmoor.Scripts.UI.SystemPopups;

using Quillmoor.Scripts.Analytics;
using Quillmoor.Scripts.UI.WindowAnimations;
using static Quillmoor.Scripts.Analytics.AnalyticsHelper;

/// <summary>Asks before the game ends.</summary>
[AnalyticsScreen(ScreenType.quit_popup)]
public sealed class QuitGamePopop : BaseAnimatedWindow
{
    private ReportedPopup? _reported;

    /// <summary>None: it was closed in another way.</summary>
    private bool? _quit;

    [Inject]
    public AnalyticsModel AnalyticsModel { get; set; }

    public override WindowLayers WindowLayer => WindowLayers.Popup;

    protected override void OnEnable()
    {
        base.OnEnable();
        // Forgets the answer of an earlier opening, which would otherwise be reported again if
        // this one is closed without a choice.
        _quit = null;
        _reported = AnalyticsModel.OpenPopup(ScreenType.quit_popup, PopupTrigerEvent.back_button);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        _reported?.Close(
            _quit switch
            {
                true => PopupResultEvent.yes,
                false => PopupResultEvent.no,
                null => PopupResultEvent.close,
            }
        );
    }

    public void Stay()
    {
        _quit = false;
        Hide();
    }

    public void Quit()
    {
        _quit = true;
        Game.Current.Quit();
    }
}
