/*
 * Brings passengers aboard while the selected airplane boards at a gate or an airport. Initialize
 * drops the airplane before, finds the boarding place, plans one record per seat in random order
 * and seats those who have boarded already. After that the place reports a rising number, and
 * SpawnCharacters seats those it has missed and lets the last one walk in from the door or stairs.
 * The characters themselves are listed in AirplanePassengersModel, whose count decides how many
 * are still to come. Seats bought during boarding add records at the end.
 */
namespace Quillmoor.ScriptsTest;

using Quillmoor.Scripts;
using Quillmoor.Scripts.Core;

/// <summary>Fills the seats of the shown airplane while it boards: whoever is aboard already sits, and all others come in here.</summary>
public sealed class CharactersSpawner : ViewCached
{
    public sealed record CharacterSpawnData(CharacterCreationArgs Args, int SeatIndex);

    /// <summary>Counts those aboard.</summary>
    [Authored]
    private Label? _textCharacters;

    /// <summary>
    /// Records stay here after use, until Release clears them. Whether one is still open is read
    /// from its seat, not from this list.
    /// </summary>
    private readonly List<CharacterSpawnData> _characterData = []; // in the order of boarding
    /// <summary>
    /// The seats that records have been made for, and how many passengers should be aboard.
    /// </summary>
    private int _activeSeatsCount,
        _passengersCount;
    private AirplaneData? _airplane;
    /// <summary>
    /// Set by GetAirportInterface as a side effect, and null while no boarding place is known.
    /// </summary>
    private BoardingPlace? _airport;

    [Inject]
    public CharacterFactory CharacterFactory { get; set; }

    [Inject]
    public InteractablesManager InteractablesManager { get; set; }

    [Inject]
    public AirplanePassengersModel AirplanePassengersModel { get; set; }

    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public GatesModel GatesModel { get; set; }

    [Inject]
    public MapModel MapModel { get; set; }

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    [Inject]
    public AirplaneLandingPointSignal AirplaneLandingPointSignal { get; set; }

    [Inject]
    public OnAirplaneLoaded OnAirplaneLoaded { get; set; }

    private IEnumerable<FacilityData> SeatFacilities => _airplane!.FacilitiesInfo.GetData(eFacilityType.Seats);

    protected override void OnStart()
    {
        // Until then nothing is hooked up, and the cabin is not filled from here.
        if (!TutorialsManager.KnowsTheBasics())
            return;
        Hear(OnAirplaneLoaded, () => Run(InitializeWithSeats()));
        AtEnd(Release);
        // The airplane may have been loaded before this started. Should the signal come as well,
        // Initialize ignores the second call for the same airplane.
        if (FleetModel.SelectedAirplaneReady)
            Run(InitializeWithSeats());
    }

    private IEnumerator<Wait> InitializeWithSeats()
    {
        yield return Wait.EndOfFrame; // new seats are numbered, and old ones gone, only then
        Initialize();
    }

    public void Initialize()
    {
        // To set up the same airplane anew, call Release first.
        if (FleetModel.GetSelectedAirplane() is not { } airplane || airplane == _airplane)
            return;
        // Must come before the new airplane is stored, as the handlers have to be taken off the
        // old one's seats.
        Release();
        _airplane = airplane;
        if (GetAirportInterface() is { } airport)
            AirportInitialize(airport);
    }

    public void Release()
    {
        if (_airplane == null)
            return;
        // Needs _airplane to reach the seat facilities, so both fields are cleared last.
        if (_airport != null)
            AirportRelease(_airport);
        _characterData.Clear();
        AirplanePassengersModel.RemovePassengers();
        (_airplane, _airport) = (null, null);
    }

    /// <summary>
    /// True if it boards at a gate, false if at an airport. AirplanePassengersModel uses the same
    /// test to tell whether a signal is meant for its airplane.
    /// </summary>
    public static bool IsHeadquarterGateSpawn(AirplaneAirportSave airportSave) => airportSave.destination == eAirplaneDestination.ToAirport;

    /// <summary>Where the airplane boards.</summary>
    public BoardingPlace? GetAirportInterface() =>
        _airport =
            _airplane?.AirplaneAirport is not { } record ? null
            : IsHeadquarterGateSpawn(record) ? GatesModel.GetGateByID(record.GateIndexInProcess)
            : MapModel.GetAirportData(record.airportId);

    private void AirportInitialize(BoardingPlace airport)
    {
        _activeSeatsCount = _airplane!.Seats;
        int saved = _airplane.Passengers.passengersCounter,
            served = airport.CurrentServePlaneId == _airplane.AirplaneId ? airport.ServedPassengersCount : 0;
        // The place's own number wins while it serves this airplane, even if it is 0, and also
        // when it is above 0 or nothing is saved. With 12 seats and 8 saved, a running service
        // with 3 aboard gives 3, and no service with none served gives 8. The number of seats is
        // the upper limit.
        bool isServed = airport.ServeIsActiveNow && airport.CurrentServePlaneId == _airplane.AirplaneId;
        _passengersCount = Math.Min(_activeSeatsCount, isServed || served != 0 || saved < 1 ? served : saved);
        PreSpawnServedPassengers();
        // Added after the records are made, because SpawnCharacters can do nothing without them.
        airport.OnPassengerIncreased.Add(SpawnCharacters);
        foreach (var seats in SeatFacilities)
            seats.OnFacilityStateChanged.Add(UpdatePassengersSeatsCount);
    }

