/*
 * Walks a JSON text alongside the record type it will be read into, and reports misspelt fields,
 * unknown names and missing formulas. Check(JToken, Type) chooses by the serializer's contract:
 * lists and records lead back into it for their contents, and values are compared with the allowed
 * names. The contracts come from TableText, so the walk sees the fields under the names that the
 * serializer uses. Nothing is thrown or returned here; findings go only to the report action.
 */
using System.Text.RegularExpressions;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Newtonsoft.Json.Serialization;

namespace Pilot;

/// <summary>Holds a text against its record, and tells what the game would pass over in silence.</summary>
/// <param name="report">Told the place and what is wrong there.</param>
internal sealed class TableShape(Action<JToken, string> report)
{
    /// <summary>
    /// Prices may be asked in currencies or in warehouse resources, so the names of both count.
    /// </summary>
    private static readonly string[] Payments = [.. Enum.GetNames<CurrencyType>(), .. Enum.GetNames<eWarehouseResourceType>()];

    /// <summary>Fields that are texts in their records, but must name something.</summary>
    private static readonly Dictionary<(Type, string), string[]> Names = new()
    {
        [(typeof(RemoteBuildingPrice), "CurrencyType")] = Payments,
        [(typeof(RemoteUpgradePrice), "CurrencyType")] = Payments,
        [(typeof(FacilityUnlock), "Currency")] = Payments,
        [(typeof(RemoteUpgradeMap), "UpgradeMap")] = Enum.GetNames<eWarehouseResourceType>(),
        [(typeof(WarehouseItem), "ResourceType")] = Enum.GetNames<eWarehouseResourceType>(),
        [(typeof(WarehouseItem), "PurchaseType")] = Enum.GetNames<ePurchaseType>(),
        [(typeof(ScheduleItem), "Phase")] = Enum.GetNames<eFacilityType>(),
        [(typeof(RemoteLootBoxConfigItem), "AirplaneWhiteList")] = Enum.GetNames<eAirplaneType>(),
        [(typeof(ItemRewardDataParameter), "Type")] = Enum.GetNames<eMissionRewardParameter>(),
        [(typeof(MissionsListRow), "MissionType")] = ["", .. Enum.GetNames<eMissionType>()],
        [(typeof(MissionsListRow), "UnlockConditionOperator")] = ["", "AND", "OR"],
        [(typeof(UnlockCondition), "Type")] = ["", .. Enum.GetNames<eMissionUnlockConditionType>()],
        [(typeof(Item), "Operator")] = ["", "AND", "OR"],
    };

    /// <summary>
    /// The names, if given, take the place of the type's own enum names, and are handed down
    /// through lists, so that a list of texts is checked item by item.
    /// </summary>
    internal void Check(JToken token, Type type, string[]? names = null)
    {
        // A nullable enum has to be unwrapped first, or IsEnum would be false and its names would
        // go unchecked.
        type = Nullable.GetUnderlyingType(type) ?? type;
        switch (TableText.Contracts.ResolveContract(type), token)
        {
            case (JsonArrayContract list, JArray items):
                foreach (var item in items)
                    Check(item, list.CollectionItemType!, names);
                break;
            case (JsonObjectContract record, JObject fields):
                Check(fields, record);
                break;
            // A null value passes, and so does a value with neither an enum type nor a list of
            // names. Numbers are refused for enums, and the comparison heeds upper and lower case.
            case (_, JValue { Value: { } value }) when (names ?? (type.IsEnum ? Enum.GetNames(type) : null)) is { } known:
                if (value is not string name)
                    report(token, "must be a name in quotes.");
                else if (!known.Contains(name))
                    report(token, $"nothing is called \"{name}\"{Spelling.Hint(name, known)}");
                break;
        }
    }

    private void Check(JObject fields, JsonObjectContract record)
    {
        var known = record.Properties.Where(field => !field.Ignored).ToDictionary(field => field.PropertyName!);
        foreach (var written in fields.Properties())
        {
            // Removing each field as it is met leaves only the absent ones for the loop below, and
            // limits the spelling hint to names not yet used.
            if (!known.Remove(written.Name, out var field))
                report(written, $"{record.UnderlyingType.Name} has no field \"{written.Name}\"{Spelling.Hint(written.Name, known.Keys)}");
            else if (field.Converter is TryIntArray)
                CheckNumbers(written.Value);
            else
                Check(written.Value, field.PropertyType!, Names.GetValueOrDefault((field.DeclaringType!, written.Name)));
        }
        // Other fields may be left out without a word; only formulas must be written.
        foreach (var absent in known.Values)
            if (absent.PropertyType == typeof(FormulaType) || absent.PropertyType!.IsAssignableTo(typeof(RemoteFormulaData)))
                report(fields, $"{absent.PropertyName} is missing. Write the formula \"StaticA\" where nothing is meant.");
    }

    /// <summary>
    /// Accepts an empty text, "7" or "1, -2,3", with at most one space after a comma. Null, a list
    /// or a fraction is reported.
    /// </summary>
    private void CheckNumbers(JToken list)
    {
        if (list is not JValue { Value: { } text } || !Regex.IsMatch($"{text}", @"^(-?\d+(, ?-?\d+)*)?$"))
            report(list, "must be whole numbers in one text, as in \"1, 2, 3\".");
    }
}
