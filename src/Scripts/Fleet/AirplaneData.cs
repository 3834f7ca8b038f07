/*
 * Joins one airplane's saved record with the config tables to answer for seats, ticket prices,
 * wages and flight times. The record is what gets saved; the ticket multiplier beside it is a
 * cached product of level and stars. AirplaneStarsModel supplies both of these and calls
 * UpdateCurrentTicketMultiplier after it has changed one. LoadSave and SetDefaultValues swap the
 * record as a whole, and setters such as AddUnlockCards change it in memory without saving, so
 * SaveData has to follow them.
 */
namespace Quillmoor.Scripts;

using Quillmoor.Scripts.Core.Extensions;

/// <summary>One airplane of the fleet, owned or not: its record, and what its tables make of that.</summary>
public sealed partial class AirplaneData(eAirplaneType type, ePurchaseType purchaseType) : ISavable<AirplaneFullSave>
{
    /// <summary>
    /// The type's number comes after it, not its name. Renaming a type leaves its key as it is;
    /// renumbering it would make it look under another key.
    /// </summary>
    public const string SaveKeyPart = "Airplane_";

    /// <summary>
    /// Kept so that reading it needs no table. It is 0 until UpdateCurrentTicketMultiplier has run
    /// once.
    /// </summary>
    private float _currentTicketMultiplier;

    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public SavesManager SavesManager { get; set; }

    [Inject]
    public AirplaneStarsModel AirplaneStarsModel { get; set; }

    [Inject]
    public ConfigsHolderModel ConfigsHolderModel { get; set; }

    [Inject]
    public TimeManager TimeManager { get; set; }

    public GameEvent<AirplaneData> OnPurchasedStatusChanged { get; } = new();

    /// <summary>
    /// Loading and resetting replace it whole. The shortcuts below read through it at each call and
    /// so follow the swap, while a part kept in a variable still belongs to the old record.
    /// </summary>
    public AirplaneFullSave AirplaneSave { get; private set; } = new(type, purchaseType);
    public eAirplaneType AirplaneType => AirplaneSave.airplaneType;
    public int AirplaneId => (int)AirplaneType;
    public eAirplaneClass AirplaneClass => AirplaneSave.airplaneClass;
    public AirplaneHeaderSave AirplaneHeaderData => AirplaneSave.airplaneSave;
    public AirplaneScheduleSave AirplaneSchedule => AirplaneSave.airplaneScheduleSave;
    public AirplaneFacilitiesSave AirplaneFacilities => AirplaneSave.airplaneFacilitiesSave;
    public AirplaneExternalSave AirplaneExternal => AirplaneSave.airplaneExternalSave;
    public AirplanePassengersModel.PassengersSaveData Passengers => AirplaneSave.passengersSaveData;
    public AirplaneAirportSave AirplaneAirport => AirplaneSave.airplaneAirportSave;
    public AirplaneCargoSave AirplaneCargoData => AirplaneSave.airplaneCargoSave;
    public AirplaneTrophySave AirplaneTrophySave => AirplaneSave.airplaneTrophySave;
    public bool IsNewPurchased => AirplaneHeaderData.isNewPurchased;
    public bool IsPurchased => GetPurchaseType() == ePurchaseType.Purchased;
    public bool IsCargo => AirplaneClass == eAirplaneClass.Cargo;

    /// <summary>Freighters have one without facilities.</summary>
    public AirplaneFacilitiesInfo FacilitiesInfo => field ??= ConfigsHolderModel.GetAirplaneFacilitiesConfig(AirplaneType)!;
    /// <summary>
    /// Freighters get an empty array, so a loop over the cabin needs no special case for them.
    /// </summary>
    public FacilityData[] Facilities => IsCargo ? [] : FacilitiesInfo.Facilities;
    public bool IsPlaneAutocollect => !IsCargo && FacilitiesInfo.IsPlaneAutocollect();

