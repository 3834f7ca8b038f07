using System.Numerics;

namespace Engine;

/// <summary>Everything flat of a game: its canvases, and who draws and touches them.</summary>
public sealed class Interface
{
    /// <summary>Seconds after which a window that keeps its size is no longer being dragged.</summary>
    private const double Patience = 0.25;

    private readonly Painter _painter = new();
    private readonly List<Canvas> _order = [];
    private float _scale,
        _nextScale;
    private double _nextSince;
    private List<RectTransform> _resized = [],
        _telling = [];

    public Pointers Pointers { get; } = new();

    /// <summary>The text field that letters go to.</summary>
    public TextField? Writing { get; internal set; }

    internal List<Canvas> Canvases { get; } = [];

    /// <summary>Where portraits are taken; none before the first.</summary>
    internal Studio? Studio { get; set; }

    /// <summary>Some portraits are still empty; each takes a few frames that are drawn.</summary>
    public bool IsTakingPortraits => Studio.Alive() is { IsBusy: true };

    /// <summary>Somebody looks at it; without that no portrait is ever finished.</summary>
    public bool WasDrawn { get; private set; }

    /// <summary>Window pixels for a unit on a screen, as they were when the window last came to rest: for pictures that take a while.</summary>
    public float PixelsPerUnit => _scale > 0 ? _scale : Canvas.Scale(Game.Current.Screen.Size);

    /// <summary>That has changed.</summary>
    public GameEvent Rescaled { get; } = new();

    /// <summary>Writes down what is seen now.</summary>
    public void Draw(DrawList list)
    {
        WasDrawn = true;
        list.Clear();
        list.PixelsPerUnit = Canvas.Scale(Game.Current.Screen.Size);
        _painter.List = list;
        foreach (var canvas in InOrder())
            _painter.Walk(canvas);
    }

    /// <summary>A window point in a rectangle's own units, from its pivot; none when the view misses its plane.</summary>
    public Vector2? ToLocal(RectTransform rect, Vector2 windowPoint)
    {
        var canvas = rect.Object.GetAbove<Canvas>()?.Top;
        if (canvas == null || canvas.Space == CanvasSpace.Screen)
        {
            var local = rect.ToLocal(new(windowPoint, 0));
            return new(local.X, local.Y);
        }
        if (canvas.Seen is not { } camera || !Matrix4x4.Invert(rect.World, out var back))
            return null;
        var ray = camera.RayThrough(windowPoint);
        Vector3 from = Vector3.Transform(ray.From, back),
            way = Vector3.TransformNormal(ray.Way, back);
        float distance = -from.Z / way.Z;
        return distance >= 0 && float.IsFinite(distance) ? new(from.X + way.X * distance, from.Y + way.Y * distance) : null;
    }

    /// <summary>The window pixels that a rectangle covers.</summary>
    public Rect AreaOf(RectTransform rect)
    {
        var canvas = rect.Object.GetAbove<Canvas>()?.Top;
        return new WindowPlace(rect.World, canvas?.View(), 1).Around(rect.RectAtRest);
    }

    /// <summary>From back to front: the world's first, then by their order; of equals the one that came later covers.</summary>
    internal List<Canvas> InOrder()
    {
        _order.Clear();
        foreach (var canvas in Canvases)
        {
            if (!canvas.StandsAlone)
                continue;
            int place = _order.Count;
            while (place > 0 && Rank(_order[place - 1]) > Rank(canvas))
                place--;
            _order.Insert(place, canvas);
        }
        return _order;

        static long Rank(Canvas c) => (c.Top.Space == CanvasSpace.World ? 0 : 1L << 40) + c.Order;
    }

    internal void TellResized(RectTransform rect)
    {
        if (!_resized.Contains(rect))
            _resized.Add(rect);
    }

    /// <summary>Places canvases anew after the window or their cameras moved, and works out all sizes and places.</summary>
    internal void Settle()
    {
        foreach (var canvas in Canvases)
            canvas.Fit();
        Rescale(Canvas.Scale(Game.Current.Screen.Size), Game.Current.Clock.UnscaledTime);
        for (int round = 0; round < 8; round++) // whoever is told of a new size may change others
        {
            SettleLayout();
            if (_resized.Count == 0)
                return;
            TellResized();
        }
    }

    private void Rescale(float scale, double now)
    {
        if (scale != _nextScale)
            (_nextScale, _nextSince) = (scale, now);
        if (scale == _scale || (WasDrawn && now - _nextSince < Patience))
            return;
        _scale = scale;
        Rescaled.Raise();
    }

    /// <summary>Works out all sizes and places now. Not needed to ask for one: that settles by itself.</summary>
    public void SettleLayout()
    {
        foreach (var canvas in Canvases)
            try
            {
                if (canvas.Top == canvas)
                    canvas.RectTransform.SettleBelow();
            }
            catch (Exception e)
            {
                Log.Exception(e, canvas);
            }
    }

    private void TellResized()
    {
        (_resized, _telling) = (_telling, _resized);
        foreach (var rect in _telling)
            try
            {
                if (rect.Object.IsActiveInScene)
                    rect.CallResized();
            }
            catch (Exception e)
            {
                Log.Exception(e, rect);
            }
        _telling.Clear();
    }

    private sealed class Painter : InterfaceWalk
    {
        internal DrawList List = null!;

        protected override void Meet(Graphic graphic, in WindowPlace place, in WalkState state)
        {
            if (graphic.Get<Mask>() is { Enabled: true, ShowsShape: false })
                return;
            bool escapes = !graphic.IsMasked && state.IsClipped;
            var clip = escapes ? new Rect(Vector2.Zero, Game.Current.Screen.Size) : state.Clip;
            if (escapes)
                List.Add(DrawKind.Clip).Clip = clip;
            graphic.Draw(List, place, state.Alpha, clip);
            if (escapes)
                List.Add(DrawKind.Unclip);
        }

        protected override bool Open(ChildCover cover, in WindowPlace place, ref WalkState state)
        {
            bool shows = base.Open(cover, place, ref state);
            cover.Begin(List, place, state);
            return shows;
        }

        protected override void Close(ChildCover cover) => cover.End(List);
    }
}
