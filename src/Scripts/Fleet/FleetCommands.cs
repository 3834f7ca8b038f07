/*
 * Four commands that change the fleet: buying an airplane, raising its level, recounting its
 * experience and starting a new day. Each gets its input and models by injection and does its work
 * in Execute. The first two test their conditions before they change anything and report to
 * analytics at the end, so a refused order leaves the airplane as it was. They do not call each
 * other.
 */
namespace Quillmoor.Scripts;

/// <summary>An airplane whose cards are complete joins the fleet.</summary>
public sealed class PurchaseAirplaneCommand : Command
{
    [Inject]
    public int AirplaneId { get; set; }

    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public GatesModel GatesModel { get; set; }

    [Inject]
    public AccountLevelModel AccountLevelModel { get; set; }

    [Inject]
    public AnalyticsModel AnalyticsModel { get; set; }

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    [Inject]
    public IWindowQueueService WindowQueueService { get; set; }

    [Inject]
    public NewAirplaneQueue NewAirplaneQueue { get; set; }

    public override void Execute()
    {
        // An unknown airplane, one already bought or one still to come ends here, so a repeated
        // order neither reports nor celebrates twice.
        if (
            FleetModel.GetAirplane(AirplaneId) is not { IsPurchased: false } airplane
            || airplane.GetPurchaseType() == ePurchaseType.ComingSoon
        )
            return;
        // Marked as bought before the gates are checked, because they are given the number of
        // purchased airplanes.
        airplane.SetAirplanePurchaseType(ePurchaseType.Purchased);
        foreach (var gate in GatesModel.GetGatesList())
            gate.CheckNeedUpdatePurchaseType(AccountLevelModel.CurrentLevel, FleetModel.PurchasedAirplanesCount);
        AnalyticsModel.AirplaneReceived(AirplaneId);
        Celebrate();
    }

    /// <summary>The popup leads back to the shop by itself. Until the player has been taught about new airplanes, one popup will do.</summary>
    private void Celebrate()
    {
        var queued = WindowQueueService.GetWindowsFromQueue(WindowLayers.Gameplay) ?? [];
        foreach (var request in queued.Where(request => request.Type == typeof(ShopWindow)))
            WindowQueueService.RemoveOptionsFromQueue(request, WindowLayers.Gameplay);
        // With the tutorial complete, each airplane is added. Before that, one is added only if no
        // such popup is waiting: of two airplanes bought in a row, the second is skipped while the
        // first one's popup is still queued.
        if (
            TutorialsManager.IsTutorialComplete(eTutorialType.NewAirplane)
            || !queued.Any(request => request.Type == typeof(NewAirplanePopUp))
        )
            NewAirplaneQueue.Add(AirplaneId);
    }
}

/// <summary>Buys an airplane's next level: all of it, or nothing. Whoever lacks only tokens is led to the shop.</summary>
public sealed class AirplaneUpgradeCommand : Command
{
    [Inject]
    public eAirplaneType AirplaneType { get; set; }

    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public AirplaneStarsModel AirplaneStarsModel { get; set; }

    [Inject]
    public PlayerMoneyModel PlayerMoneyModel { get; set; }

    [Inject]
    public AnalyticsModel AnalyticsModel { get; set; }

    [Inject]
    public OnEvolutionSignal OnEvolutionSignal { get; set; }

    [Inject]
    public TotalIncomeUpdateRequestSignal TotalIncomeUpdateRequestSignal { get; set; }

    public override void Execute()
    {
        // Cards are checked before tokens are spent, so that a lack of cards costs no tokens. They
        // are taken only after the token payment has succeeded.
        if (FleetModel.GetAirplane(AirplaneType) is not { IsPurchased: true } airplane || !FleetModel.CanSpendCards(airplane))
            return;
        // Both amounts are read before the level changes, so that what is spent and reported
        // belongs to the level being bought.
        int cards = AirplaneStarsModel.GetCardsValueForAirplaneUpgrade(AirplaneType),
            tokens = AirplaneStarsModel.GetTokensValueForAirplaneUpgrade(AirplaneType);
        if (!PlayerMoneyModel.TrySpendCurrency(CurrencyType.Token, eSpendCurrencyWay.Manually, tokens, redirectToShop: true))
            return;
        float flightBefore = airplane.GetAirplaneFlightTime();
        int level = AirplaneStarsModel.SetNextLevel(AirplaneType);
        // An airplane in the air has its timer moved by the change in flight time: if the new
        // level cuts a flight from 100 to 80, the timer moves by -20. In other phases it is left
        // alone.
        if (airplane.Phase == eAirplaneSchedulePhase.Flight)
            airplane.AirplaneSchedule.scheduleTimer += airplane.GetAirplaneFlightTime() - flightBefore;
        FleetModel.SpendAirplaneUnlockCards(AirplaneType, cards);
        OnEvolutionSignal.Dispatch();
        TotalIncomeUpdateRequestSignal.Dispatch();
        AnalyticsModel.AirplaneLevelPaid(AirplaneType, level, tokens, cards);
    }
}

/// <summary>Adds up what an airplane's upgrades are worth, and so its stars.</summary>
public sealed class RecalculateAirplaneStarsCommand : Command
{
    [Inject]
    public eAirplaneType AirplaneType { get; set; }

    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public AirplaneStarsModel AirplaneStarsModel { get; set; }

    public override void Execute()
    {
        float ratio = FleetModel.GetAirplaneConfig(AirplaneType)!.ExperienceRatio;
        // The sum is made in double and cut to a whole number once, at the end: 10.6 and 10.7 give
        // 21, where cutting each one first would give 20.
        int experience = (int)
            FleetModel[AirplaneType].FacilitiesInfo.Facilities.Sum(facility => (double)facility.GetCurrentUpgradesExperience(ratio));
        Log.Debug($"Airplane experience: {experience}");
        AirplaneStarsModel.UpdateExperience(AirplaneType, experience);
    }
}

/// <summary>Each day of the game counts its rewards anew.</summary>
public sealed class NewDayCommand : Command
{
    [Inject]
    public FleetModel FleetModel { get; set; }

    public override void Execute()
    {
        // Goes through the whole fleet, whether an airplane has been bought or not.
        foreach (var airplane in FleetModel.Airplanes)
            airplane.AirplaneHeaderData.ResetFlightRewardDailyValue();
    }
}
