/*
 * Reads a class by reflection once and keeps what the container does with its objects: the
 * properties to fill, the methods to call after that and before they go, and the type to ask for
 * as mediator. Injector.Fill walks Members, then queues After; Before runs when an object is
 * released or its context closes. Setters and methods become delegates here, so filling itself
 * needs no reflection.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace Container;

/// <summary>What the container does with the objects of one class, worked out once.</summary>
internal sealed class Plan
{
    /// <summary>
    /// Lists one class without what it inherits. Make walks the base classes itself, since a
    /// derived class does not list their private members.
    /// </summary>
    private const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private static readonly ConcurrentDictionary<Type, Plan> Known = new();

    internal readonly Member[] Members;
    internal readonly Step[] After; // it was filled
    internal readonly Step[] Before; // it goes

    /// <summary>What is asked for when a component of this class gets its mediator.</summary>
    internal readonly Type? Mediator;

    private Plan(Member[] members, Step[] after, Step[] before, Type? mediator) =>
        (Members, After, Before, Mediator) = (members, after, before, mediator);

    /// <summary>
    /// Mediator does not count: a component class with nothing marked is empty and still has one.
    /// </summary>
    internal bool IsEmpty => Members.Length + After.Length + Before.Length == 0;

    /// <summary>
    /// Two threads may both run Make for a class, but both get the one plan that was kept. If Make
    /// throws, nothing is kept and the next call tries again.
    /// </summary>
    internal static Plan Of(Type type) => Known.GetOrAdd(type, static t => Make(t));

    internal static void Study(Type type)
    {
        // The class is in Known before its members are studied, which ends circles: if A asks for
        // B and B for A, the second visit to A stops here. An interface is no class, so what is
        // bound to it is not reached.
        if (type.IsClass && !Known.ContainsKey(type))
            foreach (var member in Of(type).Members)
                Study(member.Type);
    }

    private static Plan Make(Type type)
    {
        var classes = new Stack<Type>(); // base classes come first
        for (Type? t = type; t != null && t != typeof(object); t = t.BaseType)
            classes.Push(t);
        var members = classes.SelectMany(c => c.GetProperties(Own)).Where(p => p.IsDefined(typeof(InjectAttribute), false));
        return new(
            members.Select(Member.Of).ToArray(),
            Steps(typeof(PostConstructAttribute)),
            Steps(typeof(DeconstructAttribute)),
            typeof(Component).IsAssignableFrom(type) ? typeof(Mediator<>).MakeGenericType(type) : null
        );

        // A virtual method marked in a base class and again in its override has one base
        // definition, so it is taken once, in the base's place. Its delegate still calls the
        // override.
        Step[] Steps(Type mark) =>
            classes
                .SelectMany(c => c.GetMethods(Own))
                .Where(m => m.IsDefined(mark, false))
                .DistinctBy(m => m.GetBaseDefinition())
                .Select(Step.Of)
                .ToArray();
    }

    /// <summary>The same for objects that get some of their members from somebody else.</summary>
    internal Plan Without(IEnumerable<Member> members) => new(Members.Except(members).ToArray(), After, Before, Mediator);
}

/// <summary>A property to fill.</summary>
internal abstract class Member(PropertyInfo property)
{
    internal readonly string Name = property.Name;
    internal readonly Type Type = property.PropertyType;
    internal readonly bool IsOptional = property.GetCustomAttribute<InjectAttribute>()!.Optional;

    internal abstract void Fill(object target, object? value);

    internal abstract void Clear(object target);

    internal static Member Of(PropertyInfo property)
    {
        if (property.SetMethod == null)
            throw new InvalidOperationException($"{property.DeclaringType}.{property.Name} cannot be injected without a setter.");
        // The declaring class becomes TOwner, so a setter from a base class takes objects of
        // derived classes too.
        var kind = typeof(Property<,>).MakeGenericType(property.DeclaringType!, property.PropertyType);
        return (Member)Activator.CreateInstance(kind, property)!;
    }
}

internal abstract class Member<TValue>(PropertyInfo property) : Member(property)
{
    /// <summary>
    /// CommandSlot.Give comes here directly with the signal's typed value, so an int is not boxed.
    /// </summary>
    internal abstract void Set(object target, TValue value);

    internal override void Fill(object target, object? value) => Set(target, (TValue)value!);

    internal override void Clear(object target) => Set(target, default!);
}

internal sealed class Property<TOwner, TValue>(PropertyInfo property) : Member<TValue>(property)
    where TOwner : class
{
    private readonly Action<TOwner, TValue> _set = property.SetMethod!.CreateDelegate<Action<TOwner, TValue>>();

    internal override void Set(object target, TValue value) => _set((TOwner)target, value);
}

/// <summary>A method to call when an object comes or goes.</summary>
internal abstract class Step(string name)
{
    internal readonly string Name = name;

    internal abstract void Run(object target);

    internal static Step Of(MethodInfo method)
    {
        // Another shape would not fit the Action that Method makes of it.
        if (method.ReturnType != typeof(void) || method.GetParameters().Length > 0)
            throw new InvalidOperationException(
                $"The container calls {method.DeclaringType}.{method.Name}: it can take and return nothing."
            );
        return (Step)Activator.CreateInstance(typeof(Method<>).MakeGenericType(method.DeclaringType!), method)!;
    }
}

internal sealed class Method<TOwner>(MethodInfo method) : Step(method.Name)
    where TOwner : class
{
    private readonly Action<TOwner> _call = method.CreateDelegate<Action<TOwner>>();

    internal override void Run(object target) => _call((TOwner)target);
}
