/*
 * Looks at the world map and, in places, the headquarters: reveals of new airports, growth by
 * rank, camera travel, the small airplanes and what the signs say. A test brings the game to a
 * level or an amount of money, visits the map, lets game time pass and reads the scene through the
 * small helpers. These look their objects up at each call, so they stay right after a restart or a
 * new visit, but Island and IsMisty need the map to be loaded.
 */
namespace Quillmoor.Scripts;

using System.Numerics;
using Quillmoor.Scripts.UI.GlobalMap;
using Quillmoor.Scripts.UI.HUD;
using Quillmoor.Scripts.UI.Utils;
using static Hub;
using static Playing;

public sealed class MapViewTests : InPlacesTests
{
    /// <summary>
    /// Single throws when no view or more than one has the id, so a doubled airport is noticed as
    /// well.
    /// </summary>
    private static AirportView Island(int id) => All<AirportView>().Single(view => view.AirportID == id);

    private static bool IsMisty(int id) => Part(Island(id), "Airport/Mist").IsActive;

    /// <summary>
    /// The lock is read from the blocker's first child, not from the blocker itself.
    /// </summary>
    private static bool IsInputLocked =>
        Get<IdleCameraController>().Transform.Parent!.Object.GetBelow<InputBlockerView>()!.Transform.Children[0].Object.IsActive;

    private static float ButtonsAlpha => Part(Get<HUDCanvasManager>(), "Panels/Lower").Get<CanvasGroup>()!.Alpha;

    [Fact]
    public void A_new_airport_comes_out_of_the_mist_once_and_the_newest_gets_the_camera()
    {
        ReachLevel(5);
        // The level is reached away from the map and the game restarted, and still both new
        // airports wait in the mist for the first visit.
        Restart();
        Visit(eSceneType.GlobalMap);
        Assert.True(IsMisty(AirportID.NA_WINNIPEG) && IsMisty(AirportID.NA_DENVER) && !IsMisty(AirportID.NA_MEMPHIS));
        Play.Seconds(2);
        var camera = Get<IdleCameraController>();
        // Denver is the newest of the two, so the camera must be within 4 units of it and not of
        // Winnipeg.
        Assert.InRange(Vector3.Distance(camera.Transform.Position, Island(AirportID.NA_DENVER).Transform.Position), 0, 4);
        Assert.True(IsInputLocked && ButtonsAlpha == 0); // no click goes nowhere
        Play.Seconds(5);
        Assert.False(IsMisty(AirportID.NA_WINNIPEG) || IsMisty(AirportID.NA_DENVER) || IsInputLocked);
        Assert.Equal(1, ButtonsAlpha);
        Assert.True(IsMisty(AirportID.NA_MIAMI));

        ReachLevel(9); // before the player's eyes
        Play.Seconds(4);
        Assert.False(IsMisty(AirportID.NA_MIAMI));
        // A visit in a restarted game shows whether the reveals were remembered.
        Restart();
        Visit(eSceneType.GlobalMap);
        Assert.All(Map.GetPurchasedAirports(), airport => Assert.False(IsMisty(airport.ID)));
    }

    [Fact]
    public void Who_leaves_in_the_middle_of_a_reveal_is_not_locked_out()
    {
        ReachLevel(2);
        Visit(eSceneType.GlobalMap);
        // The lock marks that the reveal has begun; leaving before that would test nothing.
        Play.Until(() => IsInputLocked);
        Visit(eSceneType.HeadquarterAirport);
        Play.Seconds(1);
        Assert.False(IsInputLocked);
    }

    [Fact]
    public void Ranks_in_any_order_and_at_any_pace_end_as_a_fresh_map_shows_them()
    {
        var chance = new Chance(20);
        ReachLevel(30);
        Visit(eSceneType.GlobalMap);
        // The list is taken afresh on each turn, so a restart further down leaves no airport of
        // the old game in use. The loop ends when each purchased airport has its highest rank.
        while (Map.GetPurchasedAirports().Where(airport => !airport.IsMaxRank).ToList() is [_, ..] growing)
        {
            var airport = chance.Of(growing);
            if (chance.Next(3) == 0)
                Map.OpenSelectedAirport(airport.ID);
            RankUp(airport);
            // A random number of frames, possibly none, lets a new rank arrive while the last one
            // is still being shown.
            Play.Frames(chance.Next(6));
            if (chance.Next(5) == 0)
                Get<CloseWindowSignal>().Dispatch(WindowLayers.All);
            if (Soak.IsOn && chance.Next(10) == 0)
            {
                if (chance.Next(2) == 0)
                    Restart();
                Visit(eSceneType.HeadquarterAirport);
                Visit(eSceneType.GlobalMap);
            }
        }
        Get<CloseWindowSignal>().Dispatch(WindowLayers.All);
        // Lets running changes come to rest before the looks are taken.
        Play.Seconds(10);
        var grown = Looks();
        Assert.False(IsInputLocked);
        Visit(eSceneType.HeadquarterAirport);
        Visit(eSceneType.GlobalMap);
        // The second visit builds the map anew from the data, so it is the measure for what grew
        // step by step.
        Assert.Equal(Looks(), grown);
        // Guards against two lists that are equal only because both lack what the ranks add.
        Assert.Contains(grown, thing => thing.Contains("Statue"));

        // Describes each mesh by path, place, size and material in one line. Two decimals keep
        // tiny remains of a movement from counting as a difference.
        static List<string> Looks() =>
            [
                .. All<AirportViewVisualsController>()
                    .SelectMany(airport => airport.Object.AllBelow<MeshRenderer>())
                    .Select(mesh => $"{mesh.Object.Path} {mesh.Transform.LocalPosition:F2} {mesh.Transform.LocalScale:F2} {mesh.Material}"),
            ];
    }

