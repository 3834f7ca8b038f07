using System.Globalization;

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

    /// <summary>Nothing but the shadow on it: a ground for things that stand in a window.</summary>
    Shade,
}

/// <summary>How a mesh looks beyond its own colours. Renderers that share one change together; copy it to change one alone.
/// </summary>
public sealed class Material : ShaderValues
{
    public const int SolidQueue = 2000,
        ClearQueue = 3000;

    /// <summary>Queues above this one are see-through: drawn from back to front after everything solid.</summary>
    public const int LastSolidQueue = 2500;

    /// <summary>Names with a number or a colour: "_MainColor sun, _OutlineWidth 4".</summary>
    [Authored]
    private readonly string _values = "";

    [Authored]
    private readonly string[] _switches = [];

    private MaterialLook? _look;

    public Material() { }

    public Material(string name, MaterialKind kind = MaterialKind.Lit, int queue = SolidQueue) => (Name, Kind, Queue) = (name, kind, queue);

    /// <summary>A copy that changes nobody else.</summary>
    public Material(Material template)
        : this(template.Name, template.Kind, template.Queue)
    {
        Paint = template.Paint;
        TakeAll(template);
    }

    public new string Name
    {
        get => field ?? base.Name;
        set;
    }

    [Authored]
    public MaterialKind Kind { get; private set; }

    /// <summary>Materials draw from low to high.</summary>
    [Authored]
    public int Queue
    {
        get;
        set => (field, _look) = (value, null);
    } = SolidQueue;

    /// <summary>Own colours that go before those of the renderer: a livery.</summary>
    [Authored]
    public Tint? Paint
    {
        get;
        set => (field, _look) = (value, null);
    }

    /// <summary>All of it as it is now; stays so whatever changes later.</summary>
    public MaterialLook Look => _look ??= new(this);

    public void Destroy() => IsAlive = false;

    protected override void OnEnable()
    {
        foreach (var value in _values.Split(',', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
            Read(value);
        foreach (var name in _switches)
            Switch(name, true);
    }

    private void Read(string value)
    {
        int space = value.IndexOf(' ');
        var says = value.AsSpan(space + 1);
        if (space > 0 && float.TryParse(says, CultureInfo.InvariantCulture, out float number))
            Set(Id(value[..space]), number);
        else if (space > 0 && Engine.Color.TryParse(says.ToString(), out var color))
            Set(Id(value[..space]), color);
        else
            throw new FormatException($"\"{value}\" is no value. Write a name with a number or a colour: \"_MainColor sun\".");
    }

    protected override void Changed() => _look = null;

    public override string ToString() => Name;
}
