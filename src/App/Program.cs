using Engine.Desktop;
using Quillmoor.Scripts;

if (!Window.CanOpen(out string reason))
{
    Console.Error.WriteLine($"Quillmoor Airways needs a screen to play on, but {reason}.");
    return 2;
}
Window.Prepare();
var data = Path.Combine(
    Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create),
    "Quillmoor"
);
Directory.CreateDirectory(data);
Log.Written += line => Console.WriteLine(Log.Plain($"{line.Text}{(line.Exception is { } e ? $"\n{e.StackTrace}" : "")}"));
using var game = Airline.Start(new GameOptions { DataFolder = data, Language = Device.Language });
using var window = new Window(game, "Quillmoor Airways");
window.Run();
return 0;
