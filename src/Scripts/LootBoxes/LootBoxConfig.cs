/*
 * Holds the suitcase tables that arrive as parsed data blocks, next to the sprites and colours
 * authored on the asset. SetRemoteConfig takes one block at a time, turns its items into the
 * records declared below and replaces the matching table, so the blocks may come in any order. Ids
 * link the tables: a chest names sequences, a sequence lists variations, and a variation holds the
 * slots. No link is checked on loading, so whoever follows an id must cope with its absence.
 */
namespace Quillmoor.Scripts.Config;

/// <summary>The suitcases: how they are had, what lies in them, and how that is shown.</summary>
public sealed class LootBoxConfig : Asset, IConfig
{
    [Authored]
    private Dictionary<CurrencyType, Sprite> _currencyImages = [];

    [Authored]
    private Dictionary<eRarityType, SlotColors> _rarityColors = [];

    [Authored]
    private Dictionary<CurrencyType, SlotColors> _currencyColors = [];

    /// <summary>Those of one id follow one another.</summary>
    public Dictionary<int, List<LootBoxChest>> LootBoxChests { get; private set; } = [];

    /// <summary>Ids of fillings, in their order.</summary>
    public Dictionary<int, List<int>> LootBoxSequences { get; private set; } = [];
    public Dictionary<int, List<VariationSlot>> LootBoxVariations { get; private set; } = [];
    public Dictionary<eRarityType, float> RarityCardToKeysMultiplers { get; private set; } = [];
    public Dictionary<eLootBoxTypes, LootBoxDropInfo> LootBoxDropInfos { get; private set; } = [];
    /// <summary>
    /// InitConfig clears and refills this one list instead of replacing it, so whoever holds a
    /// reference sees the change.
    /// </summary>
    public List<eAirplaneType> AirplaneDropWhiteList { get; } = [];

    public Sprite? GetCurrencyImage(CurrencyType currency) => _currencyImages.GetValueOrDefault(currency);

    /// <summary>
    /// A card is coloured by its rarity, which must have an authored entry, since the indexer
    /// throws without one. A slot without a card must have a resource; a currency without colours
    /// takes those of Common.
    /// </summary>
    public SlotColors GetColors(CalculatedSlot slot) =>
        slot.Card is { } card
            ? _rarityColors[card.PlaneRarity]
            : _currencyColors.GetValueOrDefault(slot.Resource!.CurrencyType) ?? _rarityColors[eRarityType.Common];

    /// <summary>
    /// A block of another type, or one whose Data is null, matches no case and leaves the tables as
    /// they were.
    /// </summary>
    public void SetRemoteConfig(IDataParseConfig data)
    {
        switch (data)
        {
            case RemoteLootBoxChestsData { Data: { } chests }:
                // Rows that share a ChestID become the steps of one suitcase: orders 2, 0, 1 are
                // stored as 0, 1, 2. LootBoxModel uses the count of today's openings as an index
                // into this list, so the sort decides which step and price come next.
                LootBoxChests = chests
                    .GroupBy(chest => chest.ChestID)
                    .ToTable(group => group.Key, group => group.OrderBy(chest => chest.OrderInType).Select(ToChest).ToList());
                break;
            case RemoteLootBoxSequenceData { Data: { } sequences }:
                LootBoxSequences = sequences.ToTable(sequence => sequence.SequenceID, sequence => sequence.Variations);
                break;
            case RemoteLootBoxVariationsData { Data: { } variations }:
                LootBoxVariations = variations.ToTable(variation => variation.VariationID, variation => variation.Info.ConvertAll(ToSlot));
                break;
            case RemoteLootBoxDropInfoData { Data: { } infos }:
                LootBoxDropInfos = infos.ToTable(info => info.Type, ToDropInfo);
                break;
            // Only the first item is read; an empty list does not match, and the old settings
            // stay.
            case RemoteLootBoxConfigData { Data: [var item, ..] }:
                InitConfig(item);
                break;
        }
    }

    private void InitConfig(RemoteLootBoxConfigItem item)
    {
        RarityCardToKeysMultiplers = item.ExchangeRate.ToTable(rate => rate.Rarity, rate => rate.Multiplier);
        // Without this, the names of an earlier block would pile up. A name that eAirplaneType
        // lacks is skipped and does not stop the rest.
        AirplaneDropWhiteList.Clear();
        foreach (var name in item.AirplaneWhiteList)
            if (Enum.TryParse(name, out eAirplaneType type))
                AirplaneDropWhiteList.Add(type);
    }

    private static LootBoxChest ToChest(RemoteLootBoxChestItem item) =>
        new(
            item.ChestID,
            item.Name,
            item.Limit,
            item.OrderInType,
            item.Type,
            item.Source,
            item.CurrencyType,
            item.Price,
            item.VisibleInShop,
            item.HasStartSequence,
            item.StartSequenceID,
            item.BagSequenceIDs,
            item.CargoSequenceID
        );

    /// <summary>
    /// Both halves are built whatever the reward type, so a row must carry a Card and a Resource
    /// object, even the one it does not use.
    /// </summary>
    private static VariationSlot ToSlot(RemoteLootBoxVariationInfoItem slot) =>
        new(
            slot.SlotRewardType,
            new(slot.Card.Rarity, slot.Card.Count, slot.Card.RandomType, slot.Card.PlaneCardID),
            new(slot.Resource.ResourceID, slot.Resource.CurrencyType, slot.Resource.CountFormula.ParseRuntimeFormula())
        );

    private static LootBoxDropInfo ToDropInfo(RemoteLootBoxDropInfoItem item) =>
        new(
            item.Type,
            item.Cards.Amount,
            item.Variations,
            item.Cards.Drop.ToTable(drop => drop.Rarity, drop => drop.Probability),
            item.Currency.ToTable(currency => currency.Type, currency => currency.Amount)
        );
}

/// <summary>
/// One step of a suitcase. The meaning of Price hangs on Source: with Timer, LootBoxModel adds it
/// to the clock as seconds; with Currency and Keys, it is a number of keys.
/// </summary>
public sealed record LootBoxChest(
    int ChestID,
    string Name,
    eLootBoxLimits Limit,
    int OrderInType,
    eLootBoxTypes Type,
    eLootBoxSources Source,
    CurrencyType CurrencyType,
    double Price,
    bool VisibleInShop,
    bool HasStartSequence,
    int StartSequenceID,
    List<int> BagSequenceIDs,
    int CargoSequenceID
);

/// <summary>One thing in a suitcase; its type says which of the two.</summary>
public sealed record VariationSlot(eLootBoxRewardType RewardType, SlotRewardCard Card, SlotRewardResource Resource);

public sealed record SlotRewardCard(eRarityType Rarity, int Count, eLootBoxRandomTypes RandomType, eAirplaneType PlaneCardID);

public sealed record SlotRewardResource(eResourceType ResourceID, CurrencyType CurrencyType, Formula CountFormula);

/// <summary>What players are told about a kind of suitcase before they open it.</summary>
public sealed record LootBoxDropInfo(
    eLootBoxTypes Type,
    string CardsAmount,
    string Variations,
    Dictionary<eRarityType, float> Cards,
    Dictionary<CurrencyType, string> Currency
);

/// <summary>How the card of a slot is painted: itself, its edge, the ground of its picture, and below its name.</summary>
public sealed class SlotColors
{
    [Authored]
    public Blend Card;

    [Authored]
    public Color Edge;

    [Authored]
    public Blend Frame;

    [Authored]
    public Color Lip;
}
