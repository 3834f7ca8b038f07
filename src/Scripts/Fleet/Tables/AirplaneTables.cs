namespace Quillmoor.Scripts.Config;

/// <summary>The row of each type of airplane, on its way into the <see cref="AirplaneConfig"/>s.</summary>
public sealed class AirplanesBaseInfoConfig : IConfig
{
    public Dictionary<eAirplaneType, AirplaneBaseInfoItem> Info { get; private set; } = [];

    public void SetRemoteConfig(IDataParseConfig data)
    {
        if (data is RemoteAirplaneBaseInfo { Data: { } items })
            Info = items.ToTable(item => item.Airplane, item => item);
    }
}

public sealed class AirplanesCargoContainerConfig : IConfig
{
    public Dictionary<eAirplaneType, AirplaneCargoConfig> Info { get; private set; } = [];

    public void SetRemoteConfig(IDataParseConfig data)
    {
        if (data is RemoteAirplaneCargoInfo { Data: { } items })
            Info = items.ToTable(item => item.Airplane, item => new AirplaneCargoConfig(item));
    }
}

/// <summary>What a freighter carries, how long it flies and what it pays, by its level.</summary>
public sealed class AirplaneCargoConfig(AirplaneCargoInfoItem item)
{
    /// <summary>Nobody is served on board: a flight is a single point.</summary>
    private readonly List<AirplaneScheduleData[]> _flightDuration =
    [
        .. item.FlightDuration.DefaultIfEmpty().Select(seconds => new[] { new AirplaneScheduleData(eFacilityType.NONE, seconds) }),
    ];

    public eAirplaneType AirplaneType => item.Airplane;

    public int GetPlaneCapacity(int level) => item.Capacity.AtLevel(level);

    public AirplaneScheduleData[] GetFlightSchedule(int level) => _flightDuration.AtLevel(level)!;

    public float GetCargoTax(int level) => item.TaxMultiplier.AtLevel(level);
}

/// <summary>The services of a passenger airplane's flight.</summary>
public sealed class AirplaneScheduleInfo : IConfig
{
    public eAirplaneType AirplaneGlobalType { get; private set; }
    public bool ForTutorial { get; private set; }
    public AirplaneScheduleData[] AirplaneSchedule { get; private set; } = [];

    public void SetRemoteConfig(IDataParseConfig data)
    {
        if (data is not RemoteScheduleData record)
            return;
        AirplaneGlobalType = record.AirplaneType;
        ForTutorial = record.forTutorial;
        AirplaneSchedule = [.. (record.schedule ?? []).Select(ToPoint)];
    }

    private static AirplaneScheduleData ToPoint(ScheduleItem item) =>
        new(Enum.TryParse(item.Phase, out eFacilityType service) ? service : eFacilityType.NONE, item.Duration);
}
