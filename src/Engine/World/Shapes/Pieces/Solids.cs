using System.Numerics;

namespace Engine.Shapes;

/// <summary>A box with rounded edges that stands on the ground.</summary>
internal sealed class Box : Piece
{
    [Authored]
    private Vector3 _size = Vector3.One;

    [Authored]
    private float _bevel = 0.06f;

    [Authored]
    private int _steps = 2;

    private protected override Shape Build(Sculptor sculptor) => sculptor.Box(_size, Paint, _bevel, _steps);
}

/// <summary>Lies on the ground: rounded corners, a soft upper edge, no lower one.</summary>
internal sealed class Slab : Piece
{
    /// <summary>Width, height, depth.</summary>
    [Authored]
    private Vector3 _size = Vector3.One;

    [Authored]
    private float _corner = 0.5f;

    [Authored]
    private float _bevel = 0.02f;

    private protected override Shape Build(Sculptor sculptor) =>
        sculptor.Prism(Outline.Rounded(_size.X, _size.Z, _corner, 4), _size.Y, Paint, _bevel, 0, 1);
}

/// <summary>Paint on the ground, a finger's breadth above its own place.</summary>
internal sealed class Sheet : Piece
{
    [Authored]
    private Vector2 _size = Vector2.One;

    [Authored]
    private float _corner;

    private protected override Shape Build(Sculptor sculptor) =>
        sculptor.Sheet(Outline.Rounded(_size.X, _size.Y, _corner, _corner > 0.1f ? 6 : 1), Paint).Move(0, 0.012f, 0);
}

/// <summary>Any outline on the ground (x, z) pulled up.</summary>
internal sealed class Plate : Piece
{
    [Authored]
    private Vector2[] _outline = [];

    [Authored]
    private float _height = 1;

    [Authored]
    private float _bevel;

    private protected override Shape Build(Sculptor sculptor) => sculptor.Prism(_outline, _height, Paint, _bevel);
}

/// <summary>Any profile (z, y) drawn out along x.</summary>
internal sealed class Beam : Piece
{
    [Authored]
    private Vector2[] _profile = [];

    [Authored]
    private float _length = 1;

    [Authored]
    private float _bevel;

    private protected override Shape Build(Sculptor sculptor) => sculptor.Along(_profile, _length, Paint, _bevel);
}

/// <summary>A profile (radius, height) turned around the y axis.</summary>
internal sealed class Lathe : Piece
{
    [Authored]
    private Vector2[] _profile = [];

    [Authored]
    private int _sides = 16;

    private protected override Shape Build(Sculptor sculptor) => sculptor.Lathe(Paint, _sides, Array.ConvertAll(_profile, p => (p.X, p.Y)));
}

/// <summary>Skin over level ovals (half width, half depth, height).</summary>
internal sealed class Ovals : Piece
{
    [Authored]
    private Vector3[] _rings = [];

    [Authored]
    private int _sides = 18;

    [Authored]
    private float _crease = 70;

    private protected override Shape Build(Sculptor sculptor)
    {
        int sides = sculptor.Sides(_sides);
        return sculptor.Loft(
            Array.ConvertAll(_rings, r => Sculptor.Oval(new(0, r.Z, 0), new(r.X, 0, 0), new(0, 0, r.Y), sides)),
            Paint,
            _crease
        );
    }
}

/// <summary>An ellipsoid around the origin.</summary>
internal sealed class Ball : Piece
{
    /// <summary>Its half axes.</summary>
    [Authored]
    private Vector3 _radius = Vector3.One;

    [Authored]
    private int _sides = 16;

    /// <summary>How far the skin lies out in each direction; x, y and z are those of the direction.</summary>
    [Authored]
    private Swell? _swell;

    private protected override Shape Build(Sculptor sculptor) => sculptor.Blob(_radius, Paint, _sides, _swell?.Of);
}

/// <summary>A formula over directions.</summary>
internal sealed class Swell
{
    internal required Func<Vector3, float> Of { get; init; }

    public static Swell Parse(string text) => new() { Of = SpaceFormula.Parse(text) };
}

/// <summary>A round bar along a path.</summary>
internal sealed class Tube : Piece
{
    [Authored]
    private Vector3[] _path = [];

    [Authored]
    private float _radius = 0.06f;

    [Authored]
    private int _sides = 8;

    private protected override Shape Build(Sculptor sculptor) => sculptor.Tube(Paint, _radius, _sides, _path);
}

internal sealed class Letters : Piece
{
    [Authored]
    private string _text = "";

    [Authored]
    private float _height = 1;

    /// <summary>Half the width of a stroke; the letters are 6 high and 4 wide without it.</summary>
    [Authored]
    private float _pen = 0.52f;

    [Authored]
    private float _depth = 0.5f;

    private protected override Shape Build(Sculptor sculptor) => Lettering.Write(sculptor, _text, _height, Paint, _pen, _depth);
}
