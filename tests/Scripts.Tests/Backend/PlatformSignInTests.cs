/*
 * Checks how the game's Apple sign-in handler links, unlinks and checks an account, using a
 * platform that the tests play themselves. Handler builds one with the game's injected
 * dependencies and hands it the fake. Await begins a task inside the game and runs the game until
 * it is completed. The fake only queues its answers and tells them in Update, so no task ends
 * unless that is called. What the tests look at is the returned credential and whether the handler
 * still keeps a user id.
 */
namespace Quillmoor.Scripts;

using global::Core.Api.AuthenticationService.Providers;
using global::Core.AuthenticationService.Handlers;
using global::Core.CorvaneProvider.Authentication;
using global::Core.Utilities.Security;
using Platform.Identity;

/// <summary>This device has no platform accounts, so the tests bring their own.</summary>
public sealed class PlatformSignInTests : HubTests
{
    private readonly Accounts _accounts = new();

    private static T Made<T>()
        where T : class, new()
    {
        // The object is made by hand, and the injection then fills in what it depends on. A
        // context must be running.
        var made = new T();
        Context.First!.InjectionBinder.Inject(made);
        return made;
    }

    private AppleAuthenticationHandler Handler(IAppleSignIn? platform)
    {
        var handler = Made<AppleAuthenticationHandler>();
        // Set after the injection, so that nothing injected replaces it, and before Initialize, so
        // that it is in place there. Null plays a device without this kind of sign-in.
        handler.Platform = platform;
        handler.Initialize();
        return handler;
    }

    private T Await<T>(Func<Task<T>> begin)
    {
        Task<T> task = null!;
        Play.Game.Do(() => task = begin());
        Play.Until(() => task.IsCompleted);
        return task.Result;
    }

    [Fact]
    public void A_linked_account_becomes_a_credential_of_the_cloud_and_its_nonce_fits()
    {
        var handler = Handler(_accounts);
        var credential = Await(handler.LinkAccountAsync)!;
        Assert.True(Made<AppleCredentialConverter>().TryGetCredential(credential, out var converted));
        Assert.Equal(("token", "code", "user"), (converted!.IdToken, converted.AccessToken, handler.GetUserId()));
        // The platform is given the hash and the cloud the raw nonce, so hashing the raw one must
        // yield what Login received.
        Assert.Equal(GenerateStrings.GenerateSHA256NonceFromRawNonce(converted.RawNonce!), _accounts.Nonce);
        Assert.False(Made<GoogleCredentialConverter>().TryGetCredential(credential, out _));
        // The calls run from left to right: the first unlinks, and the second finds nothing left.
        Assert.Equal((true, false), (Await(handler.UnlinkAccountAsync), Await(handler.UnlinkAccountAsync)));
    }

    /// <summary>
    /// Revoked and NotFound lose the saved id. Transferred is not valid, yet the id is kept. The
    /// last row has Revoked along with an error: the answer proves nothing then, so the id stays.
    /// </summary>
    [Theory]
    [InlineData(CredentialState.Authorized, false, true, true)]
    [InlineData(CredentialState.Transferred, false, false, true)]
    [InlineData(CredentialState.Revoked, false, false, false)]
    [InlineData(CredentialState.NotFound, false, false, false)]
    [InlineData(CredentialState.Revoked, true, false, true)]
    public void Only_an_account_that_is_surely_gone_is_forgotten(CredentialState state, bool fails, bool isValid, bool isKept)
    {
        var handler = Handler(_accounts);
        handler.SaveUserId("user");
        (_accounts.State, _accounts.Error) = (state, fails ? new(AuthorizationErrorCode.Failed, "no network") : null);
        Assert.Equal((isValid, isKept), (Await(() => handler.CheckCredentialStatus("user")), handler.ContainsUserId()));
    }

    /// <summary>
    /// The same error is set in both cases, but without a platform it is never asked, and the
    /// missing manager is logged instead.
    /// </summary>
    [Theory]
    [InlineData(true, "Canceled")]
    [InlineData(false, "manager is null")]
    public void A_failure_links_nothing(bool isSupported, string error)
    {
        _accounts.Error = new(AuthorizationErrorCode.Canceled, "");
        var handler = Handler(isSupported ? _accounts : null);
        Assert.Equal((null, false), (Await<BaseCredential?>(handler.LinkAccountAsync), handler.ContainsUserId()));
        Assert.Contains(error, Assert.Single(Play.Errors));
        Play.Errors.Clear();
    }

    /// <summary>Answers only while it is updated.</summary>
    private sealed class Accounts : IAppleSignIn
    {
        public CredentialState State;
        public SignInError? Error;
        public string? Nonce;
        private readonly Queue<Action> _answers = [];

        public void SetCredentialsRevokedCallback(Action<string> revoked) { }

        public void Update()
        {
            // An answer may set off code that asks again, and a question added that way is still
            // answered in this same call.
            while (_answers.TryDequeue(out var answer))
                answer();
        }

        public Task<Errorable<object>> Login(LoginOptions options, string nonce)
        {
            Nonce = nonce;
            return Answer<object>(new AppleIdCredential("user", [.. "token"u8], [.. "code"u8]));
        }

        public Task<Errorable<CredentialState>> GetCredentialState(string userId) => Answer(State);

        private Task<Errorable<T>> Answer<T>(T result)
        {
            var told = new TaskCompletionSource<Errorable<T>>();
            // The result was fixed when the question was asked, but Error is read when the answer
            // is told. Both are delivered together, so the handler has to look at the error before
            // it believes the result.
            _answers.Enqueue(() => told.SetResult(new(result, Error)));
            return told.Task;
        }
    }
}
