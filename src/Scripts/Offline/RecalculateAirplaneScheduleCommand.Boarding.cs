/*
 * Carries out the ground part of an airplane's offline steps: it takes on passengers or cargo at
 * the gate or the airport and lets the airplane take off once the time covers the service. Board
 * resumes a service that was under way or tries to begin one, and gets a Service with its size and
 * seconds. With enough time the rest goes aboard, the place is freed and TakeOff follows;
 * otherwise StayAt writes the unfinished service into the place for the running game. The request
 * and the remaining seconds are shared with the flight part of the class.
 */
namespace Quillmoor.Scripts.OfflineProgress.Commands;

// On the ground. Airplanes are stepped one after the other, so a place's record tells only who stands there in the end.
public sealed partial class RecalculateAirplaneScheduleCommand
{
    /// <param name="Served">Of the total.</param>
    /// <param name="Left">Of the seconds.</param>
    private readonly record struct Service(int Total, int Served, float Seconds, float Left);

    [Inject]
    public CargoRules CargoRules { get; set; }

    [Inject]
    public PlayerMoneyModel PlayerMoneyModel { get; set; }

    [Inject]
    public WarehouseResourcesModel WarehouseResourcesModel { get; set; }

    [Inject]
    public ReductionTimersModel ReductionTimersModel { get; set; }

    /// <returns>Whether it has taken off.</returns>
    private bool Board()
    {
        bool hasBegun = Route.status is eAirplaneStatus.PreparationToBoarding or eAirplaneStatus.Boarding;
        BoardingPlace place = IsOutbound ? Gate : Airport;
        if ((hasBegun ? Resume(place) : TryBegin(place)) is not { } service)
        {
            // Whoever waits leaves the queue too, and the false ends the loop in Recalculate.
            place.AirplanesQueue.RemoveAirplaneFromQueueByID(Airplane.AirplaneId);
            Route.SetStatus(eAirplaneStatus.ReadyToBoarding);
            return false;
        }
        // The reduction timer goes when the service is new or ends now. A resumed one that stays
        // unfinished keeps its entry, and a place that serves another airplane is left alone.
        if (!IsTakenByAnother(place) && (!hasBegun || _remaining >= service.Left))
            ReductionTimersModel.RemoveBoarding(ReductionTimersModel.GetTargetId(place));
        if (_remaining < service.Left)
        {
            StayAt(place, service);
            return false;
        }
        // Only the airplane's own service is taken off. With 50 s remaining and 30 left, 20 s go
        // on into the flight, and whatever was not yet served comes aboard at once.
        _remaining -= service.Left;
        Serve(place, service.Total - service.Served);
        if (!IsTakenByAnother(place))
            Free(place);
        TakeOff();
        return true;
    }

    private bool IsTakenByAnother(BoardingPlace place) => place.ServeIsActiveNow && place.CurrentServePlaneId != Airplane.AirplaneId;

    /// <summary>The service that the player left. Another airplane has used its record only if it ended meanwhile.</summary>
    private Service Resume(BoardingPlace place)
    {
        if (!IsTakenByAnother(place) && place.TotalServiceTime > 0)
            return new(place.TotalPassengersCount, place.ServedPassengersCount, place.TotalServiceTime, place.LeftServiceTime);
        var whole = Plan(place);
        // Without its record the service is planned anew and taken to be half done, the hold
        // telling what is aboard. Left is capped by the remaining time, so Board finishes it in
        // any case: of 60 s planned, 30 are charged when 100 remain, but 20 when only 20 remain.
        return whole with { Served = Airplane.AirplaneCargoData.CargoLoaded, Left = MathF.Min(whole.Left / 2, _remaining) };
    }

    /// <returns>None when it has to wait.</returns>
    private Service? TryBegin(BoardingPlace place)
    {
        if (_request.IsFullSimulation)
            Unload(atHome: IsOutbound); // if it was left in the very frame of its landing
        if (IsOutbound)
        {
            // Set before the checks, so that an airplane that has to wait also points to the
            // gate's present destination.
            Route.airportId = Gate.DestinationAirportId;
            if (!_request.IsFullSimulation || !GatesModel.CheckAssignAirport(Gate.ID) || Gate.GateServeStatus == eGateServeStatus.Waiting)
                return null;
        }
        var service = Plan(place);
        // Only a full simulation at a place not taken by another may begin a service and leave it
        // unfinished. Otherwise it must fit in whole: with 20 s left for the other airplane and 30
        // for this one, 50 must remain. StayAt therefore does not write over a service that
        // another airplane is still getting.
        bool mustFinish = IsTakenByAnother(place) || !_request.IsFullSimulation;
        if (mustFinish && _remaining < service.Left + (IsTakenByAnother(place) ? place.LeftServiceTime : 0))
            return null;
        // Last of the checks, because it spends the money: a refusal after it would cost a tax
        // without a trip.
        if (
            IsOutbound
            && Airplane.IsCargo
            && !PlayerMoneyModel.TrySpendCurrency(CurrencyType.Soft, eSpendCurrencyWay.Auto, CargoRules.Tax(Airplane, Airport))
        )
            return null;
        place.AirplanesQueue.RemoveAirplaneFromQueueByID(Airplane.AirplaneId);
        return service;
    }

