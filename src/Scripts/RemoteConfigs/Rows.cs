namespace Quillmoor.Scripts.Config;

internal static class Rows
{
    /// <summary>Of two rows with one key, the first counts.</summary>
    public static Dictionary<TKey, TValue> ToTable<TRow, TKey, TValue>(
        this IEnumerable<TRow> rows,
        Func<TRow, TKey> key,
        Func<TRow, TValue> value
    )
        where TKey : notnull => rows.DistinctBy(key).ToDictionary(key, value);

    /// <summary>Beyond an end it is the entry there; an empty list gives 0.</summary>
    public static T? AtLevel<T>(this List<T> list, int level) => list.Count == 0 ? default : list[Math.Clamp(level, 0, list.Count - 1)];
}
