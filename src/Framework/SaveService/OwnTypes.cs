namespace Core.SaveService;

using System.Reflection;
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

/// <summary>Saves with type names may name the game's own records and plain values, lists and tables of them, nothing
/// else: a file must not choose what the program creates.</summary>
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

    private static readonly Assembly System = typeof(object).Assembly;

    public void BindToName(Type serializedType, out string? assemblyName, out string? typeName) =>
        (assemblyName, typeName) = (serializedType.Assembly.GetName().Name, serializedType.FullName);

    public Type BindToType(string? assemblyName, string typeName)
    {
        var type = Type.GetType(
            $"{typeName}, {assemblyName}",
            FindRoom,
            static (room, name, _) => room?.GetType(name),
            throwOnError: false
        );
        return type != null && IsAllowed(type) ? type : throw new JsonSerializationException($"{typeName} is no record of the game.");
    }

    private static Assembly? FindRoom(AssemblyName name) =>
        Game.Current.Options.Rooms.Append(System).FirstOrDefault(room => room.GetName().Name == name.Name);

    private static bool IsAllowed(Type type) =>
        type.IsArray ? IsAllowed(type.GetElementType()!)
        : type.IsGenericType && Collections.Contains(type.GetGenericTypeDefinition()) ? type.GetGenericArguments().All(IsAllowed)
        : type.Assembly == System ? type.IsPrimitive || type == typeof(string) || type == typeof(DateTime) || type == typeof(object)
        : Game.Current.Options.Rooms.Contains(type.Assembly) && !typeof(ILiving).IsAssignableFrom(type);
}
