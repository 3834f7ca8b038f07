namespace Core.Utilities.Json;

using Newtonsoft.Json;

internal static class WholeJson
{
    /// <summary>The reader itself takes a text that was cut between two tokens for a whole one.</summary>
    /// <exception cref="JsonException">It is no JSON.</exception>
    internal static bool ReadsToItsEnd(this JsonReader reader)
    {
        int open = 0;
        while (reader.Read())
            open += reader.TokenType switch
            {
                JsonToken.StartObject or JsonToken.StartArray => 1,
                JsonToken.EndObject or JsonToken.EndArray => -1,
                _ => 0,
            };
        return open == 0;
    }
}
