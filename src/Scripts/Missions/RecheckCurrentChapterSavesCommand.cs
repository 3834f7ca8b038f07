/*
 * Brings the saved chapter, its queue and its running missions into line with the player's level
 * and the mission tables. Execute first compares the chapter with the level, which may keep it,
 * move to another or repair it in place; a kept chapter is then compared with its table row. Cargo
 * requests at airports are cleaned after that, because they are judged by the running missions
 * that the earlier steps may have dropped. The steps change the save of MissionsModel directly,
 * and SaveData stores it at the end.
 */
namespace Quillmoor.Scripts;

using Chapter = Missions.Sequence;

/// <summary>Tables change between two runs, and levels in ways that no chapter foresaw. At each start this makes sure that
/// the saved chapter fits both, and can be finished.</summary>
public sealed class RecheckCurrentChapterSavesCommand : Command
{
    /// <summary>So many missions are played again when a chapter has too few left to reach its level.</summary>
    private const int ReopenedMissions = 6;

    [Inject]
    public MissionsModel MissionsModel { get; set; }

    [Inject]
    public GatesModel GatesModel { get; set; }

    [Inject]
    public MapModel MapModel { get; set; }

    [Inject]
    public AccountLevelModel AccountLevelModel { get; set; }

    private MissionsSave Save => MissionsModel.MissionSave;
    private MissionsConfig Config => MissionsModel.GetMissionsConfig();
    private int Level => AccountLevelModel.CurrentLevel;

    public override void Execute()
    {
        // False after a move or a repair: both have just built the queue from the current row, so
        // the comparison with the tables is skipped.
        bool kept = CheckChapterByCurrentLevel();
        MissionsModel.CheckSetNewChapterOnGameStart();
        if (kept && MissionsModel.CurrentActiveChapter is { IsCompleted: false } chapter)
            CheckCurrentChapterConfigUpdates(chapter.Sequence, chapter.Config);
        CheckAirportCargoMissions();
        MissionsModel.SaveData();
    }

    // ---- the chapter against the level

    /// <returns>Whether the saved chapter stays as it is.</returns>
    private bool CheckChapterByCurrentLevel()
    {
        if (Save.sequence is not { } saved)
            return false;
        // The chapter's row is gone from the table. The first row that fits the level replaces it,
        // or else the first generic one; without either, TryMove returns false and the chapter
        // counts as kept.
        if (Config.GetSequenceData(saved.Id) is not { } row)
            return !TryMove(saved, Config.MissionsSequences.FirstOrDefault(r => r.Fits(Level)) ?? Config.GetFirstGenericSequence());
        // The first chapter and a player at the highest level are not moved. A completed chapter
        // is left alone only while its upper level is unchanged; otherwise the checks below apply
        // to it too.
        if (
            saved.Id == Constants.Missions.FIRST_CHAPTER_ID
            || AccountLevelModel.IsMaxLevel
            || saved.IsCompleted && saved.MaxPlayerLevel == row.MaxPlayerLevel
        )
            return true;
        if (!row.Fits(Level))
            return !TryMove(saved, Config.GetSequenceByAccountLevel(Level));
        // The level fits, so only changed bounds call for a repair: a chapter saved for levels 4
        // to 6 whose row now says 4 to 7 is repaired.
        if (saved.MinPlayerLevel == row.MinPlayerLevel && saved.MaxPlayerLevel == row.MaxPlayerLevel)
            return true;
        RepairInPlace(saved, row);
        return false;
    }

