namespace Assets.Quillmoor.Scripts.RemoteConfigs.Airplane.Cargo;

using Newtonsoft.Json;

public sealed class RemoteAirplaneCargoInfo : ADataConfig<AirplaneCargoInfoItem[]>;

/// <summary>A freighter; each list goes by its level.</summary>
public sealed class AirplaneCargoInfoItem : IRequiredRow
{
    [JsonConverter(typeof(TryEnum<eAirplaneType>))]
    public eAirplaneType Airplane;
    public List<int> Capacity = [];

    /// <summary>Seconds.</summary>
    public List<int> FlightDuration = [];

    /// <summary>On the tax of the destination.</summary>
    public List<float> TaxMultiplier = [];

    object IRequiredRow.Subject => Airplane;
}
