namespace Assets.Quillmoor.Scripts.RemoteConfigs;

using global::Core.Utilities.Json;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Newtonsoft.Json.Serialization;

/// <summary>Reads the text of one key. A misspelt name is forgiven and leaves a 0; a text that the game could not be
/// played with is refused as a whole.</summary>
public static class TableText
{
    public static readonly IContractResolver Contracts = PlainContracts.Shared;

    /// <summary>A null counts as not written, so that records keep their empty lists and parts.</summary>
    public static readonly JsonSerializerSettings Settings = new()
    {
        NullValueHandling = NullValueHandling.Ignore,
        ContractResolver = Contracts,
    };

    /// <param name="builtIn">What a text from outside is held against.</param>
    /// <exception cref="JsonException">Says why it is of no use.</exception>
    public static object Read(string text, IGenericDataConfigSetter record, string? builtIn = null)
    {
        var data = Parse(text, record.GenericType);
        if (data is object[] { Length: 0 } && record is not IMayBeEmpty)
            throw new JsonException("The list is empty.");
        if (builtIn == null)
            return data;
        var written = JToken.Parse(text);
        RefuseStrangeRows(written, record.GenericType.GetElementType() ?? record.GenericType);
        if (written.SelectTokens("$..[*]").FirstOrDefault(item => item.Type == JTokenType.Null) is { } gap)
            throw new JsonException($"{gap.Path} is null.");
        if (data is IRequiredRow[] rows)
            RefuseMissingRows(rows, (IRequiredRow[])Parse(builtIn, record.GenericType));
        return data;
    }

    private static object Parse(string text, Type type) =>
        JsonConvert.DeserializeObject(text, type, Settings) ?? throw new JsonException("The text is empty.");

    /// <summary>A row without a single known name belongs to another table.</summary>
    private static void RefuseStrangeRows(JToken written, Type rowType)
    {
        var known = ((JsonObjectContract)Contracts.ResolveContract(rowType)).Properties;
        foreach (var row in written as JArray ?? [written])
            if (row is not JObject fields || fields.Properties().All(field => known.GetClosestMatchProperty(field.Name) == null))
                throw new JsonException($"'{row.Path}' is no {rowType.Name}.");
    }

    private static void RefuseMissingRows(IRequiredRow[] rows, IRequiredRow[] required)
    {
        var subjects = rows.Select(row => row.Subject).ToList();
        if (required.FirstOrDefault(row => !subjects.Remove(row.Subject)) is { } missing)
            throw new JsonException($"A row is missing: {missing.Subject}.");
        if (rows.FirstOrDefault(row => !row.IsPlayable) is { } faulty)
            throw new JsonException($"A row lacks its numbers: {faulty.Subject}.");
        if (required.Any(row => row.IsOwnedAtStart) && !rows.Any(row => row.IsOwnedAtStart))
            throw new JsonException("A new player would own none of them.");
    }
}
