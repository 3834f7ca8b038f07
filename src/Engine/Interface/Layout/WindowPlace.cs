using System.Numerics;

namespace Engine;

/// <summary>Where a flat thing's own units come to lie in the window, for one frame.</summary>
internal readonly struct WindowPlace
{
    private readonly Matrix4x4 _toWindow;
    private readonly bool _hasDepth;
    private readonly float _glyphScale;

    /// <param name="world">From the thing's own units into the world.</param>
    /// <param name="view">From the world to window pixels; none on a screen canvas, where both are the same.</param>
    /// <param name="pixelsPerUnit">Of the canvas at rest.</param>
    internal WindowPlace(in Matrix4x4 world, in Matrix4x4? view, float pixelsPerUnit)
    {
        _toWindow = view is { } v ? world * v : world;
        _hasDepth = _toWindow.M14 != 0 || _toWindow.M24 != 0 || _toWindow.M44 != 1;
        IsVisible = view == null || _toWindow is { M44: > 0, M43: >= 0 };
        float scale = Vector2.Distance(Of(Vector2.UnitY), Of(Vector2.Zero));
        _glyphScale = GlyphScale(scale, pixelsPerUnit);
    }

    /// <summary>Not behind a camera.</summary>
    internal bool IsVisible { get; }

    /// <summary>Upright, and the same as it was.</summary>
    internal bool IsStill(in WindowPlace before) => _toWindow.M12 == 0 && _toWindow.M21 == 0 && !_hasDepth && _toWindow == before._toWindow;

    internal Vector2 Of(Vector2 p)
    {
        var m = _toWindow;
        var at = new Vector2(p.X * m.M11 + p.Y * m.M21 + m.M41, p.X * m.M12 + p.Y * m.M22 + m.M42);
        return _hasDepth ? at / MathF.Max(p.X * m.M14 + p.Y * m.M24 + m.M44, 1e-4f) : at;
    }

    /// <summary>The box around a rectangle as it lies in the window.</summary>
    internal Rect Around(Rect r)
    {
        Vector2 a = Of(r.Min),
            b = Of(new(r.Right, r.Y)),
            c = Of(r.Max),
            d = Of(new(r.X, r.Top));
        return Rect.Between(Vector2.Min(Vector2.Min(a, b), Vector2.Min(c, d)), Vector2.Max(Vector2.Max(a, b), Vector2.Max(c, d)));
    }

    /// <summary>Whether a window point lies in a rectangle, however that is turned.</summary>
    internal bool Contains(Rect r, Vector2 point)
    {
        Vector2 a = Of(r.Min),
            b = Of(new(r.Right, r.Y)),
            c = Of(r.Max),
            d = Of(new(r.X, r.Top));
        bool first = IsLeft(a, b, point);
        return IsLeft(b, c, point) == first && IsLeft(c, d, point) == first && IsLeft(d, a, point) == first;

        static bool IsLeft(Vector2 from, Vector2 to, Vector2 p) => (to.X - from.X) * (p.Y - from.Y) >= (to.Y - from.Y) * (p.X - from.X);
    }

    /// <summary>The size to make a letter's picture in, from its size in interface units.</summary>
    internal float GlyphPixels(float units) => units * _glyphScale;

    /// <summary>Letters are drawn anew for few sizes only: a label that pops up must not ask for twenty.</summary>
    private static float GlyphScale(float scale, float atRest)
    {
        if (atRest > 0 && scale < 1.34f * atRest)
            return atRest;
        return scale <= 0 ? 1 : MathF.Pow(2, MathF.Ceiling(2 * MathF.Log2(scale)) / 2);
    }
}
