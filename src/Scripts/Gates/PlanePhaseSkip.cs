/*
 * Prices and carries out the skipping of an airplane's boarding or flight. Both Try methods take
 * the price first, then check that the phase can be skipped, and pay only after those checks. When
 * payment succeeds, they dispatch the signal that asks for the skip and report the spending to
 * analytics. They return false, with no signal sent, when the check or the payment fails.
 */
namespace Quillmoor.Scripts.Gates;

using static AnalyticsHelper;

/// <summary>Ends a boarding or a flight for gems. Nothing is paid for what is over already.</summary>
public sealed class PlanePhaseSkip
{
    [Inject]
    public TripClock TripClock { get; set; }

    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public PlayerMoneyModel PlayerMoneyModel { get; set; }

    [Inject]
    public ConfigsHolderModel ConfigsHolderModel { get; set; }

    [Inject]
    public AirplaneStarsModel AirplaneStarsModel { get; set; }

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    [Inject]
    public AnalyticsModel AnalyticsModel { get; set; }

    [Inject]
    public ScenesModel ScenesModel { get; set; }

    [Inject]
    public SkipBoardingTimeSignal SkipBoardingTimeSignal { get; set; }

    [Inject]
    public SkipFlightSignal SkipFlightSignal { get; set; }

    [Inject]
    public OnSkipBoardingSignal OnSkipBoardingSignal { get; set; }

    [Inject]
    public SkipByHardCurrencySignal SkipByHardCurrencySignal { get; set; }

    private bool IsBoardingFree =>
        TutorialsManager.TeachesHeadquarters
        || TutorialsManager.IsTutorialActive(eTutorialType.PlaneInAnotherAirport)
        || TutorialsManager.IsTutorialActive(eTutorialType.SecondPlaneAssignedTutorial);

    /// <summary>Gems for the rest of what it does now. Flights are free until the first one is over.</summary>
    public int Price(AirplaneData airplane)
    {
        // With no time running there is nothing to sell, and the price is 0. Pay accepts 0, so it
        // is the callers' own checks that refuse an airplane with no phase to skip.
        if (TripClock.Of(airplane) is not var (left, _))
            return 0;
        var prices = ConfigsHolderModel.GetOnBoardingConfig();
        if (airplane.AirplaneAirport.status == eAirplaneStatus.Boarding)
            return IsBoardingFree ? 0 : prices.CalculateBoardingSkipCost(left);
        // Every status but Boarding is priced as a flight. With 600 seconds left, a divisor of 60
        // and a multiplier of 0.5, the cost is 600 / 60 * 0.5 = 5 gems; the config never returns
        // less than 1, so a free flight comes from the 0 here.
        return FleetModel.IsFirstFlightDone
            ? prices.CalculateFlightSkipCost(left, AirplaneStarsModel.GetAirplaneFlightSkipMultiplier(airplane.AirplaneType))
            : 0;
    }

    public bool TrySkipBoarding(AirplaneData airplane)
    {
        int price = Price(airplane);
        // Pay stands last because it spends: a place that serves nobody, or serves another
        // airplane, ends the test before any gems go.
        if (
            TripClock.PlaceOf(airplane) is not { ServeIsActiveNow: true } place
            || place.CurrentServePlaneId != airplane.AirplaneId
            || !Pay(price)
        )
            return false;
        SkipBoardingTimeSignal.Dispatch(place.ID, place.IsGate ? eAirportType.Headquarter : eAirportType.Airport);
        Report(airplane, ItemName.onboarding_skip, price, ScreenType.onboarding_info);
        OnSkipBoardingSignal.Dispatch();
        return true;
    }

    public bool TrySkipFlight(AirplaneData airplane)
    {
        int price = Price(airplane);
        if (!airplane.CanSkipFlight() || !Pay(price))
            return false;
        SkipFlightSignal.Dispatch(airplane.AirplaneType);
        var screen = ScenesModel.CurrentScene switch
        {
            eSceneType.HeadquarterAirport => ScreenType.gate_tab,
            eSceneType.FlightPhase => ScreenType.airplane,
            _ => ScreenType.onboarding_info,
        };
        // A free flight skip leaves no report, while a free boarding skip is reported with 0 gems.
        if (price > 0)
            Report(airplane, ItemName.flight_skip, price, screen);
        return true;
    }

    /// <summary>
    /// Zero succeeds without asking the money model, so free skips work with an empty purse.
    /// </summary>
    private bool Pay(int gems) => gems == 0 || PlayerMoneyModel.TrySpendCurrency(CurrencyType.Hard, eSpendCurrencyWay.Manually, gems);

    private void Report(AirplaneData airplane, ItemName item, int gems, ScreenType screen)
    {
        AnalyticsModel.SpendHardCurrency(
            GenerateId(),
            ItemType.consumable,
            $"{item}",
            1,
            CurrencyType.Hard,
            gems,
            screen,
            ItemCategory.speed_up,
            GetAirplaneName(airplane.AirplaneId)
        );
        if (gems > 0)
            SkipByHardCurrencySignal.Dispatch();
    }
}