    /// <summary>Those of the rows that are bought.</summary>
    public int Seats => AirplaneFacilities.GetAvailableSeatsCount(FacilitiesInfo.Facilities);
    public int Level => AirplaneStarsModel.GetAirplaneLevel(AirplaneType);

    public int Stars => AirplaneStarsModel.GetAirplaneStars(AirplaneType);

    // ---- its record

    public string SaveKey { get; } = $"{SaveKeyPart}{(int)type}";

    public void Register() => SavesManager.Register(this);

    public void SaveData() => SavesManager.SaveData(SaveKey, AirplaneSave);

    /// <summary>
    /// On a missing or unfit save the present record stays untouched and the answer is false.
    /// IsConsistent refuses null, which is why save can be used without a check afterwards.
    /// </summary>
    public bool LoadSave()
    {
        if (!SavesManager.LoadSave<AirplaneFullSave>(SaveKey, out var save) || !IsConsistent(save))
            return false;
        AirplaneSave = save!.StartInit();
        return true;
    }

    /// <summary>
    /// The header and the facilities are used elsewhere in the class without null checks, so a save
    /// that lacks either is refused, as is one of another type.
    /// </summary>
    public bool IsConsistent(AirplaneFullSave? saves) =>
        saves is { airplaneSave: not null, airplaneFacilitiesSave: not null } && saves.airplaneType == AirplaneType;

    public void SetDefaultValues() => AirplaneSave = new(AirplaneType);

    // ---- owning it

    public ePurchaseType GetPurchaseType() => AirplaneHeaderData.purchaseType;

    /// <summary>
    /// Listeners are told after the record has its new state and before it is saved, so they
    /// already see the purchase. Setting Purchased a second time marks the airplane as new again
    /// and renews its time.
    /// </summary>
    public void SetAirplanePurchaseType(ePurchaseType newType)
    {
        AirplaneHeaderData.purchaseType = newType;
        if (IsPurchased)
        {
            SetNewPurchasedState(true);
            // The format o is the round-trip form, which does not vary with the device's language
            // and can be parsed back without loss.
            AirplaneHeaderData.unlockAirplaneTimeString = $"{TimeManager.GetTime():o}";
        }
        OnPurchasedStatusChanged.Raise(this);
        SaveData();
    }

    public void SetNewPurchasedState(bool isNew) => AirplaneHeaderData.isNewPurchased = isNew;

    public int GetUnlockCards() => AirplaneHeaderData.currentCardsToUnlock;

    /// <returns>How many it has now.</returns>
    public int AddUnlockCards(int count) =>
        AirplaneHeaderData.currentCardsToUnlock = (int)Math.Clamp((long)GetUnlockCards() + count, 0, int.MaxValue);

    /// <summary>
    /// Goes through the clamped sum of AddUnlockCards: spending 8 of 5 cards leaves 0, not -3. That
    /// sum is formed as a long, so adding near int.MaxValue stops there instead of wrapping to a
    /// negative number.
    /// </summary>
    public void SpendUnlockCards(int count) => AddUnlockCards(-count);

    /// <summary>
    /// Does nothing when Find has no such facility, and leaves saving to the caller.
    /// </summary>
    public void SetPurchaseState(eFacilityType facilityType, int facilityIndex) =>
        AirplaneFacilities.Find(facilityType, facilityIndex)?.SetFacilityState(ePurchaseType.Purchased);

    public void SetAirplaneStatus(eAirplaneAssignGateStatus status) => AirplaneAirport.SetAssignStatus(status);

    // ---- tickets, wages, income

    public float GetTicketMultiplier() => _currentTicketMultiplier;

    /// <summary>
    /// Has to run after a change of level or stars, as GetTicketMultiplier only hands out the
    /// stored value.
    /// </summary>
    public void UpdateCurrentTicketMultiplier() => _currentTicketMultiplier = GetTicketMultiplierForLevel(Level);

