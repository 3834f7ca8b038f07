using Engine.Desktop;

namespace Pilot;

/// <summary>What the player would see: a window from the start, or the first time that a picture is wanted.</summary>
internal sealed class Eyes(Game game, bool isOpen) : IDisposable
{
    private VirtualDisplay? _display;
    private Window? _window;

    /// <summary>After each frame.</summary>
    internal void Look()
    {
        if (isOpen)
            Open().Show();
    }

    /// <param name="frame">Lets the game go on while portraits are being taken, which needs the graphics card.</param>
    internal void Save(string file, Action frame)
    {
        if (file == "")
            throw new PilotException("Say which file: shot headquarters.png");
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        AwaitPortraits(Open(), frame);
        Open().Save(file);
    }

    internal static void AwaitPortraits(Window window, Action frame)
    {
        const int Patience = 900;
        for (int i = 0; i < Patience && window.Game.Interface.IsTakingPortraits; i++)
        {
            frame();
            window.Show();
        }
    }

    /// <summary>For when things have gone wrong: where the picture lies, if there is a display to make it.</summary>
    internal string? SaveFailure()
    {
        if (_window == null && !Window.CanOpen(out _))
            return null;
        var file = Path.Combine(Path.GetTempPath(), $"pilot-failed-{Environment.ProcessId}.png");
        Open().Save(file);
        return file;
    }

    private Window Open()
    {
        if (_window != null)
            return _window;
        if (!VirtualDisplay.Ensure(out _display, out string reason))
            throw new PilotException($"Nothing can be seen: {reason}.");
        return _window = new(game, "Pilot", game.Screen.Size);
    }

    public void Dispose()
    {
        _window?.Dispose();
        _display?.Dispose();
    }
}
