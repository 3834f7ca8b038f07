using System.Numerics;

namespace Engine;

/// <summary>All that a source wants of its voice.</summary>
internal struct VoiceOrder
{
    /// <summary>Of this start; with another one it begins anew.</summary>
    internal int Number;
    internal bool IsPlaying,
        Loops;
    internal AudioClip? Clip;
    internal int From,
        Priority;
    internal (int Start, int End) LoopPoints;
    internal float Delay,
        Volume,
        Pitch;
    internal SoundFilter[] Filters;
}

internal readonly record struct VoiceMessage(Voice Voice, VoiceOrder Order);

/// <summary>Plays what one source orders. Only the thread that mixes may touch it, except for what is said to be for the game.</summary>
internal sealed class Voice
{
    private const uint Ended = uint.MaxValue;
    private const long One = 1L << 32;

    /// <summary>Samples over which the sound before a loop's end turns into the sound before its start.</summary>
    private const int LoopBlend = 512;

    private VoiceOrder _now = new() { Filters = [] },
        _next;
    private bool _isTold,
        _hasEnded = true;
    private long _at; // samples of the clip, in parts of 2^32
    private int _wait, // frames until it starts
        _ringing; // frames that its filters still sound after the end
    private float _volume; // now; it follows the order's
    private long _heard; // number of the start << 32 | sample

    /// <summary>In the mixer's list of those that play, the most important first.</summary>
    internal Voice? Next;

    internal int Priority => _now.Priority;

    // ---- for the game

    internal bool HasEnded(int number) => Volatile.Read(ref _heard) == Pack(number, Ended);

    internal int SampleOf(in VoiceOrder order)
    {
        long heard = Volatile.Read(ref _heard);
        return (int)(heard >> 32) == order.Number && (uint)heard != Ended ? (int)heard : order.From;
    }

    private static long Pack(int number, uint sample) => (long)number << 32 | sample;

    // ---- for the mixer

    internal void Tell(in VoiceOrder order)
    {
        (_next, _isTold) = (order, true);
        _now.Priority = order.Priority;
    }

    internal bool IsIdle => !_isTold && (!_now.IsPlaying || _hasEnded) && _ringing == 0;

    /// <summary>Lives through a stretch of time.</summary>
    /// <param name="sum">Its sound is added here; empty: nobody listens.</param>
    /// <param name="scratch">Room as long as the sum.</param>
    /// <param name="isHeard">Else it goes on in silence.</param>
    /// <returns>The clip that it waits for.</returns>
    internal AudioClip? Live(int frames, Span<Vector2> sum, Span<Vector2> scratch, bool isHeard)
    {
        if (_isTold)
            Obey(sum, scratch, isHeard);
        if (!_now.IsPlaying && _ringing == 0)
            return null;
        int late = Math.Min(_wait, frames);
        _wait -= late;
        frames -= late;
        if (sum.IsEmpty)
            _volume = 0; // whoever begins to listen later hears it come up softly
        else if (!_hasEnded && _now.Clip!.Recording == null)
            return _now.Clip;
        else
            Sound(sum[late..], scratch[late..], isHeard && _now.Pitch > 0 ? _now.Volume : 0);
        _ringing = Math.Max(0, _ringing - frames);
        if (!_hasEnded)
            Move(frames);
        return null;
    }

    /// <summary>What is cut off fades out first: a sudden end would click.</summary>
    private void Obey(Span<Vector2> sum, Span<Vector2> scratch, bool isHeard)
    {
        bool isNew = _next.Number != _now.Number,
            isFilteredAnew = _next.Filters != _now.Filters,
            isSounding = _now.IsPlaying && !_hasEnded && _wait == 0 || _ringing > 0,
            isCut = isSounding && (isNew || isFilteredAnew || !_next.IsPlaying);
        if (isCut && !sum.IsEmpty)
            Sound(sum, scratch, 0);
        _isTold = false;
        if (isNew)
            (_at, _wait, _hasEnded) = (_next.From * One, (int)(_next.Delay * Mixer.Rate), false);
        if (isNew || isFilteredAnew)
            foreach (var filter in _next.Filters)
                filter.Clear();
        if (isNew || isCut || !_now.IsPlaying)
            _volume = _at == 0 && isHeard ? _next.Volume : 0; // the middle of a clip begins softly
        if (isCut)
            _ringing = 0;
        _now = _next;
        Report();
    }

    private void Report() => Volatile.Write(ref _heard, Pack(_now.Number, _hasEnded ? Ended : (uint)(_at >> 32)));

    // ---- time

    /// <summary>Of the clip for each frame that is heard.</summary>
    private long Step => (long)((double)_now.Pitch * _now.Clip!.Rate / Mixer.Rate * One);

    private (long Start, long End) Loop
    {
        get
        {
            int last = _now.Clip!.Samples,
                end = _now.LoopPoints.End > 0 ? Math.Min(_now.LoopPoints.End, last) : last,
                start = _now.LoopPoints.Start;
            return start < end ? (start * One, end * One) : (0, last * One);
        }
    }

    private void Move(int frames)
    {
        _at += Step * frames;
        if (_now.Loops && Loop is var (start, end) && _at >= end)
            _at = start + (_at - end) % (end - start);
        if (_at >= _now.Clip!.Samples * One)
        {
            _hasEnded = true;
            foreach (var filter in _now.Filters)
                _ringing = Math.Max(_ringing, (int)(filter.Ringing * Mixer.Rate));
        }
        Report();
    }

    // ---- sound

    /// <summary>Adds what comes next, while the volume goes to another one.</summary>
    private void Sound(Span<Vector2> sum, Span<Vector2> scratch, float volume)
    {
        if (sum.IsEmpty || _volume == 0 && volume == 0)
            return;
        if (_hasEnded || _now.Clip!.Recording is not { } recording)
            scratch.Clear();
        else
            Read(scratch, recording);
        foreach (var filter in _now.Filters)
            filter.Process(scratch);
        float step = (volume - _volume) / sum.Length;
        for (int i = 0; i < sum.Length; i++)
            sum[i] += scratch[i] * (_volume += step);
        _volume = volume;
    }

    private void Read(Span<Vector2> sound, Recording recording)
    {
        var (start, end) = _now.Loops ? Loop : (0, _now.Clip!.Samples * One);
        long at = _at,
            step = Step,
            blend = _now.Loops ? Math.Min(start, LoopBlend * One) : 0;
        for (int i = 0; i < sound.Length; )
        {
            if (at >= end && !_now.Loops)
            {
                sound[i..].Clear();
                return;
            }
            if (at >= end)
                at = start + (at - end) % (end - start);
            bool isBlending = at >= end - blend;
            long left = (isBlending ? end : end - blend) - at;
            var run = sound.Slice(i, step == 0 ? sound.Length - i : (int)Math.Min(sound.Length - i, (left + step - 1) / step));
            for (int j = 0; j < run.Length; j++)
                run[j] = recording.At(at + j * step);
            if (isBlending)
                for (int j = 0; j < run.Length; j++)
                    run[j] = Vector2.Lerp(
                        recording.At(at + j * step - end + start),
                        run[j],
                        Math.Max(0, end - at - j * step) / (float)blend
                    );
            i += run.Length;
            at += run.Length * step;
        }
    }
}
