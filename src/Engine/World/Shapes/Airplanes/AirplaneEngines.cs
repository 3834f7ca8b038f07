/*
 * Shapes an airplane's engines as still parts and a turning part, built apart so that the latter
 * can spin. Pod gives the middle of a right-hand engine; Build puts the pods there, and Hubs
 * starts from the same point to say where each rotor belongs. Rotor makes a single turning part
 * around the origin, to be set at such a hub. Lathed profiles run along y, and a final quarter
 * turn about x points them to +z, so the numbers in Hubs, the profiles and the rotors must change
 * together.
 */
using System.Numerics;

namespace Engine;

/// <summary>Engines point to +z and turn about z.</summary>
internal static class AirplaneEngines
{
    /// <summary>Where the turning part of each engine sits, around the hull's axis.</summary>
    internal static IEnumerable<Vector3> Hubs(AirplaneModel plane)
    {
        float r = plane.Radius,
            er = plane.EngineRadius;
        if (plane.Engine == AirplaneEngine.NosePropeller)
        {
            yield return new(0, -0.06f * r, plane.Nose + 0.02f);
            yield break;
        }
        // Whole pairs only: the integer division drops an odd engine. Pod answers for the right
        // side, and a side of -1 flips x for the left. A propeller pod has a fixed length with its
        // tip at 1.06, so its hub sits at 1.02; a jet scales with its radius, and 0.5 er is the
        // floor of its intake.
        for (int i = 0; i < plane.Engines / 2; i++)
            foreach (int side in Sculptor.BothSides)
                yield return Pod(plane, i) * new Vector3(side, 1, 1)
                    + new Vector3(0, 0, plane.Engine == AirplaneEngine.WingPropeller ? 1.02f : 0.5f * er);
    }

    /// <summary>Middle of the right one of a pair.</summary>
    private static Vector3 Pod(AirplaneModel plane, int pair)
    {
        float er = plane.EngineRadius;
        var root = plane.WingRoot;
        // Only the wing jets use the pair number; with the other two kinds a second pair would
        // land on the first.
        switch (plane.Engine)
        {
            case AirplaneEngine.WingPropeller:
                return new(plane.Span * 0.19f, root.Y - 0.10f, root.Z + 0.5f);
            case AirplaneEngine.TailJet:
                return new(plane.Radius + er * 0.72f, 0.42f * plane.Radius, plane.Back + plane.Length * 0.29f);
            default:
                // Two engines hang at 0.19 of the span; four hang at 0.155 and 0.29, so 6.2 m and
                // 11.6 m out for a span of 40 m. Height and z follow the wing's rise and sweep at
                // that x.
                float x = plane.Span * (plane.Engines == 2 ? 0.19f : 0.155f + 0.135f * pair);
                return new(x, root.Y + x * plane.WingRise - er * 1.12f, root.Z - x * plane.Sweep + er * 0.35f);
        }
    }

    /// <summary>All that does not turn: pods and what holds them.</summary>
    internal static Shape Build(Sculptor sculptor, AirplaneModel plane)
    {
        var engines = new Shape();
        // The nose propeller has no pod, so the shape stays empty.
        if (plane.Engine == AirplaneEngine.NosePropeller)
            return engines;
        float er = plane.EngineRadius;
        for (int i = 0; i < plane.Engines / 2; i++)
        {
            var at = Pod(plane, i);
            var pod = plane.Engine switch
            {
                AirplaneEngine.WingPropeller => PropellerPod(sculptor, er).Move(at),
                AirplaneEngine.TailJet => Jet(sculptor, er)
                    .Move(at)
                    .Add(
                        sculptor
                            .Box(0.9f, 0.14f, 1.1f, AirplanePaint.Body)
                            .Move(plane.Radius + 0.05f, at.Y - 0.07f, plane.Back + plane.Length * 0.25f)
                    ),
                _ => Jet(sculptor, er)
                    .Move(at)
                    .Add(
                        sculptor
                            .Box(0.18f, er * 0.42f, er * 1.5f, AirplanePaint.Metal, 0.08f)
                            .Move(at + new Vector3(0, er * 0.82f, -er * 0.8f))
                    ),
            };
            engines.Add(pod, pod.Copy().Mirror());
        }
        return engines;
    }

