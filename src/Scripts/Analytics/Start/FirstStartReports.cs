namespace Quillmoor.Scripts.Analytics;

using global::TessalySDK;
using global::Core.Api.TessalySDK.Cloud;
using Platform.Device;

/// <summary>Tells the ids of the device and of the installation, once, after the decision on consent.</summary>
public sealed class IDFVTrack : Component
{
    [Authored]
    private string _prefsKey = "ids_collect";

    [Inject]
    public IAnalyticsService Analytics { get; set; }

    [Inject]
    public TessalySDKCore Sdk { get; set; }

    protected override void OnStart()
    {
        if (Game.Current.Settings.GetInt(_prefsKey) == 0)
            Run(SendAnalytics());
        else
            Object.Destroy();
    }

    /// <summary>If no id comes, the next start asks again.</summary>
    private IEnumerator<Wait> SendAnalytics()
    {
        string? installation = null;
        yield return Wait.Until(Sdk.CloudHandler.IsCloudReady);
        Sdk.CloudSuite.GetInstallationId(id => installation = id);
        yield return Wait.Until(() => installation != null && Sdk.GetUserStatus() != ConsentData.Status.UNKNOWN);
        Analytics.TrackEvent(
            $"{AnalyticsHelper.EventName.ids_collect}",
            new() { ["idfv"] = DeviceFacts.UniqueId, ["fid"] = installation! }
        );
        Game.Current.Settings.Set(_prefsKey, 1);
        Object.Destroy();
    }
}

/// <summary>Marks the player as new during the first start, and as known during all others.</summary>
public sealed class AnalyticsNewUser : Component
{
    /// <summary>The name of the setting, and of the user property.</summary>
    [Authored]
    public string NewUserEvent = "new_user";

    [Inject]
    public IUserProperties UserProperties { get; set; }

    [Inject]
    public TessalySDKCore Sdk { get; set; }

    protected override void OnStart()
    {
        bool isNew = Game.Current.Settings.GetInt(NewUserEvent) == 0;
        Game.Current.Settings.Set(NewUserEvent, 1);
        Run(Tell(isNew));
    }

    private IEnumerator<Wait> Tell(bool isNew)
    {
        yield return Wait.Until(Sdk.CloudHandler.IsCloudReady);
        UserProperties.SetUserProperties(NewUserEvent, isNew ? "true" : "false");
        Object.Destroy();
    }
}
