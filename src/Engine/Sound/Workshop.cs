namespace Engine;

/// <summary>Has clips made on other threads, one after the other: first what somebody waits to hear, then what will soon be
/// played. What was made once is kept while the program runs.</summary>
internal sealed class Workshop(Background background)
{
    private readonly Dictionary<string, Task<Recording>> _made = [];
    private readonly Queue<AudioClip> _expected = [];
    private AudioClip? _wanted,
        _onBench;

    /// <summary>Set by the thread that mixes.</summary>
    internal AudioClip Wanted
    {
        set => Volatile.Write(ref _wanted, value);
    }

    /// <summary>In place of those expected so far, which pile up where nobody listens.</summary>
    internal void Expect(IEnumerable<AudioClip> clips)
    {
        _expected.Clear();
        foreach (var clip in clips)
            _expected.Enqueue(clip);
    }

    /// <summary>Looks once a frame whether there is something to do.</summary>
    internal void Advance()
    {
        if (_onBench is { } done)
        {
            var work = _made[done.Path];
            if (!work.IsCompleted)
                return;
            done.Recording = work.Result;
            _onBench = null;
        }
        _onBench = Interlocked.Exchange(ref _wanted, null);
        if (_onBench == null && !_expected.TryDequeue(out _onBench))
            return;
        if (_onBench is var clip && !_made.ContainsKey(clip.Path))
            background.Follow(_made[clip.Path] = Task.Run(() => Make(clip))); // asked before the frame's awaits return
    }

    /// <summary>What cannot be performed is silent.</summary>
    private static Recording Make(AudioClip clip)
    {
        try
        {
            return clip.Make();
        }
        catch (Exception e)
        {
            Log.Exception(e, $"Sound {clip.Path}");
            return new(clip.Samples);
        }
    }
}
