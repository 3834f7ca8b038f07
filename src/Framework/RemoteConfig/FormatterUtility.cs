namespace Core.RemoteConfig.Utilities;

using System.Net;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

public static class FormatterUtility
{
    /// <summary>JSON as people read it, also out of an address. Any other text stays as it is.</summary>
    public static string ToIndented(string text)
    {
        try
        {
            return JToken.Parse(WebUtility.UrlDecode(text)).ToString(Formatting.Indented);
        }
        catch (JsonException)
        {
            return text;
        }
    }
}
