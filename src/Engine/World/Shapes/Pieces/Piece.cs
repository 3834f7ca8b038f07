using System.Numerics;

namespace Engine;

/// <summary>A named shape with its measures, as the files of models list them. Measures are metres and degrees.</summary>
public abstract class Piece
{
    [Authored]
    private Paint _paint = "paper";

    /// <summary>Painted over the first paint, in the piece's own space.</summary>
    [Authored]
    private Coat? _cover;

    /// <summary>All else is cut away.</summary>
    [Authored]
    private Region? _keep;

    /// <summary>Brightness of the foot and the head.</summary>
    [Authored]
    private Vector2? _fade;

    /// <summary>Hangs high over the ground, see <see cref="Shape.Thin"/>.</summary>
    [Authored]
    private bool _thin;

    [Authored]
    private Vector3 _grow = Vector3.One;

    [Authored]
    private Vector3 _turn;

    [Authored]
    private Vector3 _at;

    /// <summary>Comes with its mirror image on the other side of x = 0.</summary>
    [Authored]
    private bool _both;

    /// <summary>Too small to be seen from afar: only there in full detail.</summary>
    [Authored]
    private bool _near;

    private protected Paint Paint => _paint;

    internal Shape Make(Sculptor sculptor)
    {
        if (_near && sculptor.Detail < 0.8f)
            return new Shape();
        var shape = Build(sculptor);
        _cover?.Put(shape);
        if (_keep != null)
            shape.Keep(_keep.Borders);
        if (_fade is { } fade)
            shape.Fade(fade.X, fade.Y);
        if (_thin)
            shape.Thin();
        shape.Grow(_grow).Turn(_turn).Move(_at);
        return _both ? shape.Add(shape.Copy().Mirror()) : shape;
    }

    private protected abstract Shape Build(Sculptor sculptor);
}
