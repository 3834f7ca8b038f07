namespace Core.Api.RemoteConfig;

/// <summary>Settings of the remote configuration.</summary>
public interface IRemoteConfig
{
    /// <summary>Seconds that the start waits for the first answer before it goes on with what the device has.</summary>
    int DelayTime { get; }

    /// <summary>Without a network, don't even ask.</summary>
    bool SkipNetworkReachability { get; }

    /// <summary>Don't ask, use what the device has.</summary>
    bool LoadLocalData { get; set; }
    string DefaultEnvPath { get; }
    bool UseVersionAsPath { get; }

    /// <summary>Neither load nor check what the device has kept.</summary>
    bool IgnoreVersioning { get; set; }
    List<string> PreloadStorageConfigsList { get; }

    /// <summary>Fetch the store's catalogue while the program starts.</summary>
    bool InitializeRemoteIAPOnStart { get; }
}

public sealed class NullRemoteConfig : IRemoteConfig
{
    public int DelayTime => 0;

    public bool SkipNetworkReachability => false;

    public bool LoadLocalData { get; set; } = true;

    public string DefaultEnvPath => "";

    public bool UseVersionAsPath => false;

    public bool IgnoreVersioning { get; set; }

    public List<string> PreloadStorageConfigsList { get; } = [];

    public bool InitializeRemoteIAPOnStart => false;
}
