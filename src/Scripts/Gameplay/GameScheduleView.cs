namespace Quillmoor.Scripts;

using Container;
using Quillmoor.Scripts.Models;

/// <summary>Moves on all that goes its way without the player, whatever scene is shown. The order counts: a new feature
/// adds its line where its own time has come.</summary>
public sealed class GameScheduleView : Component
{
    private bool _sceneLoaded;

    [Inject]
    public ApplicationFocusChangedSignal ApplicationFocusChangedSignal { get; set; }

    [Inject]
    public OnSceneLoaded SceneLoaded { get; set; }

    [Inject]
    public TimeManager TimeManager { get; set; }

    [PostConstruct]
    private void Begin() => SceneLoaded.AddOnce(CheckSceneLoaded);

    [Deconstruct]
    private void End() => SceneLoaded.Remove(CheckSceneLoaded);

    private void CheckSceneLoaded(eSceneType scene) => _sceneLoaded = true;

    protected override void OnFrame()
    {
        if (_sceneLoaded)
            UpdateTick();
    }

    private void UpdateTick()
    {
        TimeManager.OnScheduleUpdate();
    }

    protected override void OnFocus(bool focused) => ApplicationFocusChangedSignal.Dispatch(focused);
}
