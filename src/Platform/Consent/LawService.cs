namespace Platform.Consent;

using System.Text;
using Platform.Device;
using Platform.Network;

/// <summary>How a stand-in answers. It is remembered, so that the next start meets it, too.</summary>
public enum ServiceMood
{
    Sound,

    /// <summary>After eight seconds.</summary>
    Late,
    Silent,
    Failing,

    /// <summary>With something that nobody knows.</summary>
    Wrong,
}

/// <summary>Tells which privacy law holds where the player is. Without an address nothing leaves the machine, and it answers itself.</summary>
public sealed class LawService : Component
{
    public const string Path = "/api/games/gdpr_ccpa_test";
    internal const float LateSeconds = 8;
    private const string MoodSetting = "LawService.Mood";

    /// <summary>The European Economic Area and Britain.</summary>
    private const string GdprRegions = "AT BE BG CY CZ DE DK EE ES FI FR GB GR HR HU IE IS IT LI LT LU LV MT NL NO PL PT RO SE SI SK";

    /// <summary>Without a slash at its end.</summary>
    [Authored]
    public string Address { get; set; } = "";

    [Authored]
    public string ApiKey { get; set; } = "";

    /// <summary>Without an address, the region of the device's language decides.</summary>
    [Authored]
    public bool FollowsRegion { get; set; }

    public ServiceMood Mood
    {
        get => (ServiceMood)Game.Current.Settings.GetInt(MoodSetting);
        set => Game.Current.Settings.Set(MoodSetting, (int)value);
    }

    public bool CanTell => Address != "" || FollowsRegion || Game.Current.Options.Law != null;

    /// <summary>There is nothing to ask and nothing to wait for.</summary>
    public bool IsLawless => Address == "" && OwnAnswer == "NONE";

    public bool IsReachable => Address == "" || new DeviceNetwork().IsReachable;

    private string OwnAnswer => Game.Current.Options.Law ?? (FollowsRegion ? LawOf(Game.Current.Options.Language) : "NONE");

    /// <param name="language">As in "de-AT", "sr-Latn-RS" or "en_US.UTF-8".</param>
    public static string LawOf(string language)
    {
        string[] parts = language.ToUpperInvariant().Split('-', '_', '.')[1..];
        return parts.Intersect(GdprRegions.Split(' ')).Any() ? "GDPR"
            : parts.Contains("US") ? "CCPA"
            : "NONE";
    }

    /// <summary>It has no time limit of its own.</summary>
    public Task<WebAnswer> Ask(CancellationToken giveUp)
    {
        if (Address != "")
            return new DeviceNetwork().Send(new("GET", $"{Address}{Path}?api_key={Uri.EscapeDataString(ApiKey)}"), giveUp);
        var told = new TaskCompletionSource<WebAnswer>();
        byte[] body = Encoding.UTF8.GetBytes($$"""{"law":"{{(Mood == ServiceMood.Wrong ? "MARITIME" : OwnAnswer)}}"}""");
        var answer =
            Mood == ServiceMood.Failing
                ? WebAnswer.None("The service is out of order.")
                : new(200, body, new Dictionary<string, string>(), null);
        if (Mood != ServiceMood.Silent)
            this.AnswerLater(() => told.SetResult(answer), Mood == ServiceMood.Late ? LateSeconds : 0);
        return told.Task;
    }
}
