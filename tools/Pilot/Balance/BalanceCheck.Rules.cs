/*
 * Holds the rules that tie the balance tables to one another and to the game's own content.
 * CheckBuildings, CheckAirplanes, CheckSuitcases and CheckMissions each cover one area and share
 * small helpers for ranks, formulas and sequences. Rows reads the rows under a key; Table gives,
 * under the same key, the content they are compared with. Conditions go to Expect and its
 * relatives with the key of the table to blame, so a check does not stop at its first fault.
 */
using Core.Enums;

namespace Pilot;

internal sealed partial class BalanceCheck
{
    private static readonly eAirplaneType[] AllAirplanes = Enum.GetValues<eAirplaneType>();

    /// <summary>Those of the first version. Saves keep the levels of all airplanes by their place in the table.</summary>
    private static readonly IEnumerable<eAirplaneType> FirstAirplanes = Enumerable
        .Range(0, 14)
        .Concat(Enumerable.Range(99, 5))
        .Select(id => (eAirplaneType)id);

    // ---- gates, airports, safe and warehouse

    private void CheckBuildings()
    {
        // The airports on the map are the measure for both airport tables and for the default
        // destinations of gates.
        int[] airports =
        [
            .. Table<MapRegionsInfo>("AirportsEnv").MapRegions.SelectMany(region => region.Airports).Select(airport => airport.ID),
        ];
        ExpectRows(
            "GatesEnv",
            Rows<GateItem>("GatesEnv").Select(gate => gate.Index),
            Table<GatesInfo>("GatesEnv").Gates.Select(gate => gate.ID)
        );
        ExpectRows("AirportsEnv", Rows<AirportItem>("AirportsEnv").Select(airport => airport.Index), airports);
        ExpectRows("AirportsUpgradeEnv", Rows<AirportUpgradeItem>("AirportsUpgradeEnv").Select(airport => airport.AirportIndex), airports);
        ExpectRows(
            "WarehouseEnv",
            Rows<WarehouseItem>("WarehouseEnv").Select(store => store.ResourceTypeParsed),
            Table<WarehouseConfig>("WarehouseEnv").Table.Keys
        );
        foreach (var gate in Rows<GateItem>("GatesEnv"))
        {
            // Besides the airports' ids, -1 is accepted as a destination.
            ExpectKnown("GatesEnv", $"Gate {gate.Index}", [gate.DefaultDestinationID], "AirportsEnv", [-1, .. airports]);
            CheckAdvantages("GatesEnv", $"gate {gate.Index}", [.. gate.Advantage, .. gate.LevelAdvantage]);
            // All gates share one table of ranks, so it must be long enough for the gate with the
            // most levels. The same goes for airports below.
            CheckRanks("GateRanksInfoEnv", gate.Levels);
        }
        foreach (var airport in Rows<AirportItem>("AirportsEnv"))
        {
            CheckAdvantages("AirportsEnv", airport.AirportShortName, [.. airport.Advantage, .. airport.LevelAdvantage]);
            CheckRanks("AirportRanksInfoEnv", airport.Levels);
        }
        foreach (var safe in Rows<RemoteDepositeItem>("DepositEnv"))
        {
            CheckCapacity("DepositEnv", safe.CapacityRatioPerRank, safe.CapacityRatioPerLevel);
            // The first box speaks for the whole safe. A safe without boxes gives 0, which asks
            // for no rows at all.
            CheckRanks("DepositRanksInfoEnv", safe.DepositeBoxes.Select(box => box.MaxLevels).FirstOrDefault());
        }
        foreach (var store in Rows<WarehouseItem>("WarehouseEnv"))
        {
            CheckCapacity("WarehouseEnv", store.CapacityRatioPerRank, store.CapacityRatioPerLevel);
            CheckRanks("WarehouseRanksInfoEnv", store.MaxRanks);
        }
        // Only the first row is read, so the table must not be empty. Levels count from 0: a
        // MaxLevel of 50 needs 51 rows.
        int lastLevel = Rows<GlobalExperienceItem>("GlobalExperienceEnv")[0].MaxLevel;
        Expect(
            "AccountLevelsEnv",
            Rows<AccountLevelItem>("AccountLevelsEnv").Length > lastLevel,
            $"needs a row for each level from 0 to {lastLevel}."
        );
        ExpectOnce("BuildersEnv", Rows<BuilderRentInfo>("BuildersEnv").Select(builder => builder.Name));
    }

