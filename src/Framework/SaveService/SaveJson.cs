namespace Core.SaveService;

using Core.Api.SaveService;
using Core.Utilities.Json;
using Core.Utilities.ObjectFormatter;
using Newtonsoft.Json;
using Newtonsoft.Json.Converters;
using Newtonsoft.Json.Linq;

/// <summary>Saves as JSON: compact, in an envelope that says which build wrote it.</summary>
internal static class SaveJson
{
    /// <summary>Kept, as making one costs more than writing a record.</summary>
    private static readonly JsonSerializer Plain = JsonSerializer.Create(Settings(false, new VersionConverter()));

    internal static void Write(LocalSaveData save, bool isExplicit, TextWriter text) =>
        (isExplicit ? JsonSerializer.Create(Settings(true, new VersionConverter())) : Plain).Serialize(text, save);

    internal static JsonSerializerSettings Settings(bool isExplicit, params JsonConverter[] converters) =>
        new()
        {
            Converters = converters,
            ContractResolver = PlainContracts.Shared,
            TypeNameHandling = isExplicit ? TypeNameHandling.All : TypeNameHandling.None,
            SerializationBinder = isExplicit ? new OwnTypes() : null,
            DateParseHandling = DateParseHandling.None, // texts stay as they were written
        };

    /// <summary>Reads a record that must fit exactly: a member that the type does not have is a failure.</summary>
    internal static bool TryParse<T>(string text, out T? result, JsonSerializerSettings settings)
    {
        if (typeof(T) == typeof(string))
        {
            result = (T)(object)text;
            return true;
        }
        bool isWhole = true;
        settings.MissingMemberHandling = MissingMemberHandling.Error;
        settings.Error = (_, e) => (isWhole, e.ErrorContext.Handled) = (false, true);
        try
        {
            result = JsonConvert.DeserializeObject<T>(text, settings);
        }
        catch (JsonException)
        {
            result = default;
            return false;
        }
        return isWhole;
    }

    /// <summary>The record out of its envelope. Members that its type does not have any more are left out.</summary>
    internal static T? Unpack<T>(LocalSaveData envelope, bool isExplicit)
    {
        if (envelope.Save is T same)
            return same; // read by its own name, or a plain value
        return envelope.Save is JObject or JArray && typeof(T) != typeof(string)
            ? Read<T>((JToken)envelope.Save, isExplicit)
            : ObjectFormatter.Cast<T>(envelope.Save);
    }

    private static T? Read<T>(JToken token, bool isExplicit)
    {
        try
        {
            return token.ToObject<T>(JsonSerializer.Create(Settings(isExplicit)));
        }
        catch (JsonException e)
        {
            Log.Warning($"A saved {typeof(T).Name} does not fit: {e.Message}");
            return default;
        }
    }

    /// <summary>Whether it is JSON from its first to its last letter. We write no control characters into texts, so one
    /// of those is damage, too.</summary>
    internal static bool IsWhole(string text)
    {
        if (text.AsSpan().Trim() is not ['{' or '[', ..] || text.AsSpan().IndexOfAnyInRange('\0', '\b') >= 0)
            return false;
        try
        {
            using var reader = new JsonTextReader(new StringReader(text)) { DateParseHandling = DateParseHandling.None };
            return reader.ReadsToItsEnd();
        }
        catch (JsonException)
        {
            return false;
        }
    }
}
