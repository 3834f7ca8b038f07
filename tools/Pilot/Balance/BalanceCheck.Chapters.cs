/*
 * Goes through the chapters in the order of their table, as a player would, and reports missions
 * that cannot be finished with what the player has by then. CheckChapters carries two things from
 * chapter to chapter: the level reached and the set of airplanes owned. For each mission,
 * CheckReach narrows gates, airports, airplanes and facilities to those its condition allows, and
 * compares ParameterX with the most they permit. A fault goes to Expect and the walk goes on.
 */
using Core.Enums;
using static Quillmoor.Scripts.eMissionType;

namespace Pilot;

// Only chapters lead to new levels: one that asks for more than there is at its beginning ends the game.
internal sealed partial class BalanceCheck
{
    private void CheckChapters()
    {
        const string Key = "MissionsSequencesEnv";
        var missions = Rows<FullMissionsListItem>("FullMissionsListEnv").Where(row => row.MissionType != "");
        var owned = Rows<AirplaneBaseInfoItem>("AirplanesBaseInfoEnv")
            .Where(row => row.PurchaseType == ePurchaseType.Purchased)
            .Select(row => row.Airplane)
            .ToHashSet();
        // With this start the first chapter must have MinPlayerLevel 1; if its MaxPlayerLevel is
        // 3, the second must begin at 3.
        int level = 1;
        foreach (var chapter in Rows<MissionsSequenceItem>(Key))
        {
            Expect(
                Key,
                chapter.MinPlayerLevel == level,
                $"Chapter {chapter.SequenceID} must begin at level {level}, where the one before ends."
            );
            foreach (var mission in missions.Where(row => chapter.Variations.Contains(row.ID)))
                CheckReach(mission, chapter, owned);
            // This stands after the missions because the suitcase comes at the chapter's end: its
            // airplanes count only from the next chapter on.
            owned.UnionWith(AirplanesIn(chapter.SuitcaseVariationId));
            // Taken from the table even if the chapter began at a wrong level, so that one gap
            // does not put all later chapters at fault.
            level = chapter.MaxPlayerLevel;
        }
        // By now the set holds the airplanes owned at the start and those of all suitcases, so
        // what remains can be had from neither.
        foreach (var type in AllAirplanes.Where(type => type.GetPlaneClass() == eAirplaneClass.Passengers).Except(owned))
            Expect("LootBoxVariationsEnv", false, $"No chapter ends with a suitcase that holds enough cards for {type}.");
    }

    private void CheckReach(FullMissionsListItem mission, MissionsSequenceItem chapter, HashSet<eAirplaneType> owned)
    {
        void Need(bool holds, string what) =>
            Expect("FullMissionsListEnv", holds, $"Mission {mission.ID} cannot end in chapter {chapter.SequenceID}: {what}.");

        // The level at the chapter's beginning is the one that counts, since a mission may not
        // rely on levels that the chapter itself brings.
        var (aim, level) = (mission.Condition, chapter.MinPlayerLevel);
        var gates = Named(Rows<GateItem>("GatesEnv"), aim.Gate, gate => gate.Index).Where(gate => gate.Unlock.AccountLevel <= level);
        var airports = Named(Rows<AirportItem>("AirportsEnv"), aim.Airport, airport => airport.Index)
            .Where(airport => airport.Unlock.AccountLevel <= level);
        var airplanes = Named(owned, aim.Airplane, type => type);
        // Airplanes of other classes drop out here: facilities and total stars are counted for
        // passenger airplanes only.
        var airliners = airplanes.Where(type => type.GetPlaneClass() == eAirplaneClass.Passengers);
        var facilities = airliners.Select(type =>
            Named(Rows<FacilitiesData>($"{type}FacilitiesEnv"), aim.Facility, row => row.FacilityType)
        );
        Need(gates.Any(), $"gate {aim.Gate.Value} opens later");
        Need(airports.Any(), $"airport {aim.Airport.Value} opens later");
        Need(airplanes.Any(), $"{aim.Airplane.Value} comes later");
        // Without any airliner this holds, so a mission for another class of airplane is not
        // blamed for lacking a facility.
        Need(!airliners.Any() || facilities.Any(rows => rows.Any()), $"no airplane has {aim.Facility.Value}");
        // Null stands for no known limit: either the type is not in the enum or MostOf has no case
        // for it. Then ParameterX is not judged.
        int? most = Enum.TryParse(mission.MissionType, out eMissionType kind) ? MostOf(kind) : null;
        Need(most == null || mission.ParameterX <= most, $"{kind} asks for {mission.ParameterX}, and there are only {most}");

        // Where the game picks one of several things, the least of them is the limit: with gates
        // of 5 and 3 levels, UpgradeGate may ask for 3. Where progress on all airliners adds up,
        // the limit is a sum. The nullable Min gives null for an empty list, so a mission already
        // reported for having no gate or airport gets no second fault here.
        int? MostOf(eMissionType kind) =>
            kind switch
            {
                ReachPlayerLevel => level,
                CollectKeys => 0, // only missions that have ended are sure to bring any
                UpgradeGate => gates.Min(gate => (int?)gate.Levels),
                UpgradeAirport => airports.Min(airport => (int?)airport.Levels),
                UpgradeSafeDeposit => Rows<RemoteDepositeItem>("DepositEnv")
                    .SelectMany(safe => safe.DepositeBoxes)
                    .Min(box => (int?)box.MaxLevels),
                GetStarsForPlane => AirplaneStarsModel.MaxAirplaneStars,
                ReachTotalStars => AirplaneStarsModel.MaxAirplaneStars * airliners.Count(),
                FullUpgradeFacilities => facilities.Sum(rows => rows.Count(row => row.FacilityType != eFacilityType.Cockpit)),
                BuildFacilityInPlane => facilities.Min(rows => (int?)rows.Count()),
                UpgradeFacilityInPlane => facilities.Min(rows => (int?)rows.Sum(UpgradesOf)),
                UpgradeFacilityAnyPlane => facilities.Sum(rows => rows.Sum(UpgradesOf)),
                _ => null,
            };
    }

    /// <summary>The one that a condition names; all, where it leaves the choice to the game.</summary>
    private static IEnumerable<T> Named<T>(IEnumerable<T> things, Item condition, Func<T, object> nameOf) =>
        things.Where(thing => condition.Type != "Hardcoded" || $"{nameOf(thing)}" == condition.Value);

    /// <summary>As missions count them: parts begin at rank 1, and a row of seats counts one more.</summary>
    private static int UpgradesOf(FacilitiesData facility) =>
        facility.FacilityItem.Sum(part => part.Levels - 1) + (facility.FacilityType == eFacilityType.Seats ? 1 : 0);

    /// <summary>Those of which a suitcase holds as many cards as open an airliner.</summary>
    private IEnumerable<eAirplaneType> AirplanesIn(int filling) =>
        Rows<RemoteLootBoxVariationItem>("LootBoxVariationsEnv")
            .Where(row => row.VariationID == filling)
            .SelectMany(row => row.Info, (_, slot) => slot.Card)
            .Where(cards =>
                cards.RandomType == eLootBoxRandomTypes.ContentList
                && Rows<AirplanesRarityItem>("AirplanesRarityInfoEnv")
                    .Any(row => row.Rarity == cards.Rarity && row.CardsToUnlock.Passenger <= cards.Count)
            )
            .Select(cards => cards.PlaneCardID);
}
