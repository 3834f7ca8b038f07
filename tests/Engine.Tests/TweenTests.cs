using System.Numerics;

namespace Engine.Tests;

public sealed class TweenTests : IDisposable
{
    private readonly TestGame _test = new();
    private readonly List<string> _told = [];
    private float _value;

    public void Dispose() => _test.Dispose();

    private Tween To(float end, float seconds) => Tween.To(this, () => _value, v => _value = v, end, seconds).With(Ease.Linear);

    private Action Tell(string what) => () => _told.Add(what);

    /// <summary>The value after each tenth of a second.</summary>
    private string Tenths(int count)
    {
        var values = new List<string>();
        for (int i = 0; i < count; i++)
        {
            _test.Frames(1, 0.1);
            values.Add($"{_value:0.##}");
        }
        return string.Join(" ", values);
    }

    [Fact]
    public void The_start_value_is_taken_when_it_begins_after_its_delay()
    {
        To(10, 0.2f).Delay(0.1f);
        _value = 4;
        Assert.Equal("4 7 10 10", Tenths(4));
    }

    [Theory]
    [InlineData(2, false, "5 0 5 10 10")] // at the end of a round the next one begins
    [InlineData(2, true, "5 10 5 0 0")]
    [InlineData(3, true, "5 10 5 0 5 10 10")]
    [InlineData(-1, true, "5 10 5 0 5 10 5 0 5")]
    public void Rounds(int times, bool backAndForth, string values)
    {
        To(10, 0.2f).Repeat(times, backAndForth);
        Assert.Equal(values, Tenths(values.Split(' ').Length));
    }

    [Fact]
    public void Each_runs_on_its_own_clock_and_speed()
    {
        float game = 0,
            unscaled = 0,
            manual = 0,
            fast = 0;
        Tween.To(null, () => game, v => game = v, 1, 1).With(Ease.Linear);
        Tween.To(null, () => unscaled, v => unscaled = v, 1, 1).With(Ease.Linear).Unscaled();
        Tween.To(null, () => manual, v => manual = v, 1, 1).With(Ease.Linear).On(TweenClock.Manual);
        Tween.To(null, () => fast, v => fast = v, 1, 1).With(Ease.Linear).Unscaled().Speed(2);
        _test.Game.Clock.Hold(this);
        _test.Frames(1, 0.25);
        _test.Game.Tweens.AdvanceManual(0.125f);
        Assert.Equal((0, 0.25f, 0.125f, 0.5f), (game, unscaled, manual, fast));
    }

    [Fact]
    public void Without_length_it_applies_at_once_and_later_changes_stay()
    {
        To(10, 0).OnComplete(Tell("done"));
        Assert.Equal(10, _value);
        _value = 3;
        _test.Frames();
        Assert.Equal((3, "done"), (_value, string.Join(" ", _told)));

        To(10, 0).Delay(0.1f);
        Assert.Equal(3, _value);
        Assert.Equal("10", Tenths(1));
    }

    [Fact]
    public void Killing_and_completing_tell_who_should_know()
    {
        Tween Make(string name) =>
            To(10, 1)
                .OnUpdate(Tell($"{name}.update"))
                .OnComplete(Tell($"{name}.done"))
                .OnComplete(Tell($"{name}.too"))
                .OnEnd(Tell($"{name}.end"));
        var cases = new (string Name, Action<Tween> End, float Value, string Told)[]
        {
            ("kill", t => t.Kill(), 0, "kill.end"),
            ("finish", t => t.Kill(complete: true), 10, "finish.update finish.done finish.too finish.end"),
            ("complete", t => t.Complete(), 10, "complete.update complete.done complete.too complete.end"),
            ("silent", t => t.Complete(callbacks: false), 10, "silent.end"),
            ("all", t => _test.Game.Tweens.Complete(this, callbacks: false), 10, "all.end"),
            ("endless", t => t.Repeat(-1).Complete(), 0, "endless.end"),
        };
        foreach (var (name, end, value, told) in cases)
        {
            _value = 0;
            var tween = Make(name);
            end(tween);
            end(tween);
            Assert.True(tween.IsOver);
            Assert.Equal((value, told), (_value, string.Join(" ", _told)));
            _told.Clear();
            _test.Frames();
            Assert.Empty(_told);
        }
        Assert.Equal(0, _test.Game.Tweens.Count);
    }

