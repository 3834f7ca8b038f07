using System.Collections.Concurrent;
using System.Reflection;

namespace Engine;

/// <summary>Each stands for the component's method of that name, with "On" before it.</summary>
[Flags]
internal enum Hooks
{
    None = 0,
    Frame = 1,
    LateFrame = 2,
    Focus = 4,
    Pause = 8,
    Quit = 16,
    Settle = 32,
    Animate = 64,
}

/// <summary>Which moments a component class listens to, so that nobody is called for nothing.</summary>
internal sealed class ComponentKind
{
    private static readonly ConcurrentDictionary<Type, ComponentKind> Known = new();

    internal readonly Hooks Hooks;

    private ComponentKind(Type type)
    {
        foreach (var hook in Enum.GetValues<Hooks>())
            if (hook != Hooks.None && Overrides(type, $"On{hook}"))
                Hooks |= hook;
    }

    internal static ComponentKind Of(Type type) => Known.GetOrAdd(type, t => new ComponentKind(t));

    private static bool Overrides(Type type, string hook)
    {
        const BindingFlags any = BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public;
        return type.GetMethods(any).Any(m => m.Name == hook && !IsOurs(m) && IsOurs(m.GetBaseDefinition()));

        static bool IsOurs(MethodInfo method) => method.DeclaringType == typeof(Component);
    }
}
