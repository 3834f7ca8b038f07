using System.Numerics;

namespace Engine.Shapes;

/// <summary>A cloud of balls with a flat belly.</summary>
internal sealed class Puffs : Piece
{
    private static readonly Vector3 Haze = Color.Parse("#BCE1F5").ToLight();

    /// <summary>Where each ball stands (x, z) and its radius.</summary>
    [Authored]
    private Vector3[] _balls = [];

    /// <summary>So far away that it is not lit: its soft shading is painted on.</summary>
    [Authored]
    private bool _far;

    private protected override Shape Build(Sculptor sculptor)
    {
        var cloud = new Shape();
        foreach (var ball in _balls)
            cloud.Add(sculptor.Blob(ball.Z, ball.Z * 0.86f, ball.Z, Paint, 18).Move(ball.X, ball.Z * 0.42f, ball.Y));
        cloud.Edit(c => c.At.Y < 0 ? c with { At = c.At * new Vector3(1, 0.25f, 1) } : c);
        return _far ? cloud.Edit(Shade) : cloud;
    }

    private static MeshCorner Shade(MeshCorner c)
    {
        float light = Math.Clamp(0.5f + 0.6f * c.Normal.Y + 0.15f * c.Normal.Z, 0, 1);
        return c with { Light = Vector3.Lerp(Haze, Vector3.One, light), Shine = -0.001f };
    }
}
