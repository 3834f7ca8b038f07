namespace Quillmoor.Scripts;

/// <summary>The broken parts of one facility, in the order in which a technician mends them.</summary>
public sealed class TechnicianTask(FacilityData facility, IReadOnlyList<TechnicianTask.TaskStep> steps)
{
    public enum TaskStatus
    {
        Prepare,
        OnWay,
        Repairing,
        Done,
    }

    public sealed record TaskStep(FacilityUpgradable facilityItemData, InteractableBehaviour facilityItemObject)
    {
        public bool IsTaskEmpty() => !facilityItemObject.IsAlive;
    }

    public FacilityData Facility => facility;
    public IReadOnlyList<TaskStep> TaskSteps => steps;
    public TaskStatus StatusOfTask { get; private set; }
    public GameEvent<TaskStatus> TaskStatusChanged { get; } = new();

    /// <summary>The next part that waits; when there is none, the task is done.</summary>
    public TaskStep? GetCurrentTaskStep()
    {
        var next = steps.FirstOrDefault(step =>
            !step.IsTaskEmpty() && step.facilityItemData.FacilityState.facilityState == eFacilityState.WaitingTechnician
        );
        if (next == null && StatusOfTask != TaskStatus.Done)
            ChangaTaskStatus(TaskStatus.Done);
        return next;
    }

    public void MoveToFacility() => ChangaTaskStatus(TaskStatus.OnWay);

    public void Repairing() => ChangaTaskStatus(TaskStatus.Repairing);

    public void ChangaTaskStatus(TaskStatus status) => TaskStatusChanged.Raise(StatusOfTask = status);
}
