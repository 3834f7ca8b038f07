/*
 * Shows one airplane's trophy road as a scrolling list of cells and passes claims on to
 * AirplaneTrophyService. The airplane comes in with the options; OnEnable fills the header and
 * lets ListSteps set up a cell for each step. A tap travels from the cell's button through OnClaim
 * to OnClaimReward, which asks the service to pay and then has the same cell read the save again.
 * A cell must be given its item before its save, because the save is judged against Model.
 */
namespace Quillmoor.Scripts;

using System.Numerics;
using Quillmoor.Scripts.Common;
using Quillmoor.Scripts.UI.HUD;
using Quillmoor.Scripts.UI.WindowAnimations;

/// <summary>Whose trophy road is shown.</summary>
public sealed class AirplaneTrophyOptions(AirplaneData airplaneData) : WindowOptions
{
    public AirplaneData AirplaneData { get; } = airplaneData;
}

/// <summary>All steps of an airplane's trophy road, opened where it stands; what is reached is claimed here.</summary>
public sealed class AirplaneTrophyWindow : BaseAnimatedOptionsWindow<AirplaneTrophyOptions>
{
    /// <summary>
    /// Grows to the longest road shown so far and is reused at the next opening, so it may hold
    /// more cells than the present road has steps.
    /// </summary>
    private readonly List<AirplaneTrophyCell> _cells = [];

    [Authored]
    private Caption _header;

    [Authored]
    private AirplanePicture _frame;

    [Authored]
    private AirplaneTrophyView _headerView;

    [Authored]
    private AirplaneTrophyCell _cellPrefab;

    [Authored]
    private Transform _content;

    [Authored]
    private ScrollView _scrollView;

    private AirplaneData _airplane = null!;

    [Inject]
    public AirplaneTrophyService AirplaneTrophyService { get; set; }

    [Inject]
    public HUDCanvasManager HUDCanvasManager { get; set; }

    public override WindowLayers WindowLayer => WindowLayers.Popup;

    protected override void OnEnable()
    {
        base.OnEnable();
        _airplane = TypedOptions!.AirplaneData;
        _header.Text = _airplane.FleetModel.GetAirplaneConfig(_airplane.AirplaneType)!.AirplaneName;
        _frame.Show(_airplane.AirplaneType, stars: _airplane.Stars);
        _headerView.Initialize(_airplane);
        // The airplane must have a road: the window may be opened only where GetTrophyRoadInfo
        // finds one.
        ListSteps([.. AirplaneTrophyService.GetTrophyRoadInfo(_airplane.AirplaneType)!.Rewards]);
        HUDCanvasManager.PutOver(CanvasOrders.PopupsCanvas, false, this); // rewards fly to the balances
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        // Takes back the order set in OnEnable. The HUD manager may already be gone when the
        // window is disabled, hence Alive.
        HUDCanvasManager.Alive()?.ResetOrder(this);
    }

    private void ListSteps(AirplaneTrophyItem[] steps)
    {
        // Creates just the cells that are missing and subscribes to each once, at its creation;
        // subscribing at every opening would handle one tap several times.
        while (_cells.Count < steps.Length)
        {
            _cells.Add(_cellPrefab.Copy(_content));
            _cells[^1].OnClaim.Add(OnClaimReward);
        }

        int points = _airplane.AirplaneTrophySave.currentProgress;
        // The assignment in the condition does two things: it hides cells beyond the end of this
        // road, and lets only the visible ones be filled.
        foreach (var (index, cell) in _cells.Index())
            if (cell.Object.IsActive = index < steps.Length)
            {
                // Each cell draws the stretch from the step before it. With steps at 10 and 30 and
                // 15 points, the first cell gets 15 of 10 and the second 5 of 20; a step further
                // ahead passes a negative amount to Share.
                int from = index == 0 ? 0 : steps[index - 1].PointsRequired;
                cell.Initialize(steps[index])
                    .Initialize(_airplane.AirplaneTrophySave)
                    .SetFlip(index % 2 == 1)
                    .SetProgress(AirplaneLooks.Share(points - from, steps[index].PointsRequired - from));
            }

        // A popup that has not grown yet has no size to scroll in.
        var (scale, reached) = (Transform.LocalScale, Math.Max(0, Array.FindLastIndex(steps, step => step.PointsRequired <= points)));
        Transform.LocalScale = Vector3.One;
        // With no step reached the search gives -1, which was raised to 0, so the list opens at
        // its first cell. The road needs at least one step for this.
        _scrollView.ScrollTo((RectTransform)_cells[reached].Transform);
        // Gives back the scale it had, so that an opening animation goes on from where it was.
        Transform.LocalScale = scale;
    }

