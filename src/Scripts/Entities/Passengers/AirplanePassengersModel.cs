/*
 * Holds the list of characters aboard the shown airplane and fills its cabin when the flight is
 * shown. InitializeAirplane binds to one airplane and its signals, and Unbind undoes that. When
 * the flight scene comes, or the flight phase begins while that scene is shown, a routine waits
 * for the airplane and its seats and then calls SeatEverybody. That restores the saved passengers
 * first, adds newcomers for the rest and saves the result. Landing empties the list, and boarding
 * that ends early replaces those who are still walking.
 */
namespace Quillmoor.Scripts.Models;

using System.Numerics;
using Quillmoor.Scripts.Core.Extensions;
using Quillmoor.ScriptsTest;

/// <summary>The passengers in the shown airplane. It keeps their faces and seats with the airplane, for the next start.</summary>
public sealed partial class AirplanePassengersModel
{
    private readonly List<Character> _passengers = [];
    private AirplaneData? _airplane;
    /// <summary>
    /// One such routine runs at most, since OnScene stops the last before it starts another.
    /// </summary>
    private Routine? _seating;

    [Inject]
    public CharacterFactory CharacterFactory { get; set; }

    [Inject]
    public AirplaneFlightScheduleModel AirplaneFlightScheduleModel { get; set; }

    [Inject]
    public OnSceneLoaded OnSceneLoaded { get; set; }

    [Inject]
    public SkipBoardingTimeSignal SkipBoardingTimeSignal { get; set; }

    [Inject]
    public FinishAirportServeSignal FinishAirportServeSignal { get; set; }

    [Inject]
    public FinishGateServeSignal FinishGateServeSignal { get; set; }

    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public ScenesModel ScenesModel { get; set; }

    public IReadOnlyList<Character> Passengers => _passengers;
    public string[]? SkinSaves => _airplane?.Passengers.passengersJsons;

    /// <summary>
    /// The airplane before is let go first, which also takes the handlers off, so they are not
    /// added twice. Null does no more than that.
    /// </summary>
    public void InitializeAirplane(AirplaneData? airplane)
    {
        ReleaseAirplane();
        if ((_airplane = airplane) == null)
            return;
        OnSceneLoaded.Add(OnScene);
        airplane!.OnSchedulePhaseChanged.Add(OnPhase);
        SkipBoardingTimeSignal.Add(OnBoardingSkipped);
        FinishAirportServeSignal.Add(OnAirportServed);
        FinishGateServeSignal.Add(OnGateServed);
        // The signal tells of later scenes; this call handles the one that is already shown.
        OnScene(ScenesModel.CurrentScene);
    }

    public void ReleaseAirplane()
    {
        RemovePassengers();
        Unbind();
    }

    /// <summary>
    /// Leaves the passengers listed; ReleaseAirplane removes them too.
    /// </summary>
    [Deconstruct]
    public void Unbind()
    {
        ResetQueue();
        _seating?.Stop();
        OnSceneLoaded.Remove(OnScene);
        _airplane?.OnSchedulePhaseChanged.Remove(OnPhase);
        SkipBoardingTimeSignal.Remove(OnBoardingSkipped);
        FinishAirportServeSignal.Remove(OnAirportServed);
        FinishGateServeSignal.Remove(OnGateServed);
        // Cleared last, because the phase handler has to be taken off this very airplane.
        _airplane = null;
    }

    /// <summary>It is listed until it goes back to its pool, whoever sends it there.</summary>
    public void AddPassenger(Character? character)
    {
        if (character == null)
            return;
        _passengers.Add(character);
        // When Remove has already dropped the character from the list, this finds nothing and does
        // no harm.
        character.PoolObject.OnDestroyedOneTime += () => _passengers.Remove(character);
    }

    public void RemovePassengers() => Remove(_ => true);

