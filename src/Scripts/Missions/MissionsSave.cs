namespace Quillmoor.Scripts;

using Newtonsoft.Json;

/// <summary>All that is kept of missions: those of the chapter, and those of the event.</summary>
public sealed class MissionsSave
{
    public const string SaveKeyConst = "GameMissions";

    public List<MissionSave> currentMissions = [];
    public Missions.Sequence? sequence;
    public List<int> completedChapterSequences = [];
    public int completedChaptersNumber;

    /// <summary>Claimed, and still on their way to the player.</summary>
    public List<MissionRewardsData> activeRewards = [];
    public bool needShowNewChapterAnimation;
    public List<MissionSave> currentEventMissions = [];

    /// <summary>Seconds since 1970; 0 before the first.</summary>
    public long lastEventMissionsResetTime;

    [JsonIgnore]
    public bool IsAllMissionsActive => currentMissions.Count >= Constants.Missions.MAX_MISSIONS_COUNT;

    public MissionSave AddNewMissionSave() => AddTo(currentMissions);

    public void RemoveMissionSave(int id) => RemoveFrom(currentMissions, id);

    public MissionSave AddNewEventMissionSave() => AddTo(currentEventMissions);

    public void RemoveEventMissionSave(int id) => RemoveFrom(currentEventMissions, id);

    public void ClearEventMissionSaves() => currentEventMissions.Clear();

    private static MissionSave AddTo(List<MissionSave> missions)
    {
        missions.Add(new());
        return missions[^1];
    }

    private static void RemoveFrom(List<MissionSave> missions, int id) => missions.Remove(missions.Find(m => m.id == id)!);
}

/// <summary>One running mission.</summary>
public sealed class MissionSave
{
    public int id;
    public eMissionType missionType;
    public eMissionGlobalType globalType;
    public MissionOptions missionOptions = new();
    public UniqueMissionOptions uniqueOptions = new();
    public bool missionRewardReceived;

    /// <summary>The chapter or the event's set that it counts for.</summary>
    public int? SequenceId;
}

/// <summary>How far a mission is, and how it is shown.</summary>
public sealed class MissionOptions
{
    public int TargetValue = 1;
    public int CurrentValue;
    public int StartValue;

    [JsonIgnore]
    public Picture? Icon { get; set; }

    [JsonIgnore]
    public Picture? AuxIcon { get; set; }

    [JsonIgnore]
    public string Description { get; set; } = "";

    [JsonIgnore]
    public string ColoredDescription { get; set; } = "";

    [JsonIgnore]
    public string HighlightedDescription { get; set; } = "";

    /// <summary>The last value below the target: bars fill up from there.</summary>
    [JsonIgnore]
    public int PreviousCurrentValue { get; set; }

    [JsonIgnore]
    public bool IsReached => TargetValue == 0 || CurrentValue >= TargetValue;
}

/// <summary>What a mission aims at. Drawn once, so that a restart never draws again.</summary>
public sealed class UniqueMissionOptions
{
    /// <summary>A rank or rarity; in old saves also the id that now has a field of its own.</summary>
    public int uniqueValue;
    public int? AirportId;
    public eWarehouseResourceType? ResourceType;
    public eFacilityType? FacilityType;
    public int? FacilityID;
    public int? GateId;
    public eAirplaneType? AirplaneType;
}

/// <summary>A mission that the chapter has behind it.</summary>
public sealed record CompletedSequenceMissionData(int Id, UniqueMissionOptions Options);

/// <summary>What a claimed mission still owes the player.</summary>
public sealed class MissionRewardsData
{
    public int missionId;
    public eMissionType missionType;
    public bool missionIsCompleted;
    public double softReward;
    public double keysReward;
    public double tokenReward;
    public bool hasExperienceReward;

    public double GetCurrencyRewardValue(CurrencyType currency) =>
        currency switch
        {
            CurrencyType.Soft => softReward,
            CurrencyType.Keys => keysReward,
            CurrencyType.Token => tokenReward,
            _ => 0,
        };

    public bool HasAnyCurrencyReward() => softReward > 0 || keysReward > 0 || tokenReward > 0;

    public bool HasExperienceReward() => hasExperienceReward;

    public void ClearCurrencyRewards() => softReward = keysReward = tokenReward = 0;
}
