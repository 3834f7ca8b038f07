namespace Quillmoor.Scripts;

using Quillmoor.Scripts.UI.WindowManager;

public sealed partial class GameplayContext
{
    private void BindHud()
    {
        Shared<HideAdditionalHUD>();
    }
}
