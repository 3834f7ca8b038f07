using System.Collections.Concurrent;
using System.Reflection;
using System.Xml;
using System.Xml.Linq;

namespace Engine;

// What content itself names, and how files become things.
public sealed partial class Resources
{
    private readonly ConcurrentDictionary<XName, bool> _met = new();

    /// <summary>What a field names.</summary>
    /// <exception cref="MissingContentException">It does not exist.</exception>
    internal object? Refer(Type type, string path)
    {
        if (Get(type, path) is { } found)
            return found;
        var kind = KindOf(type);
        if (Files.Find(kind, path) != null)
            throw new FormatException($"{path} has no {type.Name}.");
        throw new MissingContentException(Missing(type.Name, path, kind), StandIn.For(type, path));
    }

    internal ContentFile? FindXml(XAttribute template)
    {
        var file = Files.Find(ContentKind.Xml, template.Value);
        if (file == null)
            Report(Fault.At(template, Missing("template", template.Value, ContentKind.Xml)));
        return file != null && ReadRoot(file) != null ? file : null;
    }

    private string Missing(string wanted, string path, ContentKind kind) =>
        $"There is no {wanted} {path}{Spelling.Hint(path, Files.All.Where(f => f.Kind == kind).Select(f => f.Path))}";

    private SceneObject? GetTree(ContentFile file)
    {
        if (!_trees.TryGetValue(file.Path, out var tree))
        {
            _trees[file.Path] = null;
            if (ReadRoot(file) is { Name.LocalName: not "Scene" } root && ClassOf(root) is { } type && ValueReader.IsPart(type))
                _treeReader.Read(file, made => _trees[file.Path] = made.FirstOrDefault());
            tree = _trees[file.Path];
        }
        return (SceneObject?)tree;
    }

    // ---- on other threads

    /// <summary>Does what can be done for a scene, template or asset before it is made, or for all in a folder. For other threads.</summary>
    public void ReadAhead(string path)
    {
        foreach (var file in Files.Find(ContentKind.Xml, path) is { } one ? [one] : Files.In(path, ContentKind.Xml))
            Prepare(file);
    }

    private void Prepare(ContentFile file) => Files.Prepare(file, Study);

    private void Study(XName element)
    {
        if (_met.TryAdd(element, true))
            foreach (var type in Classes.Named(element.LocalName).Where(Classes.IsFinished))
            {
                AuthoredType.Of(type);
                if (type.IsSubclassOf(typeof(Component)))
                    ComponentKind.Of(type);
            }
    }

    // ---- scenes

    /// <summary>The names in scenes/order.txt, one a line: the first line is scene 0.</summary>
    internal IReadOnlyList<string> SceneOrder =>
        Get<string>("order")?.Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries) ?? [];

    internal async Task<Func<IReadOnlyList<SceneObject>>> ReadScene(string name)
    {
        var file =
            Files.Find(ContentKind.Xml, name)
            ?? throw new FileNotFoundException($"There is no scene {name}{Spelling.Hint(name, SceneOrder)}");
        await Game.Current.Background.Run(() => Prepare(file));
        var roots = ReadRoot(file) == null ? [] : _treeReader.Read(file); // still nowhere, while the old scene goes on
        await BuildModelsOf(roots);
        return () => roots;
    }

    /// <summary>Reads a file as whatever it is, for the faults that come up.</summary>
    internal void Try(ContentFile file)
    {
        if (ReadRoot(file) is not { } root || ClassOf(root) is not { } type)
            return;
        if (root.Name.LocalName == "Scene")
            _treeReader.Read(file);
        else if (ValueReader.IsPart(type))
            GetTree(file);
        else if (typeof(Asset).IsAssignableFrom(type))
            GetAsset(file, type);
        else
            Begin(file, () => _records.ReadRecord(type, root, default));
    }

    private Asset? GetAsset(ContentFile file, Type type)
    {
        if (!_assets.TryGetValue(file.Path, out var known))
        {
            _assets[file.Path] = null;
            if (ReadRoot(file) is { } root && ClassOf(root) is { } found && typeof(Asset).IsAssignableFrom(found))
            {
                var asset = (Asset)AuthoredType.Of(found).Create();
                asset.Path = file.Path;
                _assets[file.Path] = known = asset; // so that others in a ring find it
                Begin(file, () => _records.Fill(asset, root, default));
                asset.CallEnable(message => Report(Fault.At(root, message)));
            }
        }
        return type.IsInstanceOfType(known) ? (Asset)known! : null;
    }

    /// <summary>What a file holds: objects, a component with its object, a settings asset or a record.</summary>
    internal Type? ClassOf(XElement root)
    {
        var name = root.Name.LocalName;
        if (name is "Object" or "Scene")
            return typeof(SceneObject);
        try
        {
            if ((Classes.Find(name, typeof(Component)) ?? Classes.Find(name, typeof(Asset)) ?? Classes.Find(name)) is { } type)
                return type;
            var known = Classes.Of<Component>().Concat(Classes.Of<Asset>()).Select(t => t.Name).Append("Object").Append("Scene");
            Report(Fault.At(root, $"There is no class {name}{Spelling.Hint(name, known)}"));
        }
        catch (AmbiguousMatchException e)
        {
            Report(Fault.At(root, e.Message));
        }
        return null;
    }

    private XElement? ReadRoot(ContentFile file)
    {
        try
        {
            return Files.Read(file).Root;
        }
        catch (XmlException e)
        {
            Report(file.At(e));
            return null;
        }
    }

    private Sprite GetSprite(ContentFile file)
    {
        if (!_sprites.TryGetValue(file.Path, out var sprite))
            _sprites[file.Path] = sprite = SpriteReader.Read(file, this);
        return sprite;
    }

    /// <summary>Reads a file for itself. That others refer to it meanwhile, and it to them, is no ring of templates.</summary>
    internal void Begin(ContentFile file, Action read)
    {
        var before = _open;
        _open = new([file]);
        try
        {
            _values.Try(Files.Read(file).Root!, "", read);
        }
        finally
        {
            _open = before;
        }
    }

    /// <summary>Reads a template for the file that is being read; one that comes to contain itself is a fault.</summary>
    internal void Inside(ContentFile template, XObject asked, Action read)
    {
        if (_open.Contains(template))
        {
            var ring = _open.Reverse().SkipWhile(f => f != template).Append(template).Select(f => f.Path);
            Report(Fault.At(asked, $"This template contains itself: {string.Join(" > ", ring)}."));
            return;
        }
        _open.Push(template);
        try
        {
            read();
        }
        finally
        {
            _open.Pop();
        }
    }
}
