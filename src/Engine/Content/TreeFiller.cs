/*
 * Writes values into the objects and components that TreeReader has made, in three passes over the
 * whole tree. First come the values that files state, then FindRest looks for what is still null,
 * then each component's CallCollect runs. Stated values for components go through Write, which
 * notes them in _written and so tells the second pass what to leave alone. Each sketch below the
 * top must have its Made by then. A value that fails is reported at its place in the file, and
 * filling goes on.
 */
using System.Xml.Linq;

namespace Engine;

/// <summary>Fills the objects of a tree that has been made: what files say, then what they leave to be found.</summary>
internal sealed class TreeFiller(Resources resources, ValueReader values)
{
    /// <summary>
    /// Keyed by the component made as well as the member, so the same field on two components of
    /// one class counts separately.
    /// </summary>
    private readonly HashSet<(object, AuthoredMember)> _written = [];

    internal void Fill(TreeSketch top)
    {
        // Parents come before their children here, which the layers rely on. The top sketch is
        // left out: it only holds the roots and has no object.
        var all = Below(top).ToArray();
        foreach (var sketch in all)
            FillObject(sketch);
        foreach (var sketch in all)
        foreach (var part in sketch.Parts)
            FindRest(sketch, part);
        foreach (var sketch in all)
        foreach (var part in sketch.Parts)
            values.Try(PlaceOf(sketch, part), $"{part.Type.Name} cannot collect what it needs: ", part.Made.CallCollect);
    }

    private static IEnumerable<TreeSketch> Below(TreeSketch top) => top.Children.SelectMany(c => Below(c).Prepend(c));

    private void FillObject(TreeSketch sketch)
    {
        var thing = sketch.Made;
        // Begins with the parent's layer, already settled as the parent was filled before; a
        // "layer" of its own replaces it below. With layer 3 on the parent, a child that says
        // nothing gets 3; a root gets 0.
        thing.Layer = thing.Transform.Parent?.Object.Layer ?? 0;
        foreach (var part in sketch.Parts)
        foreach (var saying in part.Sayings)
        foreach (var (field, value) in saying.Values)
            if (AuthoredType.Of(part.Type).Find(field) is { } member)
                Write(part, member, value, new(sketch, saying.Names));
            else
                resources.Report(Fault.At(value, AuthoredType.Of(part.Type).Lacks(field)));
        // Runs after the components' own elements, so if both give the same field as a plain
        // attribute, the one on the object stays.
        foreach (var saying in sketch.Sayings)
            FillObject(sketch, saying, new(sketch, saying.Names));
    }

    /// <summary>Said about the object, its place, or a field of its only component that has it.</summary>
    private void FillObject(TreeSketch sketch, Saying saying, Standpoint from)
    {
        var thing = sketch.Made;
        var place = AuthoredType.Of(thing.Transform.GetType());
        foreach (var member in place.Members) // in their own order, whatever the order in the file
        foreach (var (field, value) in saying.Values)
            if (field == member.Name)
                values.Fill(thing.Transform, member, value, from);
        foreach (var (field, value) in saying.Values)
            if (field == "active")
                values.Try(value, "active: ", () => thing.IsActive = Plain<bool>(value));
            else if (field == "layer")
                values.Try(value, "layer: ", () => thing.Layer = Plain<int>(value));
            else if (place.Find(field) == null)
                FillPart(sketch, value, field, from);
    }

    private static T Plain<T>(XObject value) => (T)PlainValues.Read(typeof(T), ValueReader.Text(value));

    private void FillPart(TreeSketch sketch, XObject says, string name, Standpoint from)
    {
        var fitting = sketch.Parts.FindAll(p => AuthoredType.Of(p.Type).Find(name) != null);
        if (fitting is [var part])
            Write(part, AuthoredType.Of(part.Type).Find(name)!, says, from);
        else if (fitting.Count == 0)
            resources.Report(Fault.At(says, $"{sketch.Name} has no \"{name}\"{Spelling.Hint(name, Fields(sketch))}"));
        else
        {
            var owners = string.Join(" and ", fitting.Select(p => p.Type.Name));
            resources.Report(Fault.At(says, $"{owners} both have \"{name}\": write it in the element of the one you mean."));
        }
    }

    private void Write(PartSketch part, AuthoredMember member, XObject says, Standpoint from)
    {
        _written.Add((part.Made, member));
        values.Fill(part.Made, member, says, from);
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
            values.Try(
                PlaceOf(sketch, part),
                "",
                () =>
                {
                    // A marked field is filled whatever it holds; others only while null, so an
                    // int, which is never null, keeps its value.
                    if (member.Mark is AttachPropertyAttribute marker)
                        marker.Fill(part.Made, member);
                    else if (member.Get(part.Made) == null)
                        FindLeftOut(sketch, part, member);
                }
            );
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
                $"{part.Type.Name} needs {member.Name}=\"...\""
                    + (isPart ? $": {sketch.Path} has no {Called(member)} below{WhyNot(sketch, part, member)}." : ".")
            );
    }

    /// <summary>
    /// Tells a missing object from one that lacks the component: for a Label field "timer" the
    /// message can end in "Hud has no Timer below with a Label; Hud/Timer has none."
    /// </summary>
    private static string WhyNot(TreeSketch sketch, PartSketch part, AuthoredMember member) =>
        sketch.FindInside(Called(member), part.Names).FirstOrDefault() is { } namesake
            ? $" with a {member.Type.Name}; {namesake.Path} has none"
            : sketch.HiddenHint(Called(member), part.Names) ?? "";

    private static string Called(AuthoredMember member) => char.ToUpperInvariant(member.Name[0]) + member.Name[1..];

    /// <summary>The object below that is called like the field, or else the component of its type beside it.</summary>
    private static object? FindCalled(TreeSketch sketch, PartSketch part, AuthoredMember member)
    {
        // FindInside stops at the nearest level with that name, and only then is the type checked,
        // so a near namesake without the component hides a deeper one that has it.
        var called = sketch.FindInside(Called(member), part.Names).Where(s => References.Part(member.Type, s) != null).ToArray();
        if (called.Length > 1)
            throw new FormatException(
                $"{part.Type.Name} needs {member.Name}=\"...\": {string.Join(" and ", called.Select(s => s.Path))} are equally near."
            );
        if (called is [var one])
            return References.Part(member.Type, one);
        // A transform is found by name only. Other types take the first fitting component on the
        // same object, but not the asking one itself.
        return typeof(Transform).IsAssignableFrom(member.Type)
            ? null
            : sketch.Made.Parts.Find(p => p != part.Made && member.Type.IsInstanceOfType(p));
    }

    /// <summary>Texts, lists and records begin empty; pictures and settings must be named.</summary>
    private static object? Empty(AuthoredMember member)
    {
        // Null means that there is no empty value to begin with, and FindLeftOut then throws
        // unless the member is optional.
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

    /// <summary>
    /// The last saying is preferred, as it comes from the text that uses a template and not from
    /// the template. A component added only because another needs it has no sayings, so the
    /// object's serve; there is at least one, added by Take.
    /// </summary>
    private static XObject PlaceOf(TreeSketch sketch, PartSketch part) =>
        part.Sayings.Count > 0 ? part.Sayings[^1].Place : sketch.Sayings[^1].Place;
}
