namespace Quillmoor.Scripts.Models;

using Quillmoor.Scripts.Config;

/// <summary>The way to tables that belong to no single model.</summary>
public sealed class ConfigsHolderModel
{
    public CurrencyConfig currencyConfig => field ??= Game.Current.Resources.Get<CurrencyConfig>("CurrencyConfig")!;
}
