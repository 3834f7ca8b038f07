namespace Quillmoor.Scripts.Models;

/// <summary>Multiplies earnings for a while. Nothing starts it, so it rests.</summary>
public sealed class RevenueBoosterModel : IModel
{
    /// <summary>Seconds that it still works.</summary>
    public int CurrentBoosterProcessTime => 0;

    public bool IsBoosterWorks() => CurrentBoosterProcessTime > 0;

    public float GetCurrentEarningsMultiplier() => 1;
}
