/*
 * Shows the celebration of new levels and has their rewards paid when it goes. OnEnable resets the
 * state and observes two models: a new level rebuilds the tiles and replays the animation, while a
 * change of money only renews the warning. Hide marks the rewards as collected, and DisableWindow
 * reads that mark to choose between paying through SetNewLevelReward and asking for the popup
 * again. Afterwards DisableWindow may start a tutorial or open the mission popup.
 */
namespace Quillmoor.Scripts.UI.LevelProgress;

using System.Numerics;
using Quillmoor.Scripts.Core.Observer;

public sealed class LevelPopUPOptions : WindowOptions
{
    /// <summary>It neither lists nor pays money.</summary>
    public bool WithoutSC;
}

/// <summary>Celebrates the highest level reached, with all that the levels since the last time bring. They are paid when it closes.</summary>
[AnalyticsScreen(ScreenType.level)]
public sealed class LevelPopUP : BaseOptionsWindow<LevelPopUPOptions>, IObserver<AccountLevelModel>, IObserver<PlayerMoneyModel>
{
    /// <summary>So many tiles fit side by side without shrinking.</summary>
    private const int TilesInRow = 3;

    [Authored]
    private Label _levelLabel,
        _warning;

    [Authored]
    private RectTransform _badge,
        _title;

    [Authored]
    private List<RectTransform> _stars = [];

    [Authored]
    private Particles _starsExplosion;

    [Authored]
    private List<RectTransform> _rewardRows = [];

    [Authored]
    private RectTransform _rewardsRoot;

    [Authored]
    private NewLevelRewardItem _rewardItemPrefab;

    private readonly List<NewLevelRewardItem> _items = [];
    private Tween? _celebration;
    /// <summary>
    /// The level that the tiles stand for. OnEnable sets it to -1, so a reopened popup builds its
    /// tiles anew even if the level is the same.
    /// </summary>
    private int _shownLevel;
    /// <summary>
    /// Tells a popup that was closed through Hide from one that was merely taken away.
    /// </summary>
    private bool _isCollected;

    [Inject]
    public AccountLevelModel AccountLevelModel { get; set; }

    [Inject]
    public LevelRewards LevelRewards { get; set; }

    [Inject]
    public DepositModel DepositModel { get; set; }

    [Inject]
    public PlayerMoneyModel PlayerMoneyModel { get; set; }

    [Inject]
    public SoundServicesModel SoundServicesModel { get; set; }

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    [Inject]
    public MissionsModel MissionsModel { get; set; }

    [Inject]
    public ScenesModel ScenesModel { get; set; }

    [Inject]
    public IWindowQueueService WindowQueueService { get; set; }

    public override WindowLayers WindowLayer => WindowLayers.Popup;

    /// <summary>
    /// Also true when there are no options at all, because the pattern fails only for options that
    /// have WithoutSC set.
    /// </summary>
    private bool Pays => TypedOptions is not { WithoutSC: true };

    public static OpenWindowRequest Request(bool withoutSC = false) =>
        new()
        {
            Type = typeof(LevelPopUP),
            WindowOptions = new LevelPopUPOptions { WithoutSC = withoutSC },
            QueueOptions = QueueOptions.Force,
            IsShadingEnabled = false,
            AnimationOptions = AnimationOptions.Instant,
        };

    protected override void OnEnable()
    {
        base.OnEnable();
        _shownLevel = -1;
        _isCollected = false;
        this.Observe(AccountLevelModel);
        this.Observe(PlayerMoneyModel);
    }

    public void OnObjectChanged(PlayerMoneyModel model) =>
        _warning.Text = Pays ? DepositModel.WarningFor(AccountLevelModel.PendingDollars) : "";

    /// <summary>Levels that come while it is open join the others.</summary>
    public void OnObjectChanged(AccountLevelModel model)
    {
        // A change that leaves the level alone must not rebuild the tiles or restart the
        // celebration.
        if (_shownLevel == model.CurrentLevel)
            return;
        _shownLevel = model.CurrentLevel;
        _levelLabel.Text = $"{_shownLevel}";
        // If FirstUnpaidLevel is 8 while the level is 7, Min makes the range 7 to 7, so the tiles
        // of the current level show instead of none.
        var rewards = LevelRewards.Of(Math.Min(model.FirstUnpaidLevel, _shownLevel), _shownLevel);
        InstantiateRewardItems([.. rewards.Where(reward => Pays || reward.Kind != LevelRewardKind.Currency)]);
        // The warning also rests on PendingDollars, a value of the account, so a new level renews
        // it without waiting for the money to change.
        OnObjectChanged(PlayerMoneyModel);
        Celebrate();
    }

