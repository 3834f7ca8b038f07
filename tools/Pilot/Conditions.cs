/*
 * Turns the words after until and expect into a Condition that can be asked again and again. Parse
 * works out how many words belong to the condition, takes a number after them as seconds, and
 * leaves the rest to One, which handles scenes, windows, objects and log texts itself and passes
 * all else to Value. Holds looks at the game anew at each call, so the same Condition can be asked
 * frame after frame.
 */
namespace Pilot;

/// <summary>Something that holds or not.</summary>
/// <param name="Explain">What is there instead, for messages.</param>
internal sealed record Condition(string Text, Func<bool> Holds, Func<string> Explain);

/// <summary>Reads "scene GlobalMap", "window ShopWindow", "object HUD/Shop", "log Saved", "FleetModel.Count >= 2"; "not" turns it round.</summary>
internal sealed class Conditions(Game game, Journal journal)
{
    /// <summary>
    /// These must stand as words of their own, since Parse compares them with the whole second
    /// word.
    /// </summary>
    private static readonly string[] Operators = ["=", "!=", "<", "<=", ">", ">=", "contains"];

    /// <param name="seconds">The number at its end, which belongs to "until".</param>
    internal Condition Parse(string text, out double? seconds)
    {
        var words = Words.Split(text);
        if (words.Count == 0)
            throw new PilotException("Say for what: a scene, window, object, log text, or a value like FleetModel.Airplanes.Count >= 2.");
        bool isTurned = words[0] == "not";
        if (isTurned)
            words.RemoveAt(0);
        // In "not FleetModel.Count >= 2 20" the "not" is gone by now, three words make the
        // condition, and the 20 left over becomes the seconds.
        int length =
            words.Count > 0 && words[0] is "scene" or "window" or "object" or "log" ? 2
            : words.Count > 1 && Operators.Contains(words[1]) ? 3
            : 1;
        // Also catches a "not" with nothing after it, where no words are left but one is needed.
        if (words.Count < length)
            throw new PilotException($"\"{text}\" breaks off.");
        seconds = words.Count > length && Words.IsNumber(words[length], out double limit) ? limit : null;
        if (words.Count > length + (seconds == null ? 0 : 1))
            throw new PilotException($"\"{string.Join(' ', words.Skip(length))}\" is too much; put texts with spaces in double quotes.");
        var condition = One(words[0], words.Skip(1).Take(length - 1).ToArray());
        // Only the text and the answer are turned round; Explain still tells what is there.
        return isTurned ? condition with { Text = "not " + condition.Text, Holds = () => !condition.Holds() } : condition;
    }

    private Condition One(string first, string[] rest) =>
        first switch
        {
            "scene" => new($"scene {rest[0]}", () => IsIn(rest[0]), () => $" (the scene is {game.Scenes.Active})"),
            "window" => new(
                $"window {rest[0]}",
                () => Expression.Bound<Quillmoor.Scripts.IWindowDoor>(game)?.IsOpen(rest[0]) ?? false,
                () => ""
            ),
            "object" => new($"object {rest[0]}", () => Targets.FindAll(game, rest[0]).Any(), () => ""),
            "log" => new($"log \"{rest[0]}\"", () => journal.Has(rest[0]), () => ""),
            _ => Value(first, rest),
        };

    /// <summary>
    /// A scene that is active while loading goes on does not count yet.
    /// </summary>
    private bool IsIn(string scene) => game.Scenes.Active.Name == scene && !game.Scenes.IsLoading;

    private Condition Value(string what, string[] rest)
    {
        var expression = Expression.Parse(what);
        Func<object?> value = () => expression.TryValue(game);
        // A value alone holds unless it is null or false, so 0 and an empty text hold as well.
        return new(
            string.Join(' ', rest.Prepend(what)),
            rest.Length == 0 ? () => value() is not (null or false) : () => Compare(value(), rest[0], rest[1]),
            () => " (" + expression.Explain(game) + ")"
        );
    }

    private static bool Compare(object? value, string how, string with)
    {
        // Numbers are compared as numbers, so 2 equals "2.0". Texts, enums and truth values are
        // left to the comparison by text below, even if they look like numbers.
        if (value is IConvertible and not string and not Enum and not bool && Words.IsNumber(with, out double number))
        {
            double is_ = Convert.ToDouble(value, System.Globalization.CultureInfo.InvariantCulture);
            return how switch
            {
                "=" => is_ == number,
                "!=" => is_ != number,
                "<" => is_ < number,
                "<=" => is_ <= number,
                ">" => is_ > number,
                ">=" => is_ >= number,
                _ => false,
            };
        }
        // The word none stands for null. Here <, > and contains are simply false, so until can go
        // on waiting for a value that is not there yet.
        if (value == null)
            return how == "=" && with == "none" || how == "!=" && with != "none";
        var text = Expression.Show(value);
        return how switch
        {
            "=" => text == with,
            "!=" => text != with,
            "contains" => text.Contains(with),
            _ => throw new PilotException($"{how} needs numbers, but it is {text}."),
        };
    }
}
