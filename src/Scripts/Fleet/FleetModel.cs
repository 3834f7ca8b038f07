/*
 * Creates one AirplaneData for each airplane config and keeps them in an array for walking and in
 * a dictionary for lookup by id. StartInitialize makes the airplanes; InitAirplanesListenners must
 * follow once their records are loaded, and connects their events to signals, saves and the
 * purchased count. The queries read the array or the dictionary, so they find nothing before that
 * start. SetSelectedAirplaneId decides which airplane counts as shown, and the background flight
 * code leaves that one out of its normal ticks.
 */
namespace Quillmoor.Scripts.Models;

using Quillmoor.Scripts.Core.Observer;

/// <summary>All airplanes, owned or not, and which of them is shown. An airplane's id is the number of its type.</summary>
public sealed partial class FleetModel : ASavable<AirplanesSaveData>, IModel
{
    /// <summary>The id of no airplane.</summary>
    public const int None = -1;

    /// <summary>Seconds.</summary>
    public const float LandingSceneTime = 7;

    /// <summary>
    /// Holds the same objects as _airplanes, under their ids. InitAirplanes fills both, and they
    /// must stay in step.
    /// </summary>
    private readonly Dictionary<int, AirplaneData> _byId = [];
    private AirplaneData[] _airplanes = [];

    [Inject]
    public InjectionBinder InjectionBinder { get; set; }

    [Inject]
    public ConfigsHolderModel ConfigsHolderModel { get; set; }

    [Inject]
    public MapModel MapModel { get; set; }

    [Inject]
    public TotalIncomeUpdateRequestSignal TotalIncomeUpdateRequestSignal { get; set; }

    [Inject]
    public RecalculateAirplaneStarsSignal RecalculateAirplaneStarsSignal { get; set; }

    [Inject]
    public PlaneFacilityStateChangedSignal PlaneFacilityStateChangedSignal { get; set; }

    [Inject]
    public HandleOpenWindowSignal HandleOpenWindowSignal { get; set; }

    [Inject]
    public HandleCloseWindowSignal HandleCloseWindowSignal { get; set; }

    /// <summary>
    /// Keyed by a number of airplanes. GetTicketsCoef falls back to 1 for a count that is missing
    /// here: 3 gives 0.8, while 0 and 5 give 1.
    /// </summary>
    public static IReadOnlyDictionary<int, float> TicketPriceCoef { get; } =
        new Dictionary<int, float>
        {
            [1] = 1,
            [2] = 1,
            [3] = 0.8f,
            [4] = 0.8f,
        };

    [Inject]
    public OnSceneLoadFinishSignal OnSceneLoadFinishSignal { get; set; }

    [Inject]
    public NewAirplaneQueue NewAirplaneQueue { get; set; }

    public override string SaveKey => AirplanesSaveData.SaveKeyConst;

    /// <summary>In the order of their types. An array, since the tick walks it; not to be changed.</summary>
    public AirplaneData[] Airplanes => _airplanes;
    public ReactiveProperty<int> PurchasedAirplanesCount { get; } = new(0);
    public int StartedFlightCount => SaveModel.startedFlightCount;
    public int CompletedFlightCount => SaveModel.completedFlightCount;
    public bool IsFirstFlightDone => CompletedFlightCount > 0;

    // ---- the start

    public void InitSaves() => InitializeSaves();

    public void StartInitialize()
    {
        InitAirplanes();
        // Added for one call only, so later scene loads do not resume the queue from here. The two
        // window handlers stay until End removes them.
        OnSceneLoadFinishSignal.AddOnce(_ => NewAirplaneQueue.Resume());
        HandleOpenWindowSignal.Add(OnOpenWindow);
        HandleCloseWindowSignal.Add(OnCloseWindow);
    }

    [Deconstruct]
    private void End()
    {
        HandleOpenWindowSignal.Remove(OnOpenWindow);
        HandleCloseWindowSignal.Remove(OnCloseWindow);
    }

    public void InitAirplanes()
    {
        // The spread runs the lazy Select once and stores the result, so the array and the
        // dictionary share one object per config.
        _airplanes = [.. GetAirplanesConfigs().Select(config => new AirplaneData(config.AirplaneType, config.AirplanePurchaseType))];
        foreach (var airplane in _airplanes)
        {
            // Ids must differ: of two alike, the later would take the entry while both stayed in
            // the array.
            _byId[airplane.AirplaneId] = airplane;
            InjectionBinder.Inject(airplane);
        }
    }

