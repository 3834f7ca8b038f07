using System.ComponentModel;
using System.Diagnostics;
using System.Numerics;
using static Raylib_cs.Raylib;

namespace Engine.Desktop;

/// <summary>What one picture took.</summary>
/// <param name="Own">Time in our own code for the interface.</param>
/// <param name="All">The same with the graphics driver.</param>
public readonly record struct PictureCost(int Pieces, int DrawCalls, TimeSpan Own, TimeSpan All);

/// <summary>One game in the window: what the player does goes in, pictures come out.</summary>
internal sealed unsafe class Showing : IDisposable
{
    private readonly DrawList _list = new();
    private readonly InterfaceDrawing _interface;
    private readonly Hands _hands;
    private WorldDrawing? _world;
    private Target? _picture;

    public Showing(Game game)
    {
        (Game, _interface, _hands) = (game, new(game), new(game.Input));
        game.Clipboard.Copied += SetClipboardText;
        game.Quality.Card = Gl.Card;
        game.Browser.Opened += ShowPage;
    }

    public Game Game { get; }

    public PictureCost Cost { get; private set; }

    /// <summary>Passes on what the player did; after each poll.</summary>
    public void Look() => _hands.Look();

    /// <param name="isPhotograph">Everything at its finest, however long it takes.</param>
    /// <returns>The finished picture, on the graphics card.</returns>
    public Target Draw(bool isPhotograph)
    {
        if (Camera.All.Count > 0)
            _world ??= new(Game);
        var into = Picture(Game.Screen.Size, isPhotograph ? 4 : _world?.Samples ?? (Gl.IsSoftware ? 0 : 4));
        into.Use();
        Gl.ClearColor(0, 0, 0, 1);
        Gl.Clear(Gl.ColorBit);
        if (Camera.All.Count > 0)
            _world!.Draw(into, isPhotograph);
        long began = Stopwatch.GetTimestamp();
        Game.Interface.Draw(_list);
        var written = Stopwatch.GetElapsedTime(began);
        _interface.Draw(_list, into, isPhotograph);
        Cost = new(_interface.Quads, _interface.DrawCalls, written + _interface.Composing, Stopwatch.GetElapsedTime(began));
        return into;
    }

    private Target Picture(Vector2 size, int samples)
    {
        var (width, height) = ((int)size.X, (int)size.Y);
        if (_picture is { } known && known.Width == width && known.Height == height && known.Samples == samples)
            return known;
        _picture?.Dispose();
        return _picture = Target.Smooth(width, height, samples);
    }

    private static void ShowPage(string address)
    {
        try
        {
            Process.Start(new ProcessStartInfo(address) { UseShellExecute = true })?.Dispose();
        }
        catch (Win32Exception e)
        {
            Log.Warning($"The system does not show {address}: {e.Message}");
        }
    }

    public void Dispose()
    {
        Game.Clipboard.Copied -= SetClipboardText;
        Game.Browser.Opened -= ShowPage;
        _hands.Dispose();
        _interface.Dispose();
        _world?.Dispose();
        _picture?.Dispose();
    }
}
