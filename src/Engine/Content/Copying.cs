using System.Collections;
using System.Collections.Concurrent;
using System.Numerics;
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>Copies of templates, and of anything else that stands in a scene. Only authored fields travel;
/// references inside the tree lead to the copies.</summary>
public static class Copying
{
    /// <summary>Puts a copy under a parent (none: at the top of the scene), where it wakes at once.</summary>
    public static SceneObject Copy(this SceneObject template, Transform? parent = null) =>
        Copier.Place(new Copier().Copy(template), parent, null);

    /// <summary>The same at a place in the world, before anything in it wakes.</summary>
    public static SceneObject Copy(this SceneObject template, Vector3 position, Quaternion? rotation = null, Transform? parent = null) =>
        Copier.Place(new Copier().Copy(template), parent, (position, rotation ?? Quaternion.Identity));

    /// <summary>Copies the component's whole object and gives the copy's component.</summary>
    public static T Copy<T>(this T template, Transform? parent = null)
        where T : Component
    {
        var copier = new Copier();
        var copy = copier.Copy(template.Object);
        Copier.Place(copy, parent, null);
        return copier.TwinOf(template);
    }

    public static T Copy<T>(this T template, Vector3 position, Quaternion? rotation = null, Transform? parent = null)
        where T : Component
    {
        var copier = new Copier();
        var copy = copier.Copy(template.Object);
        Copier.Place(copy, parent, (position, rotation ?? Quaternion.Identity));
        return copier.TwinOf(template);
    }
}

internal sealed class Copier
{
    private readonly Dictionary<object, object> _twins = new(ReferenceEqualityComparer.Instance);
    private readonly List<(Component From, Component To)> _parts = [];

    internal SceneObject Copy(SceneObject from)
    {
        var copy = Make(from);
        foreach (var (source, part) in _parts)
            Fill(source, part);
        return copy;
    }

    internal T TwinOf<T>(T of)
        where T : class => (T)_twins[of];

    /// <summary>A private copy of settings: records and lists are new, other assets stay shared.</summary>
    internal static T Copy<T>(T asset)
        where T : Asset
    {
        var copy = (T)Activator.CreateInstance(asset.GetType(), nonPublic: true)!;
        new Copier().Fill(asset, copy);
        copy.Path = asset.Path;
        return copy;
    }

    private SceneObject Make(SceneObject from)
    {
        var copy = SceneObject.Nowhere(from.Name, from.Transform is RectTransform);
        copy.IsActive = from.IsActive;
        copy.Layer = from.Layer;
        copy.Transform.TakePlace(from.Transform);
        _twins[from] = copy;
        _twins[from.Transform] = copy.Transform;
        foreach (var source in from.Parts)
        {
            if (source is Transform)
                continue;
            var part = CopyPlan.Of(source.GetType()).Create();
            copy.Attach(part);
            _twins[source] = part;
            _parts.Add((source, part));
        }
        foreach (var child in from.Transform.Children)
            if (!child.Object.IsDoomed)
                Make(child.Object).Transform.Join(copy.Transform);
        return copy;
    }

    private void Fill(object from, object to)
    {
        foreach (var member in CopyPlan.Of(from.GetType()).Members)
        {
            var value = member.Get(from);
            if (value is IBindable { } happening)
                CopyBindings(happening, member, to);
            else if (member.CanWrite)
                member.Set(to, Twin(value));
        }
    }

    private void CopyBindings(IBindable from, AuthoredMember member, object to)
    {
        if (member.Get(to) is not IBindable copy)
            member.Set(to, copy = (IBindable)Activator.CreateInstance(member.Type)!);
        foreach (var binding in from.Bindings)
            copy.Bind(binding.Moved(Twin));
    }

    /// <summary>What the copy has in place of it.</summary>
    private object? Twin(object? value)
    {
        if (value == null)
            return null;
        switch (CopyPlan.Of(value.GetType()).Way)
        {
            case CopyWay.Share:
                return value;
            case CopyWay.Twin:
                return _twins.GetValueOrDefault(value, value);
            case CopyWay.List:
                return Collections.Make(value.GetType(), ((IEnumerable)value).Cast<object?>().Select(Twin).ToArray());
            case CopyWay.Table:
                var table = (IDictionary)Activator.CreateInstance(value.GetType())!;
                foreach (DictionaryEntry entry in (IDictionary)value)
                    table[Twin(entry.Key)!] = Twin(entry.Value);
                return table;
            default:
                var record = ValueReader.Create(value.GetType());
                Fill(value, record);
                return record;
        }
    }

    internal static SceneObject Place(SceneObject copy, Transform? parent, (Vector3 Position, Quaternion Rotation)? at)
    {
        if (parent != null)
            copy.Transform.Join(parent);
        else
            Game.Current.Scenes.Active.Place(copy);
        if (at is { } place)
            (copy.Transform.Position, copy.Transform.Rotation) = place;
        FindOutside(copy);
        parent?.ChildrenChanged();
        copy.Refresh();
        return copy;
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

internal enum CopyWay
{
    Share,
    Twin,
    List,
    Table,
    Record,
}

/// <summary>How things of one class are copied.</summary>
internal sealed class CopyPlan
{
    private static readonly ConcurrentDictionary<Type, CopyPlan> Known = new();
    private readonly Type _type;

    private CopyPlan(Type type)
    {
        _type = type;
        Way = WayOf(type);
        Members =
            Way is CopyWay.Record or CopyWay.Twin || typeof(Asset).IsAssignableFrom(type)
                ? AuthoredType.Of(type).Members.Where(m => m.CanRead).ToArray()
                : [];
        Outside = Members.Where(m => m.Mark is AttachPropertyAttribute { LooksOutside: true }).ToArray();
    }

    internal CopyWay Way { get; }
    internal AuthoredMember[] Members { get; }
    internal AuthoredMember[] Outside { get; }

    internal static CopyPlan Of(Type type) => Known.GetOrAdd(type, t => new CopyPlan(t));

    internal Component Create() => (Component)Activator.CreateInstance(_type, nonPublic: true)!;

    private static CopyWay WayOf(Type type)
    {
        if (typeof(Component).IsAssignableFrom(type) || type == typeof(SceneObject))
            return CopyWay.Twin;
        if (
            type == typeof(string)
            || typeof(Asset).IsAssignableFrom(type)
            || typeof(Picture).IsAssignableFrom(type)
            || typeof(Delegate).IsAssignableFrom(type)
        )
            return CopyWay.Share;
        if (type.IsValueType && !HoldsReferences(type))
            return CopyWay.Share;
        if (Collections.TableOf(type) != null)
            return CopyWay.Table;
        if (Collections.ItemOf(type) != null)
            return CopyWay.List;
        return Parsing.Of(type) == null && !typeof(Type).IsAssignableFrom(type) && AuthoredType.Of(type).Members.Count > 0
            ? CopyWay.Record
            : CopyWay.Share;
    }

    private static bool HoldsReferences(Type type) =>
        (bool)
            typeof(RuntimeHelpers)
                .GetMethod(nameof(RuntimeHelpers.IsReferenceOrContainsReferences))!
                .MakeGenericMethod(type)
                .Invoke(null, null)!;
}
