using System.Collections;
using System.Globalization;
using System.Numerics;
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Xml.Linq;

namespace Engine;

/// <summary>From where a value is written: references look around from there.</summary>
internal readonly record struct Standpoint(TreeSketch? At, NameSpace? Names);

/// <summary>Turns what content files say into values of a field's type.</summary>
internal sealed class ValueReader(Resources resources)
{
    private static readonly CultureInfo Invariant = CultureInfo.InvariantCulture;
    private readonly Stack<ContentFile> _open = new();

    // ---- fields

    /// <summary>Fills what an element says: its attributes and its small elements.</summary>
    internal void Fill(object thing, XElement says, Standpoint from, Action<AuthoredMember>? written = null)
    {
        foreach (var attribute in says.Attributes())
            if (
                attribute.Name.LocalName is not ("from" or "name" or "key")
                || AuthoredType.Of(thing.GetType()).Find(attribute.Name.LocalName) != null
            )
                Fill(thing, attribute, attribute.Name.LocalName, from, written);
        foreach (var element in says.Elements().Where(IsField))
            Fill(thing, element, element.Name.LocalName, from, written);
        if (thing is not Component)
            FillLists(thing, says, from, written);
    }

    /// <summary>Capital elements of settings and records are items of the one list that is for their kind.</summary>
    private void FillLists(object thing, XElement says, Standpoint from, Action<AuthoredMember>? written)
    {
        foreach (var items in says.Elements().Where(e => !IsField(e)).GroupBy(e => ListFor(thing.GetType(), e.Name.LocalName)))
        {
            if (items.Key is { } list)
            {
                written?.Invoke(list);
                list.Set(thing, Collections.Make(list.Type, ReadItems(Collections.ItemOf(list.Type)!, items, from).ToArray()));
                continue;
            }
            var kinds = AuthoredType.Of(thing.GetType()).Members.Select(m => Collections.ItemOf(m.Type)).OfType<Type>();
            var names = kinds.SelectMany(resources.Classes.Of).Select(t => t.Name);
            foreach (var item in items)
                resources.Report(
                    Fault.At(item, $"{thing.GetType().Name} holds no {item.Name.LocalName}{Spelling.Hint(item.Name.LocalName, names)}")
                );
        }
    }

    private AuthoredMember? ListFor(Type type, string item) =>
        AuthoredType
            .Of(type)
            .Members.FirstOrDefault(m =>
                Collections.ItemOf(m.Type) is { IsPrimitive: false } kind && resources.Classes.Find(item, kind) != null
            );

    private void Fill(object thing, XObject says, string name, Standpoint from, Action<AuthoredMember>? written)
    {
        if (AuthoredType.Of(thing.GetType()).Find(name) is { } member)
            Fill(thing, member, says, from, written);
        else
            resources.Report(Fault.At(says, Unknown(thing.GetType(), name)));
    }

    internal static string Unknown(Type type, string name) =>
        $"{type.Name} has no field \"{name}\"{Spelling.Hint(name, AuthoredType.Of(type).Members.Select(m => m.Name))}";

    internal void Fill(object thing, AuthoredMember member, XObject says, Standpoint from, Action<AuthoredMember>? written = null)
    {
        written?.Invoke(member);
        try
        {
            if (typeof(IBindable).IsAssignableFrom(member.Type) && member.Get(thing) == null)
                member.Set(thing, AuthoredType.Of(member.Type).Create());
            var now = member.CanRead && says is XElement || typeof(IBindable).IsAssignableFrom(member.Type) ? member.Get(thing) : null;
            var value = says is XAttribute text ? Read(member.Type, text.Value, from, now) : Read(member.Type, (XElement)says, from, now);
            if (member.CanWrite && !(value == now && value is IBindable))
                member.Set(thing, value);
            if (value is string term && Game.Current.Texts.Misses(term))
                resources.Report(Fault.At(says, $"{member.Name}: There is no text {term[1..]}."));
        }
        catch (Exception e) // also of the property that is set
        {
            resources.Report(Fault.At(says, $"{member.Name}: {e.Message}"));
            if (e is MissingContentException { StandIn: { } standIn } && member.CanWrite && member.Type.IsInstanceOfType(standIn))
                member.Set(thing, standIn);
        }
    }

