using System.Reflection;
using System.Xml.Linq;

namespace Engine;

/// <summary>From where a value is written: references look around from there.</summary>
internal readonly record struct Standpoint(TreeSketch? At, NameSpace? Names);

/// <summary>Turns what content files say into values of a field's type.</summary>
internal sealed class ValueReader
{
    private readonly Resources _resources;

    internal ValueReader(Resources resources)
    {
        _resources = resources;
        Records = new(resources, this);
    }

    internal RecordReader Records { get; }

    /// <summary>Fills a field from an attribute or an element. What is wrong there is reported, and the rest goes on.</summary>
    internal void Fill(object thing, AuthoredMember member, XObject says, Standpoint from) =>
        Try(
            says,
            $"{member.Name}: ",
            () =>
            {
                if (member.IsEvent)
                    Bind(thing, member, Text(says), from);
                else
                    Set(thing, member, says, from);
            },
            standIn =>
            {
                if (member.CanWrite && member.Type.IsInstanceOfType(standIn))
                    member.Set(thing, standIn);
            }
        );

    private void Set(object thing, AuthoredMember member, XObject says, Standpoint from)
    {
        var value = says is XElement element
            ? Records.Read(member.Type, element, from, member.CanRead ? member.Get(thing) : null)
            : Read(member.Type, Text(says), from);
        if (!member.CanWrite)
            throw new FormatException("It can only be read.");
        member.Set(thing, value);
        if (value is string term && Game.Current.Texts.Misses(term))
            throw new FormatException($"There is no text {term[1..]}.");
    }

    private void Bind(object thing, AuthoredMember member, string text, Standpoint from)
    {
        if (member.Get(thing) is not IBindable happening)
            member.Set(thing, happening = (IBindable)AuthoredType.Of(member.Type).Create());
        BindingReader.Bind(happening, text, from, this);
    }

    internal static string Text(XObject says) => says is XAttribute attribute ? attribute.Value : ((XElement)says).Value.Trim();

    /// <summary>Whatever fails becomes a fault of that place, also in the property that is being set.</summary>
    internal void Try(XObject place, string what, Action read, Action<object>? useStandIn = null)
    {
        try
        {
            read();
        }
        catch (Exception e)
        {
            _resources.Report(Fault.At(place, what + (e is TargetInvocationException { InnerException: { } inner } ? inner : e).Message));
            if (e is MissingContentException { StandIn: { } standIn })
                useStandIn?.Invoke(standIn);
        }
    }

    /// <exception cref="FormatException">Says how to write it right.</exception>
    internal object? Read(Type type, string text, Standpoint from)
    {
        if (type == typeof(string))
            return text;
        if (text == "none" && (!type.IsValueType || Nullable.GetUnderlyingType(type) != null))
            return null;
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type == typeof(Type))
            return _resources.Classes.Find(text)
                ?? throw new FormatException($"There is no class {text}{Spelling.Hint(text, _resources.Classes.All.Select(t => t.Name))}");
        if (Collections.ItemOf(type) is { } item)
            return Collections.Make(type, Split(item, text).SelectMany(t => ReadItems(item, t, from)).ToArray());
        if (IsPart(type) && text.StartsWith('#'))
            return References.Find(text, type, from);
        return IsNamed(type) ? _resources.Refer(type, text) : PlainValues.Read(type, text);
    }

    private IEnumerable<object?> ReadItems(Type item, string text, Standpoint from) =>
        text.StartsWith('#') && text.EndsWith('*') ? References.FindAll(text, item, from) : [Read(item, text, from)];

    /// <summary>Items are parted by commas; by spaces where they have commas themselves.</summary>
    private static string[] Split(Type item, string text) =>
        text.Split(PlainValues.HasCommas(item) ? ' ' : ',', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);

    /// <summary>An object or something on one.</summary>
    internal static bool IsPart(Type type) =>
        typeof(Component).IsAssignableFrom(type) || type == typeof(SceneObject) || type.IsInterface && Collections.ItemOf(type) == null;

    /// <summary>Written as a path: it has a file of its own.</summary>
    internal static bool IsNamed(Type type) =>
        IsPart(type) || typeof(Asset).IsAssignableFrom(type) || typeof(Picture).IsAssignableFrom(type);
}
