/*
 * Drives a group of child particle systems as one pooled effect. After SetParent has placed it,
 * PlayVFX starts it afresh, StopVFX or ClearVFX ends it, and ReturnToPool gives it back.
 */
namespace Quillmoor.Scripts;

using System.Numerics;
using Quillmoor.Scripts.Core.Pool;

public enum ParticleSystemType
{
    HairDryer = 0,
    Parfume = 1,
}

/// <summary>A pooled effect that its user hangs somewhere, such as into a hand, and plays.</summary>
public sealed class ParticleSystemView : PoolBehaviour
{
    [Authored("kind")]
    public ParticleSystemType ParticleSystemType { get; private set; }

    [Authored]
    private bool _disableOnAwake = true;

    [GetComponentInChildren(true)]
    private Particles[] _particles;

    public override Type ComponentBindType => typeof(ParticleSystemView);

    public override void OnReuseObject(PoolObject poolObject)
    {
        if (_disableOnAwake)
            ClearVFX();
    }

    public void SetParent(Transform parent)
    {
        // The local pose is reset after the move, so the effect sits exactly on its new parent
        // whatever pose its last use left.
        Transform.SetParent(parent, keepWorld: false);
        (Transform.LocalPosition, Transform.LocalRotation, Transform.LocalScale) = (Vector3.Zero, Quaternion.Identity, Vector3.One);
    }

    public void PlayVFX()
    {
        // Without this, a second call would add to particles still in the air.
        ClearVFX();
        foreach (var particles in _particles)
            particles.Play(withBelow: false);
    }

    /// <summary>What is in the air finishes.</summary>
    public void StopVFX()
    {
        foreach (var particles in _particles)
            particles.Stop(withBelow: false);
    }

    public void ClearVFX()
    {
        foreach (var particles in _particles)
            particles.Clear(withBelow: false);
        // Clearing takes away what is visible; stopping keeps new particles from following.
        StopVFX();
    }

    public void ReturnToPool() => Destroy();
}
