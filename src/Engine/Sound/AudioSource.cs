namespace Engine;

/// <summary>A place that sound comes from. What it is told is heard from the end of the frame on.</summary>
public sealed class AudioSource : Component
{
    private const float HighestPitch = 3;

    private readonly Voice _voice = new();
    private VoiceOrder _order = new()
    {
        Volume = 1,
        Pitch = 1,
        Priority = 128,
        Filters = [],
    };
    private SoundFilter[] _filters = [];
    private bool _bypassesEffects;

    /// <summary>Another one counts from the next start on.</summary>
    [Authored]
    public AudioClip? Clip { get; set; }

    /// <summary>0 to 1.</summary>
    [Authored]
    public float Volume
    {
        get => _order.Volume;
        set => Change(ref _order.Volume, Math.Clamp(value, 0, 1));
    }

    /// <summary>0 to 3 times as fast and as high.</summary>
    [Authored]
    public float Pitch
    {
        get => _order.Pitch;
        set => Change(ref _order.Pitch, Math.Clamp(value, 0, HighestPitch));
    }

    [Authored]
    public bool Loops
    {
        get => _order.Loops;
        set => Change(ref _order.Loops, value);
    }

    /// <summary>Where a loop goes back to and from where, in samples; an end of 0 is the clip's. There is no gap.</summary>
    public (int Start, int End) LoopPoints
    {
        get => _order.LoopPoints;
        set => Change(ref _order.LoopPoints, value);
    }

    /// <summary>0 to 256; with too many sounds at once the highest is silenced first.</summary>
    [Authored]
    public int Priority
    {
        get => _order.Priority;
        set => Change(ref _order.Priority, value);
    }

    /// <summary>What its sound passes through, in this order.</summary>
    public IReadOnlyList<SoundFilter> Filters
    {
        get => _filters;
        set
        {
            if (value.SequenceEqual(_filters))
                return;
            _filters = [.. value];
            UseFilters();
        }
    }

    /// <summary>Its filters do nothing.</summary>
    [Authored]
    public bool BypassesEffects
    {
        get => _bypassesEffects;
        set
        {
            _bypassesEffects = value;
            UseFilters();
        }
    }

    /// <summary>Nothing is laid over all sources yet, nor over places, so these two only remember what they are told.</summary>
    [Authored]
    public bool BypassesListenerEffects { get; set; }

    [Authored]
    public bool BypassesReverbZones { get; set; }

    private void UseFilters() => Change(ref _order.Filters, _bypassesEffects ? [] : _filters);

    // ---- playing

    /// <summary>Also while it waits for its delayed start, but not while it is paused.</summary>
    public bool IsPlaying => _order.IsPlaying && !_voice.HasEnded(_order.Number);

    /// <summary>It goes on when it is resumed.</summary>
    public bool IsPaused { get; private set; }

    /// <summary>Starts from where it stands. One that is playing begins again.</summary>
    /// <param name="delay">Seconds of real time.</param>
    public void Play(float delay = 0)
    {
        if (Clip is not { Samples: > 0 } || !IsOn)
            return;
        Begin(IsPlaying ? 0 : Sample, delay);
    }

    private void Begin(int sample, float delay)
    {
        IsPaused = false;
        _order.Clip = Clip;
        _order.From = sample;
        _order.Delay = delay;
        _order.Number++;
        _order.IsPlaying = true;
        Tell();
    }

    /// <summary>Keeps its place until it goes on.</summary>
    public void Pause()
    {
        if (!IsPlaying)
            return;
        (_order.IsPlaying, IsPaused) = (false, true);
        Tell();
    }

    /// <summary>Goes on after a pause; else it does nothing.</summary>
    public void Resume()
    {
        if (!IsPaused)
            return;
        (_order.IsPlaying, IsPaused) = (true, false);
        Tell();
    }

    public void Stop()
    {
        bool wasOn = _order.IsPlaying;
        (_order.IsPlaying, IsPaused, _order.From) = (false, false, 0);
        if (wasOn)
            Tell();
    }

    /// <summary>Where it stands in the clip; 0 at rest. Set at rest, it is where the next start begins.</summary>
    public int Sample
    {
        get =>
            IsPaused || IsPlaying ? _voice.SampleOf(_order)
            : _order.IsPlaying ? 0 // it has ended
            : _order.From;
        set
        {
            int sample = Math.Clamp(value, 0, Clip?.Samples ?? 0);
            if (IsPlaying)
                Begin(sample, 0);
            else
                (_order.IsPlaying, IsPaused, _order.From) = (false, false, sample);
        }
    }

    /// <summary>The same in seconds.</summary>
    public float Position
    {
        get => Clip == null ? 0 : (float)Sample / Clip.Rate;
        set => Sample = Clip == null ? 0 : (int)(value * Clip.Rate);
    }

    private void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        if (_order.IsPlaying)
            Tell();
    }

    // ---- between the game and the mixer

    /// <summary>It waits for the end of the frame to be heard.</summary>
    internal bool IsChanged;

    private void Tell()
    {
        if (!IsChanged)
            Game.Current.Sound.Changed(this);
    }

    internal VoiceMessage Message => new(_voice, _order);

    protected override void OnDisable() => Stop();
}
