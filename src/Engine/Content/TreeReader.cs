/*
 * Turns a content file into objects by way of TreeSketches. AddChild makes a sketch for each
 * object, Take adds what an element says, and Begin takes a template's root into the same sketch
 * before the element that uses it. Make then creates objects and components, and TreeFiller writes
 * their fields once they all exist. The order of Sayings carries the rule that the using text
 * overrides its template. An unknown component or name is reported and skipped.
 */
using System.Reflection;
using System.Xml.Linq;

namespace Engine;

/// <summary>Makes objects from files: first everything that is said about each object is gathered, through all
/// templates; then all objects and components are made; then they are filled, so that references find them.</summary>
internal sealed class TreeReader(Resources resources, ValueReader values)
{
    // ---- gathering

    /// <summary>The top objects of a file: one for a template, any number for a scene.</summary>
    internal IReadOnlyList<SceneObject> Read(ContentFile file, Action<IReadOnlyList<SceneObject>>? made = null)
    {
        // A nameless holder for the roots. It gets no object of its own, and its null Parent is
        // how Begin recognises a root.
        var top = new TreeSketch(null, new());
        var root = resources.Files.Read(file).Root!;
        resources.Begin(
            file,
            () =>
            {
                if (root.Name.LocalName == "Scene")
                    foreach (var element in root.Elements())
                        AddChild(top, element, top.Names);
                else
                    AddChild(top, root, top.Names, file);
            }
        );
        foreach (var child in top.Children)
            Make(child, flat: false);
        var roots = top.Children.Select(c => c.Made).ToArray();
        // The objects and components exist and are joined by now, but no field has been filled
        // from the file.
        made?.Invoke(roots);
        new TreeFiller(resources, values).Fill(top);
        return roots;
    }

    private void AddChild(TreeSketch parent, XElement says, NameSpace names, ContentFile? file = null)
    {
        var child = new TreeSketch(parent, names);
        parent.Children.Add(child);
        Take(child, says, names);
        // Without a name attribute, the file's name wins even over one that came from a template.
        // Other objects keep the template's, or else take the class name of their first component.
        if (file != null && says.Attribute("name") == null)
            child.Name = file.Name;
        if (child.Name == "")
            child.Name = child.Parts.FirstOrDefault()?.Type.Name ?? "Object";
    }

    /// <summary>One more text that has something to say about an object.</summary>
    private void Take(TreeSketch sketch, XElement says, NameSpace names)
    {
        // The template goes first: its sayings are then overwritten by this element's in filling,
        // and its objects are there for Change and dotted attributes to find.
        if (says.Attribute("from") is { } template)
            Begin(sketch, says, names, template);
        if (says.Name.LocalName != "Change" && says.Attribute("name") is { } name)
            sketch.Name = name.Value;
        sketch.Sayings.Add(new(says, names));
        if (says.Name.LocalName is not ("Object" or "Change") && ComponentCalled(says) is { } own)
            PartOf(sketch, own, 0, names);
        foreach (var element in says.Elements().Where(e => !RecordReader.IsField(e)))
            TakeElement(sketch, element, names);
        // Comes last so that children just added can be reached too.
        ReachInside(sketch, says, names);
    }

    /// <summary>Timer.text="00:24" is about the object Timer inside.</summary>
    private void ReachInside(TreeSketch sketch, XElement says, NameSpace names)
    {
        // The last step is the field and those before it are objects: Hud.Timer.text goes to Hud,
        // then to Timer within it, and leaves a saying about text there.
        foreach (var attribute in says.Attributes())
            if (attribute.Name.LocalName.Split('.') is [_, _, ..] steps && Inside(sketch, steps[..^1], names, attribute) is { } found)
                found.Sayings.Add(new(attribute, [(steps[^1], attribute)], names));
    }

    private TreeSketch? Inside(TreeSketch sketch, string[] steps, NameSpace names, XObject says)
    {
        var found = sketch;
        foreach (var step in steps)
        {
            // Each step needs exactly one match on the nearest level that has the name; none or
            // several is reported, and the caller skips what was said.
            if (found.FindInside(step, names) is not [var next])
            {
                string hint = found.HiddenHint(step, names) ?? Spelling.Hint(step, found.NamesInside(names));
                resources.Report(Fault.At(says, $"{found.Name} has no single object \"{step}\" inside{hint}"));
                return null;
            }
            found = next;
        }
        return found;
    }

    private void Begin(TreeSketch sketch, XElement says, NameSpace names, XAttribute template)
    {
        if (resources.FindXml(template) is not { } file)
        {
            // The rest of the element is still taken afterwards, so the object keeps its name,
            // components and children.
            PartOf(sketch, typeof(StandIn), 0, names);
            return;
        }
        // A file that begins from a template goes on with it: both know each other's names.
        var inner = sketch.Parent!.Parent == null && says.Parent == null ? names : sketch.Inside ??= new();
        // Only a fallback: a name on the template's root replaces it, and one on the using element
        // replaces both.
        if (sketch.Name == "")
            sketch.Name = file.Name;
        sketch.Alias(file.Name, inner);
        resources.Inside(file, template, () => Take(sketch, resources.Files.Read(file).Root!, inner));
    }

