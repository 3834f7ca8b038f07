namespace Quillmoor.Scripts.Core.Extensions;

/// <summary>Counters kept in maps, and their ends in the order in which entries were added.</summary>
public static class DictionaryExtensions
{
    /// <summary>Numbers things of a kind: called with 1 for each, it gives 0, 1, 2...</summary>
    public static int AddOrIncrement<TKey>(this IDictionary<TKey, int> dictionary, TKey key, int increment) =>
        dictionary[key] = dictionary.TryGetValue(key, out int count) ? count + increment : 0;

    /// <summary>Counts things of a kind: called with 1 for each, it leaves their number.</summary>
    public static void CheckAndIncrement<TKey>(this IDictionary<TKey, int> dictionary, TKey key, int increment) =>
        dictionary[key] = dictionary.TryGetValue(key, out int count) ? count + increment : increment;

    /// <summary>Takes a negative number. At 0 the key goes.</summary>
    public static void CheckAndDecrement<TKey>(this IDictionary<TKey, int> dictionary, TKey key, int increment)
    {
        if (!dictionary.TryGetValue(key, out int count))
            return;
        if (count + increment == 0)
            dictionary.Remove(key);
        else
            dictionary[key] = count + increment;
    }

    public static TKey FirstKeyByValue<TKey, TValue>(this IDictionary<TKey, TValue> dictionary, TValue value) =>
        Enumerable.First(dictionary, pair => EqualityComparer<TValue>.Default.Equals(pair.Value, value)).Key;

    public static KeyValuePair<TKey, TValue> FirstPair<TKey, TValue>(this IDictionary<TKey, TValue> dictionary) =>
        dictionary.FirstOrDefault();

    public static TKey? FirstKey<TKey, TValue>(this IDictionary<TKey, TValue> dictionary) => dictionary.FirstPair().Key;

    public static TValue? FirstValue<TKey, TValue>(this IDictionary<TKey, TValue> dictionary) => dictionary.FirstPair().Value;

    public static KeyValuePair<TKey, TValue> LastPair<TKey, TValue>(this IDictionary<TKey, TValue> dictionary) =>
        dictionary.LastOrDefault();

    public static TKey? LastKey<TKey, TValue>(this IDictionary<TKey, TValue> dictionary) => dictionary.LastPair().Key;

    public static TValue? LastValue<TKey, TValue>(this IDictionary<TKey, TValue> dictionary) => dictionary.LastPair().Value;

    /// <summary>The value whose key is nearest to the target; of two equally near ones the earlier entry.</summary>
    public static TValue? GetNearestElement<TValue>(this IDictionary<int, TValue>? dictionary, int targetIndex)
    {
        TValue? nearest = default;
        if (dictionary == null)
            return nearest;
        long least = long.MaxValue;
        foreach (var (key, value) in dictionary)
        {
            long distance = System.Math.Abs((long)key - targetIndex);
            if (distance < least)
                (least, nearest) = (distance, value);
        }
        return nearest;
    }
}
