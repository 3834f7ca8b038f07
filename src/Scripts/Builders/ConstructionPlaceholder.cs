/*
 * Keeps at most one sign over a building, chosen from the works given to Init. Nothing here
 * watches those works, so Refresh has to be called when one of them changes state. Signs come from
 * the factories' pools and are held as Borrowed: while one is out it is reused, and once it has
 * gone back the next Refresh takes another.
 */
namespace Quillmoor.Scripts;

using Quillmoor.Scripts.Core.Pool;
using Quillmoor.Scripts.UI.Utils;

/// <summary>The place over a building for one sign: the button of a work that is done, else the timer of the one that will be next.</summary>
public class ConstructionPlaceholder : Component
{
    private IReadOnlyList<IBuilderUser> _works = [];
    private Action _onTimerClick = null!;
    /// <summary>
    /// A timer returns itself to the pool when its time is up, so it must be reached through Value
    /// each time.
    /// </summary>
    private Borrowed<ConstructionTimerView> _timer;
    private Borrowed<WorldUIButtonView> _doneButton;

    [Inject]
    public ConstructionTimerFactory ConstructionTimerFactory { get; set; }

    [Inject]
    public WorldUIButtonsFactory WorldUIButtonsFactory { get; set; }

    [Inject]
    public FinishConstructionSignal FinishConstructionSignal { get; set; }

    public void Init(IReadOnlyList<IBuilderUser> works, Action onTimerClick)
    {
        (_works, _onTimerClick) = (works, onTimerClick);
        Refresh();
    }

    public IBuilderUser? GetItemWithReadyStatus() => _works.FirstOrDefault(work => work.UpgradeState == eUpgradeState.Ready);

    /// <summary>
    /// With 40 and 15 seconds left, the work with 15 is chosen. When none is in progress the result
    /// is null, which hides the timer.
    /// </summary>
    public IBuilderUser? GetItemWithLeastTime() => _works.Where(IsInProgress).MinBy(work => work.CurrentTimeBuilding);

    public int GetBuildingItemsCount() => _works.Count(IsInProgress);

    private static bool IsInProgress(IBuilderUser work) => work.UpgradeState == eUpgradeState.InProgress;

    /// <summary>
    /// A ready work wins over running ones: its button is shown, and passing null takes the timer
    /// away.
    /// </summary>
    public void Refresh()
    {
        var ready = GetItemWithReadyStatus();
        ShowDoneButton(ready);
        ShowTimer(ready == null ? GetItemWithLeastTime() : null);
    }

    /// <summary>After an absence, when all timers have been brought forward.</summary>
    public void RefreshNextFrame() => Run(RefreshLater());

    private IEnumerator<Wait> RefreshLater()
    {
        yield return Wait.Frame;
        Refresh();
    }

    /// <summary>
    /// The signs belong to the pool and not to this component, so they are handed back before it
    /// goes.
    /// </summary>
    protected override void OnDestroy()
    {
        ShowDoneButton(null);
        ShowTimer(null);
    }

    /// <summary>Tells the work on the button from the others of its building.</summary>
    protected virtual Picture? IconOf(IBuilderUser work) => null;

    private void ShowDoneButton(IBuilderUser? work)
    {
        if (work == null)
            _doneButton.Value?.ReturnToPool();
        else
            (_doneButton.Value ?? BuildDoneButton()).TrySetSpecialIcon(IconOf(work));
    }

    private WorldUIButtonView BuildDoneButton()
    {
        var button = WorldUIButtonsFactory.Create(new(ButtonType.ReleaseBuilderDefaultNoXP, Transform.Position));
        // The work is looked up at the tap, because the same button may by then stand for another
        // one. If none is ready, the command gets null and does nothing.
        button.OnClick(() => FinishConstructionSignal.Dispatch(new() { BuilderUser = GetItemWithReadyStatus() }));
        _doneButton = button;
        return button;
    }

    private void ShowTimer(IBuilderUser? work)
    {
        if (work == null)
        {
            _timer.Value?.ReturnToPool();
            return;
        }
        // A timer that is already up is pointed at the new work. Its click callback is added only
        // in BuildConstructionTimer, so it does not pile up with each Refresh.
        var timer = _timer.Value ?? BuildConstructionTimer();
        timer.InitConstructionTimer(work);
        // Counts only works in progress: three works of which two are running show 2.
        if (_works.Count > 1)
            timer.SetConstructionsCount(GetBuildingItemsCount());
    }

    private ConstructionTimerView BuildConstructionTimer()
    {
        var timer = ConstructionTimerFactory.Create(new(TimerType.Default, Transform.Position));
        timer.OnClick(_onTimerClick);
        _timer = timer;
        return timer;
    }
}
