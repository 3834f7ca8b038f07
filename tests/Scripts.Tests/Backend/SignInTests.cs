/*
 * Checks that a player keeps one identity with the backend through kills, absences, outages and
 * sign-outs, and gets a new one only after a deletion. Accounts is the server's side and tells
 * which players it has made; Id and Session are the game's side, and the tests compare the two.
 * Trouble comes from the mood of the accounts' path or from the usual answer of CloudIdentity, and
 * Online.Play then lets time pass. Assert.Single on the players also proves that no second one was
 * made on the way.
 */
namespace Quillmoor.Scripts;

using global::Core.Api.AuthenticationService;
using global::Core.Api.AuthenticationService.Enums;
using global::Core.AuthenticationService;
using Outside;
using Platform.Identity;
using Platform.Reports;
using static Playing;

public sealed class SignInTests : IDisposable
{
    private readonly Online _online = new();

    public void Dispose() => _online.Dispose();

    private Accounts Accounts => _online.Accounts;
    /// <summary>
    /// Fetched at each use, because a new start brings a new service and a kept one would belong to
    /// the game before.
    /// </summary>
    private static IAuthenticationService Session => Get<IAuthenticationService>();
    private static string Id => Get<IPlayerModel>().PlayerComponent.Id;

    [Fact]
    public void The_player_stays_the_same_after_a_kill_while_signing_in_a_long_absence_and_signing_out()
    {
        _online.Begin();
        _online.Until(OnlyTheServerKnows);
        // At this moment the server has made the player, but no frame has run in which the game
        // could take in the answer. A start from this copy must find its way back to that player.
        _online.KillInto("killed");
        // The rounds build on the same folder: a plain restart, one after two days, and one after
        // signing out in the game that is running.
        foreach (var between in (Action[])[() => { }, () => _online.Calendar.Advance(TimeSpan.FromDays(2)), () => Session.SignOut()])
        {
            between();
            _online.Start("killed");
            Assert.Equal((Assert.Single(Accounts.Players), Id), (Id, Get<CloudSuite>().UserId));
            // The latest request to the live service must have come from this same player.
            Assert.Equal(Id, Accounts.PlayerOf(_online.LiveOps.Asked.Last()));
        }
        // The token may appear neither in the log nor as plain text in the saved settings.
        string token = Get<IPlayerModel>().AccessTokenComponent.AccessToken!;
        Assert.DoesNotContain(_online.Lines, line => line.Text.Contains(token));
        Assert.DoesNotContain(token, _online.Game.Settings.GetText("CorvaneAuthData"));

        bool OnlyTheServerKnows()
        {
            // The wait belongs in the condition: Until checks it before a frame, so the reply is
            // awaited and the loop ends without letting the game see it.
            _online.Game.Background.Wait();
            return !Accounts.Players.IsEmpty;
        }
    }

    [Theory]
    [InlineData(Mood.Gone)]
    [InlineData(Mood.Silent)]
    public void Without_a_server_the_game_begins_and_signs_in_when_it_is_back(Mood mood)
    {
        _online.Server.SetMood(Accounts.Path, mood);
        Assert.InRange(_online.Start(), 0, 8);
        Assert.False(Session.IsSignedIn);
        _online.Server.SetMood(Accounts.Path, Mood.Sound);
        // Nothing is clicked: the game has to try again by itself within these 20 seconds.
        _online.Play(20);
        Assert.Equal((true, Assert.Single(Accounts.Players)), (Session.IsAuthorized, Get<CloudSuite>().UserId));
    }

    [Theory]
    [InlineData(IdentityAnswer.Refused)]
    [InlineData(IdentityAnswer.Never)]
    public void A_new_player_who_got_no_identity_is_signed_in_when_the_cloud_is_back(IdentityAnswer answer)
    {
        _online.Begin();
        // Set right after Begin, so that it already holds when the start comes to ask for an
        // identity.
        _online.Game.Do(() => new CloudIdentity().UsualAnswer = answer);
        _online.Until(() => Airline.IsInPlay(_online.Game));
        Assert.False(Session.IsSignedIn);
        Get<CloudIdentity>().UsualAnswer = IdentityAnswer.Given;
        _online.Play(30);
        Assert.Equal((true, Assert.Single(Accounts.Players)), (Session.IsAuthorized, Id));
    }

