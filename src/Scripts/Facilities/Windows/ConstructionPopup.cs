/*
 * Shows a facility that is not bought yet and lets the player build it, skip the wait or finish
 * it. OnEnable fills in what stays the same and subscribes; after that, changes of money,
 * builders, resources or the facility's state, and the progress bar's callback, lead to
 * UpdateDynamicData, which picks the face and switches the groups of widgets. The buttons do not
 * set the face themselves: they send an order or a signal, and the window follows once the
 * facility's state changes.
 */
namespace Quillmoor.Scripts;

using Quillmoor.Scripts.Core.Observer;
using Quillmoor.Scripts.UI;
using Quillmoor.Scripts.UI.WindowAnimations;
using static AnalyticsHelper;

public sealed class ConstructionOptions : WindowOptions
{
    public required FacilityData FacilityData { get; init; }
    public bool OpenedFromBuildersList { get; init; }

    /// <summary>The skip has succeeded already, and only its callback is due.</summary>
    public bool OpenedFromBuildersCallback { get; init; }
    /// <summary>
    /// Runs after a skip made in this window, or straight from OnEnable when
    /// OpenedFromBuildersCallback is set.
    /// </summary>
    public Action? OnSkipSuccessCallback { get; init; }
    public Action? OnSkipFailCallback { get; init; }
}

