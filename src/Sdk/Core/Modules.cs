namespace TessalySDK;

/// <summary>One part of the SDK, on an object of its own below the core.</summary>
public abstract class ModuleTemplate : Component
{
    public abstract string Identifier { get; }

    /// <summary>Known once the module has woken.</summary>
    protected TessalySDKCore Core { get; private set; } = null!;

    public void SetBundleCore(TessalySDKCore core) => Core = core;
}

/// <summary>A module that does only what the player allows.</summary>
public abstract class ModuleWithConsent : ModuleTemplate
{
    private IReadOnlyDictionary<ServiceWithConsentType, ServiceWithConsentData>? _savedServicesInfo;

    public bool ConsentStatut { get; protected set; }
    public abstract void ConsentUpdate(bool status);

    public void SetServicesData(IReadOnlyDictionary<ServiceWithConsentType, ServiceWithConsentData>? services) =>
        _savedServicesInfo = services;

    protected void SetDataToServices(params IEnumerable<IServiceWithConsent> services)
    {
        foreach (var service in services)
            if (_savedServicesInfo?.GetValueOrDefault(service.ServiceType) is { } data)
                service.IsEssential = data.IsEssential;
    }
}

public interface ModuleWithAdvertising
{
    void SetAdvertisingManager(AdvertisingIdManager manager);
}

public interface ModuleWithIDFA
{
    void IDFAUpdate(string idfa);
}

/// <summary>An outside service that a module drives.</summary>
public interface IServiceWithConsent
{
    ServiceWithConsentType ServiceType { get; }

    /// <summary>It runs without consent, too.</summary>
    bool IsEssential { get; set; }
}

public enum ServiceWithConsentType
{
    CloudAnalytics,
    AttributionAnalytics,
    MediatorSDK,
}

public sealed class ServiceWithConsentData
{
    [Authored]
    public ServiceWithConsentType ServiceWithConsentType;

    [Authored]
    public bool IsEssential;
}
