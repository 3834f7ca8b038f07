namespace Quillmoor.Scripts;

using Quillmoor.Scripts.Core.Pool;

/// <summary>What a technician is told to do; his states carry it out.</summary>
public enum TechnicianOrder
{
    Rest,
    Walk,
    Teleport,
    Repair,
}

/// <summary>On a technician: he reports for work when he comes on board, and carries his task.</summary>
public sealed class TechnicianController : PoolBehaviour
{
    /// <summary>Only for his first task: the rest of a repair that began while nobody looked.</summary>
    private bool _canTeleport;

    [Inject]
    public BreakdownsView BreakdownsView { get; set; }

    public override Type ComponentBindType => typeof(TechnicianController);
    public TechnicianTask? Task { get; private set; }
    public bool IsFree => Task is null or { StatusOfTask: TechnicianTask.TaskStatus.Done };
    public GameEvent<TechnicianOrder> Ordered { get; } = new();

    protected override void OnEnable()
    {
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
        if (task.GetCurrentTaskStep() == null)
            return;
        SwitchOnWayState(teleportOnPoint && _canTeleport);
        _canTeleport &= !teleportOnPoint;
    }

    public void SwitchOnWayState(bool teleportOnPoint)
    {
        Task?.MoveToFacility();
        Ordered.Raise(teleportOnPoint ? TechnicianOrder.Teleport : TechnicianOrder.Walk);
    }

    /// <summary>He has arrived.</summary>
    public void SwithRepairingState()
    {
        Task?.Repairing();
        Ordered.Raise(TechnicianOrder.Repair);
    }

    public void GoToSpawn()
    {
        DiscardTask();
        Ordered.Raise(TechnicianOrder.Rest);
    }

    public void DiscardTask() => Task = null;
}
