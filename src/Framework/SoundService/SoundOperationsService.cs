/*
 * Plays, stops, pauses and repitches sounds that are named by enum, by index or by
 * SoundFileObject. Each way of playing ends in Play, which picks a clip, takes a channel from the
 * pool and starts it; stopping searches the same pool for channels that hold the sound. The pools
 * live in SoundServiceModel and have no channels until SoundServiceInitialization fills them.
 * Changes of the game's speed arrive through SoundManagerMediator.
 */
namespace Core.SoundService;

using System.Numerics;
using Container;
using Core.Api.LogService;
using Core.Api.SoundService;

/// <summary>Plays sounds, each on a source of its own, and keeps the volumes. The music is in the other half.</summary>
public sealed partial class SoundOperationsService : ISoundOperationsService
{
    [Inject]
    public ILogService LogService { get; set; }

    [Inject]
    public ISoundServiceModel SoundServiceModel { get; set; }

    /// <summary>
    /// Within this class the name Sounds means this pool and not the enum.
    /// </summary>
    private SoundPool Sounds => SoundServiceModel.Sources;
    private SoundPool Tracks => SoundServiceModel.MusicSources;

    /// <summary>
    /// Takes any enum and keeps only its number: Sounds.AssignPlane gives 2, and Music.HQAmbiance
    /// gives 1, just as Sounds.AirportEvolution does.
    /// </summary>
    private static int Index<T>(T value)
        where T : struct, Enum => Convert.ToInt32(value);

    /// <summary>
    /// The place in the list is the only link between number and sound. Sounds.None is 22 and is
    /// looked up like the rest.
    /// </summary>
    private SoundFileObject Sound(int index) => SoundServiceModel.SoundFileObjects[index];

    // ---- playing

    public AudioSource? PlaySound<T>(T sound, Transform? trans = null)
        where T : struct, Enum => PlaySound(Index(sound));

    public AudioSource? PlaySound<T>(T sound, Vector3 position)
        where T : struct, Enum => PlaySound(Index(sound));

    public AudioSource? PlaySound(int soundIndex) => PlaySound(Sound(soundIndex));

    public AudioSource? PlaySound(SoundFileObject soundFileObject) => Play(soundFileObject, loop: false);

    public AudioSource? PlaySoundLoop(int soundIndex) => PlaySoundLoop(Sound(soundIndex));

    public AudioSource? PlaySoundLoop(SoundFileObject soundFileObject) => Play(soundFileObject, loop: true);

    /// <summary>
    /// Returns null when nothing was started, so callers must check before they use the source.
    /// </summary>
    private AudioSource? Play(SoundFileObject? sound, bool loop)
    {
        if (sound == null)
        {
            LogService.LogError("SoundManager error! SoundFileObject is null!");
            return null;
        }
        // The clip comes first, because asking for a channel may create one. A sound without a
        // clip ends here with no log entry.
        if (sound.PickClip() is not { } clip)
            return null;
        if (Sounds.GetAvailable() is not { } channel)
        {
            // Count includes destroyed channels, which are only cleared out when a new one is
            // created, so zero does not come from sources being destroyed at the end.
            if (Sounds.Count == 0) // else the game is ending, and windows that go with it would sound once more
                LogService.LogWarning("Source index doesn't exist in sources collection. Source Index: -1 Sources Count:0");
            return null;
        }
        // Channels are reused, so this replaces the pitch of the last sound along with whatever
        // UpdateAudioPitches added to it.
        channel.Source.Pitch = sound.GetRandomPitch();
        channel.Play(sound, new(clip, sound.Delay) { Loops = loop });
        return channel.Source;
    }

    // ---- stopping

    public void StopSound<T>(T sound, Transform? trans = null)
        where T : struct, Enum => StopSound(Index(sound));

    /// <summary>
    /// Ends one playback per call: if the sound plays three times over, two go on.
    /// </summary>
    public void StopSound(int soundIndex, Transform? transform = null) => StopSound(Sound(soundIndex));

    /// <summary>The first source that is busy with it.</summary>
    public void StopSound(SoundFileObject soundFileObject, Transform? transform = null) =>
        Sounds.Channels.FirstOrDefault(c => !c.IsFree && c.Holds(soundFileObject))?.Stop();

    public void StopSoundLoop<T>(T sound, bool stopInstantly)
        where T : struct, Enum => StopSoundLoop(Index(sound), stopInstantly);

    public void StopSoundLoop<T>(T sound, Transform? trans, bool stopInstantly)
        where T : struct, Enum => StopSoundLoop(Index(sound), stopInstantly);

    public void StopSoundLoop(int soundIndex, bool stopInstantly, Transform? transform = null) =>
        StopSoundLoop(Sound(soundIndex), stopInstantly);

    /// <summary>
    /// Unlike StopSound this reaches all channels that loop the sound; those that play it once are
    /// left alone.
    /// </summary>
    public void StopSoundLoop(SoundFileObject soundFileObject, bool stopInstantly, Transform? transform = null) =>
        EndLoops(Sounds.Channels.Where(c => c.Holds(soundFileObject)), stopInstantly);

    public void StopSoundLoopAll(bool stopInstantly) => EndLoops(Sounds.Channels, stopInstantly);

    private static void EndLoops(IEnumerable<SoundChannelHelper> channels, bool stopInstantly)
    {
        foreach (var channel in channels.Where(c => c.IsLooping))
            if (stopInstantly)
                channel.Stop();
            else
                channel.EndLoop();
    }

    public void StopAllSounds()
    {
        foreach (var channel in Sounds.Channels)
            channel.Stop();
    }

    // ---- time

    public void PauseAudio()
    {
        PauseMusic();
        PauseAudioSources();
    }

    public void UnPauseAudio()
    {
        ResumeMusic();
        UnPauseAudioSources();
    }

    public void PauseAudioSources() => Pause(Sounds);

    public void UnPauseAudioSources() => Resume(Sounds);

    private static void Pause(SoundPool pool)
    {
        // Resume and UpdateAudioPitches use the same condition. They have to agree, or a channel
        // paused here would not be resumed.
        foreach (var channel in pool.Channels.Where(c => !c.IgnoresTimeScale))
            channel.Source.Pause();
    }

    private static void Resume(SoundPool pool)
    {
        foreach (var channel in pool.Channels.Where(c => !c.IgnoresTimeScale))
            channel.Source.Resume();
    }

    public void UpdateAudioPitches(float prevTimeScale)
    {
        // Adds the difference, so that the random part of the pitch survives: from speed 1 to 2 a
        // pitch of 1.1 becomes 2.1, and going back gives 1.1 again. It must run once per change,
        // after the clock has its new speed.
        foreach (var channel in Sounds.Channels.Concat(Tracks.Channels).Where(c => !c.IgnoresTimeScale))
            channel.Source.Pitch += Game.Current.Clock.Speed - prevTimeScale;
    }
}
