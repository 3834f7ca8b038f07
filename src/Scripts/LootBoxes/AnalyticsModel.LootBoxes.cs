/*
 * Reports the opening of suitcases and card packs, and what came out of them. GachaOpen makes an
 * id, sends it with the source of the opening and returns it; the caller hands that id to
 * GachaCurrency and GachaGet, which ties the rewards to the opening. A payment has to be noted
 * with AddGachaSpendTransaction before GachaOpen, or the opening goes out with an empty source id
 * when the source is worked out from the chest.
 */
namespace Quillmoor.Scripts.Analytics;

using static AnalyticsHelper;

public sealed partial class AnalyticsModel
{
    private const int LongestCardsText = 100;

    /// <summary>
    /// Keyed by chest id, one payment each: a second payment for the same chest replaces the first.
    /// It lives in memory and starts empty.
    /// </summary>
    private readonly Dictionary<int, string> _gachaSpendTransactions = [];

    /// <summary>The payment that the openings of this suitcase belong to, from now on.</summary>
    public void AddGachaSpendTransaction(int chestId, string transactionId) => _gachaSpendTransactions[chestId] = transactionId;

    public void RemoveGachaSpendTransaction(int chestId) => _gachaSpendTransactions.Remove(chestId);

    /// <summary>None when nobody has paid for it in this run.</summary>
    public string? GetGachaSpendTransaction(int chestId, bool remove)
    {
        // Read before the removal, so a caller that passes remove still gets the id.
        string? transactionId = _gachaSpendTransactions.GetValueOrDefault(chestId);
        if (remove)
            RemoveGachaSpendTransaction(chestId);
        return transactionId;
    }

    /// <returns>The id of this opening.</returns>
    public string GachaOpen(LootBoxChest chest, OpenLootBoxCommand.Options opening)
    {
        // The order decides: a battle pass step wins even when a Source is given, and a given
        // Source wins over what the chest tells. The last case leaves the payment noted, so
        // further openings of that chest report it too.
        var (source, sourceId) = opening switch
        {
            { OpenSource: OpenLootBoxCommand.OpenSource.BattlePass or OpenLootBoxCommand.OpenSource.PostBattlePass } => (
                $"{EventName.tle_progression}",
                $"{opening.TleStepID}"
            ),
            { Source: { } given } => (given, opening.SourceId),
            _ => (GetGachaSource(chest), GetGachaSpendTransaction(chest.ChestID, remove: false)),
        };
        return GachaOpen(source, sourceId, $"{chest.ChestID}", chest.Type, chest.Name);
    }

    /// <summary>
    /// Cards without a suitcase have no chest id, and their source serves as source id as well.
    /// </summary>
    public string GachaOpen(PlaneCardsOpenSource source) =>
        GachaOpen(source.ToDescription(), source.ToDescription(), "", eLootBoxTypes.CardsOnly, "cards");

    private string GachaOpen(string source, string? sourceId, string chestId, eLootBoxTypes type, string chestName)
    {
        string id = GenerateId();
        Send(
            EventName.gacha_open,
            ("gacha_id", id),
            ("source", source),
            ("source_id", sourceId ?? ""),
            ("chest_id", chestId),
            ("chest_type", type == eLootBoxTypes.CardsOnly ? "cards_only" : $"{type}"),
            ("chest_name", chestName),
            ("order_in_type", AnalyticsSave.AddLootboxesCountByType(type, GetCurrentTime(), 1))
        );
        return id;
    }

    private static string GetGachaSource(LootBoxChest chest) =>
        chest.Source switch
        {
            eLootBoxSources.Timer => "consumable",
            eLootBoxSources.IAP => "IAPs",
            eLootBoxSources.Events => "TLEs",
            eLootBoxSources.Missions => "missions",
            eLootBoxSources.RewardVideo => "RV",
            _ => chest.CurrencyType.ToDescription(),
        };

    public void GachaCurrency(string gachaId, LootBoxChest chest, CurrencyType currency, double amount)
    {
        // Soft and Token keep their fraction; other currencies are cut to whole numbers, so 2.9 is
        // sent as 2.
        if (currency is CurrencyType.Soft or CurrencyType.Token)
            GetCurrencyProductionLine(EventName.gacha_reward, amount, currency, sourceId: gachaId, itemProductionLine: chest.Name);
        else
            GetCurrency(EventName.gacha_reward, currency, (int)amount, gachaId);
    }

    /// <summary>The cards of an opening, in two texts of limited length; what fits neither is left out.</summary>
    public void GachaGet(string gachaId, IEnumerable<(eAirplaneType Plane, int Count, int Remaining, bool IsConverted)> cards)
    {
        // The queue is filled at once, and the sum of converted cards below runs through cards a
        // second time, so the sequence must bear being read twice.
        var entries = new Queue<string>(
            cards.Where(c => !c.IsConverted && c.Count > 0).Select(c => $"{GetAirplaneName((int)c.Plane)}:{c.Count - c.Remaining}")
        );
        Send(
            EventName.gacha_get,
            ("gacha_id", gachaId),
            ("cards_part1", TakeCardsText(entries)),
            ("cards_part2", TakeCardsText(entries)),
            ("token_stacks", cards.Where(c => c.IsConverted).Sum(c => c.Count))
        );
    }

    private static string TakeCardsText(Queue<string> entries)
    {
        string text = "[";
        // Stops at the first entry that doesn't fit and leaves it in the queue, where the next
        // call picks up. That is why part 1 has to be taken before part 2.
        while (entries.TryPeek(out string? next) && text.Length + next.Length <= LongestCardsText)
            text += entries.Dequeue() + ",";
        // Swaps the last comma for the bracket: A:3 and B:1 grow to "[A:3,B:1," and end as
        // "[A:3,B:1]". A lone "[" means nothing was taken.
        return text.Length == 1 ? "" : text[..^1] + "]";
    }
}
