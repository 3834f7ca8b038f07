/*
 * Compares the clock's speed with the last known one in each frame and raises events when it
 * differs. SoundManagerMediator ties these events to SoundOperationsService, and
 * SoundStartTickCommand sets the routine going.
 */
namespace Core.SoundService;

using Container;
using Core.Api.SoundService;
using Core.Api.Utilities.Providers;

/// <summary>Watches the speed of the game, which the sounds of its world follow.</summary>
public sealed class SoundTickManager
{
    [Inject]
    public ISoundServiceModel SoundServiceModel { get; set; }

    public event Action? OnPauseEvent;
    public event Action? OnUnpauseEvent;

    /// <summary>Tells the speed before.</summary>
    public event Action<float>? OnUpdatePitchesEvent;

    public IEnumerator<Wait> TickRoutine()
    {
        // Without this the first check would compare with 0 and take a running game for one that
        // was just unpaused.
        SoundServiceModel.PrevTimeScale = Game.Current.Clock.Speed;
        while (true)
        {
            CheckTimeScale();
            yield return Wait.Frame;
        }
    }

    public void CheckTimeScale()
    {
        float speed = Game.Current.Clock.Speed,
            before = SoundServiceModel.PrevTimeScale;
        if (speed == before)
            return;
        // Stored before the events go out, so a handler that calls this method again finds no
        // change.
        SoundServiceModel.PrevTimeScale = speed;
        SoundServiceModel.GamePaused = speed == 0;
        if (speed == 0)
            OnPauseEvent?.Invoke();
        else if (before == 0)
            OnUnpauseEvent?.Invoke();
        // Follows every change, after the pause events: 1 to 0 pauses and repitches, 1 to 2 only
        // repitches.
        OnUpdatePitchesEvent?.Invoke(before);
    }
}

/// <summary>While the world stands still it is silent; music and interface go on.</summary>
public sealed class SoundManagerMediator
{
    [Inject]
    public SoundTickManager View { get; set; }

    [Inject]
    public ISoundOperationsService SoundOperationsService { get; set; }

    [PostConstruct]
    public void OnRegister()
    {
        View.OnPauseEvent += SoundOperationsService.PauseAudio;
        View.OnUnpauseEvent += SoundOperationsService.UnPauseAudio;
        View.OnUpdatePitchesEvent += SoundOperationsService.UpdateAudioPitches;
    }
}

public sealed class SoundStartTickCommand : Command
{
    [Inject]
    public SoundTickManager SoundTickManager { get; set; }

    /// <summary>
    /// Execute does not touch it; injecting it has its handlers subscribed before the routine
    /// starts.
    /// </summary>
    [Inject]
    public SoundManagerMediator SoundManagerMediator { get; set; }

    [Inject]
    public ICoroutineProvider CoroutineProvider { get; set; }

    public override void Execute() => CoroutineProvider.StartCoroutine(SoundTickManager.TickRoutine());
}
