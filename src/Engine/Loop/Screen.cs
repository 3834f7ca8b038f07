using System.Numerics;

namespace Engine;

/// <summary>The drawn part of the window, in pixels.</summary>
public sealed class Screen
{
    public Vector2 Size { get; private set; } = new(750, 1334);

    public float Width => Size.X;
    public float Height => Size.Y;

    /// <summary>The part that no notch or rounded corner covers.</summary>
    public Rect SafeArea { get; private set; } = new(0, 0, 750, 1334);

    public event Action? Resized;

    public void Resize(Vector2 size, Rect? safeArea = null)
    {
        var safe = safeArea ?? new Rect(Vector2.Zero, size);
        if (size == Size && safe == SafeArea)
            return;
        (Size, SafeArea) = (size, safe);
        Resized?.Invoke();
    }
}
