namespace TessalySDK;

using Platform.Ads;

/// <summary>Remembers an ad from the wish to show it until it appears: if both settings outlive the game, the ad has ended it.</summary>
public static class AcquisitionAdHandler
{
    private const string AD_CRASH_PREFS_NAME = "AttributionADData",
        AD_STARTED_TO_WATCH_PREFS_NAME = "ADStartedToWatch";

    private static Settings Settings => Game.Current.Settings;
    public static bool IsDataAvailable => Settings.Has(AD_CRASH_PREFS_NAME) && Settings.Has(AD_STARTED_TO_WATCH_PREFS_NAME);
    public static string AdUnit => GetItem(0);
    public static string CreativeId => GetItem(1);
    public static string Network => GetItem(2);
    public static string Revenue => GetItem(3);
    public static string Placement => GetItem(4);

    public static void HandleAdData(AdInfo ad) =>
        Settings.Set(
            AD_CRASH_PREFS_NAME,
            FormattableString.Invariant($"{ad.AdUnitIdentifier}|{ad.CreativeIdentifier}|{ad.NetworkName}|{ad.Revenue}|{ad.Placement}")
        );

    public static void HandleAdWatching() => Settings.Set(AD_STARTED_TO_WATCH_PREFS_NAME, 1);

    public static void DeleteAdData()
    {
        Settings.Delete(AD_CRASH_PREFS_NAME);
        Settings.Delete(AD_STARTED_TO_WATCH_PREFS_NAME);
    }

    public static string GetItem(int position) => Settings.GetText(AD_CRASH_PREFS_NAME).Split('|').ElementAtOrDefault(position) ?? "";
}

/// <summary>Lets receivers tell the events of developers from those of players.</summary>
public static class AttributionEventExtensions
{
    public const string AttributionDebugKey = "for_testing";

    public static bool ForTesting() =>
#if DEBUG
        true;
#else
        false;
#endif

    public static TextParameters AddDebugParam(this TextParameters parameters)
    {
        parameters.TryAdd(AttributionDebugKey, $"{ForTesting()}");
        return parameters;
    }
}

/// <summary>Where the attribution takes its postbacks.</summary>
public sealed class EndpointHandler : Asset
{
    public enum Endpoint
    {
        ATTRIBUTION,
    }

    [Authored]
    private Endpoint _endpoint;

    [Authored]
    private string[] _endpointURL = ["https://attribution.invalid/postback"];

    public string GetEndpointURL() => _endpointURL[(int)_endpoint];
}
