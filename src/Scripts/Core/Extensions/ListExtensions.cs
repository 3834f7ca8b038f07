namespace Quillmoor.Scripts.Core.Extensions;

/// <summary>Ends and chance picks of lists. A missing or empty list gives the type's default.</summary>
public static class ListExtensions
{
    public static T? First<T>(this IList<T>? list) => list is { Count: > 0 } ? list[0] : default;

    public static T? Last<T>(this IList<T>? list) => list is { Count: > 0 } ? list[^1] : default;

    public static T? FirstAndRemove<T>(this IList<T>? list) => list.TakeOut(0);

    /// <summary>Of several equal elements the first one goes.</summary>
    public static T? LastAndRemove<T>(this IList<T>? list) => list.TakeOut((list?.Count ?? 0) - 1);

    public static int RandomIndex<T>(this IList<T>? list) => Game.Current.Chance.Next(list?.Count ?? 0);

    public static T? RandomItem<T>(this IList<T>? list) => list is { Count: > 0 } ? list[list.RandomIndex()] : default;

    /// <summary>Of several equal elements the first one goes.</summary>
    public static T? RandomItemAndRemove<T>(this IList<T>? list) => list.TakeOut(list.RandomIndex());

    public static void Shuffle(this IList<string> values)
    {
        for (int i = 0; i < values.Count; i++)
        {
            int j = Game.Current.Chance.Next(i, values.Count);
            (values[i], values[j]) = (values[j], values[i]);
        }
    }

    private static T? TakeOut<T>(this IList<T>? list, int index)
    {
        if (list is not { Count: > 0 })
            return default;
        var taken = list[index];
        list.Remove(taken);
        return taken;
    }
}
