/*
 * Makes wings, fin and tail planes from one routine, Wing, which lofts a half wing outwards from x
 * = 0. The callers paint it, move it into place and mirror a copy for the other side; the fin is
 * the same shape turned upright, so its height takes the place of the half span. Everything is
 * measured from the hull's axis. CabinModel also calls Wing and Badge, so a change to either shows
 * there too.
 */
using System.Numerics;

namespace Engine;

/// <summary>Wings, fin and tail planes.</summary>
internal static class AirplaneWings
{
    /// <summary>Both wings, around the hull's axis.</summary>
    internal static Shape Build(Sculptor sculptor, AirplaneModel plane)
    {
        float half = plane.Span / 2;
        // A nearly straight wing keeps 0.72 of its chord at the tip, a swept one 0.42. Only low
        // wings on hulls wider than 1 m in radius get winglets: a span of 18 gives 0.81 m.
        var wing = Wing(
                half,
                plane.Chord,
                plane.Chord * (plane.Sweep > 0.1f ? 0.42f : 0.72f),
                plane.Sweep,
                plane.WingRise,
                0.15f,
                !plane.HasHighWing && plane.Radius > 1 ? 0.09f * half : 0,
                sculptor
            )
            .Cover(AirplanePaint.Main, p => p.X - plane.Span * 0.455f)
            .Thin()
            .Move(plane.WingRoot);
        wing.Add(wing.Copy().Mirror());
        if (!plane.HasHighWing)
            return wing;
        float r = plane.Radius;
        var saddle = sculptor.Blob(0.75f * r, 0.34f * r, plane.Chord * 0.62f, AirplanePaint.Body);
        // WingRoot is on the leading edge, so half a chord back centres the saddle on the root.
        return wing.Add(saddle.Move(plane.WingRoot - new Vector3(0, 0, plane.Chord * 0.5f)));
    }

    internal static Shape BuildTail(Sculptor sculptor, AirplaneModel plane)
    {
        // The foot stays hidden: over the tapering tail the hull's top never sinks below 0.68 r.
        float r = plane.Radius,
            height = 1.62f * r + 0.35f,
            chord = 1.75f * r + 0.2f,
            foot = 0.55f * r,
            front = plane.Back + chord * 1.12f;
        // Turned before it is moved, since the turn is about the origin and brings the span from x
        // to y.
        var tail = Wing(height, chord, chord * 0.62f, 0.55f, 0, 0.13f, 0, sculptor).TurnZ(90).Move(0, foot, front);
        tail.Cover(AirplanePaint.Main);
        if (!plane.HasHighTail)
            tail.Cover(AirplanePaint.Accent, p => p.Y - foot - height * 0.80f);
        // 0.275 is the fin's sweep of 0.55 at half its height, so the badge follows the slanted
        // leading edge.
        tail.Add(Badge(sculptor, height * 0.23f, chord * 0.125f).Move(0, foot + height * 0.50f, front - height * 0.275f - chord * 0.42f));

        float span = 1.6f * r + 0.4f;
        // The constant 1 is above 0 everywhere and paints a high tail plane whole; a low one gets
        // only its outer fifth.
        var level = Wing(span, chord * 0.68f, chord * 0.42f, 0.30f, 0.04f, 0.13f, 0, sculptor)
            .Cover(AirplanePaint.Main, p => plane.HasHighTail ? 1 : p.X - span * 0.8f)
            .Thin()
            .Move(
                plane.HasHighTail
                    ? new Vector3(0, foot + height * 0.97f, front - height * 0.55f + chord * 0.10f)
                    : new Vector3(0, 0.42f * r, front - chord * 0.17f)
            );
        return tail.Add(level, level.Copy().Mirror());
    }

    /// <summary>The airline's round sign, through the fin.</summary>
    internal static Shape Badge(Sculptor sculptor, float radius, float width) =>
        sculptor
            .Lathe(
                AirplanePaint.Body,
                20,
                (0, -0.5f),
                (radius * 0.94f, -0.5f),
                (radius, -0.47f),
                (radius, 0.47f),
                (radius * 0.94f, 0.5f),
                (0, 0.5f)
            )
            .Cover(AirplanePaint.Accent, p => radius * 0.52f - MathF.Sqrt(p.X * p.X + p.Z * p.Z))
            .Grow(new Vector3(1, width, 1))
            .TurnZ(90);

    /// <summary>A wing whose root is at x = 0 and whose tip is at x = half. The tip is round and may turn up.</summary>
    /// <param name="sweep">Metres back for each metre out.</param>
    /// <param name="rise">Metres up for each metre out.</param>
    /// <param name="thick">Share of the chord.</param>
    /// <param name="winglet">Its height.</param>
    internal static Shape Wing(float half, float root, float tip, float sweep, float rise, float thick, float winglet, Sculptor sculptor)
    {
        var rings = new List<Vector3[]>();
        foreach (float s in (ReadOnlySpan<float>)[0, 0.3f, 0.6f, 0.88f])
        {
            float chord = root + (tip - root) * s;
            Section(half * s, half * s * rise, -half * s * sweep, chord, thick * chord + 0.04f);
        }
        if (winglet > 0)
        {
            float end = half * rise,
                back = -half * sweep;
            // The growing roll tilts the profile inwards, to 1.4 radians or about 80 degrees, so
            // the blade stands up while x gains only 2.2% of the half.
            Section(half * 0.95f, end * 0.95f, back * 0.95f, tip, thick * tip + 0.03f, 0.25f);
            Section(half, end + winglet * 0.25f, back - winglet * 0.2f, tip * 0.9f, thick * tip, 1.0f);
            Section(half * 1.02f, end + winglet, back - winglet * 0.75f, tip * 0.55f, thick * tip * 0.7f, 1.4f);
            Section(half * 1.022f, end + winglet * 1.07f, back - winglet * 0.92f, tip * 0.3f, thick * tip * 0.3f, 1.4f);
            return sculptor.Loft(rings, AirplanePaint.Body, 50);
        }
        // At most a tenth of the half, so the first tip ring is at s = 0.9 or beyond, past the
        // last one at 0.88.
        float round = MathF.Min(tip * 0.28f, half * 0.1f);
        for (int i = 0; i <= 4; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.PI / 2 * i / 4);
            float s = 1 - round / half * (1 - sin),
                chord = root + (tip - root) * s,
                share = 0.42f + 0.58f * cos;
            // The leading edge gives up 40% of the lost chord and the trailing edge the rest. The
            // floor of 0.15 keeps the last ring from going flat, as cos ends at 0.
            Section(
                half * s,
                half * s * rise,
                -half * s * sweep - chord * (1 - share) * 0.4f,
                chord * share,
                (thick * chord + 0.03f) * MathF.Max(0.15f, cos)
            );
        }
        return sculptor.Loft(rings, AirplanePaint.Body, 50);

        void Section(float x, float y, float z, float chord, float thickness, float roll = 0)
        {
            var up = new Vector3(-MathF.Sin(roll), MathF.Cos(roll), 0);
            var ring = new Vector3[14];
            for (int i = 0; i < ring.Length; i++)
            {
                var (sin, along) = MathF.SinCos(MathF.Tau * i / ring.Length); // along is 1 at the leading edge, -1 at the trailing one
                // z is the leading edge and the chord runs back from it. The last factor falls
                // from 1 in front to 0.24 behind, which makes a blunt nose and a thin rear.
                ring[i] = new Vector3(x, y, z + (along - 1) * chord / 2) + up * (sin * thickness / 2 * (0.62f + 0.38f * along));
            }
            rings.Add(ring);
        }
    }
}
