/*
 * Copies a tree of scene objects, or a single asset, in memory without placing it in a scene. For
 * a tree, Make first builds all objects and empty components and notes each pair in _twins; only
 * then does CopyPlan fill the fields, calling back to Twin for each value that may need a copy.
 * Both collections serve one copy at a time and are emptied after it, so a copy must not start
 * while another is running on the same Copier.
 */
using System.Collections;

namespace Engine;

/// <summary>Makes copies that are nowhere yet.</summary>
internal sealed class Copier
{
    /// <summary>
    /// From original to copy, by identity: two records that are equal but separate must stay
    /// separate.
    /// </summary>
    private readonly Dictionary<object, object> _twins = new(ReferenceEqualityComparer.Instance);
    private readonly List<(Component From, Component To)> _parts = [];

    /// <param name="twin">What the copy has in place of something in the tree.</param>
    internal SceneObject Copy<T>(SceneObject tree, T of, out T twin)
        where T : class
    {
        try
        {
            var copy = Make(tree);
            // Waits until the whole tree is built, because a field may point to a component that
            // comes later in it.
            foreach (var (from, to) in _parts)
                CopyPlan.Of(from.GetType()).Copy(from, to, this);
            // Fails if the wanted thing was not copied, so it must belong to the tree and not to a
            // doomed child.
            twin = (T)_twins[of];
            return copy;
        }
        finally
        {
            _twins.Clear();
            _parts.Clear();
        }
    }

    /// <summary>Settings of one's own: records and lists are new, other settings stay shared.</summary>
    internal T Copy<T>(T asset)
        where T : Asset
    {
        var copy = (T)AuthoredType.Of(asset.GetType()).Create();
        // The plan is called directly because Twin would hand back the asset itself: assets are
        // shared.
        CopyPlan.Of(asset.GetType()).Copy(asset, copy, this);
        copy.Path = asset.Path;
        _twins.Clear();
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
        // The copy has its Transform from the start, and TakePlace has filled it; another must not
        // be attached.
        foreach (var part in from.Parts)
            if (part is not Transform)
                Make(part, copy);
        // References to something in a skipped child find no twin later and keep leading to the
        // original.
        foreach (var child in from.Transform.Children)
            if (!child.Object.IsDoomed)
                Make(child.Object).Transform.Join(copy.Transform);
        return copy;
    }

    private void Make(Component from, SceneObject on)
    {
        var part = (Component)AuthoredType.Of(from.GetType()).Create();
        on.Attach(part);
        _twins[from] = part;
        _parts.Add((from, part));
    }

    /// <summary>What the copy has in place of it.</summary>
    internal object? Twin(object? value)
    {
        if (value == null)
            return null;
        if (_twins.TryGetValue(value, out var known))
            return known;
        var plan = CopyPlan.Of(value.GetType());
        // Anything in the tree was found above, so a component or object that gets here lies
        // outside and is shared. Lists and tables are not noted in _twins: two fields with the
        // same list get a list each, while two with the same record object share one copy.
        return plan.Way switch
        {
            CopyWay.Share => value,
            CopyWay.List => Collections.Make(value.GetType(), ((IEnumerable)value).Cast<object?>().Select(Twin).ToArray()),
            CopyWay.Table => Table((IDictionary)value),
            _ => Record(value, plan),
        };
    }

    private IDictionary Table(IDictionary from)
    {
        // Keys go through Twin as well, so a table keyed by components of the tree is keyed by
        // their copies.
        var table = (IDictionary)Activator.CreateInstance(from.GetType())!;
        foreach (DictionaryEntry entry in from)
            table[Twin(entry.Key)!] = Twin(entry.Value);
        return table;
    }

    private object Record(object from, CopyPlan plan)
    {
        var record = AuthoredType.Of(from.GetType()).Create();
        if (!from.GetType().IsValueType)
            _twins[from] = record; // records may know each other
        plan.Copy(from, record, this);
        return record;
    }

    internal void CopyBindings(object from, object to, AuthoredMember member)
    {
        if (member.Get(from) is not IBindable happening)
            return;
        // A happening that the copy already has is kept and added to. Each binding is moved
        // through Twin, so that targets inside the tree become their copies.
        if (member.Get(to) is not IBindable copy)
            member.Set(to, copy = (IBindable)AuthoredType.Of(member.Type).Create());
        foreach (var binding in happening.Bindings)
            copy.Bind(binding.Moved(Twin));
    }
}
