namespace Quillmoor.Scripts;

public sealed class FleetTests : HubTests
{
    private const eAirplaneType One = eAirplaneType.Airplane1;

    private static AirplaneData First => Hub.Fleet[One];
    private static AirplaneStarsModel Stars => Playing.Get<AirplaneStarsModel>();
    private static IncomeModel Income => Playing.Get<IncomeModel>();

    [Fact]
    public void A_flight_goes_on_after_a_restart()
    {
        Play.Until(Hub.Assign(One), eAirplaneStatus.OnWay, eAirplaneDestination.ToAirport);
        First.AirplaneCargoData.CargoLoaded = 3;
        Play.Seconds(10);
        Play.Restart();
        Assert.Equal((eAirplaneSchedulePhase.Flight, 3), (First.Phase, First.AirplaneCargoData.CargoLoaded));
        Assert.InRange(Hub.Fleet.GetFlightSpentTime(0), 9, 45);
    }

    [Fact]
    public void Enough_cards_buy_an_airplane_and_the_rest_are_kept()
    {
        const eAirplaneType type = eAirplaneType.Airplane3;
        Hub.Fleet.AddAirplaneUnlockCards(type, Hub.Fleet.GetNeededUnlockCards(type) - 1, out _);
        Assert.False(Hub.Fleet[type].IsPurchased);
        Hub.Fleet.AddAirplaneUnlockCards(type, 3, out _);
        Play.Restart();
        Assert.Equal(
            (true, 2, 2),
            (Hub.Fleet[type].IsPurchased, Hub.Fleet[type].GetUnlockCards(), Hub.Fleet.PurchasedAirplanesCount.Value)
        );
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(1, 0)]
    [InlineData(0, 1)]
    public void A_level_takes_cards_and_tokens_or_nothing(int cardsShort, int tokensShort)
    {
        var had = (
            Cards: Stars.GetCardsValueForAirplaneUpgrade(One) - cardsShort,
            Tokens: Stars.GetTokensValueForAirplaneUpgrade(One) - tokensShort
        );
        First.AddUnlockCards(had.Cards);
        Hub.Money.AddCurrency(CurrencyType.Token, had.Tokens - Hub.Money.GetCurrencyAmount(CurrencyType.Token));
        Playing.Get<AirplaneUpgradeSignal>().Dispatch(One);
        Assert.Equal(
            cardsShort + tokensShort == 0 ? (2, 0, 0) : (1, had.Cards, had.Tokens),
            (First.Level, First.GetUnlockCards(), (int)Hub.Money.GetCurrencyAmount(CurrencyType.Token))
        );
        Assert.Equal(Stars.GetAirplaneTicketMultiplier(One), First.GetTicketMultiplier());
    }

    [Fact]
    public void A_freighter_that_gains_a_level_in_flight_keeps_the_time_it_has_flown()
    {
        Hub.Fleet.MaxCardsForAllAirplanes();
        Hub.Money.AddCurrency(CurrencyType.Token, 1e6);
        var freighter = Hub.Fleet[eAirplaneType.Airplane100];
        freighter.AirplaneAirport.SetStatus(eAirplaneStatus.OnWay);
        Play.Seconds(5);
        float before = freighter.GetAirplaneFlightTime();
        for (int tries = 0; tries < 12; tries++)
            Playing.Get<AirplaneUpgradeSignal>().Dispatch(freighter.AirplaneType);
        Assert.NotEqual(before, freighter.GetAirplaneFlightTime());
        Assert.Equal(
            (AirplaneStarsModel.MaxAirplaneLevel, 0, 5f),
            (freighter.Level, freighter.GetUnlockCards(), Hub.Fleet.GetFlightSpentTime(freighter.AirplaneId))
        );
    }

    [Fact]
    public void Stars_raise_the_tickets_and_are_news_only_once()
    {
        var steps = Stars.AirplanesLevelConfig.AirplanesStars[One];
        int told = 0,
            between = (int)(steps[2].RequiredXP + steps[3].RequiredXP) / 2;
        Stars.OnStarRecieved.Add(_ => told++);
        Stars.UpdateExperience(One, between);
        Stars.UpdateExperience(One, between);
        Assert.Equal(
            (2, 0.5f, steps[2].TicketMiltiplier, 1),
            (Stars.GetAirplaneStars(One), Stars.GetAirplaneStarsProgress(One), First.GetTicketMultiplier(), told)
        );

        First.FacilitiesInfo.UnlockFacilities();
        First.FacilitiesInfo.MaxUpgradeFacilities();
        Play.Restart();
        Assert.Equal(AirplaneStarsModel.MaxAirplaneStars, Stars.GetAirplaneStars(One));
    }

