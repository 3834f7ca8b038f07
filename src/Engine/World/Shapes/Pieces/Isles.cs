using System.Numerics;

namespace Engine.Shapes;

/// <summary>The outline of an island: every seed has another.</summary>
internal readonly record struct Coast(float Size, float Seed)
{
    /// <summary>Metres from the middle to the water.</summary>
    internal float At(float angle)
    {
        float a = MathF.PI - angle;
        return Size
            * (
                1 + 0.11f * MathF.Sin(2 * a + Seed * 1.3f) + 0.08f * MathF.Sin(3 * a + Seed * 2.1f) + 0.04f * MathF.Sin(5 * a + Seed * 1.3f)
            );
    }

    /// <summary>How far a place lies off the shore; below 0: on land.</summary>
    internal float Beyond(Vector2 place) => place.Length() - At(MathF.Atan2(place.Y, place.X));

    internal Vector2[] Outline(float share)
    {
        var coast = this;
        return Engine.Outline.Circle(share, 56, coast.At);
    }
}

/// <summary>The ground of an island: a beach and higher land, 0.95 m over the sea.</summary>
internal sealed class Isle : Piece
{
    [Authored]
    private float _size = 9;

    [Authored]
    private float _seed = 1;

    [Authored]
    private Paint _beach = "sand";

    private protected override Shape Build(Sculptor sculptor)
    {
        var coast = new Coast(_size, _seed);
        return sculptor
            .Prism(coast.Outline(1.03f), 0.45f, _beach, 0.35f)
            .Add(sculptor.Prism(coast.Outline(0.86f), 0.95f, Paint, 0.28f, 0, 3));
    }
}

/// <summary>Pieces strewn over an island, each time one of them.</summary>
internal sealed class Scatter : Group
{
    [Authored]
    private float _size = 9;

    [Authored]
    private float _seed = 1;

    [Authored]
    private int _count = 20;

    /// <summary>Where nothing may stand, in shares of the size: an airport.</summary>
    [Authored]
    private Region? _except;

    [Authored]
    private Vector2 _growth = new(0.42f, 0.58f);

    private protected override Shape Build(Sculptor sculptor)
    {
        var kinds = Array.ConvertAll(Shapes, s => s.Make(sculptor));
        var coast = new Coast(_size, _seed);
        var chance = new Chance((int)(_seed * 100) + _count);
        var all = new Shape();
        for (int tries = 0, planted = 0; planted < _count && tries < _count * 20; tries++)
        {
            float angle = chance.Next(MathF.Tau),
                away = 0.76f * MathF.Sqrt(chance.Next()) * coast.At(angle);
            var at = new Vector3(away * MathF.Cos(angle), 0, away * MathF.Sin(angle));
            if (_except != null && Array.TrueForAll(_except.Borders, b => b(at / _size) > 0))
                continue;
            planted++;
            all.Add(chance.Of(kinds).Copy().Grow(chance.Next(_growth.X, _growth.Y)).TurnY(chance.Next(360f)).Move(at));
        }
        return all;
    }
}

/// <summary>A sheet of water that grows lighter towards the coasts of its islands.</summary>
internal sealed class Water : Piece
{
    private static readonly Vector3 Foam = Light("#9DEFEA"),
        Shallow = Light("#6ADDE8"),
        Open = Light("#3DB2E8"),
        Deep = Light("#2A93D6");

    [Authored]
    private Vector2 _area = new(160);

    /// <summary>Metres from one shade to the next.</summary>
    [Authored]
    private float _step = 1.5f;

    /// <summary>x, z, size and seed of each island.</summary>
    [Authored]
    private Vector4[] _isles = [];

    private protected override Shape Build(Sculptor sculptor)
    {
        int columns = (int)(_area.X / _step),
            rows = (int)(_area.Y / _step);
        var shades = new Vector3[columns + 1, rows + 1];
        for (int i = 0; i <= columns; i++)
        for (int k = 0; k <= rows; k++)
            shades[i, k] = Shade(new Vector2(i, k) * _step - _area / 2);
        var sheet = new Shape();
        for (int i = 0; i < columns; i++)
        for (int k = 0; k < rows; k++)
        {
            sheet.AddTriangle(Corner(i, k), Corner(i, k + 1), Corner(i + 1, k + 1));
            sheet.AddTriangle(Corner(i, k), Corner(i + 1, k + 1), Corner(i + 1, k));
        }
        return sheet;

        MeshCorner Corner(int i, int k) =>
            new(new(i * _step - _area.X / 2, 0, k * _step - _area.Y / 2), Vector3.UnitY, shades[i, k], 0.25f);
    }

    private Vector3 Shade(Vector2 at)
    {
        float away = 9;
        foreach (var isle in _isles)
            away = MathF.Min(away, new Coast(isle.Z, isle.W).Beyond(at - new Vector2(isle.X, isle.Y)) / 6.5f);
        return away < 0.12f ? Foam
            : away < 0.42f ? Vector3.Lerp(Foam, Shallow, (away - 0.12f) / 0.30f)
            : away < 0.9f ? Vector3.Lerp(Shallow, Open, (away - 0.42f) / 0.48f)
            : Vector3.Lerp(Open, Deep, Math.Clamp((away - 0.9f) / 1.6f, 0, 1));
    }

    private static Vector3 Light(string color) => Color.Parse(color).ToLight();
}