    /// <summary>
    /// Gates and airports both come through here. Only the two kinds of time set the last argument,
    /// steps; capacities always set it, and the effects of facilities never do.
    /// </summary>
    private void CheckAdvantages(string key, string whose, RemoteAdvantage[] advantages)
    {
        foreach (var advantage in advantages)
            ExpectFormula(
                key,
                $"{advantage.Type} of {whose}",
                advantage,
                advantage.Type is eFacilityAdvantage.ProcessingTime or eFacilityAdvantage.CargoPackageLoadTime
            );
    }

    private void CheckCapacity(string key, params RemoteFormulaData[] formulas) =>
        Array.ForEach(formulas, formula => ExpectFormula(key, "A capacity", formula, steps: true));

    /// <summary>
    /// A row belongs to each step from one rank to the next, so the last rank needs none: 5 ranks
    /// ask for 4 rows, and a single rank for none.
    /// </summary>
    private void CheckRanks(string key, int lastRank) =>
        Expect(key, Rows<RankInfoData>(key).Length >= lastRank - 1, $"needs a row for each rank below {lastRank}.");

    // ---- airplanes

    private void CheckAirplanes()
    {
        // A lookup gives an empty sequence for a class without airplanes, where a dictionary would
        // throw.
        var byClass = AllAirplanes.ToLookup(type => type.GetPlaneClass());
        ExpectRows("AirplanesBaseInfoEnv", Rows<AirplaneBaseInfoItem>("AirplanesBaseInfoEnv").Select(row => row.Airplane), AllAirplanes);
        ExpectRows("AirplanesStarsEnv", Rows<AirplaneStarItem>("AirplanesStarsEnv").Select(row => row.Airplane), AllAirplanes);
        ExpectRows(
            "AirplanesCargoEnv",
            Rows<AirplaneCargoInfoItem>("AirplanesCargoEnv").Select(row => row.Airplane),
            byClass[eAirplaneClass.Cargo]
        );
        ExpectRows(
            "AirplanesRarityInfoEnv",
            Rows<AirplanesRarityItem>("AirplanesRarityInfoEnv").Select(row => row.Rarity),
            Enum.GetValues<eRarityType>()
        );
        // The order of the rows is kept, because the check after the next compares it.
        var levels = Rows<AirplaneLevelItem>("AirplanesLevelsEnv").Select(row => row.Airplane).ToArray();
        ExpectRows("AirplanesLevelsEnv", levels, AllAirplanes);
        // ExpectRows above looks at which airplanes have rows; this looks at where they stand. The
        // first 19 rows must be the ids 0 to 13 and then 99 to 103, in that order. Rows behind
        // them may stand in any order, so a new airplane is added at the end and its id does not
        // matter.
        Expect(
            "AirplanesLevelsEnv",
            levels.Take(FirstAirplanes.Count()).SequenceEqual(FirstAirplanes),
            "has another order than before, and saves go by it: a new airplane comes last."
        );
        // Each passenger airplane has a facilities table of its own, with a key made from its enum
        // name.
        foreach (var type in byClass[eAirplaneClass.Passengers])
            CheckFacilities($"{type}FacilitiesEnv");
    }

