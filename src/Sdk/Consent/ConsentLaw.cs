/*
 * Opens the popups in which the player gives or changes consent, each law choosing the template,
 * the first page and how the decision is recorded. DisplayConsentPopup creates the popup through
 * Open, registers it with InitController and then adds its first page. SetCallback has to come
 * before that, since a popup receives the callback that is held when it opens.
 */
namespace TessalySDK;

using static ConsentData;

/// <summary>Knows how one law asks the player.</summary>
public abstract class ConsentLaw
{
    private ConsentsUpdatedCallback? _updateCallback;
    private GDPRLikeConsentPopUp? _consentController;

    /// <summary>
    /// Counts only popups that went through InitController; the opt-out popup is opened without it
    /// and does not show here.
    /// </summary>
    public bool IsConsentPopUpActive => _consentController != null;

    public void SetCallback(ConsentsUpdatedCallback callback) => _updateCallback = callback;

    /// <param name="forced">The player has asked for it, so the back key leaves it.</param>
    /// <param name="consentVersion">The page that it begins with.</param>
    public abstract void DisplayConsentPopup(
        Dictionary<string, bool> currentModuleConsents,
        bool forced,
        int consentVersion,
        bool isFromSettings
    );

    public virtual void DisplayOptOutPopup(Dictionary<string, bool> currentModuleConsents) =>
        Open<GDPROptOutPopup>("UserConsent/GDPR/GDPROptOutCanvas", currentModuleConsents);

    /// <summary>As if its choices were confirmed.</summary>
    public void CloseConsentPopUp() => _consentController?.ValidateClick();

    protected T Open<T>(string template, Dictionary<string, bool> moduleConsents)
        where T : ConsentLawPopup
    {
        var popup = Game.Current.Resources.Get<T>(template)!.Copy(TessalySDKCore.Instance!.Transform);
        popup.Init(_updateCallback, moduleConsents);
        return popup;
    }

    protected GDPRLikeConsentPopUp InitController(GDPRLikeConsentPopUp popup, bool forced, Status conclusion)
    {
        (_consentController, popup.IsForced, popup.Conclusion) = (popup, forced, conclusion);
        // Clearing the reference on closing makes IsConsentPopUpActive false again and turns a
        // later CloseConsentPopUp into a no-op.
        popup.OnClose.Add(() => _consentController = null);
        return popup;
    }
}

public class GDPRConsentLaw : ConsentLaw
{
    public override void DisplayConsentPopup(
        Dictionary<string, bool> currentModuleConsents,
        bool forced,
        int consentVersion,
        bool isFromSettings
    )
    {
        // From the settings, every page but One depends on the player's age: if AgePopUpShown says
        // no, nothing opens, otherwise the popup begins with the page from ForAge. Page One, and
        // the first question outside the settings, begin with consentVersion itself.
        bool goesByAge = isFromSettings && consentVersion != ConsentPages.One;
        if (goesByAge && !GDPRLikeConsentPopUp.AgePopUpShown())
            return;
        var popup = InitController(
            Open<GDPRConsentPopup>("UserConsent/GDPR/GDPRCanvas", currentModuleConsents),
            forced,
            isFromSettings ? Status.OPTOUT : Status.OPTIN
        );
        if (consentVersion == ConsentPages.One && !isFromSettings)
            PresetFirstGeneration(popup);
        popup.AddPageInPopup(goesByAge ? ConsentPages.ForAge() : consentVersion);
    }

    /// <summary>
    /// Called only when the question starts at page One outside the settings. The GDPR leaves the
    /// choices as Init set them, while the CCPA variant begins with both switched on.
    /// </summary>
    protected virtual void PresetFirstGeneration(GDPRLikeConsentPopUp popup) { }
}

public sealed class CCPAConsentLaw : GDPRConsentLaw
{
    protected override void PresetFirstGeneration(GDPRLikeConsentPopUp popup) => popup.SetTrackBoth(true);
}

public sealed class CmpConsentLaw : ConsentLaw
{
    public override void DisplayConsentPopup(
        Dictionary<string, bool> currentModuleConsents,
        bool forced,
        int consentVersion,
        bool isFromSettings
    ) =>
        InitController(Open<CmpConsentPopup>("UserConsent/Cmp/CmpCanvas", currentModuleConsents), forced, Status.OPTIN)
            .AddPageInPopup(consentVersion);

    /// <summary>
    /// Under this law the call has no effect and no popup opens.
    /// </summary>
    public override void DisplayOptOutPopup(Dictionary<string, bool> currentModuleConsents) { }
}
