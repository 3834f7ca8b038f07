/*
 * The part of the fleet that counts cards. AddAirplaneUnlockCards collects them and, once there
 * are enough for an airplane that is for sale, spends the price and sends the purchase signal. For
 * an owned airplane the cards pile up until an upgrade takes them through
 * SpendAirplaneUnlockCards. The remaining methods only ask questions: whether an upgrade can be
 * paid for, and which airplanes can still reach a mission's goal.
 */
namespace Quillmoor.Scripts.Models;

using Quillmoor.Scripts.Core.Extensions;

// Cards: the first ones bring an airplane, further ones, with tokens, its levels.
public sealed partial class FleetModel
{
    [Inject]
    public AirplaneStarsModel AirplaneStarsModel { get; set; }

    [Inject]
    public PlayerMoneyModel PlayerMoneyModel { get; set; }

    [Inject]
    public PurchaseAirplaneSignal PurchaseAirplaneSignal { get; set; }

    /// <summary>
    /// Falls back to 0 when the airplane, the rarity table or the entry for its rarity has no
    /// config.
    /// </summary>
    public int GetNeededUnlockCards(eAirplaneType type) =>
        GetAirplaneConfig(type) is { } config
            ? ConfigsHolderModel
                .GetAirplanesRarityConfig()
                ?.GetRarityByType(config.AirplaneRarity)
                ?.CardsToUnlock.GetByClass(type.GetPlaneClass())
                ?? 0
            : 0;

    /// <summary>Enough of them buy the airplane; one that is at its highest level takes none.</summary>
    /// <param name="remainingCards">Always 0: none are handed back.</param>
    public void AddAirplaneUnlockCards(eAirplaneType type, int cardsCount, out int remainingCards)
    {
        remainingCards = 0;
        if (
            GetAirplane(type) is not { } airplane
            || airplane.GetPurchaseType() == ePurchaseType.ComingSoon
            || (airplane.IsPurchased && AirplaneStarsModel.IsMaxLevel(type))
        )
            return;
        // The cards are added before the test, so an owned airplane keeps them too. If 10 are
        // needed, 8 are there and 5 come in, the total of 13 buys the airplane and 3 stay towards
        // its levels.
        if (airplane.AddUnlockCards(cardsCount) >= GetNeededUnlockCards(type) && IsForSale(airplane))
        {
            airplane.SpendUnlockCards(GetNeededUnlockCards(type));
            airplane.SetAirplanePurchaseType(ePurchaseType.AvailableToPurchase);
            PurchaseAirplaneSignal.Dispatch(airplane.AirplaneId);
        }
        airplane.SaveData();
    }

    public void SpendAirplaneUnlockCards(eAirplaneType type, int cardsCount)
    {
        if (GetAirplane(type) is not { } airplane)
            return;
        airplane.SpendUnlockCards(cardsCount);
        airplane.SaveData();
        SaveData();
    }

    /// <summary>For testers: every airplane, with the cards for all its levels.</summary>
    public void MaxCardsForAllAirplanes()
    {
        // Tops each airplane up to its price. One that already has enough gets 0 cards, but the
        // call still tests the total and so can buy it.
        foreach (var airplane in _airplanes.Where(IsForSale))
            AddAirplaneUnlockCards(
                airplane.AirplaneType,
                Math.Max(0, GetNeededUnlockCards(airplane.AirplaneType) - airplane.GetUnlockCards()),
                out _
            );
        // A second pass, made after the first so that airplanes bought there can get the cards for
        // their levels as well. Math.Max keeps a surplus from being taken away.
        foreach (var airplane in GetPurchasedAirplanes())
            AddAirplaneUnlockCards(
                airplane.AirplaneType,
                Math.Max(0, AirplaneStarsModel.GetCardsValueForAllNextUpgrades(airplane.AirplaneType) - airplane.GetUnlockCards()),
                out _
            );
    }

    /// <summary>
    /// Leaves out airplanes already bought and those still to come.
    /// </summary>
    private static bool IsForSale(AirplaneData airplane) =>
        airplane.GetPurchaseType() is ePurchaseType.Locked or ePurchaseType.AvailableToPurchase;

    public bool CanRankUpAirplane(eAirplaneType type) =>
        GetAirplane(type) is { IsPurchased: true } airplane && CanSpendTokens(airplane) && CanSpendCards(airplane);

    /// <summary>
    /// The highest level is ruled out first, as there is no further upgrade to pay for.
    /// CanSpendCards does the same.
    /// </summary>
    public bool CanSpendTokens(AirplaneData airplane) =>
        !AirplaneStarsModel.IsMaxLevel(airplane.AirplaneType)
        && PlayerMoneyModel.CanSpend(CurrencyType.Token, AirplaneStarsModel.GetTokensValueForAirplaneUpgrade(airplane.AirplaneType));

    public bool CanSpendCards(AirplaneData airplane) =>
        !AirplaneStarsModel.IsMaxLevel(airplane.AirplaneType)
        && airplane.GetUnlockCards() >= AirplaneStarsModel.GetCardsValueForAirplaneUpgrade(airplane.AirplaneType);

    /// <summary>
    /// A level above 1 shows that an upgrade has been made, so such an airplane counts even with no
    /// cards left.
    /// </summary>
    public bool HasCardsToUpgradeOrUpgradedPlane() =>
        _airplanes.Any(airplane => airplane.IsPurchased && (airplane.Level > 1 || CanSpendCards(airplane)));

    // ---- for missions: who can still reach a level, or so many stars; 0 stands for the most there are

    public bool HasAvailableToRankUpPlane(int rankValue) => BelowRank(rankValue).Any();

    public bool HasAvailableToGetStarsPlane(int starsValue) => BelowStars(starsValue).Any();

    /// <summary>One by chance. Ask first whether there is any.</summary>
    public eAirplaneType GetAvailableToRankUpAirplane(int rankValue) => BelowRank(rankValue).Random();

    /// <inheritdoc cref="GetAvailableToRankUpAirplane"/>
    public eAirplaneType GetAvailableToGetStarsAirplane(int starsValue) => BelowStars(starsValue).Random();

    /// <summary>
    /// The goal itself is not included: for rank 5 an airplane at level 4 counts and one at level 5
    /// does not. With 0, those below the highest level count.
    /// </summary>
    private IEnumerable<eAirplaneType> BelowRank(int rank) =>
        Owned(airplane => airplane.Level < (rank == 0 ? AirplaneStarsModel.MaxAirplaneLevel : rank));

    /// <summary>
    /// Freighters are left out, whatever stars they have.
    /// </summary>
    private IEnumerable<eAirplaneType> BelowStars(int stars) =>
        Owned(airplane =>
            !airplane.IsCargo
            && AirplaneStarsModel.GetAirplaneStars(airplane.AirplaneType) < (stars == 0 ? AirplaneStarsModel.MaxAirplaneStars : stars)
        );

    /// <summary>
    /// Evaluated only when read, so each question sees the fleet as it is then, and Any stops at
    /// the first match.
    /// </summary>
    private IEnumerable<eAirplaneType> Owned(Func<AirplaneData, bool> which) =>
        GetPurchasedAirplanes().Where(which).Select(airplane => airplane.AirplaneType);
}
