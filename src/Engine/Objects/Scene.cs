namespace Engine;

/// <summary>A loaded place: the objects that stand at the top, and so all below them.</summary>
public sealed class Scene(string name, int index)
{
    private readonly List<SceneObject> _roots = [];

    public string Name { get; } = name;

    /// <summary>Its number in the order of scenes; -1 for one made in code.</summary>
    public int Index { get; } = index;

    public IReadOnlyList<SceneObject> Roots => _roots;

    /// <summary>Takes an object that is nowhere, and wakes it.</summary>
    public void Adopt(SceneObject root)
    {
        Place(root);
        root.Refresh();
    }

    internal void Place(SceneObject root)
    {
        root.Home?.Remove(root);
        root.Home = this;
        _roots.Add(root);
    }

    internal void Remove(SceneObject root)
    {
        _roots.Remove(root);
        root.Home = null;
    }

    internal int IndexOf(SceneObject root) => _roots.IndexOf(root);

    internal void Move(SceneObject root, int place)
    {
        _roots.Remove(root);
        _roots.Insert(Math.Clamp(place, 0, _roots.Count), root);
    }

    /// <summary>The first component of that kind in the scene.</summary>
    public T? Find<T>(bool inactive = false)
        where T : class
    {
        foreach (var root in _roots)
            if (root.GetBelow<T>(inactive) is { } found)
                return found;
        return null;
    }

    public IEnumerable<T> FindAll<T>(bool inactive = false)
        where T : class => _roots.ToArray().SelectMany(r => r.AllBelow<T>(inactive));

    public override string ToString() => Name;
}
