/*
 * Reports to the data router how rewarded videos ended. The installer binds the service as a
 * singleton and names a boot command, whose Execute calls Initialize; from then on the callbacks
 * of the SDK drive the work. Each handler turns its arguments into a payload, and Send passes that
 * on under the event name which the payload itself gives.
 */
namespace Quillmoor.Scripts.Analytics;

using System.Globalization;
using global::TessalySDK;
using DataRouter.Scripts.Api;
using global::Core.Api.TessalySDK.Acquisition;
using global::Core.TessalySDKProvider;
using global::Framework.DataPlatform.EventPayloads;
using global::Framework.DataPlatform.EventPayloads.Ads;
using Platform.Ads;

public interface IAdvertisingAnalyticsService
{
    void Initialize();
}

/// <summary>Tells the event pipeline how videos ended: with their reward, before they began, or with the whole program.</summary>
public sealed class AdvertisingAnalyticsService : IAdvertisingAnalyticsService
{
    /// <summary>
    /// Where no router is injected this stays null, and Send then drops each event without a word.
    /// </summary>
    [Inject(Optional = true)]
    public IDataRouterInternalService? DataRouterInternalService { get; set; }

    [Inject]
    public IAcquisition Acquisition { get; set; }

    [Inject]
    public TessalySDKCore Sdk { get; set; }

    public void Initialize()
    {
        Sdk.AdNetwork.RewardReceived.Add(OnAdReceivedRewardEvent);
        Sdk.AdNetwork.DisplayFailed.Add(OnAdDisplayFailedEvent);
        // The crash callback is set on the concrete class, so with another implementation of
        // IAcquisition no crash is reported from here.
        if (Acquisition is AcquisitionService acquisition)
            acquisition.AdCrashedCustom = AdCrashedCallback;
    }

    [Deconstruct]
    private void Deconstruct()
    {
        Sdk.AdNetwork.RewardReceived.Remove(OnAdReceivedRewardEvent);
        Sdk.AdNetwork.DisplayFailed.Remove(OnAdDisplayFailedEvent);
    }

    private void OnAdReceivedRewardEvent(AdInfo ad)
    {
        Log.Debug($"OnAdReceivedRewardEvent with AdUnit {ad.AdUnitIdentifier}");
        SendAdWatchedEvent(ad, success: true);
    }

    private void OnAdDisplayFailedEvent(AdInfo ad, string error)
    {
        // Only a rewarded video counts as one that was not watched; the failure of another kind of
        // ad ends here, before the log.
        if (ad.Kind != AdKind.Rewarded)
            return;
        Log.Debug($"OnAdDisplayFailedEvent with AdUnit {ad.AdUnitIdentifier}, error code is : {error}");
        SendAdWatchedEvent(ad, success: false);
    }

    private void SendAdWatchedEvent(AdInfo ad, bool success) =>
        Send(
            new AdWatchedPayload(success, ad.Placement, new(ad.AdUnitIdentifier, ad.NetworkName, ad.CreativeIdentifier, ad.Revenue), null)
        );

    private void AdCrashedCallback(string adUnit, string creativeId, string network, string revenue, string placement)
    {
        Log.Debug(
            $"AdCrashedCallback. adUnit: {adUnit}, creativeId: {creativeId}, network: {network}, revenue: {revenue}, placement: {placement}"
        );
        // Revenue comes as text. The invariant culture reads "0.015" alike on a machine whose
        // decimal sign is a comma. Null, or text that is no number, gives 0, so the crash is still
        // reported.
        double dollars = double.TryParse(revenue, CultureInfo.InvariantCulture, out double read) ? read : 0;
        Send(new AdCrashPayload(adUnit, network, placement, creativeId, dollars));
    }

    private void Send(NamedPayload payload) => DataRouterInternalService?.SendEvent(payload.GetEventName(), payload, "");
}

public sealed class AdvertisingAnalyticsInstaller : Installer
{
    public override Type[] BootSequenceCommands { get; } = [typeof(AdvertisingAnalyticsCommand)];

    protected override void MapInjections() =>
        InjectionBinder.Bind<IAdvertisingAnalyticsService>().To<AdvertisingAnalyticsService>().ToSingleton().CrossContext();
}

public sealed class AdvertisingAnalyticsCommand : Command
{
    [Inject]
    public IAdvertisingAnalyticsService Service { get; set; }

    public override void Execute() => Service.Initialize();
}
