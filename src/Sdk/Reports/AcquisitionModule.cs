/*
 * Passes events to the attribution service as long as the player consents or the service is
 * essential. ConsentUpdate drives everything: the first permission starts the service, and a later
 * refusal opts out of it. An opt-out does not take effect until the install is reported, which
 * AttributionSDK notes in the settings when conversion data arrives. It then calls back into the
 * module, which checks the consent again and catches up on an opt-out that had to wait.
 */
namespace TessalySDK;

using Newtonsoft.Json;

/// <summary>Starts the attribution when the player allows it. Once stopped, it begins again only with the next start.</summary>
public sealed class AcquisitionModule : ModuleWithConsent, ModuleWithIDFA, ModuleWithAdvertising
{
    /// <summary>The setting is 1 once the install is reported.</summary>
    public const string IS_FIRST_LAUNCH = "is_first_launch_acquisition";

    /// <summary>
    /// SetAdvertisingManager must run before IDFAUpdate and before an event with customParameters,
    /// as both use it without a check for null.
    /// </summary>
    private AdvertisingIdManager _advertisingIdManager = null!;
    private AcquisitionSDK? _sdk;
    private bool _isInit;

    public override string Identifier => "Acquisition";
    public bool MayReport => ConsentStatut || Sdk.IsEssential;
    /// <summary>
    /// Created on first use, because it needs Core. The callback is the module's own check, so it
    /// goes by the consent at the time of the report, not at the time of the start.
    /// </summary>
    private AcquisitionSDK Sdk => _sdk ??= new AttributionSDK(Core, installReported: OptOutUnlessAllowed);

    public void SetAdvertisingManager(AdvertisingIdManager manager) => _advertisingIdManager = manager;

    public override void ConsentUpdate(bool status)
    {
        ConsentStatut = status;
        TessalyLog.Debug($"[Acquisition][Consent] Acquisition Module : Consent is {status} before SDK Initialisation");
        // Comes before MayReport is read, so that a change it makes to IsEssential already counts
        // in this decision.
        SetDataToServices(Sdk);
        // The service is started once at most. From then on a decision can only stop it: a refusal
        // leads to the opt-out, and a yes does nothing here.
        if (_isInit)
            OptOutUnlessAllowed();
        else if (MayReport)
        {
            _isInit = true;
            Sdk.InitSDK();
            TessalyLog.Info("[Acquisition] Acquisition Module is initialized");
        }
    }

    /// <param name="customParameters">The device's advertising id goes along.</param>
    public void TrackEvent(string eventName, TextParameters? parameter, bool customParameters)
    {
        if (!MayReport)
        {
            TessalyLog.Debug("[Acquisition] Event not tracked because module does not have consent.");
            return;
        }
        parameter ??= [];
        if (customParameters)
        {
            var (key, id) = _advertisingIdManager.GetAnalyticsParameter();
            // Written into the collection that the caller passed, where it replaces a value under
            // the same key.
            parameter[key] = id;
        }
        Sdk.TrackEvent(eventName, parameter);
    }

    public void IDFAUpdate(string idfa)
    {
        _advertisingIdManager.SetIDFA(idfa);
        TessalyLog.Debug("[Acquisition][IDFA] In AcquisitionModule, called IDFAUpdate before ConsentUpdate");
        // AttributionSDK inherits the empty UpdateIDFA, so for it this call does nothing. What
        // TrackEvent adds comes from the manager, which is why that is told as well.
        Sdk.UpdateIDFA(idfa);
    }

    public void Unsubscribe()
    {
        TessalyLog.Debug("[Unsubscribe] Calling from AcquisitionModule");
        Sdk.Unsubscribe();
    }

    private void OptOutUnlessAllowed()
    {
        if (!MayReport)
            Sdk.OptOutSDK();
    }
}

/// <summary>The way to one attribution service.</summary>
public abstract class AcquisitionSDK : IServiceWithConsent
{
    public bool IsEssential { get; set; }
    public abstract ServiceWithConsentType ServiceType { get; }

    public abstract void InitSDK();
    public abstract void OptOutSDK();
    public abstract void TrackEvent(string eventName, TextParameters parameters);

    public virtual void UpdateIDFA(string idfa) { }

    public virtual void Unsubscribe() => TessalyLog.Debug("[Unsubscribe] Calling from AcquisitionSDK");
}

public sealed class AttributionSDK(TessalySDKCore core, Action installReported) : AcquisitionSDK
{
    public override ServiceWithConsentType ServiceType => ServiceWithConsentType.AttributionAnalytics;

    public override void InitSDK()
    {
        string appId = core.IDHolder.GetID<string>(GeneralIDHolder.Category, "AppStore App ID");
        TessalyLog.Debug($"[Acquisition] Acquisition Bundle ID iOS = {appId}");
        TessalyLog.Debug(
            $"[Acquisition] Acquisition Bundle ID Android = {core.IDHolder.GetID<string>(GeneralIDHolder.Category, "Android Bundle ID")}"
        );
        TessalyLog.Info("[Attribution] Starting the attribution SDK");
        // The two switches are compared as text: only "True", in exactly this spelling, turns them
        // on. The Android id is logged but not passed.
        core.Attribution.Start(
            new(Id("Attribution Key"), appId, Id("Attribution Debug") == "True", Id("Attribution Get Conversion Data") == "True"),
            OnConversionData,
            json => core.InitializeAppOpenAttribution(JsonConvert.DeserializeObject<Parameters>(json))
        );
    }

    /// <summary>The report of the install is let through first.</summary>
    public override void OptOutSDK()
    {
        // Stopping now would lose the install. Nothing needs to be remembered here, since
        // OnConversionData asks the module again once the setting is 1.
        if (Game.Current.Settings.GetInt(AcquisitionModule.IS_FIRST_LAUNCH) != 1)
        {
            TessalyLog.Debug("[Attribution] Install still not tracked, stopSDK not called");
            return;
        }
        TessalyLog.Debug("[Attribution] Install tracked, stopSDK called");
        core.Attribution.Stop();
    }

    public override void TrackEvent(string eventName, TextParameters parameters)
    {
        TessalyLog.Debug("[Attribution][Acquisition] Attribution -> TrackEvent", eventName, parameters);
        core.Attribution.SendEvent(eventName, parameters);
    }

    private void OnConversionData(string json)
    {
        // Must precede installReported, which can lead to OptOutSDK: that reads this setting and
        // would put the stop off again. If the player refused between the start and this moment,
        // the service is stopped at the end of this method.
        Game.Current.Settings.Set(AcquisitionModule.IS_FIRST_LAUNCH, 1);
        Game.Current.Settings.Flush();
        core.InitializeConversionData(JsonConvert.DeserializeObject<Parameters>(json));
        installReported();
    }

    private string Id(string name) => core.IDHolder.GetID<string>(AttributionIDHolder.Category, name);
}
