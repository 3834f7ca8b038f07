namespace Quillmoor.Scripts;

// Marks for those who build scenes. They do nothing in the game.

public sealed class AlignPlaceholderPreview : Component;

public sealed class PlaneDissolveParticlesPreview : Component;

public sealed class RegionsChecker : Component;

public sealed class SeatsIdChecker : Component;

/// <summary>Moves its object among its siblings.</summary>
public sealed class MoveInTemplateRoot : Component
{
    public void SetAsFirstSibling() => Transform.MoveToFirst();

    public void SetAsLastSibling() => Transform.MoveToLast();
}

/// <summary>Says when the renderer beside it is drawn, and for which cameras.</summary>
public sealed class RenderOrderSelector : Component
{
    [Authored]
    private MeshRenderer? _renderer;

    public MeshRenderer? Renderer => _renderer ??= Get<MeshRenderer>();

    public int RenderOrder
    {
        get => Renderer?.Order ?? 0;
        set => Renderer?.Order = value;
    }

    public int RenderLayer
    {
        get => Renderer?.Object.Layer ?? 0;
        set => Renderer?.Object.Layer = value;
    }
}
