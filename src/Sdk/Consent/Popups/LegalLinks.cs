namespace TessalySDK;

/// <summary>Addresses of the publisher's legal pages. One that is empty is not offered.</summary>
public sealed class ConsentLinkHandler : Asset
{
    [Authored]
    public string UrlLinkEula = "",
        UrlLinkTermsOfUse = "",
        UrlLinkPrivacyPolicy = "",
        UrlPartners = "";

    /// <summary>Who asks.</summary>
    [Authored]
    public string EntityName = "";

    public static ConsentLinkHandler? Current => Game.Current.Resources.Get<ConsentLinkHandler>("UserConsent/ConsentLinkHandler");

    /// <summary>Those that are offered, as one line of links.</summary>
    public static string Line(Func<string, string> translate)
    {
        var links = Current;
        (string? Address, string Name)[] pages =
        [
            (links?.UrlLinkEula, "Settings/UIKEY_SETTINGS_EULA"),
            (links?.UrlLinkTermsOfUse, "Settings/UIKEY_SETTINGS_TERMSOFUSE"),
            (links?.UrlLinkPrivacyPolicy, "Settings/UIKEY_SETTINGS_PRIVACYPOLICY"),
        ];
        var offered = pages.Where(p => !string.IsNullOrEmpty(p.Address));
        return string.Join("<color=#8FA5BD>    |    </color>", offered.Select(p => $"<link={p.Address}>{translate(p.Name)}</link>"));
    }

    /// <summary>A finger is thicker than a line of text: its whole row counts.</summary>
    public static void Follow(Label line, PointerEvent e)
    {
        var row = Game.Current.Interface.AreaOf(line.RectTransform);
        if (row.Contains(e.Position) && line.LinkAt(e.Position with { Y = row.Center.Y }) is { } address)
            Game.Current.Browser.Open(address);
    }
}

/// <summary>That line on a consent page.</summary>
public sealed class LegalLinks : Component, IPointerClick
{
    [Authored]
    private Label _line;

    protected override void OnStart()
    {
        _line.Text = ConsentLinkHandler.Line(term => Game.Current.Texts.Find(term) ?? term);
        Object.IsActive = _line.Text != "";
    }

    void IPointerClick.OnClick(PointerEvent e) => ConsentLinkHandler.Follow(_line, e);
}
