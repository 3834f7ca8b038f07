/*
 * Ties a pooled character to the repair task he is given. Once enabled he waits a frame and
 * reports to BreakdownsView; SetNewTask then sends him off, SwithRepairingState marks his arrival
 * and GoToSpawn drops the task. These orders pass through Order, which applies the character's
 * state and shows or hides the toolbox. Disabling removes him from the view and discards the task,
 * so none is carried into his next use.
 */
namespace Quillmoor.Scripts;

using Quillmoor.Scripts.Core.Pool;

/// <summary>On a technician: he reports for work when he comes on board, and carries his task.</summary>
public sealed class TechnicianController : PoolBehaviour
{
    /// <summary>Only for his first task: the rest of a repair that began while nobody looked.</summary>
    private bool _canTeleport;
    private Routine? _toolbox;

    [Inject]
    public BreakdownsView BreakdownsView { get; set; }

    public override Type ComponentBindType => typeof(TechnicianController);
    public TechnicianTask? Task { get; private set; }
    public bool IsFree => Task is null or { StatusOfTask: TechnicianTask.TaskStatus.Done };
    private Character Character => ResolveComponent<Character>();

    protected override void OnEnable()
    {
        // Set at each enabling, because the same object serves again after its return to the pool.
        _canTeleport = true;
        Run(Report());
    }

    private IEnumerator<Wait> Report()
    {
        yield return Wait.Frame; // his first state begins after he is taken from the pool
        BreakdownsView.AddNewTechnician(this);
    }

    protected override void OnDisable()
    {
        BreakdownsView.RemoveTechnician(this);
        DiscardTask();
    }

    public void SetNewTask(TechnicianTask task, bool teleportOnPoint)
    {
        Task = task;
        // The call also marks the task as done when no part waits, so he counts as free although
        // Task is still set.
        if (task.GetCurrentTaskStep() == null)
            return;
        SwitchOnWayState(teleportOnPoint && _canTeleport);
        // An order that asks for the teleport uses it up; one that doesn't leaves it available.
        _canTeleport &= !teleportOnPoint;
    }

    public void SwitchOnWayState(bool teleportOnPoint)
    {
        Task?.MoveToFacility();
        Order(teleportOnPoint ? typeof(TechnicianOnPointState) : typeof(TechnicianOnWayState), withToolbox: true);
    }

    /// <summary>He has arrived.</summary>
    public void SwithRepairingState()
    {
        Task?.Repairing();
        Order(typeof(TechnicianRepairingState), withToolbox: false);
    }

    public void GoToSpawn()
    {
        DiscardTask();
        Order(typeof(TechnicianFlyState), withToolbox: true);
    }

    public void DiscardTask() => Task = null;

    private void Order(Type state, bool withToolbox)
    {
        Character.StateMachine.ApplyState(state);
        ShowToolbox(withToolbox);
    }

    public void ShowToolbox(bool show)
    {
        // Without the stop, a show still in its 0.3 second wait could bring the toolbox out after
        // a later hide.
        _toolbox?.Stop();
        _toolbox = Run(Carry(show));
    }

    private IEnumerator<Wait> Carry(bool show)
    {
        var things = ResolveComponent<AnimatorSceneObjectToggleListener>();
        if (show)
        {
            yield return Wait.Seconds(0.3f); // he gets up first
            things.OnShowAnimationItem(CharacterAnimatorProperties.WalkHandToolbox);
        }
        else
            things.OnHideAnimationItem(CharacterAnimatorProperties.WalkHandToolbox);
        yield return Wait.For(Character.Context.CharacterRig.RightHandRig.SetHandToLuggage(show, show ? 0.8f : 1));
    }
}
