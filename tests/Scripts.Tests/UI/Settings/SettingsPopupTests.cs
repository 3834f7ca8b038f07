/*
 * Opens the settings popup in a running game and checks which parts it shows and where taps on its
 * texts lead. Taps are real presses at a point computed from the text's area on screen, so the
 * layout is tested along with the handlers.
 */
namespace Quillmoor.Scripts.UI.Settings;

using global::Core.Api.AuthenticationService;

public sealed class SettingsPopupTests : IDisposable
{
    private readonly Playing _play = new();

    private SettingsPopup Open()
    {
        Playing.Get<OpenWindowSignal>().Dispatch(new() { Type = typeof(SettingsPopup), QueueOptions = QueueOptions.Force });
        _play.Seconds(1);
        return _play.Game.Scenes.Kept.Find<SettingsPopup>()!;
    }

    /// <summary>
    /// Searches inactive objects too, since one test asks for parts that are expected to be off.
    /// </summary>
    private static SceneObject Part(SettingsPopup popup, string name) =>
        popup.Object.AllBelow<Transform>(inactive: true).First(t => t.Object.Name == name).Object;

    private void Tap(Graphic graphic, float share)
    {
        var area = _play.Game.Interface.AreaOf(graphic.RectTransform);
        // The share runs across the width: 0.4 of a text 200 wide is 80 from its left edge. One
        // label holds both links, so 0.4 meets the licence and 0.6 the privacy policy.
        var at = area.Min + area.Size * new System.Numerics.Vector2(share, 0.9f);
        _play.Game.Input.SendPress(at);
        _play.Frames();
        _play.Game.Input.SendRelease(at);
        _play.Frames(2);
    }

    [Fact]
    public void It_offers_only_what_leads_somewhere()
    {
        var popup = Open();
        Assert.All(["Privacy", "RestorePurchases", "PrivacyPolicy", "Player"], part => Assert.False(Part(popup, part).IsActive, part));
    }

    [Fact]
    public void Legal_pages_and_the_player_s_number_are_one_tap_away()
    {
        // The number and the links are set before the popup opens, so it finds them when it is
        // shown.
        Playing.Get<IPlayerModel>().PlayerComponent.SetPlayerData("7F3A-90C2");
        var links = _play.Game.Resources.Get<TessalySDK.ConsentLinkHandler>("UserConsent/ConsentLinkHandler")!;
        (links.UrlLinkEula, links.UrlLinkPrivacyPolicy) = ("https://quillmoor.example/licence", "https://quillmoor.example/privacy");
        var popup = Open();
        var pages = Part(popup, "PrivacyPolicy").Get<Label>()!;
        Tap(pages, 0.4f);
        Assert.Equal("https://quillmoor.example/licence", _play.Game.Browser.Address);
        Tap(pages, 0.6f);
        Assert.Equal("https://quillmoor.example/privacy", _play.Game.Browser.Address);
        _play.Game.Browser.Open("file:///bin/sh");
        // A file address is refused, and the last page opened remains the current one.
        Assert.Equal("https://quillmoor.example/privacy", _play.Game.Browser.Address);
        Tap(Part(popup, "PlayerId").Get<Label>()!, 0.5f);
        Assert.Equal("7F3A-90C2", _play.Game.Clipboard.Text);
    }

    public void Dispose() => _play.Dispose();
}
