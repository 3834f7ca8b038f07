/*
 * Counts the time played and joins it with the player's progress into metadata for events. Begin
 * loads the stored total, StartTimer runs the coroutine that adds whole seconds to the session and
 * overall counts, and a pause or quit writes the total back to the settings. Nothing is counted
 * before StartTimer, which SessionStartCommand calls. The progress comes from a provider that
 * starts as the null one, until ProgressMetadataCommand hands over the bound one.
 */
namespace Framework.DataPlatform.Setup;

using Container;
using Core.Api.Utilities.Providers;

/// <summary>Marks the game's own record of where the player stands.</summary>
public interface IGameContextData;

public interface IProgressMetadataProvider
{
    double GetPremiumCurrencyAmount();
    IGameContextData? GetGameContext();
}

public sealed class NullProgressMetadataProvider : IProgressMetadataProvider
{
    /// <summary>
    /// Events carry this -1, and no game context, until the game's own provider is set.
    /// </summary>
    public double GetPremiumCurrencyAmount() => -1;

    public IGameContextData? GetGameContext() => null;
}

public sealed record ProgressMetadata(
    double PlaytimeSecondsSinceInstall,
    double PlaytimeSecondsSinceAppStart,
    double PremiumCurrency,
    IGameContextData? GameContext
);

/// <summary>Counts the time played, and asks the game how far the player has come.</summary>
public sealed class ProgressMetadataService : IProgressMetadataService
{
    private const string PlayTime = "PlayTimeMetadata";
    private IProgressMetadataProvider _progressMetadataProvider = new NullProgressMetadataProvider();
    private Routine? _timer;

    [Inject]
    public ICoroutineProvider CoroutineProvider { get; set; }

    [Inject]
    public IEngineEventsProvider EngineEventsProvider { get; set; }

    public long SessionTimeCountedTicks { get; private set; }
    public long OverallPlayTimeTicks { get; private set; }

    [PostConstruct]
    private void Begin()
    {
        EngineEventsProvider.OnApplicationPauseEvent += OnPause;
        EngineEventsProvider.OnApplicationQuitEvent += Store;
        // A missing or unreadable record starts the total at 0.
        OverallPlayTimeTicks = long.TryParse(Game.Current.Settings.GetText(PlayTime), out long ticks) ? ticks : 0;
    }

    [Deconstruct]
    private void End()
    {
        EngineEventsProvider.OnApplicationPauseEvent -= OnPause;
        EngineEventsProvider.OnApplicationQuitEvent -= Store;
    }

    public void SetupAdditionalServices(IProgressMetadataProvider provider) => _progressMetadataProvider = provider;

    public void StartTimer()
    {
        // Stops an earlier coroutine first, as two at once would count each second twice. The
        // counts are not reset, so a restart goes on from where they stood.
        StopTimer();
        _timer = CoroutineProvider.StartCoroutine(Count());
    }

    public void StopTimer() => _timer?.Stop();

    public void IncrementSessionTimeTicks(long ticks)
    {
        // Both counts are in ticks of 100 nanoseconds: one second adds 10,000,000.
        SessionTimeCountedTicks += ticks;
        OverallPlayTimeTicks += ticks;
    }

    public object GetProgressMetadata() =>
        new ProgressMetadata(
            new TimeSpan(OverallPlayTimeTicks).TotalSeconds,
            new TimeSpan(SessionTimeCountedTicks).TotalSeconds,
            _progressMetadataProvider.GetPremiumCurrencyAmount(),
            _progressMetadataProvider.GetGameContext()
        );

    /// <summary>What a frame has beyond the full second counts for the next one.</summary>
    private IEnumerator<Wait> Count()
    {
        // The deadline moves on by exactly one second and not from the present time, so no
        // fraction is lost. If a frame ends 3.5 s after the start, the loop adds three seconds
        // without waiting and then waits for the fourth.
        for (double next = Time.RealNow + 1; ; next++)
        {
            while (Time.RealNow < next)
                yield return Wait.Frame;
            IncrementSessionTimeTicks(TimeSpan.TicksPerSecond);
        }
    }

    /// <summary>
    /// Stores on pause as well as on quit, because a mobile system can end a paused app without a
    /// quit event.
    /// </summary>
    private void OnPause(bool paused)
    {
        if (paused)
            Store();
    }

    /// <summary>
    /// Only the overall total is kept; the session count starts at 0 with each new service.
    /// </summary>
    private void Store() => Game.Current.Settings.Set(PlayTime, $"{OverallPlayTimeTicks}");
}

/// <summary>From here on, events say what the game's own provider knows.</summary>
public sealed class ProgressMetadataCommand : Command
{
    [Inject]
    public IProgressMetadataService ProgressMetadataService { get; set; }

    [Inject]
    public IProgressMetadataProvider ProgressMetadataProvider { get; set; }

    /// <summary>
    /// SetupAdditionalServices is on the class and not on the interface, so another implementation
    /// is left as it is.
    /// </summary>
    public override void Execute() =>
        (ProgressMetadataService as ProgressMetadataService)?.SetupAdditionalServices(ProgressMetadataProvider);
}
