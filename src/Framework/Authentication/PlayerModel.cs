namespace Core.AuthenticationService;

using Core.Api.AuthenticationService;
using Core.Api.AuthenticationService.Components;
using Core.Api.AuthenticationService.Enums;

/// <summary>Who is signed in, and with which token.</summary>
public sealed class PlayerModel : IPlayerModel
{
    public PlayerComponent PlayerComponent { get; } = new();
    public AccessTokenComponent AccessTokenComponent { get; } = new();

    public void ClearData()
    {
        PlayerComponent.Clear();
        AccessTokenComponent.Clear();
    }
}

/// <summary>Remembers the kind of account that was used last.</summary>
public interface IAuthenticationProvider
{
    AuthenticationType LoadLastProvider();
    void SaveLastProvider(AuthenticationType type);
    void RemoveLastProvider();
}

public sealed class AuthenticationProvider : IAuthenticationProvider
{
    private const string LAST_AUTH_PROVIDER_KEY = "lastAuthProvider";

    private static Settings Settings => Game.Current.Settings;

    public AuthenticationType LoadLastProvider() =>
        Enum.TryParse(Settings.GetText(LAST_AUTH_PROVIDER_KEY), out AuthenticationType type) ? type : AuthenticationType.None;

    /// <summary>The start does not wait for the disk: the settings write themselves, at the latest with the account.</summary>
    public void SaveLastProvider(AuthenticationType type) => Settings.Set(LAST_AUTH_PROVIDER_KEY, $"{type}");

    public void RemoveLastProvider() => Settings.Delete(LAST_AUTH_PROVIDER_KEY);
}
