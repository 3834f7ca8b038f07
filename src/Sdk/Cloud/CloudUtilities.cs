/*
 * Keeps the suite's readiness and the last installation id, and passes both to a single listener.
 * OnStart registers with the CloudHandler, which calls CloudModuleInitialize when the suite
 * starts, or at once if it is already running. What arrives before there is a listener is stored,
 * and SetCloudUtilitiesCallback replays it.
 */
namespace TessalySDK;

public interface ICloudUtilitiesCallback
{
    void CloudInstanceIDFetched(string id);
    void CloudInitialize(bool status);
}

/// <summary>The suite's readiness, installation id and user properties. Whoever listens late is told what he has missed.</summary>
public sealed class CloudUtilities : ModuleTemplate, CloudModule
{
    private ICloudUtilitiesCallback? _callback;
    private bool _cloudReady;
    private string? _cloudID;

    public override string Identifier => "CloudUtilities";

    protected override void OnStart() => Core.CloudHandler.AddModuleToCloudList(this);

    public void CloudModuleInitialize() => CloudInitialized(true);

    /// <summary>
    /// Changes the flag silently; CloudInitialized is the way that also tells the listener.
    /// </summary>
    public void SetCloudReady(bool isReady) => _cloudReady = isReady;

    /// <summary>
    /// Only the listener goes. The flag and the id stay, so one that is set afterwards still gets
    /// both.
    /// </summary>
    public void Unsubscribe() => _callback = null;

    public void CloudInitialized(bool status)
    {
        TessalyLog.Debug($"[CloudUtilities] Cloud initialization OK ? {status}");
        _cloudReady = status;
        if (_callback == null)
            TessalyLog.Warning("[CloudUtilities] Cloud Utilities callback not set, can't notify Cloud Initialization");
        _callback?.CloudInitialize(status);
    }

    /// <summary>
    /// Replaces the former listener. The replay gives the id first and the readiness second, each
    /// only if it is known.
    /// </summary>
    public void SetCloudUtilitiesCallback(ICloudUtilitiesCallback callback)
    {
        _callback = callback;
        if (_cloudID != null)
            SendCloudInstanceID(_cloudID);
        if (_cloudReady)
            CloudInitialized(true);
    }

    public void SetUserProperties(string key, string value)
    {
        if (TessalyLog.IsDebugMode)
            TessalyLog.Debug($"[CloudUtilities] Cloud Set User Properties with key {key} and value {value}");
        // A property that comes too early is dropped with a warning, not queued, so the caller has
        // to set it again once the suite is ready.
        if (_cloudReady)
            Core.CloudSuite.SetUserProperty(key, value);
        else
            TessalyLog.Warning("[CloudUtilities] Cloud not finished initialized yet");
    }

    public void FetchCloudInstanceID() => Core.CloudSuite.GetInstallationId(SendCloudInstanceID);

    public void SendCloudInstanceID(string id)
    {
        TessalyLog.Debug($"[CloudUtilities] CloudInstanceID = {id}");
        _cloudID = id;
        if (_callback == null)
            TessalyLog.Warning("[CloudUtilities] Cloud Utilities callback not set, can't send Cloud Instance ID");
        _callback?.CloudInstanceIDFetched(id);
    }
}

public static class CloudUtilitiesAccess
{
    public static CloudUtilities CLOUD_UTILITIES => TessalySDKCore.Instance!.Module<CloudUtilities>();
}
