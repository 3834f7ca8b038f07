namespace Container;

/// <summary>Somebody asked for a type that nobody bound. Says who, and for whom in turn.</summary>
public sealed class MissingBindingException : Exception
{
    private readonly List<string> _chain = [];
    private readonly string _missing;

    internal MissingBindingException(Type wanted, Type? boundAs) =>
        _missing =
            $"Nothing is bound for {wanted.Spelled()}."
            + (boundAs == null ? "" : $" Its class is bound as {boundAs.Spelled()}: ask for that.");

    public override string Message => _chain.Count == 0 ? _missing : $"{_missing} Asked for by {string.Join(", for ", _chain)}.";

    internal void AddAsker(Type who, string member) => _chain.Add($"{who.Spelled()}.{member}");
}

public static class TypeSpelling
{
    /// <summary>A type's name as code spells it: InjectCommand&lt;ILogService&gt;.</summary>
    public static string Spelled(this Type type, bool full = false)
    {
        var name = full && type.Namespace != null ? $"{type.Namespace}.{type.Name}" : type.Name;
        int mark = name.IndexOf('`');
        return mark < 0 ? name : $"{name[..mark]}<{string.Join(", ", type.GetGenericArguments().Select(a => a.Spelled(full)))}>";
    }
}
