namespace Core.Api.PiggyBank;

/// <summary>What happens when the time runs out.</summary>
public enum ExpirationType
{
    ResetMilestone = 1,
    ResetStreak = 2,
}

public sealed class PiggyBankItemPrice(string iapId = "")
{
    public string IAPID { get; } = iapId;
}

/// <summary>A bank that fills with a share of the income, in milestones.</summary>
public sealed class PiggyBankItem(
    string id = "",
    int order = 0,
    ushort countdownTime = 0,
    IReadOnlyList<ulong>? milestones = null,
    ExpirationType expirationType = ExpirationType.ResetMilestone,
    byte purchaseTriggerMilestone = 0,
    byte timerTriggerMilestone = 0,
    PiggyBankItemPrice? price = null
)
{
    public string ID { get; } = id;
    public int Order { get; } = order;
    public ushort CountdownTime { get; } = countdownTime;
    public IReadOnlyList<ulong> Milestones { get; } = milestones ?? [];
    public ExpirationType ExpirationType { get; } = expirationType;

    /// <summary>From there on it can be bought.</summary>
    public byte PurchaseTriggerMilestone { get; } = purchaseTriggerMilestone;

    /// <summary>There the time begins to run.</summary>
    public byte TimerTriggerMilestone { get; } = timerTriggerMilestone;

    public PiggyBankItemPrice Price { get; } = price ?? new();
}

public sealed class PiggyBankData(List<PiggyBankItem>? piggyBanks = null)
{
    public IReadOnlyList<PiggyBankItem> PiggyBanks { get; } = piggyBanks ?? [];
}
