using System.Numerics;
using static Raylib_cs.Raylib;

namespace Engine.Desktop;

/// <summary>Some systems measure windows and pointers in points, of which each has several pixels.</summary>
internal static class Density
{
    /// <summary>The drawn part of the window, in pixels.</summary>
    public static Vector2 Window => new(GetRenderWidth(), GetRenderHeight());

    /// <summary>The pointer in pixels, y up.</summary>
    public static Vector2 Pointer => Place(GetMousePosition(), new(GetScreenWidth(), GetScreenHeight()), Window);

    /// <param name="at">In points, y down.</param>
    internal static Vector2 Place(Vector2 at, Vector2 points, Vector2 pixels)
    {
        var place = at * pixels / Vector2.Max(points, Vector2.One);
        return place with { Y = pixels.Y - place.Y };
    }
}