    [Fact]
    public void A_tween_ends_with_its_target_also_inside_a_sequence()
    {
        var bus = new SceneObject("bus");
        bool released = false;
        var alone = bus.Transform.MoveTo(new(1, 0, 0), 1).OnEnd(() => released = true);
        new Sequence().Append(bus.Transform.MoveTo(new(1, 0, 0), 0.2f)).Call(Tell("reward"));
        _test.Frames();
        bus.Destroy();
        _test.Seconds(0.3);
        Assert.True(alone.IsOver && released);
        Assert.Equal(["reward"], _told);
        Assert.Empty(_test.Errors);
    }

    [Fact]
    public void Sequences_append_join_wait_call_and_loop_from_the_values_they_found()
    {
        float other = 1;
        var seq = new Sequence(this)
            .Append(To(10, 0.2f))
            .Join(Tween.To(this, () => other, v => other = v, 0, 0.1f))
            .Wait(0.1f)
            .Call(Tell("call"))
            .Append(To(20, 0.1f).OnComplete(Tell("inner")))
            .Repeat(2)
            .OnComplete(Tell("all"));
        _value = 6;
        Assert.Equal(0.4f, seq.Length, 1e-6f);
        Assert.Equal("8 10 10 6 8 10 10 20 20", Tenths(9));
        Assert.Equal(0, other);
        Assert.Equal("call inner call inner all", string.Join(" ", _told));
    }

    [Fact]
    public void Sequences_nest_and_go_back_and_forth()
    {
        new Sequence()
            .Append(To(10, 0.2f))
            .Append(new Sequence().Append(To(0, 0.1f)).Append(To(30, 0.1f)).Repeat(2))
            .Repeat(2, backAndForth: true);
        Assert.Equal("5 10 0 10 0 30 0 10 0 10 5 0 0", Tenths(13));
    }

    [Fact]
    public void Paused_rewound_and_restarted()
    {
        var tween = To(10, 0.2f).OnComplete(Tell("done"));
        Assert.Equal("5", Tenths(1));
        tween.Pause();
        Assert.Equal("5", Tenths(1));
        tween.Rewind();
        Assert.Equal("0", Tenths(1));
        tween.Play();
        Assert.Equal("5 10 10", Tenths(3));
        tween.Restart();
        Assert.Equal("5 10 10", Tenths(3));
        Assert.Equal(["done", "done"], _told);
    }

    [Fact]
    public void Punch_and_shake_end_exactly_where_they_began()
    {
        var t = new SceneObject("bus").Transform;
        var start = (new Vector3(0.1f, 0.2f, 0.3f), Angles.ToRotation(new(10, 20, 30)), new Vector3(1.1f, 0.9f, 1));
        (t.LocalPosition, t.LocalRotation, t.LocalScale) = start;
        foreach (var ease in new[] { Ease.Linear, Ease.InExpo, Ease.OutFlash, Ease.InCirc })
        {
            t.PunchPosition(new(1, 2, 3), 0.5f, 4, 1).With(ease);
            t.PunchRotation(new(0, 0, 30), 0.5f).With(ease);
            t.PunchScale(new(0.25f, 0.25f, 0), 0.5f, 10, 0).With(ease);
            _test.Seconds(0.2);
            Assert.NotEqual(start, (t.LocalPosition, t.LocalRotation, t.LocalScale));
            _test.Seconds(0.4);
            t.ShakePosition(0.5f, new(0.7f, 0, 0.7f)).With(ease);
            t.ShakeRotation(0.5f, new(0, 0, 5)).With(ease);
            _test.Seconds(0.6);
            Assert.Equal(start, (t.LocalPosition, t.LocalRotation, t.LocalScale));
        }
    }

    [Fact]
    public void One_failing_callback_or_setter_ends_nobody_else()
    {
        To(10, 0.1f).OnComplete(() => throw new InvalidOperationException("callback")).OnComplete(Tell("second")).OnEnd(Tell("end"));
        new Sequence()
            .Append(Tween.To(null, () => 0f, _ => throw new InvalidOperationException("setter"), 1, 0.1f))
            .Call(() => throw new InvalidOperationException("call"))
            .Call(Tell("last"));
        _test.Seconds(0.3);
        Assert.Equal("second end last", string.Join(" ", _told));
        Assert.Equal(3, _test.Errors.Count);
    }

    [Fact]
    public void Every_ease_leaves_and_arrives()
    {
        foreach (var ease in Enum.GetValues<Ease>())
        {
            Assert.Equal(0, Easing.At(ease, 0));
            Assert.Equal(1, Easing.At(ease, 1));
            Assert.InRange(Easing.At(ease, 0.0001f), -0.02f, 0.02f);
            Assert.InRange(Easing.At(ease, 0.9999f), 0.98f, 1.02f);
        }
    }
}
