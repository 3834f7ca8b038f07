/*
 * Compares the live particles with those of the frame before and plays at most one sound a frame,
 * however many came or went.
 */
namespace Core.SoundService;

/// <summary>Sounds when a particle comes or goes.</summary>
public sealed class SoundParticles : BaseSoundFeedback
{
    public enum ParticleEvent
    {
        ParticleEmitted,
        ParticleDeath,
    }

    [Authored]
    private ParticleEvent _playSoundOn;

    [GetComponent]
    private Particles _partSys;

    private float _youngest = float.MaxValue;
    private int _count;

    protected override void OnLateFrame()
    {
        float youngest = float.MaxValue;
        foreach (ref readonly var particle in _partSys.Live)
            youngest = Math.Min(youngest, particle.Age);
        // Living particles only age, so a lower minimum means a new one: 0.2 then 0.22 is silent,
        // 0.2 then 0 is an arrival.
        bool hasCome = youngest < _youngest,
            hasGone = _partSys.LiveCount < _count;
        (_youngest, _count) = (youngest, _partSys.LiveCount);
        if (_playSoundOn == ParticleEvent.ParticleEmitted ? hasCome : hasGone)
            PlaySound();
    }
}
