namespace Engine;

/// <summary>The game's content by path: what lies below the top folders of content/, without its ending.
/// What code asks for and is missing gives none.</summary>
public sealed partial class Resources
{
    private readonly Dictionary<string, object?> _trees = [],
        _assets = [];
    private readonly Dictionary<string, Sprite> _sprites = [];
    private readonly HashSet<Fault> _told = [];
    private Stack<ContentFile> _open = new(); // templates being read, each for the one before
    private readonly ValueReader _values;
    private readonly RecordReader _records;
    private readonly TreeReader _treeReader;

    internal Resources(IEnumerable<string> folders, Classes classes)
    {
        Files = new(folders);
        Classes = classes;
        _values = new(this);
        _records = _values.Records;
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

    /// <summary>There is a file of that kind; it is not read.</summary>
    public bool Has<T>(string path) => Files.Find(KindOf(typeof(T)), path) != null;

    /// <summary>All of that kind in a folder and below it, with their names. The folder "" is all content.</summary>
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
            await Game.Current.Background.Run(() => Prepare(file));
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
        AtHand = [];
        _told.Clear();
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
}
