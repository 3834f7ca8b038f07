/*
 * Sets out the operations for playing, fading, stopping and tuning sounds and music, together with
 * a null object for when no sound service is present. Most operations are overloaded so that a
 * sound or track can be given as an enumeration value, an index or a file object, and the compiler
 * picks the overload from the argument's type. Methods that start playback return an AudioSource
 * that may be null, so callers must check it. NullSoundOperationsService relies on that: it passes
 * itself to Warn, plays nothing and hands null on as the source.
 */
namespace Core.Api.SoundService;

using System.Numerics;
using static Core.Api.Injection.NullObject;

/// <summary>Plays sounds and music. An enumeration's value, like an index, is a place in the library of sounds or of
/// tracks. Volumes are shares from 0 to 1, or whole numbers in percent.</summary>
public interface ISoundOperationsService
{
    /// <summary>
    /// The constraint admits enumeration types but not int. Music started this way has no overload
    /// for a plain index, unlike crossfading and fading in, so an index must first be cast to an
    /// enumeration.
    /// </summary>
    AudioSource? PlayMusic<T>(T track)
        where T : struct, Enum;
    AudioSource? PlayMusic(SoundFileMusicObject track);
    void PauseMusic();
    void ResumeMusic();
    void StopMusic();
    void PauseAudio();
    void UnPauseAudio();
    void PauseAudioSources();
    void UnPauseAudioSources();
    AudioSource? CrossfadeMusic<T>(T track, float time)
        where T : struct, Enum;
    /// <summary>
    /// An enumeration value does not convert to int by itself, so it goes to the generic overload,
    /// and a plain number comes here.
    /// </summary>
    AudioSource? CrossfadeMusic(int track, float time);
    AudioSource? CrossfadeMusic(SoundFileMusicObject track, float time);
    AudioSource? FadeMusicIn<T>(T track, float time, bool playFromStartPoint)
        where T : struct, Enum;
    AudioSource? FadeMusicIn(int track, float time, bool playFromStartPoint);
    AudioSource? FadeMusicIn(SoundFileMusicObject track, float time, bool playFromStartPoint);
    /// <summary>
    /// The argument's type decides the unit: 30f sets a time, while 30 picks the other overload and
    /// sets a position in samples. Keep the f suffix when a time is meant.
    /// </summary>
    void SetMusicPlaybackPosition(float time);
    void SetMusicPlaybackPosition(int samples);
    void StopAllSounds();
    void StopSoundLoopAll(bool stopInstantly);
    /// <summary>
    /// The transform is optional, so a caller may name the sound alone or narrow the call to one
    /// transform.
    /// </summary>
    void StopSound<T>(T sound, Transform? trans = null)
        where T : struct, Enum;
    void StopSound(int soundIndex, Transform? transform = null);
    void StopSound(SoundFileObject soundFileObject, Transform? transform = null);
    void StopSoundLoop<T>(T sound, bool stopInstantly)
        where T : struct, Enum;
    /// <summary>
    /// Here the transform comes before the flag, while the overloads by index and by file object
    /// take the flag first and an optional transform last. Check the order when changing a call
    /// from one form to another.
    /// </summary>
    void StopSoundLoop<T>(T sound, Transform? trans, bool stopInstantly)
        where T : struct, Enum;
    void StopSoundLoop(int soundIndex, bool stopInstantly, Transform? transform = null);
    void StopSoundLoop(SoundFileObject soundFileObject, bool stopInstantly, Transform? transform = null);
    /// <summary>
    /// Differs from StopMusic without arguments in that it names the track to stop.
    /// </summary>
    void StopMusic<T>(T track)
        where T : struct, Enum;
    void StopMusic(int track);
    void StopMusic(SoundFileMusicObject track);
    AudioSource? PlaySound<T>(T sound, Transform? trans = null)
        where T : struct, Enum;
    /// <summary>
    /// Takes a point instead of a transform. A call with the sound alone, or with null as second
    /// argument, goes to the transform overload, because Vector3 is a struct and cannot be null.
    /// </summary>
    AudioSource? PlaySound<T>(T sound, Vector3 position)
        where T : struct, Enum;
    /// <summary>
    /// Unlike the enumeration form, the index and file object forms take neither a transform nor a
    /// position.
    /// </summary>
    AudioSource? PlaySound(int soundIndex);
    AudioSource? PlaySound(SoundFileObject soundFileObject);
    AudioSource? PlaySoundLoop(int soundIndex);
    AudioSource? PlaySoundLoop(SoundFileObject soundFileObject);
    /// <summary>
    /// A literal's type changes the meaning: 1f is full volume, but 1 picks the int overload and
    /// means one percent. Half volume is 0.5f or 50. The sound and music volumes follow the same
    /// rule.
    /// </summary>
    void SetMasterVolume(float volume);
    void SetMasterVolume(int volume);
    /// <summary>
    /// Muting is separate from the volume, so a caller can silence a channel without passing a
    /// volume of 0.
    /// </summary>
    void SetMasterChannelMute(bool mute);
    void SetSoundVolume(float volume);
    void SetSoundVolume(int volume);
    void SetSoundChannelMute(bool mute);
    void SetMusicVolume(float volume);
    void SetMusicVolume(int volume);
    void SetMusicChannelMute(bool mute);
    void ApplyVolumeGlobal();
    void ApplySoundVolume();
    void ApplyMusicVolume();
    /// <summary>
    /// Takes the earlier time scale as an argument, so the caller must keep that value before
    /// changing the scale.
    /// </summary>
    void UpdateAudioPitches(float prevTimeScale);
}

