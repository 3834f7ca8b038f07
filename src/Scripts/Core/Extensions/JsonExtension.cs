/*
 * Wraps Newtonsoft.Json without settings of its own, so whatever JsonConvert.DefaultSettings holds
 * applies in both directions.
 */
namespace Quillmoor.Scripts.Core.Extensions;

using Newtonsoft.Json;

public static class JsonExtension
{
    public static string ToJson(this object? obj, bool isPretty = false) =>
        JsonConvert.SerializeObject(obj, isPretty ? Formatting.Indented : Formatting.None);

    public static T? FromJson<T>(this string json) => JsonConvert.DeserializeObject<T>(json);
}
