/*
 * Binds the two config models as shared in this context.
 */
namespace Quillmoor.Scripts;

public sealed partial class GameplayContext
{
    private void BindConfigs()
    {
        Shared<ConfigsHolderModel>();
        Shared<GameInfoModel>();
    }
}
