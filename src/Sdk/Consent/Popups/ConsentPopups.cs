/*
 * Asks the player for consent in a popup and hands the answer to a callback. Init comes first,
 * because it supplies the callback and the module map that the answer is written into.
 * AddPageInPopup then shows a page, whose controls set the popup's two switches and finally call
 * ValidateClick. That turns the switches into one value per module, dismisses the popup and
 * invokes the callback. Switches live in the popup and not in the page, so a choice survives a
 * change of page.
 */
namespace TessalySDK;

using System.Globalization;
using Platform.Device;
using static ConsentData;

/// <summary>The numbers of the pages. The first two are also the generations of the question.</summary>
public static class ConsentPages
{
    /// <summary>
    /// LaunchPopUpBase also writes such a number into the record's ConsentVersion, so renumbering a
    /// page changes what a recorded number means.
    /// </summary>
    public const int One = 1,
        AgeGate = 2,
        FirstLayer = 3,
        Two = 12,
        Three = 13,
        New = 22,
        Minor = 23,
        Adult = 24,
        Details = 25,
        AdultCCPA = 26;

    /// <summary>
    /// Age is tested before the law, so a player under the limit gets Minor even under CCPA.
    /// Without a core instance the law counts as not CCPA, and the result is Adult.
    /// </summary>
    internal static int ForAge() =>
        GDPRLikeConsentPopUp.IsUnderAgeForConsent() ? Minor
        : TessalySDKCore.Instance?.GetUserLaw() == CCPA_REGION_LAW ? AdultCCPA
        : Adult;
}

/// <summary>Lies above the game until the player has decided.</summary>
public abstract class ConsentLawPopup : DeviceScreen
{
    private ConsentsUpdatedCallback? _callback;

    /// <summary>The record's own map.</summary>
    protected Dictionary<string, bool> ModuleConsents { get; private set; } = [];

    /// <summary>
    /// The map is kept by reference, so Conclude changes the caller's own dictionary.
    /// </summary>
    public virtual void Init(ConsentsUpdatedCallback? callback, Dictionary<string, bool> currentModuleConsents) =>
        (_callback, ModuleConsents) = (callback, currentModuleConsents);

    protected override void OnBack() { }

    protected void Conclude(Status status, Func<string, bool> consentOf)
    {
        // Walks a copy of the keys, because the loop writes to the map. It is filled before the
        // callback gets it.
        foreach (string module in ModuleConsents.Keys.ToList())
            ModuleConsents[module] = consentOf(module);
        Dismiss();
        _callback?.Invoke(ModuleConsents, status);
    }
}

/// <summary>Shows one page at a time, and turns two choices into the consent of each module.</summary>
public abstract class GDPRLikeConsentPopUp : ConsentLawPopup
{
    public const string ANALYTICS_KEY = UserConsentDataCollector.AnalyticsConsentKey,
        ADS_KEY = AdvertisingIdManager.AdsConsentKey,
        USER_AGE_KEY = "user_age";
    public const int UNDERAGE_LIMIT = 16;
    internal const string AnalyticsModule = "Analytics",
        AcquisitionModule = "Acquisition",
        AdsModule = "AdsMediationModule";

    [Authored]
    private SceneObject _shade;
    private PageController? _page;

    public bool IsForced { get; set; }
    public GameEvent OnClose { get; } = new();
    /// <summary>
    /// Reported by ValidateClick as it stands; the switches do not influence it.
    /// </summary>
    internal Status Conclusion { get; set; }

    /// <summary>As the switches stand. They count, and are stored, only when the player confirms them.</summary>
    public bool TrackAnalytics { get; private set; }
    public bool TrackAds { get; private set; }

    public static bool AgePopUpShown() => Game.Current.Settings.GetText(USER_AGE_KEY) != "";

    /// <summary>
    /// Without a stored age this is false, so such a player is treated as an adult. A stored 15 is
    /// under age, 16 is not.
    /// </summary>
    public static bool IsUnderAgeForConsent() => AgePopUpShown() && ParsAge(Game.Current.Settings.GetText(USER_AGE_KEY)) < UNDERAGE_LIMIT;

