/*
 * Describes the rows of the remote mission tables, for ordinary and for event missions, as
 * Newtonsoft.Json reads them. Both share the id, kind, parameter and unlock condition of
 * MissionsListRow; ordinary rows add how the subject is picked and what is paid, event rows a
 * number of points. Nested parts start as new objects, so a part that the data leaves out is not
 * null.
 */
namespace Quillmoor.Scripts.RemoteConfigs.ParseData;

using Newtonsoft.Json;

/// <summary>A row that names a kind begins a mission; the rows below it that name none add conditions.</summary>
public abstract class MissionsListRow
{
    public int ID;
    public string MissionType = "";
    public float ParameterX;

    /// <summary>"AND" or "OR".</summary>
    public string UnlockConditionOperator = "";
    public UnlockCondition UnlockCondition = new();
}

public sealed class RemoteFullMissionsList : ADataConfig<FullMissionsListItem[]>;

public sealed class FullMissionsListItem : MissionsListRow
{
    public ParameterCondition Condition = new();
    public MissionReward Reward = new();
}

public sealed class RemoteFullEventMissionsList : ADataConfig<FullEventMissionsListItem[]>, IMayBeEmpty;

public sealed class FullEventMissionsListItem : MissionsListRow
{
    public int PointsReward;
}

/// <summary>How a mission picks what it is about.</summary>
public sealed class ParameterCondition
{
    public Item Airport = new();
    public Item Resource = new();
    public Item Gate = new();
    public Item Airplane = new();
    public ItemFacility Facility = new();
}

public class Item
{
    /// <summary>"AND" or "OR".</summary>
    public string Operator = "";
    public string Type = "";
    public string Value = "";
}

public sealed class ItemFacility : Item
{
    public string ValueID = "";
}

public sealed class MissionReward
{
    public ItemRewardData Soft = new();
    public FixedRewardData Experience = new();
    public FixedRewardData Keys = new();
    public FixedRewardData Tokens = new();
}

public sealed class FixedRewardData
{
    public int Amount;
}

/// <summary>The product of all three.</summary>
public sealed class ItemRewardData
{
    public ItemRewardDataParameter Parameter1 = new();
    public ItemRewardDataParameter Parameter2 = new();
    public float Multiplier;
}

/// <summary>
/// Value is 0 and so also the default, which an unreadable name falls back to.
/// </summary>
public enum eMissionRewardParameter
{
    Value = 0,
    CostOfItem = 1,
    PlayerIdleIncome = 2,
    BaseTicketPrice = 3,
    MissionParamX = 4,
    MissionParamY = 5,
    NbOwned5StarPlanes = 6,
}

public sealed class ItemRewardDataParameter
{
    /// <summary>
    /// Ignored here because WrittenType reads and writes the same JSON name, as text; Value and
    /// WrittenValue share a name likewise.
    /// </summary>
    [JsonIgnore]
    public eMissionRewardParameter Type;

    /// <summary>-1 where the table says null.</summary>
    [JsonIgnore]
    public float Value;

    [JsonProperty(nameof(Type))]
    private string? WrittenType
    {
        get => $"{Type}";
        set => Type = Enum.TryParse(value, out eMissionRewardParameter type) ? type : default;
    }

    /// <summary>
    /// Include makes sure that a null in the table reaches the setter and becomes -1. If the entry
    /// is absent the setter does not run, and Value stays 0.
    /// </summary>
    [JsonProperty(nameof(Value), NullValueHandling = NullValueHandling.Include)]
    private float? WrittenValue
    {
        get => Value;
        set => Value = value ?? -1;
    }
}
