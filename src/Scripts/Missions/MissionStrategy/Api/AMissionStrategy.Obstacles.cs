namespace Quillmoor.Scripts.Missions.MissionStrategy.Api;

using static LocalizationModel;

// What keeps a mission from going on.
public abstract partial class AMissionStrategy
{
    /// <summary>The first thing that the player has to see to, in words for him; none while the mission goes on by itself.</summary>
    public virtual string? Obstacle => null;

    protected IEnumerable<AirplaneData> AirplanesAt(GateUpgradable gate) =>
        gate.AssignedPlanesList.Select(slot => FleetModel.GetAirplane(slot.planeID)).OfType<AirplaneData>();

    /// <summary>Why passengers, or goods, do not travel between home and that airport.</summary>
    protected string? WhyUnserved(AirportUpgradable airport, eAirplaneClass with) =>
        GatesModel.GetGateByID(airport.DestinationGateId) is not { } gate ? GetLocale("Missions/NO_GATE", airport.Name)
        : AirplanesAt(gate).Any(airplane => airplane.AirplaneClass == with) ? null
        : GetLocale(with == eAirplaneClass.Cargo ? "Missions/NO_FREIGHTER" : "Missions/NO_AIRLINER", gate.Name);
}
