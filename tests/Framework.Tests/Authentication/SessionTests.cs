namespace Core.Tests.Authentication;

using Container;
using Core.Api.AuthenticationService;
using Core.Api.AuthenticationService.Enums;
using Core.Api.AuthenticationService.Responses;
using Core.AuthenticationService;
using Core.Boot;
using Core.Tests.Boot;

public sealed class SessionTests : IDisposable
{
    /// <summary>Answers when the test says so.</summary>
    private sealed class Counter : IAuthenticationAdapter
    {
        public TaskCompletionSource<SignInResponse> Asked = new();

        public bool RememberMe { get; set; }

        public bool IsNewProfile() => false;

        public Task<SignInResponse> AnonymousSignInAsync() => (Asked = new()).Task;

        public Task<SignInResponse> GetSessionToken(string idToken) => AnonymousSignInAsync();

        public void SignOut() { }

        public Task<bool> DeleteUser() => Task.FromResult(false);
    }

    /// <summary>The package without its steps of the start.</summary>
    private sealed class Services : Installer
    {
        protected override void MapInjections()
        {
            Object.Add<AuthenticationInstaller>().MapDependencies(InjectionBinder, MediationBinder, CommandBinder);
            InjectionBinder.Rebind<IAuthenticationAdapter>().To<Counter>().ToSingleton().CrossContext();
        }
    }

    private readonly TestBoot _boot = new(root => [root.Add<Services>()]);
    private readonly IAuthenticationService _session = Get<IAuthenticationService>();
    private readonly List<string> _told = [];

    public SessionTests()
    {
        _session.OnSignedIn += () => _told.Add("in");
        _session.OnSignedOut += () => _told.Add("out");
        _session.OnExpired += () => _told.Add("expired");
        _session.OnSignInFailed += _told.Add;
    }

    public void Dispose() => _boot.Dispose();

    private static SignInResponse Token =>
        new()
        {
            UserId = "p1",
            Token = "e30.e30.x",
            ExpiresIn = 3600,
        };

    private static T Get<T>()
        where T : class => Context.First!.InjectionBinder.GetInstance<T>();

    private void Answer(SignInResponse? response)
    {
        _boot.Game.Do(() => ((Counter)Get<IAuthenticationAdapter>()).Asked.SetResult(response!));
        _boot.Frames();
    }

    private void SignIn(SignInResponse? response)
    {
        _boot.Game.Do(() => _session.SignInAsync(AuthenticationType.Guest));
        Answer(response);
    }

    private void Pass(int seconds)
    {
        _boot.Game.Frame(seconds);
        _boot.Frames(10);
    }

    [Fact]
    public void A_failure_is_told_with_its_reason_and_is_no_signing_out()
    {
        _boot.Game.Do(() => _session.QuickSignInAsync());
        SignIn(null);
        SignIn(new());
        _boot.Game.Do(() => _session.QuickSignInAsync());
        Answer(Token);
        Assert.Equal(
            [
                "No previous authentication provider found",
                "Sign in failed, result is null",
                "Failed to decode and verify access token",
                "in",
            ],
            _told
        );
    }

    [Fact]
    public void A_renewal_is_a_new_sign_in_only_when_the_token_has_run_out_meanwhile()
    {
        SignIn(Token);
        Pass(3300);
        Answer(Token);
        Assert.Equal(["in"], _told);
        Pass(3300);
        Pass(285);
        Answer(Token);
        Assert.Equal(["in", "expired", "in"], _told);
    }

    [Fact]
    public void A_renewal_under_way_does_not_undo_signing_out()
    {
        SignIn(Token);
        Pass(3300);
        _session.SignOut();
        Answer(Token);
        Pass(3600);
        Assert.Equal(["in", "out"], _told);
        Assert.Equal("", Get<IPlayerModel>().PlayerComponent.Id);
    }
}
