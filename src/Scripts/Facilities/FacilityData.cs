/*
 * Holds what is known of one facility: fixed values from tables, progress in a save record, and
 * the parts and crew that it is made of. SetBaseData supplies the former and SetSaveData attaches
 * the record, and both must run before SetDefaultValues, which copies the one into the other.
 * Construction then goes from SetFacilityBuilding through BuildingTick to FinishConstruction, with
 * events telling listeners about it. Energy, rank, advantages and breakdown state are not stored
 * here but worked out from the parts on each read.
 */
namespace Quillmoor.Scripts;

using Quillmoor.Scripts.Constants;

/// <summary>A facility of some airplane has changed its state.</summary>
public sealed record FacilityUpgradeInfo(
    eAirplaneType PlaneType,
    eAirplaneClass PlaneClass,
    ePurchaseType PurchaseType,
    eFacilityType FacilityType,
    int Facilityindex
);

/// <summary>One facility of an airplane, a row of seats or a casino: its construction, its parts and its crew.</summary>
public sealed partial class FacilityData : IBuilderUser
{
    [Authored]
    private eFacilityType _facilityType;

    [Authored]
    private int _index;

    [Authored]
    private bool _upgradesHasId;

    [Authored]
    private FacilityUpgradable[] _upgrades = [];

    [Authored]
    private CrewData _crewRequired = new();

    [Authored]
    private Sprite? _mainFacilityIcon;

    [Authored]
    private Sprite? _additionalFacilityIcon;

    /// <summary>
    /// The state from the tables, with which a new game starts. The current one is PurchaseType,
    /// which reads the save record.
    /// </summary>
    private ePurchaseType _purchaseState;
    private float _timeBuilding;
    private int _usePassengerMin,
        _usePassengerMax;
    private Requirements _requirements = new();
    /// <summary>
    /// An empty record until SetSaveData replaces it; whatever is written before that stays behind
    /// in the old one.
    /// </summary>
    private FacilityDataSave _saveData = new();

    public sealed class Requirements : UnlockPrice
    {
        public Requirements() { }

        /// <summary>
        /// Copies a price with the choice of leaving out its currency or its resources.
        /// </summary>
        public Requirements(Requirements clone, bool copyCurrency, bool copyResources)
            : base(clone, copyCurrency, copyResources) { }
    }

    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public ManagersModelIAP ManagersModelIAP { get; set; }

    /// <summary>With the part's place in <see cref="Upgrades"/>.</summary>
    public GameEvent<FacilityData, int> FacilityUpgraded { get; } = new();

    /// <summary>It is for sale, being built or bought, or collects by itself now.</summary>
    public GameEvent<FacilityData> OnFacilityStateChanged { get; } = new();
    /// <summary>
    /// Raised for restrooms only, by StartRepairing.
    /// </summary>
    public GameEvent OnStartRepairing { get; } = new();

    public eFacilityType FacilityType => _facilityType;

    /// <summary>Among those of its kind in this airplane.</summary>
    public int Index => _index;
    public eAirplaneType AirplaneOwner { get; private set; }
    /// <summary>
    /// Contains the owner, so it is final only after SetSaveData has set AirplaneOwner.
    /// </summary>
    public string UniqID => $"facility_data_{AirplaneOwner}_{_facilityType}_{_index}";
    /// <summary>
    /// Only seats and restrooms carry a number, counted from 1: index 0 is shown as 1.
    /// </summary>
    public string Name =>
        _facilityType is eFacilityType.Seats or eFacilityType.WC ? $"{_facilityType.GetLocale()} {_index + 1}" : _facilityType.GetLocale();
    public string DescriptionFacility => _facilityType.GetLocale(Locales.IDX_DESCRIPTION);
    public Sprite? Icon => _additionalFacilityIcon;
    public Sprite? MainFacilityIcon => _mainFacilityIcon;
    public Sprite? AdditionalFacilityIcon => _additionalFacilityIcon;
    public FacilityUpgradable[] Upgrades => _upgrades;

    /// <summary>The names of its parts' models end in their index.</summary>
    public bool UpgradesHasId => _upgradesHasId;
    public CrewData CrewRequired => _crewRequired;
    public int PlaneLevelToUnlock { get; private set; }
    public FacilityDataSave SaveData => _saveData;

