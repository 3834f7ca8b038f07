using System.Collections.Concurrent;

namespace Engine;

/// <summary>The one door to other threads, which only read, decode, compress and send. What was started here
/// is known to be under way, and whoever awaits it goes on in a later frame on the main thread, also when he began between
/// two frames. Its tasks end only there, so nobody may block on them.</summary>
public sealed class Background
{
    private static readonly TimeSpan LongestWait = TimeSpan.FromSeconds(60);

    private MainThread _main = new();
    private int _underWay;

    internal SynchronizationContext Context => _main;

    public bool IsBusy => Volatile.Read(ref _underWay) > 0;

    public Task<T> Run<T>(Func<T> work) => Follow(Task.Run(work));

    public Task Run(Action work) => Follow(Task.Run(work));

    /// <summary>Counts a task that something else started (a file, a web request). Never one that itself returns
    /// to the main thread: whoever waits for it there would wait for ever.</summary>
    public Task<T> Follow<T>(Task<T> task)
    {
        var told = new TaskCompletionSource<T>();
        Count(task, () => told.SetFromTask(task));
        return told.Task;
    }

    public Task Follow(Task task)
    {
        var told = new TaskCompletionSource();
        Count(task, () => told.SetFromTask(task));
        return told.Task;
    }

    /// <summary>The news has been queued for the main thread before the work stops counting.</summary>
    private void Count(Task task, Action tell)
    {
        var main = _main;
        Interlocked.Increment(ref _underWay);
        task.ContinueWith(
            _ =>
            {
                main.Ended.Enqueue(tell);
                Interlocked.Decrement(ref _underWay);
            },
            CancellationToken.None,
            TaskContinuationOptions.ExecuteSynchronously,
            TaskScheduler.Default
        );
    }

    /// <summary>Runs it on the main thread, in the next frame.</summary>
    public void Post(Action work) => _main.Post(static w => ((Action)w!)(), work);

    /// <summary>For a callback that is handed to a stranger: called on another thread, it returns to this one first.</summary>
    public Action<T> Here<T>(Action<T> answer)
    {
        var (main, thread) = (_main, Environment.CurrentManagedThreadId);
        return value =>
        {
            if (Environment.CurrentManagedThreadId == thread)
                answer(value);
            else
                main.Post(_ => answer(value), null);
        };
    }

    public Action Here(Action answer)
    {
        var here = Here<bool>(_ => answer());
        return () => here(true);
    }

    /// <summary>Waits until nothing is under way; for the pilot, whose frames follow no clock.</summary>
    public void Wait()
    {
        if (!SpinWait.SpinUntil(() => !IsBusy, LongestWait))
            Log.Error($"Background work is still under way after {LongestWait.TotalSeconds} seconds. Does it wait for the main thread?");
    }

    /// <summary>Only what has ended by now returns in this frame. Else the frame in which a waking scene gets its answers would
    /// depend on how quick the other threads are, and no script would play the same game twice.</summary>
    internal void BeginFrame() => _main.NoteEnded();

    /// <summary>Carries on with what has been awaited.</summary>
    internal void Return()
    {
        var main = _main;
        main.TellEnded();
        main.RunPosted();
    }

    /// <summary>For a restart: unfinished awaits never continue.</summary>
    internal void Drop()
    {
        _main.Close();
        _main = new();
    }

    private sealed class MainThread : SynchronizationContext
    {
        private readonly ConcurrentQueue<(SendOrPostCallback, object?)> _posted = new();
        private volatile bool _closed;
        private int _due;

        internal ConcurrentQueue<Action> Ended { get; } = new();

        public override void Post(SendOrPostCallback work, object? state)
        {
            if (!_closed)
                _posted.Enqueue((work, state));
        }

        public override SynchronizationContext CreateCopy() => this;

        internal void Close() => _closed = true;

        internal void NoteEnded() => _due = Ended.Count;

        /// <summary>Whoever began to wait outside of a frame has no context to return to. He goes on in the thread that ends his
        /// task, but only while that has no context either; else he would be sent to the pool.</summary>
        internal void TellEnded()
        {
            if (_due == 0)
                return;
            SetSynchronizationContext(null);
            for (; _due > 0 && !_closed && Ended.TryDequeue(out var tell); _due--)
                tell();
            SetSynchronizationContext(Game.Current.Background.Context);
        }

        internal void RunPosted()
        {
            for (int n = _posted.Count; n > 0 && !_closed && _posted.TryDequeue(out var next); n--)
            {
                try
                {
                    next.Item1(next.Item2);
                }
                catch (Exception e)
                {
                    Log.Exception(e);
                }
            }
        }
    }
}