    private void OnClaimReward(AirplaneTrophyCell cell)
    {
        // The service itself checks that the step is waiting, so the tap is passed on without a
        // test here.
        AirplaneTrophyService.ApplyReward(_airplane, cell.Model.Step, cell.RewardTransform);
        cell.Initialize(_airplane.AirplaneTrophySave);
        // After a currency reward the window stays open for further claims; a step with a chest
        // closes it.
        if (cell.Model.LootboxChestId != null)
            Hide();
    }
}

/// <summary>A step of an airplane's trophy road, with the piece of the way that leads to it.</summary>
public sealed class AirplaneTrophyCell : Component
{
    [Authored]
    private Label _stepLabel,
        _pointsLabel,
        _rewardLabel;

    [Authored]
    private Image _progressImage,
        _rewardImage;

    [Authored]
    private CanvasGroup _rewardGroup;

    [Authored]
    private Box _ground;

    [Authored]
    private RectTransform _leftRect,
        _rightRect,
        _claimHint;

    [Authored]
    private SceneObject _claimOutline,
        _reached,
        _lock,
        _checkMark;

    [Authored]
    private Button _button;

    [Authored]
    private Dictionary<CurrencyType, Sprite> _currencyImages = [];

    [Authored]
    private Dictionary<eLootBoxTypes, Sprite> _chestImages = [];

    /// <summary>
    /// Set while the claim hint moves. Whoever starts a new one has to kill the old one first.
    /// </summary>
    private Tween? _bobbing;

    [Inject]
    public LootBoxModel LootBoxModel { get; set; }

    public GameEvent<AirplaneTrophyCell> OnClaim { get; } = new();
    /// <summary>
    /// Null until the first Initialize with an item; the other overload and the claim handler read
    /// it.
    /// </summary>
    public AirplaneTrophyItem Model { get; private set; } = null!;
    public Transform RewardTransform => _rewardGroup.Transform;

    protected override void OnEnable() => Hear(_button.Clicked, () => OnClaim.Raise(this));

    /// <summary>
    /// The movement repeats without end, so it has to be stopped here. Enabling the cell does not
    /// restart it; the next Initialize with a save does.
    /// </summary>
    protected override void OnDisable() => _bobbing?.Kill();

    public AirplaneTrophyCell Initialize(AirplaneTrophyItem item)
    {
        (Model, _stepLabel.Text, _pointsLabel.Text) = (item, $"{item.Step}", item.PointsRequired.ToIdleFormat(2, 1));
        (_rewardImage.Picture, _rewardLabel.Text) = item.LootboxChestId is { } chest
            ? (_chestImages.GetValueOrDefault(LootBoxModel.GetChestData(chest).Type), "")
            : (_currencyImages.GetValueOrDefault(item.CurrencyType), $"x{item.RewardQuantity.ToIdleFormat(2, 1)}");
        return this;
    }

    public AirplaneTrophyCell Initialize(AirplaneTrophySave save)
    {
        // Exactly one of the three holds. For a step at 30 points, 20 is locked, 30 waits, and
        // once the step is in the save it is received, whatever the points are.
        bool isReceived = save.receivedRewardSteps.Contains(Model.Step),
            isLocked = !isReceived && save.currentProgress < Model.PointsRequired,
            waits = !isReceived && !isLocked;
        (_lock.IsActive, _checkMark.IsActive, _reached.IsActive, _rewardGroup.Alpha) = (
            isLocked,
            isReceived,
            !isLocked,
            isLocked ? 0.6f : 1
        );
        (_ground.Fill, _stepLabel.Color) = (Color.Parse(isLocked ? "track" : "white"), Color.Parse(isLocked ? "white" : "navy"));
        _claimHint.Object.IsActive = _claimOutline.IsActive = waits;
        // This runs again after a claim. Without the kill two movements could pull at the hint,
        // and without the reset it would stay at the offset where it was stopped.
        _bobbing?.Kill();
        _claimHint.Shift = Vector2.Zero;
        // Swings back and forth in unscaled time, so it goes on while the game's time stands
        // still.
        if (waits)
            _bobbing = _claimHint.ShiftTo(new(0, 8), 0.5f).With(Ease.OutCubic).Repeat(-1, backAndForth: true).Unscaled();
        return this;
    }

    public AirplaneTrophyCell SetProgress(float value)
    {
        _progressImage.Fill = value;
        return this;
    }

    /// <summary>The reward stands on the right.</summary>
    public AirplaneTrophyCell SetFlip(bool isFlipped)
    {
        // Both sides are written for either value, because a reused cell may still stand the other
        // way round.
        Put(_leftRect, isFlipped ? 1 : 0);
        Put(_rightRect, isFlipped ? 0 : 1);
        Put(_pointsLabel.RectTransform, isFlipped ? 1 : 0);
        return this;

        // Anchors and pivot move together, so the element lies against its edge whatever its
        // width.
        static void Put(RectTransform rect, float side) => rect.AnchorMin = rect.AnchorMax = rect.Pivot = new(side, 0.5f);
    }
}
