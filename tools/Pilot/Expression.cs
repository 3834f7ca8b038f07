/*
 * Reads and changes values in the running game from a dotted text. Parse cuts the text into steps;
 * Root finds the object that the first step names, and Walk takes the remaining steps through Step
 * and Item by reflection. Call stops one step short, then sets a field or invokes a method or
 * setter under the last name. The way is followed anew on each call, so one Expression can be
 * asked again as the game changes. A way that breaks off throws PilotException, which TryValue and
 * Explain turn into an answer.
 */
using System.Collections;
using System.Globalization;
using System.Reflection;
using Container;

namespace Pilot;

/// <summary>"FleetModel.Airplanes[0].Level": a way through public members. It begins at something bound in the
/// container, which is never created for that; at an object's component, "#HUD/Cash.Label.Text"; or at Game.</summary>
internal sealed class Expression
{
    private readonly string _text;
    private readonly string[] _steps;

    private Expression(string text)
    {
        _text = text;
        // An index becomes a step of its own: "FleetModel.Airplanes[0].Level" gives FleetModel,
        // Airplanes, [0] and Level.
        _steps = text.Replace("[", ".[").Split('.');
    }

    internal static Expression Parse(string text) =>
        text == "" ? throw new PilotException("Say which value: FleetModel.Airplanes.Count") : new(text);

    internal object? Value(Game game) => Walk(Root(game), _steps.Skip(1));

    /// <summary>None, too, where the way breaks off, as before something exists.</summary>
    internal object? TryValue(Game game)
    {
        // Exceptions of other types, thrown by the game's own members, still reach the caller.
        try
        {
            return Value(game);
        }
        catch (PilotException)
        {
            return null;
        }
    }

    /// <summary>What it is, or why it is nothing.</summary>
    internal string Explain(Game game)
    {
        try
        {
            return $"it is {Show(Value(game))}";
        }
        catch (PilotException e)
        {
            return e.Message;
        }
    }

    /// <summary>Calls the method at the end of the way, or sets the property.</summary>
    internal object? Call(Game game, List<string> arguments)
    {
        // For FleetModel.Airplanes[0].Level the target is item 0 and the name is Level.
        var target = Walk(Root(game), _steps.Skip(1).SkipLast(1)) ?? throw new PilotException($"{_text} leads nowhere.");
        var name = _steps[^1];
        var type = target.GetType();
        if (arguments.Count == 1 && type.GetField(name) is { IsInitOnly: false } field)
        {
            field.SetValue(target, game.Resources.Parse(field.FieldType, arguments[0]));
            return null;
        }
        FormatException? misfit = null;
        // Overloads are tried in turn until one takes the values; null or a FormatException from
        // For moves on to the next. A property takes part through its setter, so Level matches
        // set_Level.
        foreach (var method in type.GetMethods().Where(m => m.Name == name || m.Name == $"set_{name}"))
        {
            object?[]? values = null;
            try
            {
                values = new Arguments(game, arguments).For(method.GetParameters());
            }
            catch (FormatException e)
            {
                misfit ??= e; // another method of that name may take it
            }
            if (values != null)
                return method.Invoke(target, BindingFlags.DoNotWrapExceptions, null, values, null);
        }
        // A value that could not be read is reported before the general message about names and
        // counts.
        throw (Exception?)misfit
            ?? new PilotException($"{type.Name} has no method {name} that takes {arguments.Count} values; it has {Members(type)}.");
    }

    private object Root(Game game)
    {
        var name = _steps[0];
        if (name == "Game")
            return game;
        if (name.StartsWith('#'))
            return Targets.Find(game, name[1..]);
        // Bindings without an instance are left out here, so looking creates nothing; they matter
        // again for the choice of message below.
        var bound = All().Where(b => b.Instance != null).ToArray();
        // The exact name of the bound type wins; failing that, FleetModel also matches IFleetModel
        // or an instance whose class is FleetModel. Distinct lets one object bound under two types
        // count once.
        var found = bound.Where(b => b.Type.Name == name).Select(b => b.Instance!).Distinct().ToArray();
        if (found.Length == 0)
            found = bound
                .Where(b => b.Type.Name == "I" + name || b.Instance!.GetType().Name == name)
                .Select(b => b.Instance!)
                .Distinct()
                .ToArray();
        return found.Length switch
        {
            1 => found[0],
            > 1 => throw new PilotException($"Several things are bound as {name}: {string.Join(", ", found.Select(f => f.GetType()))}."),
            _ when All().Any(b => b.Type.Name == name) => throw new PilotException(
                $"{name} is bound, but the game has not asked for it yet."
            ),
            _ => throw new PilotException($"Nothing is bound as {name}."),
        };
    }

