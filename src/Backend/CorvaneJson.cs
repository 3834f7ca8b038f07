namespace Core.CorvaneProvider;

/// <summary>Reads what the backend says. Dates stay the texts that they are, and half a text is no text.</summary>
public static class CorvaneJson
{
    /// <exception cref="JsonException">It is not what was expected.</exception>
    public static T? Read<T>(string json, params JsonConverter[] converters) =>
        JsonConvert.DeserializeObject<T>(
            json,
            new JsonSerializerSettings
            {
                DateParseHandling = DateParseHandling.None,
                NullValueHandling = NullValueHandling.Ignore,
                Converters = converters,
                ContractResolver = Core.Utilities.Json.PlainContracts.Shared,
            }
        );

    /// <summary>None, and perhaps a complaint, when it cannot be read.</summary>
    public static T? TryRead<T>(string json, Action<JsonException>? complain = null)
    {
        try
        {
            return Read<T>(json);
        }
        catch (JsonException e)
        {
            complain?.Invoke(e);
            return default;
        }
    }

    /// <summary>A text as it is, anything else as JSON.</summary>
    public static string? TextOf(object? content) => content as string ?? (content == null ? null : JsonConvert.SerializeObject(content));
}
