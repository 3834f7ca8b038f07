/*
 * Turns text from content files into method calls that an event can make. BindingReader parts the
 * text, finds the object and a method that fits, reads the value if one is written, and gives the
 * event a Binding. When called, the Binding passes on that fixed value or else what the event
 * brings. Text that names no fitting method ends in a FormatException.
 */
using System.Reflection;

namespace Engine;

/// <summary>An event that content files can bind to methods.</summary>
internal interface IBindable
{
    IEnumerable<Binding> Bindings { get; }
    void Bind(Binding binding);
}

/// <summary>A method that a content file names, with a value of its own or with what the event brings.</summary>
internal sealed class Binding(object target, MethodInfo method, object?[]? own)
{
    internal void Call() => Call([]);

    internal void Call<T>(T value) => Call([value]);

    internal void Call<T1, T2>(T1 first, T2 second) => Call([first, second]);

    /// <summary>
    /// A target that is no longer alive is passed over in silence. A value from the file goes
    /// before those of the event. Of the latter the method gets as many as it takes: with two
    /// brought and one parameter, the first.
    /// </summary>
    private void Call(object?[] brought)
    {
        if (target is not ILiving { IsAlive: false })
            method.Invoke(target, BindingFlags.DoNotWrapExceptions, null, own ?? brought[..method.GetParameters().Length], null);
    }

    /// <summary>The same for a copy of the tree.</summary>
    internal Binding Moved(Func<object?, object?> twin) => new(twin(target)!, method, own?.Select(twin).ToArray());
}

/// <summary>Reads "#Window.Close", "#Shop.Buy(3)" or "#Panel.IsActive(true)"; several are parted by semicolons.</summary>
internal static class BindingReader
{
    private const BindingFlags Any = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    /// <summary>
    /// The type arguments of the event's class tell what it brings: a GameEvent&lt;Contact&gt;
    /// brings one Contact.
    /// </summary>
    internal static void Bind(IBindable happening, string text, Standpoint from, ValueReader values)
    {
        foreach (var one in text.Split(';', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
            happening.Bind(Read(happening.GetType().GetGenericArguments(), one, from, values));
    }

    private static Binding Read(Type[] brought, string text, Standpoint from, ValueReader values)
    {
        // In #Shop.Buy(3) the dot is at 5 and the bracket at 9, which gives the name Buy and the
        // value 3. The first dot counts, so a value such as 1.5 may hold another.
        int dot = text.IndexOf('.'),
            open = text.IndexOf('(');
        if (!text.StartsWith('#') || dot < 0 || open >= 0 && !text.EndsWith(')'))
            throw new FormatException($"\"{text}\" should name an object and its method, as in #Window.Close or #Shop.Buy(3).");
        var name = open < 0 ? text[(dot + 1)..] : text[(dot + 1)..open];
        var value = open < 0 ? null : text[(open + 1)..^1];
        var sketch = References.FindObject(text[1..dot], from);
        // The object itself comes last, so a fitting method of one of its components wins over its
        // own.
        var targets = sketch.Made.Components.Where(c => c is not Transform).Cast<object>().Append(sketch.Made).ToArray();
        var found = targets.SelectMany(t => Methods(t, name).Select(m => (Target: t, Method: m))).ToArray();
        if (found.Length == 0)
            throw new FormatException($"{sketch.Path} has no method {name}{Spelling.Hint(name, targets.SelectMany(Names))}");
        // The first that fits is taken: components in their order, and within each the derived
        // class before its base.
        var fitting = found.FirstOrDefault(f => Fits(f.Method, brought, value));
        if (fitting.Method == null)
            throw new FormatException(value == null ? $"{name} needs a value: write {name}(...)." : $"{name} does not take one value.");
        // The type of the parameter decides how the text is read. Empty brackets count as no
        // value, and null lets the event's values through.
        var own = string.IsNullOrEmpty(value) ? null : new[] { values.Read(fitting.Method.GetParameters()[0].ParameterType, value, from) };
        return new(fitting.Target, fitting.Method, own);
    }

    private static IEnumerable<MethodInfo> Methods(object target, string name)
    {
        // Goes up class by class because private methods of a base class are not listed for a
        // derived one. It stops before Component, whose methods cannot be named.
        for (Type? type = target.GetType(); type != null && type != typeof(Component) && type != typeof(object); type = type.BaseType)
        {
            foreach (var method in type.GetMethods(Any | BindingFlags.DeclaredOnly).Where(m => m.Name == name))
                yield return method;
            // A property is called through its setter, which is how IsActive(true) works.
            if (type.GetProperty(name, Any | BindingFlags.DeclaredOnly)?.SetMethod is { } set)
                yield return set;
        }
        // Of Component itself, only public properties can be set.
        if (target is Component && typeof(Component).GetProperty(name)?.SetMethod is { } common)
            yield return common;
    }

    private static IEnumerable<string> Names(object target) =>
        target
            .GetType()
            .GetMethods(BindingFlags.Instance | BindingFlags.Public)
            .Where(m => !m.IsSpecialName && m.DeclaringType != typeof(object))
            .Select(m => m.Name);

    /// <summary>Without a value the method takes nothing, or what the event brings.</summary>
    private static bool Fits(MethodInfo method, Type[] brought, string? value)
    {
        var wants = method.GetParameters();
        // Just the count is checked here; whether the text suits the parameter's type shows when
        // Read reads it.
        if (!string.IsNullOrEmpty(value))
            return wants.Length == 1;
        // Zip stops at the shorter list, so without the comparison of lengths a method that wants
        // more than the event brings would seem to fit.
        return wants.Length <= brought.Length && wants.Zip(brought).All(p => p.First.ParameterType.IsAssignableFrom(p.Second));
    }
}
