namespace Core.SaveService;

using System.Reflection;
using Container;
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

/// <summary>Saves with type names may name the game's own records and plain values, lists and tables of them, nothing
/// else: a file must not choose what the program creates. Assemblies are left out of the names, so that records can move.</summary>
internal sealed class OwnTypes : ISerializationBinder
{
    private static readonly Type[] Collections =
    [
        typeof(List<>),
        typeof(Dictionary<,>),
        typeof(HashSet<>),
        typeof(Queue<>),
        typeof(Nullable<>),
    ];

    /// <summary>What does something, and is therefore no record.</summary>
    private static readonly Type[] Doers =
    [
        typeof(ILiving),
        typeof(IDisposable),
        typeof(Delegate),
        typeof(Command),
        typeof(Context),
        typeof(ISignal),
    ];

    private static readonly Assembly System = typeof(object).Assembly;

    public void BindToName(Type serializedType, out string? assemblyName, out string? typeName) =>
        (assemblyName, typeName) = (null, serializedType.ToString());

    public Type BindToType(string? assemblyName, string typeName)
    {
        var type = Type.GetType(typeName, static _ => System, static (_, name, _) => Find(name), throwOnError: false);
        return type != null && IsAllowed(type) ? type : throw new JsonSerializationException($"{typeName} is no record of the game.");
    }

    private static Type? Find(string name) =>
        Array.Find(Collections, type => type.FullName == name)
        ?? Game.Current.Options.Rooms.Append(System).Select(room => room.GetType(name)).FirstOrDefault(type => type != null);

    private static bool IsAllowed(Type type) =>
        type.IsArray ? IsAllowed(type.GetElementType()!)
        : type.IsGenericType && Collections.Contains(type.GetGenericTypeDefinition()) ? type.GetGenericArguments().All(IsAllowed)
        : type.Assembly == System ? type.IsPrimitive || type == typeof(string) || type == typeof(DateTime) || type == typeof(object)
        : IsRecord(type);

    private static bool IsRecord(Type type) =>
        type.Assembly != typeof(Command).Assembly
        && !Array.Exists(Doers, type.IsAssignableTo)
        && !Array.Exists(type.GetProperties(), property => property.IsDefined(typeof(InjectAttribute)));
}