    [Fact]
    public void A_mission_leads_to_an_airport_also_while_another_is_revealed_and_from_there_to_the_safe()
    {
        // Level 6 leaves airports to be revealed, and ToAirport finds its own way to the map, so
        // mission and reveal compete for the camera.
        ReachLevel(6);
        var camera = Get<IdleCameraController>();
        Get<MissionGuide>().ToAirport(AirportID.NA_MEMPHIS)();
        Play.Seconds(9);
        Assert.True(Island(AirportID.NA_MEMPHIS).IsWindowOpened && !IsInputLocked);
        Assert.InRange(Vector3.Distance(camera.Transform.Position, Island(AirportID.NA_MEMPHIS).ObjectFocusPoint), 0, 0.1);
        Get<MissionGuide>().ToDeposit()();
        Play.Seconds(5);
        Assert.True(Get<WindowsModel>().IsWindowOpened(typeof(DepositBoxWindow)));
        Assert.InRange(Vector3.Distance(camera.Transform.Position, All<DepositView>()[0].ObjectFocusPoint), 0, 0.1);
    }

    [Fact]
    public void The_camera_goes_from_one_airports_window_to_the_next_and_then_back()
    {
        ReachLevel(6);
        // Without new airports no reveal moves the camera, so the position taken below is the
        // resting view.
        Map.AirportsList.ForEach(airport => airport.SetAirportIsNew(false));
        Visit(eSceneType.GlobalMap);
        var camera = Get<IdleCameraController>().Transform;
        var start = camera.Position;
        foreach (int id in (int[])[AirportID.NA_MEMPHIS, AirportID.NA_DENVER])
        {
            // The second airport is opened while the first one's window is still open.
            Map.OpenSelectedAirport(id);
            Play.Seconds(3);
            Assert.True(Get<WindowsModel>().IsWindowOpened(typeof(AirportUpgradeWindow)));
            Assert.InRange(Vector3.Distance(camera.Position, Island(id).ObjectFocusPoint), 0, 0.1);
        }
        Get<CloseWindowSignal>().Dispatch(WindowLayers.All);
        Play.Seconds(3);
        Assert.InRange(Vector3.Distance(camera.Position, start), 0, 0.1);
    }

    [Fact]
    public void Small_airplanes_are_where_the_real_ones_are_through_skips_and_absences()
    {
        var chance = new Chance(7);
        Play.FrameRate = 2;
        AirplaneData[] flying = [Assign(eAirplaneType.Airplane1), Assign(eAirplaneType.Airplane2)];
        Visit(eSceneType.GlobalMap);
        var sizes = All<AirplanesMapObjectsController>()[0];
        Assert.All(Enum.GetValues<eAirplaneType>(), type => Assert.Equal(type, sizes.GetAirplane(type)!.AirplaneType));
        Vector3 home = All<HQView>()[0].PathPointPosition,
            away = Island(AirportID.NA_MEMPHIS).PathPointPosition;
        while (Fleet.CompletedFlightCount < Soak.Rounds(8, 300))
        {
            var any = chance.Of(flying);
            // Each turn has 1 chance in 40 of a skip and otherwise 1 in 40 of 15 seconds away, so
            // at most one of them comes before the frame.
            if (chance.Next(40) == 0 && any.CanSkipFlight())
                Get<SkipFlightSignal>().Dispatch(any.AirplaneType);
            else if (chance.Next(40) == 0)
                Play.Away(TimeSpan.FromSeconds(15));
            Play.Frames();
            var inAir = Array.FindAll(flying, airplane => airplane.Phase == eAirplaneSchedulePhase.Flight);
            // One small airplane for each that is in flight: none may linger after a landing or a
            // skip.
            Assert.Equal(inAir.Length, All<AirplanePathMesh>().Count);
            Assert.Distinct(All<AirplanePathMesh>().Select(small => small.Level)); // or one would fly inside another
            foreach (var airplane in inAir)
            {
                float done = Fleet.GetFlightSpentTime(airplane.AirplaneId) / Fleet.GetFlightDuration(airplane.AirplaneId);
                // Measured from home in both directions: a quarter of the way back gives 1 - 0.25
                // = 0.75.
                float fromHome = airplane.AirplaneAirport.destination == eAirplaneDestination.ToAirport ? done : 1 - done;
                float shown =
                    (All<AirplanePathsController>()[0].Movers[airplane.AirplaneType].Transform.Position.X - home.X) / (away.X - home.X);
                const float Clip = 0.095f; // three metres of this route
                // The shown way is shorter by Clip at each end: 0 appears at 0.095, 0.5 at 0.5 and
                // 1 at 0.905, with a tolerance of 0.02.
                Assert.InRange(shown - float.Lerp(Clip, 1 - Clip, fromHome), -0.02, 0.02);
            }
        }
        // Both airplanes fly between the same two places and share one line, also after many
        // flights.
        Assert.Single(All<Polyline>());
    }

