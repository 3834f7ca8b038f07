using Quillmoor.Scripts;
using static Pilot.Players.Sight;

namespace Pilot.Players;

/// <summary>Something that cash can buy now or later.</summary>
/// <param name="Gain">What it seems to add to a minute's income.</param>
internal sealed record Wish(object Thing, UpgradePriceValues Price, double Gain, bool NeedsBuilder, Func<bool> Buy)
{
    public double Dollars { get; } = Price.Currencies?.GetValueOrDefault(CurrencyType.Soft) ?? 0;

    public IEnumerable<eWarehouseResourceType> MissingGoods =>
        Price
            .Resources?.Where(need => need.Value > 0 && !Get<WarehouseResourcesModel>().CanSpend(need.Key, need.Value))
            .Select(need => need.Key)
        ?? [];

    public bool LacksOnlyCash => (!NeedsBuilder || Builders.CanUseBuilder) && !MissingGoods.Any();
}

/// <summary>All that the windows offer for cash, each with the order that its button gives.</summary>
internal static class Wishes
{
    // Rough shares of an income, as somebody guesses them who compares the numbers in the windows.
    private const double OfAPart = 0.012,
        OfARoom = 0.15,
        OfAStep = 0.002;

    public static List<Wish> All() =>
        [.. Owned.Where(airplane => !airplane.IsCargo && GateOf(airplane) != null).SelectMany(Aboard).Concat(Buildings()).OfType<Wish>()];

    public static bool Serves(this Wish wish, AMissionStrategy mission) =>
        (mission.MissionType, wish.Thing) switch
        {
            (eMissionType.BuildGate, GateUpgradable gate) => !gate.IsGatePurchased,
            (eMissionType.UpgradeGate, GateUpgradable gate) => gate.ID == mission.GateId,
            (eMissionType.UpgradeAirport, AirportUpgradable airport) => airport.ID == mission.AirportId,
            (eMissionType.UpgradeSafeDeposit, DepositUpgradable) => true,
            (eMissionType.BuildFacilityInPlane, FacilityData room) => wish.NeedsBuilder
                && room.AirplaneOwner == mission.AirplaneType
                && room.FacilityType == mission.TargetFacility,
            (eMissionType.UpgradeFacilityAnyPlane, FacilityData room) => room.FacilityType == mission.TargetFacility,
            _ => false,
        };

    private static IEnumerable<Wish?> Aboard(AirplaneData airplane) =>
        airplane.Facilities.SelectMany(room => InRoom(room, Math.Max(100, IncomeOf(airplane))));

    private static IEnumerable<Wish> InRoom(FacilityData room, double income)
    {
        var orders = Get<FacilityOrders>();
        if (room.PurchaseType == ePurchaseType.AvailableToPurchase && orders.EnergyFits(room, room.RequiredEnergy))
            yield return new(room, FacilityOrders.PriceToBuild(room), income * OfARoom, NeedsBuilder: true, () => orders.Build(room));
        if (room.PurchaseType != ePurchaseType.Purchased)
            yield break;
        foreach (var (place, part) in room.Upgrades.Index())
            if (!part.IsMaxRank && orders.EnergyFits(room, FacilityOrders.EnergyOfNextRank(part)))
                yield return new(
                    room,
                    part.GetPriceByRank(part.CurrentRank, true),
                    income * OfAPart,
                    false,
                    () => orders.Upgrade(room, place)
                );
        foreach (var (place, crew) in room.CrewRequired.Crews.Index())
            if (!room.CrewRequired.IsCrewMemberHired(place))
                yield return new(crew, Cashier.Price(crew.Price), income * OfARoom, false, () => orders.Hire(room, place));
        if (FacilityOrders.OffersAutocollect(room) && !room.AutomatedCollectionUnlocked && room.AutomatedCollectionPrice > 0)
            yield return new(
                orders,
                Cashier.Price(room.AutomatedCollectionPrice),
                income * OfAPart,
                false,
                () => orders.BuyAutocollect(room)
            );
    }

    private static IEnumerable<Wish?> Buildings()
    {
        var (gates, map, safe, warehouse) = (Gates, Map, Get<DepositModel>(), Get<WarehouseModel>());
        foreach (var gate in gates.Gates)
            yield return gate.PurchaseType == ePurchaseType.AvailableToPurchase
                ? new(gate, gates.GetUnlockPrice(gate), Income * OfARoom, NeedsBuilder: true, () => gates.StartGateBuilding(gate))
                : Step(
                    gate,
                    rank => rank ? gates.GetRankUpgradePrice(gate) : gates.GetLevelUpgradePrice(gate),
                    rank => rank ? gates.StartRankUpgrade(gate) : gates.StartLevelUpgrade(gate)
                );
        foreach (var airport in map.GetPurchasedAirports().Where(IsWorthIt))
            yield return Step(
                airport,
                rank => rank ? map.GetRankUpgradePrice(airport) : map.GetLevelUpgradePrice(airport),
                rank => rank ? map.StartRankUpgrade(airport) : map.StartLevelUpgrade(airport)
            );
        yield return Step(safe.GetDepositData(), _ => safe.GetUpgradePrice(), _ => safe.TryUpgrade());
        foreach (
            var store in warehouse
                .GetWarehouseItemsList()
                .Where(store => BuysEverything || Get<WarehouseResourcesModel>().IsWarehouseFull(store.ResourceType))
        )
            yield return Step(store, _ => warehouse.GetUpgradePrice(store), _ => warehouse.TryUpgrade(store));
    }

    /// <summary>At the last level, for a mission that wants him to spend, also what he has no use for.</summary>
    private static bool BuysEverything =>
        Get<AccountLevelModel>().IsMaxLevel && Goals.Any(goal => goal.MissionType == eMissionType.SpendMoney);

    private static bool IsWorthIt(AirportUpgradable airport) =>
        BuysEverything && !airport.IsHeadquarter
        || Gates.Gates.Exists(gate => gate.DestinationAirportId == airport.ID)
        || Goals.Any(goal => goal.MissionType == eMissionType.UpgradeAirport && goal.AirportId == airport.ID);

    /// <summary>The next level of a building, or its next rank.</summary>
    private static Wish? Step(UpgradableData building, Func<bool, UpgradePriceValues?> price, Func<bool, bool> buy)
    {
        bool isRank = building.UpgradeStatus == eUpgradeStatus.Rank;
        return
            building is { PurchaseType: ePurchaseType.Purchased, UpgradeState: eUpgradeState.Finished, IsMaxRank: false }
            && price(isRank) is { } asked
            ? new(building, asked, Income * OfAStep, NeedsBuilder: isRank, () => buy(isRank))
            : null;
    }
}
