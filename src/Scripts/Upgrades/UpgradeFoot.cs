/*
 * Shows one of five faces for a building, chosen from its state, and passes clicks on to the
 * subclass, which supplies prices, checks and payment. Init names the building and its source;
 * from then on UpdateState redraws whenever an observed model changes or OnFrame finds that the
 * state has moved. A null _source stops all drawing, both after disabling and for the moment a
 * level is being paid. Buying the last level of a rank also holds drawing back until the bar's
 * animation calls OnCompleteLastLevelAnim.
 */
namespace Quillmoor.Scripts.UI;

using Quillmoor.Scripts.Core.Observer;
using Quillmoor.Scripts.UI.Airports;
using Quillmoor.Scripts.UI.LevelProgress;

/// <summary>The foot of a building's window: levels, the next rank, skipping it, taking it, or the end of it all.</summary>
public abstract class UpgradeFoot<T> : Component, IObserver<PlayerMoneyModel>, IObserver<BuildersModel>, IObserver<WarehouseResourcesModel>
    where T : UpgradableData, IBuilderUser
{
    private enum Foot
    {
        Level,
        Rank,
        Skip,
        Done,
        Max,
    }

    [Authored]
    private UIElementDynamicCustomButton _upgradeButton;

    [Authored]
    private Label _upgradeButtonDesc,
        _completeRank;

    [Authored]
    private Button _skipButton,
        _doneButton;

    [Authored]
    private Caption? _xpReward;

    [Authored]
    private SceneObject? _holdHint;

    [Authored]
    private SceneObject _maxLevelButton,
        _completedUpgradeState;

    [Authored]
    private ButtonsBlockAnimations _upgradeTypesSwitcher;

    [Authored]
    private AirportRankProgressItem _rankUpgrade;

    [Authored]
    private LevelProgressItem _levelsUpgrade;

    private T _building = null!;
    private IItemDataSource? _source; // none until it is told what to show
    /// <summary>
    /// The face drawn last, which OnFrame compares with State.
    /// </summary>
    private Foot _foot;

    /// <summary>The last level of the rank is bought, and the bar has not finished celebrating that.</summary>
    private bool _isLastLevelUpgradeIsFinal;

    public readonly GameEvent OnLevelUpAnimationEnded = new();

    [Inject]
    public BuildersModel BuildersModel { get; set; }

    [Inject]
    public PlayerMoneyModel PlayerMoneyModel { get; set; }

    [Inject]
    public WarehouseResourcesModel WarehouseResourcesModel { get; set; }

    [Inject]
    public VibrationModel VibrationModel { get; set; }

    [Inject]
    public OpenBuildersListSignal OpenBuildersListSignal { get; set; }

    [Inject]
    public FinishConstructionSignal FinishConstructionSignal { get; set; }

    [Inject]
    public OpenWindowSignal OpenWindowSignal { get; set; }

    /// <summary>
    /// Construction is tested before the highest rank: a new building has rank 1 while it is being
    /// built, so with a limit of 1 it would otherwise show Max instead of Skip.
    /// </summary>
    private Foot State =>
        _building switch
        {
            { UpgradeState: eUpgradeState.InProgress } => Foot.Skip,
            { UpgradeState: eUpgradeState.Ready } => Foot.Done,
            { IsMaxRank: true } => Foot.Max,
            { UpgradeStatus: eUpgradeStatus.Rank } => Foot.Rank,
            _ => Foot.Level,
        };

    /// <summary>
    /// Null is drawn as an empty price.
    /// </summary>
    protected abstract UpgradePriceValues? GetLevelUpgradePrice(T building);
    protected abstract UpgradePriceValues? GetRankUpgradePrice(T building);
    /// <summary>
    /// Asked when the button is drawn and again at the click, as money may have changed between.
    /// </summary>
    protected abstract bool CanLevelUpgrade(T building);
    protected abstract bool CanRankUpgrade(T building);
    /// <summary>
    /// Called while drawing is paused; the bar is moved to the new level right after it returns.
    /// </summary>
    protected abstract void StartLevelUpgrade(T building);
    protected abstract void StartRankUpgrade(T building);

    /// <summary>Of the next rank; below 1 it is not shown.</summary>
    protected abstract float GetExperience(T building);

    /// <summary>
    /// Handed to the skip popup as its success callback.
    /// </summary>
    protected virtual void OnSkipped() { }

    public void Init(T building, IItemDataSource source)
    {
        (_building, _source) = (building, source);
        // The rank item needs its building before UpdateState may ask it to draw.
        _rankUpgrade.Init(building);
        UpdateState();
    }

    protected override void OnEnable()
    {
        Hear(_skipButton.Clicked, ClickOnSkipButton);
        Hear(
            _doneButton.Clicked,
            () => FinishConstructionSignal.Dispatch(new() { BuilderUser = _building, ButtonTransform = _doneButton.Transform })
        );
        // Changes that arrive before Init has given a source are ignored by UpdateState.
        this.Observe(PlayerMoneyModel);
        this.Observe(BuildersModel);
        this.Observe(WarehouseResourcesModel);
    }

    /// <summary>
    /// After this, Init must be called again before anything is drawn. Dropping the flag keeps an
    /// animation that was cut short from blocking later drawing.
    /// </summary>
    protected override void OnDisable() => (_source, _isLastLevelUpgradeIsFinal) = (null, false);

    protected override void OnFrame()
    {
        // BuildingTick can turn the building to Ready without any observed model changing, so the
        // state is compared on every frame.
        if (_source != null && _foot != State)
            UpdateState();
        else if (_source != null && _foot == Foot.Skip)
            _rankUpgrade.UpdateProgressInfo();
    }

    public void OnObjectChanged(PlayerMoneyModel model) => UpdateState();

    public void OnObjectChanged(BuildersModel model) => UpdateState();

    public void OnObjectChanged(WarehouseResourcesModel model) => UpdateState();

    public void UpdateState()
    {
        if (_source == null || _isLastLevelUpgradeIsFinal)
            return;
        // Max has no branch below, because Show does all it needs.
        Show(_foot = State);
        if (_foot == Foot.Level)
            SetLevelState();
        else if (_foot == Foot.Rank)
            SetRankState();
        else if (_foot == Foot.Skip)
            _rankUpgrade.SetUpgradeInProgressState();
        else if (_foot == Foot.Done)
            SetDoneState();
    }

    private void Show(Foot foot)
    {
        _upgradeButton.Object.IsActive = foot is Foot.Level or Foot.Rank;
        _skipButton.Object.IsActive = foot == Foot.Skip;
        _doneButton.Object.IsActive = _completedUpgradeState.IsActive = foot == Foot.Done;
        _maxLevelButton.IsActive = foot == Foot.Max;
        _upgradeTypesSwitcher.Object.IsActive = foot != Foot.Max;
        // The level bar stays while the switcher moves, even though the foot is already Rank by
        // then.
        _levelsUpgrade.Object.IsActive = foot == Foot.Level || _upgradeTypesSwitcher.IsRunning;
        _rankUpgrade.Object.IsActive = foot is Foot.Rank or Foot.Skip;
        _holdHint?.IsActive = foot == Foot.Level;
    }

    private void SetLevelState()
    {
        _upgradeButtonDesc.Text = LocalizationModel.GetLocale("Common/UIKEY_COMMON_UPGRADE");
        _upgradeButton.SetCallback(ClickOnLevelUpgradeButton, _source);
        _upgradeButton.SetPrice(GetLevelUpgradePrice(_building) ?? new(null), CanLevelUpgrade(_building));
        // Also puts back the hold after the last level had switched clicks off.
        _upgradeButton.SetStrategy<ButtonHoldClickStrategy>();
        _levelsUpgrade.SetLevelProgress(_building.CurrentLevelProgress, _building.LevelsForNextRank, _building.CurrentRank + 1);
    }

    protected virtual void SetRankState()
    {
        var price = GetRankUpgradePrice(_building) ?? new(null);
        _upgradeButtonDesc.Text = LocalizationModel.GetLocale("Common/UIKEY_COMMON_NEW_RANK");
        // Captures this building, so a later call does not depend on what the foot shows by then.
        _upgradeButton.SetCallback(() => ClickOnRankUpgradeButton(_building), _source);
        _upgradeButton.SetPrice(price, CanRankUpgrade(_building));
        _upgradeButton.SetStrategy<ButtonSingleClickStrategy>();
        _rankUpgrade.SetUpgradeReadyState(price);
    }

    private void SetDoneState()
    {
        // The cast drops the fraction: 0.9 becomes 0 and hides the reward, 1.7 shows 1.
        int experience = (int)GetExperience(_building);
        // An upgrade raises CurrentRank only when it is taken, so the rank being announced is one
        // higher.
        _completeRank.Text = LocalizationModel.GetLocale("Gates/UIKEY_GATE_INFO_WINDOW_GATE_RANK", _building.CurrentRank + 1);
        _xpReward?.Object.IsActive = experience >= 1;
        _xpReward?.Text = LocalizationModel.GetLocale("Common/XP", experience);
    }

    private void ClickOnLevelUpgradeButton()
    {
        // Holding the button calls this repeatedly, so each call checks afresh that a level is
        // next and can be paid.
        if (_isLastLevelUpgradeIsFinal || State != Foot.Level || !CanLevelUpgrade(_building))
            return;
        int level = _building.CurrentLevelProgress + 1;
        // At 4 of 5 levels the new one is 5, hence the last. Set before paying, so that redraws
        // stay blocked once the source is back.
        _isLastLevelUpgradeIsFinal = level >= _building.LevelsForNextRank;
        if (_isLastLevelUpgradeIsFinal)
            _upgradeButton.SetStrategy<ButtonNoneClickStrategy>(); // a finger that holds must not buy the rank as well
        var source = _source;
        _source = null; // paying would draw the bar anew before it can move
        StartLevelUpgrade(_building);
        _source = source;
        VibrationModel.TriggerSoftImpact();
        _levelsUpgrade.SetNewLevelWithAnim(level, Math.Max(level, _building.LevelsForNextRank), OnCompleteLastLevelAnim);
        // Draws the next price at once; after the last level it returns without drawing, and the
        // animation's end does it instead.
        UpdateState();
    }

    private void OnCompleteLastLevelAnim()
    {
        // Has to be cleared first, or the UpdateState below would return at once.
        _isLastLevelUpgradeIsFinal = false;
        // Started before the redraw, because Show asks whether the switcher is running.
        _upgradeTypesSwitcher.ShowMoveConstructionAnimation(null);
        UpdateState();
        OnLevelUpAnimationEnded.Raise();
    }

    /// <summary>Also called by the list of builders, when one has become free there.</summary>
    private void ClickOnRankUpgradeButton(T building)
    {
        // The call may come long after the click, so the state is checked again; a rank already
        // under way is not begun twice.
        if (building.UpgradeState != eUpgradeState.Finished || !CanRankUpgrade(building))
            return;
        if (!BuildersModel.CanUseBuilder)
        {
            // The callback comes back through this same method, so price, state and builder are
            // all tested again.
            OpenBuildersListSignal.Dispatch(
                new() { OnActiveBuildFinishedCallback = () => ClickOnRankUpgradeButton(building), BuildersUserBeforeOpen = building }
            );
            return;
        }
        StartRankUpgrade(building);
        VibrationModel.TriggerSoftImpact();
    }

    /// <summary>
    /// Only opens the popup, with the window above as its source, or null if there is none. If the
    /// state changes through it, OnFrame notices.
    /// </summary>
    private void ClickOnSkipButton() =>
        OpenWindowSignal.Dispatch(
            new()
            {
                Type = typeof(RankingUpPopup),
                IsShadingEnabled = false,
                WindowOptions = new RankingUpPopupOptions
                {
                    TargetUpgradable = _building,
                    SourceType = Object.GetAbove<BaseWindow>()?.GetType(),
                    OnSkipSuccessCallback = OnSkipped,
                },
            }
        );
}
