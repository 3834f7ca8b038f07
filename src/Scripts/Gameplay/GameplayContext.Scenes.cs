/*
 * Binds what changing scenes needs: components, models, signals and the commands they start.
 * MapBindings calls it before the other features. Signals are shared so that senders and listeners
 * meet at the same instance.
 */
namespace Quillmoor.Scripts;

using Quillmoor.Scripts.Core.Pool;
using Quillmoor.Scripts.Services;

public sealed partial class GameplayContext
{
    private void BindScenes()
    {
        Component<PoolManager>();
        Component<RestartApplicationService>();
        Shared<CoroutineModel>();
        Shared<ScenesModel>();
        Shared<ApplicationFocusChangedSignal>();
        Shared<CheckOpenStartWindowsSignal>();
        Shared<LoadScene>();
        Shared<LoadSceneAndFocusSignal>();
        Shared<OnHidedLoadingCutscene>();
        Shared<OnSceneLoaded>();
        Shared<OnSceneLoadFinishSignal>();
        Shared<OnSceneLoadStartSignal>();
        Shared<SetTransitionScreenStateSignal>();
        Shared<SkipLoadingScreenSignal>();
        On<LoadScene>().To<LoadSceneCommand>();
        // InSequence matters: the focus request comes after LoadSceneCommand, as its object may
        // belong to the new scene.
        On<LoadSceneAndFocusSignal>().InSequence().Pooled().To<LoadSceneCommand>().To<RequestFocusOnObjectCommand>();
        On<OnBackButtonPressedSignal>().Pooled().To<BackButtonPressedCommand>();
    }
}
