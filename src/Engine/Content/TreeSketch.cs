using System.Xml.Linq;

namespace Engine;

/// <summary>One use of one file: the names in it know each other, and nobody outside knows them.</summary>
internal sealed class NameSpace;

/// <summary>What one place in a file says about one object or component.</summary>
internal sealed record Saying(XObject Place, IReadOnlyList<(string Field, XObject Value)> Values, NameSpace Names)
{
    /// <summary>An element's attributes and small elements. Attributes with a dot are about other objects.</summary>
    internal Saying(XElement element, NameSpace names)
        : this(element, Read(element).ToArray(), names) { }

    private static IEnumerable<(string, XObject)> Read(XElement element)
    {
        foreach (var attribute in element.Attributes())
            if (attribute.Name.LocalName is not ("name" or "from") and var name && !name.Contains('.'))
                yield return (name, attribute);
        foreach (var field in element.Elements().Where(RecordReader.IsField))
            yield return (field.Name.LocalName, field);
    }
}

/// <summary>What one object will be: all that its file, and the templates it begins from, say about it.</summary>
internal sealed class TreeSketch(TreeSketch? parent, NameSpace names)
{
    internal readonly List<TreeSketch> Children = [];
    internal readonly List<PartSketch> Parts = [];
    internal readonly List<Saying> Sayings = [];
    private readonly List<(string, NameSpace)> _aliases = [];
    internal string Name = "";
    internal SceneObject Made = null!;

    internal TreeSketch? Parent { get; } = parent;

    /// <summary>The text that declares this object.</summary>
    internal NameSpace Names { get; } = names;

    /// <summary>The template that it is a copy of.</summary>
    internal NameSpace? Inside;

    internal string Path => Parent is { Name.Length: > 0 } ? $"{Parent.Path}/{Name}" : Name;

    /// <summary>This object, then all below it, level by level.</summary>
    private IEnumerable<List<TreeSketch>> Levels()
    {
        for (List<TreeSketch> level = [this]; level.Count > 0; level = level.SelectMany(s => s.Children).ToList())
            yield return level;
    }

    /// <summary>Its template knows it by the template's name, whatever it is called here.</summary>
    internal void Alias(string name, NameSpace names) => _aliases.Add((name, names));

    private bool IsCalled(string name, NameSpace names) =>
        _aliases.Contains((name, names)) || Name == name && (Names == names || !_aliases.Exists(alias => alias.Item2 == names));

    /// <summary>Of two objects, what a text of these names may say of the other one when it stands at this one.</summary>
    private bool Sees(NameSpace names, TreeSketch other) =>
        other.Names == names || other.Inside == names || other.Names == Inside || other.Names == Names;

    /// <summary>All that can be named from here, for messages.</summary>
    internal IEnumerable<string> NamesBelow(NameSpace names) =>
        Levels().SelectMany(l => l).Where(s => s.Name != "" && Sees(names, s)).Select(s => s.Name);

    internal IEnumerable<string> NamesInside(NameSpace names) => NamesBelow(names).Skip(1);

    /// <summary>For messages: says so if that name is below, but within a template, where it cannot be named from here.</summary>
    internal string? HiddenHint(string name, NameSpace names)
    {
        if (FindInside(name, names).Count > 0 || First(s => s != this && s.Name == name) is not [var hidden, ..])
            return null;
        for (var holder = hidden.Parent!; holder != this; holder = holder.Parent!)
            if (holder.Name != "" && Sees(names, holder))
                return $"; {name} lies in the template of {holder.Name} and is reached only through it";
        return null;
    }

    /// <summary>The nearest objects of that name below; several only if equally near.</summary>
    internal List<TreeSketch> FindInside(string name, NameSpace names) =>
        First(s => s != this && s.IsCalled(name, names) && Sees(names, s));

    /// <summary>Here and below, else from the parent, and so on up to the top of the file.</summary>
    internal List<TreeSketch> FindNearest(string name, NameSpace names)
    {
        var found = First(s => s.IsCalled(name, names) && Sees(names, s));
        for (var from = this; found.Count == 0 && from.Inside != names && from.Parent != null; )
        {
            from = from.Parent;
            found = from.First(s => s.IsCalled(name, names) && (s.Names == names || s.Inside == names));
        }
        return found;
    }

    private List<TreeSketch> First(Predicate<TreeSketch> fits)
    {
        foreach (var level in Levels())
            if (level.FindAll(fits) is { Count: > 0 } found)
                return found;
        return [];
    }
}

/// <summary>A component to be made.</summary>
internal sealed class PartSketch(Type type, NameSpace names)
{
    internal readonly List<Saying> Sayings = [];
    internal Type Type { get; } = type;
    internal NameSpace Names { get; } = names;
    internal Component Made = null!;
}