    /// <summary>When all airplanes have their records.</summary>
    public void InitAirplanesListenners()
    {
        foreach (var airplane in _airplanes)
        {
            airplane.SetListeners();
            // Counts all airplanes afresh instead of adding one, so the number is right whichever
            // way the status changed.
            airplane.OnPurchasedStatusChanged.Add(_ => CountPurchased());
            airplane.OnSchedulePhaseChanged.Add(OnAirplanePhaseChanged);
            foreach (var facility in airplane.FacilitiesInfo.Facilities)
            {
                facility.OnFacilityStateChanged.Add(OnFacilityStateChanged);
                facility.FacilityUpgraded.Add(Recount);
            }
        }
        // The records were loaded before these listeners were added, so purchases already in them
        // have to be counted here once.
        CountPurchased();
    }

    private void CountPurchased() => PurchasedAirplanesCount.Value = GetPurchasedAirplanesCount();

    /// <summary>Stars first: a new one raises the tickets, and so the income.</summary>
    private void Recount(FacilityData upgraded, int part)
    {
        RecalculateAirplaneStarsSignal.Dispatch(upgraded.AirplaneOwner);
        TotalIncomeUpdateRequestSignal.Dispatch();
    }

    private void OnFacilityStateChanged(FacilityData facility)
    {
        var owner = this[facility.AirplaneOwner];
        PlaneFacilityStateChangedSignal.Dispatch(
            new(owner.AirplaneType, owner.AirplaneClass, facility.PurchaseType, facility.FacilityType, facility.Index)
        );
        // Only a purchased facility changes the total that is asked for. Other states are still
        // signalled and saved.
        if (facility.PurchaseType == ePurchaseType.Purchased)
            TotalIncomeUpdateRequestSignal.Dispatch();
        owner.SaveData();
        SaveData();
    }

    // ---- finding airplanes

    /// <summary>Every type has its airplane.</summary>
    public AirplaneData this[eAirplaneType type] => _byId[(int)type];

    /// <summary>
    /// Gives null for an unknown id, None included, whereas the indexer and the methods that read
    /// _byId[airplaneId] throw.
    /// </summary>
    public AirplaneData? GetAirplane(int airplaneId) => _byId.GetValueOrDefault(airplaneId);

    public AirplaneData? GetAirplane(eAirplaneType type) => GetAirplane((int)type);

    public AirplaneData? GetAirplaneDataByType(eAirplaneType type) => GetAirplane(type);

    /// <summary>
    /// An unknown id gives the enum's default value, and so does SelectedAirplaneType when nothing
    /// is selected. Ask IsSelectedAirplane first where that matters.
    /// </summary>
    public eAirplaneType GetAirplaneTypeRelativelyToId(int airplaneId) => GetAirplane(airplaneId)?.AirplaneType ?? default;

    public List<AirplaneData> GetPurchasedAirplanes() => [.. _airplanes.Where(airplane => airplane.IsPurchased)];

    public int GetPurchasedAirplanesCount() => _airplanes.Count(airplane => airplane.IsPurchased);

    public int GetAssignedPlanesCount() => _airplanes.Count(airplane => airplane.IsPurchased && airplane.AirplaneAirport.IsAssignedToGate);

    /// <summary>
    /// Also true when no airplane is purchased, since 0 equals 0.
    /// </summary>
    public bool IsAllAirplanesAssigned() => GetAssignedPlanesCount() == GetPurchasedAirplanesCount();

    /// <summary>One that the player owns.</summary>
    public bool HasAnyPlaneOfClass(eAirplaneClass airplaneClass)
    {
        foreach (var airplane in _airplanes)
            if (airplane.AirplaneClass == airplaneClass && airplane.IsPurchased)
                return true;
        return false;
    }

    /// <summary>
    /// Includes airplanes the player does not own. The result is a new array, empty if none fits,
    /// so changing it leaves the fleet alone.
    /// </summary>
    public AirplaneData[] GetAirplanesByClass(eAirplaneClass airplaneClass) =>
        Array.FindAll(_airplanes, airplane => airplane.AirplaneClass == airplaneClass);

    public bool IsAirplaneCargo(eAirplaneType type) => GetAirplane(type) is { IsCargo: true };

    public AirplaneConfig[] GetAirplanesConfigs() => ConfigsHolderModel.GetAllAirplanesConfigs();

