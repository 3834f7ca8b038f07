using System.Numerics;

namespace Engine;

/// <summary>An airplane with its roof taken off. The aisle runs along z, the nose points to +z, so that passengers look
/// towards the camera; the floor is y = 0. The left wall is cut lower than the right one, to see over it.
/// A is the hull, B the main colour, C the accent.</summary>
internal sealed class CabinModel : Model
{
    private static readonly Paint Wallpaper = "#F3EBDD",
        Floor = "#EFD9B8",
        Window = "#8ADCFF glow 0.25";

    /// <summary>Of the inside, in the middle.</summary>
    [Authored]
    private float _width = 4.9f;

    /// <summary>Where the tip of the nose and the rear wall are.</summary>
    [Authored]
    private float _front = 12.8f,
        _back = -11.2f;

    /// <summary>Metres from one row of seats to the next: there are two windows to a row.</summary>
    [Authored]
    private float _rowPitch = 1.55f;

    private float Half => _width / 2;
    private float Outer => Half + 0.17f;

    private protected override ModelPart Build(Sculptor sculptor)
    {
        var hull = Hull(sculptor).Add(Hood(sculptor), Tail(sculptor)).Mirror(); // it was drawn with the low wall on the right
        return new(Name, hull.Bake(Name));
    }

    /// <summary>Width of the body at a place along it: 1 in the middle, smaller towards nose and tail.</summary>
    private float Width(float z)
    {
        if (z < _back)
            return 0.12f + 0.88f * MathF.Cos(MathF.Min(1, (_back - z) / 7.2f) * MathF.PI / 2);
        float u = MathF.Max(0, (z - _front + 6.4f) / 6.4f);
        return MathF.Sqrt(MathF.Max(0.0004f, 1 - MathF.Pow(u, 2.25f)));
    }

    /// <summary>One closed ring for each section: around the belly outside, over the rim, and back along walls and floor.</summary>
    private Shape Hull(Sculptor sculptor)
    {
        var rings = new List<Vector3[]>();
        for (int i = 0; i <= 56; i++)
            rings.Add(Section(_back + (_front - _back) * (0.5f - 0.5f * MathF.Cos(MathF.PI * i / 56))));
        var hull = sculptor
            .Loft(rings, AirplanePaint.Body, 35)
            .Cover(AirplanePaint.Main, p => 0.06f - p.Y)
            .Cover(AirplanePaint.Accent, p => 0.24f - p.Y, p => p.Y - 0.06f)
            .Edit(Furnish);
        for (float z = _back + 1.2f; z < _front - 5.3f; z += _rowPitch / 2)
            hull.Add(
                sculptor
                    .Box(0.10f, 0.52f, 0.42f, "paper", 0.045f)
                    .Cover(Window, p => p.X, p => 0.15f - MathF.Abs(p.Z), p => p.Y - 0.06f, p => 0.46f - p.Y)
                    .Move(-Half * Width(z) + 0.02f, 0.66f, z)
            );
        return hull;
    }

    private Vector3[] Section(float z)
    {
        float w = Width(z),
            low = 0.95f - 0.23f * w,
            high = 0.95f + 0.35f * w,
            outer = Outer * w,
            thick = MathF.Min(0.17f, outer - 0.001f),
            floor = MathF.Max(0, 0.32f - 1.6f * w);
        var ring = new List<Vector3> { new(outer, low, z) };
        for (int k = 0; k <= 18; k++)
        {
            var (sin, cos) = MathF.SinCos(MathF.PI * k / 18); // from the low wall under the belly to the high one
            ring.Add(new(outer * cos, 0.35f - (1.9f * w + 0.1f) * sin, z));
        }
        ring.AddRange([
            new(-outer, high, z),
            new(-outer + thick, high, z),
            new(-outer + thick, floor + 0.02f, z),
            new(-outer * 0.5f, floor, z),
            new(outer * 0.5f, floor, z),
            new(outer - thick, floor + 0.02f, z),
            new(outer - thick, low, z),
        ]);
        return ring.ToArray();
    }

    /// <summary>What looks towards the middle is wallpaper, what looks up is floor.</summary>
    private MeshCorner Furnish(MeshCorner c)
    {
        float inward = -c.Normal.X * c.At.X - (c.At.Z > _front - 6.2f ? c.Normal.Z : 0);
        if (c.Normal.Y > 0.9f && c.At.Y < 0.1f)
            return Floor.On(c);
        return inward > 0.15f && c.Normal.Y > -0.1f ? Wallpaper.On(c) : c;
    }

    /// <summary>The nose stays closed, otherwise the whole thing looks like a boat.</summary>
    private Shape Hood(Sculptor sculptor)
    {
        float from = _front - 2.05f;
        var rings = new List<Vector3[]>();
        for (int i = 0; i <= 14; i++)
        {
            float z = from + (_front - from) * MathF.Sin(i / 14f * MathF.PI / 2),
                w = Width(z);
            rings.Add(Sculptor.Oval(new(0, 0.95f - 0.1f * w, z), new(Outer * w, 0, 0), new(0, 0.62f * w, 0), 20));
        }
        return sculptor
            .Loft(rings, AirplanePaint.Body, 50)
            .Cover(AirplanePaint.Glass, p => _front - 1.45f - 0.10f * p.X * p.X - p.Z, p => p.Y - 0.93f, p => MathF.Abs(p.X) - 0.06f);
    }

    private Shape Tail(Sculptor sculptor)
    {
        var rings = new List<Vector3[]>();
        for (int i = 0; i <= 12; i++)
        {
            float z = _back + 0.06f - 7.2f * i / 12,
                w = Width(z);
            rings.Add(Sculptor.Oval(new(0, 0.35f + (1 - w) * 1.6f, z), new(Outer * w, 0, 0), new(0, 2.2f * w, 0), 32));
        }
        var tail = sculptor
            .Loft(rings, AirplanePaint.Main, 50)
            .Cover(AirplanePaint.Accent, p => p.Z - _back + 0.85f + 0.25f * (2 - p.Y))
            .Cover(AirplanePaint.Body, p => p.Z - _back + 0.30f + 0.25f * (2 - p.Y))
            .Cover(Wallpaper, p => p.Z - _back - 0.05f)
            .Add(sculptor.Box(1.3f, 1.9f, 0.08f, "#D9CDB8", 0.03f).Move(0, 0.05f, _back + 0.08f));
        var fin = AirplaneWings
            .Wing(4.6f, 4.6f, 2.6f, 0.55f, 0, 0.12f, 0, sculptor)
            .TurnZ(90)
            .Cover(AirplanePaint.Main)
            .Move(0, 1.9f, _back - 2.4f)
            .Cover(AirplanePaint.Accent, p => p.Y - 5.7f);
        var level = AirplaneWings
            .Wing(5.2f, 2.9f, 1.7f, 0.35f, 0.05f, 0.12f, 0, sculptor)
            .Cover(AirplanePaint.Main, p => p.X - 4.3f)
            .Move(0.4f, 1.5f, _back - 3.9f);
        return tail.Add(fin, AirplaneWings.Badge(sculptor, 1, 0.68f).Move(0, 4.1f, _back - 5.6f), level, level.Copy().Mirror());
    }
}