    [Fact]
    public void Airplanes_whose_routes_cross_give_way_to_each_other()
    {
        Visit(eSceneType.GlobalMap);
        var place = Get<IdleCameraController>().Transform;
        List<AirplanePathMesh> airplanes = [];
        foreach (var way in (Vector3[])[new(40, 0, 0), new(0, 0, 40), new(30, 0, 30)])
        {
            var airplane = Game.Current.Resources.Get<AirplanePathMesh>("GlobalMap/SmallAirplane")!.Copy(place);
            // Each path runs from -way over the same middle point to way, and half of the time
            // puts all three there, so without giving way they would coincide.
            airplane.SetPath(new(-way, 9 * Vector3.UnitY, way), forward: true);
            airplane.SetTimeParams(60, 30); // over the crossing, as all others
            airplanes.Add(airplane);
        }
        GivingWay.Apply(airplanes, Camera.Main!.Transform.Forward, 0.02f); // at once: the map has just been opened
        var shown = airplanes.ConvertAll(airplane => airplane.Transform.Children[0].Position);
        Assert.All([(0, 1), (0, 2), (1, 2)], pair => Assert.InRange(Vector3.Distance(shown[pair.Item1], shown[pair.Item2]), 5, 15));
    }

    [Fact]
    public void The_HUD_covers_no_sign_of_the_first_view()
    {
        ReachLevel(30);
        Map.AirportsList.ForEach(airport => airport.SetAirportIsNew(false));
        foreach (var window in (Vector2[])[new(516, 918), new(1280, 720), new(1600, 900)])
        {
            Play.Game.Screen.Resize(window);
            Visit(eSceneType.GlobalMap);
            Play.Seconds(1);
            var corners = All<AirportView>().SelectMany(view => CornersOf(Part(view, "SignPlace/Sign/Purchased"))).ToList();
            // Four corners for each of 11 signs; with an empty list the loop below would pass
            // unseen.
            Assert.Equal(4 * 11, corners.Count);
            foreach (var corner in corners)
                Assert.DoesNotContain(Play.Game.Interface.Pointers.HitsAt(corner), hit => hit.Object.GetAbove<HUDCanvasManager>() != null);
            // Leaving makes the next visit start from the first view again, at the next window
            // size.
            Visit(eSceneType.HeadquarterAirport);
        }
    }

    private static IEnumerable<Vector2> CornersOf(SceneObject sign)
    {
        var corners = new Vector3[4];
        ((RectTransform)sign.Transform).GetWorldCorners(corners);
        return corners.Select(corner => Camera.Main!.ToScreen(corner)).Select(seen => new Vector2(seen.X, seen.Y));
    }

    [Fact]
    public void A_sign_says_what_can_be_done_there()
    {
        Dollars = 0;
        Visit(eSceneType.GlobalMap);
        var memphis = Map.GetAirportData(AirportID.NA_MEMPHIS)!;
        Assert.Equal("Locked", Says(AirportID.NA_DENVER));
        Assert.Equal("Purchased Tower", Says(memphis.ID));
        Dollars = 100_000;
        // No frame passes in between: the sign follows the money at once.
        Assert.Equal("Purchased Tower ReadyToUpgrade", Says(memphis.ID));
        ReachLevel(6);
        // Buys levels until one is refused, which leaves the rank as the next step.
        while (Map.StartLevelUpgrade(memphis)) { }
        Assert.Equal("Purchased Goods ReadyToUpgrade", Says(memphis.ID));
        Map.StartRankUpgrade(memphis);
        Assert.Equal("", Says(memphis.ID));
        Assert.True(Part(Island(memphis.ID), "SignPlace/Sign/BuildTimer").IsActive);
        // One tick of the whole remaining time ends the building; the sign then waits for a click.
        memphis.BuildingTick(memphis.CurrentTimeBuilding);
        Assert.Equal("DoneButton", Says(memphis.ID));
        Island(memphis.ID).Object.GetBelow<WorldUIButtonView>()!.SimulateClick();
        Assert.Equal(2, memphis.CurrentRank);

        // Joins the names of the parts found on the sign, so the expected text also rules out the
        // states it does not name.
        static string Says(int id) => string.Join(' ', Island(id).Object.AllBelow<AirportMapIconState>().Select(part => part.Name));
    }
}
