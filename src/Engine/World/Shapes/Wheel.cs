/*
 * Builds a wheel as a lathe profile around y, which TurnZ then lays along x; low detail adds a
 * metal disc on each side, while higher detail cuts the skin and paints the hub metal.
 */
namespace Engine;

internal static class Wheel
{
    /// <summary>Around the origin, its axle along x.</summary>
    internal static Shape Build(Sculptor sculptor, float radius, float width)
    {
        float h = width / 2;
        if (sculptor.Detail < 0.8f)
            return sculptor
                .Lathe("tyre", 14, (0, -h), (radius * 0.92f, -h), (radius, -h * 0.5f), (radius, h * 0.5f), (radius * 0.92f, h), (0, h))
                .Add(Cap(1), Cap(-1))
                .TurnZ(90);
        return sculptor
            .Lathe(
                "tyre",
                16,
                (0, -h * 0.7f),
                (radius * 0.55f, -h * 0.7f),
                (radius * 0.62f, -h),
                (radius * 0.9f, -h),
                (radius, -h * 0.6f),
                (radius, h * 0.6f),
                (radius * 0.9f, h),
                (radius * 0.62f, h),
                (radius * 0.55f, h * 0.7f),
                (0, h * 0.7f)
            )
            .Cover(AirplanePaint.Metal, p => radius * 0.56f - MathF.Sqrt(p.X * p.X + p.Z * p.Z))
            .TurnZ(90);

        // A Sheet has only an upper face, so the other cap is turned by 180 degrees instead of
        // just moved down. The 0.01 lifts it clear of the tyre's flat end at h.
        Shape Cap(int side) =>
            sculptor.Sheet(Outline.Circle(radius * 0.55f, 8), AirplanePaint.Metal).Move(0, h + 0.01f, 0).TurnZ(side > 0 ? 0 : 180);
    }
}
