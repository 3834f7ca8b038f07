/*
 * Holds the authored configuration of the pipeline: its pace, its endpoints, and the client and
 * store ids. DataPlatformSettings is the asset; EventPipeline and the metadata providers read it
 * through IDataPlatformSettings, while the store ids are also bound by themselves as
 * IAppStoreConfig.
 */
namespace Framework.DataPlatform.Setup;

public interface IDataPlatformSettings
{
    DataPlatformConfig DataPlatformConfig { get; }
    ClientMetadataConfig ClientMetadataConfig { get; }
    DataPlatformEndpointConfig DataPlatformEndpointConfig { get; }
    IAppStoreConfig AppStoreConfig { get; }
}

/// <summary>Where the pipeline sends to, and under which ids.</summary>
public sealed class DataPlatformSettings : Asset, IDataPlatformSettings
{
    /// <summary>None: the usual pace, and nobody is asked for the country.</summary>
    [Authored]
    private DataPlatformConfig? _dataPlatformConfig;

    [Authored]
    private AppStoreConfig _appStoreConfig = new();

    /// <summary>
    /// Made at the first read if none was authored, and then kept: callers share one instance and
    /// never get null.
    /// </summary>
    public DataPlatformConfig DataPlatformConfig => _dataPlatformConfig ??= new();

    [Authored]
    public ClientMetadataConfig ClientMetadataConfig { get; set; } = new();

    [Authored]
    public DataPlatformEndpointConfig DataPlatformEndpointConfig { get; set; } = new();
    public IAppStoreConfig AppStoreConfig => _appStoreConfig;
}

public sealed class ClientMetadataConfig
{
    [Authored]
    public string GooglePlayId = "",
        AppleGameCenterId = "",
        FacebookId = "";
}

public sealed class DataPlatformEndpointConfig
{
    [Authored]
    public string EndpointDebug = "",
        EndpointRelease = "";

    /// <summary>
    /// EventPipeline builds nothing while the chosen address is empty, so leaving one blank turns
    /// off sending for that backend.
    /// </summary>
    public string GetEndpointUrl(bool useProductionBackend) => useProductionBackend ? EndpointRelease : EndpointDebug;
}

public interface IAppStoreConfig
{
    string AndroidStoreId { get; }
    string AppleStoreId { get; }
    string DebugStoreId { get; }
}

public sealed class AppStoreConfig : IAppStoreConfig
{
    [Authored]
    public string AndroidStoreId { get; set; } = "";

    [Authored]
    public string AppleStoreId { get; set; } = "";

    [Authored]
    public string DebugStoreId { get; set; } = "";
}
