using System.Numerics;

namespace Engine.Shapes;

/// <summary>A wing whose root is at x = 0 and whose tip is at x = half.</summary>
internal sealed class Airfoil : Piece
{
    private static readonly Paint Metal = "#C3CFDC shine 0.5",
        Gap = "#93A5BA";

    /// <summary>Metres.</summary>
    private const float Edge = 0.24f,
        GapWidth = 0.15f,
        DeepestFlap = 2.4f;

    [Authored]
    private float _half = 15,
        _root = 7.4f,
        _tip = 3.4f;

    /// <summary>Metres back and up for each metre out.</summary>
    [Authored]
    private float _sweep = 0.34f,
        _rise = 0.02f;

    /// <summary>Share of the chord.</summary>
    [Authored]
    private float _thick = 0.1f;

    /// <summary>From where to where it has flaps, in metres from the root. With them come a bright leading edge and gaps.</summary>
    [Authored]
    private Vector2 _flaps;

    /// <summary>A little darker than the wing if it is left out; on a dark wing that cannot be seen.</summary>
    [Authored]
    private Paint? _flapPaint;

    /// <summary>Metres from the root that are painted in the second colour, up to a line in the third.</summary>
    [Authored]
    private float _saddle;

    private protected override Shape Build(Sculptor sculptor)
    {
        var wing = AirplaneWings.Wing(_half, _root, _tip, _sweep, _rise, _thick, 0, sculptor).Cover(Paint);
        if (_saddle > 0)
            wing.Cover(AirplanePaint.Accent, p => Saddle(p) + 0.4f).Cover(AirplanePaint.Main, Saddle);
        if (_flaps.Y <= 0)
            return wing;
        var lower = new Shape().Add(wing).Keep(p => -Above(p));
        AddFlaps(wing.Keep(Above));
        return wing.Add(lower);
    }

    /// <summary>Flaps are painted on the upper side alone: they would cost as many triangles again on the lower one.</summary>
    private float Above(Vector3 p) => p.Y - _rise * p.X;

    /// <summary>Its border runs outwards on the way back, as the hull's stripes do.</summary>
    private float Saddle(Vector3 p) => _saddle + 0.3f * Behind(p) - p.X;

    private void AddFlaps(Shape wing)
    {
        float middle = (_flaps.X + _flaps.Y) / 2;
        wing.Cover(Metal, p => Edge - Behind(p))
            .Cover(_flapPaint ?? Paint.Shaded(0.84f), Flap, p => p.X - _flaps.X, p => _flaps.Y - p.X)
            .Cover(Gap, Flap, p => GapWidth - Flap(p), p => p.X - _flaps.X, p => _flaps.Y - p.X);
        foreach (float end in (ReadOnlySpan<float>)[_flaps.X, middle, _flaps.Y])
            wing.Cover(Gap, Flap, p => p.X - end + GapWidth / 2, p => end + GapWidth / 2 - p.X);
    }

    /// <summary>Metres behind the leading edge.</summary>
    private float Behind(Vector3 p) => -p.X * _sweep - p.Z;

    /// <summary>Metres behind the flaps' front. A straight line: a bend would tear the border where no edge of the wing follows it.</summary>
    private float Flap(Vector3 p)
    {
        float chord = _root + (_tip - _root) * p.X / _half;
        return Behind(p) - chord * (1 - MathF.Min(0.3f, DeepestFlap / _root));
    }
}
