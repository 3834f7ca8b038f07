/*
 * Ends constructions and passes on what they bring. Two commands share one FinishConstructionArgs
 * and run in sequence: FinishConstructionCommand ends the work, then
 * CheckExperienceAfterConstructionCommand reads the state that this left. Ready work goes straight
 * to Finish, while running work goes through Skip, which takes the price first and then joins the
 * same path. FacilityBuildStartedCommand stands apart and saves the airplane when a facility's
 * construction begins.
 */
namespace Quillmoor.Scripts;

using static AnalyticsHelper;

/// <summary>Finishes a construction: for nothing when it is ready, for gems before. One that is finished stays as it is.</summary>
public sealed class FinishConstructionCommand : Command
{
    [Inject]
    public FinishConstructionArgs Args { get; set; }

    [Inject]
    public BuildersModel BuildersModel { get; set; }

    [Inject]
    public PlayerMoneyModel PlayerMoneyModel { get; set; }

    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public IncomeModel IncomeModel { get; set; }

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    [Inject]
    public AnalyticsModel AnalyticsModel { get; set; }

    [Inject]
    public FinishedConstructionSignal FinishedConstructionSignal { get; set; }

    [Inject]
    public SkipByHardCurrencySignal SkipByHardCurrencySignal { get; set; }

    public override void Execute()
    {
        // The pattern also turns away a null BuilderUser, so the steps below need no null check.
        // In both cases neither OnSuccess nor OnFail is called.
        if (Args.BuilderUser is not { UpgradeState: not eUpgradeState.Finished } work)
            return;
        if (work.UpgradeState == eUpgradeState.Ready)
            Finish(work, EventName.sc_spend);
        else
            Skip(work);
    }

    /// <summary>While the player learns what skipping is.</summary>
    private bool IsSkipFree =>
        !TutorialsManager.IsTutorialComplete(TutorialsManager.GetAlternativeTypeTutorialIsExist(eTutorialType.Base))
        || TutorialsManager.IsTutorialActive(eTutorialType.AirportVisualEvolution);

    private void Skip(IBuilderUser work)
    {
        // Has to be read before SkipConstruction, because it depends on the seconds that are left.
        // A free skip takes the same path with a price of 0 and is reported with that 0.
        double price = IsSkipFree ? 0 : BuildersModel.CalcBuildSkipPrice(work.CurrentTimeBuilding);
        // The work is touched only after the payment went through. When it is refused, the
        // construction keeps running and OnFail tells the caller.
        if (!PlayerMoneyModel.TrySpendCurrency(CurrencyType.Hard, eSpendCurrencyWay.Manually, price, redirectToShop: true))
        {
            Args.OnFail?.Invoke();
            return;
        }
        work.SkipConstruction();
        Finish(work, EventName.hc_spend);
        var (item, line, level) = GetBuilderInfo(work);
        AnalyticsModel.SpendHardCurrency(
            GenerateId(),
            ItemType.consumable,
            $"{item}",
            1,
            CurrencyType.Hard,
            price,
            Args.ScreenType,
            ItemCategory.speed_up,
            line,
            level
        );
        SkipByHardCurrencySignal.Dispatch();
    }

    private void Finish(IBuilderUser work, EventName paidWith)
    {
        // Taken before FinishConstruction, so that the report at the end carries the income
        // without this building's gain.
        int incomeBefore = IncomeModel.TotalIncomePerMinute;
        work.FinishConstruction();
        // A step of zero seconds brings the model up to date without letting time pass. It comes
        // before OnSuccess and the signal, so their listeners meet the updated model.
        BuildersModel.OnScheduleUpdate(0);
        if (work is FacilityData facility)
            OfferNext(facility);
        Args.OnSuccess?.Invoke();
        FinishedConstructionSignal.Dispatch(work);
        AnalyticsModel.ConstructionCompleted(paidWith, work.TransactionId, incomeBefore);
    }

    /// <summary>
    /// Unlocks the facility that follows in the same row: after index 2 of a type comes index 3 of
    /// that type. After the last one there is no next, and the airplane is only saved. The owner
    /// must be known to FleetModel, or this throws.
    /// </summary>
    private void OfferNext(FacilityData built)
    {
        var airplane = FleetModel.GetAirplane(built.AirplaneOwner)!;
        var next = airplane.FacilitiesInfo.Facilities.FirstOrDefault(f =>
            f.FacilityType == built.FacilityType && f.Index == built.Index + 1
        );
        // Only a locked facility is raised, so one that is already further along keeps its state.
        if (next?.PurchaseType == ePurchaseType.Locked)
            next.SetFacilityState(ePurchaseType.AvailableToPurchase);
        airplane.SaveData();
    }
}

/// <summary>Lets the experience of a finished gate or airport fly to the HUD, if it brings any.</summary>
public sealed class CheckExperienceAfterConstructionCommand : Command
{
    [Inject]
    public FinishConstructionArgs Args { get; set; }

    [Inject]
    public GlobalExperienceSignal GlobalExperienceSignal { get; set; }

    [Inject]
    public FlyToPlayerHUDEffectSignal FlyToPlayerHUDEffectSignal { get; set; }

    [Inject]
    public MapModel MapModel { get; set; }

    [Inject]
    public GatesModel GatesModel { get; set; }

    public override void Execute()
    {
        // A refused payment leaves the work InProgress, and this check then keeps the experience
        // back. Work that does not implement IGlobalExperienceUpgradable ends here too.
        if (Args.BuilderUser is not ({ UpgradeState: not eUpgradeState.InProgress } and IGlobalExperienceUpgradable built))
            return;
        float experience = built.GenerateXp(MapModel, GatesModel);
        // The callback below captures this local, so it does not read the command's property when
        // the effect calls it.
        var earn = GlobalExperienceSignal;
        if (experience > 0)
            FlyToPlayerHUDEffectSignal.Dispatch(
                new(
                    eUIEffectType.FlyingRowExperience,
                    Args.ButtonTransform,
                    0,
                    new(Sounds.GemsRewardShort),
                    () => earn.Dispatch(built.ExperienceSourceType, experience)
                )
            );
    }
}

/// <summary>Keeps the airplane in which a construction has begun.</summary>
public sealed class FacilityBuildStartedCommand : Command
{
    [Inject]
    public FacilityData Facility { get; set; }

    [Inject]
    public FleetModel FleetModel { get; set; }

    /// <summary>
    /// An owner that FleetModel does not find is passed over without an error.
    /// </summary>
    public override void Execute() => FleetModel.GetAirplane(Facility.AirplaneOwner)?.SaveData();
}
