/*
 * Decides which consent popup opens, and on which page, from the law in force, the stored age and
 * the readiness of the consent platform. The public launch methods choose a page and pass it to
 * LaunchPopUpBase, which settles the case without a popup or goes on to Display. Display creates
 * the object for the law and gives it UpdateOpt as callback, where the player's answer is stored
 * and passed to the modules.
 */
namespace TessalySDK;

using static ConsentData;

public sealed partial class UserConsentFeature
{
    /// <summary>
    /// Stays set after a popup has closed, so ask IsConsentPopUpActive and do not test it for null.
    /// </summary>
    private ConsentLaw? _applicableLaw;

    public bool IsConsentPopUpAvailableForRegion() => GetUserLaw() is GDPR_REGION_LAW or CCPA_REGION_LAW or CmpCMPProvier.CMP_NAME;

    public bool IsConsentPopUpActive() => _applicableLaw is { IsConsentPopUpActive: true };

    public void CloseConsentPopUp() => _applicableLaw?.CloseConsentPopUp();

    public int GetPageForNonCMPRegion() => GDPRLikeConsentPopUp.IsUnderAgeForConsent() ? ConsentPages.Minor : ConsentPages.Adult;

    /// <summary>A platform that has not started shows nothing: our own pages step in, so that he can always change his mind.</summary>
    private bool IsOnPlatform =>
        GetUserLaw() == CmpCMPProvier.CMP_NAME && _cmpController.IsCorrectLawForCMP() && _cmpController.IsCMPReady();

    /// <summary>
    /// The version matters only on the platform; our own pages begin with the age gate.
    /// </summary>
    public void LaunchConsentPopup(bool forced, int consentVersion) =>
        LaunchPopUpBase(forced, IsOnPlatform ? GetCMPPage(consentVersion) : ConsentPages.AgeGate);

    public void LaunchNonCMPConsentPopup(bool forced, int consentVersion) => LaunchPopUpBase(forced, consentVersion);

    public void ForcedShowCMP() => ForcedShowConsent(_cmpController.GetCMPProviderPage());

    public void ForcedShowConsent(int page)
    {
        TessalyLog.Info(IsOnPlatform ? "[Consent] Forced show consent" : "[Consent] Wrong law to show cmp");
        // Keeps UpdateOpt from reporting a consent flow for a popup that was asked for.
        _naturallyShowedConsent = false;
        LaunchPopUpBase(
            true,
            !GDPRLikeConsentPopUp.AgePopUpShown() ? ConsentPages.AgeGate
                : IsOnPlatform ? GetCMPPage(page)
                : GetPageForNonCMPRegion()
        );
    }

    public void TriggerOptOutPopup(int consentVersion)
    {
        if (consentVersion == 1)
            TessalyLog.Debug("[Consent] can't opt out with old consent");
        else
            Display(false, consentVersion, isFromSettings: true);
    }

    private int GetCMPPage(int basePage) =>
        IsNewVersion || !GDPRLikeConsentPopUp.AgePopUpShown()
            ? _cmpController.GetCorretCMPPage(basePage)
            : _cmpController.GetCMPProviderPage();

    private void LaunchPopUpBase(bool forced, int page)
    {
        // No popup fits this law, so the modules get the recorded values and the protocol is told
        // that the step is over. Otherwise the start would wait for an answer that cannot come.
        if (!IsConsentPopUpAvailableForRegion())
        {
            TessalyLog.Info("[Consent] Something went wrong with consent. Have to forced accept law because applicableLaw is null");
            TellModules();
            _protocol?.ConsentLawAccepted();
            return;
        }
        // The page is recorded only while there is no version or no decision, so reopening the
        // popup later keeps the recorded one.
        if (_userData.ConsentVersion == 0 || GetUserStatus() == Status.UNKNOWN)
            _userData.ConsentVersion = page;
        Display(forced, page, isFromSettings: false);
    }

    private void Display(bool forced, int page, bool isFromSettings)
    {
        // A second request while a popup is open is dropped.
        if (IsConsentPopUpActive() || !IsConsentPopUpAvailableForRegion())
            return;
        // The order matters: GDPR takes what is left, including the platform's law while the
        // platform is not ready.
        _applicableLaw =
            IsOnPlatform ? new CmpConsentLaw()
            : GetUserLaw() == CCPA_REGION_LAW ? new CCPAConsentLaw()
            : new GDPRConsentLaw();
        _applicableLaw.SetCallback(UpdateOpt);
        // Hands over the record's own map, so the answer is written straight into it.
        _applicableLaw.DisplayConsentPopup(_userData.ModuleStatus, forced, page, isFromSettings);
    }
}
