using System.Numerics;

namespace Engine;

/// <summary>A box along the world's axes.</summary>
public readonly record struct Bounds(Vector3 Min, Vector3 Max)
{
    public Vector3 Middle => (Min + Max) / 2;
    public Vector3 Size => Max - Min;

    public bool Contains(Vector3 point) => point == Nearest(point);

    /// <summary>The point itself when it lies inside.</summary>
    public Vector3 Nearest(Vector3 point) => Vector3.Clamp(point, Min, Max);

    /// <summary>Holds both.</summary>
    public Bounds With(Bounds other) => new(Vector3.Min(Min, other.Min), Vector3.Max(Max, other.Max));

    /// <summary>Around this box after it was moved, turned or stretched.</summary>
    public Bounds In(in Matrix4x4 place)
    {
        var half = Size / 2;
        var middle = Vector3.Transform(Middle, place);
        var reach =
            Vector3.Abs(new(place.M11, place.M12, place.M13)) * half.X
            + Vector3.Abs(new(place.M21, place.M22, place.M23)) * half.Y
            + Vector3.Abs(new(place.M31, place.M32, place.M33)) * half.Z;
        return new(middle - reach, middle + reach);
    }

    /// <summary>Around everything that an object and those below it show; none: nothing.</summary>
    public static Bounds? Of(SceneObject thing)
    {
        Bounds? all = null;
        foreach (var renderer in thing.AllBelow<MeshRenderer>())
            if (renderer.Bounds is { } one)
                all = all?.With(one) ?? one;
        return all;
    }
}
