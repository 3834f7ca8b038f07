using System.Numerics;

namespace Engine;

/// <summary>What a mesh is drawn with.</summary>
public enum MaterialKind : byte
{
    /// <summary>The mesh's own colours in the light of the scene.</summary>
    Lit,

    /// <summary>One colour, "_MainColor", without light: overlays and blinking.</summary>
    Plain,

    /// <summary>A line around the mesh in "_MainColor", "_OutlineWidth" interface units wide.</summary>
    Outline,

    /// <summary>A cover over a part of the ground that opens from "_Origin".</summary>
    Zone,

    /// <summary>Flat shapes: particles, lines, blobs of light.</summary>
    Soft,
}

/// <summary>How a mesh looks beyond its own colours. Renderers that share one change together; copy it to change one alone.</summary>
public sealed class Material : ShaderValues, ILiving
{
    public const int SolidQueue = 2000,
        ClearQueue = 3000;

    /// <summary>Queues above this one are see-through: drawn from back to front after everything solid.</summary>
    public const int LastSolidQueue = 2500;

    private MaterialLook? _look;
    private int _queue;
    private Tint? _paint;

    public Material(string name, MaterialKind kind = MaterialKind.Lit, int queue = SolidQueue) =>
        (Name, Kind, _queue) = (name, kind, queue);

    /// <summary>A copy that changes nobody else.</summary>
    public Material(Material template)
        : this(template.Name, template.Kind, template.Queue)
    {
        _paint = template._paint;
        TakeAll(template);
    }

    public string Name { get; set; }
    public MaterialKind Kind { get; }

    /// <summary>Materials draw from low to high.</summary>
    public int Queue
    {
        get => _queue;
        set => (_queue, _look) = (value, null);
    }

    /// <summary>Own colours that go before those of the renderer: a livery.</summary>
    public Tint? Paint
    {
        get => _paint;
        set => (_paint, _look) = (value, null);
    }

    public bool IsAlive { get; private set; } = true;

    /// <summary>All of it as it is now; stays so whatever changes later.</summary>
    public MaterialLook Look => _look ??= new(this);

    public void Destroy() => IsAlive = false;

    protected override void Changed() => _look = null;

    public override string ToString() => Name;
}