    public override string ToString() => $"{_facilityType}_{_index}_{PurchaseType}";

    // ---- tables and saves

    public void SetBaseData(
        ePurchaseType facilityPurchaseType,
        Requirements unlockReq,
        float timeBuilding,
        int starsToUnlock,
        long automatedCollectionPrice,
        int automatedCollectionIncome
    )
    {
        (_purchaseState, _requirements, _timeBuilding, PlaneLevelToUnlock) = (facilityPurchaseType, unlockReq, timeBuilding, starsToUnlock);
        (AutomatedCollectionPrice, AutomatedCollectionIncome) = (automatedCollectionPrice, automatedCollectionIncome);
    }

    public void SetMinMaxPassengerUse(int min, int max) => (_usePassengerMin, _usePassengerMax) = (min, max);

    /// <summary>Parts that are younger than the record get new ones at its end.</summary>
    public void SetSaveData(FacilityDataSave saveData, eAirplaneType ownerPlaneID)
    {
        (_saveData, AirplaneOwner) = (saveData, ownerPlaneID);
        // Taken before the array grows, so that the loop can tell old records from new ones. With
        // three saved records and five parts, the parts at 3 and 4 get fresh records and default
        // values, while the first three keep their progress.
        int known = saveData.facilityUpgradableSaves.Length;
        if (known < _upgrades.Length)
            Array.Resize(ref saveData.facilityUpgradableSaves, _upgrades.Length);
        for (int i = 0; i < _upgrades.Length; i++)
        {
            _upgrades[i].SetSaveData(saveData.facilityUpgradableSaves[i] ??= new());
            if (i >= known)
                _upgrades[i].SetDefaultValues();
        }
        if (_crewRequired.IsHasCrew)
            _crewRequired.SetCrewSaves(saveData.crewSavesData ??= new());
        // The number of seats comes from the parts at each load and overwrites the saved maximum.
        if (_facilityType == eFacilityType.Seats)
            SetMaxVisitorsAmount(GetFacilityUpgradablesCount(eUpgradeItem.Seat));
    }

    /// <summary>
    /// Writes into the attached record and also resets the parts, the waiting income and the crew.
    /// It raises no OnFacilityStateChanged.
    /// </summary>
    public void SetDefaultValues()
    {
        (_saveData.currentFacilityState, _saveData.upgradeState) = (_purchaseState, eUpgradeState.Finished);
        ResetManualIncome();
        foreach (var part in _upgrades)
            part.SetDefaultValues();
        _crewRequired.SetDefaultValues();
    }

    // ---- its construction

    public ePurchaseType PurchaseType => _saveData.currentFacilityState;
    public eUpgradeState UpgradeState => _saveData.upgradeState;
    /// <summary>
    /// The facility has no rank of its own; TotalRank adds up those of its parts.
    /// </summary>
    public int CurrentRank => -1;
    public float UpgradeTime => 0;
    public string? TransactionId
    {
        get => _saveData.TransactionId;
        set => _saveData.TransactionId = value;
    }
    public float CurrentTimeBuilding
    {
        get => _saveData.currentTimeBuilding;
        set => _saveData.currentTimeBuilding = value;
    }
    /// <summary>
    /// Worked out anew on each read, so it follows changes of ConstructionTime. SetFacilityBuilding
    /// stores the value of that moment for the running construction.
    /// </summary>
    public float TimeBuilding => UpgradableData.WithPercent(_timeBuilding, ManagersModelIAP.ConstructionTime);

    /// <summary>
    /// The share of the construction that is done. With a total of 200 seconds and 50 left, it is 1
    /// - 50 / 200 = 0.75. A missing total is filled in from TimeBuilding first, and if that is 0 as
    /// well the result is 1, which avoids a division by zero.
    /// </summary>
    public float TimeSlider()
    {
        if (_saveData.totalTimeBuilding == 0)
            _saveData.totalTimeBuilding = TimeBuilding;
        return _saveData.totalTimeBuilding == 0 ? 1 : 1 - CurrentTimeBuilding / _saveData.totalTimeBuilding;
    }

