namespace Quillmoor.Scripts.UI.Gameplay;

using static CheatPages;

/// <summary>Running missions as testers see them, of a chapter or of an event.</summary>
public static class MissionSheets
{
    private const string Rule = "==============================";

    /// <param name="belongsTo">The line for the id of its chapter or set; it has none if a tester has started it.</param>
    public static CheatMessageData Of(
        IEnumerable<AMissionStrategy> missions,
        Func<AMissionStrategy, string> reward,
        Func<string?, string> belongsTo
    )
    {
        return Info(Lines(missions.Where(mission => mission.IsAlive).SelectMany(Describe).Prepend(Rule)));

        string[] Describe(AMissionStrategy mission) =>
            [
                $"<color=#FAFF00>ID: {mission.MissionID}",
                $"Type: {mission.MissionType}",
                $"Description: {mission.MissionType.ToDescription()}",
                $"Logic: {mission.MissionType.GetMissionLogicType()}",
                reward(mission),
                $"Progress: {mission.MissionOptions.CurrentValue} / {mission.MissionOptions.TargetValue}",
                $"Is Completed: {mission.IsMissionCompleted()}",
                belongsTo(mission.MissionSave.SequenceId?.ToString()),
                $"</color>{Rule}",
            ];
    }
}
