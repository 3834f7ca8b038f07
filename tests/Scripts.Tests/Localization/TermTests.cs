/*
 * Gathers the terms without a text in one list, from the properties of ScriptLocalization's nested
 * types, the LocaleAttribute keys on enum fields and the airport keys. The only assertion comes
 * last, so a failure names all the gaps at once.
 */
namespace Quillmoor.Scripts;

using System.Reflection;
using Engine.Tests;
using Quillmoor.Scripts.Core;

public sealed class TermTests
{
    [Fact]
    public void Every_term_that_code_names_has_a_text()
    {
        using var test = new TestGame(start: Airline.Start);
        var named = typeof(ScriptLocalization).GetNestedTypes().SelectMany(t => t.GetProperties());
        var silent = named.Where(p => p.GetValue(null) == null).Select(p => p.Name).ToList();

        var values = typeof(ScriptLocalization).Assembly.GetTypes().Where(t => t.IsEnum).SelectMany(t => t.GetFields());
        foreach (var locale in values.Select(f => f.GetCustomAttribute<LocaleAttribute>()).OfType<LocaleAttribute>())
            silent.AddRange(locale.Keys.Where(key => test.Game.Texts.Find(key) == null));
        // Airports -1, 2 and 13 must give an empty key; the others from 0 to 12 must give keys
        // that have a text.
        for (int airport = -1; airport <= 13; airport++)
            foreach (var key in new[] { LocalizationModel.GetAirportNameKey(airport), LocalizationModel.GetAirportDescriptionKey(airport) })
                if (airport is -1 or 2 or 13 ? key != "" : test.Game.Texts.Find(key) == null)
                    silent.Add($"airport {airport}: {key}");

        Assert.Empty(silent);
    }
}
