using System.Globalization;
using System.Reflection;
using System.Xml;
using System.Xml.Linq;

namespace Engine;

/// <summary>The game's content by path: what lies below the top folders of content/, without its ending.
/// What code asks for and is missing gives none.</summary>
public sealed class Resources
{
    private readonly Dictionary<string, object?> _trees = [],
        _assets = [];
    private readonly Dictionary<string, Sprite> _sprites = [];
    private readonly HashSet<Fault> _told = [];
    private readonly ValueReader _values;
    private readonly TreeReader _treeReader;

    internal Resources(string? folder, Classes classes)
    {
        Files = new(folder);
        Classes = classes;
        _values = new(this);
        _treeReader = new(this, _values);
    }

    /// <summary>The classes that content may name.</summary>
    public Classes Classes { get; }

    internal ContentFiles Files { get; }
    internal Copier Copier { get; } = new();

    /// <summary>Told of every fault once; the log, unless somebody else listens.</summary>
    public Action<Fault> Tell { get; set; } = fault => Log.Error(fault.ToString());

    internal void Report(Fault fault)
    {
        if (_told.Add(fault))
            Tell(fault);
    }

    // ---- asked for by code

    /// <summary>A text, settings asset, template (or a component on its top object) or sprite, shared by all who ask.</summary>
    public T? Get<T>(string path)
        where T : class => (T?)Get(typeof(T), path);

    /// <summary>All of that kind in a folder and below it, with their names.</summary>
    public IEnumerable<(string Name, T Thing)> GetAll<T>(string folder)
        where T : class
    {
        foreach (var file in Files.In(folder, KindOf(typeof(T))))
            if (Get<T>(file.Path) is { } thing)
                yield return (file.Name, thing);
    }

    /// <summary>Reads in the background what it can; the rest in the frame in which it is ready.</summary>
    public async Task<T?> GetAsync<T>(string path)
        where T : class
    {
        if (Files.Find(KindOf(typeof(T)), path) is { Kind: ContentKind.Xml } file)
            await Game.Current.Background.Run(() => Files.Prepare(file));
        return Get<T>(path);
    }

    /// <summary>Settings of one's own to write into.</summary>
    public T? GetCopy<T>(string path)
        where T : Asset
    {
        if (Get<T>(path) is not { } shared)
            return null;
        var copy = Copier.Copy(shared);
        copy.CallEnable();
        return copy;
    }

    /// <summary>Forgets a shared asset: whoever asks next gets a fresh one.</summary>
    public void Release(Asset asset)
    {
        if (_assets.GetValueOrDefault(asset.Path) == asset)
            _assets.Remove(asset.Path);
        asset.IsAlive = false;
    }

    /// <summary>A sprite's file, for whoever draws it, on any thread. None when it is missing.</summary>
    public Stream? Open(Sprite sprite) => Files.Find(ContentKind.Picture, sprite.Path) is { } file ? File.OpenRead(file.FullPath) : null;

    /// <summary>For a restart: the game writes into its settings, so they are read anew.</summary>
    internal void Forget()
    {
        _assets.Clear();
        _trees.Clear();
    }

    private static ContentKind KindOf(Type type) =>
        type == typeof(string) ? ContentKind.Text
        : typeof(Picture).IsAssignableFrom(type) ? ContentKind.Picture
        : ContentKind.Xml;

    private object? Get(Type type, string path)
    {
        if (Files.Find(KindOf(type), path) is not { } file)
            return null;
        return KindOf(type) switch
        {
            ContentKind.Text => File.ReadAllText(file.FullPath),
            ContentKind.Picture => GetSprite(file),
            _ when typeof(Asset).IsAssignableFrom(type) => GetAsset(file, type),
            _ => GetTree(file) is { } tree
                ? type == typeof(SceneObject)
                    ? tree
                    : tree.Get(type)
                : null,
        };
    }

