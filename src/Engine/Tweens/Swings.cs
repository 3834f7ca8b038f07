/*
 * Builds functions that give an offset for a share of time, for a punch or a shake. Both fill a
 * row of points whose first and last stay zero, and Through glides along it. Chance is drawn while
 * building, so a finished shake repeats itself exactly.
 */
using System.Numerics;

namespace Engine;

/// <summary>Offsets over a share of time, both 0 at its ends.</summary>
internal static class Swings
{
    internal static Func<float, Vector3> Punch(Vector3 by, float seconds, int vibrato, float elasticity)
    {
        // At least 2, so that one point lies between the resting ends.
        int steps = Math.Max(2, (int)(vibrato * seconds));
        var points = new Vector3[steps + 1];
        for (int i = 1; i < steps; i++)
        {
            // With 5 steps the factors are 1, -0.8 * elasticity, 0.6 and -0.4 * elasticity.
            float fade = 1 - (i - 1f) / steps;
            points[i] = by * (i % 2 == 1 ? fade : -elasticity * fade);
        }
        return Through(points);
    }

    internal static Func<float, Vector3> Shake(Vector3 strength, float seconds, int vibrato, float randomness, bool fadeOut)
    {
        int steps = Math.Max(2, (int)(vibrato * seconds));
        var points = new Vector3[steps + 1];
        var chance = Game.Current.LookChance;
        float angle = chance.Next(360f);
        for (int i = 1; i < steps; i++)
        {
            // About half a turn each time, so that it jumps from side to side.
            angle += 180 + chance.Next(-randomness, randomness);
            float fade = fadeOut ? 1 - i / (float)steps : 1;
            var way = Vector3.Transform(Vector3.UnitX, Angles.ToRotation(new(0, chance.Next(-randomness, randomness), angle)));
            points[i] = way * strength * fade;
        }
        return Through(points);
    }

    /// <summary>Glides from point to point, slowing down at each.</summary>
    private static Func<float, Vector3> Through(Vector3[] points) =>
        t =>
        {
            float at = Math.Clamp(t, 0, 1) * (points.Length - 1);
            // At t = 1 this keeps i + 1 inside the array.
            int i = Math.Min((int)at, points.Length - 2);
            return Vector3.Lerp(points[i], points[i + 1], Easing.At(Ease.InOutSine, at - i));
        };
}
