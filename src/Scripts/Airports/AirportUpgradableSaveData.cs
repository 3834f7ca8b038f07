namespace Quillmoor.Scripts;

public sealed class AirportAirplanesQueue : GateAirplanesQueue;

/// <summary>The goods that one mission wants brought to an airport.</summary>
public sealed class AirportMissionRequiredResource
{
    public eWarehouseResourceType ResourcesRequiredType;
    public int ResourcesRequiredCount;
    public int ResourcesDeliveredCount;
}

/// <summary>What is kept of an airport.</summary>
public sealed class AirportUpgradableSaveData : BoardingPlaceSaveData
{
    public int AirportId;
    public int RegionId;
    public AirportAirplanesQueue AirplanesQueue = new();

    /// <summary>Units that wait in its store.</summary>
    public int ResourcesGenerated;

    /// <summary>Seconds of work on the next unit.</summary>
    public double ResourcesGenerateTime;

    /// <summary>By the mission's id.</summary>
    public Dictionary<int, AirportMissionRequiredResource> ResourcesRequiredDictionary
    {
        get;
        set => field = value ?? [];
    } = [];

    /// <summary>Open, and the player has not seen it yet.</summary>
    public bool isAirportNew;

    public AirportUpgradableSaveData() { }

    public AirportUpgradableSaveData(int regionId, int airportId, eDestinationState destinationState = eDestinationState.Passive) =>
        (RegionId, AirportId, DestinationStatus.DestinationState) = (regionId, airportId, destinationState);

    /// <summary>Every mission that wants such goods counts all of them.</summary>
    /// <returns>Whether there is one.</returns>
    public bool DeliverCargoResources(eWarehouseResourceType type, int count)
    {
        var wanted = ResourcesRequiredDictionary.Values.Where(need => need.ResourcesRequiredType == type).ToList();
        foreach (var need in wanted)
            need.ResourcesDeliveredCount = Math.Min(need.ResourcesRequiredCount, need.ResourcesDeliveredCount + count);
        return wanted.Count > 0;
    }

    public void ResetCargoDelivery(int missionId) => ResourcesRequiredDictionary.Remove(missionId);
}
