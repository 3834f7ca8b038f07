using System.Numerics;

namespace Engine;

/// <summary>A rigid piece of a model, and what hangs on it.</summary>
public sealed record ModelPart(string Name, Mesh Mesh)
{
    /// <summary>Where it joins the part that carries it.</summary>
    public Vector3 At { get; init; }

    public Vector3 Turn { get; init; }

    /// <summary>Degrees a second about its axes while the model works.</summary>
    public Vector3 Spin { get; init; }

    /// <summary>Angles of the joint when it is folded away.</summary>
    public Vector3 Fold { get; init; }

    public IReadOnlyList<ModelPart> Parts { get; init; } = [];

    /// <summary>From its own space into that of the part that carries it.</summary>
    public Matrix4x4 Rest => Matrix4x4.CreateFromQuaternion(Angles.ToRotation(Turn)) * Matrix4x4.CreateTranslation(At);
}
