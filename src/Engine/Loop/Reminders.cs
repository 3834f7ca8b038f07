namespace Engine;

/// <param name="Title">Empty: the game's name stands there.</param>
/// <param name="Data">For the game; the player does not see it.</param>
/// <param name="Due">Local time.</param>
public sealed record Reminder(int Id, string Title, string Body, string Data, DateTime Due);

/// <summary>Messages for a player who has put the game aside. They appear only while it is suspended, and end with the process.</summary>
public sealed class Reminders(Game game)
{
    private const int MostKept = 500;

    /// <summary>A computer that slept through its time would show it at whatever hour it wakes.</summary>
    private static readonly TimeSpan LongestDelay = TimeSpan.FromMinutes(2);

    private readonly List<Reminder> _waiting = [];
    private int _lastId;

    /// <summary>Its time has come, whether it appears or not.</summary>
    public event Action<Reminder>? Delivered;

    /// <summary>The window has the system show it.</summary>
    public event Action<Reminder>? Appeared;

    public IReadOnlyList<Reminder> Waiting => _waiting;

    /// <summary>Those that have appeared, the latest last.</summary>
    public List<Reminder> Shown { get; } = [];

    /// <summary>The one by which the player came back. A computer does not tell; tests may.</summary>
    public Reminder? Tapped { get; set; }

    /// <summary>Until the next one is due; none when none waits.</summary>
    public TimeSpan? TimeToNext =>
        _waiting.Min(reminder =>
            (TimeSpan?)(reminder.Due - game.Clock.Calendar.LocalTimeZone.GetUtcOffset(reminder.Due) - game.Clock.UtcNow)
        );

    public int NewId() => ++_lastId;

    /// <summary>In place of one with the same id.</summary>
    public void Plan(Reminder reminder)
    {
        Cancel(reminder.Id);
        _waiting.Add(reminder);
    }

    public void Cancel(int id) => _waiting.RemoveAll(reminder => reminder.Id == id);

    public void CancelAll() => _waiting.Clear();

    /// <summary>Delivers what is due. Frames do it by themselves; during an absence, whoever runs them.</summary>
    public void Look()
    {
        if (_waiting.Count > 0 && !game.IsClosed)
            DeliverUntil(game.Clock.LocalNow);
    }

    private void DeliverUntil(DateTime now)
    {
        while (_waiting.MinBy(reminder => reminder.Due) is { } next && next.Due <= now)
        {
            _waiting.Remove(next);
            Delivered?.Invoke(next);
            if (game.IsSuspended && now - next.Due <= LongestDelay)
                Show(next);
        }
    }

    private void Show(Reminder reminder)
    {
        if (Shown.Count == MostKept)
            Shown.RemoveAt(0);
        Shown.Add(reminder);
        Appeared?.Invoke(reminder);
    }
}