    /// <summary>Without goods for those who have no cargo airplane; once shown so, it stays so.</summary>
    public Requirements GetUnlockRequirements()
    {
        // This getter writes to the save: the flag stays set even if a cargo airplane is bought
        // later, until SetFacilityReady or FinishConstruction clears it.
        _saveData.SkipResources |= !FleetModel.HasAnyPlaneOfClass(eAirplaneClass.Cargo);
        return _saveData.SkipResources ? new(_requirements, true, false) : _requirements;
    }

    public void SetFacilityState(ePurchaseType state)
    {
        _saveData.SetFacilityState(state);
        OnFacilityStateChanged.Raise(this);
    }

    public void SetFacilityBuilding()
    {
        // Remaining and total time start equal, so that TimeSlider begins at 0. They are set
        // before the event, whose listeners may read them.
        _saveData.currentTimeBuilding = _saveData.totalTimeBuilding = TimeBuilding;
        _saveData.SetFacilityBuilding();
        OnFacilityStateChanged.Raise(this);
    }

    /// <returns>Whether these seconds have made it ready.</returns>
    public bool BuildingTick(float seconds)
    {
        // A facility that is Ready is still in the Building state until FinishConstruction, so it
        // has to be excluded here or it would be reported as ready again.
        if (PurchaseType != ePurchaseType.Building || UpgradeState == eUpgradeState.Ready)
            return false;
        // Never goes below zero: with 5 seconds left, a tick of 8 gives 0 and makes it ready.
        CurrentTimeBuilding = Math.Max(0, CurrentTimeBuilding - seconds);
        if (CurrentTimeBuilding > 0)
            return false;
        SetFacilityReady();
        return true;
    }

    /// <summary>
    /// Raises no OnFacilityStateChanged itself; the caller of BuildingTick learns of it from the
    /// returned value.
    /// </summary>
    public void SetFacilityReady()
    {
        _saveData.SetFacilityReady();
        _saveData.SkipResources = false;
    }

    public void FinishConstruction()
    {
        // Cleared even if the facility is purchased already. The check below keeps a second call
        // from raising the event again.
        _saveData.SkipResources = false;
        if (PurchaseType == ePurchaseType.Purchased)
            return;
        _saveData.SetFacilityPurchased();
        OnFacilityStateChanged.Raise(this);
    }

    public void SkipConstruction() => FinishConstruction();

    /// <summary>
    /// The handlers hang on the save record, not on this object, so those added before a
    /// SetSaveData stay with the old record.
    /// </summary>
    public void SubscribeOnUpgradeStateChanged(Action<eUpgradeState> action, bool needSubscribe)
    {
        if (needSubscribe)
            _saveData.facilityUpgradeStateChanged.Add(action);
        else
            _saveData.facilityUpgradeStateChanged.Remove(action);
    }

    // ---- its parts

    public float RequiredEnergy => _upgrades.Sum(part => part.RequiredEnergy);
    public float FacilityHappiness => GetAllUpgradeAdvantage(eFacilityAdvantage.HappinessRestore);
    public int TotalRank => _upgrades.Sum(part => part.CurrentRank);
    /// <summary>
    /// Also true for a facility without parts.
    /// </summary>
    public bool IsMaxRank => _upgrades.All(part => part.IsMaxRank);

    /// <summary>
    /// Null when no part has both this kind and this index.
    /// </summary>
    public FacilityUpgradable? GetFacilityUpgradable(eUpgradeItem item, int itemIndex) =>
        Array.Find(_upgrades, part => part.UpgradeItem == item && part.UpgradeItemIndex == itemIndex);

    public FacilityUpgradable[] GetFacilityUpgradables(eUpgradeItem item) => Array.FindAll(_upgrades, part => part.UpgradeItem == item);

    public int GetFacilityUpgradablesCount(eUpgradeItem item)
    {
        int count = 0;
        foreach (var part in _upgrades)
            count += part.UpgradeItem == item ? 1 : 0;
        return count;
    }

