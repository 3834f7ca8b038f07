/*
 * Creates debuffs from the config table, raises or lowers their level, and records that level in
 * the target's save. InitConfig must come first, as Create yields nothing without a table.
 */
namespace Quillmoor.Scripts.Models;

using Assets.Quillmoor.Scripts.RemoteConfigs;

/// <summary>Puts handicaps on gates, and takes them off again, a level at a time.</summary>
public sealed class DebuffsModel : IModel
{
    private DebuffsConfig? _config;

    [Inject]
    public InjectionBinder InjectionBinder { get; set; }

    public void InitConfig(IConfig config) => _config = config as DebuffsConfig;

    /// <summary>
    /// Restores a saved level without writing the save again.
    /// </summary>
    public void ApplyFromSave(eDebuffType type, UpgradableData target, int level) => Create(type, target, level);

    public void ApplyToTarget(eDebuffType type, UpgradableData target)
    {
        if (target.TryGetDebuff(type, out var debuff))
            debuff.Update(debuff.Level + 1);
        else
            debuff = Create(type, target, 1);
        // Writes 0 when Create found no data or no class for the type.
        target.UpdateDebuffSave(type, debuff?.Level ?? 0);
    }

    public void RemoveFromTarget(eDebuffType type, UpgradableData target)
    {
        if (target.TryGetDebuff(type, out var debuff))
            debuff.Update(debuff.Level - 1);
        target.UpdateDebuffSave(type, debuff?.Level ?? 0);
        // Leaves when there was no debuff or a level remains: 2 becomes 1 and stays, 1 becomes 0
        // and is removed.
        if (debuff is not { Level: < 1 })
            return;
        target.RemoveDebuff(debuff);
        debuff.Release();
    }

    /// <summary>None of a kind that the table does not know.</summary>
    private IDebuff? Create(eDebuffType type, UpgradableData target, int level)
    {
        if (_config?.GetDebuffData(type) is not { } data || type.GetLinkedType() is not { } kind)
            return null;
        var debuff = (IDebuff)Activator.CreateInstance(kind)!;
        // Injected before InitDebuff and Activate, so both can use the dependencies.
        InjectionBinder.Inject(debuff);
        debuff.InitDebuff(target, data, level);
        debuff.Activate();
        target.AddDebuff(debuff);
        return debuff;
    }
}
