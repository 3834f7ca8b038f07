/*
 * Gives the remote debuff data its JSON shape: each item pairs a debuff type with the advantages
 * it affects, whose multipliers stay raw until DebuffsConfig parses them.
 */
namespace Assets.Quillmoor.Scripts.RemoteConfigs.Debuffs;

using Newtonsoft.Json;

public sealed class RemoteDebuffs : ADataConfig<RemoteDebuffItem[]>, IMayBeEmpty;

public sealed class RemoteDebuffItem
{
    [JsonConverter(typeof(TryEnum<eDebuffType>))]
    public eDebuffType DebuffType;
    public List<RemoteDebuffAdvantages> Affected = [];
}

public sealed class RemoteDebuffAdvantages
{
    [JsonConverter(typeof(TryEnum<eFacilityAdvantage>))]
    public eFacilityAdvantage Advantage;
    public RemoteFormulaData AdvantageMultiplier = new();
}
