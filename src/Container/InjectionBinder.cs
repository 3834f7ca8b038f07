namespace Container;

/// <summary>What one context binds, and its way to everything that it can see. Ask for it like for any service.</summary>
public sealed class InjectionBinder
{
    private readonly Injector _injector;
    private readonly List<Binding> _bindings = [];
    private readonly List<object> _kept = []; // with steps to run before they go

    internal InjectionBinder(Injector injector)
    {
        _injector = injector;
        Bind<InjectionBinder>().ToValue(this);
    }

    public Binding Bind<T>()
        where T : class => Bind(typeof(T));

    public Binding Bind(Type type) => Add(type, replaces: false, 0);

    /// <summary>Takes the place of what is bound with no higher priority. Whoever has the old object keeps it.</summary>
    public Binding Rebind<T>(int priority = 0)
        where T : class => Rebind(typeof(T), priority);

    public Binding Rebind(Type type, int priority = 0) => Add(type, replaces: true, priority);

    private Binding Add(Type type, bool replaces, int priority)
    {
        var binding = new Binding(this, _injector, type, replaces, priority);
        _bindings.Add(binding);
        return binding;
    }

    public T GetInstance<T>()
        where T : class => (T)GetInstance(typeof(T));

    /// <exception cref="MissingBindingException">Nothing is bound for it, or for something that it needs.</exception>
    public object GetInstance(Type type) => FindInstance(type) ?? throw _injector.Missing(type, this);

    /// <summary>None when nothing is bound for it.</summary>
    public T? FindInstance<T>()
        where T : class => (T?)FindInstance(typeof(T));

    public object? FindInstance(Type type)
    {
        if (_injector.Find(type, this) is not { } binding)
            return null;
        var found = _injector.Get(binding);
        _injector.Settle();
        return found;
    }

    /// <summary>Everything that can be asked for here, with the object where there is one. Makes none.</summary>
    public IEnumerable<(Type Type, object? Instance)> Look() =>
        from type in _injector.Keys.ToArray()
        let binding = _injector.Find(type, this)
        where binding != null
        select (type, binding.Instance);

    /// <summary>Fills an object that the container did not make, and runs its step after that.</summary>
    public void Inject(object target)
    {
        if (target is Component view)
            Views.Take(view);
        else
            Fill(target, Plan.Of(target.GetType()));
    }

    /// <summary>The end of what <see cref="Inject"/> began: its last step runs, and its services leave it.</summary>
    public void Release(object target)
    {
        var plan = Plan.Of(target.GetType());
        Injector.Run(target, plan.Before);
        foreach (var member in plan.Members)
            member.Clear(target);
    }

    internal bool Knows(Type type) => _injector.Find(type, this) != null;

    internal void Fill(object target, Plan plan) => _injector.Fill(target, plan, this);

    internal void Keep(object thing)
    {
        if (thing is not Component && Plan.Of(thing.GetType()).Before.Length > 0)
            _kept.Add(thing);
    }

    /// <summary>The youngest goes first, as it stands on older ones.</summary>
    internal void Close()
    {
        for (int i = _kept.Count - 1; i >= 0; i--)
            Injector.Run(_kept[i], Plan.Of(_kept[i].GetType()).Before);
        foreach (var binding in _bindings)
            _injector.Remove(binding);
    }
}
