namespace Engine;

/// <summary>Puts files on the disk one after another, in the order asked for. A file is written beside, flushed and
/// swapped in, so it is either its old self or its new one. What does not lie there yet can be read here, and what
/// failed is tried again with the next file.</summary>
internal sealed class Writer(Disk disk, string unfinished)
{
    private readonly Lock _lock = new();
    private readonly Dictionary<string, Order> _waiting = []; // by path
    private readonly Queue<Order> _next = new();
    private Task _work = Task.CompletedTask;

    private sealed class Order(string path)
    {
        public readonly string Path = path;
        public byte[] Content = [];
        public TaskCompletionSource Done = NewDone();
        public bool IsUnderWay; // in the queue, or being written

        public static TaskCompletionSource NewDone() => new(TaskCreationOptions.RunContinuationsAsynchronously);
    }

    /// <summary>A newer content takes the place of one that still waits; both callers are told together.</summary>
    internal Task Add(string path, byte[] content)
    {
        lock (_lock)
        {
            if (!_waiting.TryGetValue(path, out var order))
                _waiting[path] = order = new(path);
            order.Content = content;
            Start();
            return order.Done.Task;
        }
    }

    /// <summary>The newest content of a file that does not lie on the disk yet.</summary>
    internal byte[]? Find(string path)
    {
        lock (_lock)
            return _waiting.GetValueOrDefault(path)?.Content;
    }

    /// <summary>Never mind a file, or all below a folder. Nothing is being written afterwards.</summary>
    internal void Drop(string path)
    {
        lock (_lock)
            foreach (var order in _waiting.Values.ToArray())
                if (order.Path == path || order.Path.StartsWith(path + Path.DirectorySeparatorChar, StringComparison.Ordinal))
                {
                    _waiting.Remove(order.Path);
                    order.Done.TrySetResult();
                }
        Finish();
    }

    /// <summary>Waits until everything lies on the disk or has failed once more.</summary>
    internal void Finish()
    {
        Task work;
        lock (_lock)
        {
            Start();
            work = _work;
        }
        work.Wait();
    }

    private void Start()
    {
        foreach (var order in _waiting.Values)
        {
            if (order.IsUnderWay)
                continue;
            order.IsUnderWay = true;
            _next.Enqueue(order);
        }
        if (_next.Count > 0 && _work.IsCompleted)
            _work = Task.Run(Work);
    }

    private void Work()
    {
        while (Take(out var order, out var content, out var done))
        {
            var failure = Replace(order.Path, content);
            Settle(order, content, failure);
            if (failure == null)
                done.TrySetResult();
            else
                done.TrySetException(failure);
        }
    }

    private bool Take(out Order order, out byte[] content, out TaskCompletionSource done)
    {
        lock (_lock)
        {
            if (!_next.TryDequeue(out order!))
            {
                _work = Task.CompletedTask; // whoever comes now starts anew
                (content, done) = ([], null!);
                return false;
            }
            (content, done) = (order.Content, order.Done);
            order.Done = Order.NewDone(); // for those who come while it is being written
            return true;
        }
    }

    private void Settle(Order order, byte[] written, Exception? failure)
    {
        lock (_lock)
        {
            if (_waiting.GetValueOrDefault(order.Path) != order)
                return; // dropped
            if (order.Content != written)
                _next.Enqueue(order);
            else if (failure == null)
                _waiting.Remove(order.Path);
            else
                order.IsUnderWay = false;
        }
    }

    private Exception? Replace(string path, byte[] content)
    {
        try
        {
            disk.CreateFolder(Path.GetDirectoryName(path)!);
            disk.Write(unfinished, content);
            disk.Move(unfinished, path);
            return null;
        }
        catch (Exception e)
        {
            return e;
        }
    }
}
