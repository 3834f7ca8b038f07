namespace Quillmoor.Scripts;

using Quillmoor.Scripts.Core.Pool;

/// <summary>A small view in the world that comes from a pool. What it has set in motion ends when it goes back.</summary>
public abstract class PoolViewBehaviour : PoolBehaviour
{
    private Tween? _scaling;

    /// <summary>It shrinks, and will go back by itself.</summary>
    protected bool IsLeaving { get; private set; }

    /// <summary>Bounces up to its full size.</summary>
    protected void ScaleIn()
    {
        _scaling?.Kill();
        IsLeaving = false;
        _scaling = Transform.ScaleTo(1, 0.5f).With(Ease.OutBounce);
    }

    /// <summary>Shrinks away and returns to its pool.</summary>
    protected void ScaleOut()
    {
        _scaling?.Kill();
        IsLeaving = true;
        _scaling = Transform.ScaleTo(0, 0.35f).OnComplete(Destroy);
    }

    public override void OnDisposeObject(PoolObject poolObject)
    {
        _scaling?.Kill();
        IsLeaving = false;
    }
}
