/*
 * Ties one facility in the cabin to its FacilityData and keeps what is shown in step with it.
 * OnStart fetches the data, subscribes to its events and to the game's signals, and ends with a
 * call to OnStateChanged, which also handles the later changes: it draws new parts, sets body and
 * signs, and refreshes the construction and income views. _previousState holds the state handled
 * last, and by it a facility just built is told from one that stood before. Taps enter through
 * OnClick, which picks a window, the income or the finished construction by the present state.
 */
namespace Quillmoor.Scripts;

using System.Numerics;
using Quillmoor.Scripts.Clickable;

/// <summary>One facility in the cabin: it shows its parts, and leads a tap to whatever the facility needs now.</summary>
public abstract partial class AFacility : Component
{
    [Authored]
    public eFacilityType FacilityType { get; private set; }

    /// <summary>
    /// Together with FacilityType this is the key to the facility's data, so the pair must match
    /// one that the airplane has.
    /// </summary>
    [Authored]
    public int Index { get; private set; }

    /// <summary>None for a facility that is there from the start and earns nothing.</summary>
    [Authored]
    protected FacilitySigns? Signs;

    /// <summary>Taps do nothing.</summary>
    [Authored]
    private bool _cantUpgradeByDefault;

    [Authored]
    private BoxCollider _body;

    /// <summary>
    /// The state that OnStateChanged handled last. FacilityData may already hold the next one; the
    /// difference shows what has just happened. IsBuilding reads this field, and with it the
    /// countdown in OnFrame.
    /// </summary>
    private ePurchaseType _previousState;
    private BaseReminder? _breakdownsReminder;

    [Inject]
    public AirplaneFlightFacilitiesModel AirplaneFlightFacilitiesModel { get; set; }

    [Inject]
    public ScenesModel ScenesModel { get; set; }

    [Inject]
    public SoundServicesModel SoundServicesModel { get; set; }

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    [Inject]
    public BreakdownsView BreakdownsView { get; set; }

    [Inject]
    public OnSceneLoaded SceneLoaded { get; set; }

    [Inject]
    public FacilityBreakageSignal FacilityBreakageSignal { get; set; }

    [Inject]
    public TotalIncomeUpdateRequestSignal TotalIncomeUpdateRequestSignal { get; set; }

    [Inject]
    public OpenWindowSignal OpenWindowSignal { get; set; }

    [Inject]
    public CloseWindowSignal CloseWindowSignal { get; set; }

    /// <summary>
    /// Null until InitFacilityData has run in OnStart.
    /// </summary>
    public FacilityData FacilityData { get; private set; } = null!;

    protected bool IsPurchased => FacilityData.PurchaseType == ePurchaseType.Purchased;

    protected override void OnStart()
    {
        // Comes first, as the lines below read the data and subscribe to its events.
        InitFacilityData();
        // Set before the closing call of OnStateChanged, so that a facility already purchased is
        // not taken for one just built, with sound, growth and a second drawing.
        _previousState = FacilityData.PurchaseType;
        AirplaneFlightFacilitiesModel.AddFacilityView(this);
        Hear(SceneLoaded, OnLoadScene);
        Hear(PassengerServedSignal, OnPassengerServed);
        Hear(FacilityBreakageSignal, BreakdownsListener);
        Hear(FacilityData.OnFacilityStateChanged, OnStateChanged);
        Hear(FacilityData.FacilityUpgraded, OnFacilityUpgraded);
        Hear(FacilityData.OnStartRepairing, HideBreakdownsReminderObject);
        // Signs fall silent when the Base lesson begins, and return when the ProgressingBar lesson
        // is completed.
        Hear(TutorialsManager.Begun, id => MuteSigns(id, eTutorialType.Base, true));
        Hear(TutorialsManager.Completed, id => MuteSigns(id, eTutorialType.ProgressingBar, false));
        if (Get<ComponentClickableListener>() is { } taps)
            Hear(taps.OnClickedEvent, OnClick);
        if (IsPurchased)
            Draw(isNew: false);
        // Called by hand to apply the state that the facility starts with; the subscription above
        // only tells of later changes.
        OnStateChanged(FacilityData);
    }

    protected override void OnDestroy()
    {
        // The construction and income views are borrowed from pools, so they are given back here.
        _highlights.Clear();
        RemoveConstructionViews();
        RemoveIncomeGenerationComponent();
    }

    protected virtual void InitFacilityData() => FacilityData = AirplaneFlightFacilitiesModel.GetData(FacilityType, Index)!;

    protected virtual void OnLoadScene(eSceneType scene) { }

    protected virtual void OnStateChanged(FacilityData data)
    {
        // True just for the step into Purchased. A repeated event in that state must not draw the
        // parts again.
        if (IsPurchased && _previousState != ePurchaseType.Purchased)
        {
            SoundServicesModel.PlaySound(Sounds.BuildFacility);
            Draw(isNew: true);
        }
        // Has to precede ShowConstruction, which asks IsBuilding: when Building turns into
        // Purchased, it must see the new state to take the timer and button away.
        _previousState = data.PurchaseType;
        // Switched off in the states not named here, Locked among them.
        _body.Enabled = data.PurchaseType is ePurchaseType.AvailableToPurchase or ePurchaseType.Building or ePurchaseType.Purchased;
        Signs?.Show(data.PurchaseType);
        ShowConstruction();
        CreateIncomeView();
        AirplaneFlightFacilitiesModel.SetChanged();
        if (IsPurchased)
            TotalIncomeUpdateRequestSignal.Dispatch();
    }

