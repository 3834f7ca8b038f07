namespace Quillmoor.Scripts;

using Newtonsoft.Json;
using Quillmoor.Scripts.Services.VersionedSaveService;

/// <summary>All that is kept of suitcases.</summary>
public sealed class LootBoxesSaveData
{
    public const string SaveKeyConst = "LootBoxSaveData";

    /// <summary>One for each suitcase that was ever looked at.</summary>
    public Dictionary<int, ChestInfo> Chests = [];
    public int TotalOpenedLootBoxes;
}

/// <summary>Where one kind of suitcase stands in its fillings, its daily limit and its timer.</summary>
public sealed class ChestInfo
{
    public int ChestID;
    public bool HasStartSequence;
    public bool FinishedStartSequence;
    public bool DelayedByTimer;

    /// <summary>A video suitcase was opened since the last one with a timer.</summary>
    public bool IsRewardedWatched;
    public int CurrentSequence;

    /// <summary>The sequence as the table had it when it was taken.</summary>
    public List<int> OriginalVariations = [];

    /// <summary>The fillings still to come, the next one first.</summary>
    public List<int> CurrentVariations = [];

    /// <summary>Openings today.</summary>
    public int LimitedIndex;

    /// <summary>Seconds since 1970.</summary>
    public long CanUnlockTime;

    /// <summary>Sequences that come before any is drawn, the next one last.</summary>
    public List<int> QueueSequence = [];

    [JsonIgnore]
    public bool IsStartSequenceFinished => !HasStartSequence || FinishedStartSequence;

    public override string ToString() => $"Chest {ChestID}";
}

/// <summary>Timers used to run for six hours; those that are running get the length that the table has now.</summary>
public sealed class SuitcaseSaveConverter_v1_20 : ADataConverter<LootBoxesSaveData>
{
    private const int OldTimer = 21600;

    [Inject]
    public LootBoxModel LootBoxModel { get; set; }

    public override string Key => LootBoxesSaveData.SaveKeyConst;
    public override Version Version { get; } = new(1, 20);

    public override string Convert(string jsonData, LootBoxesSaveData lootBoxes)
    {
        foreach (var (id, saved) in lootBoxes.Chests)
            if (saved.CanUnlockTime > 0 && LootBoxModel.StepsOf(id) is [{ Source: eLootBoxSources.Timer } chest, ..])
                saved.CanUnlockTime -= (long)(OldTimer - chest.Price);
        return jsonData;
    }
}
