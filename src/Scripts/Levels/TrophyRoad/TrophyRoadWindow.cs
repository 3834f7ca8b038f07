/*
 * Lists the levels as a scrolling road and keeps it in step with the player's experience. The
 * first OnEnable makes one item for each level, and later ones reuse them. OnObjectChanged hands
 * the same data to each item and fills in the line about the next level. On opening, the pointer
 * is placed at once and JumpToPointer scrolls to it; later changes animate it and scroll when it
 * has arrived. OnDisable takes back what OnEnable did to the HUD's order and to airplane
 * navigation. A separate popup announces the coming level.
 */
namespace Quillmoor.Scripts.UI.Trophy;

using Quillmoor.Scripts.Common;
using Quillmoor.Scripts.Core.Observer;
using Quillmoor.Scripts.UI.HUD;
using Quillmoor.Scripts.UI.Utils;
using Quillmoor.Scripts.UI.WindowAnimations;

/// <summary>All levels from the highest down to the first, what each brings, and where the player stands.</summary>
public sealed class TrophyRoadWindow : BaseAnimatedWindow, IObserver<GlobalExperienceModel>
{
    private const float MoveScrollSpeed = 2;

    [Authored]
    private RectTransform _content;

    [Authored]
    private TrophyRoadItem _firstItemPrefab;

    [Authored]
    private TrophyRoadUnlockableItem _itemPrefab;

    [Authored]
    private ScrollRectMover _scroll;

    [Authored]
    private TrophyExperiencePointer _experiencePointer;

    [Authored]
    private Label _nextLevelText,
        _missingExperienceText;

    [Authored]
    private UIProgressBar _nextLevelProgress;

    private readonly List<TrophyRoadItem> _items = [];
    /// <summary>
    /// True only while OnEnable starts to observe, so an update that arrives during that call
    /// places the pointer and the fills without animation.
    /// </summary>
    private bool _isOpening;

    [Inject]
    public AccountLevelModel AccountLevelModel { get; set; }

    [Inject]
    public GlobalExperienceModel GlobalExperienceModel { get; set; }

    [Inject]
    public LevelRewards LevelRewards { get; set; }

    [Inject]
    public AirplaneNavigationSignal AirplaneNavigationSignal { get; set; }

    [Inject]
    public HUDCanvasManager HUDCanvasManager { get; set; }

    public override WindowLayers WindowLayer => WindowLayers.Gameplay;

    protected override void OnWake()
    {
        base.OnWake();
        Hear(Game.Current.Texts.Changed, SetTrophyRewards);
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        if (_items.Count == 0)
            SetTrophyItems();
        _isOpening = true;
        this.Observe(GlobalExperienceModel);
        _isOpening = false;
        Run(JumpToPointer());
        HUDCanvasManager.PutUnder(CanvasOrders.GameplayCanvas, false, this);
        AirplaneNavigationSignal.Dispatch(false);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        // When Alive gives null, there is no order left to reset.
        HUDCanvasManager.Alive()?.ResetOrder(this);
        AirplaneNavigationSignal.Dispatch(true);
    }

    private void SetTrophyItems()
    {
        // Counts down, so the copies enter the content from the highest level to the first. Level
        // 1 gets the plain item, which has no reward tiles.
        for (int level = AccountLevelModel.MaxLevel; level > 0; level--)
        {
            var item = (level > 1 ? _itemPrefab : _firstItemPrefab).Copy(_content);
            item.SetData(level, _experiencePointer, GlobalExperienceModel);
            _items.Add(item);
        }
        // Comes after the loop, because the rewards are looked up by the level that SetData gave
        // each item.
        SetTrophyRewards();
    }

    private void SetTrophyRewards()
    {
        foreach (var item in _items.OfType<TrophyRoadUnlockableItem>())
            item.SetTrophyRewards(LevelRewards);
    }

    public void OnObjectChanged(GlobalExperienceModel model)
    {
        bool isTop = AccountLevelModel.IsMaxLevel;
        // At the highest level ShareOfLevel is 1, which would put the pointer at the end of its
        // line. With 0.5 the offset in SetProgress becomes 0, the middle.
        var data = new TrophyRoadExperienceData(
            AccountLevelModel.CurrentLevel,
            AccountLevelModel.CurrentLevelExperience,
            isTop ? 0.5f : model.ShareOfLevel
        ); // at the top, clear of the tiles
        // Each item gets the callback, but only the one at the player's level passes it to the
        // pointer, so a change scrolls the road once.
        foreach (var item in _items)
            item.SetProgress(data, !_isOpening, OnCompleteMovePointer);
        // Takes the model's own share and not the one in data, so at the highest level the bar is
        // full while the pointer stands in the middle.
        _nextLevelProgress.Progress = model.ShareOfLevel;
        _nextLevelText.Text = isTop
            ? LocalizationModel.GetLocale("TrophyRoad/TOP")
            : LocalizationModel.GetLocale("TrophyRoad/NEXT_LEVEL", data.CurrentLevel + 1);
        // With 120 of 500 gained, 380 are missing.
        _missingExperienceText.Text = isTop ? "" : (model.GetNextLevelExperience() - data.CurrentLevelExperience).ToIdleFormat(2, 1);
    }

    private IEnumerator<Wait> JumpToPointer()
    {
        // Leaves the items the rest of the frame to be laid out, so that the scroll does not aim
        // at an outdated place.
        yield return Wait.EndOfFrame;
        _scroll.FocusOnItem(_experiencePointer.Rect);
    }

    private void OnCompleteMovePointer()
    {
        // The pointer's move can end after the window has gone off, and then nothing should
        // scroll.
        if (IsOn)
            _scroll.FocusOnItemWithAnimation(_experiencePointer.Rect, MoveScrollSpeed);
    }
}

/// <summary>Announces the level that comes next.</summary>
[AnalyticsScreen(ScreenType.trophy_road)]
public sealed class TrophyRoadAnimPopup : BaseWindow
{
    [Authored]
    private Label _levelLabel;

    [Authored]
    private RectTransform _badge;

    /// <summary>It cannot be closed before its badge has come to rest.</summary>
    [Authored]
    private bool _waitEndAnimation;

    [Authored]
    private float _startAnimationSpeed = 1;

    private Tween? _start;

    [Inject]
    public AccountLevelModel AccountLevelModel { get; set; }

    public override WindowLayers WindowLayer => WindowLayers.Popup;

    protected override void OnEnable()
    {
        base.OnEnable();
        // With _waitEndAnimation set, the button stays off until the end of the badge's tween
        // calls ActivateCloseButton. Otherwise it works from the start.
        CloseButton?.Interactable = !_waitEndAnimation;
        _levelLabel.Text = $"{AccountLevelModel.CurrentLevel + 1}";
        // A tween left from an earlier opening could end early and free the close button before
        // the new one has finished.
        _start?.Kill();
        _badge.LocalScale = System.Numerics.Vector3.Zero;
        _start = _badge.ScaleTo(1, 0.6f).With(Ease.OutBack).Speed(_startAnimationSpeed).Unscaled().OnComplete(ActivateCloseButton);
    }

    public void ActivateCloseButton() => CloseButton?.Interactable = true;
}
