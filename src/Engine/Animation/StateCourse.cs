namespace Engine;

/// <summary>A state that is on, and how far it has come.</summary>
internal sealed class StateCourse
{
    private readonly Playing[] _playing = new Playing[2];
    private double _seconds;
    private bool _isFresh = true;

    internal StateCourse(AnimatorState state, double rounds, AnimatorController controller, AnimatorValues values)
    {
        State = state;
        _seconds = rounds * Length(controller, values);
    }

    internal AnimatorState State { get; }

    /// <summary>Its clips at this moment: one, or the two neighbours that its number lies between, each at its own pace.</summary>
    internal ReadOnlySpan<Playing> Playing(AnimatorController controller, AnimatorValues values)
    {
        var clips = State.Clips;
        if (clips.Length == 0)
            return [];
        float place = State.By != null ? Math.Clamp(values[State.ByHash], 0, clips.Length - 1) : 0;
        int first = (int)place;
        Put(0, clips[first], 1);
        if (place == first)
            return _playing.AsSpan(0, 1);
        Put(1, clips[first + 1], place - first);
        return _playing;

        void Put(int i, AnimationClip clip, float share)
        {
            clip = controller.Find(clip);
            _playing[i] = new(clip, clip.TimeAt(_seconds), share);
        }
    }

    /// <summary>The clip that shows most: it counts for the state's length and events.</summary>
    internal AnimationClip? MainClip(AnimatorController controller, AnimatorValues values) =>
        Playing(controller, values) switch
        {
            [] => null,
            [_, { Share: >= 0.5f } second] => second.Clip,
            [var first, ..] => first.Clip,
        };

    internal float Length(AnimatorController controller, AnimatorValues values) => MainClip(controller, values)?.Length ?? 0;

    /// <summary>How often the state has been played; 0.5 is half through the first time.</summary>
    internal double Rounds(AnimatorController controller, AnimatorValues values) =>
        Length(controller, values) is > 0 and var length ? _seconds / length : 1;

    private float Cadence(AnimatorValues values) =>
        State is { Pace: not null, Clips: [.., PoseClip { Stride: > 0 } walk] } && values[State.PaceHash] is > 0.1f and var pace
            ? MathF.Min(pace * walk.Length / walk.Stride, 4)
            : 1;

    internal void Advance(float seconds, AnimatorController controller, AnimatorValues values, List<AnimatorNews> news)
    {
        double from = _seconds;
        _seconds += seconds * State.Speed * Cadence(values);
        MainClip(controller, values)?.AddEvents(from, _seconds, _isFresh, news);
        _isFresh = false;
    }
}
