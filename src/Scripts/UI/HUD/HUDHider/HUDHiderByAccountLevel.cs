/*
 * Judges the level at start and again at each level-up through Decide: with _firstLevel at 4,
 * level 3 hides the group and level 4 shows it if the rules beside it agree.
 */
namespace Quillmoor.Scripts.UI.HUD.HUDHider;

/// <summary>Comes when the player is no beginner any more.</summary>
public sealed class HUDHiderByAccountLevel : HUDHider
{
    [Authored]
    private int _firstLevel = 4;

    [Inject]
    public AccountLevelModel AccountLevelModel { get; set; }

    [Inject]
    public LevelUpSignal LevelUpSignal { get; set; }

    protected override void OnStart()
    {
        Hear(LevelUpSignal, Check);
        Check(AccountLevelModel.CurrentLevel);
    }

    private void Check(int level) => Decide(level >= _firstLevel);
}
