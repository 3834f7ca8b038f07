using System.Numerics;

namespace Engine;

/// <summary>A corner of a triangle with everything that light needs. The colour is linear light.</summary>
/// <param name="Shine">0 dull to 1 polished; below 0 it glows by itself.</param>
/// <param name="Slot">0: this very colour; 1 to 3: multiplied by a colour that each copy brings along.</param>
/// <param name="IsThin">Hangs over the ground: throws a sun shadow but no soft shade below itself.</param>
/// <param name="IsWindow">Somebody lights a lamp behind it when it grows dark.</param>
public readonly record struct MeshCorner(
    Vector3 At,
    Vector3 Normal,
    Vector3 Light,
    float Shine = 0,
    byte Slot = 0,
    bool IsThin = false,
    bool IsWindow = false
);

/// <summary>A shape that is finished and never changes: three corners for each triangle, clockwise for whoever sees
/// its face, so that Cross(b - a, c - a) points outward. Things face +z. All copies share one.</summary>
public sealed class Mesh
{
    public Mesh(string name, MeshCorner[] corners)
    {
        Name = name;
        (Min, Max) = (new(float.MaxValue), new(float.MinValue));
        foreach (ref readonly var c in corners.AsSpan())
            (Min, Max) = (Vector3.Min(Min, c.At), Vector3.Max(Max, c.At));
        Packed = new(corners);
        Radius = corners.Length == 0 ? 0 : (Max - Min).Length() / 2;
    }

    public string Name { get; }

    /// <summary>All that is kept of it: a fifth of the corners that it was made from.</summary>
    public PackedMesh Packed { get; }

    /// <summary>The box around it.</summary>
    public Vector3 Min { get; }
    public Vector3 Max { get; }

    public Vector3 Middle => (Min + Max) / 2;

    /// <summary>Of a ball around the middle that holds all of it.</summary>
    public float Radius { get; }

    /// <summary>Copies without a material of their own.</summary>
    internal MeshHeap? Heap;

    /// <summary>For the drawing side alone.</summary>
    public object? Slot { get; set; }
}

/// <summary>The three own colours of a copy: shirt, livery, accent. Written "paper coral sun"; the last may be left out.</summary>
public readonly record struct Tint(Color A, Color B, Color C)
{
    public static readonly Tint None = new(Color.White, Color.White, Color.White);

    public static Tint Parse(string text)
    {
        var colors = Array.ConvertAll(text.Split(' ', StringSplitOptions.RemoveEmptyEntries), Color.Parse);
        if (colors.Length is < 1 or > 3)
            throw new FormatException($"\"{text}\" should be one to three colours with spaces between them.");
        return new(colors[0], colors.Length > 1 ? colors[1] : Color.White, colors.Length > 2 ? colors[2] : Color.White);
    }
}
