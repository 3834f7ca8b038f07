using System.Runtime;
using Engine.Desktop;
using Quillmoor.Scripts;

// What one start had to compile, the next one compiles ahead on another thread. The list belongs to the build, and lies with it.
ProfileOptimization.SetProfileRoot(AppContext.BaseDirectory);
ProfileOptimization.StartProfile("start.profile");
if (!Window.CanOpen(out string reason))
{
    Console.Error.WriteLine($"Quillmoor Airways needs a screen to play on, but {reason}.");
    return 2;
}
var data = Path.Combine(
    Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify),
    "Quillmoor"
);
Log.Filter = LogLevel.Info; // the content's "LogType" can ask for more, or less
Log.Written += line => Console.WriteLine(Log.Plain($"{line.Text}{(line.Exception is { } e ? $"\n{e.StackTrace}" : "")}"));
try
{
    Directory.CreateDirectory(data);
}
catch (Exception e) when (e is IOException or UnauthorizedAccessException)
{
    Console.Error.WriteLine($"Quillmoor Airways needs a folder for your saves, but cannot make {data}.");
    return 3;
}
try
{
    var options = new GameOptions
    {
        DataFolder = data,
        Language = Device.Language,
        HasStore = args.Contains("--store"),
        HasCheats = args.Contains("--cheats"),
        OpensCheats = true,
        HasTutorials = true,
    };
    var making = Task.Run(() => Airline.Start(options));
    Window.Prepare();
    var window = new Window(data, making.GetAwaiter().GetResult, "Quillmoor Airways");
    using (window.Game)
    using (window)
        window.Run();
    return 0;
}
catch (DataFolderTakenException e)
{
    Console.Error.WriteLine(e.Message);
    return 3;
}
