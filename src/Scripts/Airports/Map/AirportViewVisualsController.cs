/*
 * Init puts the island at once into the look of its rank and covers it with mist if it is not
 * purchased or still new. After that two routines change it: one lifts the mist, the other shows a
 * new rank, raising the building first and then adding roads, decorations and a runway. Rank shows
 * may overlap, so _shownLevel holds the newest rank that is shown or on its way, and _upgradeOrder
 * lets the first show widen the camera and the last one bring it back. The unlock show may lock
 * the input; it releases it at its end, or OnDestroy does.
 */
namespace Quillmoor.Scripts;

using System.Numerics;
using Quillmoor.Scripts.Core.Extensions;

/// <summary>What stands on an island at the airport's rank, and the shows that lead there: out of the mist, and rank by rank.</summary>
public sealed class AirportViewVisualsController : Component
{
    private const float CameraTime = 0.75f,
        LongestWayBack = 3,
        RunwayShrinkTime = 0.35f;
    private static readonly int PROP_UPGRADE_LEVEL = Animator.Hash("UpgradeLevel");

    /// <summary>Has a layer for each rank.</summary>
    [Authored]
    private Animator _airportAnimator;

    [Authored]
    private AnimatorLevels _airfieldRunways = new();

    [Authored]
    private RoadsLevels _environmentRoads = new();

    [Authored]
    private TransformLevels _environmentItemHolders = new();

    [Authored]
    private AirportViewVfxController _vfxController;

    /// <summary>Ranks whose show is running, oldest first.</summary>
    private readonly List<int> _upgradeOrder = [];
    private AirportView _view = null!;
    private AirportUpgradable _airport = null!;
    private int _shownLevel; // or on its way there
    /// <summary>
    /// The second flag tells whether this controller holds the input lock, so that it releases only
    /// a lock of its own.
    /// </summary>
    private bool _isCovered,
        _locksInput;

    [Inject]
    public IdleCameraController IdleCameraController { get; set; }

    [Inject]
    public WindowsModel WindowsModel { get; set; }

    /// <summary>One that is not open yet looks like one of the first rank.</summary>
    public int Level => Math.Max(1, _airport.CurrentRank);

    public void Init(AirportUpgradable airport, AirportView view)
    {
        (_airport, _view) = (airport, view);
        // Has to precede SetLockState, which writes to the material made here.
        _vfxController.Init();
        // RegionView clears the mark of a new airport only after all islands are initialised, so a
        // new one still starts under mist and has something to come out of.
        _vfxController.SetLockState(_isCovered = airport.PurchaseType != ePurchaseType.Purchased || airport.IsAirportNew);
        SetLevelInstant();
    }

    /// <summary>
    /// A routine cut off by the destruction would not reach its own release.
    /// </summary>
    protected override void OnDestroy() => LockInput(false);

    public void CheckUpgradeState(eUpgradeState state)
    {
        if (state != eUpgradeState.Finished || _airport.PurchaseType != ePurchaseType.Purchased)
            return;
        // Does nothing unless the mist still lies there, as it does when the airport has just been
        // bought.
        StartUnlock(overrideCamera: false);
        // The new rank is noted before the show starts, so another Finished at the same rank
        // starts no second one. If the rank goes from 0 to 1, Level is 1 both times and only the
        // mist moves; from 2 to 3 the show runs for 3.
        if (Level > _shownLevel)
            Run(UpgradeAirportRoutine(_shownLevel = Level));
    }

    private void SetLevelInstant()
    {
        // Setting the level alone would start the animation; the fast-forward takes it to its end,
        // so the map opens with the building standing.
        _airportAnimator.Set(PROP_UPGRADE_LEVEL, _shownLevel = Level);
        _airportAnimator.FastForward();
        foreach (var road in _environmentRoads.GetAllAtLevel(Level))
            road.Animator.PlayInstantly();
        foreach (var decoration in _environmentItemHolders.GetAllAtLevel(Level))
            decoration.Animator.Object.IsActive = true;
        if (!_airfieldRunways.GetCurrentActiveByLevel(Level, out var runway))
            return;
        runway.Animator.Object.IsActive = true;
        runway.Animator.FastForward();
    }

    // ---- out of the mist

    public void Uncover() => _vfxController.SetLockState(_isCovered = false);

    public void StartUnlock(bool overrideCamera)
    {
        if (_isCovered)
            Run(UnlockAirportRoutine(overrideCamera));
    }

    private IEnumerator<Wait> UnlockAirportRoutine(bool overrideCamera)
    {
        // Cleared before the first wait, so a second call during the show finds nothing covered
        // and starts no other routine.
        _isCovered = false;
        yield return Wait.Seconds(0.25f);
        // Asked only after the short wait, so that a window opened meanwhile keeps the camera and
        // the input stays free. With the camera asked for, the wave starts at 1 second, the mist
        // goes at 2.5, the sparkles come at 2.75 and the camera may return at 3.25.
        bool leadsCamera = overrideCamera && !WindowsModel.IsAnyWindowOpened();
        if (leadsCamera)
        {
            LockInput(true);
            _view.FocusOnIsland();
        }
        yield return Wait.Seconds(overrideCamera ? CameraTime : 0);
        _vfxController.SendUnmaskWave();
        yield return Wait.Seconds(1.5f);
        _vfxController.SetLockState(false);
        yield return Wait.Seconds(0.25f);
        _vfxController.PlayUpgradeAreaSparcklesVfx();
        yield return Wait.Seconds(0.5f);
        // An airport's window that a mission has opened meanwhile keeps the camera.
        if (leadsCamera && !WindowsModel.IsWindowOpened(typeof(UI.GlobalMap.AirportUpgradeWindow)))
            yield return Wait.For(GiveCameraBack());
        // Does nothing if this show never took the lock.
        LockInput(false);
    }

