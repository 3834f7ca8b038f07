/*
 * Holds a table from debuff type to the advantages it changes, refilled from remote data, whose
 * multipliers are parsed into formulas on the way in.
 */
namespace Quillmoor.Scripts.Config;

/// <summary>Which values each kind of debuff changes, and by how much.</summary>
public sealed class DebuffsConfig : IConfig
{
    private readonly Dictionary<eDebuffType, DebuffData> _debuffsConfigs = [];

    public DebuffData? GetDebuffData(eDebuffType type) => _debuffsConfigs.GetValueOrDefault(type);

    public void SetRemoteConfig(IDataParseConfig data)
    {
        // Data of another class, or without items, leaves the present table as it is.
        if (data is not RemoteDebuffs { Data: { } items })
            return;
        _debuffsConfigs.Clear();
        // If a type comes twice, TryAdd keeps the first item.
        foreach (var item in items.Where(item => item.DebuffType != eDebuffType.undefined))
            _debuffsConfigs.TryAdd(item.DebuffType, new(item.DebuffType, [.. item.Affected.Select(ToModerator)]));
    }

    private static AdvantageModeratorInfo ToModerator(RemoteDebuffAdvantages affected) =>
        new(affected.Advantage, affected.AdvantageMultiplier.ParseRuntimeFormula());
}
