using System.Numerics;

namespace Engine.Shapes;

/// <summary>A cloud of balls with a flat belly.</summary>
internal sealed class Puffs : Piece
{
    /// <summary>Where each ball stands (x, z) and its radius.</summary>
    [Authored]
    private Vector3[] _balls = [];

    private protected override Shape Build(Sculptor sculptor)
    {
        var cloud = new Shape();
        foreach (var ball in _balls)
            cloud.Add(sculptor.Blob(ball.Z, ball.Z * 0.86f, ball.Z, Paint, 18).Move(ball.X, ball.Z * 0.42f, ball.Y));
        return cloud.Edit(c => c.At.Y < 0 ? c with { At = c.At * new Vector3(1, 0.25f, 1) } : c);
    }
}
