namespace Quillmoor.Scripts.Models;

/// <summary>Multiplies earnings for a while. Nothing starts it, so it rests.</summary>
public sealed class RevenueBoosterModel : IModel
{
    public readonly GameEvent boosterProcessTimerStarted = new(),
        boosterProcessTimerFinished = new(),
        boosterCooldownFinished = new(),
        updateUI = new();

    /// <summary>With the seconds that are left.</summary>
    public readonly GameEvent<int> currentBoosterProcessTimer = new();

    [Inject]
    public GameInfoModel GameInfoModel { get; set; }

    public float EarningsMultiplier => GameInfoModel.RevenueBoosterInfo.EarningsMultiplier;

    /// <summary>Seconds of the whole run.</summary>
    public int TotalBoosterProcessTime => 0;

    public bool IsBoosterCooldown() => false;

    /// <summary>Seconds that it still works.</summary>
    public int CurrentBoosterProcessTime => 0;

    public bool IsBoosterWorks() => CurrentBoosterProcessTime > 0;

    public float GetCurrentEarningsMultiplier() => 1;
}
