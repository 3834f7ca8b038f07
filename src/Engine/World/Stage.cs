using System.Numerics;

namespace Engine;

/// <summary>A mesh to be drawn in this frame only.</summary>
internal readonly record struct MeshOrder(Mesh Mesh, Matrix4x4 At, Material? Material, Tint Tint, int Layer);

/// <summary>Everything that can be seen in the world, besides the cameras.</summary>
public sealed class Stage
{
    private readonly List<MeshOrder> _orders = [];

    /// <summary>What all materials know: "_TimeOfDay" tints those that have "_TIMEOFDAY_ON" on.</summary>
    public ShaderValues Globals { get; } = new();

    /// <summary>Shows a mesh in this frame only, with the material as it is now.</summary>
    /// <param name="at">From the mesh's own space into the world.</param>
    public void Draw(Mesh mesh, in Matrix4x4 at, Material? material = null, Tint? tint = null, int layer = 0) =>
        _orders.Add(new(mesh, at, material == null ? null : new(material), tint ?? Tint.None, layer));
}
