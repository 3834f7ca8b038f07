namespace Quillmoor.Scripts.UI.GlobalMap;

using Quillmoor.Scripts.Core.Observer;
using Quillmoor.Scripts.UI.WindowAnimations;

/// <summary>A popup about something new: it is locked, can be paid, is being built, or is ready. Subclasses say which, and what it is.</summary>
public abstract class BaseConstructionWindow<T>
    : BaseAnimatedOptionsWindow<BaseConstructionWindow<T>.Options>,
        IObserver<PlayerMoneyModel>,
        IObserver<WarehouseResourcesModel>,
        IObserver<BuildersModel>,
        IItemDataSource
    where T : UpgradableData, IBuilderUser
{
    /// <param name="openedFromBuildersCallback">The callback of a successful skip runs as soon as it opens.</param>
    public new sealed class Options(
        T upgradable,
        bool openedFromBuildersList = false,
        bool openedFromBuildersCallback = false,
        Action? onSkipSuccessCallback = null,
        Action? onSkipFailCallback = null
    ) : WindowOptions
    {
        public T Upgradable { get; } = upgradable;
        public bool OpenedFromBuildersList { get; } = openedFromBuildersList;
        public bool OpenedFromBuildersCallback { get; } = openedFromBuildersCallback;
        public Action? OnSkipSuccessCallback { get; } = onSkipSuccessCallback;
        public Action? OnSkipFailCallback { get; } = onSkipFailCallback;
    }

    private enum Foot
    {
        Locked,
        Available,
        Building,
        Built,
    }

    [Authored]
    private UIElementDynamicButton _buildButton;

    [Authored]
    private SceneObject _skipGroup;

    [Authored]
    private UIElementButton _skipButton,
        _doneButton;

    [Authored]
    private UIElementPlaceholder _lockedButton,
        _requirementHolder,
        _progressCompleted;

    [Authored]
    private UIElementRequirementLevel _requirementLevel;

    [Authored]
    private UIElementRequirementTime _requirementTime;

    [Authored]
    private UIElementRequirementResources _requirementResources;

    [Authored]
    private UIElementRequirementBuilders? _requirementBuilder;

    [Authored]
    private UIElementProgressBuilding _progressBuilding;

    [Authored]
    private UIElementReductionBuildingTimeButton? _reductionBuildingTimeButton;

    [Authored]
    private ConstructionFrame _frame;

    private Foot? _foot;
    private (double Price, bool CanPay)? _skip;

    [Inject]
    public PlayerMoneyModel PlayerMoneyModel { get; set; }

    [Inject]
    public BuildersModel BuildersModel { get; set; }

    [Inject]
    public WarehouseResourcesModel WarehouseResourcesModel { get; set; }

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    [Inject]
    public OpenBuildersListSignal OpenBuildersListSignal { get; set; }

    [Inject]
    public FinishConstructionSignal FinishConstructionSignal { get; set; }

    [Inject]
    public CloseWindowSignal CloseWindowSignal { get; set; }

    public override WindowLayers WindowLayer => WindowLayers.Popup;

    /// <summary>What it is about; it stays known after the window has closed.</summary>
    protected T Upgradable { get; private set; } = null!;

    protected abstract GateUpgradable.Requirements UnlockRequirements { get; }

    /// <summary>Name and pictures.</summary>
    protected abstract void UpdateStaticData();

    /// <summary>The title, and one of the four states.</summary>
    protected abstract void UpdateDynamicData();

    protected abstract bool CanBuild();
    protected abstract void StartBuild();
    protected abstract int GetExperience();
    public abstract void GetAnalyticData(
        out AnalyticsHelper.ItemCategory category,
        out AnalyticsHelper.ItemType type,
        out (AnalyticsHelper.ItemName Name, int? Id) item
    );

    protected override void OnEnable()
    {
        base.OnEnable();
        var options = TypedOptions!;
        (Upgradable, _foot, _skip) = (options.Upgradable, null, null);
        _frame.Place(this, options.OpenedFromBuildersList);
        _buildButton.SetCallback(OnBuild, this);
        _skipButton.SetCallback(OnSkip);
        _doneButton.SetCallback(OnDone);
        UpdateStaticData();
        this.Observe(PlayerMoneyModel);
        this.Observe(WarehouseResourcesModel);
        this.Observe(BuildersModel);
        Hear(Upgradable.OnUpgradeStateChanged, OnUpgradeStateChanged);
        if (options.OpenedFromBuildersCallback)
            options.OnSkipSuccessCallback?.Invoke();
    }

    public void OnObjectChanged(PlayerMoneyModel model) => Refresh();

    public void OnObjectChanged(WarehouseResourcesModel model) => Refresh();

    public void OnObjectChanged(BuildersModel model) => Refresh();

    /// <summary>What is finished keeps its last look while the window leaves.</summary>
    private void Refresh()
    {
        if (Upgradable.PurchaseType != ePurchaseType.Purchased)
            UpdateDynamicData();
    }

    private void OnUpgradeStateChanged(eUpgradeState state, bool skipped)
    {
        if (Upgradable.PurchaseType == ePurchaseType.Purchased)
            Hide();
    }

    // ---- the four states

    protected void SetLockedState(int needLevel)
    {
        Show(Foot.Locked);
        _requirementLevel.SetLevel(needLevel);
    }

    protected virtual void SetAvailableState()
    {
        Show(Foot.Available);
        var price = new UpgradePriceValues(UnlockRequirements.Currencies, UnlockRequirements.Resources);
        _requirementTime.SetTime(Upgradable.TimeBuilding);
        _requirementResources.SetPrice(new(null, price.Resources));
        _requirementBuilder?.SetBuildersInfo(BuildersModel.CanUseBuilder);
        _buildButton.SetPrice(price, CanBuild());
    }

    protected void SetBuildingState()
    {
        if (!Show(Foot.Building))
            return;
        _progressBuilding.SetCallback(Refresh, BuildingPriceUpdate);
        _progressBuilding.SetBuildingTarget(Upgradable);
        _reductionBuildingTimeButton?.SetUserBuilder(Upgradable);
        BuildingPriceUpdate(Upgradable.CurrentTimeBuilding);
    }

    protected void SetBuildedState()
    {
        if (!Show(Foot.Built))
            return;
        _doneButton.SetPrice(GetExperience(), true, true);
        if (TypedOptions is { OpenedFromBuildersList: true })
            CloseWindowSignal.Dispatch(WindowLayers.PopupOverlay);
    }

    /// <returns>Whether it is new.</returns>
    private bool Show(Foot foot)
    {
        if (_foot == foot)
            return false;
        _foot = foot;
        _lockedButton.Object.IsActive = foot == Foot.Locked;
        _buildButton.Object.IsActive = _requirementHolder.Object.IsActive = foot == Foot.Available;
        _skipGroup.IsActive = _progressBuilding.Object.IsActive = foot == Foot.Building;
        _doneButton.Object.IsActive = _progressCompleted.Object.IsActive = foot == Foot.Built;
        return true;
    }

    protected virtual void BuildingPriceUpdate(float timeLeft)
    {
        double price = BuildersModel.CalcBuildSkipPrice(timeLeft);
        bool canPay = PlayerMoneyModel.CanSpend(CurrencyType.Hard, price);
        if (_skip != (price, canPay))
            _skipButton.SetPrice(price, canPay, true);
        _skip = (price, canPay);
    }

    // ---- the buttons

    public void OnBuild()
    {
        if (Upgradable.PurchaseType is ePurchaseType.Building or ePurchaseType.Purchased || !CanBuild())
            return;
        if (!BuildersModel.CanUseBuilder)
        {
            NoBuildersAvailable();
            return;
        }
        StartBuild();
        if (TutorialsManager.IsRunning)
            Hide();
    }

    /// <summary>Whoever frees a builder there need not tap again. The window may have shown something else meanwhile.</summary>
    private void NoBuildersAvailable()
    {
        var waiting = Upgradable;
        OpenBuildersListSignal.Dispatch(
            new()
            {
                BuildersUserBeforeOpen = waiting,
                OnActiveBuildFinishedCallback = () =>
                {
                    var shown = Upgradable;
                    Upgradable = waiting;
                    OnBuild();
                    Upgradable = shown;
                    _foot = null;
                    if (IsOn)
                        Refresh();
                },
            }
        );
    }

    public void OnSkip() =>
        FinishConstructionSignal.Dispatch(
            new()
            {
                BuilderUser = Upgradable,
                ScreenType = AnalyticsHelper.GetScreneTypeByWindow(GetType()),
                OnSuccess = TypedOptions?.OnSkipSuccessCallback,
                OnFail = TypedOptions?.OnSkipFailCallback,
            }
        );

    public void OnDone()
    {
        FinishConstructionSignal.Dispatch(new() { BuilderUser = Upgradable });
        Hide();
    }
}
