/*
 * Checks the mathematics of curves, noise and paths by sampling them densely and comparing
 * neighbouring samples, which shows jumps, overshoot and uneven speed that single points would
 * miss. Most of it is plain calculation without a game; only the spline needs one, because its
 * points are scene objects.
 */
using System.Numerics;

namespace Engine.Tests;

public sealed class GeometryTests
{
    [Fact]
    public void A_curve_passes_smoothly_through_its_keys_and_never_beyond()
    {
        var curve = Curve.Parse("0,0 0.4,1.1 1,1");
        // Before the first key and after the last the curve holds their values, so -1 gives 0 and
        // 2 gives 1.
        Assert.Equal([0, 0, 1.1f, 1, 1], new[] { -1, 0, 0.4f, 1, 2 }.Select(curve.At));
        var values = Enumerable.Range(0, 101).Select(i => curve.At(i / 100f)).ToArray();
        // The middle key at 0.4 is itself the highest sample, so the smoothing does not overshoot
        // it.
        Assert.Equal(1.1f, values.Max());
        Assert.All(values.Zip(values.Skip(1)), pair => Assert.InRange(pair.Second - pair.First, -0.01f, 0.05f));
        Assert.Equal(0.3f, Curve.Linear.At(0.3f), 1e-6f);
        Assert.Equal("0,0 0.4,1.1 1,1", curve.ToString());
        Assert.Equal(5, Curve.Parse("0,5").At(3));
    }

    /// <summary>
    /// In turn: no key at all, a key without a value, two keys at the same time, and a time that is
    /// no number.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("0,0 1")]
    [InlineData("0,0 0,1")]
    [InlineData("0,0 b,1")]
    public void A_wrong_curve_says_so(string text) => Assert.Throws<FormatException>(() => Curve.Parse(text));

    [Fact]
    public void A_colour_curve_mixes_its_neighbours()
    {
        // The keys are out of order on purpose. At 0.25 the mix is half black and half white:
        // 127.5, rounded to 0x80.
        var day = ColorCurve.Parse("0.5 #FFFFFF, 0 #000000, 1 #FF0000");
        Assert.Equal(["#000000", "#808080", "#FF8080", "#FF0000"], new[] { -1, 0.25f, 0.75f, 2 }.Select(t => $"{day.At(t)}"));
    }

    [Fact]
    public void Noise_is_smooth_and_uses_its_range()
    {
        var values = Enumerable.Range(0, 10_000).Select(i => Noise.At(i * 0.05f, i * 0.013f - 70)).ToArray();
        Assert.InRange(values.Min(), 0, 0.2f);
        Assert.InRange(values.Max(), 0.8f, 1);
        Assert.InRange(values.Average(), 0.45f, 0.55f);
        Assert.All(values.Zip(values.Skip(1)), pair => Assert.InRange(pair.Second - pair.First, -0.1f, 0.1f));
        // At whole coordinates the noise is exactly in the middle of its range.
        Assert.Equal(0.5f, Noise.At(3, -7));
    }

    [Fact]
    public void A_path_is_walked_at_an_even_pace()
    {
        var path = new SmoothPath(new(0, 0, 0), new(1, 0, 0), new(1, 0, 9), new(4, 0, 9));
        // The straight legs add up to 1 + 9 + 3 = 13, which no path through these points can
        // undercut; the rest is room for the bends.
        Assert.InRange(path.Length, 13, 14.5f);
        var steps = Enumerable.Range(0, 101).Select(i => path.At(i / 100f)).ToArray();
        Assert.All(steps.Zip(steps.Skip(1)), p => Assert.Equal(path.Length / 100, Vector3.Distance(p.First, p.Second), 0.01f));
        Assert.Equal((new Vector3(0, 0, 0), new Vector3(4, 0, 9)), (path.At(0), path.At(1)));
        // Shares are of length, not of points: half of about 13 lies on the long middle leg. The
        // end belongs to the last segment, 2, not to a fourth.
        Assert.Equal([0, 1, 2, 2], new[] { 0, 0.5f, 0.95f, 1 }.Select(path.SegmentAt));
        Assert.True(Vector3.Distance(Vector3.UnitX, path.DirectionAt(0)) < 0.05f);
        Assert.True(Vector3.Distance(Vector3.UnitZ, path.DirectionAt(0.5f)) < 0.2f);
    }

    [Fact]
    public void A_spline_moves_with_its_object()
    {
        using var test = new TestGame();
        var line = new SceneObject("queue");
        line.Transform.Position = new(10, 0, 0);
        line.Transform.EulerAngles = new(0, 90, 0);
        line.Transform.LocalScale = new(2);
        for (int i = 0; i < 3; i++)
            new SceneObject($"place {i}", line.Transform).Transform.LocalPosition = new(0, 0, i);
        var spline = line.Add<Spline>();
        // The turn by 90 degrees lays local z along world x and the scale doubles it, so the
        // places stand at x = 10, 12 and 14.
        Assert.Equal(4, spline.Length, 1e-3f);
        Assert.True(Vector3.Distance(new(14, 0, 0), spline.At(1)) < 1e-3f);
        Assert.True(Vector3.Distance(Vector3.UnitX, spline.DirectionAt(0.5f)) < 1e-3f);
        Assert.Equal("place 1", spline.AnchorAt(0.7f).Name);
    }
}