    public AirplaneConfig? GetAirplaneConfig(eAirplaneType type) => ConfigsHolderModel.GetAirplaneConfig(type);

    public AirplaneConfig? GetAirplaneConfig(int airplaneId) =>
        GetAirplane(airplaneId) is { } airplane ? GetAirplaneConfig(airplane.AirplaneType) : null;

    public AirplaneCargoConfig? GetAirplaneCargoConfig(eAirplaneType type) => ConfigsHolderModel.GetAirplaneCargoConfig(type);

    public eAirplaneAssignGateStatus GetAirplaneAssignedStatus(int airplaneId) => _byId[airplaneId].AirplaneAirport.assignStatus;

    public int GetPreviousGateIndex(int airplaneId) => _byId[airplaneId].AirplaneAirport.previousGateIndex;

    public float GetTicketsCoef(int airplanesCount) => TicketPriceCoef.GetValueOrDefault(airplanesCount, 1);

    /// <summary>On that gate's route its crew would cost as much as its tickets bring, or more.</summary>
    public bool TryCheckNegativeIncomeEarning(eAirplaneType type, GateUpgradable gate)
    {
        var airplane = this[type];
        // A gate with -1 has no destination id of its own, so the airport the airplane already has
        // is taken instead.
        int airportId = gate.DestinationAirportId != -1 ? gate.DestinationAirportId : airplane.AirplaneAirport.airportId;
        // A passive destination or an airport without map data answers false before any sum is
        // made.
        if (gate.DestinationStatus.DestinationState == eDestinationState.Passive || MapModel.GetAirportData(airportId) is not { } airport)
            return false;
        // Only whole wage periods are paid: a flight of 2.9 periods costs two wages, and one
        // shorter than a period costs none.
        double wages = airplane.GetCrewWages() * Math.Floor(airplane.GetAirplaneFlightTime() / AirplaneData.WagesPeriod);
        // Equality counts as negative: wages of 150 against 1.5 * 1 * 100 give true. The cast on
        // the first factor keeps the whole product in double.
        return wages >= (double)airplane.GetTicketMultiplier() * airport.BaseTicketPrice * airplane.Seats;
    }

    // ---- the one that is shown

    public ReactiveProperty<int> SelectedAirplaneId { get; } = new(None);

    /// <summary>Its inside stands.</summary>
    public bool SelectedAirplaneReady { get; private set; }
    public eAirplaneType SelectedAirplaneType => GetAirplaneTypeRelativelyToId(SelectedAirplaneId);

    public bool IsSelectedAirplane() => SelectedAirplaneId != None;

    public AirplaneData? GetSelectedAirplane() => GetAirplane(SelectedAirplaneId);

    public void SetSelectedAirplaneId(int airplaneId)
    {
        // Cleared before the id changes, because listeners of the property may run at once and
        // must not take the new airplane for ready. It stays false until SetSelectedAirplaneReady
        // is called.
        SelectedAirplaneReady = false;
        // An id without an airplane becomes None, so a selection made here can be looked up or is
        // plainly empty.
        SelectedAirplaneId.Value = _byId.ContainsKey(airplaneId) ? airplaneId : None;
    }

    public void ResetSelectedAirplaneId() => SetSelectedAirplaneId(None);

    public void SetSelectedAirplaneReady() => SelectedAirplaneReady = true;

    // ---- the window about one airplane

    public bool AirplaneDetailsWindowIsActive { get; private set; }
    public bool UiPlaneInfoPopupRotationEnabled => SaveModel.UiPlaneInfoPopupRotationEnabled;

    public void ToggleUiInfoPopupPlaneRotation() => SaveModel.UiPlaneInfoPopupRotationEnabled ^= true;

    public void SetAirplaneDetailsWindowNotActive() => AirplaneDetailsWindowIsActive = false;

    /// <summary>
    /// Only a details window can raise the flag; opening another kind leaves it as it was.
    /// </summary>
    private void OnOpenWindow(IBaseWindow window) => AirplaneDetailsWindowIsActive |= window is IAirplaneDetailsWindow;

    /// <summary>
    /// Closing another kind of window combines the flag with true and so keeps it; closing a
    /// details window clears it.
    /// </summary>
    private void OnCloseWindow(IBaseWindow window) => AirplaneDetailsWindowIsActive &= window is not IAirplaneDetailsWindow;
}

/// <summary>Marks the window that is about one airplane: changes of scene leave it open.</summary>
public interface IAirplaneDetailsWindow;
