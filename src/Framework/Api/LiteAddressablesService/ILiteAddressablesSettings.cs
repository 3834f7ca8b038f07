namespace Core.Api.LiteAddressablesService.Settings;

using static Core.Api.Injection.NullObject;

public interface ILAPathSettings
{
    string Path { get; }
    int Version { get; }

    /// <summary>The newest, whatever the number above says.</summary>
    bool LastVersion { get; }
}

public interface ILiteAddressablesSettings
{
    bool WaitPreloadedObjects { get; }
    bool UseRemoteConfig { get; }
    IReadOnlyList<ILAPathSettings>? PreloadObjectsList { get; }
}

public sealed class NullLiteAddressablesSettings : ILiteAddressablesSettings
{
    public bool WaitPreloadedObjects => Warn(this, false);

    public bool UseRemoteConfig => Warn(this, false);

    public IReadOnlyList<ILAPathSettings>? PreloadObjectsList => Warn<IReadOnlyList<ILAPathSettings>?>(this, null);
}
