namespace Quillmoor.Scripts.Clickable;

/// <summary>Something in the world that can be tapped.</summary>
public abstract class BaseClickableListener : Component
{
    /// <summary>The body that stands for it; none: the one beside it.</summary>
    [Authored]
    private BoxCollider? _boxCollider;

    [Inject]
    public ClickableManager ClickableManager { get; set; }

    public int ObjectId { get; private set; }

    protected override void OnStart()
    {
        if ((_boxCollider ?? Get<BoxCollider>()) is not { } body)
        {
            Log.Error($"{Object.Path} can be tapped, but has no BoxCollider.");
            return;
        }
        ObjectId = body.Id;
        ClickableManager.Register(this);
    }

    protected override void OnDestroy() => ClickableManager?.Remove(this);

    public abstract void OnClicked();
}

/// <summary>Tells whoever listens.</summary>
public sealed class ComponentClickableListener : BaseClickableListener
{
    [Authored]
    public readonly GameEvent OnClickedEvent = new();

    public override void OnClicked() => OnClickedEvent.Raise();
}
