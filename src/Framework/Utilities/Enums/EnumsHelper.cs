namespace Core.Utilities.Enums;

using System.Collections.Concurrent;
using System.ComponentModel;
using System.Reflection;

public static class EnumsHelper
{
    private static readonly ConcurrentDictionary<(Enum Value, Type Kind), Attribute[]> Known = new();

    /// <summary>The value's description at that place, or its name.</summary>
    public static string ToDescription(this Enum value, int pos = 0) =>
        AttributeAt<DescriptionAttribute>(value, pos)?.Description ?? value.ToString();

    /// <summary>The value's attribute of that kind at that place. Read once: some are asked for in every frame.</summary>
    public static A? AttributeAt<A>(Enum value, int pos)
        where A : Attribute =>
        (A?)
            Known
                .GetOrAdd(
                    (value, typeof(A)),
                    static key => [.. key.Value.GetType().GetField(key.Value.ToString())?.GetCustomAttributes(key.Kind) ?? []]
                )
                .ElementAtOrDefault(pos);

    public static void ClearCache() => Known.Clear();
}
