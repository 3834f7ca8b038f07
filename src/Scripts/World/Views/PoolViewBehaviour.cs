namespace Quillmoor.Scripts;

using Quillmoor.Scripts.Core.Pool;

/// <summary>A small view in the world that comes from a pool. What it has set in motion ends when it goes back.</summary>
public abstract class PoolViewBehaviour : PoolBehaviour
{
    private Tween? _scaling;

    /// <summary>It shrinks, and will go back by itself.</summary>
    protected bool IsLeaving { get; private set; }

    /// <summary>Bounces up to its full size.</summary>
    protected void ScaleIn(float seconds = 0.5f, Ease ease = Ease.OutBounce)
    {
        _scaling?.Kill();
        IsLeaving = false;
        _scaling = Transform.ScaleTo(1, seconds).With(ease);
    }

    /// <summary>Shrinks away and returns to its pool.</summary>
    protected void ScaleOut(float seconds = 0.35f, Ease ease = Ease.Default)
    {
        _scaling?.Kill();
        IsLeaving = true;
        _scaling = Transform.ScaleTo(0, seconds).With(ease).OnComplete(Destroy);
    }

    public override void OnDisposeObject(PoolObject poolObject)
    {
        _scaling?.Kill();
        IsLeaving = false;
    }
}
