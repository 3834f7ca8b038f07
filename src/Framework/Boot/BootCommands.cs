namespace Core.Boot;

using Container;

/// <summary>Runs before each command and after the last: tells the loading screen, and the log how long each took.</summary>
public sealed class LogBootSequenceCommand : Command
{
    [Inject]
    public BootSequenceManifest Manifest { get; set; }

    [Inject]
    public NextInstallerCommandSignal UpdateSignal { get; set; }

    [Inject]
    public PostInstallersSignal InitializedSignal { get; set; }

    public override void Execute()
    {
        double now = Game.Current.Clock.Stopwatch;
        int step = Manifest.Cursor;
        UpdateSignal.Dispatch(step);
        if (Manifest.TryGetCommandType(step - 1, out var last))
            Log.Debug($"[CONTEXT::Release] {last!.Spelled(full: true)}{Duration(now - Manifest.LastTime)}");
        else
            Log.Debug($"[CONTEXT] PreExecuted time {Duration(now)}");
        if (Manifest.TryGetCommandType(step, out var next))
            Log.Debug($"[CONTEXT::Execute] {next!.Spelled(full: true)}");
        else
        {
            InitializedSignal.Dispatch();
            Log.Info($"[CONTEXT] Launch time {Duration(now)}");
        }
        (Manifest.LastTime, Manifest.Cursor) = (now, step + 1);
    }

    private static string Duration(double seconds) => $" - {(int)(seconds * 1000)}ms";
}

/// <summary>What the start has left over goes while the first scene is made.</summary>
public sealed class ForceGCCollectCommand : Command
{
    public override void Execute() => GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
}

/// <summary>Has a service made, at this point of the start at the latest.</summary>
public sealed class InjectCommand<T> : Command
    where T : class
{
    [Inject]
    public T Module { get; set; }

    public override void Execute() { }
}

public sealed class DispatchCommand<T> : Command
    where T : Signal
{
    [Inject(Optional = true)]
    public T? Signal { get; set; }

    public override void Execute() => Signal?.Dispatch();
}
