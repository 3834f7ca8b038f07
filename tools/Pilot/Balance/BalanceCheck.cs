using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Pilot;

/// <summary>Finds what is wrong in the built-in tables. The game itself forgives most of it, and plays on with a 0.</summary>
internal sealed partial class BalanceCheck
{
    private readonly List<string> _faults = [];
    private readonly IReadOnlyDictionary<string, RemoteDataContainer> _rows = new RemoteLoader().Configs;
    private readonly Dictionary<string, object> _read = [];

    /// <param name="textOf">The text of a key, if not the built-in one.</param>
    internal static List<string> Run(Func<string, string?>? textOf = null)
    {
        textOf ??= BuiltInText;
        var check = new BalanceCheck();
        foreach (var (key, row) in check._rows)
            if (textOf(key) is not { } text)
                check.Expect(
                    key,
                    row.DataParseConfig == null,
                    "is missing. If it follows from Airliners.json, \"pilot balance write\" writes it."
                );
            else if (row.DataParseConfig is IGenericDataConfigSetter record)
                check.Read(key, text, record);
        if (check._faults.Count > 0) // a misspelt name would be told once more for each thing that it leaves empty
            return check._faults;
        check.CheckBuildings();
        check.CheckAirplanes();
        check.CheckSuitcases();
        check.CheckMissions();
        check.CheckChapters();
        check.CheckShop(textOf);
        foreach (var (key, text) in Airliners.Load().Tables())
            check.Expect(
                key,
                JToken.DeepEquals(JToken.Parse(textOf(key)!), JToken.Parse(text)),
                "no longer follows from Airliners.json. Change that, and run \"pilot balance write\"."
            );
        return check._faults;
    }

    private void Read(string key, string text, IGenericDataConfigSetter record)
    {
        void Refused(LogLine line) => Expect(key, line.Level < LogLevel.Error, line.Text);
        Log.Written += Refused; // numbers that cannot be read
        try
        {
            new TableShape((at, fault) => _faults.Add($"{key}.json:{((IJsonLineInfo)at).LineNumber}  {at.Path}: {fault}")).Check(
                JToken.Parse(text),
                record.GenericType
            );
            _read[key] = TableText.Read(text, record);
        }
        catch (JsonException e)
        {
            Expect(key, false, e.Message);
        }
        finally
        {
            Log.Written -= Refused;
        }
    }

    private T[] Rows<T>(string key) => (T[])_read[key];

    private T Table<T>(string key) => (T)_rows[key].Config!;

    private void Expect(string key, bool holds, string otherwise)
    {
        if (!holds)
            _faults.Add($"{key}.json  {otherwise}");
    }

    /// <summary>Each of the things has one row, and there are no others.</summary>
    private void ExpectRows<T>(string key, IEnumerable<T> written, IEnumerable<T> things)
    {
        var rows = written.ToList();
        foreach (var thing in things)
            Expect(key, rows.Remove(thing), $"has no row for {thing}.");
        foreach (var row in rows)
            Expect(key, false, $"has a row too many: {row}.");
    }

    private void ExpectOnce<T>(string key, IEnumerable<T> ids) => ExpectRows(key, ids, ids.Distinct());

    private void ExpectKnown(string key, string who, IEnumerable<int> ids, string otherKey, IEnumerable<int> known)
    {
        foreach (int id in ids.Except(known))
            Expect(key, false, $"{who} names {id}, which is not in {otherKey}.");
    }

    /// <param name="steps">Its value follows from the one before, and not from the rank.</param>
    private void ExpectFormula(string key, string what, RemoteFormulaData formula, bool steps)
    {
        bool isStep = formula.Formula is FormulaType.RatioDecrease or FormulaType.RatioIncrease or FormulaType.LinearIncrease;
        var way = steps ? "steps from the value before" : "is reckoned at its rank";
        Expect(key, isStep == steps && formula.Formula != FormulaType.empty, $"{what} {way}: with {formula.Formula} it is always 1.");
    }
}
