using System.Numerics;

namespace Pilot;

/// <summary>Finds objects as a script names them: "Shop", "HUD/Shop" (somewhere below HUD), "Row[2]/Buy" (the third Row).</summary>
internal static class Targets
{
    /// <exception cref="PilotException">None, or several.</exception>
    internal static SceneObject Find(Game game, string name)
    {
        var found = FindAll(game, name).ToArray();
        return found.Length switch
        {
            1 => found[0],
            0 => throw new PilotException($"There is no active object {name}."),
            _ => throw new PilotException(
                $"{name} is not clear. It could be {string.Join(" or ", found.Take(6).Select(f => f.Path))}{(found.Length > 6 ? "..." : "")}."
            ),
        };
    }

    internal static IEnumerable<SceneObject> FindAll(Game game, string name)
    {
        IEnumerable<SceneObject> last = [],
            all = game.Scenes.Kept.Roots.Concat(game.Scenes.Active.Roots).SelectMany(Active);
        foreach (var step in name.Split('/'))
        {
            var (called, number) = Number(step);
            var found = all.Where(o => o.Name == called);
            if (number is { } n)
                found = found.Skip(n).Take(1);
            all = found.SelectMany(f => f.Transform.Children).SelectMany(c => Active(c.Object)).Distinct();
            last = found;
        }
        return last.ToArray();
    }

    private static (string Name, int? Number) Number(string step) =>
        step.EndsWith(']') && step.IndexOf('[') is > 0 and var at && int.TryParse(step[(at + 1)..^1], out int number)
            ? (step[..at], number)
            : (step, null);

    private static IEnumerable<SceneObject> Active(SceneObject thing) =>
        thing.IsActiveInScene ? thing.Transform.Children.SelectMany(c => Active(c.Object)).Prepend(thing) : [];

    /// <summary>Where a finger would land on it, in window pixels.</summary>
    internal static Vector2 PointOf(SceneObject thing)
    {
        var middle = Middle(thing);
        var canvas = TopCanvas(thing);
        if (canvas is { Space: CanvasSpace.Screen })
            return new(middle.X, middle.Y);
        var camera = canvas?.Camera ?? Camera.Main ?? throw new PilotException($"No camera shows {thing.Path}.");
        var seen = camera.ToScreen(middle);
        return seen.Z > 0 ? new(seen.X, seen.Y) : throw new PilotException($"{thing.Path} is behind the camera.");
    }

    private static Vector3 Middle(SceneObject thing)
    {
        if (thing.Transform is RectTransform rect)
        {
            Span<Vector3> corners = stackalloc Vector3[4];
            rect.GetWorldCorners(corners);
            return (corners[0] + corners[2]) / 2;
        }
        return thing.GetBelow<Collider>() is { } body ? (body.Bounds.Min + body.Bounds.Max) / 2 : thing.Transform.Position;
    }

    private static Canvas? TopCanvas(SceneObject thing)
    {
        Canvas? top = null;
        for (Transform? t = thing.Transform; t != null; t = t.Parent)
            top = t.Object.Get<Canvas>() ?? top;
        return top;
    }

    /// <summary>What the finger would touch in its place; none when it is free.</summary>
    internal static SceneObject? Cover(Game game, SceneObject thing, Vector2 at)
    {
        var touched = game.Interface.Pointers.HitsAt(at) is [var hit, ..] ? hit.Object : null;
        if (touched == null && TopCanvas(thing) == null && Camera.Main is { } camera)
            touched = game.Bodies.Cast(camera.RayThrough(at))?.Collider.Object;
        bool isFree = touched == null || IsWithin(touched, thing) || IsWithin(thing, touched);
        return isFree ? null : touched;
    }

    private static bool IsWithin(SceneObject thing, SceneObject other)
    {
        for (Transform? t = thing.Transform; t != null; t = t.Parent)
            if (t.Object == other)
                return true;
        return false;
    }
}
