namespace Quillmoor.Scripts;

using static Hub;
using static Playing;

public sealed class ClaimKillTests : KillTests
{
    private static MissionsModel Model => Get<MissionsModel>();
    private static (int Chapter, int Claims) Place => (Model.CurrentActiveChapter!.Sequence.GlobalNumber, Model.ClaimedMissionsCount);

    /// <summary>Without cards: chance says which airplane gets them, and a new one uses some up.</summary>
    private static (Holdings, int Level, long Experience, int Airplanes) Standing =>
        (
            Holdings.Now with
            {
                Cards = 0,
            },
            Get<AccountLevelModel>().CurrentLevel,
            Get<AccountLevelModel>().CurrentLevelExperience,
            Fleet.GetPurchasedAirplanes().Count()
        );

    [Fact]
    public void Who_is_killed_around_claims_has_what_an_undisturbed_player_has()
    {
        int kills = Soak.Rounds(4, 200);
        Dictionary<(int, int), (Holdings, int, long, int)> undisturbed = [];
        Begin();
        while (undisturbed.Count <= 2 * kills)
        {
            undisturbed[Place] = Standing;
            Do(Prepare);
            Do(() => Assert.True(Model.ClaimChapterReward(silently: true) || Model.Claim(Model.ActiveMissions[0])));
            CloseAll();
        }

        Begin();
        for (int kill = 0; kill < kills; kill++)
        {
            Do(Prepare);
            Do(Model.OpenMissionPopup);
            Play.Seconds(4);
            Play.FrameRate = 30;
            Start(Play.DiskAmid(TapAndWait, AnyOf(Chance.Next(8), Chance.Next(200), -1)));
            CloseAll();
            Assert.Equal(undisturbed[Place], Standing);
        }
        Assert.NotEqual((1, 0), Place);
        Tell($"{kills} kills, up to {Place}: {Standing}");
    }

    private void Begin()
    {
        Start();
        Do(Get<DepositModel>().GetDepositData().UpgradeToMaxRank);
        Start(Play.SaveAll());
    }

    /// <summary>All missions are done, and no airplane has so many cards that new ones would turn into tokens.</summary>
    private static void Prepare()
    {
        Model.ActiveMissions.ToList().ForEach(Model.CompleteMissionByCheats);
        Array.ForEach(Fleet.Airplanes, airplane => airplane.AirplaneHeaderData.currentCardsToUnlock = 0);
    }

    private void TapAndWait()
    {
        if (Model.CanClaimChapterReward)
            Do(All<Button>().First(button => button.Name == "ChapterRewardButton").Click);
        foreach (var mission in Model.ActiveMissions.Take(Chance.Next(1, 3)).ToList())
        {
            Do(All<MissionItem>().Single(item => item.CurrentMission == mission).RewardButton.Click);
            Assert.True(mission.MissionRewardReceived);
            Play.Frames(Chance.Next(4));
        }
        Play.Frames(AnyOf(1, Chance.Next(12), Chance.Next(90)));
    }
}
