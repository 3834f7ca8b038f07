/*
 * Builds the options of a reveal window from authored cards and money, so that the show can be
 * staged without a draw. Stage makes the slots, cards first, and picks the window by whether a
 * suitcase type is set. The holdings come from the real models, which it reads and does not add
 * to.
 */
namespace Quillmoor.Scripts;

using Quillmoor.Scripts.UI.WindowManager;

/// <summary>A made-up opening, of which nothing is given.</summary>
public sealed class RevealSample : StagedSample
{
    /// <summary>None: cards alone.</summary>
    [Authored]
    private eLootBoxTypes? _suitcase;

    [Authored]
    private Dictionary<eAirplaneType, int> _cards = [];

    [Authored]
    private Dictionary<CurrencyType, double> _money = [];

    /// <summary>All cards turn into tokens.</summary>
    [Authored]
    private bool _areSpare;

    public override WindowOptions Stage()
    {
        List<CalculatedSlot> slots =
        [
            .. _cards.Select(cards => Cards(cards.Key, cards.Value)),
            .. _money.Select(money => CalculatedSlot.Of(money.Key, money.Value)),
        ];
        var before = HoldingsBeforeOpen.Of(Get<PlayerMoneyModel>(), Get<FleetModel>());
        // The number of the type serves as the suitcase's id.
        return _suitcase is { } type
            ? new LootBoxOpenWindowOptions
            {
                LootBoxID = (int)type,
                CalculatedReward = slots,
                BeforeOpen = before,
            }
            : new CardRewardsWindowOptions { CalculatedReward = slots, BeforeOpen = before };
    }

    /// <summary>
    /// Whole division: 5 spare cards give 2 tokens, and a single card gives 0.
    /// </summary>
    private CalculatedSlot Cards(eAirplaneType type, int count) =>
        new(
            new(type, Get<AirplaneStarsModel>().GetPlaneRarity(type), type.GetPlaneClass(), count)
            {
                ConvertedToTokens = _areSpare ? count / 2 : 0,
            },
            null
        );
}
