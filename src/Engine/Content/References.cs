/*
 * Resolves "#" references to objects, or to components on them, while a tree is being read. Find
 * and FindAll cut the path out of the text, FindObject walks it step by step from the standpoint,
 * and Only insists on a single match at each step. Part then takes the wanted type from the object
 * made for the sketch.
 */
namespace Engine;

/// <summary>Finds what "#Name", "#Slot2/Glow" and "#Planes/*" mean.</summary>
internal static class References
{
    internal static object Find(string text, Type type, Standpoint from) => As(type, FindObject(text[1..], from), text);

    /// <summary>"#Planes/*": all children of Planes that have what is wanted; "#Planes/Slot*" only those called so.</summary>
    internal static IEnumerable<object?> FindAll(string text, Type type, Standpoint from)
    {
        int slash = text.LastIndexOf('/');
        if (slash < 0)
            throw new FormatException($"{text}: write whose children are meant, as in #Planes/*.");
        var parent = FindObject(text[1..slash], from);
        var start = text[(slash + 1)..^1];
        var found = parent
            .Children.Where(c => c.Name.StartsWith(start, StringComparison.Ordinal))
            .Select(c => Part(type, c))
            .OfType<object>()
            .ToArray();
        // Children without the type are dropped quietly, but finding none at all is an error, not
        // an empty list.
        return found.Length > 0 ? found : throw new FormatException($"{text}: no child of {parent.Path} has a {type.Name}.");
    }

    internal static TreeSketch FindObject(string path, Standpoint from)
    {
        if (from.At == null)
            throw new FormatException($"#{path}: a settings file has no objects to refer to.");
        var steps = path.Split('/');
        // Only the first step searches around the standpoint; each later one looks inside the
        // object just found.
        var found = Only(path, from.At.FindNearest(steps[0], from.Names!), from.At, from.Names!);
        foreach (var step in steps.Skip(1))
            found = Only(path, found.FindInside(step, from.Names!), found, from.Names!);
        return found;
    }

    private static TreeSketch Only(string path, List<TreeSketch> found, TreeSketch around, NameSpace names)
    {
        if (found.Count == 1)
            return found[0];
        if (found.Count > 1)
            throw new FormatException($"#{path} is not clear: {string.Join(" and ", found.Select(f => f.Path))} are equally near.");
        // Climbs to the object where this name space begins, or to the root, so that the hint can
        // draw on the names below it.
        var top = around;
        while (top.Parent != null && top.Inside != names)
            top = top.Parent;
        throw new FormatException($"There is no object #{path}{Spelling.Hint(path, top.NamesBelow(names))}");
    }

    private static object As(Type type, TreeSketch found, string text) =>
        Part(type, found) ?? throw new FormatException($"{text} ({found.Path}) has no {type.Name}.");

    /// <summary>
    /// Null means that the object lacks the type: As turns that into an error, FindAll filters it
    /// out.
    /// </summary>
    internal static object? Part(Type type, TreeSketch sketch) => type == typeof(SceneObject) ? sketch.Made : sketch.Made.Get(type);
}
