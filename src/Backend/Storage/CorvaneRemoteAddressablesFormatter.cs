namespace Core.CorvaneProvider;

using Core.Api.AddressablesService;
using Platform.Assets;

/// <summary>Puts the published version into the address of each piece of hosted art.</summary>
public sealed class CorvaneRemoteAddressablesFormatter : IRemoteAddressablesFormatter
{
    private bool _isInitialized;

    [Inject]
    public IRemoteAddressablesCache RemoteAddressablesCache { get; set; }

    [Inject]
    public RemoteAssets Assets { get; set; }

    [Inject]
    public ILogService LogService { get; set; }

    public void Initialize()
    {
        if (!_isInitialized)
            Assets.AddLocationTransform(TransformAddressableIdHandler);
        _isInitialized = true;
    }

    private string TransformAddressableIdHandler(string id) =>
        id.StartsWith("https", StringComparison.Ordinal) && !id.Contains("localhost") ? SetVersionToUrl(id) : id;

    private string SetVersionToUrl(string url)
    {
        if (CorvanePathFormatter.IsPathContainsVersion(url))
            return url;
        bool isKnown = RemoteAddressablesCache.TryGetVersion(url, out var version);
        string versioned = CorvanePathFormatter.CombinePathWithVersion(url, isKnown ? version : "1");
        if (isKnown)
            LogService.LogDebug(
                $"Version for <color=yellow>{url}</color> is <color=yellow>{version}</color>.\nNew path: <color=yellow>{versioned}</color>"
            );
        else
            LogService.LogWarning(
                $"Version for <color=yellow>{url}</color> was not found, use default version: <color=yellow>\"1\"</color>"
            );
        return versioned;
    }
}