    private void Remove(Predicate<Character> which)
    {
        // FindAll makes a list of its own. Destroying a passenger can take it out of _passengers
        // through the handler set in AddPassenger, which would break a loop over that list.
        foreach (var passenger in _passengers.FindAll(which))
            passenger.Destroy();
        _passengers.RemoveAll(which); // those whose objects are gone
    }

    public void SaveSkins()
    {
        _airplane?.Passengers.SetPassengersSkins(_passengers);
        _airplane?.SaveData();
    }

    // ---- taking their seats

    private void OnScene(eSceneType scene)
    {
        ResetQueue();
        _seating?.Stop();
        if (scene == eSceneType.FlightPhase)
            _seating = Game.Current.Routines.Start(InitializePassengers());
    }

    /// <summary>
    /// Unbind stops this routine before it clears _airplane, so the airplane is still there after
    /// the waits. If the flight phase has not begun by then, nobody is seated, and OnPhase starts
    /// it again when it does.
    /// </summary>
    private IEnumerator<Wait> InitializePassengers()
    {
        yield return Wait.Until(() => FleetModel.SelectedAirplaneReady);
        yield return Wait.EndOfFrame; // new seats are numbered, and old ones gone, only then
        if (_airplane!.Phase == eAirplaneSchedulePhase.Flight)
            SeatEverybody(_airplane);
    }

    private void SeatEverybody(AirplaneData airplane)
    {
        RemovePassengers();
        var record = airplane.Passengers;
        // A count that cannot be right means a full cabin: with 12 seats, 0 or 15 becomes 12,
        // while 7 stays 7.
        if (record.passengersCounter <= 0 || record.passengersCounter > airplane.Seats)
            record.SetPassengersCount(airplane.Seats);
        RestorePassengers(record.passengersCounter);
        // Taken after restoring, so newcomers make up the difference: with a count of 7 and 5
        // restored, 2 are created.
        int seated = _passengers.Count;
        foreach (
            var newcomer in GetSpawnData(
                airplane.AirplaneType,
                Vector3.Zero,
                Quaternion.Identity,
                seated,
                record.passengersCounter - seated,
                false,
                false
            )
        )
            AddPassenger(CharacterFactory.CreateFromSpawnData(newcomer));
        SaveSkins();
    }

    /// <summary>These are on their seats from one frame to the next, with the faces that they have.</summary>
    public void SeatAtOnce(Predicate<Character> which)
    {
        // The records are written out in full before the removal, as they are made from the
        // characters that it destroys.
        string[] records = [.. _passengers.FindAll(which).Select(passenger => passenger.CreateSavesData())];
        Remove(which);
        foreach (string record in records)
            if (CharacterFactory.LoadSaveData(record) is { } saved)
                AddPassenger(CharacterFactory.CreateFromSaves(saved));
    }

    /// <summary>Seats those of the save, but no more than so many. A damaged entry is passed over.</summary>
    public void RestorePassengers(int most)
    {
        // The limit is on everybody listed, not on those restored here: with 3 aboard and a limit
        // of 5, two more come from the save.
        foreach (string? text in SkinSaves ?? [])
            if (_passengers.Count < most && !string.IsNullOrEmpty(text) && CharacterFactory.LoadSaveData(text) is { } saved)
                AddPassenger(CharacterFactory.CreateFromSaves(saved));
    }

