/*
 * Holds the state of one airport on the map and tells listeners when it changes. Fixed values come
 * from the scene and from SetBaseData, the region from Init, and what the player has reached from
 * the save set by SetAirportSaveData. Opening, upgrading and much of the service run in the base
 * class; the overrides here call it first and then raise this airport's events. Manufacture works
 * on the same save, as do the airplane queue and the goods that missions want.
 */
namespace Quillmoor.Scripts;

using Quillmoor.Scripts.Core.Extensions;

/// <summary>What an airport produces, and the base of the tax for fetching it.</summary>
public sealed record AirportCargo(int BaseTaxPrice, eWarehouseResourceType ResourceType);

/// <summary>An airport of the map: serves the airplanes that come, produces goods and takes those that missions send.</summary>
public sealed partial class AirportUpgradable : BoardingPlace
{
    /// <summary>Seconds from the last passenger to the end of a boarding.</summary>
    public const float DelayForLastPassenger = 12;

    [Authored]
    private string? _shortName;

    [Authored]
    private int _id;

    [Authored]
    private Sprite? _renderSprite;

    [Authored]
    private Sprite? _iconSprite;

    [Authored]
    private Sprite? _flightBoardIconSprite;

    /// <summary>
    /// Both start as empty objects, so that the properties can be read before tables and save
    /// arrive.
    /// </summary>
    private Requirements _requirements = new();
    private AirportUpgradableSaveData _airportSaveData = new();

    /// <summary>
    /// Created here because a property initializer cannot pass this. The events already exist at
    /// that point, and AirportManufacture subscribes to two of them at once.
    /// </summary>
    public AirportUpgradable() => Manufacture = new(this);

    public sealed class Requirements : GateUpgradable.Requirements
    {
        public Requirements() { }

        /// <summary>
        /// The flags choose what is taken over from the other requirements; GetUnlockRequirements
        /// uses them to leave out the resources.
        /// </summary>
        public Requirements(GateUpgradable.Requirements clone, bool copyCurrency, bool copyResources)
            : base(clone, copyCurrency, copyResources) { }
    }

    /// <summary>
    /// Raised after each change of state made through the setters below, with the PurchaseType that
    /// the base class has left.
    /// </summary>
    public GameEvent<ePurchaseType> OnPurchaseType { get; } = new();

    /// <summary>With whether it is new to the player.</summary>
    public GameEvent<bool> NotificationStateChanged { get; } = new();
    /// <summary>
    /// Follows OnPurchaseType in SetPurchased; Manufacture listens to it to announce its count.
    /// </summary>
    public GameEvent<AirportUpgradable> AirportPurchased { get; } = new();

    /// <summary>After a rank.</summary>
    public GameEvent<AirportUpgradable> OnAirportUpgraded { get; } = new();
    public GameEvent<AirportUpgradable> OnServePlaneSeatsCountUpgraded { get; } = new();
    /// <summary>
    /// Carries the count that was sent, even if the missions needed less.
    /// </summary>
    public GameEvent<eWarehouseResourceType, int> OnResourcesDeliveredFromHQ { get; } = new();

    public override int ID => _id;
    public override bool IsGate => false;
    /// <summary>
    /// Includes the region, so Init has to come first: airport 7 of region 2 is airport_2_7, but
    /// before Init it would be airport_0_7.
    /// </summary>
    public override string UniqID => $"airport_{RegionID}_{_id}";
    public string ShortName => _shortName ?? "";
    public string MiddleName { get; private set; } = "";
    public int RegionID { get; private set; }
    public bool IsHeadquarter { get; private set; }
    public float DistanceFromHQ { get; private set; }
    public int BaseTicketPrice { get; private set; }
    public AirportCargo AirportCargo { get; private set; } = new(0, eWarehouseResourceType.None);
    public AirportManufacture Manufacture { get; }
    public override Sprite? Icon => _iconSprite;
    public Sprite? RenderSprite => _renderSprite;
    public Sprite? FlightBoardIconSprite => _flightBoardIconSprite;
    public Requirements BaseRequirementsFromConfig => _requirements;
    public bool IsAirportNew => _airportSaveData.isAirportNew;
    public override eExperienceSourceType ExperienceSourceType => eExperienceSourceType.Airport;
    public AirportUpgradableSaveData AirportSaveData => _airportSaveData;
    /// <summary>
    /// Gives the base class the very object that this class writes to, so both halves of the state
    /// are in one save.
    /// </summary>
    protected override BoardingPlaceSaveData Record => _airportSaveData;

