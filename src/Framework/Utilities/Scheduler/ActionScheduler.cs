/*
 * Keeps a queue of ids ordered by due time and a dictionary of their actions, both guarded by one
 * lock. ScheduleAction fills both, while CancelAction removes only the action. Loop polls the
 * queue and runs what is due, outside the lock, so a long action does not block other threads that
 * schedule or cancel.
 */
namespace Core.Utilities.Scheduler;

using Container;
using Core.Api.Utilities.Scheduler;

/// <summary>Runs actions after a delay, on the main thread. They can be scheduled and cancelled from any thread.</summary>
public sealed class ActionScheduler : IActionScheduler
{
    /// <summary>
    /// An action may start about this much later than it is due, even with a delay of 0.
    /// </summary>
    private const float PollSeconds = 0.1f;

    private readonly PriorityQueue<long, (double Due, long Id)> _schedule = new(); // cancelled ones stay until due
    private readonly Dictionary<long, Action> _actions = [];
    private Routine? _loop;
    private long _lastId;

    [PostConstruct]
    private void Start() => _loop = Game.Current.Routines.Start(Loop());

    [Deconstruct]
    private void Stop() => _loop?.Stop();

    public long ScheduleAction(Action action, double delaySeconds = 0)
    {
        var due = Time.RealNow + delaySeconds;
        lock (_schedule)
        {
            _actions[++_lastId] = action;
            // The id breaks ties, so actions with the same due time run in the order they were
            // scheduled.
            _schedule.Enqueue(_lastId, (due, _lastId));
            return _lastId;
        }
    }

    public void CancelAction(long actionId)
    {
        // An id that is unknown or already taken is ignored.
        lock (_schedule)
            _actions.Remove(actionId);
    }

    private IEnumerator<Wait> Loop()
    {
        while (true)
        {
            // An action that a running one schedules without delay is taken in this same pass,
            // before the loop yields.
            while (TryTakeDue(out var action))
                Run(action);
            yield return Wait.RealSeconds(PollSeconds);
        }
    }

    private static void Run(Action? action)
    {
        try
        {
            action?.Invoke();
        }
        catch (Exception e)
        {
            // Caught here so that a failing action does not end the loop for those still waiting.
            Log.Exception(e, nameof(ActionScheduler));
        }
    }

    /// <param name="action">None when it was cancelled.</param>
    private bool TryTakeDue(out Action? action)
    {
        lock (_schedule)
        {
            action = null;
            if (!_schedule.TryPeek(out long id, out var time) || time.Due > Time.RealNow)
                return false;
            _schedule.Dequeue();
            _actions.Remove(id, out action);
            // True for a cancelled entry as well, so that the loop goes on to the next one; false
            // means that nothing is due yet.
            return true;
        }
    }
}
