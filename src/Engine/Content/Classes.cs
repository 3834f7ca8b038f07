using System.Reflection;

namespace Engine;

/// <summary>The classes that content, saves and tools may name: those of a fixed list of rooms, never of whatever
/// happens to be loaded.</summary>
public sealed class Classes
{
    private readonly Lazy<Type[]> _all;
    private readonly Lazy<ILookup<string, Type>> _byName;

    /// <summary>Thousands of classes take their time to load, so other threads begin with that now.</summary>
    public Classes(IEnumerable<Assembly> rooms)
    {
        var loading = rooms.Prepend(typeof(Classes).Assembly).Distinct().Select(r => Task.Run(() => WrittenIn(r))).ToArray();
        _all = new(() => [.. loading.SelectMany(room => room.GetAwaiter().GetResult())]);
        _byName = new(() => All.ToLookup(t => t.Name));
    }

    /// <summary>In the order of the rooms.</summary>
    public IReadOnlyList<Type> All => _all.Value;

    private static Type[] WrittenIn(Assembly room) => Array.FindAll(room.GetTypes(), t => !IsMadeByCompiler(t));

    private static bool IsMadeByCompiler(Type type) =>
        type.Name.Contains('<') || type.DeclaringType is { } outer && IsMadeByCompiler(outer);

    /// <summary>Those that can be made and are of that kind.</summary>
    public IEnumerable<Type> Of<T>() => Of(typeof(T));

    public IEnumerable<Type> Of(Type kind) => All.Where(t => IsFinished(t) && kind.IsAssignableFrom(t));

    /// <summary>By its name, which may carry as much of the namespace as it takes to be the only one.</summary>
    /// <exception cref="AmbiguousMatchException">Several have that name.</exception>
    public Type? Find(string name, Type? kind = null)
    {
        var found = _byName
            .Value[name[(name.LastIndexOf('.') + 1)..]]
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

    internal IEnumerable<Type> Named(string name) => _byName.Value[name];

    private static bool IsCalled(Type type, string name) =>
        type.Name.Length == name.Length || FullName(type) == name || FullName(type).EndsWith("." + name);

    private static string FullName(Type type) => (type.FullName ?? type.Name).Replace('+', '.');

    internal static bool IsFinished(Type type) => !type.IsAbstract && !type.IsInterface && !type.ContainsGenericParameters;
}
