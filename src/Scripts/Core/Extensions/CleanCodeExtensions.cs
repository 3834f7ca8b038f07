namespace Quillmoor.Scripts.Core.Extensions;

/// <summary>Calls in a chain: each gives back what it was called on.</summary>
public static class CleanCodeExtensions
{
    public static T With<T>(this T obj, Action<T>? action) => obj.With(action, true);

    /// <summary>The condition is asked in any case.</summary>
    public static T With<T>(this T obj, Action<T>? action, Func<bool> when) => obj.With(action, when());

    public static T With<T>(this T obj, Action<T>? action, bool when)
    {
        if (when)
            action?.Invoke(obj);
        return obj;
    }

    public static IEnumerable<T>? ForEach<T>(this IEnumerable<T>? sequence, Action<T>? action)
    {
        foreach (var item in sequence ?? [])
            action?.Invoke(item);
        return sequence;
    }
}