    private void CheckFacilities(string key)
    {
        var rows = Rows<FacilitiesData>(key);
        var authored = Table<AirplaneFacilitiesInfo>(key).Facilities;
        // Each facility becomes a line of text, so that its type, index, number of parts and size
        // of crew are compared in one go, as in "Seats 0 with 3 parts and a crew of 2". The index
        // counts from 0 among rows of the same type, in the order of the table. A row without a
        // crew counts as 0.
        ExpectRows(
            key,
            rows.GroupBy(row => row.FacilityType)
                .SelectMany(kind => kind.Select((row, index) => Describe(kind.Key, index, row.FacilityItem.Count, row.Crew?.Count ?? 0))),
            authored.Select(facility =>
                Describe(facility.FacilityType, facility.Index, facility.Upgrades.Length, facility.CrewRequired.MaxCrewMembersCount)
            )
        );
        // The advantages of all parts of a row are put together before they are grouped, so a
        // group shows how often one effect occurs in the whole facility.
        foreach (var row in rows)
        foreach (var effects in row.FacilityItem.SelectMany(part => part.Advantage).GroupBy(advantage => advantage.Type))
        {
            // Effects of the same type add up over the parts. That suits other effects, but a
            // duration of 10 on two parts would become 20, so a time may occur only once in a
            // facility.
            bool isTime = effects.Key is eFacilityAdvantage.ProcessingTime or eFacilityAdvantage.GenerationCycleDuration;
            Expect(key, !isTime || effects.Count() == 1, $"{effects.Key} of {row.FacilityType} stands on several parts, which are summed.");
            // Each formula is checked by itself, also where the rule above has failed.
            foreach (var effect in effects)
                ExpectFormula(key, $"{effect.Type} of {row.FacilityType}", effect, steps: false);
        }

        static string Describe(eFacilityType type, int index, int parts, int crew) =>
            $"{type} {index} with {parts} parts and a crew of {crew}";
    }

    // ---- suitcases and missions

    private IEnumerable<int> Fillings => Rows<RemoteLootBoxVariationItem>("LootBoxVariationsEnv").Select(filling => filling.VariationID);

    private void CheckSuitcases()
    {
        // One list for all rows together: it is enough if any row names the airplane. Names are
        // compared exactly, so one in another case counts as missing.
        var dropped = Rows<RemoteLootBoxConfigItem>("LootBoxConfigEnv").SelectMany(row => row.AirplaneWhiteList);
        foreach (var name in Enum.GetNames<eAirplaneType>().Except(dropped))
            Expect("LootBoxConfigEnv", false, $"AirplaneWhiteList lacks {name}, so no suitcase brings its cards.");
        var sequences = Rows<RemoteLootBoxSequenceItem>("LootBoxSequencesEnv");
        ExpectOnce("LootBoxVariationsEnv", Fillings);
        // References run from chests to sequences to fillings. This checks the second step and the
        // loop below the first, so each id can be followed to its end.
        CheckSequences("LootBoxSequencesEnv", "LootBoxVariationsEnv", Fillings);
        // Here too -1 is accepted, in any of the chest's three kinds of reference.
        foreach (var chest in Rows<RemoteLootBoxChestItem>("LootBoxChestsEnv"))
            ExpectKnown(
                "LootBoxChestsEnv",
                chest.Name,
                [chest.StartSequenceID, chest.CargoSequenceID, .. chest.BagSequenceIDs],
                "LootBoxSequencesEnv",
                [-1, .. sequences.Select(sequence => sequence.SequenceID)]
            );
    }

    /// <summary>
    /// Serves suitcases and both lists of missions. Whatever table the key names, its rows are read
    /// as RemoteLootBoxSequenceItem, of which only SequenceID and Variations are used; a table
    /// passed here must have both.
    /// </summary>
    private void CheckSequences(string key, string otherKey, IEnumerable<int> known)
    {
        ExpectOnce(key, Rows<RemoteLootBoxSequenceItem>(key).Select(sequence => sequence.SequenceID));
        foreach (var sequence in Rows<RemoteLootBoxSequenceItem>(key))
            ExpectKnown(key, $"Sequence {sequence.SequenceID}", sequence.Variations, otherKey, known);
    }

