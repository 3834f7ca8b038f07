namespace Quillmoor.Scripts.Analytics;

using global::Core.TessalySDKProvider.UserConsent;

/// <summary>A reading of the start's clock.</summary>
/// <param name="Origin">When that clock had last begun anew.</param>
public readonly record struct StartupTime(double Seconds, double Origin)
{
    /// <summary>If the clock began anew in between, it counts from there.</summary>
    public double Since(StartupTime earlier) => Origin == earlier.Origin ? Seconds - earlier.Seconds : Seconds;
}

/// <summary>The clock of the start. It begins anew after the consent pages and when a minimised window comes back:
/// time that the player took is no loading time.</summary>
public sealed class AnalyticsCustomView : Component
{
    private bool _isAtConsent;

    [Inject]
    public BootSequenceManifest Manifest { get; set; }

    [Inject]
    public NextInstallerCommandSignal UpdateSignal { get; set; }

    public static double LastStartupTime { get; private set; }
    public static StartupTime RealtimeSinceStartup => new(Game.Current.Clock.Stopwatch - LastStartupTime, LastStartupTime);

    protected override void OnWake() => Hear(UpdateSignal, UpdateCurrentCommand);

    protected override void OnDestroy() => LastStartupTime = 0;

    protected override void OnPause(bool paused)
    {
        if (!paused)
            BeginAnew();
    }

    private void UpdateCurrentCommand(int index)
    {
        if (_isAtConsent)
            BeginAnew();
        _isAtConsent = Manifest.TryGetCommandType(index, out var command) && command == typeof(InitializeUserConsentCommand);
    }

    private static void BeginAnew() => LastStartupTime = Game.Current.Clock.Stopwatch;
}

/// <summary>Stands above the package that asks for consent.</summary>
public sealed class AnalyticsCustomInstaller : Installer
{
    public override Type[] BootSequenceCommands { get; } = [typeof(AnalyticsCustomCommand)];

    protected override void MapInjections() => InjectionBinder.Bind<AnalyticsCustomInstaller>().ToValue(this);
}

public sealed class AnalyticsCustomCommand : Command
{
    [Inject]
    public AnalyticsCustomInstaller Installer { get; set; }

    public override void Execute() => Installer.Object.Add<AnalyticsCustomView>();
}

/// <summary>Stands where the configurations begin to be fetched.</summary>
public sealed class AnalyticsPreLoadingTime : Installer
{
    public override Type[] BootSequenceCommands { get; } = [typeof(AnalyticsPreLoadingTimeCommand)];

    protected override void MapInjections() { }
}

public sealed class AnalyticsPreLoadingTimeCommand : Command
{
    public static StartupTime PreLoadingTime { get; private set; }

    public override void Execute() => PreLoadingTime = AnalyticsCustomView.RealtimeSinceStartup;
}
