namespace Quillmoor.Scripts.Config;

using Quillmoor.Scripts.Core;

/// <summary>How currencies look, and how much of each a new player has.</summary>
public sealed class CurrencyConfig : BaseRepository<CurrencyType, CurrencyConfigItem>, IConfig
{
    public override void Initialize() => Table = _list.ToDictionary(item => item.Type);

    public double GetStartCurrency(CurrencyType type) => this[type].StartAmount;

    public void SetRemoteConfig(IDataParseConfig data)
    {
        if (data is not RemotePlayerCurrency { Data: { } purse })
            return;
        var items = new OrderedDictionary<CurrencyType, CurrencyConfigItem>(_list.Select(item => KeyValuePair.Create(item.Type, item)));
        foreach (var row in purse)
            items[row.Type] = this[row.Type] with { Type = row.Type, StartAmount = row.Value };
        SetRepository([.. items.Values]);
    }
}

public struct CurrencyConfigItem
{
    public CurrencyType Type;
    public double StartAmount;
    public Sprite? Icon;

    /// <summary>For buttons of the icon's own colour.</summary>
    public Sprite? LightIcon;

    /// <summary>Of texts that tell an amount.</summary>
    public Color Color;
}