    private void TakeElement(TreeSketch sketch, XElement says, NameSpace names)
    {
        if (says.Name.LocalName == "Change")
            Change(sketch, says, names);
        else if (IsObject(says))
            AddChild(sketch, says, names);
        else if (ComponentCalled(says) is { } type)
        {
            // Elements of one class are matched by position: if the template has one Sound and
            // this text two, the first adds to the template's, and the second, number 1, makes a
            // new component.
            int number = says.ElementsBeforeSelf(says.Name).Count(e => !IsObject(e));
            PartOf(sketch, type, number, names).Sayings.Add(new(says, names));
            ReachInside(sketch, says, names);
        }
    }

    /// <summary>A component that has a name stands on an object of its own.</summary>
    private static bool IsObject(XElement says) =>
        says.Name.LocalName == "Object" || says.Attribute("name") != null || says.Attribute("from") != null;

    private Type? ComponentCalled(XElement says)
    {
        var name = says.Name.LocalName;
        try
        {
            if (resources.Classes.Find(name, typeof(Component)) is { } type && Classes.IsFinished(type))
                return type;
            resources.Report(
                Fault.At(says, $"There is no component {name}{Spelling.Hint(name, resources.Classes.Of<Component>().Select(t => t.Name))}")
            );
        }
        catch (AmbiguousMatchException e)
        {
            resources.Report(Fault.At(says, e.Message));
        }
        return null;
    }

    /// <summary>The component of that class that the object has already, or a new one.</summary>
    private static PartSketch PartOf(TreeSketch sketch, Type type, int number, NameSpace names)
    {
        var known = sketch.Parts.Where(p => p.Type == type).ElementAtOrDefault(number);
        if (known != null)
            return known;
        // Needed components are added first, so Make also creates them first. One of a derived
        // class will do. Transforms are not parts to add; a needed RectTransform is seen to by
        // IsFlat.
        var brought = AuthoredType.Of(type).Members.Where(m => m.Mark is AddComponentAttribute).Select(m => m.Type);
        foreach (var needed in RequiresAttribute.Of(type).Concat(brought))
            if (!typeof(Transform).IsAssignableFrom(needed) && !sketch.Parts.Exists(p => needed.IsAssignableFrom(p.Type)))
                PartOf(sketch, needed, 0, names);
        var part = new PartSketch(type, names);
        sketch.Parts.Add(part);
        return part;
    }

    /// <summary>Objects that the template has; several at once with commas between their names.</summary>
    private void Change(TreeSketch sketch, XElement says, NameSpace names)
    {
        // With name="Timer, Hud/Score" the same element is taken twice, for Timer and for Score
        // inside Hud.
        foreach (var path in (says.Attribute("name")?.Value ?? "").Split(',', StringSplitOptions.TrimEntries))
            if (Inside(sketch, path.Split('/'), names, says) is { } found)
                Take(found, says, names);
    }

    // ---- making

    private void Make(TreeSketch sketch, bool flat)
    {
        // Once an object is flat, everything below it is flat as well.
        flat |= IsFlat(sketch);
        sketch.Made = SceneObject.Nowhere(sketch.Name, flat);
        foreach (var part in sketch.Parts)
            values.Try(
                sketch.Sayings[0].Place,
                $"{part.Type.Name} cannot be made: ",
                () => sketch.Made.Attach(part.Made = (Component)AuthoredType.Of(part.Type).Create())
            );
        // A component that could not be created was reported above; it must go, because TreeFiller
        // uses Made of each part that is left.
        sketch.Parts.RemoveAll(static p => p.Made == null);
        foreach (var child in sketch.Children)
        {
            Make(child, flat);
            child.Made.Transform.Join(sketch.Made.Transform);
        }
    }

    /// <summary>Rectangles begin where something needs one or says what only a rectangle has.</summary>
    private static bool IsFlat(TreeSketch sketch) =>
        sketch.Parts.Exists(p => RequiresAttribute.Of(p.Type).Contains(typeof(RectTransform)))
        || sketch.Sayings.SelectMany(s => s.Values).Any(v => IsOfRectangle(sketch, v.Field));

    /// <summary>
    /// A field that a component of the object has too does not make the object flat, as it can be
    /// meant for that component.
    /// </summary>
    private static bool IsOfRectangle(TreeSketch sketch, string name) =>
        AuthoredType.Of(typeof(RectTransform)).Find(name) != null
        && AuthoredType.Of(typeof(Transform)).Find(name) == null
        && !sketch.Parts.Exists(p => AuthoredType.Of(p.Type).Find(name) != null);
}
