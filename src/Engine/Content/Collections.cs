/*
 * Sorts types into lists, tables and the rest, builds a list of a wanted type from loose items,
 * and turns text into values by a type's own Parse method. Collections.Make relies on ItemOf to
 * know what the new list holds. Parsing.Of looks for the method by reflection and keeps the
 * answer; the delegate it gives runs through Call, which rewords some failures for the reader of
 * the message.
 */
using System.Collections.Concurrent;
using System.Globalization;
using System.Reflection;

namespace Engine;

/// <summary>Lists and tables of any kind that a field can have.</summary>
internal static class Collections
{
    /// <summary>
    /// Matched by the exact generic definition, so a class derived from List is no list here. Make
    /// answers the interfaces with a List, so an interface added here must be one that List
    /// implements.
    /// </summary>
    private static readonly Type[] ListKinds =
    [
        typeof(List<>),
        typeof(IReadOnlyList<>),
        typeof(IList<>),
        typeof(IEnumerable<>),
        typeof(IReadOnlyCollection<>),
        typeof(ICollection<>),
        typeof(HashSet<>),
    ];
    private static readonly Type[] TableKinds = [typeof(Dictionary<,>), typeof(IReadOnlyDictionary<,>), typeof(IDictionary<,>)];

    /// <summary>What a list of that type holds; none for anything else.</summary>
    internal static Type? ItemOf(Type type) =>
        type.IsArray ? type.GetElementType()
        : type.IsGenericType && ListKinds.Contains(type.GetGenericTypeDefinition()) ? type.GetGenericArguments()[0]
        : null;

    internal static (Type Key, Type Value)? TableOf(Type type) =>
        type.IsGenericType && TableKinds.Contains(type.GetGenericTypeDefinition())
            ? (type.GetGenericArguments()[0], type.GetGenericArguments()[1])
            : null;

    /// <summary>
    /// The type must be one that ItemOf knows. Items keep their order, and a null becomes the
    /// default where the item type is a value type.
    /// </summary>
    internal static object Make(Type type, IReadOnlyCollection<object?> items)
    {
        var item = ItemOf(type)!;
        var array = Array.CreateInstance(item, items.Count);
        int i = 0;
        foreach (var value in items)
            array.SetValue(value, i++);
        if (type.IsArray)
            return array;
        // The array goes in as one argument, the sequence to fill from, because its static type is
        // Array and not object[]. A HashSet merges repeats: 1, 1, 2 leaves two items.
        var list = type.GetGenericTypeDefinition() == typeof(HashSet<>) ? type : typeof(List<>).MakeGenericType(item);
        return Activator.CreateInstance(list, array)!;
    }
}

/// <summary>A class that can be written as text has a method "static T Parse(string text)", which tells in a
/// FormatException how to write it right.</summary>
internal static class Parsing
{
    /// <summary>
    /// A null is kept too, so a type without a parser is not searched again at each call.
    /// </summary>
    private static readonly ConcurrentDictionary<Type, Func<string, object>?> Known = new();

    internal static Func<string, object>? Of(Type type) => Known.GetOrAdd(type, Look);

    private static Func<string, object>? Look(Type type)
    {
        const BindingFlags Static = BindingFlags.Static | BindingFlags.Public;
        // Tried first because it takes a culture: "1.5" then reads the same on every machine.
        // Static methods of a base class are not found this way.
        if (type.GetMethod("Parse", Static, [typeof(string), typeof(IFormatProvider)]) is { } parse)
            return text => Call(parse, type, text, CultureInfo.InvariantCulture);
        if (type.GetMethod("Parse", Static, [typeof(string)]) is { } simple)
            return text => Call(simple, type, text);
        return null;
    }

    private static object Call(MethodInfo parse, Type type, params object[] arguments)
    {
        try
        {
            // Without this flag reflection would wrap the failure in a TargetInvocationException
            // and the filter below would miss it.
            return parse.Invoke(null, BindingFlags.DoNotWrapExceptions, null, arguments, null)!;
        }
        catch (Exception e) when (e is OverflowException || e is FormatException && type.IsPrimitive)
        {
            // For a byte, "300" overflows and gives: "300" is no whole number that fits here. A
            // FormatException from a type that is not primitive passes unchanged, since its own
            // text explains the right form.
            throw new FormatException(
                $"\"{arguments[0]}\" is no {(type == typeof(float) || type == typeof(double) ? "number" : "whole number")}{(e is OverflowException ? " that fits here" : "")}."
            );
        }
    }
}
