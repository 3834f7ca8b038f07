/*
 * Gives cabin tests short ways to the bound services and to a state worth testing: Fly assigns an
 * airplane, waits for its flight and shows it. The getters ask anew at each use, so they need a
 * running game, and Shown also needs an airplane on show.
 */
namespace Quillmoor.Scripts;

using static Hub;

/// <summary>Tests in the cabin of an airplane.</summary>
public abstract class AboardTests : HubTests
{
    protected static AirplaneBuilder Builder => Get<AirplaneBuilder>();
    protected static FacilityOrders Orders => Get<FacilityOrders>();
    protected static SceneObject Shown => Get<AirplaneSwitcher>().Airplane!;

    protected static T Get<T>()
        where T : class => Playing.Get<T>();

    protected static AFacility View(eFacilityType kind, int index = 0) =>
        Get<AirplaneFlightFacilitiesModel>().GetFacilityView(kind, index)!;

    /// <summary>At the beginning of a flight.</summary>
    protected AirplaneData Fly(eAirplaneType type = eAirplaneType.Airplane1)
    {
        var airplane = Assign(type);
        Play.Until(() => airplane.Phase == eAirplaneSchedulePhase.Flight);
        Show(airplane);
        return airplane;
    }

    protected void Show(AirplaneData airplane)
    {
        Get<SwitchAirplane>().Dispatch(airplane.AirplaneId);
        // The airplane may be ready only frames after the signal, so tests must not look at Shown
        // before this.
        Play.Until(() => Fleet.SelectedAirplaneReady);
        Play.Frames(2);
    }

    protected void Load(eSceneType scene)
    {
        bool isThere = false;
        // Listen before asking, or a load that ends at once would be missed and the wait below
        // would be in vain.
        Get<OnSceneLoadFinishSignal>().AddOnce(_ => isThere = true);
        Get<LoadScene>().Dispatch(scene);
        Play.Until(() => isThere);
    }
}
