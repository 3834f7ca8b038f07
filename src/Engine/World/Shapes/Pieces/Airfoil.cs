namespace Engine.Shapes;

/// <summary>A wing whose root is at x = 0 and whose tip is at x = half.</summary>
internal sealed class Airfoil : Piece
{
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

    private protected override Shape Build(Sculptor sculptor) =>
        AirplaneWings.Wing(_half, _root, _tip, _sweep, _rise, _thick, 0, sculptor).Cover(Paint);
}
