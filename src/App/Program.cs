/*
 * Starts the desktop game: checks for a screen, finds the content, sets up the log and the crash
 * report, makes the save folder, then builds the game and runs its window. Foreseen failures go
 * through End, which tells the player and gives the exit code: 4 for missing content, 3 for a save
 * folder that can't be made or is taken.
 */
using System.Runtime;
using Engine.Desktop;
using Quillmoor.Scripts;

// What one start had to compile, the next one compiles ahead on another thread. The list belongs to the build, and lies with it.
ProfileOptimization.SetProfileRoot(AppContext.BaseDirectory);
ProfileOptimization.StartProfile("start.profile");
const string Title = "Quillmoor Airways";
if (!Window.CanOpen(out string reason))
    return End($"{Title} needs a screen to play on, but {reason}.", Window.CannotDraw);
// DoNotVerify gives the path even where the folder doesn't exist yet; it is made further down.
var data = Path.Combine(
    Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify),
    "Quillmoor"
);
string content;
try
{
    content = ContentFolder.Find();
}
catch (DirectoryNotFoundException e)
{
    return End(e.Message, 4);
}
Log.Filter = LogLevel.Info; // the content's "LogType" can ask for more, or less
Log.Written += line => (line.Level < LogLevel.Warning ? Console.Out : Console.Error).WriteLine(line);
new CrashReport(Title, Path.Combine(data, "crash.txt")).Watch();
try
{
    Directory.CreateDirectory(data);
}
catch (Exception e) when (e is IOException or UnauthorizedAccessException)
{
    return End($"{Title} needs a folder for your saves, but cannot make {data}.", 3);
}
try
{
    var options = new GameOptions
    {
        DataFolder = data,
        ContentFolder = content,
        Language = Device.Language,
        HasStore = args.Contains("--store"),
        HasCheats = args.Contains("--cheats"),
        OpensCheats = true,
        HasTutorials = true,
    };
    var making = Task.Run(() => Airline.Start(options));
    Window.Prepare();
    // The window gets the wait for the game, not the game. GetResult rethrows the task's own
    // exception unwrapped, so the catch below can recognise DataFolderTakenException.
    var window = new Window(data, making.GetAwaiter().GetResult, Title, icon: Icon());
    using (window.Game)
    using (window)
        window.Run();
    return 0;
}
catch (DataFolderTakenException e)
{
    return End(e.Message, 3);
}

static int End(string sentence, int code)
{
    Device.Say(Title, sentence);
    return code;
}

static byte[] Icon()
{
    using var file = new BinaryReader(typeof(Program).Assembly.GetManifestResourceStream("icon")!);
    return file.ReadBytes((int)file.BaseStream.Length);
}