    public override int GenerateXp(MapModel mapModel, GatesModel gatesModel) =>
        ((float)mapModel.GetAirportExperience(this, false)).RoundUp();

    // ---- tables and saves

    public void SetBaseData(
        string name,
        string midName,
        float distanceFromHQ,
        int levelsLimit,
        string description,
        bool isAvailableFromStart,
        ePurchaseType purchaseType,
        Requirements requirements,
        float timeBuilding,
        float difficultyMultiplier,
        int baseTicketPrice,
        AirportCargo airportCargo
    )
    {
        // The requirements are kept, not copied, and GetUnlockRequirements may hand out that same
        // object, so whoever receives it must not change it.
        SetData(name, levelsLimit, description, isAvailableFromStart, purchaseType, timeBuilding, useLevelSystem: true);
        (MiddleName, DistanceFromHQ, _requirements) = (midName, distanceFromHQ, requirements);
        (DifficultyMultiplier, BaseTicketPrice, AirportCargo) = (difficultyMultiplier, baseTicketPrice, airportCargo);
    }

    public void Init(int regionID, bool isHeadquarter) => (RegionID, IsHeadquarter) = (regionID, isHeadquarter);

    /// <summary>
    /// The field and the base class must get the same object; with two, the service and the goods
    /// would end up in different saves.
    /// </summary>
    public void SetAirportSaveData(AirportUpgradableSaveData saveData) => SetUpgradableSaveData(_airportSaveData = saveData);

    // ---- opening it

    public Requirements GetUnlockRequirements() => WaiveResources() ? new(_requirements, true, false) : _requirements;

    public void CheckNeedUpdatePurchaseType(int accountLevel) => FollowLevel(accountLevel, _requirements.AccountLevel);

    /// <summary>
    /// Stores the flag and announces it, even when it has not changed.
    /// </summary>
    public void SetAirportIsNew(bool state) => NotificationStateChanged.Raise(_airportSaveData.isAirportNew = state);

    public override void SetLocked()
    {
        base.SetLocked();
        OnPurchaseType.Raise(PurchaseType);
    }

    public override void SetAvailable()
    {
        base.SetAvailable();
        OnPurchaseType.Raise(PurchaseType);
    }

    public override void SetBuilding()
    {
        base.SetBuilding();
        OnPurchaseType.Raise(PurchaseType);
    }

    public override void SetTutorialBuilding(int buildingTime)
    {
        base.SetTutorialBuilding(buildingTime);
        OnPurchaseType.Raise(PurchaseType);
    }

    public override void SetPurchased()
    {
        // The base class comes first, so that listeners to both events already find the airport in
        // its new state.
        base.SetPurchased();
        OnPurchaseType.Raise(PurchaseType);
        AirportPurchased.Raise(this);
    }

    public override void OnUpgradeReady()
    {
        // The base class finishes the upgrade before the event, whose listeners include
        // Manufacture.
        base.OnUpgradeReady();
        OnAirportUpgraded.Raise(this);
    }

    // ---- its gate

    public int DestinationGateId => DestinationStatus.ID;

    /// <summary>
    /// DestinationGateId reads the link that is made here.
    /// </summary>
    public void SetCurrentAssignedGateId(int gateId) => DestinationStatus.Link(gateId);

    public void SetUnassignedGate() => DestinationStatus.Unlink();

    // ---- the service