    /// <summary>
    /// Pairs are radius and height, from rear to front. Only the radii grow with r. The front
    /// radius of 0.42 r equals the hub that Rotor asks for.
    /// </summary>
    private static Shape PropellerPod(Sculptor sculptor, float r) =>
        sculptor
            .Lathe(
                AirplanePaint.Main,
                14,
                (0, -1.9f),
                (0.22f, -1.7f),
                (r * 0.85f, -0.7f),
                (r, 0.3f),
                (r * 0.82f, 0.85f),
                (r * 0.42f, 1.05f),
                (0, 1.06f)
            )
            .TurnX(90);

    /// <summary>
    /// The profile climbs the outside to the lip at 1.0 r, then turns inward and down to the intake
    /// floor at 0.5 r. Covers paint where their functions are positive and measure along y, so they
    /// must come before the turn.
    /// </summary>
    private static Shape Jet(Sculptor sculptor, float r) =>
        sculptor
            .Lathe(
                AirplanePaint.Main,
                20,
                (0, -1.15f * r),
                (0.30f * r, -1.1f * r),
                (0.42f * r, -0.85f * r),
                (0.68f * r, -0.85f * r),
                (0.72f * r, -0.8f * r),
                (0.98f * r, 0.1f * r),
                (1.0f * r, 0.6f * r),
                (0.93f * r, 0.95f * r),
                (0.84f * r, 1.0f * r),
                (0.77f * r, 0.93f * r),
                (0.74f * r, 0.5f * r),
                (0, 0.5f * r)
            )
            .Cover(AirplanePaint.Metal.Shiny(0.8f), p => p.Y - 0.82f * r)
            .Cover(AirplanePaint.Dark, p => 0.775f * r - MathF.Sqrt(p.X * p.X + p.Z * p.Z), p => p.Y - 0.3f * r)
            .Cover(AirplanePaint.Metal, p => -0.82f * r - p.Y)
            .TurnX(90);

    /// <summary>What turns in a jet or in front of a propeller's pod.</summary>
    internal static Shape Rotor(Sculptor sculptor, AirplaneModel plane)
    {
        float r = plane.EngineRadius;
        return plane.Engine switch
        {
            AirplaneEngine.NosePropeller => Propeller(sculptor, r * 2.1f, 3, r * 0.42f),
            AirplaneEngine.WingPropeller => Propeller(sculptor, r * 2.5f, 4, r * 0.42f),
            _ => Fan(sculptor, r),
        };
    }

    /// <summary>
    /// Nine blades at 40 degrees fill the circle; change both together. The cone ends 0.33 r ahead
    /// of the intake floor, at 0.83 r, behind the lip.
    /// </summary>
    private static Shape Fan(Sculptor sculptor, float r)
    {
        var fan = sculptor.Lathe(AirplanePaint.Metal, 12, (0.24f * r, 0), (0.20f * r, 0.16f * r), (0.09f * r, 0.30f * r), (0, 0.33f * r));
        for (int i = 0; i < 9; i++)
            fan.Add(sculptor.Box(0.10f * r, 0.05f * r, 0.62f * r, "#8CA0B8", 0.02f).TurnZ(28).Move(0, 0, 0.40f * r).TurnY(i * 40));
        return fan.TurnX(90);
    }

    private static Shape Propeller(Sculptor sculptor, float radius, int blades, float hub)
    {
        var propeller = sculptor.Lathe(
            AirplanePaint.Accent,
            12,
            (0, -0.12f),
            (hub, -0.1f),
            (hub * 0.95f, 0.1f),
            (hub * 0.55f, hub * 0.9f),
            (0, hub * 1.25f)
        );
        // Each blade lies along z while it is pitched and its outer 16 percent painted; only then
        // is it turned to its place, for three blades at 25, 145 and 265 degrees.
        for (int i = 0; i < blades; i++)
            propeller.Add(
                sculptor
                    .Prism(Outline.Rounded(0.17f + radius * 0.05f, radius, 0.1f, 3), 0.05f, AirplanePaint.Dark, 0.02f, 0.02f, 1)
                    .Move(0, 0, radius / 2)
                    .TurnZ(18)
                    .Cover("sun", p => p.Z - radius * 0.84f)
                    .TurnY(360f * i / blades + 25)
            );
        return propeller.TurnX(90);
    }
}