    /// <summary>To be called by whoever has upgraded that part.</summary>
    public void OnFacilityUpgraded(int upgradeIndex) => FacilityUpgraded.Raise(this, upgradeIndex);

    /// <summary>
    /// A plain sum over the parts, for durations as well as for income.
    /// </summary>
    public float GetAllUpgradeAdvantage(eFacilityAdvantage advantage)
    {
        float sum = 0;
        foreach (var part in _upgrades)
            sum += part.GetUpgradeAdvantage(advantage);
        return sum;
    }

    /// <summary>
    /// What the parts would give together at their highest level, whatever their present rank.
    /// </summary>
    public float GetMaxEnergy() => _upgrades.Sum(part => part.GetUpgradeAdvantageForMaxLevel(eFacilityAdvantage.EnergyGeneratorBonus));

    /// <summary>0 to 1.</summary>
    public float GetCompletedValue() => _upgrades.Sum(part => part.Ranks) is > 0 and var all ? (float)TotalRank / all : 0;

    /// <summary>
    /// With 6 of 24 ranks reached, this is 0.25 * 100 = 25.
    /// </summary>
    public float GetCompletedPercent() => GetCompletedValue() * 100;

    /// <summary>
    /// Added up as doubles and cut to a whole number only at the end.
    /// </summary>
    public int GetCurrentUpgradesExperience(float xpRatio) =>
        (int)_upgrades.Sum(part => (double)part.GetCurrentUpgradesExperience(xpRatio));

    // ---- breakdowns

    public bool FacilityBroken => Array.Exists(_upgrades, static part => part.FacilityState.facilityState != eFacilityState.Works);
    /// <summary>
    /// Demands the state Broken of all parts, so it turns false once a technician is assigned to
    /// one, while FacilityBroken stays true until the last part works.
    /// </summary>
    public bool FacilityFullBroken => Array.TrueForAll(_upgrades, static part => part.FacilityState.facilityState == eFacilityState.Broken);
    /// <summary>
    /// One such part is enough, and BreakdownsView then gives out no further task for the facility.
    /// </summary>
    public bool FacilityWaitTechnician =>
        Array.Exists(
            _upgrades,
            static part => part.FacilityState.facilityState is eFacilityState.WaitingTechnician or eFacilityState.Repairing
        );

    /// <summary>It broke while nobody looked.</summary>
    public bool BrokenAfterSave
    {
        // BreakdownsView lets the technician appear at the spot when this is set, and a finished
        // repair clears it.
        get => _saveData.brokenAfterSave;
        set => _saveData.brokenAfterSave = value;
    }

    /// <summary>
    /// Includes parts that wait for a technician or are being repaired. The order is that of
    /// Upgrades, on which the pairing with repair places relies, and the array is a new one, so
    /// callers may change the parts' states while going through it.
    /// </summary>
    public FacilityUpgradable[] GetBrokenUpgradables() =>
        Array.FindAll(_upgrades, part => part.FacilityState.facilityState != eFacilityState.Works);

    /// <summary>Of the part that broke first.</summary>
    public TimeSpan GetBreakdownTime() => GetBrokenUpgradables().Select(part => part.FacilityState.BreakdownTime).DefaultIfEmpty().Min();

    /// <summary>Only restrooms care.</summary>
    public void StartRepairing()
    {
        if (_facilityType == eFacilityType.WC)
            OnStartRepairing.Raise();
    }

    // ---- people

    public int VisitorsAmount => _saveData.visitorsAmount;
    public int MaxVisitorsAmount => _saveData.maxVisitorsAmount;
    public int CurrentCrewMembersCount => _crewRequired.CurrentCrewMembersCount;

    /// <summary>The percentage of wishes that it grants, drawn anew each time.</summary>
    public int GetRandomPassengerUse => Formula.RandomMinMax(_usePassengerMin, _usePassengerMax);

    /// <summary>
    /// Stored as given, without a comparison with the maximum. For seats, an amount above zero is
    /// enough to make an unlocked automatic collection available.
    /// </summary>
    public void SetVisitorsAmount(int amount) => _saveData.visitorsAmount = amount;

    public void SetMaxVisitorsAmount(int amount) => _saveData.maxVisitorsAmount = amount;
}
