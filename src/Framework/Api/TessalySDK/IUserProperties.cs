/*
 * Contracts for setting user properties and for learning when the cloud suite is ready. The null
 * callback drops the handlers of OnCloudSdkInitialized, so work that waits for that event does not
 * start there.
 */
namespace Core.Api.TessalySDK.Cloud;

using static Core.Api.Injection.NullObject;

public interface IUserProperties
{
    void SetUserProperties(string key, string value);
}

/// <summary>Tells when the cloud suite is ready.</summary>
public interface IUtilitiesCallback
{
    string CloudInstallationId { get; }
    event Action OnCloudSdkInitialized;
}

public sealed class NullUserProperties : IUserProperties
{
    public void SetUserProperties(string key, string value) => Warn(this);
}

public sealed class NullUtilitiesCallback : IUtilitiesCallback
{
    public string CloudInstallationId => "";

    public event Action OnCloudSdkInitialized
    {
        add { }
        remove { }
    }
}
