namespace Engine;

using System.Runtime.CompilerServices;

/// <summary>Tells its listeners at once, in the order they came. They may add, remove and raise while being called;
/// what they add or remove counts from the next call. One that fails is logged and does not stop the rest.</summary>
public abstract class Listeners<TCall>
    where TCall : Delegate
{
    private const long Never = long.MaxValue;

    private readonly List<Listener> _all = [];
    private long _calls; // made so far: each listener knows from which to which it takes part
    private int _depth;
    private bool _hasGone;

    private sealed class Listener(TCall call, long since, bool once, bool authored)
    {
        public readonly TCall Call = call;
        public readonly long Since = since;
        public readonly bool IsOnce = once;
        public readonly bool IsAuthored = authored;
        public long Last = Never;
    }

    /// <summary>Listeners that code has added and not removed; to find leaks.</summary>
    public int Count => _all.Count(l => l.Last == Never && !l.IsAuthored);

    public void Add(TCall listener) => _all.Add(new(listener, _calls, once: false, authored: false));

    /// <summary>For the next call only.</summary>
    public void AddOnce(TCall listener) => _all.Add(new(listener, _calls, once: true, authored: false));

    /// <summary>From a content file: it belongs to the layout and stays when code removes all.</summary>
    public void Bind(TCall listener) => _all.Add(new(listener, _calls, once: false, authored: true));

    private protected IEnumerable<Binding> Bound => _all.Where(l => l.IsAuthored).Select(l => l.Call.Target).OfType<Binding>();

    /// <summary>It is told no more, however often it was added.</summary>
    public void Remove(TCall listener) => End(l => l.Call.Equals(listener));

    /// <summary>Nobody is told any more but those whom the content file names.</summary>
    public void RemoveAll() => End(l => !l.IsAuthored);

    private void End(Predicate<Listener> which)
    {
        foreach (var listener in _all)
            if (listener.Last == Never && which(listener))
                (listener.Last, _hasGone) = (_calls, true);
        Clean();
    }

    private void Clean()
    {
        if (!_hasGone || _depth > 0)
            return;
        _all.RemoveAll(static l => l.Last != Never);
        _hasGone = false;
    }

    /// <summary>Costs next to nothing while nobody listens, as with most of what a closed window would show.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    protected void Tell<TValue>(Action<TCall, TValue> tell, TValue value)
    {
        if (_all.Count > 0)
            TellEach(tell, value);
    }

    private void TellEach<TValue>(Action<TCall, TValue> tell, TValue value)
    {
        long call = ++_calls;
        _depth++;
        for (int i = 0, n = _all.Count; i < n; i++)
        {
            var listener = _all[i];
            if (listener.Since >= call || listener.Last < call)
                continue;
            if (listener.IsOnce)
                (listener.Last, _hasGone) = (0, true); // also for the calls that this one stands in
            try
            {
                tell(listener.Call, value);
            }
            catch (Exception e)
            {
                Log.Exception(e, listener.Call.Target as Component);
            }
        }
        _depth--;
        Clean();
    }
}

/// <summary>Something that happens, without more to say. A component's field of this kind can be bound to methods
/// in content files.</summary>
public sealed class GameEvent : Listeners<Action>, IBindable
{
    public void Raise() => Tell(static (call, _) => call(), 0);

    IEnumerable<Binding> IBindable.Bindings => Bound;

    void IBindable.Bind(Binding binding) => Bind(binding.Call);
}

public class GameEvent<T> : Listeners<Action<T>>, IBindable
{
    public void Raise(T value) => Tell(static (call, v) => call(v), value);

    IEnumerable<Binding> IBindable.Bindings => Bound;

    void IBindable.Bind(Binding binding) => Bind(binding.Call);
}

public sealed class GameEvent<T1, T2> : Listeners<Action<T1, T2>>, IBindable
{
    public void Raise(T1 first, T2 second) => Tell(static (call, v) => call(v.first, v.second), (first, second));

    IEnumerable<Binding> IBindable.Bindings => Bound;

    void IBindable.Bind(Binding binding) => Bind(binding.Call);
}

public sealed class GameEvent<T1, T2, T3> : Listeners<Action<T1, T2, T3>>
{
    public void Raise(T1 first, T2 second, T3 third) => Tell(static (call, v) => call(v.first, v.second, v.third), (first, second, third));
}
