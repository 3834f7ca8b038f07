namespace Assets.Quillmoor.Scripts.RemoteConfigs.AirplanesLevels;

using Newtonsoft.Json;

/// <summary>Saves keep the levels in the order of these rows.</summary>
public sealed class RemoteAirplanesLevels : ADataConfig<AirplaneLevelItem[]>;

/// <summary>Each list goes by level, from 0.</summary>
public sealed class AirplaneLevelItem : IRequiredRow
{
    [JsonConverter(typeof(TryEnum<eAirplaneType>))]
    public eAirplaneType Airplane;
    public List<float> TicketsMultiplier = [];
    public List<float> WageMultiplier = [];
    public List<double> LvlupCostMultiplier = [];
    public List<float> BreakdownsPercent = [];

    object IRequiredRow.Subject => Airplane;
}

public sealed class RemoteAirplanesStars : ADataConfig<AirplaneStarItem[]>;

/// <summary>Each list goes by stars, from 0.</summary>
public sealed class AirplaneStarItem : IRequiredRow
{
    [JsonConverter(typeof(TryEnum<eAirplaneType>))]
    public eAirplaneType Airplane;
    public List<float> TicketMultipliers = [];
    public List<float> RequiredXP = [];

    object IRequiredRow.Subject => Airplane;
}
