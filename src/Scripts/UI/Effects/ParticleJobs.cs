/*
 * Bends the flight of live particles toward a target. While enabled, the job listens to the Moved
 * event of the Particles beside it; Pull then finds the end point and passes each particle's
 * position and age to Pulled, which the subclasses answer with a line or a curve. Without a living
 * target the particles are left where they are.
 */
namespace Quillmoor.Scripts.UI.Effects;

using System.Numerics;
using Quillmoor.Scripts.Core.Math.Curve;

/// <summary>Draws the particles beside it to a place, the more the older they are.</summary>
public abstract class AParticleJob : Component
{
    [GetComponent]
    private Particles _ps;

    [Authored]
    protected Transform? _target;

    [Authored]
    private Vector3 _offset;

    public int ActiveParticlesCount => _ps.LiveCount;

    protected override void OnEnable() => _ps.Moved += Pull;

    protected override void OnDisable() => _ps.Moved -= Pull;

    private void Pull(Particles particles)
    {
        if (_target.Alive() is not { } target)
            return;
        var end = target.Position + _offset;
        // Local particles hold positions in their system's own space, so the end point has to be
        // brought into it.
        if (particles.IsLocal)
            end = particles.Transform.ToLocal(end);
        foreach (ref var particle in particles.Live)
            particle.At = Pulled(particle.At, end, particle.Share);
    }

    protected abstract Vector3 Pulled(Vector3 at, Vector3 end, float age);
}

/// <summary>On a straight way.</summary>
public sealed class ParticleJob_MoveToOverTime : AParticleJob
{
    /// <summary>
    /// The ninth power keeps the pull faint until late: 0.002 of the way at age 0.5, about 0.39 at
    /// 0.9, all of it at 1.
    /// </summary>
    protected override Vector3 Pulled(Vector3 at, Vector3 end, float age) => Vector3.Lerp(at, end, MathF.Pow(age, 9));
}

/// <summary>On a way that swings out to one side.</summary>
public sealed class ParticleJob_MoveToTarget : AParticleJob
{
    [Authored]
    private Vector3 _direction = new(-1, 0, 0);

    [Authored]
    private int _amplitude = 25;

    public void SetData(Transform target, Vector3 direction, int amplitude) =>
        (_target, _direction, _amplitude) = (target, direction, amplitude);

    protected override Vector3 Pulled(Vector3 at, Vector3 end, float age)
    {
        // The curve's control point lies off the midpoint by direction times amplitude. Z is kept
        // from the particle, so only X and Y are bent.
        var aside = Vector3.Lerp(at, end, 0.5f) + _direction * _amplitude;
        return BezierCurves.GetPoint(at, aside, end, MathF.Pow(age, 8)) with { Z = at.Z };
    }
}