    [Fact]
    public void The_income_is_a_round_trip_spread_over_its_minutes()
    {
        Assert.Equal(0, Income.TotalIncomePerMinute);
        Hub.Assign(One);
        var (gate, airport) = (Hub.Gate(), Hub.DestinationOf(Hub.Gate()));
        double seconds =
            (gate.GetCurrentBoardingTimeAdvantage() + airport.GetCurrentBoardingTimeAdvantage()) * First.Seats
            + 2 * First.GetAirplaneFlightTime();
        Assert.Equal(Math.Ceiling(2 * First.Seats * airport.BaseTicketPrice * 60 / seconds), Income.TotalIncomePerMinute);
        Assert.True(Income.GetGateIncomePerMinuteNextLevel(0) > Income.GetGateIncomePerMinute(0));
    }

    [Fact]
    public void Instant_cash_stops_at_its_limit_and_names_its_time()
    {
        var cash = Playing.Get<InstantCashModel>();
        Assert.Equal((6000, int.MaxValue), (cash.GetInstantCash(200, 30), cash.GetInstantCash(50_000_000, 480)));
        Assert.True(cash.GetInstantCash(-5, 30) > 0);
        Assert.Equal(["1h30min", "1h", ""], new[] { 90, 60, 0 }.Select(cash.GetLocalizedTime));
    }

    [Theory]
    [InlineData(eAirplaneStatus.Boarding, eAirplaneDestination.ToAirport)]
    [InlineData(eAirplaneStatus.OnWay, eAirplaneDestination.ToAirport)]
    [InlineData(eAirplaneStatus.Boarding, eAirplaneDestination.ToHeadquarter)]
    [InlineData(eAirplaneStatus.OnWay, eAirplaneDestination.ToHeadquarter)]
    public void An_airplane_is_home_when_it_was_said_to_be(eAirplaneStatus status, eAirplaneDestination leg)
    {
        Play.Until(Hub.Assign(One), status, leg);
        Play.Seconds(5);
        var answer = new AirplaneFlightTimeData(One);
        Playing.Get<CalculateAirplaneFlightDataSignal>().Dispatch(answer);
        double asked = Time.Now;
        Play.Until(() => Hub.Fleet.CompletedFlightCount == 2);
        Assert.Equal(answer.TimeLeftBeforeRuturn, Time.Now - asked, 1.5);
    }

    [Fact]
    public void A_trophy_road_pays_a_step_once_and_only_when_it_is_reached()
    {
        var road = new AirplaneTrophyRoadInfo(One);
        road.SetRemoteConfig(
            new RemoteAirplaneTrophyRoadInfo
            {
                AirplaneType = One,
                Data =
                [
                    new()
                    {
                        Step = 1,
                        PointsRequired = 1,
                        RewardType = "hard",
                        RewardQuantity = 5,
                    },
                    new()
                    {
                        Step = 2,
                        PointsRequired = 50,
                        RewardType = "hard",
                        RewardQuantity = 9,
                    },
                ],
            }
        );
        Playing.Get<ConfigsHolderModel>().SetAirplaneTrophyConfig(road);
        var trophies = Playing.Get<AirplaneTrophyService>();
        var row = First.FacilitiesInfo.Facilities[0];
        row.Upgrades[0].Upgrade();
        row.OnFacilityUpgraded(0);
        Assert.Equal((1, false), (trophies.GetAvailableStepsWithReward(One), trophies.IsTrophyRoadComplete(One)));
        double gems = Hub.Gems;
        foreach (int step in new[] { 1, 1, 2 })
            trophies.ApplyReward(First, step, Playing.Get<InputManager>().Transform);
        Assert.Equal((gems + 5, 0), (Hub.Gems, trophies.GetAvailableStepsWithReward(One)));
    }
}
