namespace Packages.Utility.Promises;

using System.Reactive.Concurrency;
using System.Reactive.Disposables;

/// <summary>The game's frames as a scheduler for streams and timers. Waits count the time of frames: no pause of the game
/// holds them up, and no jump of the calendar hurries them. A fresh start of the game drops them.</summary>
public sealed class MainThread : IScheduler, ISchedulerPeriodic
{
    private MainThread() { }

    public static MainThread Scheduler { get; } = new();

    public DateTimeOffset Now => Time.UtcNow;

    /// <summary>Runs it in the next frame; from any thread.</summary>
    public static void Post(Action work) => Game.Current.Background.Post(work);

    public IDisposable Schedule<T>(T state, Func<IScheduler, T, IDisposable> action) => Schedule(state, TimeSpan.Zero, action);

    public IDisposable Schedule<T>(T state, DateTimeOffset dueTime, Func<IScheduler, T, IDisposable> action) =>
        Schedule(state, dueTime - Now, action);

    public IDisposable Schedule<T>(T state, TimeSpan dueTime, Func<IScheduler, T, IDisposable> action)
    {
        var handle = new SingleAssignmentDisposable();
        Begin(dueTime, () => handle.IsDisposed, () => handle.Disposable = action(this, state), again: false);
        return handle;
    }

    public IDisposable SchedulePeriodic<T>(T state, TimeSpan period, Func<T, T> action)
    {
        var handle = new BooleanDisposable();
        Begin(period, () => handle.IsDisposed, () => state = action(state), again: true);
        return handle;
    }

    private static void Begin(TimeSpan wait, Func<bool> isOver, Action work, bool again)
    {
        double due = Time.RealNow + wait.TotalSeconds;
        Post(() => Game.Current.Routines.Start(Steps()));

        IEnumerator<Wait> Steps()
        {
            Func<bool> hasCome = () => isOver() || Time.RealNow >= due;
            yield return Wait.Until(hasCome);
            while (!isOver())
            {
                due = Time.RealNow + wait.TotalSeconds;
                work();
                if (!again)
                    break;
                yield return Wait.Frame;
                yield return Wait.Until(hasCome);
            }
        }
    }
}
