namespace Engine;

/// <summary>A movement of an object and those below it, and what is to be told on the way.</summary>
public class AnimationClip : Asset
{
    [Authored]
    private ClipTrack[] _tracks = [];

    [Authored]
    private ClipEvent[] _events = [];

    /// <summary>Seconds of one round. Left out, it ends with the last key.</summary>
    [Authored]
    public float Length { get; private protected set; }

    /// <summary>Begins again at its end.</summary>
    [Authored]
    public bool Loops { get; private protected set; }

    internal virtual IEnumerable<ClipTrack> Tracks => _tracks;

    protected override void OnEnable()
    {
        if (Length <= 0)
            Length = _tracks.Select(t => t.End).Concat(_events.Select(e => e.At)).DefaultIfEmpty(0).Max();
        _events = _events.OrderBy(e => e.At).ToArray();
        if (Loops)
            foreach (var track in _tracks)
                track.MakeRound();
    }

    /// <summary>What is told between two moments, both in seconds since it began.</summary>
    /// <param name="isFresh">It begins at the first of them, which then counts.</param>
    internal void AddEvents(double from, double to, bool isFresh, List<AnimatorNews> news)
    {
        if (_events.Length == 0)
            return;
        bool repeats = Loops && Length > 0;
        double last = repeats ? Math.Floor(to / Length) : 0;
        for (double round = repeats ? Math.Floor(from / Length) : 0; round <= last; round++)
            foreach (var happening in _events)
            {
                double at = round * Length + happening.At;
                if (at <= to && (at > from || at == from && isFresh))
                    news.Add(new(default, false, happening));
            }
    }

    /// <summary>The moment of the clip that shows so many seconds after it began.</summary>
    internal float TimeAt(double seconds) => (float)(Loops && Length > 0 ? seconds % Length : Math.Min(seconds, Length));
}

/// <summary>A moment of a clip at which a method of the animated object is called.</summary>
public sealed class ClipEvent
{
    /// <summary>Seconds from the beginning.</summary>
    [Authored]
    public float At { get; private set; }

    /// <summary>The method, of any component beside the animator.</summary>
    [Authored]
    public string Call { get; private set; } = "";

    /// <summary>For a method that takes one.</summary>
    [Authored]
    public string? Value { get; private set; }
}
