namespace Engine;

using Changes = Dictionary<string, byte[]?>;

/// <summary>Puts changes on the disk in the background: all that waits as one, so that a slow disk is spared the states in
/// between. What does not lie there yet can be read here, and what failed is tried again with the next change.</summary>
internal sealed class Writer
{
    private readonly Lock _lock = new();
    private readonly Journal _journal;
    private readonly Changes _waiting; // by path; none: to be deleted
    private List<Order> _orders = [];
    private Task _work = Task.CompletedTask;
    private bool _hasNews;

    private sealed record Order(string[] Paths, TaskCompletionSource Done);

    /// <summary>Goes on where the last program was broken off.</summary>
    internal Writer(Journal journal)
    {
        _journal = journal;
        _waiting = journal.Recover();
        Start();
    }

    /// <summary>The last try left something unwritten.</summary>
    internal bool IsFailing { get; private set; }

    /// <summary>A newer content takes the place of one that still waits.</summary>
    internal Task Add(Changes changes)
    {
        var order = new Order([.. changes.Keys], new(TaskCreationOptions.RunContinuationsAsynchronously));
        lock (_lock)
        {
            foreach (var (path, content) in changes)
                _waiting[path] = content;
            _orders.Add(order);
            Start();
        }
        return order.Done.Task;
    }

    /// <summary>Returns when the changes are certain; when it throws, it is as if they had never been asked for.</summary>
    internal void AddNowOrNever(Changes changes)
    {
        do Finish();
        while (!TryPromise(changes));
        Finish();
    }

    /// <summary>False while another thread has had something written meanwhile: the journal serves one at a time.</summary>
    private bool TryPromise(Changes changes)
    {
        lock (_lock)
        {
            if (!_work.IsCompleted)
                return false;
            var all = Waiting();
            foreach (var (path, content) in changes)
                all[path] = content;
            _journal.Promise(all);
            _ = Add(changes).ContinueWith(static t => t.Exception, TaskScheduler.Default); // from here on the journal has them
            return true;
        }
    }

    /// <summary>Whether a change of this file does not lie on the disk yet.</summary>
    internal bool TryFind(string path, out byte[]? content)
    {
        lock (_lock)
            return _waiting.TryGetValue(path, out content);
    }

    internal Changes Waiting()
    {
        lock (_lock)
            return new(_waiting);
    }

    /// <summary>Waits until everything lies on the disk or has failed once more.</summary>
    internal void Finish()
    {
        Task work;
        lock (_lock)
        {
            if (_work.IsCompleted)
                Start();
            work = _work;
        }
        work.Wait();
    }

    private void Start()
    {
        _hasNews = _waiting.Count > 0 || _orders.Count > 0;
        if (_hasNews && _work.IsCompleted)
            _work = Task.Run(Work);
    }

    private void Work()
    {
        while (Take() is var (changes, orders))
        {
            var failures = _journal.Write(changes);
            Settle(changes, failures);
            foreach (var order in orders)
                if (order.Paths.Select(failures.GetValueOrDefault).FirstOrDefault(e => e != null) is { } failure)
                    order.Done.SetException(failure);
                else
                    order.Done.SetResult();
        }
    }

    private (Changes, List<Order>)? Take()
    {
        lock (_lock)
        {
            if (!_hasNews)
            {
                _work = Task.CompletedTask; // whoever comes now starts anew
                return null;
            }
            var taken = (new Changes(_waiting), _orders);
            (_hasNews, _orders) = (false, []);
            return taken;
        }
    }

    private void Settle(Changes tried, Dictionary<string, Exception> failures)
    {
        lock (_lock)
        {
            IsFailing = failures.Count > 0;
            foreach (var (path, content) in tried)
                if (!failures.ContainsKey(path) && _waiting[path] == content)
                    _waiting.Remove(path);
        }
    }
}