    /// <summary>Small elements are fields, capital ones objects, components and records by class.</summary>
    internal static bool IsField(XElement element) => char.IsLower(element.Name.LocalName[0]);

    // ---- values written as text

    internal object? Read(Type type, string text, Standpoint from, object? now = null)
    {
        if (type == typeof(string))
            return text;
        if (Nullable.GetUnderlyingType(type) is { } inner)
            return text == "none" ? null : Read(inner, text, from);
        if (now is IBindable happening)
        {
            BindingReader.Bind(happening, text, from, this);
            return now;
        }
        if (text == "none" && !type.IsValueType)
            return null;
        if (type.IsEnum)
            return ReadEnum(type, text);
        if (type == typeof(bool))
            return text switch
            {
                "true" => true,
                "false" => false,
                _ => throw new FormatException($"\"{text}\" is neither true nor false."),
            };
        if (Numbers(type, text) is { } numbers)
            return numbers;
        if (type == typeof(Type))
            return resources.Classes.Find(text)
                ?? throw new FormatException($"There is no class {text}{Spelling.Hint(text, resources.Classes.All.Select(t => t.Name))}");
        if (Collections.ItemOf(type) is { } item)
            return Collections.Make(type, Split(item, text).SelectMany(t => ReadItems(item, t, from)).ToArray());
        if (IsPart(type) && text.StartsWith('#'))
            return References.Find(text, type, from);
        if (IsPart(type) || typeof(Asset).IsAssignableFrom(type) || typeof(Picture).IsAssignableFrom(type))
            return resources.Refer(type, text);
        return Parsing.Of(type) is { } parse
            ? parse(text)
            : throw new FormatException($"A {type.Name} cannot be written as text. Give it an element of its own with its fields.");
    }

    /// <summary>An object or something on one.</summary>
    internal static bool IsPart(Type type) =>
        typeof(Component).IsAssignableFrom(type) || type == typeof(SceneObject) || type.IsInterface && Collections.ItemOf(type) == null;

    private IEnumerable<object?> ReadItems(Type item, string text, Standpoint from) =>
        text.StartsWith('#') && text.EndsWith('*') ? References.FindAll(text, item, from) : [Read(item, text, from)];

