using System.Xml.Linq;

namespace Engine;

/// <summary>Fills the objects of a tree that has been made: what files say, then what they leave to be found.</summary>
internal sealed class TreeFiller(Resources resources, ValueReader values)
{
    private readonly HashSet<(object, AuthoredMember)> _written = [];

    internal void Fill(TreeSketch top)
    {
        var all = Below(top).ToArray();
        foreach (var sketch in all)
            FillObject(sketch);
        foreach (var sketch in all)
        foreach (var part in sketch.Parts)
            FindRest(sketch, part);
        foreach (var sketch in all)
        foreach (var part in sketch.Parts)
            Collect(sketch, part);
    }

    private static IEnumerable<TreeSketch> Below(TreeSketch top) => top.Children.SelectMany(c => Below(c).Prepend(c));

    private void FillObject(TreeSketch sketch)
    {
        var thing = sketch.Made;
        thing.Layer = thing.Transform.Parent?.Object.Layer ?? 0;
        foreach (var part in sketch.Parts)
        foreach (var (says, names) in part.Layers)
            values.Fill(part.Made, says, new(sketch, names), m => _written.Add((part.Made, m)));
        foreach (var (says, names) in sketch.Layers)
            FillObject(sketch, says, names);
    }

    /// <summary>What an object's element says: about the object, its place, or a field of its only component that has it.</summary>
    private void FillObject(TreeSketch sketch, XElement says, NameSpace names)
    {
        var thing = sketch.Made;
        if (says.Attribute("active") is { } active)
            thing.IsActive = active.Value != "false";
        if (says.Attribute("layer") is { } layer)
            thing.Layer = int.TryParse(layer.Value, out int number) ? number : 0;
        var place = AuthoredType.Of(thing.Transform.GetType());
        foreach (var member in place.Members)
            if (says.Attribute(member.Name) is { } text)
                values.Fill(thing.Transform, member, text, new(sketch, names));
        foreach (var text in says.Attributes())
            if (!TreeReader.IsOfObject(text.Name.LocalName) && place.Find(text.Name.LocalName) == null)
                FillPart(sketch, text, text.Name.LocalName, names);
        foreach (var element in says.Elements().Where(ValueReader.IsField))
            FillPart(sketch, element, element.Name.LocalName, names);
    }

    private void FillPart(TreeSketch sketch, XObject says, string name, NameSpace names)
    {
        var fitting = sketch.Parts.Where(p => AuthoredType.Of(p.Type).Find(name) != null).ToArray();
        if (fitting is [var part])
            values.Fill(part.Made, AuthoredType.Of(part.Type).Find(name)!, says, new(sketch, names), m => _written.Add((part.Made, m)));
        else if (fitting.Length > 1)
            resources.Report(
                Fault.At(
                    says,
                    $"{string.Join(" and ", fitting.Select(p => p.Type.Name))} both have \"{name}\": write it in the element of the one you mean."
                )
            );
        else
            resources.Report(Fault.At(says, $"{sketch.Name} has no \"{name}\"{Spelling.Hint(name, Fields(sketch))}"));
    }

    private static IEnumerable<string> Fields(TreeSketch sketch) =>
        sketch
            .Parts.Select(p => p.Type)
            .Append(sketch.Made.Transform.GetType())
            .SelectMany(t => AuthoredType.Of(t).Members)
            .Select(m => m.Name)
            .Concat(["active", "layer"]);

    // ---- what was left out

    private void FindRest(TreeSketch sketch, PartSketch part)
    {
        foreach (var member in AuthoredType.Of(part.Type).Members)
        {
            if (!member.CanWrite || !member.CanRead || _written.Contains((part.Made, member)))
                continue;
            try
            {
                if (member.Mark is AttachPropertyAttribute marker)
                    marker.Fill(part.Made, member);
                else if (member.Get(part.Made) == null)
                    FindLeftOut(sketch, part, member);
            }
            catch (FormatException e)
            {
                resources.Report(Fault.At(PlaceOf(sketch, part), e.Message));
            }
        }
    }

    private void FindLeftOut(TreeSketch sketch, PartSketch part, AuthoredMember member)
    {
        bool isPart = ValueReader.IsPart(member.Type);
        var value = isPart ? FindCalled(sketch, part, member) : Empty(member);
        if (value != null)
            member.Set(part.Made, value);
        else if (!member.IsOptional)
            throw new FormatException(
                $"{part.Type.Name} needs {member.Name}=\"...\"" + (isPart ? $": {sketch.Path} has no {Called(member)} below." : ".")
            );
    }

    private static string Called(AuthoredMember member) => char.ToUpperInvariant(member.Name[0]) + member.Name[1..];

    /// <summary>The object below that is called like the field, or else the component of its type beside it.</summary>
    private static object? FindCalled(TreeSketch sketch, PartSketch part, AuthoredMember member)
    {
        var called = sketch.FindInside(Called(member), part.Names).Where(s => References.Part(member.Type, s) != null).ToArray();
        if (called.Length > 1)
            throw new FormatException(
                $"{part.Type.Name} needs {member.Name}=\"...\": {string.Join(" and ", called.Select(s => s.Path))} are equally near."
            );
        if (called is [var one])
            return References.Part(member.Type, one);
        return typeof(Transform).IsAssignableFrom(member.Type)
            ? null
            : sketch.Made.Parts.Find(p => p != part.Made && member.Type.IsInstanceOfType(p));
    }

    /// <summary>Texts, lists and records begin empty; pictures and settings must be named.</summary>
    private static object? Empty(AuthoredMember member)
    {
        var type = member.Type;
        if (member.IsOptional || typeof(Asset).IsAssignableFrom(type) || typeof(Picture).IsAssignableFrom(type) || Parsing.Of(type) != null)
            return null;
        if (type == typeof(string))
            return "";
        if (Collections.TableOf(type) is var (key, value))
            return Activator.CreateInstance(typeof(Dictionary<,>).MakeGenericType(key, value));
        return Collections.ItemOf(type) != null ? Collections.Make(type, [])
            : Classes.IsFinished(type) ? AuthoredType.Of(type).Create()
            : null;
    }

    private void Collect(TreeSketch sketch, PartSketch part)
    {
        try
        {
            part.Made.CallCollect();
        }
        catch (Exception e)
        {
            resources.Report(Fault.At(PlaceOf(sketch, part), $"{part.Type.Name} could not collect what it needs: {e.Message}"));
        }
    }

    private static XElement PlaceOf(TreeSketch sketch, PartSketch part) =>
        part.Layers.Count > 0 ? part.Layers[^1].Says : sketch.Layers[^1].Says;
}
