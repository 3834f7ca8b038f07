namespace Quillmoor.Scripts.UI.Gallery;

using Quillmoor.Scripts.UI.LevelProgress;
using Quillmoor.Scripts.UI.WindowManager;

/// <summary>A player of some level.</summary>
public sealed class LevelSample : StagedSample
{
    public int Level = 1;

    /// <summary>How many of the last levels are still to be paid.</summary>
    public int Unpaid;

    /// <summary>Of the way to the next level.</summary>
    public float Share;
    public bool WithoutSC;

    public override WindowOptions Stage()
    {
        var (account, experience) = (Get<AccountLevelModel>(), Get<GlobalExperienceModel>());
        account.SetLevel(Level);
        account.SaveModel.ReceivedLevelRewardsCount = account.CurrentLevel - Unpaid;
        account.SetCurrentLevelExperience((long)(Share * experience.GetNextLevelExperience()));
        experience.SetChanged();
        return new LevelPopUPOptions { WithoutSC = WithoutSC };
    }
}
