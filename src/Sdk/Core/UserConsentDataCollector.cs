/*
 * Keeps the player's answers in static properties and turns them into text for a report.
 * SetCorrectPopUpType chooses the popup type, and the getters built on OnlyFor answer only when
 * their own popup is the chosen one. Being static, the values outlast a core, so TessalySDKCore
 * has Forget run when it ends.
 */
namespace TessalySDK;

/// <summary>What the player did in the consent popup, as the texts of its report.</summary>
public static class UserConsentDataCollector
{
    public const string CONSENT_POP_UP_HALVARD = "Halvard",
        CONSENT_POP_UP_CMP = "CMP",
        CONSENT_POP_UP_ROTW = "Nothing";
    public const string AnalyticsConsentKey = "tessalysdk_analytics_consent";

    public static string? AgeGateValue { get; set; }
    public static string ConsentPopUpType { get; set; } = CONSENT_POP_UP_ROTW;
    public static bool ManageButtonClicked { get; set; }
    public static bool CMPCustomSettings { get; set; }
    public static string? FinalButtonClicked { get; set; }

    /// <summary>
    /// The match is exact, so "gdpr" or an unknown law gives the popup type "Nothing".
    /// </summary>
    public static void SetCorrectPopUpType(string law) =>
        ConsentPopUpType = law switch
        {
            "GDPR" => CONSENT_POP_UP_CMP,
            "CCPA" => CONSENT_POP_UP_HALVARD,
            _ => CONSENT_POP_UP_ROTW,
        };

    public static string GetPlayerAge() => AgeGateValue ?? "";

    public static string GetFinalButtonClicked() => FinalButtonClicked ?? "";

    public static string GetManageButtonClicked() => OnlyFor(CONSENT_POP_UP_HALVARD, ManageButtonClicked);

    public static string GetCMPCustomSettings() => OnlyFor(CONSENT_POP_UP_CMP, CMPCustomSettings);

    /// <summary>
    /// Only a stored 1 counts as yes.
    /// </summary>
    public static string GetPersonalizedOffer() => OnlyFor(CONSENT_POP_UP_HALVARD, Game.Current.Settings.GetInt(AnalyticsConsentKey) == 1);

    public static string GetMarketingPurpose() => OnlyFor(CONSENT_POP_UP_HALVARD, AdvertisingIdManager.GetConsent());

    internal static void Forget() =>
        (AgeGateValue, ConsentPopUpType, ManageButtonClicked, CMPCustomSettings, FinalButtonClicked) = (
            null,
            CONSENT_POP_UP_ROTW,
            false,
            false,
            null
        );

    /// <summary>
    /// Empty means that the question does not belong to the chosen popup type, "False" that the
    /// answer was no. With the type "CMP", a clicked manage button gives an empty text, and
    /// CMPCustomSettings false gives "False".
    /// </summary>
    private static string OnlyFor(string popup, bool value) => ConsentPopUpType == popup ? $"{value}" : "";
}