/// <summary>
/// Holds no state: volumes, mutes and positions passed in are not kept, so nothing set here can be
/// carried over to another service.
/// </summary>
public sealed class NullSoundOperationsService : ISoundOperationsService
{
    /// <summary>
    /// The type argument of Warn is written out because a bare default has no type to infer it
    /// from; for AudioSource it means null. The constraint repeats the interface's, as an implicit
    /// implementation must.
    /// </summary>
    public AudioSource? PlayMusic<T>(T track)
        where T : struct, Enum => Warn<AudioSource?>(this, default);

    public AudioSource? PlayMusic(SoundFileMusicObject track) => Warn<AudioSource?>(this, default);

    public void PauseMusic() => Warn(this);

    public void ResumeMusic() => Warn(this);

    public void StopMusic() => Warn(this);

    public void PauseAudio() => Warn(this);

    public void UnPauseAudio() => Warn(this);

    public void PauseAudioSources() => Warn(this);

    public void UnPauseAudioSources() => Warn(this);

    public AudioSource? CrossfadeMusic<T>(T track, float time)
        where T : struct, Enum => Warn<AudioSource?>(this, default);

    public AudioSource? CrossfadeMusic(int track, float time) => Warn<AudioSource?>(this, default);

    public AudioSource? CrossfadeMusic(SoundFileMusicObject track, float time) => Warn<AudioSource?>(this, default);

    public AudioSource? FadeMusicIn<T>(T track, float time, bool playFromStartPoint)
        where T : struct, Enum => Warn<AudioSource?>(this, default);

    public AudioSource? FadeMusicIn(int track, float time, bool playFromStartPoint) => Warn<AudioSource?>(this, default);

    public AudioSource? FadeMusicIn(SoundFileMusicObject track, float time, bool playFromStartPoint) => Warn<AudioSource?>(this, default);

    public void SetMusicPlaybackPosition(float time) => Warn(this);

    public void SetMusicPlaybackPosition(int samples) => Warn(this);

    public void StopAllSounds() => Warn(this);

    public void StopSoundLoopAll(bool stopInstantly) => Warn(this);

    /// <summary>
    /// Void methods use the Warn overload without a value, as there is no result to hand back.
    /// </summary>
    public void StopSound<T>(T sound, Transform? trans = null)
        where T : struct, Enum => Warn(this);

    public void StopSound(int soundIndex, Transform? transform = null) => Warn(this);

    public void StopSound(SoundFileObject soundFileObject, Transform? transform = null) => Warn(this);

    public void StopSoundLoop<T>(T sound, bool stopInstantly)
        where T : struct, Enum => Warn(this);

    public void StopSoundLoop<T>(T sound, Transform? trans, bool stopInstantly)
        where T : struct, Enum => Warn(this);

    public void StopSoundLoop(int soundIndex, bool stopInstantly, Transform? transform = null) => Warn(this);

    public void StopSoundLoop(SoundFileObject soundFileObject, bool stopInstantly, Transform? transform = null) => Warn(this);

    public void StopMusic<T>(T track)
        where T : struct, Enum => Warn(this);

    public void StopMusic(int track) => Warn(this);

    public void StopMusic(SoundFileMusicObject track) => Warn(this);

    public AudioSource? PlaySound<T>(T sound, Transform? trans = null)
        where T : struct, Enum => Warn<AudioSource?>(this, default);

    /// <summary>
    /// Must stay beside the transform overload, since the interface lists both and a Vector3 does
    /// not convert to a Transform.
    /// </summary>
    public AudioSource? PlaySound<T>(T sound, Vector3 position)
        where T : struct, Enum => Warn<AudioSource?>(this, default);

    public AudioSource? PlaySound(int soundIndex) => Warn<AudioSource?>(this, default);

    public AudioSource? PlaySound(SoundFileObject soundFileObject) => Warn<AudioSource?>(this, default);

    public AudioSource? PlaySoundLoop(int soundIndex) => Warn<AudioSource?>(this, default);

    public AudioSource? PlaySoundLoop(SoundFileObject soundFileObject) => Warn<AudioSource?>(this, default);

    public void SetMasterVolume(float volume) => Warn(this);

    /// <summary>
    /// Neither volume overload converts or checks its number here, so a value outside its range
    /// passes without an error from this class.
    /// </summary>
    public void SetMasterVolume(int volume) => Warn(this);

    public void SetMasterChannelMute(bool mute) => Warn(this);

    public void SetSoundVolume(float volume) => Warn(this);

    public void SetSoundVolume(int volume) => Warn(this);

    public void SetSoundChannelMute(bool mute) => Warn(this);

    public void SetMusicVolume(float volume) => Warn(this);

    public void SetMusicVolume(int volume) => Warn(this);

    public void SetMusicChannelMute(bool mute) => Warn(this);

    public void ApplyVolumeGlobal() => Warn(this);

    public void ApplySoundVolume() => Warn(this);

    public void ApplyMusicVolume() => Warn(this);

    public void UpdateAudioPitches(float prevTimeScale) => Warn(this);
}
