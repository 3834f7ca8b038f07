using Platform.Ads;
using Quillmoor.Scripts;
using static Pilot.Players.Sight;

namespace Pilot.Players;

/// <summary>What every player does without thinking, whenever he looks. A new feature adds its line to <see cref="All"/>.</summary>
internal static class Habits
{
    public static readonly Action[] All =
    [
        TakeGift,
        WelcomeAirplane,
        CloseWindows,
        CollectBuildings,
        TapBubbles,
        ClaimMissions,
        Celebrate,
        GreetGuest,
        OpenSuitcases,
        RaiseAirplanes,
        HireBuilder,
        Timetable.FillGates,
        Timetable.Spread,
    ];

    public static void TakeGift() => (Get<IWindowsModel>().GetOpenWindows(WindowLayers.Popup) as WelcomeBackBase)?.Confirm();

    /// <summary>A new airplane celebrates until its button has been pressed.</summary>
    private static void WelcomeAirplane() =>
        (Get<IWindowsModel>().AtRest(typeof(NewAirplanePopUp)) as NewAirplanePopUp)?.OnContinueButtonHandler();

    /// <summary>Takes what an absence has earned, without a video, and whatever else a window pays when it closes.</summary>
    public static void CloseWindows()
    {
        if (Get<IWindowsModel>().GetOpenWindows([WindowLayers.All])?.Values.Any(window => window != null) == true)
            Get<CloseWindowSignal>().Dispatch(WindowLayers.All);
    }

    private static void CollectBuildings()
    {
        foreach (
            var work in Builders
                .AllBuilders.Select(builder => builder.Target)
                .Where(work => work?.UpgradeState == eUpgradeState.Ready)
                .ToArray()
        )
            Get<FinishConstructionSignal>().Dispatch(new() { BuilderUser = work! });
    }

    private static void TapBubbles()
    {
        var income = Get<FacilityIncome>();
        foreach (var room in Owned.SelectMany(airplane => airplane.Facilities))
            if (room.ManualIncomeCapacity > 0 && Cash + room.ManualIncomeCapacity <= Safe)
                income.Collect(room);
    }

    private static void ClaimMissions() => Missions.ClaimAll();

    /// <summary>Claims the festival's goals, and the rewards of the steps that they reach. He buys neither points nor the pass.</summary>
    public static void Celebrate()
    {
        var (festival, goals) = (Get<BattlePassModel>(), Get<EventMissionsModel>());
        if (festival.Status < TleStatus.Event)
            return;
        foreach (var goal in goals.ActiveMissions)
            if (!goals.AddMissionReward(goal) && !goal.IsMissionCompleted())
                WorkOn(goal.MissionType);
        if (festival.GetRewardsToTake() is [var next, ..])
            festival.TakeReward(next.Step, next.Type);
    }

    /// <summary>He is at the headquarters, even if they are not built for him, and takes each famous guest's gift.</summary>
    public static void GreetGuest()
    {
        var guest = Get<VipPassengerModel>();
        guest.CanArrive = true;
        if (guest.VipPassengerCreated)
            guest.Collect(guest.Offer, "");
        guest.OnVipPassengerActionStarted();
    }

    /// <summary>Most goals come by themselves. These two take the gift, and a gem for the end of a flight.</summary>
    private static void WorkOn(eMissionType goal)
    {
        var skips = Get<PlanePhaseSkip>();
        if (goal == eMissionType.OpenTotalSuitcases)
            Get<ShopManager>().Buy(nameof(eLootBoxTypes.Free));
        else if (
            goal == eMissionType.SkipProcess
            && Get<PlayerMoneyModel>().CanSpend(CurrencyType.Hard, 1)
            && Owned.FirstOrDefault(airplane => airplane.CanSkipFlight() && skips.Price(airplane) == 1) is { } landing
        )
            skips.TrySkipFlight(landing);
    }

    private static void OpenSuitcases()
    {
        var shop = Get<Assortment>();
        if (
            shop.Offered(SectionType.Suitcase)
                .Find(suitcase =>
                    suitcase.Payment?.CurrencyType == CurrencyType.Keys
                    && suitcase.CustomData.Id != nameof(eLootBoxTypes.CardsOnly)
                    && CanPay(suitcase)
                ) is
            { } next
        )
            Get<ShopManager>().TryPurchase(next);
    }

    private static void RaiseAirplanes()
    {
        if (Owned.Where(airplane => GateOf(airplane) != null && Fleet.CanRankUpAirplane(airplane.AirplaneType)).MaxBy(IncomeOf) is { } best)
            Get<AirplaneUpgradeSignal>().Dispatch(best.AirplaneType);
    }

    /// <summary>One lasts longer than a short visit.</summary>
    public static void WatchVideo()
    {
        var booster = Get<RevenueBoosterModel>();
        if (booster.IsBoosterWorks() || !booster.IsCanWatchVideo() || !Get<AdvertisingModel>().IsRewardedVideoReady())
            return;
        Get<AdNetwork>().NextAnswer = AdAnswer.Watched;
        booster.StartWatchVideo(null);
    }

    /// <summary>All gems are saved for the next builder who stays.</summary>
    private static void HireBuilder()
    {
        if (Get<Assortment>().Offered(SectionType.Builders).Find(offer => offer.ID.StartsWith("Builder") && CanPay(offer)) is { } builder)
            Get<ShopManager>().TryPurchase(builder);
    }

    private static bool CanPay(APurchase product) =>
        product.Payment is { CurrencyType: { } currency } payment
        && Get<PlayerMoneyModel>().CanSpend(currency, payment.Amount ?? 0)
        && Get<Assortment>().CanBuy(product);
}
