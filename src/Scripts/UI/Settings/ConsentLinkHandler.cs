namespace Quillmoor.Scripts.UI.Settings;

/// <summary>Addresses of the publisher's legal pages. One that is empty is not offered.</summary>
public sealed class ConsentLinkHandler : Asset
{
    [Authored]
    public string UrlLinkEula = "",
        UrlLinkTermsOfUse = "",
        UrlLinkPrivacyPolicy = "";
}
