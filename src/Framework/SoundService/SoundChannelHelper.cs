namespace Core.SoundService;

using Container;
using Core.Api.SoundService;
using Core.Api.SoundService.Enums;

/// <param name="Delay">Seconds of real time.</param>
public readonly record struct SoundStart(AudioClip Clip, float Delay)
{
    public bool Loops { get; init; }

    /// <summary>In samples; none: the whole clip.</summary>
    public (int Start, int End) LoopPoints { get; init; }

    public int From { get; init; }
}

/// <summary>Plays sounds and tracks on the source beside it, as their definitions say.</summary>
public sealed class SoundChannelHelper : Component
{
    private readonly ChannelFilters _filters = new();
    private AudioSource? _source;
    private SoundFileObject? _soundFile;
    private Tween? _fade;
    private bool _isMusicHelper,
        _isFirstRound;
    private int _prevSample;
    private float _share = 1; // of its volume, while tracks change over

    [Inject]
    public ISoundServiceModel SoundServiceModel { get; set; }

    public AudioSource Source => _source ??= Object.GetOrAdd<AudioSource>();

    /// <summary>From its start until somebody ends the loop.</summary>
    public bool IsLooping { get; private set; }

    public bool IsFree => !Source.IsPlaying && !Source.IsPaused && !IsLooping;

    public bool IgnoresTimeScale => _soundFile?.IgnoreTimeScale ?? false;

    public void Init(bool isMusicHelper) => _isMusicHelper = isMusicHelper;

    public bool Holds(SoundFileObject sound) => Source.Clip != null && sound.HasAudioClip(Source.Clip);

    public bool Plays(SoundFileObject sound) => Source.IsPlaying && Holds(sound);

    // ---- playing

    /// <returns>Whether it may: not while time stands still, unless that does not matter to it, and not too soon after the last one.</returns>
    public bool Play(SoundFileObject sound, SoundStart start)
    {
        if (!sound.IgnoreTimeScale && Game.Current.Clock.IsPaused || !sound.IsCooldownPassed())
            return false;
        Stop();
        _soundFile = sound;
        (IsLooping, _isFirstRound, _prevSample) = (start.Loops, true, start.From);
        (Source.Clip, Source.Loops, Source.LoopPoints, Source.Sample) = (start.Clip, start.Loops, start.LoopPoints, start.From);
        Source.Priority = (int)sound.Priority;
        Source.BypassesEffects = sound.BypassEffects;
        Source.BypassesListenerEffects = sound.BypassListenerEffects;
        Source.BypassesReverbZones = sound.BypassReverbZones;
        Source.Filters = _filters.Of(sound);
        Source.Play(start.Delay);
        sound.LastPlayTime = Time.RealNow + start.Delay;
        ApplyVolumeChanges();
        return true;
    }

    /// <summary>Whatever clip the source holds, as it is: no definition shapes or forbids it.</summary>
    public void Play(float delay)
    {
        Stop();
        _soundFile = null;
        Source.BypassesEffects = Source.BypassesListenerEffects = Source.BypassesReverbZones = false;
        Source.Filters = [];
        Source.Play(delay);
        ApplyVolumeChanges();
    }

    public void Stop()
    {
        _fade?.Kill();
        _share = 1;
        IsLooping = false;
        Source.Stop();
    }

    /// <summary>The present round is the last.</summary>
    public void EndLoop() => IsLooping = Source.Loops = false;

    protected override void OnFrame()
    {
        if (IsLooping && Source.Sample < _prevSample)
            BeginRound();
        _prevSample = Source.Sample;
        if (_soundFile is { FadeMode: not FadeMode.None } && Source.IsPlaying)
            ApplyVolumeChanges();
    }

    /// <summary>No two rounds are quite alike.</summary>
    private void BeginRound()
    {
        _isFirstRound = false;
        if (_soundFile is not { } sound || _isMusicHelper)
            return;
        if (sound.UseLibrary && sound.PickClip() is { } clip && clip != Source.Clip)
        {
            Source.Clip = clip;
            Source.Play();
        }
        Source.Pitch = sound.GetRandomPitch();
    }

    // ---- volume

    public void ApplyVolumeChanges()
    {
        float all = _isMusicHelper ? SoundServiceModel.GetTrueMusicVolume() : SoundServiceModel.GetTrueSoundVolume();
        Source.Volume = all * (_soundFile?.RelativeVolume ?? 1) * _share * Fading;
    }

    /// <summary>The sound's own coming and going, by where it is in its clip. A loop comes once, and goes when it ends.</summary>
    private float Fading
    {
        get
        {
            if (_soundFile is not { FadeMode: not FadeMode.None } sound || Source.Clip is not { } clip)
                return 1;
            float at = Source.Position / clip.Length,
                volume = 1;
            if (sound.FadeMode != FadeMode.FadeOut && _isFirstRound && sound.FadeInDuration > 0)
                volume = Math.Min(1, at / sound.FadeInDuration);
            if (sound.FadeMode != FadeMode.FadeIn && !IsLooping && sound.FadeOutDuration > 0)
                volume = Math.Min(volume, (1 - at) / sound.FadeOutDuration);
            return volume;
        }
    }

    /// <summary>Comes up from silence.</summary>
    public void Rise(float seconds, float delay = 0)
    {
        _share = 0;
        ApplyVolumeChanges();
        Fade(1, seconds).Delay(delay);
    }

    /// <summary>Goes down from where it is, and ends.</summary>
    public void Fall(float seconds) => Fade(0, seconds).OnComplete(Stop);

    private Tween Fade(float share, float seconds)
    {
        _fade?.Kill();
        return _fade = Tween
            .To(
                this,
                () => _share,
                value =>
                {
                    _share = value;
                    ApplyVolumeChanges();
                },
                share,
                seconds
            )
            .Unscaled(IgnoresTimeScale)
            .With(Ease.InOutSine);
    }
}