    public override AirportAirplanesQueue AirplanesQueue => _airportSaveData.AirplanesQueue;
    /// <summary>
    /// The id of the served airplane is the only mark of a running service; there is no separate
    /// flag to keep in step.
    /// </summary>
    public override bool ServeIsActiveNow => CurrentServePlaneId != FleetModel.None;
    /// <summary>
    /// No idle time before the first passenger, 12 seconds after the last.
    /// </summary>
    protected override (float Before, float After) IdleTimes => (0, DelayForLastPassenger);

    public bool IsAirportServe() => ServeIsActiveNow;

    public bool IsQueueNotEmpty() => AirplanesQueue.IsQueueNotEmpty();

    public void AddAirplaneToQueue(int airplaneId) => AirplanesQueue.AddAirplaneToQueue(airplaneId);

    public void AirportClearServeInfo() => ClearServeInfo();

    /// <summary>
    /// Only announces the present number of served passengers; the counting happens elsewhere.
    /// </summary>
    public void TriggerServeNumberIncreased() => OnPassengerIncreased.Raise(ServedPassengersCount);

    public void ServePlaneSeatsCountUpgraded(FacilityData facilityData)
    {
        // A facility that is not purchased yet changes nothing for the airport, so nobody is told.
        if (facilityData.PurchaseType == ePurchaseType.Purchased)
            OnServePlaneSeatsCountUpgraded.Raise(this);
    }

    // ---- goods for missions; airplanes load for the first of them

    public eWarehouseResourceType ResourcesRequiredType => FirstNeed?.ResourcesRequiredType ?? eWarehouseResourceType.None;
    public int ResourcesRequiredCount => FirstNeed?.ResourcesRequiredCount ?? 0;
    /// <summary>
    /// With 50 required and 20 delivered, 30 are left. Deliveries are capped at the required count,
    /// so they do not push this below 0.
    /// </summary>
    public int ResourcesToDeliverCount => FirstNeed is { } need ? need.ResourcesRequiredCount - need.ResourcesDeliveredCount : 0;
    private Dictionary<int, AirportMissionRequiredResource> Needs => _airportSaveData.ResourcesRequiredDictionary;

    /// <summary>
    /// The entry that the dictionary yields first, which need not be the lowest mission id; null
    /// when no mission wants anything. The three properties above turn that null into None or 0.
    /// </summary>
    private AirportMissionRequiredResource? FirstNeed
    {
        get
        {
            foreach (var need in Needs)
                return need.Value;
            return null;
        }
    }

    /// <summary>
    /// Setting a mission again replaces its entry, so its delivered count starts from 0.
    /// </summary>
    public void SetRequiredResource(int missionId, eWarehouseResourceType type, int count) =>
        Needs[missionId] = new() { ResourcesRequiredType = type, ResourcesRequiredCount = count };

    /// <summary>
    /// A mission without an entry gives None here, and 0 in the two counts below.
    /// </summary>
    public eWarehouseResourceType GetMissionResourcesRequiredType(int missionId) =>
        Needs.GetValueOrDefault(missionId)?.ResourcesRequiredType ?? eWarehouseResourceType.None;

    public int GetMissionResourcesRequiredCount(int missionId) => Needs.GetValueOrDefault(missionId)?.ResourcesRequiredCount ?? 0;

    public int GetMissionResourcesDeliveredCount(int missionId) => Needs.GetValueOrDefault(missionId)?.ResourcesDeliveredCount ?? 0;

    /// <summary>
    /// Drops the needs of all missions at once; ResetCargoDelivery in the save removes a single
    /// one.
    /// </summary>
    public void ResetResourcesRequired() => Needs.Clear();

    public void DeliverResourcesFromHQ(eWarehouseResourceType type, int count)
    {
        // A delivery counts in full for each mission that wants the type: 40 units give 30 to a
        // mission that needs 30 and 40 to one that needs 50. If no mission wants the type, nothing
        // is stored and no event is raised.
        if (_airportSaveData.DeliverCargoResources(type, count))
            OnResourcesDeliveredFromHQ.Raise(type, count);
    }
}
