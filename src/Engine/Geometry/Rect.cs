/*
 * Stores a corner and a size, and derives the other corner, the edges and the centre from them on
 * each call.
 */
using System.Numerics;

namespace Engine;

/// <summary>A rectangle, y up: Min is its lower left corner.</summary>
public readonly record struct Rect(float X, float Y, float Width, float Height)
{
    public Rect(Vector2 min, Vector2 size)
        : this(min.X, min.Y, size.X, size.Y) { }

    public static Rect Between(Vector2 min, Vector2 max) => new(min, max - min);

    public Vector2 Min => new(X, Y);
    public Vector2 Max => new(X + Width, Y + Height);
    public Vector2 Size => new(Width, Height);
    public Vector2 Center => new(X + Width / 2, Y + Height / 2);
    public float Right => X + Width;
    public float Top => Y + Height;
    public bool IsEmpty => Width <= 0 || Height <= 0;

    /// <summary>
    /// The left and lower edges count, the right and upper do not, so a point on the border between
    /// two adjoining rectangles lies in just one.
    /// </summary>
    public bool Contains(Vector2 p) => p.X >= X && p.X < Right && p.Y >= Y && p.Y < Top;

    public bool Overlaps(Rect other) => X < other.Right && other.X < Right && Y < other.Top && other.Y < Top;

    /// <summary>What both share; empty, not negative, when they share nothing.</summary>
    public Rect Shared(Rect other)
    {
        var min = Vector2.Max(Min, other.Min);
        // For x ranges 0 to 2 and 5 to 7, min is 5 and the nearer right edge 2 is raised to 5:
        // width 0, not -3.
        return Between(min, Vector2.Max(min, Vector2.Min(Max, other.Max)));
    }

    /// <summary>
    /// A negative amount shrinks it around the same centre.
    /// </summary>
    public Rect Grown(float by) => new(X - by, Y - by, Width + 2 * by, Height + 2 * by);
}
