/*
 * Ties Play and Stop of a derived sound to four moments in the life of its object: start, enable,
 * disable and destroy. Each moment has its own SoundPlaybackBehaviour. Play on start or enable
 * waits in a routine until the sound service is ready; everything else is done at once.
 */
namespace Core.SoundService;

using Container;
using Core.Api.SoundService;

public enum SoundPlaybackBehaviour
{
    /// <summary>
    /// Being 0, it is what a moment does when nothing sets it.
    /// </summary>
    None,
    Play,
    Stop,
}

/// <summary>Something to hear that begins and ends with its object.</summary>
public abstract class ObjectSound : Component
{
    private Routine? _start;

    [Inject]
    public ISoundOperationsService SoundOperationsService { get; set; }

    [Inject]
    public ISoundServiceModel SoundServiceModel { get; set; }

    [Authored]
    protected SoundPlaybackBehaviour WhenStarted { get; init; } = SoundPlaybackBehaviour.Play;

    [Authored]
    protected SoundPlaybackBehaviour WhenEnabled { get; init; }

    [Authored]
    protected SoundPlaybackBehaviour WhenDisabled { get; init; }

    [Authored]
    protected SoundPlaybackBehaviour WhenDestroyed { get; init; }

    public abstract void Play();

    public abstract void Stop();

    protected override void OnStart() => Do(WhenStarted);

    protected override void OnEnable() => Do(WhenEnabled);

    protected override void OnDisable() => DoNow(WhenDisabled);

    protected override void OnDestroy() => DoNow(WhenDestroyed);

    private void Do(SoundPlaybackBehaviour behaviour)
    {
        if (behaviour != SoundPlaybackBehaviour.Play)
        {
            DoNow(behaviour);
            return;
        }
        // Start and enable may both ask for Play. Dropping the routine that still waits leaves one
        // to play, not two.
        _start?.Stop();
        _start = Run(PlayWhenReady());
    }

    /// <summary>Its object may come before the sound service does.</summary>
    private IEnumerator<Wait> PlayWhenReady()
    {
        yield return Wait.Until(() => SoundServiceModel.IsInitialized);
        // Play then runs at the end of a frame, not in the middle of it.
        yield return Wait.EndOfFrame;
        Play();
    }

    private void DoNow(SoundPlaybackBehaviour behaviour)
    {
        if (behaviour == SoundPlaybackBehaviour.Stop)
            Stop();
        else if (behaviour == SoundPlaybackBehaviour.Play)
            Play();
    }
}
