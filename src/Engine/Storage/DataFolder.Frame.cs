namespace Engine;

// What one frame keeps: made at its end, and written as a whole or not at all.
public sealed partial class DataFolder
{
    /// <summary>Seconds of income that a killed program may lose. Its next start takes them for an absence, which is paid by the
    /// minute: seldom exactly what had come in, and more often more than less.</summary>
    private const double LongestGathering = 30;

    private readonly Dictionary<string, Func<byte[]?>> _due = []; // by path
    private readonly Dictionary<string, string> _duePaths = []; // by key: the same few come with every coin
    private TaskCompletionSource _frame = new();
    private bool _hasFrameBegun,
        _isFrameAwaited,
        _isGathering,
        _isUrgent;
    private double _lastEmpty;

    /// <summary>Asks for the content when the frame ends, once however often this is called, and writes it together with
    /// all the others of this frame. Whoever reads the file meanwhile gets what it would hold.</summary>
    /// <param name="content">None deletes the file. The same one under several keys is asked once.</param>
    /// <returns>The same for the whole frame: ends when all of it lies on the disk, or with the disk's failure.</returns>
    public Task StoreAtFrameEnd(string key, Func<byte[]?> content)
    {
        if (!_duePaths.TryGetValue(key, out var path))
            _duePaths[key] = path = Writable(PathOf(key));
        _due[path] = content;
        _hasFrameBegun = true;
        _isUrgent |= !_isGathering;
        return _frame.Task;
    }

    /// <summary>For what comes in by itself, many times a second, while nobody does anything: until the end of this scope, what is
    /// stored can wait for others, so that the disk may rest for half a minute. It is written as one whole with the first that cannot.</summary>
    public Gathering Gather() => new(this);

    public readonly ref struct Gathering
    {
        private readonly DataFolder _data;

        internal Gathering(DataFolder data) => (_data = data)._isGathering = true;

        public void Dispose() => _data._isGathering = false;
    }

    /// <summary>What has been gathered waits no longer than this frame.</summary>
    public void Hurry() => _isUrgent = true;

    /// <summary>That task, for somebody who depends on it: its writing counts as <see cref="Background"/> work.</summary>
    public Task FrameStored()
    {
        _hasFrameBegun = _isFrameAwaited = true;
        return _frame.Task;
    }

    /// <summary>For tools that live through weeks in seconds: frames only gather, and all is written when the game is left,
    /// starts afresh or somebody waits for it. A kill loses what came since.</summary>
    public bool WritesOnlyAtRest { get; set; }

    /// <summary>What frames leave does not reach the disk, as if the program had been killed before their end: while a start is
    /// under way that may yet fail, and after one that has. Half a game must not take the place of the player's. Once this
    /// ends, what came meanwhile is written.</summary>
    public bool KeepsNothing { get; set; }

    /// <param name="now">In real seconds.</param>
    internal void AfterFrame(double now)
    {
        bool isWaiting = WritesOnlyAtRest || KeepsNothing;
        if (_isFrameAwaited || !isWaiting && (_isUrgent || now - _lastEmpty >= LongestGathering))
            EndFrame();
        if (!_hasFrameBegun)
            (_lastEmpty, _isUrgent) = (now, false);
    }

    /// <summary>Before its time: for whoever is about to tear down what the contents are made from.</summary>
    public void EndFrame()
    {
        if (!_hasFrameBegun)
            return;
        var written = KeepsNothing ? Drop() : _writer.Add(MakeDue());
        (_isFrameAwaited ? _background.Follow(written) : written).ContinueWith(
            _frame.SetFromTask,
            CancellationToken.None,
            TaskContinuationOptions.ExecuteSynchronously,
            TaskScheduler.Default
        );
        (_frame, _hasFrameBegun, _isFrameAwaited, _isUrgent) = (new(), false, false, false);
    }

    private Task Drop()
    {
        _due.Clear();
        return Task.FromException(new IOException("The game has not started as a whole, and keeps nothing."));
    }

    /// <summary>One that cannot be made keeps its old file; it must not keep all the others from ever being saved.</summary>
    private Dictionary<string, byte[]?> MakeDue()
    {
        var due = _due.ToArray();
        _due.Clear();
        var changes = new Dictionary<string, byte[]?>(due.Length);
        for (int i = 0; i < due.Length; i++)
        {
            var (path, content) = due[i];
            int first = 0;
            while (due[first].Value != content)
                first++;
            if (first == i)
                Make(path, content, changes);
            else if (changes.TryGetValue(due[first].Key, out var made))
                changes[path] = made;
        }
        return changes;
    }

    private void Make(string path, Func<byte[]?> content, Dictionary<string, byte[]?> changes)
    {
        try
        {
            changes[path] = content();
        }
        catch (Exception e)
        {
            Log.Exception(e, $"Data folder, \"{KeyOf(path)}\"");
        }
    }
}
