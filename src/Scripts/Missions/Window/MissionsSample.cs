/*
 * Brings MissionsModel into the chosen moment through its cheats and a silent claim, then returns
 * default window options.
 */
namespace Quillmoor.Scripts;

using Quillmoor.Scripts.UI.WindowManager;

/// <summary>The running chapter in one of the states that its window shows.</summary>
public sealed class MissionsSample : StagedSample
{
    /// <summary>
    /// The order counts: Stage compares with &gt;=, so NewChapter first skips the chapter like
    /// SuitcaseReady, and then claims its reward as well.
    /// </summary>
    public enum Moment
    {
        Running,
        Claimable,
        SuitcaseReady,
        NewChapter,
    }

    [Authored]
    private Moment _moment;

    public override WindowOptions Stage()
    {
        var missions = Get<MissionsModel>();
        if (_moment == Moment.Claimable)
            missions.CompleteMissionByCheats(missions.ActiveMissions.FirstOrDefault());
        if (_moment >= Moment.SuitcaseReady)
            missions.SkipChapterByCheats();
        if (_moment == Moment.NewChapter)
            missions.ClaimChapterReward(silently: true);
        return new();
    }
}
