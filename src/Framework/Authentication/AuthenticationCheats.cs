/*
 * Shows testers the state of the session as one text and gives them buttons to copy the token or
 * the player id and to delete the account. The text is built anew from PlayerModel on each call,
 * by PlayerLines and TokenLines, which share the small formatters at the end.
 * AuthenticationService supplies the events after which the text is out of date, and the deletion
 * itself.
 */
namespace Core.AuthenticationService;

using Container;
using Core.Api.AuthenticationService;
using Core.Api.CheatSystem;
using Core.Api.LogService;
using Core.Utilities;
using Core.Utilities.Clipboard;

/// <summary>Shows testers who is signed in, and lets them become somebody new.</summary>
[CheatClass("Authentication"), CheatSortingOrder(200), CheatContext(CheatPages.FrameworkContext)]
public sealed class AuthenticationCheats
{
    /// <summary>
    /// The last one stands wherever a moment or the list of identities is missing.
    /// </summary>
    private const string ID_AUTHENTICATION = "player_id",
        NAME_AUTHENTICATION = "Authentication Options",
        Nothing = "No Data Found";

    [Inject]
    public ILogService LogService { get; set; }

    [Inject]
    public IAuthenticationService AuthenticationService { get; set; }

    [Inject]
    public IPlayerModel PlayerModel { get; set; }

    /// <summary>
    /// The dependency names the listener below by its id, so the two strings must be changed
    /// together.
    /// </summary>
    [
        CheatGroup(ID_AUTHENTICATION, NAME_AUTHENTICATION),
        CheatMethod("player_info_message", "Player Data", CheatMethodTypes.Message),
        CheatDependencies("updated_authentication_listen")
    ]
    public CheatMessageData PlayerInformationMessage() =>
        new(CheatMessageTypes.Info, string.Join('\n', [.. PlayerLines(), "", .. TokenLines()]));

    [
        CheatGroup(ID_AUTHENTICATION, NAME_AUTHENTICATION),
        CheatMethod("updated_authentication_listen", "", CheatMethodTypes.Listener),
        HideCheatView
    ]
    public void OnChangeEfficiency(Action callback, bool subscribe)
    {
        // Taking the callback off first, whichever way the call goes, keeps a repeated
        // subscription from calling it twice. Removing one that was not there does nothing.
        AuthenticationService.OnExpired -= callback;
        AuthenticationService.OnSignedIn -= callback;
        AuthenticationService.OnSignedOut -= callback;
        if (!subscribe)
            return;
        AuthenticationService.OnExpired += callback;
        AuthenticationService.OnSignedIn += callback;
        AuthenticationService.OnSignedOut += callback;
    }

    /// <summary>
    /// Copies the whole token, while the message shows only its last six characters.
    /// </summary>
    [CheatGroup(ID_AUTHENTICATION, NAME_AUTHENTICATION), CheatMethod("token_id_copy_button", "Copy Token ID", CheatMethodTypes.Operation)]
    public void CopyTokenId() => Copy(PlayerModel.AccessTokenComponent.AccessToken, "Access token is null");

    [CheatGroup(ID_AUTHENTICATION, NAME_AUTHENTICATION), CheatMethod("uid_copy_button", "Copy UID", CheatMethodTypes.Operation)]
    public void CopyUID() => Copy(PlayerModel.PlayerComponent.Id, "Player id is null or empty");

    [
        CheatGroup(ID_AUTHENTICATION, NAME_AUTHENTICATION),
        CheatMethod("delete_user_button", "Delete Cloud User", CheatMethodTypes.Operation),
        CheatColorScheme(CheatColorSchemes.RedAndWhite)
    ]
    public void DeleteUser() => _ = DeleteCloudUser();

    /// <summary>
    /// TryDeleteUser turns an exception of the deletion into false, so DeleteUser can drop this
    /// task. The program ends only after a deletion that succeeded.
    /// </summary>
    private async Task DeleteCloudUser()
    {
        if (await AuthenticationService.TryDeleteUser())
            AppControlExtension.Quit();
    }

    private void Copy(string? text, string orElse)
    {
        // Null and empty text are treated alike: the message is logged and the clipboard keeps
        // what it had.
        if (string.IsNullOrEmpty(text))
            LogService.LogError(orElse);
        else
            text.CopyToClipboard();
    }

    private string[] PlayerLines()
    {
        var player = PlayerModel.PlayerComponent;
        // Missing identities count as an empty list, for which DefaultIfEmpty below puts in a
        // single "No Data Found".
        var identities = (player.Identities ?? []).Select(i =>
            $"{i.Key} Identity:\n{Line("\tType Id", i.Value.TypeId)}\n{Line("\tUser Id", i.Value.UserId)}"
        );
        return
        [
            Heading("PLAYER INFO"),
            Line("Player Id:", player.Id),
            Line("Player Name:", player.Name),
            Line("Player Mail:", player.Mail),
            Heading("Created time:"),
            Moment(player.CreatedAt),
            Heading("Identities:"),
            .. identities.DefaultIfEmpty(Nothing),
        ];
    }

    /// <summary>Only the token's end is shown: pictures of the screen get passed around.</summary>
    private string[] TokenLines()
    {
        var token = PlayerModel.AccessTokenComponent;
        var claims = token.TokenDetailedData;
        // Without claims these three lines fall away, but the Moment after them still adds its "No
        // Data Found".
        string[] details =
            claims == null ? [] : [Line("Issuer:", claims.Issuer), Line("Audience:", claims.Audience), Heading("Auth Time:")];
        // A token of eight characters, "abcdefgh", appears as "...cdefgh". One of six or fewer, or
        // none, leaves the value blank, so a short token is not shown whole.
        return
        [
            Heading("TOKEN INFO"),
            Line("Token:", token.AccessToken is { Length: > 6 } text ? "..." + text[^6..] : ""),
            Heading("Token Detailed Data:"),
            .. details,
            Moment(claims?.AuthenticationTime),
            Heading("Expiry Time:"),
            Moment(token.ExpiryTime),
        ];
    }

    private static string Heading(string text) => $"<color=white>{text}</color>";

    private static string Line(string name, object? value) => $"{name} <color=#FAFF00>{value}</color>";

    /// <summary>
    /// The time must not be of the Local kind, since ConvertTimeFromUtc throws for that. The local
    /// line follows the zone of the game's calendar, which need not be that of the device.
    /// </summary>
    private static string Moment(DateTime? utc) =>
        utc is { } time
            ? $"{Line("UTC:", time)}\n{Line("Local:", TimeZoneInfo.ConvertTimeFromUtc(time, Game.Current.Clock.Calendar.LocalTimeZone))}"
            : Nothing;
}
