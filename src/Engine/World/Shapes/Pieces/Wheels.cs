namespace Engine.Shapes;

/// <summary>Four wheels on the ground.</summary>
internal sealed class Wheels : Piece
{
    /// <summary>From the left to the right ones.</summary>
    [Authored]
    private float _track = 1.4f;

    /// <summary>From the rear to the front ones.</summary>
    [Authored]
    private float _axles = 2;

    [Authored]
    private float _radius = 0.3f;

    [Authored]
    private float _width = 0.22f;

    private protected override Shape Build(Sculptor sculptor)
    {
        var wheels = new Shape();
        foreach (int x in Sculptor.BothSides)
        foreach (int z in Sculptor.BothSides)
            wheels.Add(Wheel.Build(sculptor, _radius, _width).Move(x * _track / 2, _radius, z * _axles / 2));
        return wheels;
    }
}