    /// <summary>
    /// Drops all but the digits, so the age gate's "60+" gives 60. Text without digits, or a number
    /// too large for an int, gives 0.
    /// </summary>
    public static int ParsAge(string text) =>
        int.TryParse(string.Concat(text.Where(char.IsAsciiDigit)), CultureInfo.InvariantCulture, out int age) ? age : 0;

    public override void Init(ConsentsUpdatedCallback? callback, Dictionary<string, bool> currentModuleConsents)
    {
        // Must run first: it sets ModuleConsents, from which the switches are read next. A module
        // missing from the map leaves its switch off.
        base.Init(callback, currentModuleConsents);
        (TrackAnalytics, TrackAds) = (ModuleConsents.GetValueOrDefault(AnalyticsModule), ModuleConsents.GetValueOrDefault(AdsModule));
    }

    public void SetTrackAnalytics(bool value) => TrackAnalytics = value;

    public void SetTrackAds(bool value) => TrackAds = value;

    public void SetTrackBoth(bool value) => TrackAnalytics = TrackAds = value;

    /// <param name="previousPage">Where the back key leads; 0: nowhere.</param>
    public void AddPageInPopup(int pageNumber, int previousPage = 0)
    {
        // The call can come from a click handler of the very page that is destroyed here.
        if (_page != null)
        {
            _page.Object.IsActive = false;
            _page.Object.Destroy();
        }
        _page = Game.Current.Resources.Get<PageController>(TemplateOf(pageNumber))!.Copy(Transform);
        _shade.IsActive = _page is not CmpFirstLayerPageController; // the platform brings its own
        // Comes last, because Begin runs the page's setup, which may already use this popup.
        _page.Begin(this, pageNumber, previousPage);
    }

    protected abstract string TemplateOf(int page);

    public void ValidateClick()
    {
        // An inactive popup ignores the click, so neither the event nor the callback fires.
        if (!Object.IsActive)
            return;
        OnClose.Raise();
        // Analytics and Acquisition share one switch, and modules without a switch are allowed.
        // With analytics off and ads on, Analytics and Acquisition become false,
        // AdsMediationModule and the rest true.
        Conclude(
            Conclusion,
            module =>
                module switch
                {
                    AnalyticsModule or AcquisitionModule => TrackAnalytics,
                    AdsModule => TrackAds,
                    _ => true,
                }
        );
        TessalySDKCore.Instance?.TrackConsentPopupClosed($"{Game.Current.Clock.LocalNow.Ticks}", TrackAds ? 1 : 0, TrackAnalytics ? 1 : 0);
    }

    protected void GoBack()
    {
        // Details (25) opened from Adult (24) goes back to 24, which is then shown with no
        // previous page. The next back key confirms the switches as they stand if the popup is
        // forced, and otherwise does nothing.
        if (_page is { PreviousPage: > 0 })
            AddPageInPopup(_page.PreviousPage);
        else if (IsForced)
            ValidateClick();
    }
}

public sealed class GDPRConsentPopup : GDPRLikeConsentPopUp
{
    protected override void OnBack() => GoBack();

    /// <summary>
    /// Adult has no case of its own: it takes the default, as does any number not listed.
    /// </summary>
    protected override string TemplateOf(int page) =>
        "UserConsent/GDPR/PAGES/"
        + page switch
        {
            ConsentPages.One => "Page1",
            ConsentPages.AgeGate => "PageAgeGate",
            ConsentPages.Two => "Page2",
            ConsentPages.Three => "Page3",
            ConsentPages.New => "PageNew",
            ConsentPages.Minor => "PageNewMinor",
            ConsentPages.Details => "PageNewAdultDetails",
            ConsentPages.AdultCCPA => "PageNewAdultCCPA",
            _ => "PageNewAdult",
        };
}

/// <summary>
/// Does not override OnBack, so the back key does nothing here.
/// </summary>
public sealed class CmpConsentPopup : GDPRLikeConsentPopUp
{
    protected override string TemplateOf(int page) =>
        page == ConsentPages.FirstLayer ? "UserConsent/Cmp/Pages/PageFirstLayer" : "UserConsent/Cmp/Pages/PageAgeGate";
}
