/*
 * Checks particle effects and dashed lines against the numbers their settings imply, by letting a
 * whole test game run for a stretch of game time and then counting or locating what is alive. The
 * particle tests build their effects through Make and then alternate between _test.Seconds and
 * assertions. Times add up within a test, so changing one wait shifts the later expectations.
 */
using System.Numerics;

namespace Engine.Tests;

public sealed class EffectsTests : IDisposable
{
    private readonly TestGame _test = new();

    public void Dispose() => _test.Dispose();

    /// <summary>
    /// Zero speed and a life of one second make counts and places predictable; change runs after
    /// these defaults and can replace them. The scene adopts the object last, so the effect starts
    /// with its final settings.
    /// </summary>
    private static Particles Make(Action<Particles> change)
    {
        var thing = SceneObject.Nowhere("Effect");
        var effect = (Particles)thing.Add(typeof(Particles));
        (effect.Speed, effect.Life) = (default, new(1, 1));
        change(effect);
        Game.Current.Scenes.Active.Adopt(thing);
        return effect;
    }

    [Fact]
    public void Particles_are_born_by_rate_and_in_bursts()
    {
        var steady = Make(p => p.Rate = 30);
        var bursts = Make(p =>
            (p.Bursts, p.Loops, p.Duration, p.Life) = (
                [
                    new Burst
                    {
                        Time = 0.5f,
                        Count = 4,
                        Cycles = 2,
                        Interval = 0.25f,
                    },
                ],
                false,
                2,
                new(9, 9)
            )
        );
        var again = Make(p => (p.Bursts, p.Duration, p.Life) = ([new Burst { Count = 3 }], 0.5f, new(9, 9)));
        _test.Seconds(0.45);
        // At 0.45 s a rate of 30 gives 13.5, so 13; the first burst at 0.5 s is still to come; the
        // third effect burst at time 0.
        Assert.Equal((13, 0, 3), (steady.LiveCount, bursts.LiveCount, again.LiveCount));
        _test.Seconds(0.8);
        // At 1.25 s one second's worth of the steady effect is alive; bursts at 0.5 and 0.75 s
        // make 8; the half-second loop has burst at 0, 0.5 and 1 s.
        Assert.Equal((30, 8, 9), (steady.LiveCount, bursts.LiveCount, again.LiveCount));
        _test.Seconds(1);
        Assert.False(bursts.IsPlaying);
        Assert.Equal(8, bursts.LiveCount);
    }

    [Fact]
    public void Stop_lets_them_live_on_and_clear_does_not()
    {
        var top = Make(p => p.Rate = 60);
        var below = Make(p => p.Rate = 60);
        below.Transform.SetParent(top.Transform);
        _test.Seconds(0.5);
        top.Stop();
        _test.Seconds(0.25);
        // Stop on top reaches its child too: about 30 were born by 0.5 s, and without it there
        // would be some 45 by now.
        Assert.InRange(below.LiveCount, 20, 31);
        top.Clear(withBelow: false);
        Assert.Equal(0, top.LiveCount);
        _test.Seconds(0.8);
        Assert.Equal(0, below.LiveCount);
        top.Play();
        _test.Seconds(0.1);
        Assert.True(top.LiveCount > 0 && below.LiveCount > 0);
    }

    [Fact]
    public void Particles_end_on_their_target_and_may_be_moved_by_others()
    {
        var target = new SceneObject("Counter").Transform;
        target.Position = new(5, 0, 0);
        var effect = Make(p => (p.Target, p.Bursts, p.Loops) = (target, [new Burst { Count = 1 }], false));
        _test.Seconds(0.5);
        Assert.InRange(effect.Live[0].At.X, 0, 0.3f);
        _test.Seconds(0.47);
        Assert.InRange(effect.Live[0].At.X, 4.5f, 5);
        effect = Make(p => (p.Bursts, p.Loops) = ([new Burst { Count = 1 }], false));
        effect.Moved += p => p.Live[0].At = new(p.Live[0].Share, 0, 0);
        _test.Seconds(0.5);
        Assert.InRange(effect.Live[0].At.X, 0.4f, 0.5f);
    }

    /// <summary>
    /// With dash 4 and gap 1 the second dash runs from 5 to 9 and is split at the corner at 6.
    /// </summary>
    [Theory]
    [InlineData(0, 0, "0-6 6-10")] // without gaps: from point to point
    [InlineData(2, 1, "0-2 3-5 6-8 9-10")]
    [InlineData(4, 1, "0-4 5-6 6-9")] // bends with the line
    public void A_line_is_cut_into_dashes(float dash, float gap, string expected)
    {
        var line = new SceneObject("Line").Add<Polyline>();
        (line.Dash, line.Gap, line.Points) = (dash, gap, [default, new(6, 0, 0), new(10, 0, 0)]);
        var camera = new SceneObject("Camera").Add<Camera>();
        camera.Transform.Position = new(0, 0, -10);
        var sight = new Sight();
        sight.Take(_test.Game.Stage, camera, new LitGround(new Sky(), camera));
        // The half length includes half the line's width at each end, which is taken off again.
        var pieces = sight.Copies.ToArray().Select(c => (Middle: c.X.W, Half: MathF.Abs(c.X.Y) - line.Width / 2));
        Assert.Equal(expected, string.Join(" ", pieces.Select(p => $"{p.Middle - p.Half:0.#}-{p.Middle + p.Half:0.#}")));
    }
}
