namespace Quillmoor.Scripts.UI.WindowManager;

using System.Reflection;
using Container;

/// <summary>Finds who holds on to some objects: a subscription that was not ended is a way from the game to them. Looks
/// through all that the game, its services and static fields can reach.</summary>
public sealed class Holders
{
    private const BindingFlags Own = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
    private static readonly string[] Closed =
    [
        "System.Reflection",
        "System.Threading",
        "System.Xml",
        "System.Linq.Expressions",
        "System.IO",
    ];
    private static readonly Dictionary<Type, Step[]> Known = [];

    /// <summary>A field that may lead on, and what it is called; none: as the way to it.</summary>
    private readonly record struct Step(FieldInfo Field, string? Name);

    private readonly HashSet<object> _wanted;
    private readonly HashSet<object> _seen = new(ReferenceEqualityComparer.Instance);
    private readonly Queue<(object Thing, string Way)> _next = [];
    private readonly Dictionary<string, int> _found = [];

    private Holders(IEnumerable<object> wanted) => _wanted = new(wanted, ReferenceEqualityComparer.Instance);

    /// <returns>Ways to the objects, such as "TimeManager.OnTick -> Shop (ShopWindow)", and how many there are of each.</returns>
    public static Dictionary<string, int> Of(IEnumerable<object> things)
    {
        var search = new Holders(things);
        foreach (var (type, instance) in Context.First!.InjectionBinder.Look())
            search.Meet(instance, type.Name);
        foreach (var type in Game.Current.Resources.Classes.All.Where(t => !t.ContainsGenericParameters))
        foreach (var field in type.GetFields(Own | BindingFlags.Static).Where(f => !f.IsLiteral))
            search.Meet(field.GetValue(null), $"{type.Name}.{field.Name}");
        search.Meet(Game.Current, "Game");
        while (search._next.TryDequeue(out var next))
            search.Enter(next.Thing, next.Way);
        return search._found;
    }

    private void Meet(object? thing, string way)
    {
        if (thing == null || !LeadsOn(thing.GetType()))
            return;
        if (_wanted.Contains(thing))
            _found[$"{way} -> {thing}"] = _found.GetValueOrDefault($"{way} -> {thing}") + 1;
        else if (thing is ValueType)
            Enter(thing, way);
        else if (_seen.Add(thing))
            _next.Enqueue((thing, way));
    }

    private void Enter(object thing, string way)
    {
        if (thing is not Array array)
            foreach (var step in StepsOf(thing.GetType()))
                Meet(step.Field.GetValue(thing), step.Name ?? way);
        else if (LeadsOn(array.GetType().GetElementType()!))
            foreach (var item in array)
                Meet(item, way);
    }

    private static bool LeadsOn(Type type) =>
        !type.IsPrimitive
        && !type.IsEnum
        && !type.IsPointer
        && type != typeof(string)
        && !Closed.Any(c => type.FullName?.StartsWith(c) ?? false)
        && (!type.IsValueType || StepsOf(type).Length > 0);

    private static Step[] StepsOf(Type type)
    {
        if (Known.TryGetValue(type, out var steps))
            return steps;
        Known[type] = []; // a struct may meet itself
        var fields = new List<FieldInfo>();
        for (Type? t = type; t != null && t != typeof(object); t = t.BaseType)
            fields.AddRange(t.GetFields(Own | BindingFlags.Instance).Where(f => !f.FieldType.IsByRefLike && LeadsOn(f.FieldType)));
        return Known[type] = [.. fields.Select(f => new Step(f, IsMachinery(type) ? null : $"{type.Name}.{NameOf(f)}"))];
    }

    /// <summary>Of a property for the field behind it.</summary>
    private static string NameOf(FieldInfo field) => field.Name.TrimStart('<').Split('>')[0];

    /// <summary>Lists, delegates and what events are made of: they say nothing, whoever has them does.</summary>
    private static bool IsMachinery(Type type) =>
        type.FullName!.StartsWith("System.") || type.Name is "Listener" or "Observers`1" || type.GetMethod("RemoveAll") != null;
}