    private void MuteSigns(string id, eTutorialType lesson, bool isMuted)
    {
        // Food carts keep their signs, just as OnClick lets them be tapped while a tutorial runs.
        if (
            FacilityType != eFacilityType.FoodCart
            && id == TutorialsManager.GetTutorialId(TutorialsManager.GetAlternativeTypeTutorialIsExist(lesson))
        )
            Signs?.Mute(isMuted);
    }

    /// <summary>What a tutorial lights.</summary>
    public SceneObject? SignsObject => Signs?.Object;

    public Vector3 GetFacilityCenter() => Signs?.Center ?? Transform.Position;

    // ---- taps

    public void OnClick() => OnClick(isRedirect: false);

    /// <param name="isRedirect">The game leads the player here: a window opens, nothing is collected or finished.</param>
    public void OnClick(bool isRedirect)
    {
        // The first condition holds for food carts and redirects too; the second stops all kinds
        // but food carts while a tutorial runs.
        if (_cantUpgradeByDefault || TutorialsManager.IsRunning && FacilityType != eFacilityType.FoodCart)
            return;
        // The order of cases decides. A redirect to a purchased facility leaves its income
        // uncollected, and one to a finished construction falls through to the construction popup
        // without finishing it. A locked facility does nothing.
        if (IsPurchased && isRedirect)
            OpenUpgradePopUp();
        else if (IsPurchased)
            OnClickPurchased();
        else if (IsBuilt && !isRedirect)
            PressDone();
        else if (FacilityData.PurchaseType != ePurchaseType.Locked)
            OnClickAvailable();
    }

    private void OnClickPurchased()
    {
        bool hasIncome = IncomeGeneration is { CanCollect: true };
        // Income with room in the safe is collected without a window. No income opens the window,
        // and income with a full safe does both: the window opens, then TakeIncome is called.
        if (!hasIncome || DepositModel.IsSafeDepositFull())
        {
            // The window is already open for this facility, so the tap ends here, and TakeIncome
            // is not called either.
            if (
                AirplaneFlightFacilitiesModel.HasActiveFacilityWindow
                && AirplaneFlightFacilitiesModel.CurrentOpenedFacility == FacilityData
            )
                return;
            OpenUpgradePopUp();
        }
        if (hasIncome)
            IncomeGeneration!.TakeIncome(); // with a full safe this only says so, over the window
    }

    private void OpenUpgradePopUp()
    {
        if (ScenesModel.IsLandingOrTakingOff)
            return;
        // Read before SetOpenedFacility, so that it tells of the window that was open before this
        // tap.
        bool replaces = AirplaneFlightFacilitiesModel.HasActiveFacilityWindow;
        AirplaneFlightFacilitiesModel.SetOpenedFacility(FacilityData);
        OpenWindowSignal.Dispatch(
            new()
            {
                Type = typeof(InternalUpgradeWindow),
                WindowOptions = new InternalUpgradeWindowOptions { FacilityData = FacilityData, FacilityEntity = this },
                QueueOptions = replaces ? QueueOptions.ForceQueued : QueueOptions.Force,
                AnimationOptions = replaces ? AnimationOptions.Instant : AnimationOptions.None,
            }
        );
    }

    private void OnClickAvailable()
    {
        if (ScenesModel.IsLandingOrTakingOff)
            return;
        OpenWindowSignal.Dispatch(
            new()
            {
                Type = typeof(ConstructionPopup),
                WindowOptions = new ConstructionOptions { FacilityData = FacilityData },
                QueueOptions = QueueOptions.Force,
                IsShadingEnabled = false,
            }
        );
        CloseWindowSignal.Dispatch(WindowLayers.Gameplay);
    }

    // ---- breakdowns

    private void BreakdownsListener(FacilityData data, bool isBroken)
    {
        // The signal also tells of other facilities. When one part is mended but another is still
        // broken, isBroken is false and FacilityBroken true, and the reminder stays.
        if (data != FacilityData || !isBroken && data.FacilityBroken)
            return;
        // The old reminder goes first even at a new breakage, so that two never hang side by side.
        HideBreakdownsReminderObject();
        if (isBroken && Signs != null)
            _breakdownsReminder = BreakdownsView.BreakdownWarningReminder?.Copy(Signs.BreakdownsReminderPlaceholder).Get<BaseReminder>();
    }

    private void HideBreakdownsReminderObject()
    {
        _breakdownsReminder.Alive()?.HideObject();
        _breakdownsReminder = null;
    }

    /// <summary>Where each broken part is mended, in the order of the parts; none for one that has no such place.</summary>
    public InteractableBehaviour?[] GetBrokenFacilityItems() =>
        [
            .. FacilityData
                .Upgrades.Index()
                .Where(part => part.Item.FacilityState.facilityState != eFacilityState.Works)
                .Select(part => HelpersOf(part.Index).FirstOrDefault()?.GetBrokenInteractableBehaviour()),
        ];
}