    /// <summary>Whoever leads the camera elsewhere on its way back must not leave the player locked out.</summary>
    private IEnumerator<Wait> GiveCameraBack()
    {
        // Waits for the camera's callback, but for 3 seconds at most, since the lock is released
        // only after this.
        bool isBack = false;
        double end = Time.Now + LongestWayBack;
        IdleCameraController.StopFocus(() => isBack = true);
        yield return Wait.Until(() => isBack || Time.Now > end);
    }

    private void LockInput(bool locks)
    {
        // Passes on changes only. The flag is assigned within the call, so it keeps its value when
        // the camera controller no longer exists.
        if (_locksInput != locks)
            IdleCameraController.Alive()?.LockInput(_locksInput = locks);
    }

    // ---- a new rank

    private IEnumerator<Wait> UpgradeAirportRoutine(int rank)
    {
        // A rank that brings a road or decorations of its own needs the wider picture; one that
        // changes only the building or the runway does not.
        bool isWide = _environmentRoads.GetByLevel(rank, out _) || _environmentItemHolders.GetByLevel(rank, out _);
        _upgradeOrder.Add(rank);
        // Counted after adding itself, so 1 means that no other show is running. A later one finds
        // the camera already wide and goes on without waiting.
        if (isWide && _view.IsWindowOpened && _upgradeOrder.Count == 1)
        {
            _view.ZoomOut();
            yield return Wait.Seconds(CameraTime);
        }
        yield return Wait.For(Raise(rank));
        if (isWide)
            _vfxController.PlayUpgradeAreaSparcklesVfx();
        else
            _vfxController.PlayUpgradeCenterSparcklesVfx();
        // Building around always starts, but the show waits for it only while the camera is there
        // to see it.
        float seconds = BuildAround(rank);
        if (isWide && _view.IsWindowOpened)
            yield return Wait.Seconds(seconds);
        _upgradeOrder.Remove(rank);
        // Whichever show ends last brings the camera back, and only if the window is still open.
        if (_upgradeOrder.Count == 0 && _view.IsWindowOpened)
            _view.ZoomIn();
    }

    /// <summary>
    /// The building changes its look 1 second in, after smoke and flash have begun. What is left of
    /// the rank's animation is then waited for.
    /// </summary>
    private IEnumerator<Wait> Raise(int rank)
    {
        _vfxController.SendUpgradeWave();
        _vfxController.Flash(_airportAnimator.Object);
        _airportAnimator.Transform.DoFancyPunchScale(0.6f, 1.15f, 0.6f);
        yield return Wait.Seconds(0.3f);
        _vfxController.PlayUpgradeBuildingVfx();
        yield return Wait.Seconds(0.7f);
        // A later show may have overtaken this one, which waited for the camera.
        _airportAnimator.Set(PROP_UPGRADE_LEVEL, Math.Max(rank, _airportAnimator.Get(PROP_UPGRADE_LEVEL)));
        yield return Wait.Seconds(0.25f);
        // The layer of this rank tells how long its animation is. One of 3 seconds is waited for 2
        // more, one of a second or less not at all.
        yield return Wait.Seconds(Math.Max(0, _airportAnimator.GetState(rank).Seconds - 1));
    }

    /// <summary>All that is still missing at this rank.</summary>
    /// <returns>Seconds until it stands.</returns>
    private float BuildAround(int rank)
    {
        // The things are built at the same time, so the longest counts and not the sum: a road of
        // 2 seconds and decorations of 3.05 give 3.05. With nothing to build it is 1.
        float seconds = 1;
        foreach (var road in _environmentRoads.GetAllAtLevel(rank).Where(road => !road.Animator.Object.IsActive))
            seconds = Math.Max(seconds, road.Animator.Build());
        foreach (var things in _environmentItemHolders.GetAllAtLevel(rank).Where(things => !things.Animator.Object.IsActive))
            seconds = Math.Max(seconds, things.Animator.StartSpawnAnimation());
        // A late show of a lower rank must not bring back an older runway. With the last one at
        // level 4 and a show for rank 3, level 4 is asked for, the same runway is found and
        // nothing changes.
        var last = _airfieldRunways.GetLast();
        if (_airfieldRunways.GetCurrentActiveByLevel(Math.Max(rank, last?.Level ?? 0), out var runway) && runway != last)
        {
            runway.Animator.Object.IsActive = true;
            RemoveLastRunway(last?.Animator);
        }
        return seconds;
    }

    private static void RemoveLastRunway(Animator? runway)
    {
        if (runway == null)
            return;
        runway.Enabled = false; // it would hold the runway at its full size
        // The size is restored once the runway is hidden, so it would stand at full size if
        // activated again.
        runway
            .Transform.ScaleTo(Vector3.Zero, RunwayShrinkTime)
            .OnComplete(() => (runway.Object.IsActive, runway.Transform.LocalScale) = (false, Vector3.One));
    }
}
