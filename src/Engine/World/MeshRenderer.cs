namespace Engine;

/// <summary>Shows a mesh at the place of its object. Switched off (<see cref="Component.Enabled"/>) it is not seen.
/// Thousands are fine: copies of a mesh are drawn together.</summary>
public sealed class MeshRenderer : Component
{
    private Mesh? _mesh;
    private Material?[] _materials = [null];

    [Authored]
    public Mesh? Mesh
    {
        get => _mesh;
        set => _mesh = value;
    }

    /// <summary>The own colours of this copy.</summary>
    [Authored]
    public Tint Tint = Tint.None;

    [Authored]
    public bool CastsShadow = true;

    /// <summary>Among see-through things: higher ones are drawn later, whatever their distance.</summary>
    [Authored]
    public int Order;

    /// <summary>None: the mesh's own colours in the light of the scene.</summary>
    public Material? Material
    {
        get => _materials[0];
        set => Materials = [value];
    }

    /// <summary>The mesh is drawn once with each. Give a new list to change one; copies are made by the caller.</summary>
    public IReadOnlyList<Material?> Materials
    {
        get => _materials;
        set => _materials = value.Count == 0 ? [null] : [.. value];
    }
}
