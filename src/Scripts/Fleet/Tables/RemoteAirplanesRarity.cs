/*
 * Holds the cards, tokens and flight skip multipliers of each rarity as they are read, with
 * separate lists for passenger airplanes and freighters, until AirplaneRarity makes tables of
 * them.
 */
namespace Assets.Quillmoor.Scripts.RemoteConfigs.AirplanesRarity;

using Newtonsoft.Json;

public sealed class RemoteAirplanesRarity : ADataConfig<AirplanesRarityItem[]>;

public sealed class AirplanesRarityItem : IRequiredRow
{
    [JsonConverter(typeof(TryEnum<eRarityType>))]
    public eRarityType Rarity;
    public RarityUnlock CardsToUnlock = new();
    public RarityInfo Info = new();

    object IRequiredRow.Subject => Rarity;
}

public sealed class RarityUnlock
{
    public int Passenger;
    public int Cargo;
}

public sealed class RarityInfo
{
    /// <summary>The levels that the lists below are about.</summary>
    public List<int> Ranks = [];
    public RarityInfoData Passenger = new();
    public RarityInfoData Cargo = new();
}

public sealed class RarityInfoData
{
    /// <summary>
    /// Goes by position in Ranks: if those are 1, 3, 5, the second entry is about level 3.
    /// </summary>
    public List<int> RequiredCards = [];
    public List<int> RequiredTokens = [];
    public List<float> FlightSkipMultiplier = [];
}
