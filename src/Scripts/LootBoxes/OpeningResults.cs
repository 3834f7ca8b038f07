namespace Quillmoor.Scripts;

/// <summary>One thing that lay in a suitcase: cards or a resource.</summary>
public sealed record CalculatedSlot(CalculatedCard? Card, CalculatedResource? Resource)
{
    public eLootBoxRewardType RewardType => Card != null ? eLootBoxRewardType.AirplaneCards : eLootBoxRewardType.Resources;

    /// <summary>What was given in place of cards that are of no use.</summary>
    public CalculatedSlot? AsTokens => Card is { ConvertedToTokens: > 0 and var tokens } ? Of(CurrencyType.Token, tokens) : null;

    public static CalculatedSlot Of(CurrencyType currency, double amount) => new(null, new(eResourceType.Currency, currency, amount));
}

/// <summary>Cards of one airplane.</summary>
public sealed record CalculatedCard(eAirplaneType PlaneCardID, eRarityType PlaneRarity, eAirplaneClass AirplaneClass, int Count)
{
    /// <summary>The tokens that the player gets instead, because the airplane has no use for them.</summary>
    public int ConvertedToTokens { get; init; }

    /// <summary>What the fleet reported as left when it took them.</summary>
    public int RemainingCardsCount { get; set; }

    /// <summary>Never less than one token.</summary>
    public static int TokensFor(int cards, float multiplier) => Math.Max(1, (int)(multiplier * cards));
}

/// <summary>An amount of a currency, or of experience.</summary>
public sealed record CalculatedResource(eResourceType ResourceID, CurrencyType CurrencyType, double Count);

/// <summary>Promised cards, once it is drawn whose they are.</summary>
/// <param name="Converted">Tokens in place of the cards.</param>
public sealed record CalculatedReward(
    CardRewardsData Source,
    eAirplaneType CalculatedPlane,
    eRarityType CalculatedPlaneRarity,
    int CalculatedCardsCount,
    int Converted
)
{
    public int CardsRemaining { get; set; }

    public CalculatedSlot AsSlot() =>
        new(
            new(
                CalculatedPlane,
                CalculatedPlaneRarity,
                CalculatedPlane.GetPlaneClass(),
                Converted > 0 ? Source.Amount : CalculatedCardsCount
            )
            {
                ConvertedToTokens = Converted,
            },
            null
        );
}

/// <summary>What the player had before an opening: whoever shows it counts up from here.</summary>
public sealed record HoldingsBeforeOpen(
    Dictionary<CurrencyType, double> Currency,
    Dictionary<eAirplaneType, int> PlaneCards,
    Dictionary<eAirplaneType, ePurchaseType> PlanePurchaseType
)
{
    public static HoldingsBeforeOpen Of(PlayerMoneyModel money, FleetModel fleet) =>
        new(
            Enum.GetValues<CurrencyType>().ToDictionary(currency => currency, money.GetCurrencyAmount),
            fleet.Airplanes.ToDictionary(plane => plane.AirplaneType, plane => plane.AirplaneHeaderData.currentCardsToUnlock),
            fleet.Airplanes.ToDictionary(plane => plane.AirplaneType, plane => plane.AirplaneHeaderData.purchaseType)
        );

    public HoldingsBeforeOpen Copy() => new(new(Currency), new(PlaneCards), PlanePurchaseType);

    public void Add(CalculatedSlot gain)
    {
        if (gain.Card is { } cards)
            PlaneCards[cards.PlaneCardID] += cards.Count;
        else
            Currency[gain.Resource!.CurrencyType] += gain.Resource.Count;
    }
}
