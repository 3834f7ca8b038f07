/*
 * Builds records, settings, lists and tables from XML elements. Read picks the form from the
 * field's type and the way the element is written, and hands plain text to the ValueReader. Fill
 * writes a template's content into a record first and the element's own after it, so the later one
 * wins. The two readers call each other: members filled through ValueReader may need Read again
 * for what is nested in them. Faults in single items and entries go through values.Try, one call
 * for each.
 */
using System.Collections;
using System.Xml.Linq;

namespace Engine;

/// <summary>Reads what needs room: records, settings, lists and tables.</summary>
internal sealed class RecordReader(Resources resources, ValueReader values)
{
    /// <summary>Marks the attribute that is the key of an entry in a table; anywhere else "key" is a field.</summary>
    private sealed class EntryKey;

    /// <summary>Small elements are fields, capital ones objects, components and records by class.</summary>
    internal static bool IsField(XElement element) => char.IsLower(element.Name.LocalName[0]);

    /// <param name="now">What the field has from its template: records and tables are changed, not replaced.</param>
    /// <param name="isEntry">The element's name is a key, not a class.</param>
    internal object? Read(Type type, XElement says, Standpoint from, object? now, bool isEntry = false)
    {
        // Tables and lists are tested before the name, because their children and attributes are
        // entries and not fields. A list written as bare text passes the second test and reaches
        // values.Read at the end.
        if (Collections.TableOf(type) is var (key, value))
            return ReadTable(key, value, says, from, now as IDictionary);
        if (Collections.ItemOf(type) is { } item && (says.HasElements || says.HasAttributes))
            return Collections.Make(type, ReadList(item, says, from));
        // A capital name chooses the class, except in a table entry, where a key such as "North"
        // may be capital too.
        if (!isEntry && !IsField(says))
            return ReadRecord(ClassCalled(says, type), says, from);
        // A lone capital child names the class of the value if it fits the field's type: with a
        // field weapon, <weapon><Gun/></weapon> gives a Gun. If no class fits, the child is left
        // to Fill as a list item.
        if (
            !says.HasAttributes
            && says.Elements().ToArray() is [var only]
            && !IsField(only)
            && resources.Classes.Find(only.Name.LocalName, type) is { } one
        )
            return ReadRecord(one, only, from); // of several classes, this one
        // An empty element is an empty text for a string, but for a record type it means a record
        // with nothing changed.
        bool isText = !says.HasElements && !says.HasAttributes && !(says.Value == "" && IsRecord(type));
        return isText ? values.Read(type, says.Value.Trim(), from) : ReadRecord(ClassOf(type, says), says, from, now);
    }

    private static bool IsRecord(Type type) =>
        type != typeof(string) && !ValueReader.IsNamed(type) && Collections.ItemOf(type) == null && Parsing.Of(type) == null;

    // ---- records

    /// <param name="now">Goes on if it is of the right class.</param>
    internal object ReadRecord(Type type, XElement says, Standpoint from, object? now = null)
    {
        // What the template gave is filled further in place, so fields that the element leaves out
        // keep their values. Null or an object of another class is replaced by a new record.
        var record = type.IsInstanceOfType(now) ? now! : AuthoredType.Of(type).Create();
        Fill(record, says, from);
        // Runs after Fill, so that the asset is enabled with its fields set. An asset with a file
        // of its own has its path before it is filled and is enabled by Resources.GetAsset.
        if (record is Asset { Path: "" } own)
            own.CallEnable(message => resources.Report(Fault.At(says, message)));
        return record;
    }

    private Type ClassCalled(XElement says, Type kind)
    {
        var name = says.Name.LocalName;
        return resources.Classes.Find(name, kind)
            ?? throw new FormatException(
                $"There is no {kind.Name} called {name}{Spelling.Hint(name, resources.Classes.Of(kind).Select(t => t.Name))}"
            );
    }

    /// <summary>The field's own class, unless its template is of a certain one.</summary>
    private Type ClassOf(Type type, XElement says) =>
        says.Attribute("from") is { } template && resources.FindXml(template) is { } file
            ? ClassCalled(resources.Files.Read(file).Root!, type)
            : type;

    /// <summary>First what its template says, then its own attributes and elements.</summary>
    internal void Fill(object record, XElement says, Standpoint from)
    {
        // The template must come first, or it would overwrite what the element says. Templates of
        // templates work by recursion: if A is from B and B from C, the order is C, B, A. Inside
        // stops a ring. The template gets an empty standpoint, so a "#" reference in it has no
        // object to start from.
        if (says.Attribute("from") is { } template && resources.FindXml(template) is { } file)
            resources.Inside(file, template, () => Fill(record, resources.Files.Read(file).Root!, default));
        var type = AuthoredType.Of(record.GetType());
        // Only an attribute marked by ReadTable is skipped as a key; an unmarked "key" is looked
        // up as a field.
        foreach (var attribute in says.Attributes())
            if (attribute.Name.LocalName is not "from" && attribute.Annotation<EntryKey>() == null)
                Fill(record, type, attribute, attribute.Name.LocalName, from);
        foreach (var element in says.Elements().Where(IsField))
            Fill(record, type, element, element.Name.LocalName, from);
        // Grouping gathers the items of one list even when others stand between them, so each list
        // is set once and whole. Elements that no list takes share the null group.
        foreach (var items in says.Elements().Where(e => !IsField(e)).GroupBy(e => ListFor(type, e.Name.LocalName)))
            FillList(record, items, from);
    }

