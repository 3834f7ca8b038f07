using System.Diagnostics.CodeAnalysis;

namespace Engine;

/// <summary>A named thing in a scene: a place (its transform) and what it can do (its components).</summary>
public sealed class SceneObject : ILiving
{
    internal readonly List<Component> Parts = [];
    private bool _active = true;

    /// <summary>Creates an object in the active scene, or under a parent, and activates it at once.
    /// Under a rectangle it is a rectangle itself.</summary>
    public SceneObject(string name, Transform? parent = null)
        : this(name, parent is RectTransform)
    {
        if (parent != null)
            Transform.SetParent(parent, keepWorld: false);
        else
            Game.Current.Scenes.Active.Adopt(this);
    }

    private SceneObject(string name, bool flat)
    {
        Name = name;
        Transform = flat ? new RectTransform() : new Transform();
        Attach(Transform);
    }

    /// <summary>An object that is nowhere yet: nothing in it wakes until it gets a parent or a scene.
    /// So whole trees are built and filled before their first moment.</summary>
    public static SceneObject Nowhere(string name, bool flat = false) => new(name, flat);

    public string Name { get; set; }

    public int Id { get; } = Living.NextId();

    /// <summary>0 to 31; cameras choose layers by mask.</summary>
    public int Layer { get; set; }

    public Transform Transform { get; }

    public bool IsAlive { get; internal set; } = true;

    /// <summary>Destroyed, but living on until the end of the frame. Takes no more room in a layout.</summary>
    public bool IsDoomed { get; internal set; }

    /// <summary>Set for roots only; ask <see cref="Scene"/> of any object.</summary>
    internal Scene? Home;

    public Scene? Scene => Transform.Root.Object.Home;

    public IReadOnlyList<Component> Components => Parts;

    /// <summary>The object's own switch; see also <see cref="IsActiveInScene"/>.</summary>
    public bool IsActive
    {
        get => _active;
        set
        {
            if (_active == value)
                return;
            _active = value;
            Transform.Parent?.ChildrenChanged(); // it takes room, or no more
            Refresh();
        }
    }

    /// <summary>Active itself, as are all its parents, in a loaded scene.</summary>
    public bool IsActiveInScene { get; internal set; }

    /// <summary>Brings the tree below to what its switches, parents and scene say.</summary>
    internal void Refresh()
    {
        bool should = _active && (Transform.Parent is { } parent ? parent.Object.IsActiveInScene : Home != null);
        if (should == IsActiveInScene)
            return;
        if (should)
            Game.Current.Life.Activate(this);
        else
            Game.Current.Life.Deactivate(this);
    }

    public T Add<T>()
        where T : Component, new()
    {
        var component = new T();
        Join(component);
        return component;
    }

    public Component Add(Type type)
    {
        if (!typeof(Component).IsAssignableFrom(type) || type.IsAbstract)
            throw new ArgumentException($"{type} is no component that can be added to \"{Name}\".");
        var component = (Component)Activator.CreateInstance(type, nonPublic: true)!;
        Join(component);
        return component;
    }

    /// <summary>Puts a component on without waking it; the object must be nowhere or inactive.</summary>
    internal void Attach(Component component)
    {
        component.Owner = this;
        Parts.Add(component);
    }

    private void Join(Component component)
    {
        if (!IsAlive)
            throw new InvalidOperationException($"\"{Name}\" has been destroyed: it takes no {component.GetType().Name} any more.");
        if (component is Transform)
            throw new ArgumentException($"\"{Path}\" has its transform from the start. Make it flat or solid when you create it.");
        foreach (var needed in RequiresAttribute.Of(component.GetType()))
            if (Get(needed) == null)
                Add(needed == typeof(RectTransform) ? throw NotFlat(component) : needed);
        Attach(component);
        if (IsActiveInScene)
            Game.Current.Life.Activate(component);
    }

    private InvalidOperationException NotFlat(Component component) =>
        new($"{component.GetType().Name} needs a rectangle: put \"{Path}\" below a canvas.");

    /// <summary>The first component of that class, base class or interface.</summary>
    public T? Get<T>()
        where T : class
    {
        foreach (var part in Parts)
            if (part is T wanted)
                return wanted;
        return null;
    }

    public Component? Get(Type type)
    {
        foreach (var part in Parts)
            if (type.IsInstanceOfType(part))
                return part;
        return null;
    }

    public bool TryGet<T>([NotNullWhen(true)] out T? component)
        where T : class => (component = Get<T>()) != null;

    public T GetOrAdd<T>()
        where T : Component, new() => Get<T>() ?? Add<T>();

    /// <summary>All components of that kind here and below, in the order of the tree.</summary>
    public IEnumerable<T> AllBelow<T>(bool inactive = false)
        where T : class
    {
        if (!inactive && !_active)
            yield break;
        foreach (var part in Parts)
            if (part is T wanted)
                yield return wanted;
        foreach (var child in Transform.Children)
        foreach (var found in child.Object.AllBelow<T>(inactive))
            yield return found;
    }

    /// <summary>The first component of that kind here or below.</summary>
    public T? GetBelow<T>(bool inactive = false)
        where T : class
    {
        if (!inactive && !_active)
            return null;
        if (Get<T>() is { } here)
            return here;
        foreach (var child in Transform.Children)
            if (child.Object.GetBelow<T>(inactive) is { } found)
                return found;
        return null;
    }

    /// <summary>The nearest component of that kind here or above.</summary>
    public T? GetAbove<T>()
        where T : class
    {
        for (Transform? t = Transform; t != null; t = t.Parent)
            if (t.Object.Get<T>() is { } found)
                return found;
        return null;
    }

    /// <summary>Survives changes of scene from now on.</summary>
    public void KeepAcrossScenes() => Game.Current.Scenes.Keep(this);

    /// <summary>At the end of this frame; until then it works on.</summary>
    public void Destroy() => Game.Current.Life.Doom(this);

    public void DestroyNow() => Game.Current.Life.Bury(this);

    /// <summary>Where it stands, for messages: "Window/Footer/Buy".</summary>
    public string Path => Transform.Parent is { } parent ? $"{parent.Object.Path}/{Name}" : Name;

    public override string ToString() => Name;
}

/// <summary>A component that brings another one along.</summary>
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true)]
public sealed class RequiresAttribute(Type component) : Attribute
{
    private static readonly System.Collections.Concurrent.ConcurrentDictionary<Type, Type[]> Known = new();

    public Type Component { get; } = component;

    internal static Type[] Of(Type type) =>
        Known.GetOrAdd(
            type,
            t => t.GetCustomAttributes(typeof(RequiresAttribute), true).Select(a => ((RequiresAttribute)a).Component).ToArray()
        );
}
