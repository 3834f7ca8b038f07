/*
 * Shows the platform's first layer as soon as the page is ready and translates the answer into the
 * popup's analytics and ads choices. FirstLayerResponse receives every outcome, with null for a
 * page that vanished. It sets the choices, passes the essential services and the response to the
 * core, and finally confirms the popup.
 */
namespace TessalySDK;

using Platform.Consent;

/// <summary>Lets the platform ask, and turns its answer for each service into our two choices.</summary>
public sealed class CmpFirstLayerPageController : PageController
{
    /// <summary>
    /// Keyed by the template id that a consent carries; a service that is not listed is ignored
    /// when essential services are collected.
    /// </summary>
    private static readonly Dictionary<string, ServiceWithConsentType> Services = new()
    {
        ["42vRvlulK96R-F"] = ServiceWithConsentType.CloudAnalytics,
        ["Gx9iMF__f"] = ServiceWithConsentType.AttributionAnalytics,
        ["v324c3_9o"] = ServiceWithConsentType.MediatorSDK,
    };

    /// <summary>
    /// One granted id from this list is enough to switch the ads choice on.
    /// </summary>
    private static readonly string[] Advertisers =
    [
        "ax0Nljnj2szF_r",
        "weoN4Lb_MjWLuu",
        "fHczTMzX8",
        "H17alcVo_iZ7",
        "S1_9Vsuj-Q",
        "7M0cXS2pQ",
        "ROCBK21nx",
        "EMD3qUMa8",
        "9dchbL797",
        "HWSNU_Ll1",
        "hpb62D82I",
        "ykdq8J5a9MExGT",
        "gHY2exdu",
        "E6AgqirYV",
        "S0i4seKvH",
        "rJ-vecVo_s-m",
    ];

    private static TessalySDKCore Core => TessalySDKCore.Instance!;

    protected override void OnPageControllerReady()
    {
        var platform = Core.ConsentPlatform;
        platform.ShowFirstLayer(GDPRLikeConsentPopUp.IsUnderAgeForConsent(), Popup.TrackAnalytics, Popup.TrackAds, FirstLayerResponse);
        Popup.OnClose.Add(() => platform.Object.GetBelow<ConsentFirstLayer>()?.Dismiss()); // closed by the game, not by the player
    }

    public void FirstLayerResponse(CmpConsentUserResponse? response)
    {
        // Both choices are on only after AcceptAll. Everything else, null included, starts with
        // both off, and only a granular answer may switch them on again below, so this has to come
        // first.
        Popup.SetTrackBoth(response?.UserInteraction == CmpUserInteraction.AcceptAll);
        if (response != null)
        {
            UserConsentDataCollector.FinalButtonClicked = response.UserInteraction switch
            {
                CmpUserInteraction.AcceptAll => "accept_all",
                CmpUserInteraction.Granular => "save_settings",
                _ => "confirm_necessary",
            };
            // Only a granular answer needs a look at the single services. An answer without
            // interaction is passed back to the platform as a denial.
            if (response.UserInteraction == CmpUserInteraction.Granular)
                SetConsentServices(response.Consents);
            else if (response.UserInteraction == CmpUserInteraction.NoInteraction)
                Core.ConsentPlatform.DenyAll();
            Core.SetModulesWithConsentData(FindEssentialServices(response.Consents));
        }
        // The core gets the response, even a null one, before ValidateClick confirms the choices
        // made above.
        Core.SetCMPResponse(response);
        Popup.ValidateClick();
    }

    /// <summary>The platform's page has gone without a word: that grants nothing.</summary>
    public void DelayBeforeHidePopUp() => FirstLayerResponse(null);

    /// <summary>
    /// Only the first consent for each template id is kept, as a repeated one would make
    /// ToDictionary throw.
    /// </summary>
    private static Dictionary<ServiceWithConsentType, ServiceWithConsentData> FindEssentialServices(
        IEnumerable<CmpServiceConsent> consents
    ) =>
        consents
            .Where(consent => Services.ContainsKey(consent.TemplateId))
            .DistinctBy(consent => consent.TemplateId)
            .Select(consent => new ServiceWithConsentData
            {
                ServiceWithConsentType = Services[consent.TemplateId],
                IsEssential = consent.IsEssential,
            })
            .ToDictionary(service => service.ServiceWithConsentType);

    private void SetConsentServices(IReadOnlyList<CmpServiceConsent> consents)
    {
        // Once true it stays true: a later answer without a refusal does not take it back.
        UserConsentDataCollector.CMPCustomSettings |= consents.Any(consent => consent is { IsEssential: false, Status: false });
        // With no optional service granted, both choices stay off, even if essential ones have the
        // status true.
        if (!consents.Any(consent => consent is { IsEssential: false, Status: true }))
        {
            TessalyLog.Info("[Cmp] Disable everything");
            return;
        }
        // Essential services count here too. If analytics is essential and granted, and one
        // optional advertiser is granted as well, both choices go on; with the advertiser refused
        // and nothing else optional granted, the return above leaves both off.
        var granted = consents.Where(consent => consent.Status).Select(consent => consent.TemplateId).ToList();
        Popup.SetTrackAnalytics(granted.Any(id => Services.TryGetValue(id, out var type) && type == ServiceWithConsentType.CloudAnalytics));
        Popup.SetTrackAds(granted.Intersect(Advertisers).Any());
    }
}
