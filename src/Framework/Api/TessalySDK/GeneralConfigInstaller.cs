/*
 * Supplies the general configuration through injection. MapInjections uses Rebind, which replaces
 * a binding that is already there, and CrossContext, which shares the value with the other
 * contexts.
 */
namespace Core.Api.General;

using Core.Api.TessalySDK.IAP;
using Core.Boot;

/// <summary>
/// Only the cloud project id can be authored. The other values are null, so whoever reads them must
/// handle that.
/// </summary>
public sealed class GeneralConfig : IGeneralConfig
{
    [Authored]
    private string? _cloudProjectID;

    public string? CloudProjectId => _cloudProjectID;
    public string? PrivacyPolicyURL => null;
    public string? RemoteConfigURI => null;
    public string? RemoteConfigJSON => null;
    public string? AttributionDevKey => null;
    public string? AppStoreAppID => null;
    public string? GooglePlayAppID => null;
    public string? SocialNetworkAppId => null;
    public string? StorePageURI => null;
}

public sealed class GeneralConfigInstaller : Installer
{
    [Authored]
    private GeneralConfig _default = new(),
        _android = new(),
        _ios = new();

    public GeneralConfig Default => _default;
    public GeneralConfig Android => _android;
    public GeneralConfig IOS => _ios;

    protected override void MapInjections() => InjectionBinder.Rebind<IGeneralConfig>().ToValue(Android).CrossContext();
}
