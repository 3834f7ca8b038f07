/*
 * Checks the curve and damping maths against numbers that can be worked out by hand. The curve
 * tests need no game, while the damping test runs a frame first because DTween.Step is given no
 * time step.
 */
namespace Quillmoor.Scripts.Core.Math.Curve;

using System.Numerics;
using com.Ostrel.core.Runtime.Math.Lerp;
using Engine.Tests;

public sealed class CurveTests
{
    [Fact]
    public void A_curve_followed_by_length_keeps_its_speed()
    {
        Vector3 start = Vector3.Zero,
            end = new(10, 0, 0),
            near = new(1, 0, 0),
            far = new(1, 8, 0);
        Vector3 At(float share) => BezierCurves.GetPoint(start, end, near, far, share, true, 100);
        var steps = Enumerable.Range(1, 20).Select(i => Vector3.Distance(At((i - 1) / 20f), At(i / 20f))).ToList();
        // The control points are uneven, so equal shares of the raw curve parameter would give
        // unequal steps; here the longest may exceed the shortest by a tenth.
        Assert.InRange(steps.Max() / steps.Min(), 1, 1.1);
        // Shares below 0 and above 1 stop at the ends.
        Assert.Equal((start, end), (At(-1), At(1.5f)));
    }

    [Fact]
    public void A_straight_curve_is_as_long_as_its_ends_are_apart()
    {
        var curve = new QuadraticBezier(Vector3.Zero, new(5, 0, 0), new(10, 0, 0));
        Assert.Equal((0f, 10f), (curve.SegmentedDistance(0), curve.SegmentedDistance(7)));
    }

    [Fact]
    public void A_damped_value_reaches_its_target_without_passing_it()
    {
        using var test = new TestGame();
        float value = 0,
            velocity = 0;
        test.Game.Frame(0.1);
        value = DTween.Step(value, 1, ref velocity, 10);
        // The new value is the velocity times the frame: 2.5 * 0.1 = 0.25.
        Assert.Equal((0.25f, 2.5f), (value, velocity));
        for (int i = 0; i < 100; i++)
            Assert.InRange(value = DTween.Step(value, 1, ref velocity, 10), 0.25f, 1.000001f);
        Assert.Equal(1, value, 3);

        var spin = Vector4.Zero;
        // A quaternion and its negation are the same rotation, so there is nothing to turn.
        var same = DTween.Step(Quaternion.Identity, new(0, 0, 0, -1), ref spin, 10);
        Assert.Equal(Quaternion.Identity, same);
    }
}