    /// <summary>
    /// Takes the stars of today with any level, so passing Level + 1 tells what the next level
    /// would bring.
    /// </summary>
    public float GetTicketMultiplierForLevel(int level) =>
        GetTicketMultiplierForLevel(level, AirplaneStarsModel.GetAirplaneStars(AirplaneType));

    public float GetTicketMultiplierForLevel(int level, int stars)
    {
        float basic = ConfigsHolderModel.GetAirplaneConfig(AirplaneType)!.BasicTicketMultiplier;
        // Neither level nor stars count for freighters.
        if (IsCargo)
            return basic;
        // Multiplied as double, so that float errors don't build up before the result is brought
        // to two decimals: 1.5 * 1.2 * 1.1 gives 1.98.
        double product =
            (double)basic
            * AirplaneStarsModel.GetAirplaneTicketMultiplierForLevel(AirplaneType, level)
            * AirplaneStarsModel.GetAirplaneStarsTicketBonus(AirplaneType, stars);
        return (float)product.ToTwoDecimalPlaces();
    }

    /// <summary>Of all who are hired, for a minute of flight.</summary>
    public double GetCrewWages(int levelOffset = 0) =>
        WageMultiplier(levelOffset) * AirplaneFacilities.GetCrewWage(-1, FacilitiesInfo.Facilities);

    /// <param name="crewMemberIndex">-1 for all who are hired there.</param>
    public int GetCrewWages(FacilityData facility, int crewMemberIndex, int levelOffset = 0) =>
        (WageMultiplier(levelOffset) * AirplaneFacilities.GetCrewWage(crewMemberIndex, facility)).Round();

    private float WageMultiplier(int levelOffset) => AirplaneStarsModel.GetAirplaneWageMultiplier(AirplaneType, levelOffset);

    /// <summary>
    /// The fraction is dropped once, from the whole sum: two incomes of 1.6 make 3, where cutting
    /// each would make 2.
    /// </summary>
    public int GetTotalAutomatedIncome()
    {
        double sum = 0;
        foreach (var facility in FacilitiesInfo.Facilities)
            if (facility.AutomatedCollectionAvailable)
                sum += facility.AutomatedCollectionIncome;
        return (int)sum;
    }

    // ---- its schedule

    /// <param name="level">Counts for freighters only; below 0, the present one.</param>
    public AirplaneScheduleData[] GetSchedule(int level = -1) =>
        (
            IsCargo
                ? ConfigsHolderModel.GetAirplaneCargoConfig(AirplaneType)?.GetFlightSchedule(level < 0 ? Level : level)
                : ConfigsHolderModel.GetAirplaneScheduleConfig(AirplaneType)?.AirplaneSchedule
        ) ?? [];

    /// <summary>Beyond the end it is the last one.</summary>
    public AirplaneScheduleData GetSchedulePhaseData(int index) =>
        GetSchedule() is { Length: > 0 } points ? points[Math.Clamp(index, 0, points.Length - 1)] : new();

    /// <summary>Seconds, one way.</summary>
    public float GetAirplaneFlightTime(int level = -1, bool withLanding = false) =>
        Duration(GetSchedule(level), int.MaxValue) + (withLanding ? FleetModel.LandingSceneTime : 0);

    /// <summary>Seconds until that point is over.</summary>
    public float GetAirplaneFlightWhilePhaseTime(int points) => Duration(GetSchedule(), points);

    /// <summary>
    /// Adds the points from 0 up to and including last. With durations of 10, 20 and 30 seconds,
    /// last = 1 gives 30, last = -1 gives 0, and int.MaxValue gives 60, because the array's length
    /// ends the loop first.
    /// </summary>
    private static float Duration(AirplaneScheduleData[] points, int last)
    {
        float seconds = 0;
        for (int i = 0; i < points.Length && i <= last; i++)
            seconds += points[i].RealSecondsDuration;
        return seconds;
    }
}
