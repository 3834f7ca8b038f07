namespace Quillmoor.Scripts.Missions.MissionStrategy.Impl;

using Quillmoor.Scripts.Common;

/// <summary>A sum of cash, given in minutes of the player's income.</summary>
public abstract class ACashMission : AMissionStrategy
{
    [Inject]
    public PlayerMoneyModel PlayerMoneyModel { get; set; }

    /// <summary>As the bar below the text writes it.</summary>
    protected string Sum => Target.ToIdleFormat(2, 1);
    protected override object[] DescriptionArguments => [Sum];

    /// <summary>The very first mission names coins: there is no income yet.</summary>
    protected override double GetTargetValue() => Times(MissionID == Constants.Missions.FIRST_MISSION_ID ? 1 : GetPlayerIdleIncome());
}

/// <summary>Cash is to be earned, from wherever. What a full safe turns away counts too: there may be nothing to buy.</summary>
public sealed class CollectMoneyMission : ACashMission
{
    protected override void Subscribe()
    {
        Listen(PlayerMoneyModel.OnAddCurrency, (currency, amount) => Count(currency == CurrencyType.Soft ? amount : 0));
        Listen(PlayerMoneyModel.OnSafeOverflow, Count);
    }
}

/// <summary>The player is to spend cash himself; wages and taxes do not count. Whoever has bought all that there is has done
/// it with the next of those, or his chapter would never end.</summary>
public sealed class SpendMoneyMission : ACashMission
{
    [Inject]
    public DepositModel DepositModel { get; set; }

    [Inject]
    public WarehouseModel WarehouseModel { get; set; }

    private bool IsAllBought =>
        GatesModel.Gates.TrueForAll(gate => gate.IsMaxRank)
        && DepositModel.GetDepositData().IsMaxRank
        && Targets.Destinations.All(airport => airport.IsMaxRank)
        && WarehouseModel.GetWarehouseItemsList().All(store => store.IsMaxRank)
        && Targets.OwnedAirliners.SelectMany(airplane => airplane.Facilities).All(facility => facility.IsMaxRank);

    protected override void Subscribe() => Listen(PlayerMoneyModel.OnSpendCurrency, OnSpent);

    private void OnSpent(CurrencyType currency, eSpendCurrencyWay way, double amount)
    {
        if (IsAllBought)
            Count(Target);
        else if (currency == CurrencyType.Soft && way == eSpendCurrencyWay.Manually)
            Count(amount);
    }
}

/// <summary>One kind of facility is to earn cash, in any airplane.</summary>
public sealed class CollectMoneyFromFacilityMission : ACashMission
{
    [Inject]
    public OnManualIncomeFromFacilitySignal OnManualIncomeFromFacilitySignal { get; set; }

    protected override object[] DescriptionArguments => [Sum, FacilityName];
    protected override string IconSubject => $"{TargetFacility}";
    protected override Action? Way =>
        Guide.ToAnyFacility(
            facility => facility.FacilityType == TargetFacility && facility.PurchaseType == ePurchaseType.Purchased,
            opensIt: false,
            among: airplane => airplane.Phase == eAirplaneSchedulePhase.Flight
        );

    protected override bool ChooseTarget() => ChooseFacility();

    protected override double GetTargetValue() => ParameterX * GetPlayerIdleIncome();

    protected override void Subscribe() =>
        Listen(OnManualIncomeFromFacilitySignal, (facility, amount) => Count(facility == TargetFacility ? amount : 0));
}

/// <summary>Keys are to be gained; those that are spent take nothing away.</summary>
public sealed class CollectKeysMission : AMissionStrategy, Core.Observer.IObserver<PlayerMoneyModel>
{
    [Inject]
    public PlayerMoneyModel PlayerMoneyModel { get; set; }

    private int Keys => (int)PlayerMoneyModel.GetCurrencyAmount(CurrencyType.Keys);
    protected override Action? Way => MissionsModel.OpenMissionPopup;

    protected override double GetTargetValue() => (int)ParameterX;

    protected override void OnStarted() => UniqueOptions.uniqueValue = Keys;

    protected override void Subscribe()
    {
        AtUnsubscribe(() => PlayerMoneyModel.RemoveObserver(this));
        PlayerMoneyModel.AddObserver(this);
    }

    public void OnObjectChanged(PlayerMoneyModel money)
    {
        int gained = Keys - UniqueOptions.uniqueValue;
        UniqueOptions.uniqueValue = Keys;
        Count(gained);
    }
}
