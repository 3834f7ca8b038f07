namespace Engine;

/// <summary>What a mesh is drawn with.</summary>
public enum Surface : byte
{
    /// <summary>The mesh's own colours in the light of the scene.</summary>
    Lit,

    /// <summary>One colour, "_MainColor", without light: overlays and blinking.</summary>
    Plain,

    /// <summary>A line around the mesh in "_MainColor", "_OutlineWidth" interface units wide.</summary>
    Outline,

    /// <summary>A cover over a part of the ground that opens from "_Origin".</summary>
    Zone,
}

/// <summary>How a mesh looks beyond its own colours. Renderers that share one change together; copy it to change one alone.</summary>
public sealed class Material : ShaderValues, ILiving
{
    /// <summary>Queues above this one are see-through: drawn from back to front after everything solid.</summary>
    public const int LastSolidQueue = 2500;

    public const int SolidQueue = 2000;
    public const int ClearQueue = 3000;

    public Material(string name, Surface surface = Surface.Lit, int queue = SolidQueue) => (Name, Surface, Queue) = (name, surface, queue);

    /// <summary>A copy that changes nobody else.</summary>
    public Material(Material template)
        : this(template.Name, template.Surface, template.Queue)
    {
        Paint = template.Paint;
        TakeAll(template);
    }

    public string Name { get; set; }
    public Surface Surface { get; }

    /// <summary>Materials draw from low to high.</summary>
    public int Queue { get; set; }

    /// <summary>Own colours that go before those of the renderer: a livery.</summary>
    public Tint? Paint { get; set; }

    public bool IsAlive { get; private set; } = true;

    public void Destroy() => IsAlive = false;

    public override string ToString() => Name;
}
