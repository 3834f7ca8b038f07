namespace Quillmoor.Scripts;

using Quillmoor.Scripts.OfflineProgress;

public sealed partial class GameplayContext
{
    private void BindOffline()
    {
        Shared<RecalculateOfflineTimersSignal>();
        On<RecalculateOfflineTimersSignal>().Pooled().To<RecalculateOfflineTimersCommand>();
    }
}
