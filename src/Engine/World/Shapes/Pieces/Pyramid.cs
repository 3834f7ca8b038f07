using System.Numerics;

namespace Engine.Shapes;

/// <summary>
/// Lofts a skin between two level squares, the upper one 3% as wide as the foot, so the tip stays a
/// small square.
/// </summary>
internal sealed class Pyramid : Piece
{
    /// <summary>Width of its foot.</summary>
    [Authored]
    private float _size = 4;

    [Authored]
    private float _height = 3;

    private protected override Shape Build(Sculptor sculptor) =>
        sculptor.Loft([Square(_size / 2, 0), Square(_size * 0.015f, _height)], Paint, 20);

    /// <summary>
    /// The same corner order at both heights keeps the sides untwisted.
    /// </summary>
    private static Vector3[] Square(float half, float y) =>
        [new(half, y, half), new(half, y, -half), new(-half, y, -half), new(-half, y, half)];
}
