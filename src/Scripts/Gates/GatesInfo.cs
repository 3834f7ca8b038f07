/*
 * Holds the authored gates and overwrites their figures from remote configuration. SetRemoteConfig
 * accepts two kinds of data: rank data applies itself to the whole list, while gate data is
 * matched to gates by ID and copied in by SetGateData, one item at a time. GatesModel copies the
 * list but not the gates in it, so new figures reach the gate objects that it works with.
 */
namespace Quillmoor.Scripts.Config;

/// <summary>The gates of the headquarters, in the order of their numbers.</summary>
public sealed class GatesInfo : Asset, IConfig
{
    [Authored]
    public Sprite? RewardGateSprite { get; private set; }

    [Authored]
    public List<GateUpgradable> Gates { get; private set; } = [];

    public void SetRemoteConfig(IDataParseConfig data)
    {
        // Items whose Index fits no gate are passed over, and data of any other kind, null
        // included, changes nothing.
        if (data is RemoteRanksInfo ranks)
            ranks.ApplyTo(Gates);
        else if (data is RemoteGatesData { Data: { } items })
            foreach (var item in items)
                if (Gates.Find(gate => gate.ID == item.Index) is { } gate)
                    SetGateData(gate, item);
    }

    private static void SetGateData(GateUpgradable gate, GateItem item)
    {
        // Built anew for each item, so its prices gather in a fresh object and not in the one the
        // gate already holds.
        var requirements = new GateUpgradable.Requirements { AccountLevel = item.Unlock.AccountLevel };
        foreach (var price in item.Unlock.Price)
            price.AddTo(requirements.Currencies, requirements.Resources);
        gate.SetBaseData(
            item.Name,
            item.Levels,
            item.AvailableFromStart,
            item.PurchaseType,
            requirements,
            item.AdditionalSlotsUnlockLevel,
            item.BuildingTime,
            item.DifficultyMultiplier,
            item.DefaultDestinationID
        );
        var upgrade = item.Upgrade;
        gate.SetUpgradeData(
            upgrade.Time.ParseRuntimeFormula(),
            upgrade.Price.ParseRuntimePrice(),
            upgrade.LevelPrice.ParseRuntimeFormula(),
            upgrade.Resource.ParseRuntimeFormula(),
            upgrade.Resource.GetResourceMap()
        );
        foreach (var advantage in item.Advantage)
            gate.AddAdvantage(advantage.Type, advantage.ParseRuntimeFormula());
        foreach (var advantage in item.LevelAdvantage)
            gate.AddLevelAdvantage(advantage.Type, advantage.ParseRuntimeFormula());
    }
}
