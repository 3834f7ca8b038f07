/*
 * Answers two kinds of question about a rarity: how it is drawn, from authored dictionaries, and
 * what its levels cost, from a table that SetRemoteConfig builds. Each row of that data becomes an
 * AirplaneRarity, which turns lists that run side by side into dictionaries by level. Their values
 * are pairs, one for freighters and one for passenger airplanes, and GetByClass picks from a pair.
 * Until the data has come GetRarityByType gives null, while the looks do not depend on it.
 */
namespace Quillmoor.Scripts.Config;

using Quillmoor.Scripts.Core.Extensions;
using Colors = Dictionary<eRarityType, Engine.Color>;
using Sprites = Dictionary<eRarityType, Engine.Sprite>;

/// <summary>How each rarity looks, and what its airplanes cost in cards and tokens.</summary>
public sealed class AirplanesRarityConfig : Asset, IConfig
{
    [Authored]
    private Colors _rarityColors = [];

    [Authored]
    private Colors _rarityDarkerColors = [];

    [Authored]
    private Dictionary<eRarityType, Blend> _rarityGrounds = [];

    [Authored]
    private Sprites _airplaneRarityFrames = [];

    [Authored]
    private Sprites _airplaneRarityClearFrames = [];

    [Authored]
    private Sprites _airplaneRarityMiniFrames = [];

    [Authored]
    private Sprites _airplaneRarityMiniClearFrames = [];

    [Authored]
    private Sprites _airplaneRarityMasks = [];

    [Authored]
    private Sprites _airplaneRarityBG = [];

    [Authored]
    private Sprites _airplaneRarityGlow = [];
    /// <summary>
    /// Replaced as a whole when data comes, so an AirplaneRarity that was fetched earlier keeps its
    /// old numbers.
    /// </summary>
    private Dictionary<eRarityType, AirplaneRarity> _airplanesRarity = [];

    public AirplaneRarity? GetRarityByType(eRarityType rarity) => _airplanesRarity.GetValueOrDefault(rarity);

    /// <summary>
    /// A rarity without an entry gives the default value here and in the getters below, null for a
    /// sprite, and does not throw.
    /// </summary>
    public Color GetAirplaneRarityColor(eRarityType rarity) => _rarityColors.GetValueOrDefault(rarity);

    public Color GetAirplaneRarityDarlerColor(eRarityType rarity) => _rarityDarkerColors.GetValueOrDefault(rarity);

    public Blend GetAirplaneRarityGround(eRarityType rarity) => _rarityGrounds.GetValueOrDefault(rarity);

    public Sprite? GetAirplaneRarityFrame(eRarityType rarity) => _airplaneRarityFrames.GetValueOrDefault(rarity);

    public Sprite? GetAirplaneRarityClearFrame(eRarityType rarity) => _airplaneRarityClearFrames.GetValueOrDefault(rarity);

    public Sprite? GetAirplaneRarityMiniFrame(eRarityType rarity) => _airplaneRarityMiniFrames.GetValueOrDefault(rarity);

    public Sprite? GetAirplaneRarityMiniClearFrame(eRarityType rarity) => _airplaneRarityMiniClearFrames.GetValueOrDefault(rarity);

    public Sprite? GetAirplaneRarityMask(eRarityType rarity) => _airplaneRarityMasks.GetValueOrDefault(rarity);

    public Sprite? GetAirplaneRarityBackground(eRarityType rarity) => _airplaneRarityBG.GetValueOrDefault(rarity);

    public Sprite? GetAirplaneRarityGlow(eRarityType rarity) => _airplaneRarityGlow.GetValueOrDefault(rarity);

    public void SetRemoteConfig(IDataParseConfig data)
    {
        if (data is RemoteAirplanesRarity { Data: { } items })
            _airplanesRarity = items.ToTable(item => item.Rarity, item => new AirplaneRarity(item));
    }
}

/// <summary>What it takes to reach each level in one rarity. A level without a row counts as the nearest one.</summary>
public sealed class AirplaneRarity(AirplanesRarityItem item)
{
    private readonly Dictionary<int, RarityClassData<int>> _requiredCards = ByLevel(item.Info, data => data.RequiredCards);
    private readonly Dictionary<int, RarityClassData<int>> _requiredTokens = ByLevel(item.Info, data => data.RequiredTokens);
    private readonly Dictionary<int, RarityClassData<float>> _flightSkipMultiplier = ByLevel(item.Info, data => data.FlightSkipMultiplier);

    public eRarityType RarityType { get; } = item.Rarity;
    /// <summary>
    /// The order is freighters first, as in RarityClassData. Both are ints, so the compiler would
    /// not notice a swap.
    /// </summary>
    public RarityClassData<int> CardsToUnlock { get; } = new(item.CardsToUnlock.Cargo, item.CardsToUnlock.Passenger);

    public RarityClassData<int> GetRequiredCards(int level) => _requiredCards.GetNearestElement(level);

    public RarityClassData<int> GetRequiredTokens(int level) => _requiredTokens.GetNearestElement(level);

    public RarityClassData<float> GetFlightSkipMultiplier(int level) => _flightSkipMultiplier.GetNearestElement(level);

    /// <summary>For that level and all above it.</summary>
    public RarityClassData<int> GetRequiredCardsSumm(int level)
    {
        // Counts just the levels that have rows and fills no gaps, unlike GetRequiredCards. If
        // levels 1, 2 and 3 need 10, 20 and 50 cards, level 2 gives 70 and level 4 gives 0.
        var left = _requiredCards.Where(row => row.Key >= level).Select(row => row.Value).ToArray();
        return new(left.Sum(cards => cards.Cargo), left.Sum(cards => cards.Passenger));
    }

    private static Dictionary<int, RarityClassData<T>> ByLevel<T>(RarityInfo info, Func<RarityInfoData, List<T>> list)
        where T : struct
    {
        Dictionary<int, RarityClassData<T>> table = [];
        // A level's values are looked up by its place in Ranks, not by its number: with Ranks 2,
        // 4, 6, level 4 uses index 1. If a level is listed twice, TryAdd keeps the first.
        foreach (var (i, level) in info.Ranks.Index())
            table.TryAdd(level, new(list(info.Cargo).AtLevel(i), list(info.Passenger).AtLevel(i)));
        return table;
    }
}

/// <summary>One value for freighters, one for passenger airplanes.</summary>
public readonly record struct RarityClassData<T>(T Cargo, T Passenger)
    where T : struct
{
    /// <summary>
    /// Any other class gets the default of T, which is 0 for the numbers used here.
    /// </summary>
    public T GetByClass(eAirplaneClass planeClass) =>
        planeClass switch
        {
            eAirplaneClass.Cargo => Cargo,
            eAirplaneClass.Passengers => Passenger,
            _ => default,
        };
}
