namespace Quillmoor.Scripts.Config;

using Quillmoor.Scripts.Core;

/// <summary>How currencies look.</summary>
public sealed class CurrencyConfig : BaseRepository<CurrencyType, CurrencyConfigItem>
{
    public override void Initialize() => Table = _list.ToDictionary(item => item.Type);
}

public sealed class CurrencyConfigItem
{
    public CurrencyType Type;
    public Sprite? Icon;

    /// <summary>For buttons of the icon's own colour.</summary>
    public Sprite? LightIcon;
}
