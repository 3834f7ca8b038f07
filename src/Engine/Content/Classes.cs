using System.Reflection;

namespace Engine;

/// <summary>The classes that content, saves and tools may name: those of a fixed list of rooms, never of whatever
/// happens to be loaded.</summary>
public sealed class Classes
{
    private readonly ILookup<string, Type> _byName;

    public Classes(IEnumerable<Assembly> rooms)
    {
        All = rooms
            .Prepend(typeof(Classes).Assembly)
            .Distinct()
            .SelectMany(r => r.GetTypes())
            .Where(t => !t.FullName!.Contains('<')) // made by the compiler
            .ToArray();
        _byName = All.ToLookup(t => t.Name);
    }

    /// <summary>In the order of the rooms.</summary>
    public IReadOnlyList<Type> All { get; }

    /// <summary>Those that can be made and are of that kind.</summary>
    public IEnumerable<Type> Of<T>() => Of(typeof(T));

    public IEnumerable<Type> Of(Type kind) => All.Where(t => IsFinished(t) && kind.IsAssignableFrom(t));

    /// <summary>By its name, which may carry as much of the namespace as it takes to be the only one.</summary>
    /// <exception cref="AmbiguousMatchException">Several have that name.</exception>
    public Type? Find(string name, Type? kind = null)
    {
        var found = _byName[name[(name.LastIndexOf('.') + 1)..]]
            .Where(t => kind?.IsAssignableFrom(t) ?? true)
            .Where(t => IsCalled(t, name))
            .ToArray();
        return found.Length switch
        {
            0 => null,
            1 => found[0],
            _ => found.FirstOrDefault(t => FullName(t) == name)
                ?? throw new AmbiguousMatchException(
                    $"There are several classes {name}: write {string.Join(" or ", found.Select(FullName))}."
                ),
        };
    }

    private static bool IsCalled(Type type, string name) =>
        type.Name.Length == name.Length || FullName(type) == name || FullName(type).EndsWith("." + name);

    private static string FullName(Type type) => (type.FullName ?? type.Name).Replace('+', '.');

    internal static bool IsFinished(Type type) => !type.IsAbstract && !type.IsInterface && !type.ContainsGenericParameters;
}
