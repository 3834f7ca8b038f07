namespace Quillmoor.Scripts;

using Quillmoor.Scripts.Core.Physics;

/// <summary>A room that serves one at a time.</summary>
public interface IOccupiable
{
    bool IsProcessingCharacter { get; }
    bool IsBroken { get; }
}

/// <summary>The signs on a restroom's door. They follow a second after somebody has passed it.</summary>
public sealed class TriggerOccupied : Component
{
    [Authored]
    private IOccupiable _restRoom;

    [Authored]
    private Trigger _trigger;

    [Authored]
    private SceneObject? _occupiedSign,
        _freeSign;

    private Routine? _doorStatusProcess;

    [Inject]
    public OnSceneLoaded SceneLoaded { get; set; }

    [Inject]
    public FacilityBreakageSignal FacilityBreakageSignal { get; set; }

    protected override void OnStart()
    {
        Hear(_trigger.WhenTriggerEnter, OnEnter);
        Hear(FacilityBreakageSignal, (_, _) => SetOccupiedState(true));
        Hear(SceneLoaded, OnScene);
    }

    private void OnEnter(Trigger trigger, TriggerEventArgs _) => SetOccupiedState(trigger.HasIntersections);

    private void OnScene(eSceneType scene)
    {
        if (scene is eSceneType.TakeOff or eSceneType.Landing or eSceneType.MaintenancePhase)
            SetFree(true);
    }

    /// <summary>True looks again in a second.</summary>
    public void SetOccupiedState(bool doorState)
    {
        if (!doorState)
            return;
        _doorStatusProcess?.Stop();
        _doorStatusProcess = Run(CheckStatus());
    }

    private IEnumerator<Wait> CheckStatus()
    {
        yield return Wait.Seconds(1);
        SetFree(!_restRoom.IsProcessingCharacter && !_restRoom.IsBroken);
    }

    public void SetFree(bool free)
    {
        _occupiedSign?.IsActive = !free;
        _freeSign?.IsActive = free;
    }
}