    private void InstantiateRewardItems(LevelReward[] rewards)
    {
        ClearItems();
        // Up to 3 tiles stay in one row. More are split over two, and the first row takes the odd
        // one: 5 tiles give (5 + 1) / 2 = 3 and then 2, and 7 give 4 and 3.
        int inRow = rewards.Length <= TilesInRow ? TilesInRow : (rewards.Length + 1) / 2;
        _rewardRows[1].Object.IsActive = rewards.Length > inRow;
        // Four in a row shrink to 3.4 / 4 = 0.85. For three the quotient is above 1, and Min keeps
        // them at full size.
        _rewardsRoot.LocalScale = new(MathF.Min(1, (TilesInRow + 0.4f) / inRow));
        foreach (var reward in rewards)
        {
            // The count before the tile is added is its place: with 4 in a row, places 0 to 3 go
            // to the first row and 4 to 7 to the second.
            _items.Add(_rewardItemPrefab.Copy(_rewardRows[_items.Count / inRow]));
            _items[^1].Show(reward);
        }
    }

    /// <summary>The badge, its stars, the words and the tiles pop in one after the other.</summary>
    private void Celebrate()
    {
        SoundServicesModel.PlaySound(Sounds.LevelUp);
        var show = new Sequence(this).Insert(0.25f, () => _starsExplosion.PlayAgain());
        float at = 0;
        foreach (var part in (Transform[])[_badge, .. _stars, _title, .. _items.Select(item => item.Transform)])
        {
            part.LocalScale = Vector3.Zero;
            show.Insert(at, part.ScaleTo(1, 0.35f).With(Ease.OutBack));
            // The badge has 0.2 seconds before the next part starts, and the others follow 0.07
            // apart. Each takes 0.35 seconds, so their movements overlap.
            at += part == _badge ? 0.2f : 0.07f;
        }
        _celebration = show.Unscaled();
    }

    private void ClearItems()
    {
        // The sequence scales these very tiles, so it has to stop before they are destroyed.
        _celebration?.Kill();
        _items.ForEach(item => item.Object.DestroyNow());
        _items.Clear();
    }

    public override void Hide()
    {
        // Set before the base call, so the mark already stands if closing disables the window. A
        // Hide before the window is initialized does not count, and a mark once set stays until
        // the next OnEnable.
        _isCollected |= IsWindowInitialized();
        base.Hide();
    }

    public override void GoBack() => Hide();

    /// <summary>Only a popup that was closed pays, and one that a film takes away comes back for that. If the game ends first,
    /// the next start pays.</summary>
    public override void DisableWindow()
    {
        // Read before the base call, so the choices below rest on the state the popup had while it
        // was open.
        bool wasOpen = IsOn,
            pays = Pays;
        base.DisableWindow();
        if (!wasOpen)
            return;
        ClearItems();
        // An uncollected popup is asked for again only while the scenes are not at rest. If they
        // are at rest, it goes on and pays below.
        if (pays && !_isCollected && !ScenesModel.IsAtRest)
        {
            AccountLevelModel.ShowLevelUpAgain();
            return;
        }
        TutorialsManager.TryStartTutorial(eTutorialType.BuildGateTutorial);
        if (pays)
        {
            SoundServicesModel.PlaySound(Sounds.LevelUpReward);
            AccountLevelModel.SetNewLevelReward(true);
        }
        // Comes last because it checks whether a tutorial is running, and one may just have been
        // started above.
        CheckOpenMissionPopup();
    }

    /// <summary>The level may have come from the last mission of a chapter, whose reward still waits.</summary>
    private void CheckOpenMissionPopup()
    {
        // The last condition treats a missing queue like an empty one: both fail the pattern, and
        // the mission popup may open.
        if (
            !TutorialsManager.IsRunning
            && ScenesModel.IsAtRest
            && MissionsModel.CurrentActiveChapter is { CanShowReward: true }
            && WindowQueueService.GetWindowsFromQueue(WindowLayers.Gameplay) is not { Length: > 0 }
        )
            MissionsModel.OpenMissionPopup();
    }
}
