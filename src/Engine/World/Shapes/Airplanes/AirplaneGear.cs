using System.Numerics;

namespace Engine;

/// <summary>The three legs; each folds up into the hull about its upper end.</summary>
internal static class AirplaneGear
{
    /// <summary>Name, upper end seen from the hull's axis, and the angles that fold it away.</summary>
    internal static IEnumerable<(string Name, Vector3 At, Vector3 Fold)> Legs(AirplaneModel plane)
    {
        float r = plane.Radius,
            y = -0.55f * r,
            z = -plane.Length * 0.06f;
        yield return ("NoseGear", new(0, y, plane.Nose - 1.55f * r), new(88, 0, 0));
        yield return ("LeftGear", new(-0.62f * r, y, z), new(0, 0, 86));
        yield return ("RightGear", new(0.62f * r, y, z), new(0, 0, -86));
    }

    /// <summary>Hangs from the origin.</summary>
    internal static Shape Build(Sculptor sculptor, AirplaneModel plane, bool isNose)
    {
        float r = plane.Radius,
            wheel = 0.20f + 0.075f * r,
            axle = -(plane.Axis - 0.55f * r - wheel);
        int pairs = r > 2 && !isNose ? 2 : 1;
        var leg = sculptor.Tube(AirplanePaint.Metal, 0.07f + 0.02f * r, 8, new(0, axle, 0), Vector3.Zero);
        for (int i = 0; i < pairs; i++)
            foreach (int side in Sculptor.BothSides)
                leg.Add(
                    Wheel
                        .Build(sculptor, wheel, 0.17f + 0.03f * r)
                        .Move(side * (0.14f + 0.05f * r), axle, (i - (pairs - 1) * 0.5f) * wheel * 2.1f)
                );
        return leg;
    }
}
