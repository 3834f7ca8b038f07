namespace Platform.Ads;

using Platform.Device;

/// <summary>What becomes of an ad that the game wants to show.</summary>
public enum AdAnswer
{
    Film,

    /// <summary>Watched and closed in no time, for scripted players.</summary>
    Watched,

    /// <summary>It appears, and goes before its end.</summary>
    BrokenOff,

    /// <summary>It fails to appear, and says so.</summary>
    Refused,

    /// <summary>The film begins after <see cref="AdNetwork.LateSeconds"/>.</summary>
    Late,
    Never,
}

/// <summary>An ad network inside the program: it shows the game's own films in turn, and no banners.</summary>
public sealed class AdNetwork : Component
{
    private const float LoadingSeconds = 0.5f;
    private const string DisplayError = "AdDisplayFailed";
    private const string NetworkName = "Quillmoor Films",
        LastFilmSetting = "AdNetwork.LastFilm";

    /// <summary>Paths; a film is read when it is first shown.</summary>
    [Authored]
    private List<string> _films = [];
    private readonly Dictionary<AdKind, AdInfo> _loaded = [];
    private AdInfo? _shown;
    private Routine? _coming;
    private Film? _film;

    public IAdListener? Listener { get; set; }

    /// <summary>For those who only watch, beside the listener.</summary>
    public GameEvent<AdInfo> RewardReceived { get; } = new();
    public GameEvent<AdInfo, string> DisplayFailed { get; } = new();

    /// <summary>For one ad; then <see cref="UsualAnswer"/> holds again.</summary>
    public AdAnswer? NextAnswer { get; set; }
    public AdAnswer UsualAnswer { get; set; }
    public float LateSeconds { get; set; } = 5;

    /// <summary>Loading fails. What is loaded stays.</summary>
    public bool IsOffline { get; set; }

    /// <summary>Neither its start nor any load is answered.</summary>
    [Authored]
    public bool IsSilent { get; set; }
    public bool HasUserConsent { get; set; }

    /// <summary>Limits on the use of the player's data; none: nobody has said.</summary>
    public string[]? DataProcessingOptions { get; set; }
    public int Requests { get; private set; }
    public int Displayed { get; private set; }

    /// <summary>Where a banner would stand.</summary>
    public BannerPlace? Banner { get; private set; }

    public void Initialize(string key)
    {
        if (key != "" && !IsSilent)
            this.AnswerLater(() => Listener?.OnInitialized());
    }

    public bool IsReady(AdKind kind, string adUnit) => _shown == null && IsLoaded(kind, adUnit);

    public bool IsLoaded(AdKind kind, string adUnit) => _loaded.GetValueOrDefault(kind)?.AdUnitIdentifier == adUnit;

    public void Load(AdKind kind, string adUnit)
    {
        Requests++;
        if (!IsSilent)
            this.AnswerLater(
                () =>
                {
                    if (IsOffline)
                        Listener?.OnLoadFailed(kind, adUnit, "NoFill");
                    else
                        Listener?.OnLoaded(_loaded[kind] = Next(kind, adUnit));
                },
                LoadingSeconds
            );
    }

    private AdInfo Next(AdKind kind, string adUnit)
    {
        int last = _films.IndexOf(Game.Current.Settings.GetText(LastFilmSetting));
        return new(kind, adUnit, NetworkName, _films[(last + 1) % _films.Count], 0, (long)(LoadingSeconds * 1000));
    }

    public void Show(AdKind kind, string placement)
    {
        if (_shown != null || !_loaded.Remove(kind, out var loaded))
            return;
        var ad = _shown = loaded with { Placement = placement };
        var answer = NextAnswer ?? UsualAnswer;
        NextAnswer = null;
        if (answer != AdAnswer.Never)
            _coming = this.AnswerLater(() => Answer(ad, answer), answer == AdAnswer.Late ? LateSeconds : 0);
    }

    /// <summary>Forgets the ad that was asked for, without a word.</summary>
    public void Drop()
    {
        _coming?.Stop();
        if (_film is { IsOn: true })
            _film.Dismiss();
        (_shown, _coming, _film) = (null, null, null);
    }

    /// <summary>Ends the film on the screen without its cross.</summary>
    public void BreakOff()
    {
        if (_shown is { } ad)
            Hide(ad);
    }

    public void Click()
    {
        if (_shown is { } ad)
            Listener?.OnClicked(ad);
    }

    public void ShowBanner(BannerPlace place) => Banner = place;

    public void DestroyBanner() => Banner = null;

    /// <summary>Writes its state into the log.</summary>
    public void ShowMediationDebugger() =>
        Log.Info(
            $"{NetworkName}: {Requests} requests, {Displayed} displayed, loaded: {string.Join(", ", _loaded.Keys)}; consent: {HasUserConsent}"
        );

    private void Answer(AdInfo ad, AdAnswer answer)
    {
        _coming = null;
        if (answer == AdAnswer.Refused)
        {
            Drop();
            Listener?.OnDisplayFailed(ad, DisplayError);
            DisplayFailed.Raise(ad, DisplayError);
            return;
        }
        Displayed++;
        Game.Current.Settings.Set(LastFilmSetting, ad.CreativeIdentifier);
        Listener?.OnDisplayed(ad);
        Listener?.OnRevenuePaid(ad);
        if (answer is AdAnswer.Film or AdAnswer.Late)
        {
            _film = Game.Current.Resources.Get<Film>(ad.CreativeIdentifier)!.Copy(Transform);
            _film.Play(ad.Kind == AdKind.Rewarded, () => Reward(ad), () => Hide(ad));
            return;
        }
        if (answer == AdAnswer.Watched)
            Reward(ad);
        _coming = this.AnswerLater(() => Hide(ad));
    }

    private void Reward(AdInfo ad)
    {
        if (ad.Kind != AdKind.Rewarded)
            return;
        Listener?.OnRewardReceived(ad);
        RewardReceived.Raise(ad);
    }

    /// <summary>The next one is there already: buttons that come into sight would say for a moment that there is none.</summary>
    private void Hide(AdInfo ad)
    {
        Drop();
        var next = IsOffline || IsSilent ? null : _loaded[ad.Kind] = Next(ad.Kind, ad.AdUnitIdentifier);
        Listener?.OnHidden(ad);
        if (next != null)
            Listener?.OnLoaded(next);
    }
}
