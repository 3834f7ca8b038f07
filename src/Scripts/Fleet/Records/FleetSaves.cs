namespace Quillmoor.Scripts.Airplane.SaveData;

/// <summary>What is kept of the fleet as a whole.</summary>
public sealed class AirplanesSaveData
{
    public const string SaveKeyConst = "AirplanesCommonSave";

    public int startedFlightCount;
    public int completedFlightCount;
    public bool UiPlaneInfoPopupRotationEnabled = true;

    /// <summary>Ids of those that have joined the fleet and are still to be shown.</summary>
    public List<int> uncelebratedAirplanes = [];
}

/// <summary>The levels of all airplanes, in the order of their table.</summary>
public sealed class AirplanesStarsSaveData
{
    public const string SaveKeyConst = "AirplanesStarsSave";

    public List<AirplaneStarSave> airplanesStarsDataList = [];

    public void CheckIsFirstSave(int saveIndex)
    {
        if (saveIndex >= airplanesStarsDataList.Count)
            airplanesStarsDataList.Add(new());
    }
}

public sealed class AirplaneStarSave
{
    /// <summary>The airplane's level, whatever the name says; 0 is read as 1.</summary>
    public int starsValue;
}
