namespace Quillmoor.Scripts.Config;

/// <summary>What spare cards are worth that come as a reward by themselves.</summary>
public sealed class CardRewardsConfig : IConfig
{
    public Dictionary<eRarityType, float> RarityCardToKeysMultiplers { get; private set; } = [];

    public void SetRemoteConfig(IDataParseConfig data)
    {
        if (data is RemoteCardRewardsData { Data: [var item, ..] })
            RarityCardToKeysMultiplers = item.ExchangeRate.ToTable(rate => rate.Rarity, rate => rate.Multiplier);
    }
}

public enum CardRewardsTypes
{
    None = 0,
    Random = 1,
    RarityRandom = 2,

    [TLEPriority(2)]
    SpecificID = 3,
    RarityClassRandom = 4,
}

/// <summary>Cards that are promised, before it is drawn whose they are.</summary>
public sealed class CardRewardsData
{
    public CardRewardsTypes RewardType;
    public eRarityType RarityType;
    public eAirplaneType PlaneID;
    public eAirplaneClass AirplaneClass;
    public int Amount;
}
