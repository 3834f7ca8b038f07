namespace Engine;

/// <summary>Smooth disorder that is the same at every start: neighbouring places have similar values.</summary>
public static class Noise
{
    /// <summary>From 0 to 1; exactly between them at whole numbers.</summary>
    public static float At(float x, float y)
    {
        float left = MathF.Floor(x),
            low = MathF.Floor(y);
        float u = x - left,
            v = y - low;
        int i = (int)left,
            j = (int)low;
        float below = Mix(Slope(i, j, u, v), Slope(i + 1, j, u - 1, v), Smooth(u)),
            above = Mix(Slope(i, j + 1, u, v - 1), Slope(i + 1, j + 1, u - 1, v - 1), Smooth(u));
        return Math.Clamp(0.5f + Mix(below, above, Smooth(v)) * 0.70711f, 0, 1);
    }

    /// <summary>How much a slope in the direction of that corner has risen over there.</summary>
    private static float Slope(int i, int j, float x, float y)
    {
        uint mixed = (uint)i * 0x9E3779B1 ^ (uint)j * 0x85EBCA77;
        mixed = (mixed ^ mixed >> 15) * 0x2C1B3C6D;
        mixed = (mixed ^ mixed >> 12) * 0x297A2D39;
        var (sin, cos) = MathF.SinCos((mixed >> 8) * (MathF.Tau / (1 << 24)));
        return x * cos + y * sin;
    }

    private static float Smooth(float t) => t * t * t * (t * (t * 6 - 15) + 10);

    private static float Mix(float a, float b, float t) => a + (b - a) * t;
}
