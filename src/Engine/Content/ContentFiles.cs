using System.Collections.Concurrent;
using System.Xml;
using System.Xml.Linq;

namespace Engine;

internal enum ContentKind
{
    /// <summary>A tree of objects, a settings asset or a record.</summary>
    Xml,
    Picture,
    Text,
}

/// <param name="Shown">As messages name it: "content/interface/Windows/Shop.xml".</param>
internal sealed record ContentFile(string FullPath, string Shown, string Path, ContentKind Kind)
{
    internal string Name => Path[(Path.LastIndexOf('/') + 1)..];

    internal Fault At(IXmlLineInfo place, string text) => new(Shown, place.LineNumber, place.LinePosition, text);

    internal Fault At(XmlException e) => new(Shown, e.LineNumber, e.LinePosition, e.Message);
}

/// <summary>What lies in the content folder. A path starts below the top folders, which only sort, and has no ending.</summary>
internal sealed class ContentFiles
{
    private readonly Dictionary<(ContentKind, string), ContentFile> _files = [];
    private readonly ConcurrentDictionary<string, Lazy<XDocument>> _read = new();

    internal string Folder { get; }
    internal List<Fault> Faults { get; } = [];
    internal IReadOnlyCollection<ContentFile> All => _files.Values;

    internal ContentFiles(string? folder)
    {
        Folder = "";
        if (folder == null)
            return;
        Folder = System.IO.Path.GetFullPath(folder);
        if (!Directory.Exists(Folder))
            throw new DirectoryNotFoundException($"The game's content is missing: there is no folder {Folder}.");
        var heirs = new List<ContentFile>();
        foreach (var top in Directory.GetDirectories(Folder).Order(StringComparer.Ordinal))
        foreach (var file in Directory.GetFiles(top, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
        {
            var path = System.IO.Path.ChangeExtension(System.IO.Path.GetRelativePath(top, file), null).Replace('\\', '/');
            if (System.IO.Path.GetFileName(file) == "folder.xml")
                heirs.Add(new(file, Show(file), System.IO.Path.GetDirectoryName(path)!.Replace('\\', '/'), ContentKind.Xml));
            else if (!System.IO.Path.GetFileName(file).StartsWith('.'))
                Add(new(file, Show(file), path, KindOf(file)));
        }
        var done = new HashSet<string>();
        foreach (var heir in heirs)
            Inherit(heir, heirs, done);
    }

    private void Add(ContentFile file)
    {
        if (!_files.TryAdd((file.Kind, file.Path), file))
            Faults.Add(new(file.Shown, 0, 0, $"Its path {file.Path} is taken by {_files[(file.Kind, file.Path)].Shown}."));
    }

    private string Show(string file) =>
        System.IO.Path.GetRelativePath(System.IO.Path.GetDirectoryName(Folder) ?? Folder, file).Replace('\\', '/');

    private static ContentKind KindOf(string file) =>
        System.IO.Path.GetExtension(file) switch
        {
            ".xml" => ContentKind.Xml,
            ".svg" => ContentKind.Picture,
            _ => ContentKind.Text,
        };

    /// <summary>A folder that says from="Airplane1" has everything that folder has and it has not itself.</summary>
    private void Inherit(ContentFile heir, List<ContentFile> heirs, HashSet<string> done)
    {
        if (!done.Add(heir.Path))
            return;
        XElement root;
        try
        {
            root = Read(heir).Root!;
        }
        catch (XmlException)
        {
            return; // told when the file is checked
        }
        var from = root.Attribute("from")?.Value ?? "";
        if (heirs.Find(h => h.Path == from) is { } before)
            Inherit(before, heirs, done);
        var inherited = _files.Values.Where(f => f.Path.StartsWith(from + "/", StringComparison.Ordinal)).ToArray();
        if (inherited.Length == 0)
            Faults.Add(Fault.At(root, $"There is no folder \"{from}\"{Spelling.Hint(from, Folders)}"));
        foreach (var file in inherited)
        {
            var path = heir.Path + file.Path[from.Length..];
            _files.TryAdd((file.Kind, path), file with { Path = path });
        }
    }

    private IEnumerable<string> Folders => _files.Values.Select(f => System.IO.Path.GetDirectoryName(f.Path)!).Distinct();

    internal ContentFile? Find(ContentKind kind, string path) => _files.GetValueOrDefault((kind, path));

    internal IEnumerable<ContentFile> In(string folder, ContentKind kind) =>
        _files
            .Values.Where(f => f.Kind == kind && f.Path.StartsWith(folder + "/", StringComparison.Ordinal))
            .OrderBy(f => f.Path, StringComparer.Ordinal);

    /// <summary>May be called on any thread. Fails with a message that names the place.</summary>
    internal XDocument Read(ContentFile file) =>
        _read
            .GetOrAdd(
                file.FullPath,
                static (_, file) =>
                    new(() =>
                    {
                        using var text = new StreamReader(file.FullPath);
                        var document = XDocument.Load(text, LoadOptions.SetLineInfo);
                        document.AddAnnotation(file);
                        return document;
                    }),
                file
            )
            .Value;

    /// <summary>Reads ahead what building it will need; for other threads.</summary>
    internal void Prepare(ContentFile file)
    {
        try
        {
            foreach (var from in Read(file).Descendants().Attributes("from"))
                if (Find(ContentKind.Xml, from.Value) is { } template && !_read.ContainsKey(template.FullPath))
                    Prepare(template);
        }
        catch (XmlException)
        {
            // told when it is built
        }
    }
}
