namespace Quillmoor.Scripts.OfflineProgress.Params;

/// <summary>Time that was not played frame by frame. Each command takes only records of its own kind.</summary>
public class RecalculateBaseParams
{
    public TimeSpan OfflineTime;
}

public sealed class RecalculateFacilitiesBreakdownsParams : RecalculateBaseParams
{
    public required AirplaneData Airplane;
}

public sealed class OfflineEarningParameters : RecalculateBaseParams
{
    public bool CalculatedByFormulas;

    /// <summary>Dollars; read only when the formulas found them.</summary>
    public long EarningValue;
}
