/*
 * Opens the airplane windows for every airplane in the fleet table and the mission popup for the
 * whole mission table, and draws each one into a real window on a virtual display. Each opening
 * goes through `Open`, which sends the request and waits for the door to report it. `Draw` then
 * renders and checks the errors that `_play` has gathered. One running game serves the whole test,
 * so the changes made to an airplane stay, and their order decides which state is drawn.
 */
namespace Quillmoor.Scripts.UI.WindowManager;

using Engine.Desktop;
using Quillmoor.Scripts.UI.Gallery;
using static Quillmoor.Scripts.Playing;

/// <summary>Other tests open a window with a sample or two, and draw nothing. But a single airplane can have a shape, or a mission a
/// number, that breaks the picture.</summary>
public sealed class EveryThingTests : IDisposable
{
    private readonly VirtualDisplay? _display;
    private readonly Playing _play;
    private readonly Window _window;

    public EveryThingTests()
    {
        // Comes first, so that without a display the test is skipped before a game or a window is
        // made.
        Assert.SkipUnless(VirtualDisplay.Ensure(out _display, out string reason), reason);
        _play = new() { FrameRate = 15 }; // windows open in few frames
        _play.Game.Screen.Resize(new(225, 400));
        _window = new(_play.Game, "Test", _play.Game.Screen.Size);
    }

    /// <summary>
    /// Each airplane is drawn twice: as a level 1 sample, and again after its facilities are at
    /// their maximum. In between, the construction popup must come before `SetFacilityState`, since
    /// it is meant to show a facility not yet purchased, while the upgrade window follows the
    /// purchase. One facility stands for all of its type.
    /// </summary>
    [Fact]
    public void Every_airplane_facility_and_mission_of_the_tables_can_be_looked_at()
    {
        foreach (var airplane in Get<FleetModel>().Airplanes)
        {
            LookAt(new AirplaneSample { Airplane = airplane.AirplaneType, Level = 1 }.Stage());
            foreach (var kind in airplane.FacilitiesInfo.Facilities.GroupBy(facility => facility.FacilityType))
            {
                Open<ConstructionPopup>(new ConstructionOptions { FacilityData = kind.First() });
                foreach (var facility in kind)
                    facility.SetFacilityState(ePurchaseType.Purchased);
                Open<InternalUpgradeWindow>(new InternalUpgradeWindowOptions { FacilityData = kind.First() });
            }
            airplane.FacilitiesInfo.MaxUpgradeFacilities(); // for which it gets stars, and with them other parts
            LookAt(new AirplaneDetailsOptions { AirplaneId = airplane.AirplaneId });
            Open<NewAirplanePopUp>(new AirplaneDetailsOptions { AirplaneId = airplane.AirplaneId });
        }

        Open<MissionPopup>(new());
        var cards = _play.Game.Scenes.Kept.Find<MissionPopup>()!.Object.AllBelow<MissionItem>().ToArray();
        var tables = Get<MissionsModel>().GetMissionsConfig();
        // Each chunk fills the cards once. With 3 cards and 7 rows the chunks are 3, 3 and 1;
        // `Zip` stops at the shorter side, so in the last picture two cards still show earlier
        // missions.
        foreach (var rows in tables.FullMissionsList.Chunk(cards.Length))
        {
            foreach (var (row, card) in rows.Zip(cards))
            {
                var mission = AMissionStrategy.Create(tables, row, new() { id = row.ID })!;
                Assert.True(mission.StartMission(), $"Mission {row.ID} has nothing to aim at.");
                card.ShowMission(mission);
            }
            Draw<MissionPopup>();
        }
    }

    private void LookAt(WindowOptions airplane)
    {
        Open<AirplaneDetailsPopUp>(airplane);
        _play.Seconds(0.5); // until it stands before its camera
        Assert.NotEmpty(Camera.All);
        Draw<AirplaneDetailsPopUp>();
    }

    private void Open<T>(WindowOptions options)
        where T : BaseWindow
    {
        Get<OpenWindowSignal>()
            .Dispatch(
                new()
                {
                    Type = typeof(T),
                    WindowOptions = options,
                    QueueOptions = QueueOptions.Force,
                }
            );
        // The door knows windows by their type name, not by the request.
        _play.Until(() => Get<IWindowDoor>().IsOpen(typeof(T).Name));
        Draw<T>();
    }

    /// <summary>
    /// Errors are read only after a frame and a real drawing, so that faults of either are caught,
    /// and the message names the window that was being drawn.
    /// </summary>
    private void Draw<T>()
    {
        _play.Frames();
        _window.Show();
        Assert.True(_play.Errors.Count == 0, $"{typeof(T).Name}: {string.Join('\n', _play.Errors)}");
    }

    /// <summary>
    /// Taken down in reverse order of making: the window draws the game, and both need the display.
    /// </summary>
    public void Dispose()
    {
        _window.Dispose();
        _play.Dispose();
        _display?.Dispose();
    }
}