    /// <summary>Who is to come, and to which seat.</summary>
    /// <param name="newSeatsBuilded">Their seats are those behind the first <paramref name="passangersSpawned"/>.</param>
    public List<CharactersSpawner.CharacterSpawnData> GetSpawnData(
        eAirplaneType type,
        Vector3 spawnPosition,
        Quaternion spawnRotation,
        int passangersSpawned,
        int passengersToAdd,
        bool isRandom,
        bool newSeatsBuilded
    )
    {
        var chance = Game.Current.LookChance;
        // With 10 spawned and 4 to add, new seats give 10 to 13, and otherwise the choice is 0 to
        // 13, less those taken.
        var seats = Enumerable.Range(0, passangersSpawned + passengersToAdd).Skip(newSeatsBuilded ? passangersSpawned : 0).ToList();
        // With 0 spawned, taken seats stay in the result. The spawner plans the whole cabin this
        // way and passes over taken seats later.
        if (passangersSpawned > 0)
            seats.RemoveAll(seat => _passengers.Exists(p => p.CharacterState.CharacterSeatIndex == seat));
        if (isRandom)
            chance.Shuffle(seats);
        // The most kids there may be, drawn between a tenth and three tenths, both rounded up: for
        // 15 passengers the bounds are 2 and 5.
        int kids = FleetModel.GetAirplaneConfig(type) is { ContainsKids: true }
            ? chance.Next((0.1f * passengersToAdd).RoundUp(), (0.3f * passengersToAdd).RoundUp())
            : 0;
        return
        [
            .. seats
                .Take(passengersToAdd)
                .Select(seat => new CharactersSpawner.CharacterSpawnData(
                    new("", Draw(), spawnPosition, spawnRotation, typeof(PassengerBoardPlaneState)),
                    seat
                )),
        ];

        // The chance is tested first, so a kid is used up only when that test passes. Fewer kids
        // than allowed may come, and once they are used up the rest are adults.
        CharacterType Draw() => chance.Next() > 0.75f && kids-- > 0 ? CharacterType.Kid : CharacterType.Adult;
    }

    // ---- leaving them

    private void OnPhase(eAirplaneSchedulePhase phase, int airplaneId)
    {
        // A flight phase that begins in another scene is left alone here, since the coming of the
        // flight scene will seat everybody.
        if (phase == eAirplaneSchedulePhase.Landing)
            RemovePassengers();
        else if (phase == eAirplaneSchedulePhase.Flight && ScenesModel.CurrentScene == eSceneType.FlightPhase)
            OnScene(eSceneType.FlightPhase); // the player has skipped ahead, and waits in an empty cabin
    }

    private void OnBoardingSkipped(int placeId, eAirportType type) =>
        HideWalkingPassengers(placeId, type == eAirportType.Headquarter, eSceneType.HeadquarterAirport, eSceneType.TakeOff);

    private void OnGateServed(int gateId, bool _) => HideWalkingPassengers(gateId, isGate: true, eSceneType.TakeOff);

    private void OnAirportServed(int airportId, bool _) => HideWalkingPassengers(airportId, isGate: false, eSceneType.TakeOff);

    /// <summary>Its boarding is over before everybody has walked in: they all sit at once.</summary>
    private void HideWalkingPassengers(int placeId, bool isGate, params ReadOnlySpan<eSceneType> scenes)
    {
        var (airplane, route) = (_airplane!, _airplane!.AirplaneAirport);
        // Gates and airports are numbered separately, so the kind of place must match as well as
        // the number: airport 3 is not gate 3.
        bool isOurs =
            isGate == CharactersSpawner.IsHeadquarterGateSpawn(route) && placeId == (isGate ? route.GateIndexInProcess : route.airportId);
        // At least two places must still be open: with 12 seats, 10 passengers go on from here and
        // 11 do not.
        if (!isOurs || !scenes.Contains(ScenesModel.CurrentScene) || airplane.Seats - _passengers.Count < 2)
            return;
        // In scenes other than the take-off it ends with the walkers gone and nobody put in their
        // place.
        Remove(passenger => !passenger.CharacterState.IsSit);
        airplane.Passengers.ResetPassengersSkins();
        if (ScenesModel.CurrentScene != eSceneType.TakeOff)
            return;
        // Set before seating, because SeatEverybody keeps a lower count if it is valid. It also
        // removes those who already sit, and builds the cabin anew.
        airplane.Passengers.SetPassengersCount(airplane.Seats);
        SeatEverybody(airplane);
    }
}
