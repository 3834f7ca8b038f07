/*
 * Dresses festival screens in the current season: one component applies its name and art, the
 * other shows a running countdown. The look is applied on enabling and again whenever the model
 * raises UpdateUI. The countdown checks each late frame, but builds new text only when the time
 * stamp or the season's status has changed. Both read the model directly and need no calls from
 * the screen they stand on.
 */
namespace Quillmoor.Scripts;

using Quillmoor.Scripts.Common;

/// <summary>Gives what it stands on the name and the pictures of the season.</summary>
public sealed class SeasonLook : Component
{
    [Authored]
    private Label? _eventName;

    [Authored]
    private Image? _tleImage,
        _tleIcon;

    /// <summary>Points on their way.</summary>
    [Authored]
    private ParticleImage? _flyingIcon;

    /// <summary>Carries the picture on to the edges of wide windows.</summary>
    [Authored]
    private Box? _sky;

    [Inject]
    public BattlePassModel BattlePassModel { get; set; }

    [Inject]
    public LiteAddressablesModel LiteAddressablesModel { get; set; }

    protected override void OnEnable()
    {
        Hear(BattlePassModel.UpdateUI, LoadArt);
        LoadArt();
    }

    private void LoadArt()
    {
        // Each target is optional, so the same component serves screens that show only some of
        // them.
        _eventName?.Text = BattlePassModel.EventNameLocalized;
        if (_tleImage != null)
            LiteAddressablesModel.LoadTLEArt(_tleImage, null, eAssetType.Illu);
        if (_tleIcon != null)
            LiteAddressablesModel.LoadTLEArt(_tleIcon, null, eAssetType.Icon);
        // Goes through the callback because the particle image is not an Image. Unlike the images
        // above, it is set to null when the sprite is missing.
        if (_flyingIcon != null)
            LiteAddressablesModel.LoadTLEArt(null, icon => _flyingIcon.Picture = icon, eAssetType.Icon);
        if (BattlePassModel.Config.GetArt(BattlePassModel.VersionContent) is { } art)
            _sky?.Fill = art.Sky;
    }
}

/// <summary>Counts down to a moment of the season, in the label beside it.</summary>
public sealed class SeasonCountdown : Component
{
    public enum Moment
    {
        Start,
        End,

        /// <summary>In few letters; before and after the festival, a word.</summary>
        EndInShort,
        NewGoals,
    }

    [Authored]
    private Moment _until;

    [Authored]
    private Label _label;

    /// <summary>
    /// What the label was last built for; the status is included so that a change of phase shows
    /// even within the same second.
    /// </summary>
    private (long Second, TleStatus Status) _shown;

    [Inject]
    public BattlePassModel BattlePassModel { get; set; }

    [Inject]
    public EventMissionsModel EventMissionsModel { get; set; }

    protected override void OnEnable() => _label.Text = Text();

    protected override void OnLateFrame()
    {
        var now = (TimeManager.CurrentTimeStamp, BattlePassModel.Status);
        if (_shown != now)
            (_shown, _label.Text) = (now, Text());
    }

    /// <summary>
    /// The order of cases matters: the first three ignore the status, so the words for "soon" and
    /// "ended" reach only EndInShort. With the last set of goals, NewGoals counts down to the
    /// festival's end instead of a reset.
    /// </summary>
    private string Text() =>
        (_until, BattlePassModel.Status) switch
        {
            (Moment.Start, _) => Clock(Left(BattlePassModel.TimeData?.StartTime)),
            (Moment.NewGoals, _) => Clock(EventMissionsModel.IsLastSet ? ToEnd : EventMissionsModel.TimeToNextMissionsReset),
            (Moment.End, _) => ToEnd.ToTLETimeFormat(),
            (_, TleStatus.PreEvent) => LocalizationModel.GetLocale("TLE/SOON"),
            (_, TleStatus.PostEvent) => LocalizationModel.GetLocale("TLE/ENDED"),
            _ => ToEnd.ToTLEShortTimeFormat(),
        };

    private TimeSpan ToEnd => Left(BattlePassModel.TimeData?.EndTime);

    /// <summary>
    /// Never negative: a moment that has passed gives zero, and so does a missing one, because
    /// comparing null with &gt; is false.
    /// </summary>
    private static TimeSpan Left(DateTime? moment) =>
        moment > TimeManager.CurrentDateTime ? moment.Value - TimeManager.CurrentDateTime : TimeSpan.Zero;

    /// <summary>
    /// Rounds up, so 0.2 seconds left still count as 1 and zero appears only once the moment has
    /// come.
    /// </summary>
    private static string Clock(TimeSpan left) => ((float)Math.Ceiling(left.TotalSeconds)).ToHumanTimeFormat();
}
