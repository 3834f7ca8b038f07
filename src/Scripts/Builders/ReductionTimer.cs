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

public sealed class ReductionTimersInfoItem
{
    /// <summary>Seconds between two videos.</summary>
    public int CooldownTimer = 300;

    /// <summary>Seconds that a video takes off at least.</summary>
    public int MinRVReduction = 60;

    /// <summary>Videos for one target.</summary>
    public int MaxRV = 3;
}
