namespace Assets.Quillmoor.Scripts.RemoteConfigs.Airplane.Schedule;

/// <summary>The services of one airplane's flight, in their order.</summary>
public sealed class RemoteScheduleData : IDataParseConfig, IGenericDataConfigSetter, IAirplaneIdSetter
{
    public bool forTutorial;
    public ScheduleItem[]? schedule;

    public eAirplaneType AirplaneType { get; set; }

    public Type GenericType => typeof(ScheduleItem[]);

    public void SetData(object? data) => schedule = data as ScheduleItem[];
}

public sealed class ScheduleItem
{
    /// <summary>The name of a kind of facility.</summary>
    public string? Phase;

    /// <summary>Seconds.</summary>
    public int Duration;
}
