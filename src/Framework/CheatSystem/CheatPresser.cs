/*
 * Runs a menu entry from a path and text values, and returns what it shows as text. Press looks
 * the entry up with Find, answers drop-downs and sliders without values through their helper
 * entries, and runs the rest with the arguments that Complete fills in. The service's register is
 * read on each call, so a page must be registered before its entries can be pressed.
 */
namespace Core.CheatSystem;

using Core.Api.CheatSystem;

/// <summary>Presses entries by their names, for scripts and tests.</summary>
public sealed class CheatPresser(ICheatService service)
{
    /// <param name="path">A page, and the label or id of an entry: "Gameplay/Add Soft".</param>
    /// <param name="values">Those that are missing take their defaults.</param>
    /// <returns>What the entry shows, if anything.</returns>
    /// <exception cref="FormatException">Says what there is, or what is wrong with the values.</exception>
    public string? Press(string path, params string[] values)
    {
        var entry = Find(path, hasValues: values.Length > 0);
        switch (entry.MethodType)
        {
            // Without a value a slider is only read, not moved; with one it goes on to Execute
            // below.
            case CheatMethodTypes.Range when values.Length == 0:
                return CheatEntries.TextOf(entry.Helper(CheatMethodTypes.DataGetter)?.Execute());
            // The values are joined by spaces, so "Very" and "High" pick the option "Very High".
            case CheatMethodTypes.Dropdown:
                return Choose(entry, string.Join(' ', values));
        }
        // Runs before the result is put into words, so a toggle reports its state after the press.
        var result = entry.Execute(Complete(entry, values));
        return entry.MethodType switch
        {
            CheatMethodTypes.Toggle => entry.IsSwitchedOn() ? "on" : "off",
            CheatMethodTypes.Message => Log.Plain(((CheatMessageData)result!).Message).TrimEnd(),
            CheatMethodTypes.DataGetter or CheatMethodTypes.ImageGetter => CheatEntries.TextOf(result),
            _ => null,
        };
    }

    /// <summary>
    /// Splits at the first slash only: "Gameplay/Add/Soft" means the entry "Add/Soft" on the page
    /// "Gameplay". Without a slash the name is empty and matches nothing, so the exception lists
    /// the page's entries. False sorts before true in MinBy, so the first match whose need for
    /// inputs agrees with hasValues wins, or else the first match.
    /// </summary>
    private CheatMethodReference Find(string path, bool hasValues)
    {
        var (page, name) = path.Split('/', 2) is [var left, var right] ? (left, right) : (path, "");
        var pages = service.CheatGroupsRegister;
        if (!pages.Keys.Any(known => IsCalled(known.Name, page)))
            throw new FormatException($"There is no page \"{page}\"; there is {Listed(pages.Keys.Select(known => known.Name))}.");
        var entries = pages
            .Where(known => IsCalled(known.Key.Name, page))
            .SelectMany(known => known.Value)
            .SelectMany(group => group.CheatReferences.Shown())
            .ToList();
        // A slider and the number beside it may share their label.
        return entries
                .Where(entry => name != "" && (IsCalled(entry.Name, name) || IsCalled(entry.Id, name)))
                .MinBy(entry => entry.Inputs().Length > 0 != hasValues)
            ?? throw new FormatException(
                $"{page} has no entry \"{name}\"; it has {Listed(entries.Select(entry => entry.Name == "" ? entry.Id : entry.Name))}."
            );
    }

    private static string? Choose(CheatMethodReference entry, string option)
    {
        var options = entry.Options();
        if (option == "")
            return Listed(options);
        // The operation gets the option as the list spells it, not as it was typed.
        entry
            .Helper(CheatMethodTypes.Operation)
            ?.Execute(
                options.Find(known => IsCalled(known, option))
                    ?? throw new FormatException($"There is no \"{option}\"; there is {Listed(options)}.")
            );
        return null;
    }

    /// <summary>
    /// For the inputs amount and reason = "test", the value "5" gives "5", "test". No value throws,
    /// as amount has no default, and so do three values.
    /// </summary>
    private static object?[] Complete(CheatMethodReference entry, string[] values)
    {
        var inputs = entry.Inputs();
        if (values.Length > inputs.Length || inputs.Skip(values.Length).Any(input => !input.HasDefaultValue))
            throw new FormatException(
                $"{entry.Name} takes {(inputs.Length == 0 ? "no values" : Listed(inputs.Select(input => input.Name!)))}."
            );
        return [.. values, .. inputs.Skip(values.Length).Select(input => input.DefaultValue)];
    }

    private static string Trimmed(string label) => label.TrimEnd(' ', ':');

    private static bool IsCalled(string label, string name) => Trimmed(label).Equals(Trimmed(name), StringComparison.OrdinalIgnoreCase);

    private static string Listed(IEnumerable<string> names) => string.Join(", ", names.Select(name => $"\"{Trimmed(name)}\"").Distinct());
}
