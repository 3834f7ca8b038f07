/*
 * Builds a leaning trunk as a tube and rings its upper end with evenly turned leaves in two
 * alternating shades.
 */
using System.Numerics;

namespace Engine.Shapes;

internal sealed class Palm : Piece
{
    [Authored]
    private float _height = 2;

    [Authored]
    private int _leaves = 7;

    private protected override Shape Build(Sculptor sculptor)
    {
        var palm = sculptor.Tube("wood", 0.09f, 6, Vector3.Zero, new(0.08f, _height * 0.5f, 0), new(0.28f, _height, 0));
        // The droop grows with x squared, so each leaf is bent while it still points along x,
        // before TurnY and the lift.
        for (int i = 0; i < _leaves; i++)
            palm.Add(
                sculptor
                    .Blob(0.62f, 0.05f, 0.17f, Paint.Shaded(i % 2 == 0 ? 0.85f : 1.1f), 8)
                    .Move(0.55f, 0, 0)
                    .Edit(c => c with { At = c.At - new Vector3(0, 0.28f * c.At.X * c.At.X, 0) })
                    .TurnY(360f * i / _leaves)
                    .Move(0.28f, _height, 0)
            );
        return palm;
    }
}
