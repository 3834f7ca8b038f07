using System.Diagnostics;
using System.Numerics;

namespace Engine.Desktop;

/// <summary>Draws the interface over the window's picture, crisp at any size.</summary>
internal sealed class InterfaceDrawing : IDisposable
{
    private const int LargestAtlas = 8192;

    // While the window is being dragged, what was made for its old size is stretched.
    private const int SettledFrames = 6;

    // New icons may come a moment later; a frame must not.
    private static readonly TimeSpan Patience = TimeSpan.FromMilliseconds(12);

    private readonly Game _game;
    private readonly FlatOrders _orders = new();
    private readonly HashSet<string> _told = [];
    private Atlas _atlas = null!;
    private Pictures _pictures = null!;
    private Composer _composer = null!;
    private float _scale,
        _nextScale;
    private int _framesAtScale;

    public InterfaceDrawing(Game game)
    {
        _game = game;
        Renew(2048);
    }

    /// <summary>Of the last frame.</summary>
    public int DrawCalls => _orders.DrawCalls;
    public int Quads => _orders.Quads;
    public TimeSpan Composing { get; private set; }

    /// <param name="isPhotograph">Waits until everything is there at its exact size.</param>
    public void Draw(DrawList list, Target into, bool isPhotograph = false)
    {
        var window = new Vector2(into.Width, into.Height);
        bool isNew = Settle(list.PixelsPerUnit, isPhotograph);
        _pictures.BeginFrame();
        _pictures.Receive();
        Compose(list, window, isPhotograph || isNew);
        for (int side = _atlas.Side; IsFull && side <= LargestAtlas; side *= 2) // first without what is no longer shown
        {
            Renew(side);
            Compose(list, window, isExact: true);
        }
        _orders.Draw(into);
    }

    private bool IsFull => _pictures.IsFull || _composer.IsFull;

    private void Compose(DrawList list, Vector2 window, bool isExact)
    {
        long began = Stopwatch.GetTimestamp();
        _pictures.IsExact = isExact;
        _composer.Compose(list, window, _scale);
        Composing = Stopwatch.GetElapsedTime(began);
        if (!Await(isExact))
            return;
        _pictures.BeginFrame(again: true);
        _composer.Compose(list, window, _scale);
    }

    /// <summary>Whether something came while it waited.</summary>
    private bool Await(bool forAll)
    {
        bool came = false;
        long began = Stopwatch.GetTimestamp();
        while (
            _pictures.IsBusy && (forAll || _pictures.LacksBoxes || _pictures.LacksPictures && Stopwatch.GetElapsedTime(began) < Patience)
        )
            came |= _pictures.Receive(milliseconds: 4);
        return came;
    }

    /// <summary>Once the window keeps its size, everything is made anew for it.</summary>
    private bool Settle(float scale, bool atOnce)
    {
        _framesAtScale = scale == _nextScale ? _framesAtScale + 1 : 0;
        _nextScale = scale;
        if (scale == _scale || (_scale != 0 && !atOnce && _framesAtScale < SettledFrames))
            return false;
        int side = scale > 1.3f ? 4096 : 2048;
        if (_scale != 0 || side != _atlas.Side) // the first atlas is still empty
            Renew(side);
        _scale = scale;
        return true;
    }

    private void Renew(int side)
    {
        _atlas?.Dispose();
        _atlas = new(side);
        _pictures = new(_atlas, _game, _told);
        _composer = new(_atlas, _pictures, new(_atlas), _orders, _told);
    }

    public void Dispose()
    {
        _atlas.Dispose();
        _orders.Dispose();
    }
}
