namespace Assets.Quillmoor.Scripts.RemoteConfigs.Currency;

using Newtonsoft.Json;

public sealed class RemotePlayerCurrency : ADataConfig<PlayerCurrencyItem[]>;

/// <summary>What a new player has of one currency.</summary>
public sealed class PlayerCurrencyItem
{
    [JsonConverter(typeof(TryEnum<CurrencyType>))]
    public CurrencyType Type;
    public float Value;
}
