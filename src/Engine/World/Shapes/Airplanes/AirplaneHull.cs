/*
 * Lofts the hull through rings measured by AirplaneModel.Section, then paints it and sets panes
 * into its sides. Skin comes first because the painters change the shape it returns, and the visor
 * follows the livery because later paint covers earlier. Window asks Section again, so the panes
 * follow the hull when its measures change. Heights count from the hull's axis; AirplaneModel
 * lifts the finished body to its place over the ground.
 */
using System.Numerics;

namespace Engine;

/// <summary>The hull with livery, cockpit glass and windows. Its axis lies on y = 0.</summary>
internal static class AirplaneHull
{
    internal static Shape Build(Sculptor sculptor, AirplaneModel plane)
    {
        var hull = Skin(sculptor, plane);
        if (plane.Livery == LiveryPattern.Crown)
            PaintCrown(hull, plane);
        else
            PaintTail(hull, plane);
        PaintVisor(hull, plane);
        AddWindows(sculptor, hull, plane);
        return hull;
    }

    private static Shape Skin(Sculptor sculptor, AirplaneModel plane)
    {
        int sides = (sculptor.Sides(28) + 3) / 4 * 4; // an edge runs down the middle, between the windscreens
        float nose = 1.75f * plane.Radius,
            tail = 3.1f * plane.Radius;
        var rings = new List<Vector3[]>();
        for (int i = 0; i <= 8; i++)
            Ring(plane.Back + tail * i / 8);
        // Skips i = 0 and i = 6, where tail and nose have their own rings; z must keep growing
        // from ring to ring.
        for (int i = 1; i < 6; i++)
            Ring(plane.Back + tail + (plane.Length - nose - tail) * i / 6);
        // The sine packs rings towards the tip, where the hull closes fastest. Without the 1e-4
        // the last ring would shrink to a point; at radius 1.7 its half width is about 15 mm.
        for (int i = 0; i <= 12; i++)
            Ring(plane.Nose - nose * (1 - MathF.Sin(i / 12f * MathF.PI / 2)) - 1e-4f);
        return sculptor.Loft(rings, AirplanePaint.Body, 60);

        void Ring(float z)
        {
            var (wide, high, y) = plane.Section(z);
            rings.Add(Sculptor.Oval(new(0, y, z), new(wide, 0, 0), new(0, high, 0), sides));
        }
    }

    /// <summary>The border swings up at the nose and down at the tail, with a thin line along it.</summary>
    private static void PaintCrown(Shape hull, AirplaneModel plane)
    {
        float r = plane.Radius;
        // Paint lands where the function is above 0. Accent reaches 0.17 r lower, and Main then
        // covers all but that strip.
        hull.Cover(AirplanePaint.Accent, p => Crown(p) + 0.17f * r).Cover(AirplanePaint.Main, Crown);

        // The border lies at y = -0.10 r amidships, -0.51 r at the nose and 0.45 r at the tail.
        float Crown(Vector3 p) =>
            p.Y
            + 0.10f * r
            + 0.41f * r * AirplaneModel.Swing((p.Z - plane.Nose + 2.4f * r) / (2.2f * r))
            - 0.55f * r * AirplaneModel.Swing((plane.Back * 0.2f - p.Z) / (plane.Length * 0.3f));
    }

    private static void PaintTail(Shape hull, AirplaneModel plane)
    {
        float r = plane.Radius;
        hull.Cover(AirplanePaint.Accent, p => Tail(p) + 0.42f * r).Cover(AirplanePaint.Main, Tail);

        float Tail(Vector3 p) => plane.Back * 0.36f + (p.Y - r) * 0.9f - p.Z;
    }

    /// <summary>The windscreen: a dark visor around the nose with a thin post in the middle.</summary>
    private static void PaintVisor(Shape hull, AirplaneModel plane)
    {
        float r = plane.Radius,
            brow = plane.Nose - 1.02f * r;
        // All four borders must hold: above the sill, below 0.60 r, ahead of a slanted rear edge,
        // and off the middle, which leaves the post.
        hull.Cover(
            AirplanePaint.Glass,
            p => p.Y - 0.16f * r - 0.04f * (plane.Nose - p.Z),
            p => 0.60f * r - p.Y,
            p => p.Z - brow + (p.Y - 0.16f * r) * 0.55f,
            p => MathF.Abs(p.X) - 0.035f * r
        );
    }

    private static void AddWindows(Sculptor sculptor, Shape hull, AirplaneModel plane)
    {
        const float step = 0.92f;
        // A freighter's 1.2 m fits two steps, at 0 and 0.92.
        float r = plane.Radius,
            first = plane.Nose - 2.1f * r,
            last = plane.IsFreighter ? first - 1.2f : plane.Back + plane.Length * 0.26f;
        foreach (int side in Sculptor.BothSides)
            for (float z = first; z > last; z -= step)
            {
                hull.Add(Window(sculptor, plane, z, 0.18f * r, side, MathF.Min(0.42f, 0.30f * r), MathF.Min(0.56f, 0.38f * r)));
                if (plane.HasUpperDeck && z > plane.Back * 0.1f)
                    hull.Add(Window(sculptor, plane, z, 0.60f * r, side, 0.36f, 0.42f));
            }
    }

    private static Shape Window(Sculptor sculptor, AirplaneModel plane, float z, float y, int side, float width, float height)
    {
        // Finds the point of the oval section at height y and the direction square to it there.
        // The clamp keeps the root real if y lies beyond the section.
        var (wide, high, middle) = plane.Section(z);
        float sine = Math.Clamp((y - middle) / high, -1, 1),
            cosine = MathF.Sqrt(1 - sine * sine),
            lean = MathF.Atan2(sine / high, cosine / wide) * Angles.ToDegrees,
            bulge = height * height / 8 / high; // the hull curves away under the flat pane
        // Sinks and leans the pane about the origin before moving it out; side = -1 then flips it
        // to the other wall.
        return sculptor
            .Prism(Outline.Rounded(width, height, width * 0.35f, 2), bulge + 0.03f, AirplanePaint.Window, 0.01f, 0, 1)
            .TurnX(90)
            .TurnY(90)
            .Move(-bulge - 0.01f, 0, 0)
            .TurnZ(lean)
            .Move(wide * cosine, y, 0)
            .Grow(new Vector3(side, 1, 1))
            .Move(0, 0, z);
    }
}

internal static class AirplanePaint
{
    internal static readonly Paint Body = Paint.A.Shiny(0.35f),
        Main = Paint.B.Shiny(0.35f),
        Accent = Paint.C.Shiny(0.35f),
        Glass = "glass shine 0.9",
        Window = "glass shine 0.9 night 1",
        Metal = "#D5DEE8 shine 0.5",
        Dark = "#2E3B50";
}