    /// <summary>A value as content files write it.</summary>
    /// <exception cref="FormatException">Says how to write it right.</exception>
    public object? Parse(Type type, string text) => _values.Read(type, text, default);

    // ---- named by content

    /// <summary>What a field names. A fault when it is missing.</summary>
    internal object? Refer(Type type, string path)
    {
        if (Get(type, path) is { } found)
            return found;
        var kind = KindOf(type);
        if (Files.Find(kind, path) != null)
            throw new FormatException($"{path} has no {type.Name}.");
        Missing(type.Name, path, kind, out var message);
        throw new FormatException(message);
    }

    private void Missing(string wanted, string path, ContentKind kind, out string message) =>
        message = $"There is no {wanted} {path}{Spelling.Hint(path, Files.All.Where(f => f.Kind == kind).Select(f => f.Path))}";

    internal ContentFile? FindXml(XAttribute template)
    {
        if (Files.Find(ContentKind.Xml, template.Value) is { } file)
            return file;
        Missing("template", template.Value, ContentKind.Xml, out var message);
        Report(Fault.At(template, message));
        return null;
    }

    private SceneObject? GetTree(ContentFile file)
    {
        if (!_trees.TryGetValue(file.Path, out var tree))
        {
            _trees[file.Path] = null;
            if (ReadRoot(file) is { } root && ClassOf(root) is { } type && ValueReader.IsPart(type))
                _treeReader.Read(file, made => _trees[file.Path] = made.FirstOrDefault());
            tree = _trees[file.Path];
        }
        return (SceneObject?)tree;
    }

    // ---- scenes

    /// <summary>The names in scenes/order.txt, one a line: the first line is scene 0.</summary>
    internal IReadOnlyList<string> SceneOrder =>
        Get<string>("order")?.Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries) ?? [];

    internal async Task<Func<IReadOnlyList<SceneObject>>> ReadScene(string name)
    {
        var file = Files.Find(ContentKind.Xml, name)
            ?? throw new FileNotFoundException($"There is no scene {name}{Spelling.Hint(name, SceneOrder)}");
        await Game.Current.Background.Run(() => Files.Prepare(file));
        var roots = ReadRoot(file) == null ? [] : _treeReader.Read(file); // still nowhere, while the old scene goes on
        await Game.Current.Background.Run(() => IShowsModels.Build(roots));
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
            _values.Inside(file, root, () => _values.ReadRecord(type, root, default, null));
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
                _values.Inside(file, root, () => _values.FillWithTemplate(asset, root, default));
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
}

/// <summary>Size and borders of a picture, from the first element of its file.</summary>
internal static class SpriteReader
{
    internal static Sprite Read(ContentFile file, Resources resources)
    {
        try
        {
            using var reader = XmlReader.Create(file.FullPath, new XmlReaderSettings { DtdProcessing = DtdProcessing.Ignore });
            reader.MoveToContent();
            var box = Numbers(reader.GetAttribute("viewBox"));
            float width = Length(reader.GetAttribute("width")) ?? (box.Length == 4 ? box[2] : 0),
                height = Length(reader.GetAttribute("height")) ?? (box.Length == 4 ? box[3] : 0);
            var border = Numbers(reader.GetAttribute("data-border"));
            if (width <= 0 || height <= 0)
                resources.Report(new(file.Shown, 1, 1, "The picture has no size: write width and height, or viewBox."));
            return new(file.Path, new(width, height), border.Length == 4 ? new(border) : new(border.FirstOrDefault()));
        }
        catch (XmlException e)
        {
            resources.Report(file.At(e));
            return new(file.Path, new(100), default);
        }
    }

    private static float[] Numbers(string? text) =>
        (text ?? "").Split([' ', ','], StringSplitOptions.RemoveEmptyEntries).Select(n => Length(n) ?? 0).ToArray();

    private static float? Length(string? text) =>
        float.TryParse(text?.Replace("px", ""), NumberStyles.Float, CultureInfo.InvariantCulture, out float length) ? length : null;
}
