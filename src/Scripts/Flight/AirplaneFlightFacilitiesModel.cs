/*
 * Gives access to the facilities and energy of the selected airplane, keeps the views registered
 * for them, and books what the flight earns and costs. InitializeAirplane comes first, then the
 * views register through AddFacilityView; ReleaseAirplane drops views and listeners again. Before
 * the first airplane the queries answer with null, zero, false or empty arrays. Wages from
 * ExecuteWageCosts and amounts from FlightIncomeCommand meet in AddFlightIncome, which updates the
 * account and tells the observers.
 */
namespace Quillmoor.Scripts.Models;

using Quillmoor.Scripts.Core.Observer;

/// <summary>The facilities of the shown airplane with their views, its energy, and the account of its flight.</summary>
public sealed class AirplaneFlightFacilitiesModel : Observable<AirplaneFlightFacilitiesModel>
{
    private readonly List<AFacility> _views = [];
    /// <summary>
    /// Null until the first airplane. ReleaseAirplane leaves it set, so the last airplane's
    /// facilities and account can still be read afterwards.
    /// </summary>
    private AirplaneData? _airplane;

    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public PlayerMoneyChange PlayerMoneyChange { get; set; }

    /// <summary>Its listeners are forgotten with the airplane.</summary>
    public GameEvent<AFacility> OnFacilityAdded { get; } = new();
    public int AirplaneID => _airplane?.AirplaneId ?? FleetModel.None;

    /// <summary>The folder of its models.</summary>
    public string AirplaneLoadPath => $"{_airplane?.AirplaneType}";
    public AirplaneFacilitiesInfo? AirplaneFacilitiesInfo => _airplane?.FacilitiesInfo;
    public FacilityData? CurrentOpenedFacility { get; private set; }
    public bool HasActiveFacilityWindow { get; private set; }

    public void InitializeAirplane()
    {
        // With nothing selected the earlier airplane stays in place, together with its views and
        // listeners.
        if (FleetModel.GetSelectedAirplane() is not { } airplane)
            return;
        // Must come before the new airplane is stored, since it unsubscribes from the one in the
        // field. The other way round, the old airplane's upgrades would still be reported here. It
        // also empties the views, so they have to register after this call.
        ReleaseAirplane();
        _airplane = airplane;
        foreach (var facility in airplane.FacilitiesInfo.Facilities)
            facility.FacilityUpgraded.Add(FacilityUpgraded);
        SetChanged();
    }

    public void ReleaseAirplane()
    {
        _views.Clear();
        OnFacilityAdded.RemoveAll();
        foreach (var facility in AirplaneFacilitiesInfo?.Facilities ?? [])
            facility.FacilityUpgraded.Remove(FacilityUpgraded);
    }

    /// <summary>
    /// An upgrade of any part is passed on as a plain change; observers read the new values
    /// themselves.
    /// </summary>
    private void FacilityUpgraded(FacilityData facility, int part) => SetChanged();

    // ---- facilities and their views

    public FacilityData? GetData(eFacilityType type, int index) => AirplaneFacilitiesInfo?.GetData(type, index);

    public FacilityData[] GetData(eFacilityType type) => AirplaneFacilitiesInfo?.GetData(type) ?? [];

    public CrewData? GetCharacter(eFacilityType type, int index) => GetData(type, index)?.CrewRequired;

    public FacilityData[] FindAllBrokenFacilities() => AirplaneFacilitiesInfo?.FindAllBrokenFacilities() ?? [];

    public void AddFacilityView(AFacility view)
    {
        // Stored before it is announced, so that a listener can already find it through
        // GetFacilityView. Views added earlier are not repeated to a listener that joins late.
        _views.Add(view);
        OnFacilityAdded.Raise(view);
    }

    /// <summary>
    /// Null as long as no view with this type and index has registered.
    /// </summary>
    public AFacility? GetFacilityView(eFacilityType type, int index) =>
        _views.Find(view => view.FacilityType == type && view.Index == index);

    public void InitManualIncome() => _views.ForEach(view => view.InitManualIncome());

    public void SetOpenedFacility(FacilityData? facility) => CurrentOpenedFacility = facility;

    public void SetActiveFacilityWindow(bool isActive) => HasActiveFacilityWindow = isActive;

    // ---- energy

    public bool IsEnergyExist() => AirplaneFacilitiesInfo?.IsEnergyExist() ?? false;

    public FacilityData[] GetAllGenerators() => GetData(eFacilityType.EnergyGenerator);

    public float GetConsumedEnergy() => AirplaneFacilitiesInfo?.Energy ?? 0;

    public float GetAvailableEnergy() => AirplaneFacilitiesInfo?.GetAvailableEnergy() ?? 0;

    /// <summary>
    /// Can fall below zero: 10 available and 12 consumed give -2.
    /// </summary>
    public float GetActualEnergy() => GetAvailableEnergy() - GetConsumedEnergy();

    public float GetAllFacilitiesRequiredEnergy() => AirplaneFacilitiesInfo?.GetAllFacilitiesRequiredEnergy() ?? 0;

    // ---- the account

    public void AddFlightIncome(eFlightIncomeType type, double value)
    {
        if (_airplane?.AirplaneFacilities is not { } account)
            return;
        // Whatever is neither Seats nor Facilities is booked as wages. Wages are passed as a
        // positive amount, because the total subtracts them.
        if (type == eFlightIncomeType.Seats)
            account.currentFlightSeatsIncome += value;
        else if (type == eFlightIncomeType.Facilities)
            account.currentFlightFacilitiesIncome += value;
        else
            account.currentFlightWages += value;
        // Worked out anew from the three sums: 300 from seats, 200 from facilities and 120 in
        // wages make 380.
        account.totalFlightIncome = account.currentFlightFacilitiesIncome + account.currentFlightSeatsIncome - account.currentFlightWages;
        SetChanged();
    }

    /// <summary>In each frame of the flight.</summary>
    public void ExecuteWageCosts()
    {
        // Without an airplane, or in a frame where no wages fall due, neither the money nor the
        // account is touched.
        if (_airplane?.WagesDue(Time.Frame) is not (> 0 and double wages))
            return;
        PlayerMoneyChange.Dispatch([
            new(CurrencyType.Soft, -wages, LocalizationModel.GetLocale("Common/UIKEY_CREW_COSTS_NOTIFICATION"), eSpendCurrencyWay.Auto),
        ]);
        // The player's money was changed by the negative amount; the account takes the same amount
        // as a positive one.
        AddFlightIncome(eFlightIncomeType.Wage, wages);
    }
}

/// <summary>Writes an amount into the account of the shown flight.</summary>
public sealed class FlightIncome : Signal<FlightIncomeInfo>;

/// <summary>
/// Lets a sender of the signal book an amount without knowing the model. It writes to the account
/// alone and moves no money.
/// </summary>
public sealed class FlightIncomeCommand : Command
{
    [Inject]
    public FlightIncomeInfo Info { get; set; }

    [Inject]
    public AirplaneFlightFacilitiesModel AirplaneFlightFacilitiesModel { get; set; }

    public override void Execute() => AirplaneFlightFacilitiesModel.AddFlightIncome(Info.icomeType, Info.icomeValue);
}
