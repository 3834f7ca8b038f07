namespace Core.Boot;

using Container;

/// <summary>The root of the first scene: everything starts here. It outlives every later scene.</summary>
[Requires(typeof(AppRootLog))]
public sealed class AppRoot : InstallerContextView
{
    private AppContext? _context;

    protected override void OnWake() => _context = new AppContext(this, ContextFlags.ManualLaunch);

    protected override void OnStart() => _context!.Launch();
}

/// <summary>Sets what the program's log lets through, after the text "LogType".</summary>
public sealed class AppRootLog : Component
{
    protected override void OnWake() =>
        Log.Filter = Game.Current.Resources.Get<string>("LogType") switch
        {
            "Debug" => LogLevel.Debug,
            "Warning" => LogLevel.Warning,
            "Error" => LogLevel.Error,
            "Exception" => LogLevel.Exception,
            _ => Log.Filter,
        };
}
