using System.Numerics;

namespace Engine;

/// <summary>Brings all sources together into one sound. Whoever owns a loudspeaker calls <see cref="Mix"/> from a thread of its
/// own, which never waits for the game; while nobody does, the frames move the sources on, and the game cannot tell.</summary>
public sealed class Mixer
{
    /// <summary>Frames of a second. Each frame is a pair of samples, left and right.</summary>
    public const int Rate = 48000;

    /// <summary>Frames that are mixed at once: what changes meanwhile changes softly.</summary>
    public const int Block = 480;

    /// <summary>Voices heard at once; the less important ones go on in silence.</summary>
    private const int MostHeard = 32;

    /// <summary>Seconds without a listener after which the frames take over.</summary>
    private const double Patience = 0.5;

    private readonly Mailbox<VoiceMessage> _orders = new(1024);
    private readonly List<AudioSource> _changed = [];
    private readonly Workshop _workshop;
    private readonly Limiter _limiter = new();
    private readonly Vector2[] _sum = new Vector2[Block],
        _scratch = new Vector2[Block];
    private Voice? _first;
    private int _isTaken, // by one of the two who can move the voices on
        _wasHeard;
    private double _alone = Patience,
        _left;
    private volatile bool _isResting;

    internal Mixer(Background background) => _workshop = new(background);

    // ---- for the game

    /// <summary>All clips that will soon be played. They are made ahead when there is somebody to hear them.</summary>
    public void Expect(IEnumerable<AudioClip> clips) => _workshop.Expect(clips);

    /// <summary>The game is suspended: all is quiet, and everything goes on later where it is now.</summary>
    internal bool IsResting
    {
        set => _isResting = value;
    }

    internal void Changed(AudioSource source)
    {
        source.IsChanged = true;
        _changed.Add(source);
    }

    /// <summary>At the start of a frame.</summary>
    internal void Advance(double seconds)
    {
        _alone = Interlocked.Exchange(ref _wasHeard, 0) != 0 ? 0 : _alone + seconds;
        if (_alone < Patience)
            _workshop.Advance();
        else if (Interlocked.Exchange(ref _isTaken, 1) == 0)
        {
            Tell();
            _left += seconds * Rate;
            int frames = (int)_left;
            _left -= frames;
            Live(frames, default);
            Volatile.Write(ref _isTaken, 0);
        }
    }

    /// <summary>At the end of a frame: all its changes are heard together.</summary>
    internal void Tell()
    {
        int told = 0;
        while (told < _changed.Count && _orders.Post(_changed[told].Message))
            _changed[told++].IsChanged = false;
        _changed.RemoveRange(0, told);
    }

    // ---- for the listener

    /// <summary>Fills it with what is heard next. Leaves no garbage and waits for nobody.</summary>
    /// <param name="sound">Whole blocks.</param>
    public void Mix(Span<Vector2> sound)
    {
        Volatile.Write(ref _wasHeard, 1);
        if (Interlocked.Exchange(ref _isTaken, 1) != 0)
        {
            sound.Clear();
            return;
        }
        try
        {
            for (; sound.Length >= Block; sound = sound[Block..])
            {
                _sum.AsSpan().Clear();
                if (!_isResting || !_limiter.IsClosed)
                    Live(Block, _sum);
                _limiter.Pass(_sum, sound[..Block], isOpen: !_isResting);
            }
        }
        finally
        {
            Volatile.Write(ref _isTaken, 0); // whatever happens, else the frames could not take over
        }
    }

    // ---- for whoever moves the voices on

    private void Live(int frames, Span<Vector2> sum)
    {
        while (_orders.Take(out var message))
        {
            message.Voice.Tell(message.Order);
            Remove(message.Voice);
            Insert(message.Voice);
        }
        int heard = 0;
        for (var voice = _first; voice != null; voice = voice.Next)
        {
            if (Live(voice, frames, sum, heard++ < MostHeard))
                Remove(voice);
        }
    }

    /// <returns>Whether it has nothing more to do.</returns>
    private bool Live(Voice voice, int frames, Span<Vector2> sum, bool isHeard)
    {
        try
        {
            if (voice.Live(frames, sum, _scratch, isHeard) is { } clip)
                _workshop.Wanted = clip;
            return voice.IsIdle;
        }
        catch (Exception e)
        {
            Log.Exception(e, this);
            return true;
        }
    }

    private void Insert(Voice voice)
    {
        ref var place = ref _first;
        while (place != null && place.Priority <= voice.Priority)
            place = ref place.Next;
        (voice.Next, place) = (place, voice);
    }

    private void Remove(Voice voice)
    {
        ref var place = ref _first;
        while (place != null && place != voice)
            place = ref place.Next;
        if (place != null)
            place = voice.Next;
    }
}
