/*
 * Read-only contract of nullable strings, so a reader must be ready for a missing value. The null
 * version answers with fixed strings that are not null and, unlike the calls on NullAcquisition,
 * gives no warning when it is read.
 */
namespace Core.Api.TessalySDK.IAP;

/// <summary>Names and addresses under which the game is known elsewhere.</summary>
public interface IGeneralConfig
{
    string? CloudProjectId { get; }
    string? PrivacyPolicyURL { get; }
    string? RemoteConfigURI { get; }
    string? RemoteConfigJSON { get; }
    string? AttributionDevKey { get; }
    string? AppStoreAppID { get; }
    string? GooglePlayAppID { get; }
    string? SocialNetworkAppId { get; }
    string? StorePageURI { get; }
}

public sealed class NullGeneralConfig : IGeneralConfig
{
    public string? CloudProjectId => "";

    public string? PrivacyPolicyURL => "";

    public string? RemoteConfigURI => "";

    public string? RemoteConfigJSON => "";

    public string? AttributionDevKey => "";

    public string? AppStoreAppID => "";

    public string? GooglePlayAppID => "";

    public string? SocialNetworkAppId => "";

    public string? StorePageURI => "";
}
