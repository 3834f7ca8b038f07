namespace Quillmoor.Scripts.Missions.MissionStrategy.Api;

// What a mission pays.
public abstract partial class AMissionStrategy
{
    private const double MaxRoundValue = 10000,
        RoundValue1 = 1000,
        RoundValue2 = 100;

    [Inject]
    public IncomeModel IncomeModel { get; set; }

    [Inject]
    public GameInfoModel GameInfoModel { get; set; }

    [Inject]
    public AirplaneStarsModel AirplaneStarsModel { get; set; }

    /// <summary>The price of what the mission asks to buy.</summary>
    protected virtual double? CostOfItem => null;

    /// <summary>Of the airport that it is about.</summary>
    protected virtual double? BaseTicketPrice => null;

    protected virtual double? MissionParamY => null;

    /// <summary>Stands in for the income of a player who has none.</summary>
    protected int MissionIdleIncome => (int)GameInfoModel.IdleIncomeInfo.MissionIdleIncome;

    /// <summary>Per minute, for targets and rewards that are given in minutes of income. A booster that runs just now would make
    /// a target dearer for good.</summary>
    protected double GetPlayerIdleIncome() =>
        IncomeModel.TotalIncomePerMinuteWithoutBooster is > 0 and var income ? income : MissionIdleIncome;

    public int GetPointsReward() => EventMissionConfig?.PointsReward ?? 0;

    public double GetReward(CurrencyType currency) =>
        MissionConfig?.Reward is not { } reward
            ? 0
            : RoundRewardValue(
                currency switch
                {
                    CurrencyType.Soft => GetRewardParamValue(reward.Soft.Parameter1)
                        * GetRewardParamValue(reward.Soft.Parameter2)
                        * reward.Soft.Multiplier,
                    CurrencyType.Keys => reward.Keys.Amount,
                    CurrencyType.Token => reward.Tokens.Amount,
                    _ => 0,
                }
            );

    /// <summary>The parameter's own value where the kind knows no other.</summary>
    private double GetRewardParamValue(ItemRewardDataParameter parameter) =>
        parameter.Type switch
        {
            eMissionRewardParameter.PlayerIdleIncome => GetPlayerIdleIncome(),
            eMissionRewardParameter.MissionParamX => Target,
            eMissionRewardParameter.MissionParamY => MissionParamY,
            eMissionRewardParameter.NbOwned5StarPlanes => Targets.OwnedAirplanes.Count(plane =>
                AirplaneStarsModel.IsMaxLevel(plane.AirplaneType)
            ),
            eMissionRewardParameter.CostOfItem => CostOfItem,
            eMissionRewardParameter.BaseTicketPrice => BaseTicketPrice,
            _ => null,
        } ?? parameter.Value;

    public static double RoundRewardValue(double value)
    {
        double step = value >= MaxRoundValue ? RoundValue1 : RoundValue2;
        return value < RoundValue2 ? Math.Ceiling(value) : Math.Round(value / step, MidpointRounding.AwayFromZero) * step;
    }
}
