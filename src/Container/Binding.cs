namespace Container;

/// <summary>What stands behind a type that somebody asks for. Without more it is a new object of that type each time.</summary>
public sealed class Binding
{
    private readonly Injector _injector;

    internal readonly List<Type> Keys = [];
    internal readonly InjectionBinder Home;
    internal readonly int Priority;
    internal readonly bool Replaces;
    internal Type Class;
    internal object? Instance; // a value, or a singleton that somebody has asked for
    internal bool IsValue,
        IsSingleton,
        IsShared,
        IsFilled;

    internal Binding(InjectionBinder home, Injector injector, Type key, bool replaces, int priority)
    {
        (Home, _injector, Class, Replaces, Priority) = (home, injector, key, replaces, priority);
        injector.Add(key, this);
    }

    /// <summary>The same object answers to a second type.</summary>
    public Binding And<T>()
        where T : class
    {
        _injector.Add(typeof(T), this);
        return this;
    }

    public Binding To<TClass>()
        where TClass : class => To(typeof(TClass));

    public Binding To(Type type)
    {
        Class = type;
        return this;
    }

    /// <summary>An object that exists already: a settings asset, a component of the scene.</summary>
    public Binding ToValue(object value)
    {
        ArgumentNullException.ThrowIfNull(value);
        (Instance, Class, IsValue, IsSingleton) = (value, value.GetType(), true, true);
        return this;
    }

    /// <summary>One object for all, made when somebody first asks for it.</summary>
    public Binding ToSingleton()
    {
        IsSingleton = true;
        return this;
    }

    /// <summary>Every context sees it.</summary>
    public Binding CrossContext()
    {
        IsShared = true;
        _injector.CheckFree(this);
        return this;
    }

    internal bool IsSeenBy(InjectionBinder binder) => IsShared || Home == binder;

    /// <summary>A context's own comes before a shared one; then the higher priority counts, then the later.</summary>
    internal bool Outranks(Binding earlier) => IsShared == earlier.IsShared ? Priority >= earlier.Priority : !IsShared;
}