    private static IEnumerable<(Type Type, object? Instance)> All() => Context.First?.InjectionBinder.Look() ?? [];

    /// <summary>The bound object of that kind, if there is one.</summary>
    internal static T? Bound<T>(Game game)
        where T : class =>
        All().Select(b => b.Instance).OfType<T>().FirstOrDefault() ?? game.Scenes.Active.Find<T>() ?? game.Scenes.Kept.Find<T>();

    /// <summary>
    /// Null is a valid end but not a valid middle: when Airplanes is null, FleetModel.Airplanes
    /// gives null, while FleetModel.Airplanes[0] breaks off before [0].
    /// </summary>
    private object? Walk(object? at, IEnumerable<string> steps)
    {
        foreach (var step in steps)
            at = Step(at ?? throw new PilotException($"{_text} breaks off before {step}: there is nothing."), step);
        return at;
    }

    /// <summary>
    /// The order settles clashes of names: a component, then a property, a field, and last a method
    /// without parameters, which runs when it is read.
    /// </summary>
    private static object? Step(object at, string step)
    {
        if (step.StartsWith('['))
            return Item(at, step[1..^1]);
        if (at is SceneObject thing && thing.Components.FirstOrDefault(c => c.GetType().Name == step) is { } part)
            return part;
        const BindingFlags Public = BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.FlattenHierarchy;
        var type = at.GetType();
        if (type.GetProperty(step, Public) is { } property)
            return property.GetValue(at);
        if (type.GetField(step, Public) is { } field)
            return field.GetValue(at);
        // Without the flag, reflection would wrap what the method throws in a
        // TargetInvocationException, and the catches for PilotException would miss it.
        if (type.GetMethod(step, Public, []) is { } method)
            return method.Invoke(at, BindingFlags.DoNotWrapExceptions, null, null, null);
        throw new PilotException($"{type.Name} has no {step}; it has {Members(type)}.");
    }

    private static object? Item(object of, string key)
    {
        // Keys are compared as Show writes them, so a number or an enum value is found by its
        // text.
        if (of is IDictionary table)
            foreach (DictionaryEntry entry in table)
                if (Show(entry.Key) == key)
                    return entry.Value;
        // As objects, even numbers have null for a default, so an index below 0 or past the end
        // differs from an item that is 0. An item that is null is reported as missing too.
        if (of is IEnumerable list && int.TryParse(key, out int number))
            return list.Cast<object?>().ElementAtOrDefault(number) ?? throw new PilotException($"There is no item {number}.");
        throw new PilotException($"There is no item {key}.");
    }

    /// <summary>
    /// Property accessors and what object itself declares are left out, and overloads appear once.
    /// </summary>
    private static string Members(Type type) =>
        string.Join(
            ", ",
            type.GetMembers(BindingFlags.Instance | BindingFlags.Public)
                .Where(m => m is PropertyInfo or FieldInfo or MethodInfo { IsSpecialName: false } && m.DeclaringType != typeof(object))
                .Select(m => m.Name)
                .Distinct()
                .Order()
        );

    /// <summary>
    /// The string case must precede the list case, since a string is also a sequence of characters.
    /// Numbers keep their point, as in 1.5, whatever the culture, and a list stops after 50 items.
    /// </summary>
    internal static string Show(object? value) =>
        value switch
        {
            null => "none",
            string text => text,
            bool yes => yes ? "true" : "false",
            IFormattable f => f.ToString(null, CultureInfo.InvariantCulture),
            IEnumerable list => "[" + string.Join(", ", list.Cast<object?>().Take(50).Select(Show)) + "]",
            _ => value.ToString() ?? "",
        };
}
