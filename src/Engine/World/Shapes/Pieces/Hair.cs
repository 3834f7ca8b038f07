using System.Numerics;

namespace Engine.Shapes;

/// <summary>A skin around a head that lies outside it above the hairline and hides inside it elsewhere.
/// Heights are those of the direction from the middle of the head: 1 is the crown, -1 the neck.</summary>
internal sealed class Hair : Piece
{
    /// <summary>Height of the hairline over the forehead.</summary>
    [Authored]
    private float _front = 0.5f;

    /// <summary>Over the ears.</summary>
    [Authored]
    private float _side = 0.1f;

    /// <summary>In the neck.</summary>
    [Authored]
    private float _back = -0.5f;

    [Authored]
    private float _thick = 0.075f;

    [Authored]
    private Vector3 _radius = new(0.305f, 0.30f, 0.295f);

    [Authored]
    private Swell? _curl;

    private protected override Shape Build(Sculptor sculptor) =>
        sculptor
            .Blob(_radius, Paint, 24, way => (1 + _thick * Math.Clamp((way.Y - Line(way)) / 0.10f, -1, 1)) * (_curl?.Of(way) ?? 1))
            .Move(0, 0.275f, -0.012f);

    private float Line(Vector3 way) =>
        _side + ((way.Z > 0 ? _front : _back) - _side) * Math.Clamp((MathF.Abs(way.Z) - 0.05f) / 0.40f, 0, 1);
}
