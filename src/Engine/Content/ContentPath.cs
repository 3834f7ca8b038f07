using System.Text.RegularExpressions;

namespace Engine;

/// <summary>A path that code puts together. Kept in a static field, it is tried with all its keys when content is checked.</summary>
public abstract partial class ContentPath(string pattern)
{
    /// <summary>All that must exist.</summary>
    internal abstract IEnumerable<string> All { get; }
    internal abstract object? Find(string path);
    internal abstract Type Kind { get; }

    private protected string With(params ReadOnlySpan<object> keys)
    {
        var path = pattern;
        foreach (var key in keys)
            path = Hole().Replace(path, key.ToString()!, 1);
        return path;
    }

    public override string ToString() => pattern;

    [GeneratedRegex(@"\{\w*\}")]
    private static partial Regex Hole();
}

/// <summary>As in <c>new ContentPath&lt;eAirplaneType, AirplaneConfig&gt;("{airplane}/AirplaneConfig")</c>.</summary>
/// <param name="keys">Those that have one, if not all values do.</param>
public sealed class ContentPath<TKey, T>(string pattern, IEnumerable<TKey>? keys = null) : ContentPath(pattern)
    where TKey : struct, Enum
    where T : class
{
    public string Of(TKey key) => With(key);

    public T? Get(TKey key) => Game.Current.Resources.Get<T>(Of(key));

    internal override IEnumerable<string> All => (keys ?? Enum.GetValues<TKey>()).Select(Of);

    internal override object? Find(string path) => Game.Current.Resources.Get<T>(path);

    internal override Type Kind => typeof(T);
}
