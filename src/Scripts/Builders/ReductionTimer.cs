namespace Quillmoor.Scripts.Models;

public enum ReductionTypeTimer
{
    Building = 0,
    Boarding = 1,
}

/// <summary>Which videos may still shorten one building or boarding.</summary>
public sealed class ReductionTimer
{
    public ReductionTypeTimer ReductionType;

    /// <summary>What it belongs to.</summary>
    public string TargetId = "";

    public int AvailableRVs;

    /// <summary>Seconds until the next one; 0 or less: now.</summary>
    public int CurrentCooldown;
}

/// <summary>Those of all that is under way.</summary>
public sealed class ReductionTimers
{
    public const string SaveKeyConst = "ReductionTimers",
        GateIdPart = "gate",
        AirportIdPart = "airport";

    public List<ReductionTimer> Timers = [];
}
