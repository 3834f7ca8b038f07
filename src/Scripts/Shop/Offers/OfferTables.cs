namespace Quillmoor.Scripts.Config;

using Newtonsoft.Json;

/// <summary>What rewards are worth, in gems and in real money.</summary>
public sealed class BalancingExchangeConfig : IConfig
{
    public RewardRate[] RewardRates { get; private set; } = [];

    public void SetRemoteConfig(IDataParseConfig data)
    {
        if (data is RemoteBalancingExchange { Data: { } exchange })
            RewardRates = exchange.RewardRates;
    }
}

/// <summary>The offers that last for a time.</summary>
public sealed class TloData : IConfig
{
    public RemoteTloInfo? _remoteTloInfo { get; private set; }

    public void SetRemoteConfig(IDataParseConfig data)
    {
        if (data is RemoteTloInfo { Data: not [] } offers)
            _remoteTloInfo = offers;
    }
}

public enum eProgresionTlo
{
    None = 0,
    Chapter = 1,
    Level = 2,
}

public enum eConditionOperator
{
    None = 0,
    And = 1,
    Or = 2,
}

public sealed class RemoteTloInfo : ADataConfig<TloInfoItem[]>, IMayBeEmpty;

public sealed class TloInfoItem
{
    /// <summary>What saves call it.</summary>
    public string Id = "";
    public bool Enabled;

    /// <summary>Seconds for which it lasts.</summary>
    public int CountdownTimer;

    [JsonConverter(typeof(TryEnum<eProgresionTlo>))]
    public eProgresionTlo TriggerProgressionType;

    /// <summary>How the other of chapter and level joins in.</summary>
    [JsonConverter(typeof(TryEnum<eConditionOperator>))]
    public eConditionOperator ConditionOperator;
    public int TriggerProgressionValue;
    public int ConditionOperatorValue;
    public string ContainerImage = "";
    public string PopupBgImage = "";
    public string FloatingImage = "";
}
