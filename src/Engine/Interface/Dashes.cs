using System.Numerics;

namespace Engine;

/// <summary>A broken line along the inside of a round box: the place for something that is still to come.</summary>
internal static class Dashes
{
    internal static void Build(DrawList mesh, Rect box, float radius, Edge edge, float dash)
    {
        var inner = box.Grown(-edge.Width / 2);
        float r = MathF.Max(radius - edge.Width / 2, 0),
            length = 2 * (inner.Width + inner.Height) - (8 - 2 * MathF.PI) * r;
        int count = Math.Max(1, (int)MathF.Round(length / (1.6f * dash)));
        for (int i = 0; i < count; i++)
        {
            float from = (i + 0.1875f) * length / count, // gaps of three fifths, the first one halved
                to = from + 0.625f * length / count;
            const int Steps = 4; // a dash may lie in a corner
            for (int j = 0; j < Steps; j++)
                Piece(mesh, inner, r, edge, from + (to - from) * j / Steps, from + (to - from) * (j + 1) / Steps);
        }
    }

    private static void Piece(DrawList mesh, Rect box, float r, Edge edge, float from, float to)
    {
        var (a, outA) = At(box, r, from);
        var (b, outB) = At(box, r, to);
        float half = edge.Width / 2;
        ref var step = ref mesh.Add(DrawKind.Quad);
        step.A = new(a + outA * half, default, edge.Color);
        step.B = new(b + outB * half, default, edge.Color);
        step.C = new(b - outB * half, default, edge.Color);
        step.D = new(a - outA * half, default, edge.Color);
    }

    /// <summary>A point on the way round, counter-clockwise from the lower side's left end, and the direction outwards.</summary>
    private static (Vector2 At, Vector2 Out) At(Rect box, float r, float way)
    {
        float arc = MathF.PI / 2 * r;
        for (int side = 0; ; side = (side + 1) % 4)
        {
            float straight = (side % 2 == 0 ? box.Width : box.Height) - 2 * r,
                angle = (side - 1) * MathF.PI / 2;
            var outwards = new Vector2(MathF.Cos(angle), MathF.Sin(angle));
            var along = new Vector2(-outwards.Y, outwards.X);
            var corner = side switch
            {
                0 => new Vector2(box.Right - r, box.Y + r),
                1 => new(box.Right - r, box.Top - r),
                2 => new(box.X + r, box.Top - r),
                _ => new(box.X + r, box.Y + r),
            };
            if (way <= straight)
                return (corner + outwards * r + along * (way - straight), outwards);
            way -= straight;
            if (way <= arc)
            {
                float turned = angle + (r > 0 ? way / r : 0);
                var turnedOut = new Vector2(MathF.Cos(turned), MathF.Sin(turned));
                return (corner + turnedOut * r, turnedOut);
            }
            way -= arc;
        }
    }
}