    private void CheckMissions()
    {
        CheckMissionsList("FullMissionsListEnv", "MissionsSequencesEnv");
        CheckMissionsList("EventMissionsListEnv", "EventMissionsSequencesEnv");
        foreach (var chapter in Rows<MissionsSequenceItem>("MissionsSequencesEnv"))
        {
            // The suitcase at a chapter's end is named by its filling directly, not through a
            // sequence, so it is looked up among the variations.
            ExpectKnown(
                "MissionsSequencesEnv",
                $"Chapter {chapter.SequenceID}",
                [chapter.SuitcaseVariationId],
                "LootBoxVariationsEnv",
                Fillings
            );
            ExpectOnce("MissionsSequencesEnv", chapter.Variations); // or a restart loses one
        }
        Array.ForEach(Rows<FullMissionsListItem>("FullMissionsListEnv"), CheckConditions);
        // A festival refers to a whole sequence of event missions, so its id is sought among the
        // sequences and not among the missions.
        var days = Rows<EventMissionsSequenceItem>("EventMissionsSequencesEnv").Select(day => day.SequenceID);
        foreach (var festival in Rows<RemoteBattlePassMain>("BattlePassMainEnv"))
            ExpectKnown("BattlePassMainEnv", "MissionsSequenceID", [festival.Info.MissionsSequenceID], "EventMissionsSequencesEnv", days);
    }

    private void CheckMissionsList(string key, string sequencesKey)
    {
        // Rows with an empty MissionType are no missions: their ids may repeat, but a sequence
        // that names one is reported.
        var missions = Array.FindAll(Rows<MissionsListRow>(key), row => row.MissionType != "");
        ExpectOnce(key, missions.Select(mission => mission.ID));
        CheckSequences(sequencesKey, key, missions.Select(mission => mission.ID));
        // Both lists of missions share this table of descriptions. Except yields each kind once,
        // so ten missions of an undescribed kind make one fault.
        var described = Rows<MissionInfo>("MissionsInfoEnv").Select(info => $"{info.MissionType}");
        foreach (var kind in missions.Select(mission => mission.MissionType).Except(described))
            Expect("MissionsInfoEnv", false, $"has no row for {kind}.");
    }

    /// <summary>
    /// Gets every row of the list, also those without a type; an empty condition passes all the
    /// checks below.
    /// </summary>
    private void CheckConditions(FullMissionsListItem row)
    {
        const string Key = "FullMissionsListEnv";
        // Airports open by themselves, and the cards of an airplane picked by chance may take a week.
        Expect(
            Key,
            row.MissionType is not (nameof(eMissionType.UnlockAirport) or nameof(eMissionType.ReachRankForPlane)),
            $"Mission {row.ID} may never end: {row.MissionType}."
        );
        // Conditions hold their value as text, so indexes are turned into text and enums into
        // their names before they are compared.
        Check<eMissionAirportConditionType>(row.Condition.Airport, Rows<AirportItem>("AirportsEnv").Select(airport => $"{airport.Index}"));
        Check<eMissionGateConditionType>(row.Condition.Gate, Rows<GateItem>("GatesEnv").Select(gate => $"{gate.Index}"));
        Check<eMissionResourceConditionType>(row.Condition.Resource, Enum.GetNames<eWarehouseResourceType>());
        Check<eMissionAirplaneConditionType>(row.Condition.Airplane, Enum.GetNames<eAirplaneType>());
        Check<eMissionFacilityConditionType>(row.Condition.Facility, Enum.GetNames<eFacilityType>());

        // TKind lists the condition types that one sort of thing allows, and things holds the
        // values that a condition may name.
        void Check<TKind>(Item condition, IEnumerable<string> things)
            where TKind : struct, Enum
        {
            // An empty type means no condition. Any other must match a name of TKind exactly,
            // including its case.
            Expect(
                Key,
                condition.Type == "" || Enum.IsDefined(typeof(TKind), condition.Type),
                $"Mission {row.ID}: no condition is called \"{condition.Type}\"{Spelling.Hint(condition.Type, Enum.GetNames<TKind>())}"
            );
            // Only "Hardcoded" names a certain thing: for an airport, the value "7" needs a row
            // with index 7. With other types the value is not looked at.
            Expect(
                Key,
                condition.Type != "Hardcoded" || things.Contains(condition.Value),
                $"Mission {row.ID} names \"{condition.Value}\", which does not exist."
            );
        }
    }
}
