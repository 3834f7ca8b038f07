namespace Quillmoor.Scripts.Gates;

using System.Numerics;
using Platform.Assets;
using Quillmoor.Scripts.Core.Pool;
using Quillmoor.Scripts.UI.Utils;
using static eAirplaneType;
using static Hub;
using static Playing;

/// <summary>The gates as they stand in the headquarters.</summary>
public sealed class GateSceneTests : IDisposable
{
    private readonly PlayingInPlaces _play = new() { FrameRate = 5 };

    public GateSceneTests() => _play.Game.Data.WritesOnlyAtRest = true;

    public void Dispose()
    {
        var errors = _play.Errors.ToArray();
        _play.Dispose();
        Assert.Empty(errors);
    }

    private static T[] Pooled<T>()
        where T : Component => [.. Get<PoolManager>().Object.AllBelow<T>()];

    private T At<T>(int gate)
        where T : Component => _play.Game.Scenes.Active.FindAll<AirportGate>().Single(view => view.Index == gate).Get<T>()!;

    private void GoTo(eSceneType scene)
    {
        bool isThere = false;
        Get<OnSceneLoadFinishSignal>().AddOnce(_ => isThere = true);
        Get<LoadScene>().Dispatch(scene);
        _play.Until(() => isThere);
    }

    private void BuildAllGates()
    {
        ReachLevel(30);
        Get<DepositModel>().GetDepositData().UpgradeToMaxRank();
        AllGates.Gates.ForEach(gate => AllGates.UnlockGatesByIndex(gate.ID));
        foreach (var (gate, airport) in AllGates.Gates.Zip(Map.AirportsList.Where(airport => !airport.IsHeadquarter)))
        {
            airport.SetPurchased();
            Get<GateAssignAirportSignal>().Dispatch(new(airport, gate));
        }
        _play.Seconds(1);
    }

    private static void BuySeats(AirplaneData airplane, int rows = int.MaxValue)
    {
        foreach (
            var seats in airplane
                .FacilitiesInfo.GetData(eFacilityType.Seats)
                .Where(row => row.PurchaseType != ePurchaseType.Purchased)
                .Take(rows)
                .ToArray()
        )
            seats.SetFacilityState(ePurchaseType.Purchased);
    }

    [Theory]
    [InlineData(Airplane1, false, 5)]
    [InlineData(Airplane1, false, 60)]
    [InlineData(Airplane14, true, 5)]
    [InlineData(Airplane14, true, 60)]
    public void The_line_keeps_up_with_the_count(eAirplaneType type, bool isBestGate, int frameRate)
    {
        _play.FrameRate = frameRate;
        if (isBestGate)
        {
            Gate().UpgradeToMaxRank();
            Gate().CalculateStartProperties();
            BuySeats(Own(type));
        }
        int passed = 0,
            waiting = 0,
            seats = Assign(type).Seats;
        Gate().OnGatePassengerCharacterServed.Add(_ => passed++);
        var line = At<AirportGateOnBoarding>(0);
        for (_play.Until(() => Gate().ServedAirplane != null); Gate().ServeIsActiveNow; _play.Frames())
        {
            Assert.InRange(waiting = line.WaitingCount, 0, AirportGateOnBoarding.MaxCharactersInQueue);
            Assert.InRange(Gate().ServedPassengersCount - passed, 0, 3);
        }
        Assert.InRange(waiting, 0, 2);
        Assert.InRange(passed, seats - 2, seats);
    }

    [Fact]
    public void A_dismissal_ends_the_timer_of_its_own_gate_only()
    {
        BuildAllGates();
        Dollars = 1e6;
        Assign(Airplane100, 0);
        Assign(Airplane101, 1);
        _play.Until(() => Pooled<GateOnBoardingTimer>().Length == 2);
        Get<GateDismissPlaneSignal>().Dispatch(Airplane100, eDismissType.Hard);
        _play.Seconds(1);
        Assert.Single(Pooled<GateOnBoardingTimer>());
    }

    [Fact]
    public void The_bar_over_a_gate_speeds_it_up_once_and_no_longer_than_it_is_there()
    {
        Assign(Airplane1);
        List<(int, bool)> boosts = [];
        Get<OnGateBoosterSignal>().Add((gate, isOn) => boosts.Add((gate, isOn)));
        var bar = Get<GateLoadingViewFactory>().Create(new(Vector3.Zero, AllPassengerCount: 8, CurrentPassengerCount: 2, GateId: 0));
        _play.Seconds(1);
        Assert.Equal(0.25f, bar.Object.GetBelow<UIProgressBar>()!.Progress, 0.001f);
        var button = bar.Object.GetBelow<Button>()!;
        button.Click();
        button.Click();
        bar.Hide();
        _play.Seconds(1);
        Assert.Equal([(0, true), (0, false)], boosts);
        Assert.Empty(Pooled<GateLoadingView>());
    }

