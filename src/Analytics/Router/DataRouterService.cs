/*
 * Routes a named event to the platforms that the event list gives it, and shapes the payload for
 * each. The overload for IDataRouterPayload unpacks it into name, data and suffix for the other
 * one, which looks up the entry, picks the platform's overload by the payload's type and records
 * in the game's settings what may go out only once. ObjectToDictionaryConverter serves the
 * platforms that want flat text; each conversion has a walker of its own, so no pairs or visited
 * objects carry over.
 */
namespace Packages.DataRouter.Runtime;

using System.Collections;
using System.Reflection;

public interface IDataRouterPayload
{
    string GetEventName();
    string? GetSuffix();
    Dictionary<string, string>? ContextData { get; }
}

public sealed class DataRouterPayload(string name, Dictionary<string, string>? contextData, string? suffix) : IDataRouterPayload
{
    public string GetEventName() => name;

    public string? GetSuffix() => suffix;

    public Dictionary<string, string>? ContextData => contextData;
}

public interface IDataRouterService
{
    void SendEvent(IDataRouterPayload payload);
    void SendEvent(string eventName, object? payload, string? suffix);
}

/// <summary>Sends an event to the platforms that the list names for it; one that is not listed goes nowhere.</summary>
public sealed class DataRouterService(IAnalyticsEventGetPlatforms list) : IDataRouterService
{
    private const string K_Sent = "sent";

    public void SendEvent(IDataRouterPayload payload) => SendEvent(payload.GetEventName(), payload.ContextData, payload.GetSuffix());

    /// <param name="suffix">Part of the name that is sent: an event that goes out once does so once with each.</param>
    public void SendEvent(string eventName, object? payload, string? suffix)
    {
        // The list is asked for the bare name, the settings for the full one: "Level" with the
        // suffix "3" is looked up as "Level", but sent and marked as "Level3".
        string name = eventName + suffix;
        if (!list.TryGetEventConfig(eventName, out var entry) || (entry.SendOnce && Game.Current.Settings.Has(name)))
            return;
        // Filled by the first platform that wants flat text and shared with the later ones, so the
        // object is walked at most once for each event.
        Dictionary<string, string>? flat = null;
        foreach (var platform in entry.PlatformsToSend)
            if (payload is null or Dictionary<string, string>)
                platform.PlatformConfig.SendEvent(name, (Dictionary<string, string>?)payload);
            else if (platform.DeepConvertToStringDictionary)
                platform.PlatformConfig.SendEvent(name, flat ??= ObjectToDictionaryConverter.ConvertToDictionary(payload));
            else
                platform.PlatformConfig.SendEvent(name, payload);
        // Marked only after the loop: if a platform throws, the event stays unmarked and can be
        // sent again.
        if (entry.SendOnce)
            Game.Current.Settings.Set(name, K_Sent);
    }
}

/// <summary>Flattens an object into pairs like "seats[2].price" and "14". What it meets a second time is only marked.</summary>
public sealed class ObjectToDictionaryConverter
{
    private const BindingFlags Public = BindingFlags.Public | BindingFlags.Instance;
    private readonly Dictionary<string, string> _pairs = [];
    /// <summary>
    /// Compares by identity, so two separate objects with equal contents are both written out.
    /// </summary>
    private readonly HashSet<object> _converted = new(ReferenceEqualityComparer.Instance);

    private ObjectToDictionaryConverter() { }

    public static Dictionary<string, string> ConvertToDictionary(object obj)
    {
        ArgumentNullException.ThrowIfNull(obj);
        var walk = new ObjectToDictionaryConverter();
        walk.AddMembers("", obj);
        return walk._pairs;
    }

    private void AddMembers(string prefix, object owner)
    {
        // An object first met at seats[0] and again at seats[1] gives the pair
        // "seats[1].CyclicReferenceDetected" = "true". Stopping here also ends the recursion when
        // an object refers back to its owner.
        if (!_converted.Add(owner))
        {
            _pairs[prefix + "CyclicReferenceDetected"] = "true";
            return;
        }
        foreach (var field in owner.GetType().GetFields(Public))
            Add(prefix + field.Name, field.GetValue(owner));
        // Indexers are left out because GetValue has no argument to give them.
        foreach (var property in owner.GetType().GetProperties(Public).Where(p => p.CanRead && p.GetIndexParameters() is []))
            Add(prefix + property.Name, property.GetValue(owner));
    }

    private void Add(string key, object? value)
    {
        // Order matters here. A string is enumerable too and would otherwise be split into
        // characters, and a dictionary would be numbered by position instead of by its keys. A
        // struct becomes its own text in the current culture, unless it is enumerable. An empty
        // collection adds no pair.
        if (value is null or string or ValueType and not IEnumerable)
            _pairs[key] = value == null ? "null" : $"{value}";
        else if (value is IDictionary table)
            foreach (DictionaryEntry entry in table)
                Add($"{key}[{entry.Key}]", entry.Value);
        else if (value is IEnumerable items)
            foreach (var (index, item) in items.Cast<object?>().Index())
                Add($"{key}[{index}]", item);
        else
            AddMembers(key + ".", value);
    }
}
