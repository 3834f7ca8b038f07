namespace Quillmoor.Scripts;

/// <summary>What one guest brings. A video may end after he has left, so it is the offer that knows whether it was paid.</summary>
public sealed class VipOffer(CurrencyType currency, long amount)
{
    public CurrencyType Currency { get; } = currency;
    public long Amount { get; } = amount;
    public bool IsPaid { get; set; }

    /// <summary>Its currency, as reports call it.</summary>
    public string RewardType => Currency.ToDescription();
}

/// <summary>Draws offers that suit the player's airline.</summary>
public sealed class VipOffers
{
    [Inject]
    public IncomeModel IncomeModel { get; set; }

    [Inject]
    public PlayerMoneyModel PlayerMoneyModel { get; set; }

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    [Inject]
    public GameInfoModel GameInfoModel { get; set; }

    [Inject]
    public MissionsModel MissionsModel { get; set; }

    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public AirplaneStarsModel AirplaneStarsModel { get; set; }

    private long Income =>
        IncomeModel.TotalIncomePerMinuteWithoutBooster is > 0 and var income
            ? income
            : (long)GameInfoModel.IdleIncomeInfo.VipPassengerIdleIncome;

    /// <summary>The level that most airplanes share, the lower of equals; 0 when no two do.</summary>
    private int UsualLevel =>
        FleetModel
            .GetPurchasedAirplanes()
            .CountBy(airplane => AirplaneStarsModel.GetAirplaneLevel(airplane.AirplaneType))
            .Where(level => level.Value > 1)
            .OrderByDescending(level => level.Value)
            .ThenBy(level => level.Key)
            .FirstOrDefault()
            .Key;

    public VipOffer Draw(VipPassengerConfig config)
    {
        int chapter = MissionsModel.CurrentChapterID - 1;
        var currency = DrawCurrency(config.GetVipPassengerWeight(chapter));
        return new(
            currency,
            currency switch
            {
                CurrencyType.Token => VipPassengerConfig.Draw(config.GetTcReward(UsualLevel - 1)),
                CurrencyType.Hard => VipPassengerConfig.Draw(config.GetHcReward(chapter)),
                _ => Income * config.GetScReward(PlayerMoneyModel.GetCurrencyAmount(CurrencyType.Soft)),
            }
        );
    }

    /// <summary>Whoever has not learnt about tokens gets cash in their place.</summary>
    private CurrencyType DrawCurrency(Weights weights)
    {
        float lot = Game.Current.Chance.Next(weights.WeightSC + weights.WeightHC + weights.WeightTK);
        if (lot < weights.WeightHC)
            return CurrencyType.Hard;
        return lot < weights.WeightHC + weights.WeightTK && TutorialsManager.IsTutorialComplete(eTutorialType.UnlockTokens)
            ? CurrencyType.Token
            : CurrencyType.Soft;
    }
}