    [Fact]
    public void The_steward_has_one_dream_at_a_time_and_wakes_for_work()
    {
        static int Dreams() => Pooled<CharacterEffectView>().Count(effect => effect.EffectType == CharacterEffectType.Sleep);
        _play.Seconds(1);
        Get<OnSceneLoaded>().Dispatch(eSceneType.HeadquarterAirport);
        _play.Seconds(1);
        Assert.Equal(1, Dreams());
        Assign(Airplane1);
        _play.Seconds(1);
        Assert.Equal(0, Dreams());
    }

    [Fact]
    public void A_later_way_to_a_facility_replaces_one_that_waits()
    {
        var (first, second) = (Own(Airplane1), Own(Airplane2));
        foreach (var airplane in (AirplaneData[])[first, second])
            Get<RedirectToPlaneFacilitySignal>()
                .Dispatch(
                    airplane.AirplaneId,
                    airplane.Facilities.First(facility =>
                        facility is { PurchaseType: ePurchaseType.Purchased, FacilityType: eFacilityType.Seats }
                    )
                );
        _play.Until(Get<WindowsModel>().IsAnyWindowOpened);
        _play.Seconds(3);
        Assert.Equal(second, Fleet.GetSelectedAirplane());
        Assert.InRange(Get<IdleCameraController>().CameraZoomValue, 0, 15.1f);
    }

    [Fact]
    public void A_mission_that_leads_to_seats_in_the_hangar_lifts_the_roof()
    {
        Get<MissionGuide>().ToFacility(Own(Airplane1), facility => facility.FacilityType == eFacilityType.Seats)!();
        _play.Until(Get<WindowsModel>().IsAnyWindowOpened);
        _play.Seconds(3);
        Assert.False(Get<AirplaneSwitcher>().Airplane!.GetBelow<AirplaneCapHider>()!.IsCapShown);
    }

    [Fact]
    public void The_gate_stands_above_its_window_and_comes_back_to_the_middle()
    {
        float Height() => Camera.Main!.ToScreen(At<AirportGate>(0).Middle).Y / _play.Game.Screen.Height;
        _play.Seconds(1);
        At<AirportGate>(0).OnClick();
        _play.Seconds(2);
        Assert.InRange(Height(), 0.72f, 0.85f);
        Get<CloseWindowSignal>().Dispatch(WindowLayers.Gameplay);
        _play.Seconds(2);
        Assert.InRange(Height(), 0.45f, 0.55f);
    }

    [Fact]
    public void The_player_gets_his_zoom_back_after_the_windows_of_gates()
    {
        BuildAllGates();
        var camera = Get<IdleCameraController>();
        _play.Seconds(1);
        camera.SetCameraZoom(20, setTargetZoom: true);
        foreach (int gate in (int[])[0, 1, 1])
        {
            _play.Seconds(2);
            At<AirportGate>(gate).OnClick();
        }
        _play.Seconds(2);
        Assert.True(camera.CameraZoomValue > 25);
        Get<CloseWindowSignal>().Dispatch(WindowLayers.Gameplay);
        _play.Seconds(2);
        Assert.Equal(20, camera.CameraZoomValue, 0.1f);
    }

    [Fact]
    public void Airplanes_that_come_and_go_at_once_keep_a_span_apart()
    {
        BuildAllGates();
        Dollars = 1e6;
        var airfield = _play.Game.Scenes.Active.Find<Airfield>()!;
        var airplanes = airfield
            .Object.AllBelow<ModelRenderer>(inactive: true)
            .Where(thing => thing.Name is "Airplane" or "Departing" || thing.Object.GetAbove<Flight>() != null)
            .ToArray();
        void Watch(double seconds)
        {
            for (double end = Time.Now + seconds; Time.Now < end; _play.Frames())
            {
                var places = airplanes.Where(thing => thing.Object.IsActiveInScene).Select(thing => thing.Transform.Position).ToArray();
                foreach (var (index, place) in places.Index())
                    Assert.All(places[..index], other => Assert.InRange(Vector3.Distance(place, other), airfield.Clearance - 2, 1000));
            }
        }
        _play.FrameRate = 30;
        foreach (var (gate, type) in ((eAirplaneType[])[Airplane9, Airplane10, Airplane11, Airplane12, Airplane13, Airplane14]).Index())
            Assign(type, gate);
        Watch(15);
        Assert.All(AllGates.Gates, gate => Assert.NotNull(At<GateStand>(gate.ID).Parked));
        AllGates.Gates.ForEach(gate => Get<GateDismissPlaneSignal>().Dispatch(gate.ServedAirplane!.AirplaneType, eDismissType.Hard));
        Watch(20);
        Assert.All(AllGates.Gates, gate => Assert.True(At<GateStand>(gate.ID).IsEmpty));
    }

    [Fact]
    public void A_stand_does_not_wait_for_ever_for_art()
    {
        Get<RemoteAssets>().PretendMissing($"{Airplane9}", 4_000_000);
        Get<RemoteAssets>().FailingDownloads = 1000;
        var before = Fleet;
        _play.Away(TimeSpan.FromSeconds(30));
        _play.Until(() => Airline.IsInPlay(_play.Game) && Fleet != before);
        Assign(Airplane9);
        _play.Seconds(14);
        Assert.False(Get<AddressablesModel>().IsPlaneReady(Airplane9));
        Assert.Equal(Fleet[Airplane9], At<GateStand>(0).Parked);
    }

