using System.Numerics;

namespace Engine;

/// <summary>Copies of templates, and of anything else that stands in a scene. Only authored fields travel;
/// references inside the tree lead to the copies.</summary>
public static class Copying
{
    /// <summary>Puts a copy under a parent (none: at the top of the scene), where it wakes at once.</summary>
    public static SceneObject Copy(this SceneObject template, Transform? parent = null) => Copy(template, template, parent, null);

    /// <summary>The same at a place in the world, before anything in it wakes.</summary>
    public static SceneObject Copy(this SceneObject template, Vector3 position, Quaternion? rotation = null, Transform? parent = null) =>
        Copy(template, template, parent, (position, rotation ?? Quaternion.Identity));

    /// <summary>Copies the component's whole object and gives the copy's component.</summary>
    public static T Copy<T>(this T template, Transform? parent = null)
        where T : Component => Copy(template, template.Object, parent, null);

    public static T Copy<T>(this T template, Vector3 position, Quaternion? rotation = null, Transform? parent = null)
        where T : Component => Copy(template, template.Object, parent, (position, rotation ?? Quaternion.Identity));

    private static T Copy<T>(T wanted, SceneObject tree, Transform? parent, (Vector3 Position, Quaternion Rotation)? place)
        where T : class
    {
        var copy = Game.Current.Resources.Copier.Copy(tree, wanted, out var twin);
        if (parent != null)
            copy.Transform.Join(parent);
        else
            Game.Current.Scenes.Active.Place(copy);
        if (place is { } at)
            (copy.Transform.Position, copy.Transform.Rotation) = at;
        FindOutside(copy);
        parent?.ChildrenChanged();
        copy.Refresh();
        return twin;
    }

    /// <summary>Fields that look for something above or elsewhere in the scene find it only now.</summary>
    private static void FindOutside(SceneObject thing)
    {
        foreach (var part in thing.Parts)
        foreach (var member in CopyPlan.Of(part.GetType()).Outside)
            if (member.Get(part) == null)
                ((AttachPropertyAttribute)member.Mark!).Fill(part, member);
        foreach (var child in thing.Transform.Children)
            FindOutside(child.Object);
    }
}
