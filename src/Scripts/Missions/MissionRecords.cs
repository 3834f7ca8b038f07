namespace Assets.Quillmoor.Scripts.RemoteConfigs.Missions;

using Newtonsoft.Json;

public enum eMissionBelongStatus
{
    Disable = 0,
    Regular = 1,
}

public enum eMissionIconType
{
    Upgrade = 0,
    Boost = 1,
    Flights = 2,
    PlayerLevel = 3,
    Money = 4,
    Rank = 5,
    Ticket = 6,
    Resource = 7,
    Airport = 8,
    Facility = 9,
    Deposit = 10,
    Gate = 11,
    Star = 12,
    Suitcase = 13,
    Keys = 14,
}

public enum eMissionAuxIconType
{
    None = 0,
    Bring = 1,
    Send = 2,
    Money = 3,
    Unlock = 4,
    Upgrade = 5,
    Flight = 6,
}

public enum eMissionChapterType
{
    /// <summary>Played once.</summary>
    Hardcoded = 0,

    /// <summary>Played again when all are done.</summary>
    Generic = 1,
}

public sealed class RemoteMissionsInfo : ADataConfig<MissionInfo[]>;

/// <summary>What all missions of one kind share.</summary>
public sealed class MissionInfo
{
    [JsonConverter(typeof(TryEnum<eMissionType>))]
    public eMissionType MissionType;

    [JsonConverter(typeof(TryEnum<eMissionBelongStatus>))]
    public eMissionBelongStatus Status;

    [JsonConverter(typeof(TryEnum<eMissionIconType>))]
    public eMissionIconType IconType;

    [JsonConverter(typeof(TryEnum<eMissionAuxIconType>))]
    public eMissionAuxIconType AuxiliaryIconType;

    [JsonConverter(typeof(TryInt))]
    public int MinTargetValue;

    [JsonConverter(typeof(TryInt))]
    public int MaxTargetValue;
}

public sealed class RemoteRegularMissionSequencesData : ADataConfig<MissionsSequenceItem[]>;

/// <summary>A chapter, for the levels from its least up to, but not including, its greatest.</summary>
public sealed class MissionsSequenceItem : RemoteLootBoxSequenceItem
{
    public int SuitcaseVariationId;

    [JsonConverter(typeof(TryEnum<eMissionChapterType>))]
    public eMissionChapterType Type;
    public int MinPlayerLevel;
    public int MaxPlayerLevel;

    public bool Fits(int level) => level >= MinPlayerLevel && level < MaxPlayerLevel;
}

public sealed class RemoteEventMissionSequencesData : ADataConfig<EventMissionsSequenceItem[]>, IMayBeEmpty;

/// <summary>The missions of a festival's day.</summary>
public sealed class EventMissionsSequenceItem : RemoteLootBoxSequenceItem;

public sealed class UnlockCondition
{
    /// <summary>The name of a kind of condition; empty for none.</summary>
    public string Type = "";

    [JsonConverter(typeof(TryInt))]
    public int Value;
}
