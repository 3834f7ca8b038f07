namespace Engine;

/// <summary>A field that the loader fills from the tree itself when the file says nothing.</summary>
public abstract class AttachPropertyAttribute : AuthoredAttribute
{
    /// <summary>The answer may lie outside the template, so it is asked again where a copy is put.</summary>
    internal virtual bool LooksOutside => false;

    internal abstract IEnumerable<object> Find(Component owner, Type type);

    internal void Fill(Component owner, AuthoredMember member)
    {
        var item = Collections.ItemOf(member.Type);
        var found = Find(owner, item ?? member.Type);
        var value = item != null ? Collections.Make(member.Type, found.ToArray()) : found.FirstOrDefault();
        if (value != null)
            member.Set(owner, value);
        else if (!LooksOutside && !member.IsOptional)
            throw new FormatException(
                $"{owner.GetType().Name} of {owner.Object.Path} needs {member.Name}: there is no {member.Type.Name} where it looks."
            );
    }

    internal static IEnumerable<object> On(SceneObject thing, Type type) =>
        type == typeof(SceneObject) ? [thing] : thing.Parts.Where(type.IsInstanceOfType);

    internal static IEnumerable<object> Below(SceneObject thing, Type type, bool inactive) =>
        !inactive && !thing.IsActive
            ? []
            : On(thing, type).Concat(thing.Transform.Children.SelectMany(c => Below(c.Object, type, inactive)));
}

/// <summary>The component of that type on the same object.</summary>
public sealed class GetComponentAttribute : AttachPropertyAttribute
{
    internal override IEnumerable<object> Find(Component owner, Type type) => On(owner.Object, type);
}

/// <summary>The same, and the component is put there if the file does not name it.</summary>
public sealed class AddComponentAttribute : AttachPropertyAttribute
{
    internal override IEnumerable<object> Find(Component owner, Type type) => On(owner.Object, type);
}

/// <summary>The first component of that type on the object or below it; or on the child of a name.</summary>
public sealed class GetComponentInChildrenAttribute : AttachPropertyAttribute
{
    public GetComponentInChildrenAttribute(bool includeInactive = false) => IncludeInactive = includeInactive;

    public GetComponentInChildrenAttribute(string childName) => (ChildName, IncludeInactive) = (childName, true);

    public bool IncludeInactive { get; }
    public string? ChildName { get; }

    internal override IEnumerable<object> Find(Component owner, Type type) =>
        ChildName == null
            ? Below(owner.Object, type, IncludeInactive)
            : Below(owner.Object, typeof(SceneObject), true)
                .Cast<SceneObject>()
                .Where(o => o.Name == ChildName)
                .SelectMany(o => On(o, type));
}

/// <summary>The nearest component of that type on the object or above it.</summary>
public sealed class GetComponentInParentAttribute : AttachPropertyAttribute
{
    internal override bool LooksOutside => true;

    internal override IEnumerable<object> Find(Component owner, Type type)
    {
        for (Transform? t = owner.Transform; t != null; t = t.Parent)
            foreach (var found in On(t.Object, type))
                yield return found;
    }
}

/// <summary>The first component of that type anywhere in the scene.</summary>
public sealed class FindObjectOfTypeAttribute : AttachPropertyAttribute
{
    internal override bool LooksOutside => true;

    internal override IEnumerable<object> Find(Component owner, Type type)
    {
        var root = owner.Transform.Root.Object;
        var roots = root.Home?.Roots ?? [root];
        return roots.SelectMany(r => Below(r, type, inactive: false));
    }
}
