namespace Core.RemoteConfig.Impl;

using Core.Api.RemoteConfig;

/// <summary>Settings of the remote configuration, as the first scene gives them.</summary>
public sealed class RemoteConfig : IRemoteConfig
{
    private const string RemoteIsOn = "RemoteLocalConfigData"; // 1: load remote values, 0: only what the device has

    private const string UsesVersioning = "RemoteConfigUseVersioning";

    [Authored]
    private bool _loadLocalData;

    [Authored]
    private bool _ignoreVersioning;

    [Authored]
    public int DelayTime { get; set; } = 5;

    [Authored]
    public bool SkipNetworkReachability { get; set; }

    [Authored]
    public string DefaultEnvPath { get; set; } = "live";

    [Authored]
    public bool UseVersionAsPath { get; set; }

    /// <summary>Remembered on the device once the developer menu has changed it.</summary>
    public bool IgnoreVersioning
    {
        get => Game.Current.Settings.GetInt(UsesVersioning, _ignoreVersioning ? 0 : 1) == 0;
        set => Game.Current.Settings.Set(UsesVersioning, value ? 0 : 1);
    }

    [Authored]
    public List<string> PreloadStorageConfigsList { get; set; } = [];

    [Authored]
    public bool InitializeRemoteIAPOnStart { get; set; } = true;

    /// <summary>Remembered on the device, where the developer menu changes it.</summary>
    public bool LoadLocalData
    {
        get
        {
            if (!Game.Current.Settings.Has(RemoteIsOn))
                LoadLocalData = _loadLocalData;
            return Game.Current.Settings.GetInt(RemoteIsOn) == 0;
        }
        set => Game.Current.Settings.Set(RemoteIsOn, value ? 0 : 1);
    }
}