    /// <summary>Items are parted by commas; by spaces where they have commas themselves.</summary>
    private static string[] Split(Type item, string text)
    {
        bool hasCommas = item == typeof(Vector2) || item == typeof(Vector3) || item == typeof(Vector4) || item == typeof(Rect);
        return text.Split(hasCommas ? ' ' : ',', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
    }

    private static object ReadEnum(Type type, string text)
    {
        if (Enum.TryParse(type, text, out var value) && !char.IsAsciiDigit(text[0]) && text[0] != '-')
            return value;
        throw new FormatException($"{type.Name} has no \"{text}\"{Spelling.Hint(text, Enum.GetNames(type))}");
    }

    private static object? Numbers(Type type, string text)
    {
        if (type == typeof(Vector2))
            return Some(text, 2) is var v
                ? v.Length == 1
                    ? new Vector2(v[0])
                    : new Vector2(v[0], v[1])
                : null;
        if (type == typeof(Vector3))
            return Some(text, 3) is var v
                ? v.Length == 1
                    ? new Vector3(v[0])
                    : new Vector3(v[0], v[1], v.Length > 2 ? v[2] : 0)
                : null;
        if (type == typeof(Quaternion))
            return Some(text, 3) is { Length: 3 } v
                ? Angles.ToRotation(new(v))
                : throw new FormatException("Write three angles: \"0,90,0\".");
        if (type == typeof(Vector4))
            return Some(text, 4) is { Length: 1 or 4 } v
                ? v.Length == 1
                    ? new Vector4(v[0])
                    : new Vector4(v)
                : throw new FormatException("Write one or four numbers.");
        if (type == typeof(Rect))
            return Some(text, 4) is { Length: 4 } v
                ? new Rect(v[0], v[1], v[2], v[3])
                : throw new FormatException("Write four numbers: x, y, width, height.");
        return null;
    }

    private static float[] Some(string text, int most)
    {
        var numbers = text.Split(',')
            .Select(n =>
                float.TryParse(n, NumberStyles.Float, Invariant, out float v)
                    ? v
                    : throw new FormatException($"\"{text}\" should be numbers with commas between them.")
            )
            .ToArray();
        return numbers.Length <= most ? numbers : throw new FormatException($"\"{text}\" has more than {most} numbers.");
    }

    // ---- values that need room

    private object? Read(Type type, XElement says, Standpoint from, object? now)
    {
        if (!says.HasElements && !says.HasAttributes && (IsField(says) || !says.IsEmpty))
            return Read(type, says.Value.Trim(), from, now);
        if (Collections.TableOf(type) is var (key, value))
            return ReadTable(type, key, value, says, from, now);
        if (Collections.ItemOf(type) is { } item)
            return Collections.Make(type, ReadList(item, says, from).ToArray());
        return ReadRecord(type, says, from, now);
    }

    private IEnumerable<object?> ReadList(Type item, XElement says, Standpoint from)
    {
        // a list of pairs whose first half is an enumeration can be written like a table
        if (says.HasAttributes && AuthoredType.Of(item).Members is [{ Type.IsEnum: true } first, var second])
            foreach (var attribute in says.Attributes())
            {
                var pair = AuthoredType.Of(item).Create();
                first.Set(pair, ReadEnum(first.Type, attribute.Name.LocalName));
                Fill(pair, second, attribute, from);
                yield return pair;
            }
        foreach (var value in ReadItems(item, says.Elements(), from))
            yield return value;
    }

    private IEnumerable<object?> ReadItems(Type item, IEnumerable<XElement> elements, Standpoint from)
    {
        foreach (var element in elements)
        {
            object? value = null;
            try
            {
                value = Read(item, element, from, null);
            }
            catch (FormatException e)
            {
                resources.Report(Fault.At(element, e.Message));
                continue;
            }
            yield return value;
        }
    }

    private object ReadTable(Type type, Type key, Type value, XElement says, Standpoint from, object? now)
    {
        var table = now as IDictionary ?? (IDictionary)Activator.CreateInstance(typeof(Dictionary<,>).MakeGenericType(key, value))!;
        foreach (var attribute in says.Attributes())
            table[Read(key, attribute.Name.LocalName, from)!] = Read(value, attribute.Value, from);
        foreach (var element in says.Elements())
        {
            var name = element.Attribute("key")?.Value ?? element.Name.LocalName;
            table[Read(key, name, from)!] = Read(value, element, from, null);
        }
        return table;
    }

    /// <summary>A record: of the field's class, or of the one that a capital element or its template names.</summary>
    internal object ReadRecord(Type type, XElement says, Standpoint from, object? now)
    {
        var record = now ?? AuthoredType.Of(ClassOf(type, says)).Create();
        FillWithTemplate(record, says, from);
        return record;
    }

    private Type ClassOf(Type type, XElement says)
    {
        if (!IsField(says))
        {
            var name = says.Name.LocalName;
            return resources.Classes.Find(name, type)
                ?? throw new FormatException(
                    $"There is no {type.Name} called {name}{Spelling.Hint(name, resources.Classes.Of(type).Select(t => t.Name))}"
                );
        }
        return says.Attribute("from") is { } template && resources.FindXml(template) is { } file
            ? ClassOf(type, resources.Files.Read(file).Root!)
            : type;
    }

    internal void FillWithTemplate(object record, XElement says, Standpoint from)
    {
        if (says.Attribute("from") is { } template && resources.FindXml(template) is { } file)
            Inside(file, template, () => FillWithTemplate(record, resources.Files.Read(file).Root!, default));
        Fill(record, says, from);
    }

    /// <summary>Reads a template; one that comes to contain itself is a fault.</summary>
    internal void Inside(ContentFile file, XObject asked, Action read)
    {
        if (_open.Contains(file))
        {
            var ring = _open.Reverse().SkipWhile(f => f != file).Append(file).Select(f => f.Path);
            resources.Report(Fault.At(asked, $"This template contains itself: {string.Join(" > ", ring)}."));
            return;
        }
        _open.Push(file);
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
