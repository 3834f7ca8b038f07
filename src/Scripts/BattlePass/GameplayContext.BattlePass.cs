namespace Quillmoor.Scripts;

public sealed partial class GameplayContext
{
    private void BindBattlePass() => Shared<BattlePassModel>();
}
