using System.Reflection;

namespace Container;

/// <summary>All that the contexts of one run have bound. Objects are made when they are first asked for. The whole
/// circle of those who need one another is filled before the first is told so, those needed first.</summary>
internal sealed class Injector
{
    private readonly Dictionary<Type, List<Binding>> _bindings = [];
    private readonly Queue<Action> _steps = new();
    private int _depth;

    internal IEnumerable<Type> Keys => _bindings.Keys;

    internal void Add(Type key, Binding binding)
    {
        if (!_bindings.TryGetValue(key, out var all))
            _bindings[key] = all = [];
        all.Add(binding);
        binding.Keys.Add(key);
        CheckFree(binding);
    }

    internal bool IsBound(Type key) => _bindings.TryGetValue(key, out var all) && all.Count > 0;

    internal void Remove(Binding binding)
    {
        foreach (var key in binding.Keys)
            _bindings[key].Remove(binding);
    }

    /// <summary>When two bind a type without knowing of each other, one of them would lose silently.</summary>
    internal void CheckFree(Binding binding)
    {
        if (binding.Replaces)
            return;
        foreach (var key in binding.Keys)
        foreach (var other in _bindings[key])
            if (other != binding && other.IsShared == binding.IsShared && other.IsSeenBy(binding.Home))
                throw new InvalidOperationException(
                    $"{key.Spelled()} is bound already, to {other.Class.Spelled()}. Rebind it to replace that."
                );
    }

    internal Binding? Find(Type key, InjectionBinder asker)
    {
        Binding? best = null;
        if (_bindings.TryGetValue(key, out var all))
            foreach (var binding in all)
                if (binding.IsSeenBy(asker) && (best == null || binding.Outranks(best)))
                    best = binding;
        return best;
    }

    internal MissingBindingException Missing(Type wanted, InjectionBinder asker) =>
        new(wanted, _bindings.Keys.FirstOrDefault(k => Find(k, asker)?.Class == wanted));

    internal object Get(Binding binding)
    {
        if (binding.IsFilled)
            return binding.Instance!;
        var thing = binding.Instance ?? Create(binding.Class);
        if (binding.IsSingleton)
            (binding.Instance, binding.IsFilled) = (thing, true); // now: those it needs may ask for it
        try
        {
            if (thing is Component view)
                Take(view);
            else
                Fill(thing, Plan.Of(thing.GetType()), binding.Home);
        }
        catch
        {
            (binding.Instance, binding.IsFilled) = (binding.IsValue ? thing : null, false);
            throw;
        }
        if (binding.IsSingleton)
            binding.Home.Keep(thing);
        return thing;
    }

    /// <summary>Somebody needs a component before its turn: it is filled and woken now.</summary>
    private void Take(Component view)
    {
        Views.Take(view);
        _steps.Enqueue(() => Game.Current.WakeNow(view));
    }

    internal static object Create(Type type)
    {
        if (typeof(Component).IsAssignableFrom(type))
            throw new InvalidOperationException($"{type.Spelled()} is a component: bind the one that stands in the scene, with ToValue.");
        try
        {
            return Activator.CreateInstance(type, nonPublic: true)!;
        }
        catch (TargetInvocationException e)
        {
            throw new InvalidOperationException($"{type.Spelled()} could not be made: {e.InnerException!.Message}", e.InnerException);
        }
    }

    internal void Fill(object target, Plan plan, InjectionBinder binder)
    {
        Member? current = null;
        _depth++;
        try
        {
            foreach (var member in plan.Members)
            {
                current = member;
                member.Fill(target, Answer(member, binder));
            }
            if (plan.After.Length > 0)
                Later(target, plan.After);
        }
        catch (MissingBindingException e)
        {
            e.AddAsker(target.GetType(), current!.Name);
            throw;
        }
        finally
        {
            _depth--;
            Settle();
        }
    }

    private object? Answer(Member member, InjectionBinder binder)
    {
        if (Find(member.Type, binder) is { } binding)
            return Get(binding);
        return member.IsOptional ? null : throw Missing(member.Type, binder);
    }

    private void Later(object target, Step[] steps) => _steps.Enqueue(() => Run(target, steps));

    /// <summary>Runs it when everybody is filled; at once if nobody is being filled.</summary>
    internal void Later(Action step)
    {
        _steps.Enqueue(step);
        Settle();
    }

    /// <summary>Tells everybody who has been filled, unless somebody further out is still waiting for members.</summary>
    internal void Settle()
    {
        while (_depth == 0 && _steps.TryDequeue(out var step))
            step();
    }

    internal static void Run(object target, Step[] steps)
    {
        foreach (var step in steps)
        {
            try
            {
                step.Run(target);
            }
            catch (Exception e)
            {
                Log.Exception(e, $"{target.GetType().Spelled()}.{step.Name}");
            }
        }
    }
}
