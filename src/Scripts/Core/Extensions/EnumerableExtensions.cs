namespace Quillmoor.Scripts.Core.Extensions;

using System.Collections;

/// <summary>Chance and order over sequences. What finds nothing gives the type's default instead of failing.
/// The draws belong to the rules of the game: where only a look depends on them, use <see cref="Game.LookChance"/>.</summary>
public static class EnumerableExtensions
{
    /// <summary>Any element; with exceptions, any of the different ones that are left.</summary>
    public static T? RandomElement<T>(this IEnumerable<T> enumerable, params T[] except)
    {
        var left = except.Length == 0 ? enumerable.ToList() : enumerable.Except(except.Where(e => e != null)).ToList();
        return left.RandomItem();
    }

    public static T? Random<T>(this IEnumerable<T>? list) => list.Random(Game.Current.Chance);

    public static T? Random<T>(this IEnumerable<T>? list, Chance rand) => list?.ToList() is { Count: > 0 } all ? rand.Of(all) : default;

    /// <summary>Takes the first match out of the list.</summary>
    public static T? Remove<T>(this List<T> list, Predicate<T> match)
    {
        int index = list.FindIndex(match);
        if (index < 0)
            return default;
        var found = list[index];
        list.RemoveAt(index);
        return found;
    }

    /// <summary>All elements in an order that chance decides anew whenever it is gone through.</summary>
    public static IEnumerable<T> Shuffle<T>(this IEnumerable<T> source)
    {
        var left = source.ToArray();
        for (int i = left.Length - 1; i >= 0; i--)
        {
            int j = Game.Current.Chance.Next(i + 1);
            yield return left[j];
            left[j] = left[i];
        }
    }

    /// <summary>Without those whose key came before.</summary>
    public static IEnumerable<T> DistinctBy<T, TKey>(this IEnumerable<T> source, Func<T, TKey> keySelector) =>
        Enumerable.DistinctBy(source, keySelector);

    /// <summary>What the enumerator still has; once only.</summary>
    public static IEnumerable<T> ToEnumerable<T>(this IEnumerator<T> enumerator)
    {
        while (enumerator.MoveNext())
            yield return enumerator.Current;
    }

    public static IEnumerator<T?> Cast<T>(this IEnumerator iterator)
    {
        while (iterator.MoveNext())
            yield return (T?)iterator.Current;
    }
}
