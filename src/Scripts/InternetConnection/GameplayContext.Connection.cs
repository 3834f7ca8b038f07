namespace Quillmoor.Scripts;

using Quillmoor.Scripts.InternetConnection;

public sealed partial class GameplayContext
{
    private void BindConnection()
    {
        Shared<InternetConnectionCheckerSignal>();
    }
}
