/*
 * Assembles steps, a platform and two flanks from one height. Run turns that height into the
 * horizontal reach, and Build and Side both place their parts by it, so steps, rails and panels
 * stay aligned when the height changes. Side makes one flank, which Build adds again mirrored.
 */
using System.Numerics;

namespace Engine.Shapes;

/// <summary>A stair on wheels. The upper end is at (0, height, 0); people climb towards +z.</summary>
internal sealed class Stairs : Piece
{
    [Authored]
    private float _height = 2;

    /// <summary>Metres from the front of the lowest step to the platform.</summary>
    private float Run => _height * 1.15f;

    private protected override Shape Build(Sculptor sculptor)
    {
        var stairs = new Shape();
        // A height of 2 gives 8 steps of 0.25 m; low stairs still get four.
        int steps = Math.Max(4, (int)(_height / 0.24f));
        // Subtracting the tread's thickness puts the last top exactly at _height. The extra 0.12 m
        // of depth makes neighbouring treads overlap.
        for (int i = 0; i < steps; i++)
            stairs.Add(
                sculptor
                    .Box(1.15f, 0.16f, Run / steps + 0.12f, "paper", 0.03f)
                    .Move(0, _height * (i + 1) / steps - 0.16f, -0.75f - Run + Run * (i + 0.5f) / steps)
            );
        stairs.Add(sculptor.Box(1.3f, 0.16f, 1.0f, "paper", 0.04f).Move(0, _height - 0.16f, -0.35f));
        var side = Side(sculptor);
        return stairs.Add(
            side,
            side.Copy().Mirror(),
            sculptor.Tube("steel", 0.07f, 6, new(0, 0.3f, -0.6f), new(0, _height - 0.2f, -0.45f))
        );
    }

    /// <summary>Rail, panel and wheels on the right.</summary>
    private Shape Side(Sculptor sculptor)
    {
        const float x = 0.64f;
        // Points are (z, y), as Along draws the profile out along x.
        Vector2[] panel =
        [
            new(-0.75f - Run, 0.1f),
            new(-0.35f - Run, 0.02f),
            new(-0.2f, _height - 0.25f),
            new(-0.2f, _height + 0.12f),
            new(-0.8f, _height + 0.12f),
        ];
        return sculptor
            .Tube(Paint, 0.055f, 8, new(x, 0.75f, -0.75f - Run), new(x, _height + 0.85f, -0.8f), new(x, _height + 0.85f, -0.1f))
            .Add(
                sculptor.Along(panel, 0.09f, Paint, 0.02f).Move(x, 0, 0),
                Wheel.Build(sculptor, 0.26f, 0.18f).Move(0.5f, 0.26f, -0.6f),
                Wheel.Build(sculptor, 0.22f, 0.18f).Move(0.5f, 0.22f, -0.2f - Run)
            );
    }
}
