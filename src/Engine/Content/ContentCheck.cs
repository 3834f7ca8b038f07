/*
 * Goes through all content files, the scene order, the paths kept in static fields and the texts,
 * and gives back one sorted list of faults. While Run works, resources.Tell points at that list,
 * so the checks of single files only report to resources; the scene order and the paths add to the
 * list directly. The kind of a file decides which check it gets.
 */
using System.Reflection;
using System.Xml;
using Newtonsoft.Json;

namespace Engine;

/// <summary>Reads all content as the game would and names every fault.</summary>
public static class ContentCheck
{
    public static IReadOnlyList<Fault> Run(Game game)
    {
        var resources = game.Resources;
        var faults = new List<Fault>(resources.Files.Faults);
        var before = resources.Tell;
        // Must come before Forget and the checks, and is undone in the finally block, so that the
        // earlier listener returns even if a check throws.
        resources.Tell = faults.Add;
        resources.Forget(); // so that nothing has been told before
        try
        {
            foreach (var file in resources.Files.All)
                Check(file, resources);
            // A name in the order must equal the scene's path below its top folder, without
            // ending.
            foreach (var name in game.Scenes.Order)
                if (resources.Files.Find(ContentKind.Xml, name) == null)
                    faults.Add(new("content/scenes/order.txt", 0, 0, $"There is no scene {name}."));
            CheckPaths(resources, faults);
            faults.AddRange(game.Texts.Check());
        }
        finally
        {
            resources.Tell = before;
        }
        return faults.Distinct().OrderBy(f => f.File, StringComparer.Ordinal).ThenBy(f => f.Line).ThenBy(f => f.Column).ToArray();
    }

    private static void Check(ContentFile file, Resources resources)
    {
        // ContentKind.Text covers whatever is neither .xml nor .svg, so JSON has to be told by its
        // ending; other text files are not looked at here.
        if (file.Kind == ContentKind.Xml)
            CheckXml(file, resources);
        else if (file.Kind == ContentKind.Picture)
            CheckPicture(file, resources);
        else if (file.FullPath.EndsWith(".json"))
            CheckJson(file, resources);
    }

    private static void CheckXml(ContentFile file, Resources resources)
    {
        resources.Try(file);
        // The sound is asked only if there is no model or the model has no fault. These faults
        // carry no place of their own, so they are shown at the start of the file.
        if ((resources.Get<Model>(file.Path)?.FindFault() ?? resources.Get<AudioClip>(file.Path)?.FindFault()) is { } fault)
            resources.Report(new(file.Shown, 1, 1, fault));
        foreach (string mismatch in resources.Get<Asset>(file.Path)?.FindFaults() ?? [])
            resources.Report(new(file.Shown, 1, 1, mismatch));
    }

    private static void CheckPicture(ContentFile file, Resources resources)
    {
        SpriteReader.Read(file, resources);
        try
        {
            // The default settings refuse a DOCTYPE, which SVG files often have; Ignore skips over
            // it.
            using var reader = XmlReader.Create(file.FullPath, new() { DtdProcessing = DtdProcessing.Ignore });
            while (reader.Read())
                if (reader is { NodeType: XmlNodeType.Element, LocalName: "text" })
                    resources.Report(file.At((IXmlLineInfo)reader, "Text looks different on every machine: turn it into paths."));
        }
        catch (XmlException e)
        {
            resources.Report(file.At(e));
        }
    }

    private static void CheckJson(ContentFile file, Resources resources)
    {
        try
        {
            using var reader = new JsonTextReader(new StreamReader(file.FullPath));
            var names = new HashSet<string>();
            // Path holds the whole way to a property, such as "[0].name" and "[1].name", so one
            // set for the file finds repeats only within the same object.
            while (reader.Read())
                if (reader.TokenType == JsonToken.PropertyName && !names.Add(reader.Path))
                {
                    var message = $"{reader.Path} stands there more than once, and only the last counts.";
                    resources.Report(new(file.Shown, reader.LineNumber, reader.LinePosition, message));
                    // Passes over the value of the repeated property. If "a" stands there twice
                    // with an "x" inside, only the second "a" is told, not "a.x" as well.
                    reader.Skip();
                }
        }
        catch (JsonReaderException e)
        {
            resources.Report(new(file.Shown, e.LineNumber, e.LinePosition, e.Message));
        }
    }

    private static void CheckPaths(Resources resources, List<Fault> faults)
    {
        const BindingFlags Static = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        // Static fields of open generic classes have no value to read, so those classes are left
        // out.
        foreach (var type in resources.Classes.All.Where(t => !t.ContainsGenericParameters))
        foreach (var field in type.GetFields(Static).Where(f => typeof(ContentPath).IsAssignableFrom(f.FieldType)))
        {
            var path = (ContentPath)field.GetValue(null)!;
            // Find asks the resources of Game.Current, not those passed in, so the game being
            // checked must be the current one.
            foreach (var missing in path.All.Where(p => path.Find(p) == null))
                faults.Add(new("content", 0, 0, $"{type.Name} asks for the {path.Kind.Name} {missing} ({path}), which is missing."));
        }
    }
}
