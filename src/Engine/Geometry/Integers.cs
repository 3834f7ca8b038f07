using System.Numerics;

namespace Engine;

/// <summary>Two whole numbers: a place in a grid, hours and minutes.</summary>
public readonly record struct Int2(int X, int Y)
{
    public static implicit operator Vector2(Int2 v) => new(v.X, v.Y);
}

/// <summary>Three whole numbers.</summary>
public readonly record struct Int3(int X, int Y, int Z)
{
    public static implicit operator Vector3(Int3 v) => new(v.X, v.Y, v.Z);
}
