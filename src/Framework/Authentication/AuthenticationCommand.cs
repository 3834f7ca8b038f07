namespace Core.AuthenticationService;

using Container;
using Core.Api.AuthenticationService;
using Core.Api.AuthenticationService.Enums;
using Core.RemoteConfig.Commands;
using Platform.Reports;

/// <summary>Signs the guest in. When the start cannot wait any longer, the tries go on behind the game.</summary>
public sealed class AuthenticationCommand : PatientCommand
{
    private const float SecondsBetweenTries = 5;

    [Inject]
    public IAuthenticationService Service { get; set; }

    [Inject]
    public IAuthenticationSettings AuthenticationSettings { get; set; }

    public override void Execute()
    {
        var trying = CoroutineProvider.StartCoroutine(SignIn());
        RetainUntil(() => trying is not { IsRunning: true });
    }

    /// <summary>The second try follows at once: the first often comes before the device has its user.</summary>
    private IEnumerator<Wait> SignIn()
    {
        for (int tries = 1; !Service.IsSignedIn; tries++)
        {
            yield return Service.SignInAsync(AuthenticationType.Guest);
            if (Service.IsSignedIn || !AuthenticationSettings.AutoLoginAsGuest)
                yield break;
            if (tries > 1)
                yield return Wait.RealSeconds(SecondsBetweenTries);
        }
    }
}

/// <summary>The analytics get the player's id as soon as there is one.</summary>
public sealed class AuthAnalyticsCommand : Command
{
    [Inject]
    public IAuthenticationService Service { get; set; }

    [Inject]
    public IPlayerModel PlayerModel { get; set; }

    [Inject(Optional = true)]
    public CloudSuite? Suite { get; set; }

    public override void Execute()
    {
        Service.OnSignedIn += SetUserId;
        SetUserId();
    }

    private void SetUserId()
    {
        if (Suite != null && PlayerModel.PlayerComponent.Id is not "" and var id)
            Suite.UserId = id;
    }
}
