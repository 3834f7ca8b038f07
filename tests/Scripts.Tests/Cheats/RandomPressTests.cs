/*
 * Presses randomly chosen cheat entries with random values and fails at the first error that is
 * not a known refusal. Each press waits until the airline is in play, and now and then a change of
 * scene, an airplane, a window or a restart comes between. One seeded source makes the choices, so
 * the same seed gives the same draws. A long run also prints how much memory is in use.
 */
namespace Quillmoor.Scripts;

using System.Reflection;
using global::Core.CheatSystem;
using Platform.Network;
using static Quillmoor.Scripts.Playing;

/// <summary>Random entries among scene changes, windows and restarts. A long run has places as well.</summary>
public sealed class RandomPressTests : IDisposable
{
    /// <summary>
    /// ValueFor also parses these as numbers, so each text must be one.
    /// </summary>
    private static readonly string[] Values = ["-1", "0", "0.3", "1", "2", "3", "7", "20", "5000"];

    /// <summary>
    /// Ids that are left out of the draw, since a run could not go on as before after them.
    /// </summary>
    private static readonly string[] EndTheProgram =
    [
        "ForceCrashApp",
        "singleCrash",
        "delayedCrashes",
        "disable_tutorial",
        "clearSave",
        "delete_saves",
        "delete_all_saves",
        "storage_path_toggle",
        "ignore_versioning_toggle",
        "clear_all_popup_saves",
        "delete_user_button",
    ];

    /// <summary>
    /// Parts of the messages with which the game turns down a press that does not fit its state. An
    /// error that contains one is dropped; a refusal that is not listed fails the run.
    /// </summary>
    private static readonly string[] Refusals =
    [
        "It is wrong",
        "It is inactive builder",
        "You need to unlock",
        "You have other active",
        "You don't have completed",
        "Mission can't start",
        "This mission is not",
        "There is no chapter",
        "Entered next chapter",
        "Try enter",
        "Chapter is already",
        "Mission is already",
        "Access token is null",
        "Player id is null",
    ];

    private static readonly string[] Windows = ["GateInfoWindow", "BuildersListPopup", "SettingsPopup", "GateDestinationWindow"];

    private readonly Cheating _play = new(hasPlaces: Soak.IsOn);
    private readonly Chance _chance = new(Soak.Seed(33));

    public void Dispose() => _play.Dispose();

    [Fact]
    public void Random_presses_with_random_values_break_nothing()
    {
        for (int press = 1; press <= Soak.Rounds(200, 2000); press++)
        {
            string name = PressAny();
            // True at presses 10, 30, 50 and so on, so a wander never falls on a press that is
            // weighed, which is a multiple of 100.
            if (press % 20 == 10)
                Wander();
            _play.Errors.RemoveAll(error => Refusals.Any(error.Contains));
            Assert.True(_play.Errors.Count == 0 && !_play.Game.IsQuitting, $"Press {press}, {name}: {string.Join('\n', _play.Errors)}");
            if (Soak.IsOn && press % 100 == 0)
                Weigh(press);
        }
    }

    private string PressAny()
    {
        _play.Until(() => Airline.IsInPlay(_play.Game));
        Get<DeviceNetwork>().Connection = Connection.Open; // out of offline mode, a start waits for one
        var entry = _chance.Of(
            Get<ICheatService>()
                .CheatGroupsRegister.SelectMany(page => page.Value)
                .SelectMany(group => group.CheatReferences.Shown())
                .Where(entry => !EndTheProgram.Contains(entry.Id))
                .ToArray()
        );
        object[] values = [.. entry.Inputs().Select(input => ValueFor(input))];
        _play.Game.Do(() => entry.Execute(values));
        _play.Frames(_chance.Next(1, 6));
        return $"{entry.Name} {string.Join(' ', values)}";
    }

    /// <summary>
    /// A date needs its own form, such as 17/04/2026-12:00: days start at 10 to have two digits,
    /// and a month of one digit gets its zero here. Other inputs take a text or a number from
    /// Values.
    /// </summary>
    private object ValueFor(ParameterInfo input) =>
        input.Name == "inputDate" ? $"{_chance.Next(10, 29)}/0{_chance.Next(1, 10)}/2026-12:00"
        : input.ParameterType == typeof(string) ? _chance.Of(Values)
        : double.Parse(_chance.Of(Values));

    private void Wander()
    {
        _play.Until(() => Airline.IsInPlay(_play.Game));
        Action[] ways =
        [
            () => Get<LoadScene>().Dispatch(eSceneType.GlobalMap),
            () => Get<LoadScene>().Dispatch(eSceneType.HeadquarterAirport),
            () => Board(_chance.Of(Array.FindAll(Get<FleetModel>().Airplanes, airplane => airplane.IsPurchased))),
            () => Get<IWindowDoor>().Open(_chance.Of(Windows), new Dictionary<string, string>()),
        ];
        // About one wander in fifteen is a restart; the rest are shared among the four ways.
        _play.Game.Do(_chance.Next(15) == 0 ? Restart : _chance.Of(ways));
        _play.Seconds(1);
    }

    private static void Board(AirplaneData airplane)
    {
        // If no airplane has a gate yet, this one is given gate 0 before the game switches to it.
        if (!Get<GatesModel>().IsAtLeastOneAirplaneAssigned())
            Get<GateAssignPlaneSignal>().Dispatch(new() { NextAirplaneId = airplane.AirplaneId, GateId = 0 });
        Get<SwitchAirplane>().Dispatch(airplane.AirplaneId);
    }

    private static void Restart() => new CheatPresser(Get<ICheatService>()).Press("Optimization/Hard Restart Application");

    /// <summary>Always in the same place, and once more when what other places needed has had its time to go.</summary>
    private void Weigh(int press)
    {
        _play.Until(() => Airline.IsInPlay(_play.Game));
        _play.Game.Do(() => Get<LoadScene>().Dispatch(eSceneType.HeadquarterAirport));
        _play.Seconds(15);
        Console.WriteLine($"Press {press}: {GC.GetTotalMemory(true) / 1e6:F1} MB");
        // Only press 100 and each thousandth go on to the second reading; the one at 100 is an
        // early mark for the later ones.
        if (press % 1000 != 0 && press != 100)
            return;
        // 1260 seconds are 21 minutes. At 2 frames a second they take 2520 frames instead of 75600
        // at 60, and the usual rate must return before the next press.
        _play.FrameRate = 2;
        _play.Seconds(1260);
        _play.FrameRate = 60;
        Console.WriteLine($"  21 minutes later: {GC.GetTotalMemory(true) / 1e6:F1} MB");
    }
}
