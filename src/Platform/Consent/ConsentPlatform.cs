namespace Platform.Consent;

using Platform.Device;

public enum CmpUserInteraction
{
    AcceptAll,
    DenyAll,
    Granular,
    NoInteraction,
}

public sealed record CmpServiceConsent(string TemplateId, bool Status, bool IsEssential = false);

public sealed record CmpReadyStatus(bool ShouldCollectConsent);

public sealed record CmpConsentUserResponse(CmpUserInteraction UserInteraction, IReadOnlyList<CmpServiceConsent> Consents);

/// <summary>Stands in for a consent-management platform. It remembers only under which settings the player has answered.</summary>
public sealed class ConsentPlatform : Component
{
    private const string AnsweredSetting = "ConsentPlatform.Answered",
        MoodSetting = "ConsentPlatform.Mood";

    /// <summary>The template ids for which each of the two switches stands.</summary>
    [Authored]
    private List<string> _analyticsServices = [],
        _adsServices = [];

    public string SettingsId { get; set; } = "";
    public int Starts { get; private set; }

    /// <summary>Wrong: its first layer answers with no response.</summary>
    public ServiceMood Mood
    {
        get => (ServiceMood)Game.Current.Settings.GetInt(MoodSetting);
        set => Game.Current.Settings.Set(MoodSetting, (int)value);
    }

    public void Initialize(Action<CmpReadyStatus> ready, Action<string> failed)
    {
        Starts++;
        if (Mood == ServiceMood.Failing || SettingsId == "")
            this.AnswerLater(() => failed($"The settings \"{SettingsId}\" cannot be had."));
        else if (Mood != ServiceMood.Silent)
            this.AnswerLater(
                () => ready(new(Game.Current.Settings.GetText(AnsweredSetting) != SettingsId)),
                Mood == ServiceMood.Late ? LawService.LateSeconds : 0
            );
    }

    /// <summary>As when its services have changed: from its next start on it wants to ask.</summary>
    public void AskAgain() => Game.Current.Settings.Delete(AnsweredSetting);

    public void DenyAll() => NoteAnswer();

    /// <summary>The switches begin as given; a child can only go on, which denies all.</summary>
    public void ShowFirstLayer(bool isChild, bool analytics, bool ads, Action<CmpConsentUserResponse?> dismissed) =>
        Game
            .Current.Resources.Get<ConsentFirstLayer>("Device/ConsentFirstLayer")!
            .Copy(Transform)
            .Ask(
                isChild,
                analytics,
                ads,
                (interaction, allowsAnalytics, allowsAds) =>
                {
                    if (interaction != CmpUserInteraction.NoInteraction)
                        NoteAnswer();
                    CmpServiceConsent[] consents = [.. Of(_analyticsServices, allowsAnalytics), .. Of(_adsServices, allowsAds)];
                    dismissed(Mood == ServiceMood.Wrong ? null : new(interaction, consents));
                }
            );

    private static IEnumerable<CmpServiceConsent> Of(List<string> services, bool status) =>
        services.Select(id => new CmpServiceConsent(id, status));

    private void NoteAnswer() => Game.Current.Settings.Set(AnsweredSetting, SettingsId);
}
