namespace Engine;

/// <summary>A clip at a moment, with its part in a mixture.</summary>
internal readonly record struct Playing(AnimationClip Clip, float Time, float Share);

/// <summary>One thing that clips change, such as the turn of an arm. What no clip changes any more returns to how
/// it was found.</summary>
internal abstract class Channel
{
    internal bool IsOpen; // a clip of the layer that is being mixed changes it
    internal bool IsUsed; // any clip of this frame changes it

    internal abstract void Rest();
    internal abstract void Open();
    internal abstract void Close(float share);
    internal abstract void Write();
}

internal sealed class Channel<T>(T found, Action<T> set, Func<T, T, float, T> mix) : Channel
{
    private readonly T _rest = found;
    private T _value = found, // of the layers so far
        _now = found,
        _next = found;

    internal override void Rest() => _value = _rest;

    internal override void Open() => _now = _next = _value;

    internal void Put(T value, float share, bool isNext)
    {
        ref var into = ref isNext ? ref _next : ref _now;
        into = share >= 1 ? value : mix(into, value, share);
    }

    internal override void Close(float share) =>
        _value =
            share <= 0 ? _now
            : share >= 1 ? _next
            : mix(_now, _next, share);

    internal override void Write() => set(_value);
}

/// <summary>An object with all below it, as clips see it: they are mixed here and shown once a frame.</summary>
internal sealed class Rig(Component owner)
{
    private readonly Dictionary<(object, string), Channel> _channels = [];
    private readonly Dictionary<AnimationClip, (ClipTrack Track, Channel Channel)[]> _clips = [];
    private readonly List<Channel> _open = [];
    private List<Channel> _used = [],
        _before = [];

    internal Channel Channel(object of, string what, Func<Channel> make)
    {
        if (!_channels.TryGetValue((of, what), out var channel))
            _channels[(of, what)] = channel = make();
        return channel;
    }

    /// <summary>Lays a layer over those before: some clips, going over into others.</summary>
    internal void Mix(ReadOnlySpan<Playing> now, ReadOnlySpan<Playing> next, float share)
    {
        Open(now);
        Open(next);
        Put(now, isNext: false);
        Put(next, isNext: true);
        foreach (var channel in _open)
        {
            channel.Close(share);
            channel.IsOpen = false;
        }
        _open.Clear();
    }

    private void Open(ReadOnlySpan<Playing> clips)
    {
        foreach (var playing in clips)
        foreach (var (_, channel) in Bind(playing.Clip))
        {
            if (channel.IsOpen)
                continue;
            channel.IsOpen = true;
            _open.Add(channel);
            if (!channel.IsUsed)
            {
                channel.IsUsed = true;
                _used.Add(channel);
                channel.Rest();
            }
            channel.Open();
        }
    }

    private void Put(ReadOnlySpan<Playing> clips, bool isNext)
    {
        foreach (var playing in clips)
        foreach (var (track, channel) in Bind(playing.Clip))
            track.Put(channel, playing.Time, playing.Share, isNext);
    }

    /// <summary>What clips have moved stays where it is.</summary>
    internal void LetGo() => _before.Clear();

    /// <summary>Shows what has been mixed.</summary>
    internal void Write()
    {
        foreach (var channel in _before)
            if (!channel.IsUsed)
            {
                channel.Rest();
                channel.Write();
            }
        foreach (var channel in _used)
        {
            channel.Write();
            channel.IsUsed = false;
        }
        (_before, _used) = (_used, _before);
        _used.Clear();
    }

    private (ClipTrack Track, Channel Channel)[] Bind(AnimationClip clip) =>
        _clips.TryGetValue(clip, out var bound) ? bound : _clips[clip] = BindNew(clip);

    private (ClipTrack, Channel)[] BindNew(AnimationClip clip)
    {
        return clip.Tracks.Select(Bind).OfType<(ClipTrack, Channel)>().ToArray();

        (ClipTrack, Channel)? Bind(ClipTrack track)
        {
            try
            {
                var place =
                    track.Of == ""
                        ? owner.Transform
                        : owner.Transform.Find(track.Of)
                            ?? throw new FormatException($"{owner.Object.Path} has no object {track.Of} below it");
                return (track, track.Bind(place.Object, this));
            }
            catch (FormatException e)
            {
                Log.Error($"{clip}: {e.Message}, so that does not move.");
                return null;
            }
        }
    }
}
