using System.Numerics;

namespace Engine.Tests;

/// <summary>A game in a data folder of its own, for tests that step time by hand; without content unless started otherwise.</summary>
public sealed class TestGame : IDisposable
{
    private readonly Action<LogLine> _listen;

    public TestGame(Func<GameOptions, GameOptions>? change = null, Func<GameOptions, Game>? start = null)
    {
        var folder = Directory.CreateTempSubdirectory("quillmoor-").FullName;
        var options = new GameOptions
        {
            DataFolder = folder,
            Disk = new() { Flushes = false },
            Seed = 1,
            ScreenSize = new Vector2(750, 1334),
        };
        options = change?.Invoke(options) ?? options;
        Game = start?.Invoke(options) ?? new Game(options);
        _listen = line =>
        {
            if (line.Level >= LogLevel.Error)
                Errors.Add(line.Text);
        };
        Log.Written += _listen;
    }

    public Game Game { get; }

    /// <summary>Errors and exceptions logged so far.</summary>
    public List<string> Errors { get; } = [];

    public void Frames(int count = 1, double seconds = 1.0 / 60)
    {
        for (int i = 0; i < count; i++)
            Game.Frame(seconds);
    }

    public void Seconds(double seconds) => Frames((int)Math.Round(seconds * 60));

    public void Dispose()
    {
        Log.Written -= _listen;
        Game.Dispose();
        Directory.Delete(Game.Options.DataFolder, true);
    }
}
