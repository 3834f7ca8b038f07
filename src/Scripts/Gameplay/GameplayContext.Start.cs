namespace Quillmoor.Scripts;

using Quillmoor.Scripts.OfflineProgress;

public sealed partial class GameplayContext
{
    /// <summary>From everything being bound to the first scene that players see, one step after the other.</summary>
    private void BindStart() =>
        On<GameContextStartSignal>()
            .InSequence()
            .Once()
            .To<RecalculateOfflineTimersCommand>()
            .To<AwaitComponentsCommand>()
            .To<LoadGameplaySceneCommand>();
}
