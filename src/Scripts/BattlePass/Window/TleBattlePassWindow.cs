/*
 * Runs the festival's main window and switches between its two sections. A request may name a
 * section; OnEnable otherwise picks one through TryGetTab. Whether the player or the code picks a
 * tab, the selector's event leads to OnTabChanged, which is the one place that turns sections on
 * and off. The sections reach back to the window through OwnerWindow, which OnWake sets, for
 * instance to find the progress bar.
 */
namespace Quillmoor.Scripts;

using Quillmoor.Scripts.UI.HUD;
using Quillmoor.Scripts.UI.WindowAnimations;
using static AnalyticsHelper;
using static TleBattlePassWindow;

public sealed class TleBattlePassWindowOptions : WindowOptions
{
    /// <summary>Left out, the window shows where something waits.</summary>
    public TleSections DefaultSection = TleSections.Undefined;
}

/// <summary>The running festival: the way to the next step, and below it the rewards or the day's goals. It closes when the festival ends.</summary>
[AnalyticsScreen(ScreenType.tle_tab)]
public sealed class TleBattlePassWindow : BaseAnimatedOptionsWindow<TleBattlePassWindowOptions>
{
    /// <summary>Also the ids of the tabs.</summary>
    public enum TleSections
    {
        /// <summary>
        /// Stands for no choice, and is replaced by TryGetTab before a tab is selected.
        /// </summary>
        Undefined = -1,
        Progression = 0,
        Missions = 1,
    }

    /// <summary>
    /// The smallest height allowed for a notch, once the safe area reports one.
    /// </summary>
    private const float LeastNotch = 100;

    [Authored]
    private Dictionary<TleSections, ATleWindowSection> _sections;

    [Authored]
    private TleTabSelector _tabSelector;

    /// <summary>The header's things stay below a notch, and it grows by that.</summary>
    [Authored]
    private RectTransform _headerElement,
        _head;

    /// <summary>
    /// True while the code itself selects a tab, so that OnTabChanged does not report it as a tap.
    /// </summary>
    private bool _isSwapping;

    [Inject]
    public BattlePassModel BattlePassModel { get; set; }

    [Inject]
    public EventMissionsModel EventMissionsModel { get; set; }

    [Inject]
    public AnalyticsModel AnalyticsModel { get; set; }

    public override WindowLayers WindowLayer => WindowLayers.Gameplay;

    [Authored]
    public BattlePassStepProgress StepProgress { get; private set; }

    public static OpenWindowRequest Request(TleSections section = TleSections.Undefined) =>
        new()
        {
            Type = typeof(TleBattlePassWindow),
            WindowOptions = new TleBattlePassWindowOptions { DefaultSection = section },
            QueueOptions = QueueOptions.ForceQueued,
        };

    /// <summary>In place of whatever is open, without rising.</summary>
    public static OpenWindowRequest RequestAtOnce(TleSections section)
    {
        // Changes only the queueing and the animation, so the type and the options stay those of
        // Request.
        var request = Request(section);
        (request.QueueOptions, request.AnimationOptions) = (QueueOptions.Force, AnimationOptions.Instant);
        return request;
    }

    protected override void OnWake()
    {
        // Must come before a section is used, because claiming a mission reads
        // OwnerWindow.StepProgress.
        foreach (var section in _sections.Values)
            section.OwnerWindow = this;
        _tabSelector.InitSelector();
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        // A reported offset of 60 counts as 100, one of 140 stays 140, and without an adjustment
        // nothing is added. The height below starts from _head each time, so reopening does not
        // add the notch twice.
        float notch = PlayerHUDSafeArea.VerticaAreaAdjusted ? Math.Max(PlayerHUDSafeArea.VerticaAreaAdjustedTopOffset, LeastNotch) : 0;
        _headerElement.Height = _head.SizeDelta.Y + notch;
        // Heard before SwapSection below, whose selection has to reach OnTabChanged for a section
        // to appear.
        Hear(_tabSelector.OnItemSelected, OnTabChanged);
        Hear(BattlePassModel.OnTleStateChanged, ChechCurrentState);
        SwapSection(TypedOptions?.DefaultSection is { } wanted and not TleSections.Undefined ? wanted : TryGetTab());
        var reported = AnalyticsModel.OpenTlePopup(
            ScreenType.tle_popup,
            PopupTrigerEvent.tle_event,
            BattlePassModel.Status,
            BattlePassModel.GetTimeUntil(TleStatus.PostEvent)
        );
        AtEnd(() => reported.Close());
    }

    /// <summary>
    /// Missions win only when no reward is waiting and a finished mission is. With one of each, or
    /// with nothing at all, Progression opens.
    /// </summary>
    private TleSections TryGetTab() =>
        BattlePassModel.CountRewardsToTake(true) == 0 && EventMissionsModel.CountUncollectedRewradMissions() > 0
            ? TleSections.Missions
            : TleSections.Progression;

    /// <summary>
    /// Relies on the selector raising its event within the call; a later one would find the flag
    /// down and be reported as a tap.
    /// </summary>
    public void SwapSection(TleSections type)
    {
        _isSwapping = true;
        _tabSelector.SetSelectedWithID((int)type);
        _isSwapping = false;
    }

    /// <summary>
    /// The sort key is false for every section but the chosen one, and false sorts before true, so
    /// the chosen one is switched on last.
    /// </summary>
    private void OnTabChanged(int id)
    {
        // The other one goes first: a section that comes measures its room.
        foreach (var (type, section) in _sections.OrderBy(entry => (int)entry.Key == id))
            section.SetEnabled((int)type == id);
        if (!_isSwapping)
            AnalyticsModel.TleButtonClick(
                id == (int)TleSections.Missions ? TleButtonType.tle_missions_tab_clicked : TleButtonType.tle_progression_tab_clicked
            );
    }

    /// <summary>
    /// Runs on every change of state, and any state but Event closes the window.
    /// </summary>
    private void ChechCurrentState()
    {
        if (BattlePassModel.Status != TleStatus.Event)
            Hide();
    }
}

/// <summary>What stands below one of the window's tabs.</summary>
public abstract class ATleWindowSection : Component
{
    public TleBattlePassWindow OwnerWindow { get; set; } = null!;

    [Inject]
    public BattlePassModel BattlePassModel { get; set; }

    public void SetEnabled(bool active) => Object.IsActive = active;
}
