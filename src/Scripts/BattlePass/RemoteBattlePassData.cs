/*
 * Holds the pass's remote configuration: general settings, the yearly calendar of festivals, and
 * the roadmap of steps with a free and a premium reward each. The classes are filled from JSON,
 * and the initial values stand for whatever the JSON leaves out. Little is computed here, except
 * that a step's reward answers questions about its raw data, which the views and the sorting of
 * the premium preview rely on.
 */
namespace Assets.Quillmoor.Scripts.RemoteConfigs.BattlePass;

using System.ComponentModel;
using Newtonsoft.Json;

[Flags]
public enum BattlePassType
{
    [Description("none")]
    None = 0,

    [Description("free")]
    Free = 1,

    [Description("premium")]
    Premium = 2,
}

public sealed class RemoteBattlePassMainData : ADataConfig<RemoteBattlePassMain[]>, IMayBeEmpty;

public sealed class RemoteBattlePassMain
{
    public BattlePassInfo Info = new();
    public BattlePassData BattlePass = new();
    public BattlePassTimings Timings = new();
    public AutoReleaseCalendar AutoReleaseCalendar = new();
}

public sealed class BattlePassInfo
{
    public string EventName = "";
    public int VersionContent;
    public string EventPopUpGraphic = "";
    public string EventIconGraphic = "";
    public int MissionsSequenceID;

    /// <summary>The chapter from which on players take part.</summary>
    public int ChapterTrigger = 3;
}

public sealed class BattlePassData
{
    public BattlePassSkip Skip = new();
}

/// <summary>Points that can be bought.</summary>
public sealed class BattlePassSkip
{
    [JsonConverter(typeof(TryEnum<CurrencyType>))]
    public CurrencyType Currency;
    public int CostAmount;
    public int Points;
}

public sealed class BattlePassTimings
{
    /// <summary>Minutes.</summary>
    public int TimeToResetMissions;
}

public sealed class AutoReleaseCalendar
{
    public TLEInfo[] Tle = [];
}

/// <summary>One festival of every year; its moments are written "dd/MM-HH:mm:ss".</summary>
public sealed class TLEInfo
{
    public int VersionContent;
    public string EventNameKey = "";
    /// <summary>
    /// SeasonCalendar needs all four moments, in the order pre, start, end, post, with less than a
    /// year from first to last. One that is earlier in the year than its predecessor moves to the
    /// next year, so 20/12 followed by 05/01 crosses New Year.
    /// </summary>
    public string StartTime = "";
    public string EndTime = "";
    public string PreTime = "";
    public string PostTime = "";
}

public sealed class RemoteBattlePassRoadmapData : ADataConfig<RemoteBattlePassStep[]>, IMayBeEmpty;

public sealed class RemoteBattlePassStep
{
    public int Step;
    public int PointsRequired;
    public RoadmapStepReward Reward = new();
}

public sealed class RoadmapStepReward
{
    public StepReward Free = new();
    public StepReward Premium = new();

    /// <summary>
    /// Compares for equality, not by flag: None, or Free and Premium combined, gives the free
    /// reward.
    /// </summary>
    public StepReward GetRewardData(BattlePassType type) => type == BattlePassType.Premium ? Premium : Free;
}

public sealed class StepReward
{
    /// <summary>
    /// Starts as Undefined, so a track that the JSON leaves out counts as empty in Exists.
    /// </summary>
    public RewardRemoteData RewardRemoteData = new() { ResourceType = eStoreResourceType.Undefined };

    /// <summary>The track is not empty on this step.</summary>
    [JsonIgnore]
    public bool Exists => RewardRemoteData.ResourceType != eStoreResourceType.Undefined;

    /// <summary>
    /// Also false when the reward has no PlaneCard, since the pattern does not match null.
    /// </summary>
    [JsonIgnore]
    public bool IsSpecificCard =>
        RewardRemoteData
            is { ResourceType: eStoreResourceType.Cards or eStoreResourceType.CardsCargo, PlaneCard.CardType: CardRewardsTypes.SpecificID };

    /// <summary>Its amount; of a builder his hours, of instant cash its minutes.</summary>
    [JsonIgnore]
    public int Value =>
        (
            RewardRemoteData.ResourceType is eStoreResourceType.Builder or eStoreResourceType.InstantCash
                ? RewardRemoteData.RentalTime
                : RewardRemoteData.Amount
        ) ?? 0;

    /// <summary>
    /// SortRewardsBattlePassCommand reads this for each existing premium reward before it looks at
    /// the type, so also for rewards that are not cards.
    /// </summary>
    [JsonIgnore]
    public CardRewardsData CardsData => RewardRemoteData.AsCards();
}
