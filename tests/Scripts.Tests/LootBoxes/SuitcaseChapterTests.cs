/*
 * Plays up to the fourth chapter, takes mission 405 out of its queue and saves that state before
 * restarting, so that the game loads a chapter without it. The restart must put the mission back,
 * and finishing the chapter must still lead to level 5.
 */
namespace Quillmoor.Scripts;

public sealed class SuitcaseChapterTests : MissionTests
{
    [Fact]
    public void AChapterThatWasBegunWithoutItsSuitcaseMissionGetsItAndReachesItsLevel()
    {
        const int OpenFiveSuitcases = 405;
        for (int i = 0; i < 3; i++)
        {
            FinishChapter();
            Model.ClaimChapterReward(silently: true);
        }
        Play.Seconds(1);
        var chapter = Model.MissionSave.sequence!;
        Assert.Contains(OpenFiveSuitcases, chapter.GroupQueue);
        chapter.GroupQueue = new(chapter.GroupQueue.Where(id => id != OpenFiveSuitcases));
        Model.SaveData();
        Restart();
        Assert.Contains(OpenFiveSuitcases, Model.MissionSave.sequence!.GroupQueue);
        FinishChapter();
        Assert.Equal(5, Playing.Get<AccountLevelModel>().CurrentLevel);
    }
}
