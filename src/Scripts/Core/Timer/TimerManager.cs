/*
 * Drives the registered timers from one component that is kept across scenes. RegisterTimer queues
 * a timer; OnFrame moves the queue into the running list, updates each timer and drops those that
 * are done. When the game raises Forgetting, the manager destroys itself.
 */
namespace Quillmoor.Scripts.Core.Timer;

/// <summary>Advances all timers once a frame, in every scene. Made when the first timer is.</summary>
public sealed class TimerManager : Component
{
    private static TimerManager? _current;

    /// <summary>
    /// A callback may register a timer while OnFrame goes through _timers; adding to that list
    /// would break the loop, so newcomers wait in _timersToAdd.
    /// </summary>
    private readonly List<Timer> _timers = [],
        _timersToAdd = [];

    internal static TimerManager? Existing => _current.Alive();

    internal static TimerManager Current => Existing ?? (_current = new SceneObject("TimerManager").Add<TimerManager>());

    protected override void OnWake()
    {
        Object.KeepAcrossScenes();
        Game.Current.Forgetting += DestroyNow;
    }

    protected override void OnDestroy() => Game.Current.Forgetting -= DestroyNow;

    /// <summary>It is first advanced in the next frame.</summary>
    internal void RegisterTimer(Timer timer) => _timersToAdd.Add(timer);

    /// <summary>
    /// Only marks the timers and leaves both lists as they are, so a callback can call this in the
    /// middle of OnFrame's loop.
    /// </summary>
    internal void CancelAll()
    {
        foreach (var timer in _timers)
            timer.Cancel();
        foreach (var timer in _timersToAdd)
            timer.Cancel();
    }

    protected override void OnFrame()
    {
        _timers.AddRange(_timersToAdd);
        _timersToAdd.Clear();
        foreach (var timer in _timers)
        {
            try
            {
                timer.Update();
            }
            catch (Exception e)
            {
                Log.Exception(e, "A timer");
            }
        }
        _timers.RemoveAll(static t => t.isDone);
    }
}
