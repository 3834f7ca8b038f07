/*
 * Runs one animator layer: it holds the state that is on and, during a blend, the one coming in,
 * and tells of each change as news. Advance moves the clocks of both, ends a blend that is full,
 * then looks for a way onwards, while Play jumps at once. Mix hands the clips of both to the rig
 * with the share reached so far. Go resets _share and _blend for each change.
 */
namespace Engine;

/// <summary>What a layer of an animator does now, and what it is going over into.</summary>
internal sealed class LayerCourse(AnimatorLayer layer, int index, AnimatorController controller, AnimatorValues values)
{
    /// <summary>States that may follow each other in one frame when none takes time.</summary>
    private const int MostAtOnce = 8;

    private float _share,
        _blend;

    /// <summary>Another with the same states can take its place at any time.</summary>
    internal AnimatorController Controller
    {
        set => controller = value;
    }

    internal StateCourse Now { get; private set; } = new(layer.States[0], 0, controller, values);
    internal StateCourse? Next { get; private set; }

    internal void Advance(float seconds, List<AnimatorNews> news)
    {
        Now.Advance(seconds, controller, values, news);
        Next?.Advance(seconds, controller, values, news);
        // With a blend of 0.5 seconds, a frame of 0.1 adds 0.2. Without a blend 1 is added, which
        // also avoids dividing by zero.
        _share += _blend > 0 ? seconds / _blend : 1;
        if (Next != null && _share >= 1)
            (Now, Next) = (Next, null);
        // FindWay uses up triggers, so it must not run during a blend: they wait until Next is
        // empty. The limit ends the frame when states without a blend lead in a circle.
        for (int i = 0; i < MostAtOnce && Next == null && FindWay() is { } state; i++)
            Go(state, 0, state.Blend ?? controller.Blend, news);
    }

    private AnimatorState? FindWay()
    {
        // Triggers go before all ways, even before those that are open.
        if (values.HasTriggers && FindTriggered() is { } triggered)
            return triggered;
        // A way to the state that is already on is passed over, or it would start anew in each
        // frame while its condition holds.
        foreach (var way in layer.Anywhere)
            if (way.Hash != Now.State.Hash && way.IsOpen(values))
                return Take(way);
        // A state without length counts as played once, so its way at the end opens at once.
        bool hasEnded = Now.Rounds(controller, values) >= 1;
        foreach (var way in Now.State.Ways)
            if (way.IsAtEnd ? hasEnded : way.IsOpen(values))
                return Take(way);
        return null;
    }

    private AnimatorState? FindTriggered()
    {
        foreach (var state in layer.States)
            if (values.IsTriggered(state.Hash))
            {
                values.Use(state.Hash);
                return state;
            }
        if (!values.IsTriggered(Now.State.OutHash))
            return null;
        // This trigger leaves early by the way meant for the end; a state without one falls back
        // to the layer's first.
        values.Use(Now.State.OutHash);
        return Array.Find(Now.State.Ways, w => w.IsAtEnd) is { } way ? Take(way) : layer.States[0];
    }

    private AnimatorState? Take(AnimatorWay way)
    {
        way.Take(values);
        return layer.Find(way.Hash);
    }

    internal bool Play(int state, double rounds, List<AnimatorNews> news)
    {
        if (layer.Find(state) is not { } found)
            return false;
        // Drops a running blend, so that Go puts the found state straight into Now.
        Next = null;
        Go(found, rounds, 0, news);
        return true;
    }

    /// <summary>For the first state: nothing was left.</summary>
    internal void Begin(List<AnimatorNews> news) => news.Add(new(new(index, Now.State.Hash, 0), IsLeaving: false));

    private void Go(AnimatorState state, double rounds, float blend, List<AnimatorNews> news)
    {
        // Told before Now is replaced, as it names the state that is being left.
        news.Add(new(new(index, Now.State.Hash, state.Hash), IsLeaving: true));
        news.Add(new(new(index, state.Hash, 0), IsLeaving: false));
        (_share, _blend) = (0, blend);
        var next = new StateCourse(state, rounds, controller, values);
        if (blend > 0)
            Next = next;
        else
            Now = next;
    }

    internal void Mix(Rig rig) =>
        rig.Mix(Now.Playing(controller, values), Next != null ? Next.Playing(controller, values) : [], Next != null ? _share : 0);
}