    [Fact]
    public void An_empty_stand_counts_down_to_the_next_boarding()
    {
        Assign(Airplane1);
        _play.Until(() => Gate().ServeIsActiveNow);
        _play.Until(() => !Gate().ServeIsActiveNow);
        _play.Seconds(15);
        var time = At<AirportGate>(0).Object.AllBelow<Label>().Single(label => label.Name == "Time");
        double due = Time.Now + TimeSpan.Parse($"00:{time.Text}").TotalSeconds;
        _play.Until(() => Gate().ServeIsActiveNow);
        Assert.InRange(Time.Now - due, -3, 3);
        Assert.False(time.Object.IsActiveInScene);
    }

    [Fact]
    public void Each_visit_finds_the_gates_as_their_records_say_and_leaves_nothing_behind()
    {
        var chance = new Chance(19);
        BuildAllGates();
        AllGates.Gates.ForEach(gate => Array.ForEach([2, 4, 7], gate.SetAvailableToAssignSlots));
        Array.ForEach(Fleet.Airplanes, airplane => Assign(airplane.AirplaneType, airplane.AirplaneId % 6));
        for (int visit = 0; visit < Soak.Rounds(3, 200); visit++)
        {
            for (int deed = 0; deed < 3; deed++)
            {
                Meddle(chance);
                _play.Seconds(chance.Next(1f, 6f));
            }
            GoTo(eSceneType.GlobalMap);
            Assert.Empty(Get<CharactersManager>().Characters);
            Assert.DoesNotContain(
                Pooled<PoolBehaviour>(),
                thing =>
                    thing
                        is ConveyorLuggage
                            or GateOnBoardingTimer
                            or Character
                            or CharacterEffectView { EffectType: CharacterEffectType.Sleep }
            );
            _play.Seconds(chance.Next(1f, Soak.Rounds(20, 270)));
            GoTo(eSceneType.HeadquarterAirport);
            _play.Seconds(1);
            AllGates.Gates.ForEach(AssertFitsRecord);
            if (Soak.IsOn && (visit == 0 || visit % 10 == 9))
                Console.WriteLine($"Visit {visit + 1}, {Time.Now / 3600:F1} h: {GC.GetTotalMemory(true) / 1e6:F1} MB");
        }
    }

    private static void Meddle(Chance chance)
    {
        var (airplane, gate) = (chance.Of(Fleet.Airplanes), chance.Next(6));
        var served = Gate(gate).ServedAirplane;
        Dollars = chance.Of([0, 1e6]);
        Action[] deeds =
        [
            () => Get<SkipBoardingTimeSignal>().Dispatch(gate, eAirportType.Headquarter),
            () => Get<GateDismissPlaneSignal>().Dispatch((served ?? airplane).AirplaneType, eDismissType.Hard),
            () =>
                Get<GateReassignPlaneSignal>()
                    .Dispatch(new((served ?? airplane).AirplaneId, chance.Next(6)), chance.Of([eDismissType.Free, eDismissType.Hard])),
            () => BuySeats(served ?? airplane, 1),
        ];
        chance.Of(deeds)();
        Assign(airplane.AirplaneType, gate);
    }

    /// <summary>A service that has only just begun or ended is left out: its airplane is still rolling.</summary>
    private void AssertFitsRecord(GateUpgradable gate)
    {
        if (gate.ServedAirplane is not { } airplane)
        {
            Assert.Equal(0, At<AirportGateOnBoarding>(gate.ID).WaitingCount);
            return;
        }
        var view = At<AirportGate>(gate.ID).Object;
        string board =
            gate.TotalPassengersCount > 0
                ? $"{gate.ServedPassengersCount}/{gate.TotalPassengersCount}"
                : Map.GetAirportData(gate.DestinationAirportId)!.MiddleName;
        Assert.Contains(board, view.AllBelow<Label>().Select(label => label.Text));
        if (gate.TotalServiceTime - gate.LeftServiceTime < 8)
            return;
        Assert.Equal(airplane, At<GateStand>(gate.ID).Parked);
        Assert.Equal(
            AirplanePicture.ModelOf(airplane.AirplaneType, Get<AirplaneStarsModel>().GetAirplaneStars(airplane.AirplaneType)),
            view.GetBelow<AirportAirplane>()!.Get<ModelRenderer>()!.Shown
        );
        Assert.Contains(Pooled<GateOnBoardingTimer>(), timer => MathF.Abs(timer.Transform.Position.X - view.Transform.Position.X) < 9);
        int remaining = airplane.IsCargo ? 0 : gate.RemainingPassengersCount;
        Assert.InRange(
            At<AirportGateOnBoarding>(gate.ID).WaitingCount,
            Math.Min(1, remaining),
            Math.Min(AirportGateOnBoarding.MaxCharactersInQueue, remaining + 2)
        );
    }
}