    /// <summary>Chapters that are left behind give their suitcases: new airplanes lie only there.</summary>
    private bool TryMove(Chapter saved, MissionsSequenceItem? target)
    {
        if (target == null)
            return false;
        var completed = Save.completedChapterSequences;
        // Forgets chapters from the target on, and the saved one if its suitcase was not received,
        // so that it counts as left behind below. With target 5, saved 3 unrewarded and [1, 2, 6]
        // completed, [1, 2] stays, and rows 3 and 4 are added and opened.
        completed.RemoveAll(id => id >= target.SequenceID || id == saved.Id && !saved.RewardReceived);
        // ToList fixes the choice before the ids are added to completed; read later, the filter
        // would find these rows completed and open no suitcase.
        var behind = Config.MissionsSequences.TakeWhile(row => row != target).Where(row => !completed.Contains(row.SequenceID)).ToList();
        completed.AddRange(behind.Select(row => row.SequenceID));
        Save.sequence = Chapter.Begin(target, target.SequenceID);
        Save.completedChaptersNumber = target.SequenceID - 1;
        Save.currentMissions.Clear();
        AccountLevelModel.SetCurrentLevelExperience(0);
        behind.ForEach(row => MissionsModel.OpenSuitcaseOf(row, silently: true));
        return true;
    }

    private void RepairInPlace(Chapter saved, MissionsSequenceItem row)
    {
        (saved.MinPlayerLevel, saved.MaxPlayerLevel) = (row.MinPlayerLevel, row.MaxPlayerLevel);
        // Read before Remaining drops entries, so a completed mission that the row no longer lists
        // still counts. With nothing completed it is int.MinValue, and no id lies below it.
        int firstDone = saved.completedMissionsList.Select(m => m.Id).DefaultIfEmpty(int.MinValue).Min();
        var remaining = Remaining(saved, row, out _);
        // Missions placed before the player's first completed one are not asked of him: with 12
        // and 13 done in a row of 10 to 16, 10 and 11 count as done and 14 to 16 remain.
        remaining.FindAll(id => id < firstDone).ForEach(saved.CountAsDone);
        remaining.RemoveAll(id => id < firstDone);
        // Too little is left when nothing remains, or one mission while the level is two or more
        // below the upper one. In a row of 10 to 16 with 16 remaining, 15 down to 11 are reopened
        // and queued behind it.
        if (remaining.Count == 0 || remaining.Count == 1 && Level < row.MaxPlayerLevel - 1)
            foreach (int id in row.Variations.TakeLast(ReopenedMissions).Reverse().Except(remaining).ToArray())
                Reopen(saved, remaining, id);
        // A completed chapter that has missions again must lose its flags, its entry and its place
        // in the count together, or the save would contradict itself.
        if (saved.IsCompleted && remaining.Count > 0)
        {
            saved.IsCompleted = saved.RewardReceived = false;
            Save.completedChapterSequences.Remove(saved.Id);
            Save.completedChaptersNumber--;
        }
        // Running missions are not completed, so they are among the remaining ones; kept here,
        // they would be both running and queued.
        Save.currentMissions.Clear();
        saved.GroupQueue = new(remaining);
    }

    /// <summary>The row's missions that are not completed. Completed ones that it no longer lists are forgotten.</summary>
    private static List<int> Remaining(Chapter saved, MissionsSequenceItem row, out int forgotten)
    {
        // Crosses off one listed id for each completed entry; an entry that finds none is removed
        // and counted. Row [1, 2, 3] with 2 and 9 done leaves [1, 3], and one is forgotten.
        var remaining = row.Variations.ToList();
        forgotten = saved.completedMissionsList.RemoveAll(done => !remaining.Remove(done.Id));
        return remaining;
    }

    private static void Reopen(Chapter saved, List<int> remaining, int id)
    {
        remaining.Add(id);
        saved.completedMissionsList.RemoveAll(done => done.Id == id);
    }

    // ---- the chapter against the tables

