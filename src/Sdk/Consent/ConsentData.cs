namespace TessalySDK;

using System.Formats.Nrbf;

/// <summary>What the player has allowed each module, and under which law.</summary>
public sealed class ConsentData
{
    public const string GDPR_REGION_LAW = "GDPR",
        CCPA_REGION_LAW = "CCPA",
        ROTW_REGION_LAW = "NONE";

    /// <summary>Only how the last decision came about: in the popup, or as a change in the settings.</summary>
    public enum Status
    {
        UNKNOWN,
        OPTIN,
        OPTOUT,
    }

    /// <summary>Empty while none is known.</summary>
    public string ApplicableLaw { get; set; } = "";
    public Status ConsentStatus { get; set; }

    /// <summary>The page at which he was first asked; 0: never.</summary>
    public int ConsentVersion { get; set; }
    public Dictionary<string, bool> ModuleStatus { get; } = [];

    public bool GetModuleConsent(string module) => ModuleStatus.GetValueOrDefault(module);
}

/// <summary>The record as it lies in its file.</summary>
public sealed record SerializableConsentData(
    string ApplicableLaw,
    ConsentData.Status ConsentStatus,
    int ConsentVersion,
    string[] Keys,
    bool[] Values
)
{
    private const int LongestList = 1024;

    public byte[] ToBytes() =>
        ObjectFile.Bytes(
            nameof(SerializableConsentData),
            ("applicableLaw", ApplicableLaw),
            ("consentStatus", $"{ConsentStatus}"),
            ("consentVersion", ConsentVersion),
            ("keys", Keys),
            ("values", Values)
        );

    internal static SerializableConsentData From(ClassRecord stored) =>
        new(
            stored.GetString("applicableLaw") ?? "",
            Enum.GetValues<ConsentData.Status>().Single(status => $"{status}" == stored.GetString("consentStatus")),
            stored.GetInt32("consentVersion"),
            Items<string>(stored.GetClassRecord("keys")),
            Items<bool>(stored.GetClassRecord("values"))
        );

    private static T[] Items<T>(ClassRecord? list) =>
        list?.GetArrayRecord("_items") is SZArrayRecord<T> { Length: <= LongestList } items
            ? [.. items.GetArray().Take(list.GetInt32("_size")).OfType<T>()]
            : [];
}

public static class ConsentFileManager
{
    public const string File = ".TessalySDK/user_consent.save";

    public static void SaveConsent(ConsentData data)
    {
        var stored = new SerializableConsentData(
            data.ApplicableLaw,
            data.ConsentStatus,
            data.ConsentVersion,
            [.. data.ModuleStatus.Keys],
            [.. data.ModuleStatus.Values]
        );
        Game.Current.Data.StoreAtFrameEnd(File, stored.ToBytes);
    }

    /// <summary>A damaged file counts as a missing one: the record stays as it is.</summary>
    public static void LoadConsent(ConsentData data)
    {
        if (ObjectFile.Read(File, nameof(SerializableConsentData), SerializableConsentData.From) is not { } stored)
        {
            TessalyLog.Warning("[Consent] File user_consent.json does not exists");
            return;
        }
        if (stored.ConsentVersion == 0)
            TessalyLog.Info("[Consent] User (from old consent version) migration to the new data format");
        (data.ApplicableLaw, data.ConsentStatus) = (stored.ApplicableLaw, stored.ConsentStatus);
        data.ConsentVersion = stored.ConsentVersion == 0 ? 1 : stored.ConsentVersion;
        if (stored.Keys.Length == stored.Values.Length)
            foreach (var (module, consent) in stored.Keys.Zip(stored.Values))
                data.ModuleStatus[module] = consent;
    }
}

/// <summary>Whether the player has answered this generation of the question.</summary>
public static class ConsentVersionChecker
{
    public const string CONSENT_VERSION_KEY = "consent_version";

    public static bool CheckIsNewConsentVersion(int current) =>
        !Game.Current.Settings.Has(CONSENT_VERSION_KEY) || !IsSameConsentVersion(current);

    public static bool IsSameConsentVersion(int current) => Game.Current.Settings.GetInt(CONSENT_VERSION_KEY) == current;

    public static void ChangeSavedConsentVersion(int current) => Game.Current.Settings.Set(CONSENT_VERSION_KEY, current);
}

public static class OldVersionChecker
{
    /// <summary>The player has agreed to everything under an older SDK.</summary>
    public static bool WasGDPRCompliant() => Game.Current.Settings.GetInt("sdkbundle_gdpr_agreement") == 1;
}