    /// <summary>
    /// An unknown name is reported and not thrown, so the remaining fields are still read.
    /// </summary>
    private void Fill(object record, AuthoredType type, XObject says, string name, Standpoint from)
    {
        if (type.Find(name) is { } member)
            values.Fill(record, member, says, from);
        else
            resources.Report(Fault.At(says, type.Lacks(name)));
    }

    // ---- lists

    /// <summary>Capital elements of settings and records are items of the one list that is for their kind.</summary>
    private void FillList(object record, IGrouping<AuthoredMember?, XElement> items, Standpoint from)
    {
        if (items.Key is { } list)
        {
            // Replaces the whole list: items that came from the template are gone, unlike the
            // entries of a table.
            list.Set(record, Collections.Make(list.Type, ReadItems(Collections.ItemOf(list.Type)!, items, from)));
            return;
        }
        // No list takes these elements, so the hint draws on the classes that the record's lists
        // could hold.
        var kinds = AuthoredType.Of(record.GetType()).Members.Select(m => Collections.ItemOf(m.Type)).OfType<Type>();
        var names = kinds.SelectMany(resources.Classes.Of).Select(t => t.Name).ToArray();
        foreach (var item in items)
            resources.Report(
                Fault.At(item, $"{record.GetType().Name} holds no {item.Name.LocalName}{Spelling.Hint(item.Name.LocalName, names)}")
            );
    }

    /// <summary>
    /// If several lists could hold the class, the first in the order of Members gets the element.
    /// </summary>
    private AuthoredMember? ListFor(AuthoredType type, string item) =>
        type.Members.FirstOrDefault(m =>
            Collections.ItemOf(m.Type) is { IsPrimitive: false } kind && resources.Classes.Find(item, kind) != null
        );

    private List<object?> ReadList(Type item, XElement says, Standpoint from)
    {
        // a list of pairs whose first half is an enumeration can be written like a table
        var list = new List<object?>();
        // Fits items of exactly two members, the first an enumeration: Wood="5" Stone="2" becomes
        // two pairs, placed before those written as elements.
        if (says.HasAttributes && AuthoredType.Of(item).Members is [{ Type.IsEnum: true } first, var second])
            foreach (var attribute in says.Attributes())
                values.Try(
                    attribute,
                    "",
                    () =>
                    {
                        var pair = AuthoredType.Of(item).Create();
                        // An unknown name throws here, before the pair is added to the list.
                        first.Set(pair, PlainValues.Enumerated(first.Type, attribute.Name.LocalName));
                        values.Fill(pair, second, attribute, from);
                        list.Add(pair);
                    }
                );
        list.AddRange(ReadItems(item, says.Elements(), from));
        return list;
    }

    private List<object?> ReadItems(Type item, IEnumerable<XElement> elements, Standpoint from)
    {
        var items = new List<object?>();
        // Each element has its own Try, and Add runs only once Read has returned, so one that
        // throws leaves no item behind.
        foreach (var element in elements)
            values.Try(element, "", () => items.Add(Read(item, element, from, null)));
        return items;
    }

    private IDictionary ReadTable(Type key, Type value, XElement says, Standpoint from, IDictionary? now)
    {
        // A table from the template is changed in place and returned, so entries that are not
        // named here stay.
        var table = now ?? (IDictionary)Activator.CreateInstance(typeof(Dictionary<,>).MakeGenericType(key, value))!;
        foreach (var attribute in says.Attributes())
            values.Try(
                attribute,
                "",
                () => table[values.Read(key, attribute.Name.LocalName, from)!] = values.Read(value, attribute.Value, from)
            );
        // Elements come after attributes and overwrite by key, so an element wins over an
        // attribute with the same key.
        foreach (var element in says.Elements())
            values.Try(
                element,
                "",
                () =>
                {
                    var written = element.Attribute("key");
                    // The mark has to be there before Read below, or Fill would take the key for a
                    // field. The check keeps marks from piling up when the same element is read
                    // again.
                    if (written != null && written.Annotation<EntryKey>() == null)
                        written.AddAnnotation(new EntryKey());
                    var at = values.Read(key, written?.Value ?? element.Name.LocalName, from)!;
                    // The non-generic indexer gives null for a key that is not there yet, so a new
                    // entry starts afresh while an existing one is changed.
                    table[at] = Read(value, element, from, table[at], isEntry: true);
                }
            );
        return table;
    }
}