    private void AirportRelease(BoardingPlace airport)
    {
        airport.OnPassengerIncreased.Remove(SpawnCharacters);
        foreach (var seats in SeatFacilities)
            seats.OnFacilityStateChanged.Remove(UpdatePassengersSeatsCount);
    }

    private void PreSpawnServedPassengers()
    {
        // Plans the taken seats too, which NextFree passes over later. With 5 due and 3 of them
        // saved, 3 are restored and SeatUpTo creates the other 2.
        AddSpawnData(0, _activeSeatsCount, areNew: false);
        AirplanePassengersModel.RestorePassengers(_passengersCount);
        SeatUpTo(_passengersCount);
        Count();
    }

    /// <summary>The gate or airport says how many have boarded. The last of them walks in; any that it has passed over sit at once.</summary>
    public void SpawnCharacters(int passengerCount)
    {
        // A place can be serving another airplane by now, and its numbers do not count for this
        // one.
        if (passengerCount < 1 || _airplane == null || _airport?.CurrentServePlaneId != _airplane.AirplaneId)
            return;
        if (_characterData.Count == 0)
        {
            Log.Warning($"{this} hears of a passenger, but knows no seats.");
            return;
        }
        _passengersCount = Math.Min(_characterData.Count, passengerCount);
        // With 4 aboard and a report of 6, the fifth is seated at once and the sixth walks in.
        SeatUpTo(_passengersCount - 1);
        // A number that is repeated or lower lets nobody in, and nobody is removed for it.
        if (AirplanePassengersModel.Passengers.Count < _passengersCount && NextFree() is { } record)
            LetIn(record);
        Count();
    }

    private void SeatUpTo(int count)
    {
        // Ends early when no planned seat is free, so fewer than asked for may be aboard.
        while (AirplanePassengersModel.Passengers.Count < count && NextFree() is { } record)
            AirplanePassengersModel.AddPassenger(CharacterFactory.CreateFromSpawnData(record));
    }

    private void LetIn(CharacterSpawnData record)
    {
        // The callback moves this object to the door. It has to happen before the next step, which
        // creates the character where this object then stands.
        if (InteractablesManager.FindUnsafe(InteractablePointType.AirplaneTrap) == null) // no stairs: they come in at the door
            AirplaneLandingPointSignal.Dispatch(sill => Transform.Position = sill);
        var character = CharacterFactory.Create(record.Args with { Position = Transform.Position });
        // Not null, since NextFree has just found a seat under this index. It is reserved now and
        // not on sitting down, or the next passenger could get it while this one is still walking.
        var seat = InteractablesManager.GetSeatByIndex(record.SeatIndex)!;
        (character.CharacterState.CharacterSeatIndex, character.CharacterState.ActiveSeat, seat.CanInteract) = (
            record.SeatIndex,
            seat,
            false
        );
        AirplanePassengersModel.AddPassenger(character);
    }

    /// <summary>
    /// Asks Interactable and not CanInteract, so a seat that is switched off can still be given
    /// out. Numbers without a seat are passed over.
    /// </summary>
    private CharacterSpawnData? NextFree() =>
        _characterData.Find(record => InteractablesManager.GetSeatByIndex(record.SeatIndex) is { Interactable: true });

    private void Count()
    {
        ShowCount();
        // Set before SaveSkins, which ends by saving the airplane's data.
        _airplane!.Passengers.SetPassengersCount(_passengersCount);
        AirplanePassengersModel.SaveSkins();
    }

    private void ShowCount() => _textCharacters.Alive()?.Text = $"{_passengersCount}/{_activeSeatsCount}";

    private void UpdatePassengersSeatsCount(FacilityData facility)
    {
        // Seats bought outside a running service are not planned here, nor is a change that adds
        // none.
        if (
            _airport is not { ServeIsActiveNow: true }
            || facility.PurchaseType != ePurchaseType.Purchased
            || _airplane!.Seats <= _activeSeatsCount
        )
            return;
        // Needs the old count, so it comes before the update: going from 12 seats to 16 adds
        // records for 12 to 15.
        AddSpawnData(_activeSeatsCount, _airplane.Seats - _activeSeatsCount, areNew: true);
        _activeSeatsCount = _airplane.Seats;
        ShowCount();
    }

    /// <summary>
    /// The first plan is shuffled. New seats keep their order and go to the end, so they are given
    /// out after the earlier ones that are free.
    /// </summary>
    private void AddSpawnData(int first, int count, bool areNew) =>
        _characterData.AddRange(
            AirplanePassengersModel.GetSpawnData(
                _airplane!.AirplaneType,
                Transform.Position,
                Transform.Rotation,
                first,
                count,
                isRandom: !areNew,
                areNew
            )
        );
}