    /// <summary>
    /// Nothing is served yet, so Left starts equal to Seconds. Cargo is timed by the unit, 12 units
    /// at 2 s making 24 s, and a load of 0 still takes EmptyLoadingTime.
    /// </summary>
    private Service Plan(BoardingPlace place)
    {
        int total =
            !Airplane.IsCargo ? Airplane.Seats
            : IsOutbound ? CargoRules.LoadAtGate(Airplane)
            : CargoRules.LoadAtAirport(Airplane, Airport);
        float seconds =
            Airplane.IsCargo ? (total > 0 ? place.GetCurrentPackageLoadingTimeAdvantage() * total : CargoRules.EmptyLoadingTime)
            : IsOutbound ? GatesModel.CalculateGateOnBoardingTime(Gate, total)
            : MapModel.CalculateAirportBoardingTime(Airport, total);
        return new(total, 0, seconds, seconds);
    }

    private void StayAt(BoardingPlace place, Service service)
    {
        place.SetPlaneToServe(Airplane.AirplaneId);
        place.UpdateTotalPassengers(service.Total);
        place.SetOnBoardingTime(service.Seconds);
        // The time served so far, before and during the absence: of 60 s with 40 left and 10
        // remaining, 30 have passed.
        place.OnBoardingTimeTick(service.Seconds - service.Left + _remaining);
        (place as GateUpgradable)?.SetServeStatus(eGateServeStatus.InServe);
        var (served, _, progress) = place.GetCurrentServeInfo(Airplane.AirplaneClass);
        // The count does not fall below what was served before, and only the difference is loaded
        // next: with 5 served earlier and 8 now, 3 come aboard.
        place.UpdateCurrentService(Math.Max(served, service.Served), progress);
        Serve(place, place.ServedPassengersCount - service.Served);
        ReductionTimersModel.AddBoarding(ReductionTimersModel.GetTargetId(place));
        // Only on entering Boarding. A service resumed in that status keeps its income values.
        if (Route.status != eAirplaneStatus.Boarding)
        {
            (Route.status, Airplane.Passengers.passengersJsons) = (eAirplaneStatus.Boarding, null);
            Airplane.AirplaneFacilities.ResetCurrentFlightIncomeValues();
        }
        if (!Airplane.IsCargo)
            Airplane.Passengers.passengersCounter = place.ServedPassengersCount;
        Airplane.AirplaneSchedule.SetSchedulePhase(eAirplaneSchedulePhase.TakeOff);
    }

    private void Free(BoardingPlace place)
    {
        if (place is GateUpgradable gate)
            GatesModel.EndService(gate);
        else
            Airport.AirportClearServeInfo();
    }

    /// <summary>So many more come aboard. No ticket is paid here: the reward holds them all.</summary>
    private void Serve(BoardingPlace place, int count)
    {
        // Without full simulation the seconds still pass, but nothing is loaded or counted.
        if (!_request.IsFullSimulation)
            return;
        var hold = Airplane.AirplaneCargoData;
        if (!Airplane.IsCargo)
            Results.Served.Add(place, count);
        else if (IsOutbound)
            CargoRules.LoadFromWarehouse(Airplane, Math.Min(count, CargoRules.LoadAtGate(Airplane) - hold.CargoLoaded));
        else
        {
            hold.ResourceType = Airport.AirportCargo.ResourceType;
            // A plan made anew can be smaller than what the hold has already, say 8 against 10;
            // the -2 then loads nothing.
            CargoRules.LoadFromAirport(Airplane, Airport, Math.Max(0, count));
        }
    }

    /// <summary>Missions count all of it, also what finds no room in the warehouse.</summary>
    private void Unload(bool atHome)
    {
        // Read before the reset. TryBegin unloads once more after CountFlight has done so at the
        // landing; it then finds an empty hold, and nothing is counted twice.
        var (type, amount) = (Airplane.AirplaneCargoData.ResourceType, Airplane.AirplaneCargoData.CargoLoaded);
        Airplane.AirplaneCargoData.Reset();
        if (amount == 0)
            return;
        if (atHome)
        {
            WarehouseResourcesModel.TriggerResourceForMissions(type, amount);
            WarehouseResourcesModel.AddResource(type, WarehouseResourcesModel.CheckCapacity(type, amount));
        }
        else
            Airport.AirportSaveData.DeliverCargoResources(type, amount);
        var (leg, airport) = atHome
            ? (eAirplaneDestination.ToHeadquarter, MapModel.GetRegionHeadquarter(0))
            : (eAirplaneDestination.ToAirport, Airport);
        Results.resourceOfflineDeliveries.Add(new(leg, Airplane.AirplaneId, type, amount, airport.ID, Route.GateIndexInProcess));
    }
}
