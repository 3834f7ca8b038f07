namespace Platform.Identity;

using System.Buffers.Text;
using System.Text;

public enum IdentityAnswer
{
    Given,
    Refused,
    Late,
    Never,
}

/// <summary>What somebody else vouches for the player with.</summary>
public sealed record IdentityCredential(string ProviderId, string? IdToken, string? AccessToken = null, string? RawNonce = null);

/// <summary>Stands in for the cloud's anonymous identity: makes a user, remembers him, hands out tokens and forgets him. All
/// that it knows lies in the settings, so one is as good as another. Nothing leaves the machine.</summary>
public sealed class CloudIdentity
{
    private const string User = "CloudIdentity.User",
        Pretended = "CloudIdentity.Answer";
    private const float LateSeconds = 12;

    private static Settings Settings => Game.Current.Settings;

    /// <summary>How it meets those who ask. It stays, so that the next start meets it, too.</summary>
    public IdentityAnswer UsualAnswer
    {
        get => (IdentityAnswer)Settings.GetInt(Pretended);
        set => Settings.Set(Pretended, (int)value);
    }

    public string? CurrentUser => Settings.Has(User) ? Settings.GetText(User) : null;

    /// <summary>The user that there is, or a new one.</summary>
    public Task<string> SignInAnonymously() =>
        Later(() =>
        {
            if (CurrentUser == null)
                Settings.Set(User, $"{Ids.New():N}");
            return CurrentUser!;
        });

    /// <summary>A web token without a signature, which only a stand-in of a server would take.</summary>
    public Task<string> GetToken() =>
        Later(() =>
        {
            Settings.Flush(); // once a server knows him, no kill may lose him
            return CurrentUser is { } user ? $"{Part("""{"alg":"none"}""")}.{Part($$"""{"iss":"identity","sub":"{{user}}"}""")}." : "";
        });

    public void SignOut() => Settings.Delete(User);

    public Task<bool> DeleteUser() =>
        Later(() =>
        {
            SignOut();
            return true;
        });

    private static string Part(string json) => Base64Url.EncodeToString(Encoding.UTF8.GetBytes(json));

    private Task<T> Later<T>(Func<T> answer)
    {
        var told = new TaskCompletionSource<T>();
        if (UsualAnswer != IdentityAnswer.Never)
            Game.Current.Routines.Start(Tell(UsualAnswer));
        return told.Task;

        IEnumerator<Wait> Tell(IdentityAnswer mood)
        {
            yield return mood == IdentityAnswer.Late ? Wait.RealSeconds(LateSeconds) : Wait.Frame;
            if (mood == IdentityAnswer.Refused)
                told.SetException(new InvalidOperationException("The identity service refuses."));
            else
                told.SetResult(answer());
        }
    }
}
