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
    private readonly ConcurrentDictionary<string, bool> _prepared = new();

    internal List<Fault> Faults { get; } = [];
    internal IReadOnlyCollection<ContentFile> All => _files.Values;

    /// <param name="folders">A file of a later one covers that of the same path in an earlier one.</param>
    internal ContentFiles(IEnumerable<string> folders)
    {
        var heirs = new List<ContentFile>();
        foreach (var folder in folders)
            Gather(System.IO.Path.TrimEndingDirectorySeparator(System.IO.Path.GetFullPath(folder)), heirs);
        var done = new HashSet<string>();
        foreach (var heir in heirs)
            Inherit(heir, heirs, done);
    }

    private void Gather(string folder, List<ContentFile> heirs)
    {
        if (!Directory.Exists(folder))
            throw new DirectoryNotFoundException($"The game's content is missing: there is no folder {folder}.");
        var own = new HashSet<(ContentKind, string)>();
        foreach (var top in Directory.GetDirectories(folder).Order(StringComparer.Ordinal))
        foreach (var name in Directory.GetFiles(top, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
        {
            var path = System.IO.Path.ChangeExtension(Relative(top, name), null);
            var file = new ContentFile(name, Relative(System.IO.Path.GetDirectoryName(folder) ?? folder, name), path, KindOf(name));
            if (System.IO.Path.GetFileName(name) == "folder.xml")
                heirs.Insert(0, file with { Path = System.IO.Path.GetDirectoryName(path)!.Replace('\\', '/') }); // the later one is heard first
            else if (System.IO.Path.GetFileName(name) is ['.', ..] or "README.md")
                continue;
            else if (own.Add((file.Kind, path)))
                _files[(file.Kind, path)] = file;
            else
                Faults.Add(new(file.Shown, 0, 0, $"Its path {path} is taken by {_files[(file.Kind, path)].Shown}."));
        }
    }

    private static string Relative(string folder, string file) => file[folder.Length..].Replace('\\', '/').TrimStart('/');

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
            .Values.Where(f => f.Kind == kind && (folder == "" || f.Path.StartsWith(folder + "/", StringComparison.Ordinal)))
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

    /// <summary>Reads the file and all that it names, with the kinds of element in them; for other threads.</summary>
    internal void Prepare(ContentFile file, Action<XName> meet)
    {
        if (!_prepared.TryAdd(file.FullPath, true))
            return;
        try
        {
            foreach (var element in Read(file).Descendants())
            {
                meet(element.Name);
                for (var said = element.FirstAttribute; said != null; said = said.NextAttribute)
                    if (said.Name != "name" && Find(ContentKind.Xml, said.Value) is { } named)
                        Prepare(named, meet);
            }
        }
        catch (XmlException)
        {
            // told when it is built
        }
    }
}
