/*
 * Turns the words after a command into the argument array for a method call. For walks the
 * parameters in order and asks Next for each value. Next goes by the look of the coming word: one
 * with '=' starts a record gathered from several words, another is a single value, parsed by the
 * game's resources or looked up in the game by an expression. All of them take words off one
 * shared queue, so an instance is used up by one call of For.
 */
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Pilot;

/// <summary>Makes values of the words behind "do". A record is written as its members, "GateId=1 NextAirplaneId=0";
/// something that the game has as the way to it, "@GatesModel.Gates[1]".</summary>
internal sealed class Arguments(Game game, IEnumerable<string> words)
{
    private const BindingFlags Open = BindingFlags.Instance | BindingFlags.Public | BindingFlags.IgnoreCase;

    private readonly Queue<string> _words = new(words);

    /// <summary>None when there are more words than it takes, or fewer.</summary>
    internal object?[]? For(ParameterInfo[] parameters)
    {
        // Out parameters keep null here and take no word; the called method fills them.
        var values = new object?[parameters.Length];
        foreach (var parameter in parameters)
        {
            if (_words.Count == 0 && !parameter.IsOptional && !parameter.IsOut)
                return null;
            if (!parameter.IsOut)
                values[parameter.Position] = _words.Count > 0 ? Next(parameter.ParameterType) : parameter.DefaultValue;
        }
        return _words.Count == 0 ? values : null;
    }

    /// <summary>
    /// The word is only peeked at here, so that Record still finds it in the queue. A string
    /// parameter takes its word whole, even with a '=' in it.
    /// </summary>
    private object? Next(Type type) => type != typeof(string) && _words.Peek().Contains('=') ? Record(type) : Value(type, _words.Dequeue());

    private object? Value(Type type, string word)
    {
        // For a string, '@' has no special meaning and goes to Parse like any other character.
        if (type == typeof(string) || !word.StartsWith('@'))
            return game.Resources.Parse(type, word);
        var found = Expression.Parse(word[1..]).Value(game);
        return found == null || type.IsInstanceOfType(found) ? found : throw new FormatException($"{word} is no {type.Name}.");
    }

    /// <summary>What its constructor takes goes there; the rest is set afterwards.</summary>
    private object Record(Type type)
    {
        var members = new Dictionary<string, string>(StringComparer.OrdinalIgnoreCase);
        // Ends at the first word without '=' or at a name already taken, which separates two
        // records in a row: of "GateId=1 GateId=2" the second word is left for the next parameter.
        // Only the first '=' splits, so a value may contain more of them.
        while (_words.TryPeek(out var word) && word.Split('=', 2) is [var name, var value] && members.TryAdd(name, value))
            _words.Dequeue();
        // A parameter that is named among the members counts 100, another costs 1. With members A
        // and B, a constructor (A, B) gets 200, (A, B, C) 199 and an empty one 0.
        var constructor = type.GetConstructors().MaxBy(c => c.GetParameters().Sum(p => members.ContainsKey(p.Name!) ? 100 : -1));
        // Take removes each member it uses, so the loop below sets only what the constructor did
        // not get. A type without public constructors starts as a blank instance.
        var record = constructor?.Invoke([.. constructor.GetParameters().Select(Take)]) ?? RuntimeHelpers.GetUninitializedObject(type);
        foreach (var (name, value) in members)
            Set(record, name, value);
        return record;

        object? Take(ParameterInfo parameter) =>
            members.Remove(parameter.Name!, out var value) ? Value(parameter.ParameterType, value)
            : parameter.IsOptional ? parameter.DefaultValue
            : null;
    }

    private void Set(object record, string name, string value)
    {
        // A field goes before a property of the same name. The record stays boxed as an object, so
        // setting members works for structs too.
        var type = record.GetType();
        if (type.GetField(name, Open) is { } field)
            field.SetValue(record, Value(field.FieldType, value));
        else if (type.GetProperty(name, Open) is { CanWrite: true } property)
            property.SetValue(record, Value(property.PropertyType, value));
        else
            throw new FormatException($"{type.Name} has no {name}.");
    }
}
