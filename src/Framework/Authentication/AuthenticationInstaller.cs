/*
 * Binds the parts of the authentication to their interfaces, hands out the authored settings as
 * they are, and names the commands that run at the start.
 */
namespace Core.AuthenticationService;

using Core.Api.AuthenticationService;
using Core.Boot;

/// <summary>Compares the clocks, then signs the player in as a guest.</summary>
public sealed class AuthenticationInstaller : Installer
{
    [Authored]
    private AuthenticationSettings _settings = new();

    [Authored]
    private TimeManipulationSettings _timeManipulationSettings = new();

    [Authored]
    private DeleteUserSettings _deleteUserSettings = new();

    /// <summary>
    /// The analytics command copes with either outcome of the sign-in before it: it reads the id at
    /// once and also listens for later sign-ins.
    /// </summary>
    public override Type[] BootSequenceCommands { get; } =
    [typeof(ValidateTimeManipulationsCommand), typeof(AuthenticationCommand), typeof(AuthAnalyticsCommand)];

    protected override void MapInjections()
    {
        InjectionBinder.Rebind<IAuthenticationService>().To<AuthenticationService>().ToSingleton().CrossContext();
        // One shared model is needed: the service writes the token's end into it, and
        // TokenRefreshManager reads it there.
        InjectionBinder.Rebind<IPlayerModel>().To<PlayerModel>().ToSingleton().CrossContext();
        InjectionBinder.Rebind<IAuthenticationProvider>().To<AuthenticationProvider>().ToSingleton().CrossContext();
        InjectionBinder.Rebind<ITokenRefreshManager>().To<TokenRefreshManager>().ToSingleton().CrossContext();
        InjectionBinder.Rebind<IAuthenticationSettings>().ToValue(_settings).CrossContext();
        InjectionBinder.Rebind<ITimeManipulationSettings>().ToValue(_timeManipulationSettings).CrossContext();
        InjectionBinder.Rebind<IDeleteUserSettings>().ToValue(_deleteUserSettings).CrossContext();
    }
}

public sealed class AuthenticationSettings : IAuthenticationSettings
{
    /// <summary>
    /// Seconds before the token's end at which renewal is due: 3600 gives 3300.
    /// </summary>
    [Authored]
    public int AccessTokenRefreshBuffer { get; set; } = 300;

    /// <summary>
    /// Seconds by which the token is taken to end early: 3600 gives 3585.
    /// </summary>
    [Authored]
    public int AccessTokenExpiryBuffer { get; set; } = 15;

    /// <summary>
    /// Seconds between tries, and the shortest delay before a renewal.
    /// </summary>
    [Authored]
    public int RefreshAttemptFrequency { get; set; } = 30;

    [Authored]
    public bool AutoLoginAsGuest { get; set; } = true;

    [Authored]
    public string GoogleWebClientIdDev { get; set; } = "";

    [Authored("googleWebClientIdProd")]
    public string GoogleWebClientId { get; set; } = "";
}