    private void CheckCurrentChapterConfigUpdates(Chapter saved, MissionsSequenceItem row)
    {
        var remaining = Remaining(saved, row, out int forgotten);
        // The player keeps the number of missions that he has done.
        foreach (int id in remaining.Take(forgotten).ToArray())
        {
            // ToArray above lets this line change the list that the loop was taken from.
            remaining.Remove(id);
            saved.CountAsDone(id);
        }
        // The order of the two tests matters. A mission that fails the first keeps its id in
        // remaining and is queued to begin anew; one that passes is taken out of remaining, so it
        // is not queued while it runs.
        Save.currentMissions.RemoveAll(mission => !(CanLoadMissionByCurrentConfig(saved, mission) && remaining.Remove(mission.id)));
        // With nothing queued or running the chapter could not be finished, so its last mission is
        // played again.
        if (remaining.Count == 0 && Save.currentMissions.Count == 0 && row.Variations is [.., var last])
            Reopen(saved, remaining, last);
        saved.GroupQueue = new(remaining);
    }

    /// <summary>
    /// A target is the parameter rounded up, at least 1: 2.3 asks for 3, and 0.4 for 1. Gates and
    /// airports must be open one level below the chapter's upper level, so 4 for a chapter that
    /// ends at 5.
    /// </summary>
    private bool CanLoadMissionByCurrentConfig(Chapter saved, MissionSave mission) =>
        Config.GetMissionDuplicateById(mission.id) is { } row
        && row.MissionType == mission.missionType
        && (!AsksForParameterX(row) || mission.missionOptions.TargetValue == Math.Max(1, MathF.Ceiling(row.ParameterX)))
        && IsWithinReach(mission.uniqueOptions, Math.Max(1, saved.MaxPlayerLevel - 1))
        && KeepsFixedTargets(row, mission.uniqueOptions);

    /// <summary>The other milestones ask for one thing, or for the next level of an airplane, whatever their row says.</summary>
    private static bool AsksForParameterX(MissionDuplicateConfig row) =>
        row.ParameterX != 0
        && row.MissionType switch
        {
            eMissionType.BuildGate or eMissionType.UnlockAirport or eMissionType.ReachRankForPlane => false,
            eMissionType.BuildFacilityInPlane => row.FixedFacility?.FacilityID == null,
            var type => type.GetMissionLogicType() == eMissionLogicType.Milestone,
        };

    /// <summary>
    /// An aim that is not set passes. A gate or airport that is not found gives null, and null
    /// &lt;= level is false, so the mission is dropped.
    /// </summary>
    private bool IsWithinReach(UniqueMissionOptions aim, int level) =>
        (aim.GateId is not { } gate || GatesModel.GetGateByID(gate)?.RequiredAccountLevel <= level)
        && (aim.AirportId is not { } airport || MapModel.GetAirportData(airport)?.GetUnlockRequirements().AccountLevel <= level)
        && (aim.ResourceType is not { } resource || MapModel.HasUnlockedAirportsWithResource(resource));

    /// <summary>
    /// Only what the row fixes is compared; a facility's ID counts only if the row names one, its
    /// type in either case.
    /// </summary>
    private static bool KeepsFixedTargets(MissionDuplicateConfig row, UniqueMissionOptions aim) =>
        (row.FixedAirport is not { } airport || aim.AirportId == airport.AirportId)
        && (row.FixedGate is not { } gate || aim.GateId == gate.GateId)
        && (row.FixedResource is not { } resource || aim.ResourceType == resource.ResourceType)
        && (row.FixedAirplane is not { } airplane || aim.AirplaneType == airplane.AirplaneType)
        && (
            row.FixedFacility is not { } facility
            || aim.FacilityType == facility.FacilityType && (facility.FacilityID == null || aim.FacilityID == facility.FacilityID)
        );

    /// <summary>Airports stop waiting for goods that no mission asks for.</summary>
    private void CheckAirportCargoMissions()
    {
        // The dictionary's keys are mission ids. They are copied before the loop, so a reset may
        // change the dictionary meanwhile.
        foreach (var airport in MapModel.GetAirportsListByRegionID(0).Select(a => a.AirportSaveData))
        foreach (int id in airport.ResourcesRequiredDictionary.Keys.Except(Save.currentMissions.Select(m => m.id)).ToArray())
            airport.ResetCargoDelivery(id);
    }
}