    [Theory]
    [InlineData(3600, Mood.Gone)]
    [InlineData(300, Mood.Torn)]
    [InlineData(300, Mood.WebPage)]
    [InlineData(300, Mood.Sound)] // and without credentials
    public void A_session_outlasts_three_bad_minutes_and_is_not_renewed_too_often(int lifetime, Mood mood)
    {
        Accounts.Lifetime = TimeSpan.FromSeconds(lifetime);
        _online.Start();
        var states = new HashSet<AuthenticationState>();
        Session.OnStateChanged += state => states.Add(state);
        // Brings both lifetimes to 300 seconds before the end. After 180 bad seconds 120 are left,
        // and the 150 good ones go 30 past the end of the first session. With 3600 that is 3300 +
        // 180 + 150 = 3630, so the session holds only if it was renewed.
        _online.Play(lifetime - 300);
        _online.Server.SetMood(Accounts.Path, mood);
        Accounts.LeavesOutCredentials = mood == Mood.Sound;
        _online.Play(180);
        _online.Server.SetMood(Accounts.Path, Mood.Sound);
        Accounts.LeavesOutCredentials = false;
        _online.Play(150);
        // The set keeps each state once, so this allows any number of renewals but no sign-out or
        // expiry in between.
        Assert.Equal([AuthenticationState.Authorized, AuthenticationState.Refreshing], states.Order());
        Assert.Equal(Assert.Single(Accounts.Players), Id);
        // Pairs each time with the next one: two sessions must lie at least 30 seconds apart, even
        // while renewing goes wrong.
        Assert.All(Accounts.Given.Zip(Accounts.Given.Skip(1)), pair => Assert.True(pair.Second - pair.First >= TimeSpan.FromSeconds(30)));
    }

    [Fact]
    public void A_start_that_needs_a_network_waits_for_as_long_as_the_player_does()
    {
        var network = new Platform.Network.DeviceNetwork();
        _online.Begin();
        _online.Game.Settings.Set("OfflineMode", 1);
        network.Connection = Platform.Network.Connection.Cut;
        _online.Play(100); // longer than any other step of the start may take
        var retry = _online.Game.Scenes.Kept.Find<UI.SystemPopups.ConnectionLostOnStartPopup>()!.Object.AllBelow<Button>().Single();
        // With the network still cut, trying again must not let the game in. The second click
        // below, with the network open, must.
        _online.Game.Do(retry.Click);
        _online.Play(5);
        Assert.False(Airline.IsInPlay(_online.Game));

        network.Connection = Platform.Network.Connection.Open;
        _online.Game.Do(retry.Click);
        _online.Until(() => Airline.IsInPlay(_online.Game) && Session.IsAuthorized);
        Assert.DoesNotContain(_online.Lines, line => line.Level >= LogLevel.Error);
    }

    [Fact]
    public void A_token_that_cannot_be_renewed_runs_out()
    {
        Accounts.Lifetime = TimeSpan.FromSeconds(100);
        _online.Start();
        // Set after the start, so the first token is still given and only its renewal fails.
        _online.Server.SetMood(Accounts.Path, Mood.Failing);
        _online.Play(90);
        // The player is still known, but there is no token left to make requests with.
        Assert.Equal((true, true, false), (Session.IsExpired, Session.IsSignedIn, Session.IsAuthorized));
        Assert.Null(Get<IPlayerModel>().AccessTokenComponent.AccessToken);
    }

    [Theory]
    [InlineData(IdentityAnswer.Refused)]
    [InlineData(IdentityAnswer.Never)]
    public void A_failed_deletion_can_be_tried_again_and_a_done_one_makes_a_new_player(IdentityAnswer answer)
    {
        _online.Start();
        var settings = Get<IDeleteUserSettings>();
        // Under an inactive parent the copied popup would be inactive too.
        settings.ParentCanvas!.Object.IsActive = true;
        var popup = settings.DeleteUserPopup!.Copy(settings.ParentCanvas);
        var buttons = popup.Object.AllBelow<Button>().ToArray();
        var delete = buttons.Single(button => button.Object.Name == "Delete");
        Get<CloudIdentity>().UsualAnswer = answer;
        _online.Game.Do(() => delete.Click());
        // While the deletion runs no button may be pressed. After 12 seconds they all must work
        // again, even if the answer never comes, so the game has to give up waiting by then.
        Assert.DoesNotContain(buttons, button => button.Interactable);
        _online.Play(12);
        Assert.All(buttons, button => Assert.True(button.Interactable));
        Assert.Contains(popup.Object.AllBelow<Label>(), label => label.Object.Name == "Failure");

        Get<CloudIdentity>().UsualAnswer = IdentityAnswer.Given;
        _online.Game.Do(() => delete.Click());
        // A deletion that succeeds ends the game, so the new player appears with the next start.
        _online.Until(() => _online.Game.IsQuitting);
        _online.Start();
        Assert.Equal((2, Accounts.Players.Last()), (Accounts.Players.Count, Id));
    }
}