/// <summary>A facility that is not there yet: for sale, beyond the airplane's level, being built, or ready.</summary>
public sealed class ConstructionPopup
    : BaseAnimatedOptionsWindow<ConstructionOptions>,
        IObserver<PlayerMoneyModel>,
        IObserver<BuildersModel>,
        IObserver<WarehouseResourcesModel>,
        IItemDataSource
{
    public enum Faces
    {
        Available,
        Stars,
        Building,
        Built,
    }

    [Authored]
    private Caption _header;

    [Authored]
    private Label _nameText,
        _descriptionText,
        _requiredStarsText;

    [Authored]
    private Portrait _constructionIcon;

    [Authored]
    private FacilityPhotographs _photographs;

    [Authored]
    private SceneObject _requirementHolder,
        _progressCompleted,
        _skipGroup,
        _unlockStarsButton;

    [Authored]
    private UIElementRequirementTime _requirementTime;

    [Authored]
    private UIElementRequirementEnergy _requirementEnergy;

    [Authored]
    private UIElementRequirementResources _requirementResources;

    [Authored]
    private UIElementRequirementBuilders _requirementBuilder;

    [Authored]
    private UIElementProgressBuilding _progressBuilding;

    [Authored]
    private UIElementDynamicButton _buildButton;

    [Authored]
    private UIElementButton _skipButton,
        _doneButton;

    [Authored]
    private UIElementReductionBuildingTimeButton _reductionBuildingTimeButton;

    [Authored]
    private ConstructionFrame _frame;

    /// <summary>
    /// Set in OnEnable; the refreshes and button handlers below rely on it.
    /// </summary>
    private FacilityData _facility = null!;

    [Inject]
    public FacilityOrders FacilityOrders { get; set; }

    [Inject]
    public BuildersModel BuildersModel { get; set; }

    [Inject]
    public PlayerMoneyModel PlayerMoneyModel { get; set; }

    [Inject]
    public WarehouseResourcesModel WarehouseResourcesModel { get; set; }

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    [Inject]
    public VibrationModel VibrationModel { get; set; }

    [Inject]
    public FacilityBuildFinishedSignal FacilityBuildFinishedSignal { get; set; }

    [Inject]
    public FinishConstructionSignal FinishConstructionSignal { get; set; }

    [Inject]
    public OpenBuildersListSignal OpenBuildersListSignal { get; set; }

    [Inject]
    public PressFacilityBuildButton PressFacilityBuildButton { get; set; }

    [Inject]
    public CloseWindowSignal CloseWindowSignal { get; set; }

    [Inject]
    public StartTakOffAnimation StartTakOffAnimation { get; set; }

    public override WindowLayers WindowLayer => WindowLayers.Popup;
    public Faces Face { get; private set; }

    /// <summary>
    /// Face goes back to Available at each opening, so a facility that is being built or is ready
    /// counts as a change of face, and its widgets are set up afresh even if the window last closed
    /// on that same face.
    /// </summary>
    protected override void OnEnable()
    {
        base.OnEnable();
        var options = TypedOptions!;
        (_facility, Face) = (options.FacilityData, Faces.Available);
        _frame.Place(this, options.OpenedFromBuildersList);
        (_nameText.Text, _descriptionText.Text, _header.Icon) = (
            _facility.Name,
            _facility.DescriptionFacility,
            _facility.AdditionalFacilityIcon
        );
        _photographs.Facilities[_facility.FacilityType].ShowIn(_constructionIcon);
        _buildButton.SetCallback(OnUnlock, this);
        _skipButton.SetCallback(OnSkip);
        _doneButton.SetCallback(OnDone);
        // _facility has to be set before these subscriptions, because each notification ends in
        // UpdateDynamicData, which reads it.
        this.Observe(PlayerMoneyModel);
        this.Observe(BuildersModel);
        this.Observe(WarehouseResourcesModel);
        Hear(_facility.OnFacilityStateChanged, PurchaseStateChanged);
        Hear(StartTakOffAnimation, Hide);
        // Comes last, so the callback meets a window that is already filled in and subscribed.
        if (options.OpenedFromBuildersCallback)
            options.OnSkipSuccessCallback?.Invoke();
    }

    public void OnObjectChanged(PlayerMoneyModel model) => UpdateDynamicData();

    public void OnObjectChanged(BuildersModel model) => UpdateDynamicData();

    public void OnObjectChanged(WarehouseResourcesModel model) => UpdateDynamicData();

    /// <summary>
    /// On a purchase the window hides and the refresh after it returns at once; other states only
    /// redraw.
    /// </summary>
    private void PurchaseStateChanged(FacilityData facility)
    {
        if (facility.PurchaseType == ePurchaseType.Purchased)
            Hide();
        UpdateDynamicData();
    }

    // ---- faces

    private void UpdateDynamicData()
    {
        if (_facility.PurchaseType == ePurchaseType.Purchased)
            return; // it keeps its face while it closes
        bool isBuilding = _facility.PurchaseType == ePurchaseType.Building;
        // Kept to tell entering a face from staying on it.
        var before = Face;
        // Building is tested before the airplane's level, so a site under way does not fall back
        // to Stars. With 12 seconds left the face is Building, with 0 it is Built; for a facility
        // not being built that unlocks at level 3, an airplane of level 2 gives Stars and one of
        // level 3 gives Available.
        Face = isBuilding
            ? _facility.CurrentTimeBuilding > 0
                ? Faces.Building
                : Faces.Built
            : FacilityOrders.AirplaneLevel(_facility) < _facility.PlaneLevelToUnlock
                ? Faces.Stars
                : Faces.Available;
        _header.Text = LocalizationModel.GetLocale(
            isBuilding
                ? "FacilitiesConstruction/UIKEY_FACILITY_CONSTRUCTION_BUILDING_HEADER"
                : "FacilitiesConstruction/UIKEY_FACILITY_CONSTRUCTION_BUILD_HEADER"
        );
        _requirementHolder.IsActive = _buildButton.Object.IsActive = Face == Faces.Available;
        _unlockStarsButton.IsActive = Face == Faces.Stars;
        _skipGroup.IsActive = _progressBuilding.Object.IsActive = Face == Faces.Building;
        _progressCompleted.IsActive = _doneButton.Object.IsActive = Face == Faces.Built;
        _requiredStarsText.Text = $"{_facility.PlaneLevelToUnlock}";
        // The price is redrawn at each refresh, since money, builders and resources all bear on
        // it. Progress and done are set up only on entry: otherwise each notification would hook
        // up the progress bar again or dispatch another signal to close the overlay.
        if (Face == Faces.Available)
            ShowPrice();
        else if (Face == Faces.Building && before != Face)
            ShowProgress();
        else if (Face == Faces.Built && before != Face)
            ShowDone();
    }

    private void ShowPrice()
    {
        var price = FacilityOrders.PriceToBuild(_facility);
        // Drives both the amount's look and the animation. The animation is stopped as well as
        // started because a later refresh may find that the energy fits after all.
        bool energyFits = FacilityOrders.EnergyFits(_facility, _facility.RequiredEnergy);
        _requirementTime.SetTime(_facility.TimeBuilding);
        _requirementBuilder.SetBuildersInfo(BuildersModel.CanUseBuilder);
        _requirementEnergy.Object.IsActive = _facility.RequiredEnergy > 0;
        _requirementEnergy.SetAmount(_facility.RequiredEnergy, energyFits);
        if (energyFits)
            _requirementEnergy.StopNotEnoughEnergyAnimation();
        else
            _requirementEnergy.StartNotEnoughEnergyAnimation();
        // The assignment is also the test: the row is given a price only when resources are
        // needed, and is hidden otherwise. The whole price goes to the build button below.
        if (_requirementResources.Object.IsActive = price.IsResourcesNeed)
            _requirementResources.SetPrice(new(null, price.Resources));
        _buildButton.SetPrice(price, FacilityOrders.CanAffordToBuild(_facility));
    }

    private void ShowProgress()
    {
        _progressBuilding.SetBuildingTarget(_facility);
        // The first callback recomputes the face, which is how Building turns into Built when the
        // time is up; the second reprices the skip from the time left.
        _progressBuilding.SetCallback(UpdateDynamicData, BuildingPriceUpdate);
        // Called once by hand so that the skip button has its price before the progress bar first
        // reports.
        BuildingPriceUpdate(_facility.CurrentTimeBuilding);
        // Hidden while a tutorial runs, and told of the facility only when shown.
        if (_reductionBuildingTimeButton.Object.IsActive = !TutorialsManager.IsRunning)
            _reductionBuildingTimeButton.SetUserBuilder(_facility);
    }

    private void BuildingPriceUpdate(float timeLeft)
    {
        // Until the player knows the basics the skip costs 0, however much time is left.
        double price = TutorialsManager.KnowsTheBasics() ? BuildersModel.CalcBuildSkipPrice(timeLeft) : 0;
        // The button stays interactable even when the player cannot pay, so the press still
        // reaches OnSkip, which passes on a callback for failure.
        _skipButton.SetPrice(price, PlayerMoneyModel.CanSpend(CurrencyType.Hard, price), interactable: true);
    }

    private void ShowDone()
    {
        _doneButton.SetPrice(0, canSpend: true, interactable: true);
        // Only a window opened from the builders list clears the overlay layer; this window itself
        // sits on the Popup layer.
        if (TypedOptions!.OpenedFromBuildersList)
            CloseWindowSignal.Dispatch(WindowLayers.PopupOverlay);
    }

    // ---- buttons

    private void OnUnlock()
    {
        // A local copy, because the callback may run after the window has been opened for another
        // facility and _facility points elsewhere. The build then still goes to the one that was
        // asked for.
        var facility = _facility;
        // With no builder to use, the list of builders opens instead, and Build waits for its
        // callback.
        if (BuildersModel.CanUseBuilder)
            Build(facility);
        else
            OpenBuildersListSignal.Dispatch(
                new() { BuildersUserBeforeOpen = facility, OnActiveBuildFinishedCallback = () => Build(facility) }
            );
    }

    private void Build(FacilityData facility)
    {
        // A refused order ends here, so neither the tutorial nor the vibration reports a build
        // that did not start.
        if (!FacilityOrders.Build(facility))
            return;
        TellTutorial();
        VibrationModel.TriggerSoftImpact();
    }

    private void OnSkip()
    {
        // Both are captured now for the same reason as in OnUnlock: success or failure may be
        // reported after this window has moved on.
        var (facility, options) = (_facility, TypedOptions!);
        FinishConstructionSignal.Dispatch(
            new()
            {
                BuilderUser = facility,
                OnSuccess = () =>
                {
                    // The signal goes out before the opener's callback, so the signal's listeners
                    // hear of the finished building first.
                    FacilityBuildFinishedSignal.Dispatch(facility, true);
                    options.OnSkipSuccessCallback?.Invoke();
                },
                OnFail = options.OnSkipFailCallback,
                ButtonTransform = _skipButton.Transform,
                ScreenType = facility.FacilityType.GetScreenType(),
            }
        );
    }

    private void OnDone()
    {
        // No callbacks are passed: the window closes through PurchaseStateChanged once the
        // facility is purchased.
        FinishConstructionSignal.Dispatch(new() { BuilderUser = _facility });
        TellTutorial();
    }

    /// <summary>
    /// Called after a build has started and after Done is pressed; silent once the player knows the
    /// basics.
    /// </summary>
    private void TellTutorial()
    {
        if (!TutorialsManager.KnowsTheBasics())
            PressFacilityBuildButton.Dispatch();
    }

    /// <summary>
    /// Reads _facility, so it is valid only after OnEnable.
    /// </summary>
    public void GetAnalyticData(out ItemCategory category, out ItemType type, out (ItemName Name, int? Id) item) =>
        (category, type, item) = (
            ItemCategory.production_line,
            ItemType.unlock,
            GetItemNameFromFacilityType(_facility.FacilityType, _facility.Index)
        );
}
