/*
 * Holds the advertising ids of this device, each empty until its setter has stored something.
 * SetCorrectID asks the platform and passes the answer to SetAndroidIdentifier, while SetIDFA and
 * SetIDFV are called separately. GetAnalyticsParameter then hands out the stored advertising id,
 * but only with consent.
 */
namespace TessalySDK;

using Platform.Device;

/// <summary>The ids under which advertisers know this device.</summary>
public sealed class AdvertisingIdManager : Component
{
    public const string ZERO_IDENTIFIER = "00000000-0000-0000-0000-000000000000";
    public const string DEVICE_ID = "device_id";
    public const string AdsConsentKey = "tessalysdk_ads_consent";

    public DeviceAdvertisingId Device { get; } = new();
    public string IDFV { get; private set; } = "";
    public string AdvertisingId { get; private set; } = "";
    public string IDFA { get; private set; } = "";

    public static bool IsEmptyID(string? id) => id is null or "" or ZERO_IDENTIFIER;

    public static bool GetConsent() => Game.Current.Settings.GetInt(AdsConsentKey) == 1;

    public void SetIDFA(string? idfa)
    {
        // Null and empty input leave the stored id and the log untouched. The zero id gets one
        // step further: it is logged as empty, but does not replace an IDFA stored earlier.
        if (string.IsNullOrEmpty(idfa))
            return;
        TessalyLog.Info($"[Advertising] IDFA is {(IsEmptyID(idfa) ? "empty" : idfa)}");
        if (!IsEmptyID(idfa))
            IDFA = idfa;
    }

    /// <summary>Never fails: an id that cannot be read stays empty.</summary>
    public void SetCorrectID() => GetAdvertisingId(SetAndroidIdentifier);

    /// <summary>
    /// Any error text turns the answer into an empty id, so the callback needs no error handling of
    /// its own.
    /// </summary>
    public void GetAdvertisingId(Action<string> callback) => Device.Request((id, _, error) => callback(error == "" ? id : ""));

    public void SetAndroidIdentifier(string androidId)
    {
        AdvertisingId = androidId;
        TessalyLog.Info($"[Advertising] advertising_id has set {androidId}");
    }

    public void SetIDFV()
    {
        IDFV = DeviceFacts.UniqueId;
        TessalyLog.Info($"[Advertising] IDFV is {IDFV}");
    }

    /// <summary>Its value is empty without the consent to ads.</summary>
    public (string Key, string Value) GetAnalyticsParameter()
    {
        TessalyLog.Info($"[Advertising] Get android idvertising_id for analytics {AdvertisingId}");
        return (DEVICE_ID, GetConsent() && !IsEmptyID(AdvertisingId) ? AdvertisingId : "");
    }
}
