namespace Core.Utilities.ObjectFormatter;

using System.Globalization;
using Newtonsoft.Json;

/// <summary>Loosely typed values, as remote configuration and the backend send them, in the type that is needed.</summary>
public static class ObjectFormatter
{
    private static readonly CultureInfo CultureInfo = CultureInfo.CreateSpecificCulture("en-US");

    /// <summary>Never fails: what cannot be converted gives the type's default.</summary>
    /// <param name="debugging">Log why it could not be converted.</param>
    public static T? Cast<T>(object? value, bool debugging = true)
    {
        try
        {
            if (ToPlain(typeof(T), value) is { } plain)
                return (T)plain;
        }
        catch (Exception e)
        {
            Warn(e.Message);
        }
        try
        {
            return JsonConvert.DeserializeObject<T>(Convert.ToString(value, CultureInfo) ?? "");
        }
        catch (Exception e)
        {
            Warn(e.Message);
            if (debugging)
                Log.Warning($"Unsupported type of reflection {typeof(T).FullName}");
            return default;
        }

        void Warn(string message)
        {
            if (debugging)
                Log.Warning($"[Type Formatter] {message}");
        }
    }

    /// <summary>None for types that JSON describes.</summary>
    private static object? ToPlain(Type type, object? value) =>
        type == typeof(string) ? Convert.ToString(value, CultureInfo)
        : type == typeof(bool) ? Convert.ToBoolean(value, CultureInfo)
        : type == typeof(int) ? Convert.ToInt32(value, CultureInfo)
        : type == typeof(long) ? Convert.ToInt64(value, CultureInfo)
        : type == typeof(float) ? (float)Convert.ToDouble(value, CultureInfo)
        : null;
}
