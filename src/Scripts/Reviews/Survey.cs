/*
 * Decides when the HUD offers the survey and leads the player there. SurveyModel counts the time
 * played and keeps the saved conditions; SurveyPanel calls Count at intervals, shows or hides its
 * button by IsOffered, the scene and the cover of the HUD, and opens TellUsPopup, whose callback
 * calls Finish. Changes to the model or the cover go mostly through Apply, which checks the button
 * afterwards. InitSaves must run first, since Count does nothing before it.
 */
namespace Quillmoor.Scripts;

using System.Globalization;
using Quillmoor.Scripts.UI.WindowManager;

/// <summary>Testers want the survey's button now.</summary>
public sealed class ShowSurveyIconSignal : Signal;

public sealed class SurveySave
{
    public bool airplaneWasPurchased;

    /// <summary>Time played, as in 1.02:03:04.5000000.</summary>
    public string inGameTime = "";
    public bool isDone;
}

/// <summary>Whether the player knows the game well enough to be asked about it.</summary>
public sealed class SurveyModel : ASavable<SurveySave>, IModel
{
    private const int ThirdGate = 2;

    /// <summary>
    /// Up to when time has been counted; null until InitSaves has run.
    /// </summary>
    private DateTime? _lastCount;

    [Inject]
    public GameInfoModel GameInfoModel { get; set; }

    [Inject]
    public GatesModel GatesModel { get; set; }

    [Inject]
    public TimeManager TimeManager { get; set; }

    public override string SaveKey => "SurveyPanel";
    public OnlineSurveyInfoItem Info => GameInfoModel.OnlineSurveyInfo;

    public TimeSpan InGameTime
    {
        // Text that is no time span counts as zero instead of throwing. Reading uses the invariant
        // culture and the format c ignores culture, so a save survives a change of the device's
        // language.
        get => TimeSpan.TryParse(SaveModel.inGameTime, CultureInfo.InvariantCulture, out var time) ? time : default;
        private set => SaveModel.inGameTime = $"{value:c}";
    }

    /// <summary>
    /// The time needed is in minutes. The airplane or the gate with ID 2 is enough, not both; a
    /// gate that is not found counts as not purchased.
    /// </summary>
    public bool IsOffered =>
        Info.Enabled
        && Info.CanOpenLink()
        && !SaveModel.isDone
        && InGameTime.TotalMinutes >= Info.InGameTime
        && (SaveModel.airplaneWasPurchased || GatesModel.GetGateByID(ThirdGate)?.PurchaseType == ePurchaseType.Purchased);

    public void InitSaves()
    {
        InitializeSaves();
        // Starts from now, after the save is loaded, so the time between two sessions is not
        // counted as played.
        _lastCount = TimeManager.GetTime();
        Count();
    }

    public void Count()
    {
        if (_lastCount is not { } last)
            return;
        _lastCount = TimeManager.GetTime();
        // From 10:00:00 to 10:00:05 adds five seconds. If the clock was set back, the negative
        // span becomes 0, and counting goes on from the new time.
        InGameTime += TimeSpan.FromTicks(Math.Max(0, (_lastCount.Value - last).Ticks));
    }

    public void Finish()
    {
        SaveModel.isDone = true;
        SaveData();
    }

    public void Force()
    {
        // Raises the time but does not lower it: if 12.5 minutes are needed, 5 played become 13,
        // while 40 stay 40. The link and Info.Enabled still have their say in IsOffered.
        InGameTime = TimeSpan.FromMinutes(Math.Max(InGameTime.TotalMinutes, Math.Ceiling(Info.InGameTime)));
        (SaveModel.airplaneWasPurchased, SaveModel.isDone) = (true, false);
        SaveData();
    }
}

/// <summary>The button in the HUD that leads to the survey.</summary>
public sealed class SurveyPanel : Component
{
    [Authored]
    private Button _tellUsButton;

    /// <summary>It stands here during a flight, when the other buttons are away.</summary>
    [Authored]
    private RectTransform? _placeOnBoard;

    /// <summary>
    /// The parent at the start, to which the button returns after a flight.
    /// </summary>
    private Transform? _home;

    private float _timer;
    private bool _isCovered;

    [Inject]
    public SurveyModel SurveyModel { get; set; }

    [Inject]
    public ScenesModel ScenesModel { get; set; }

    [Inject]
    public OpenWindowSignal OpenWindowSignal { get; set; }

    [Inject]
    public OnSceneLoaded OnSceneLoaded { get; set; }

    [Inject]
    public CheckSurveyRulesSignal CheckSurveyRulesSignal { get; set; }

    [Inject]
    public PurchaseAirplaneSignal PurchaseAirplaneSignal { get; set; }

    [Inject]
    public ShowSurveyIconSignal ShowSurveyIconSignal { get; set; }

    [Inject]
    public HideAdditionalHUD HideAdditionalHUD { get; set; }

    protected override void OnStart()
    {
        Hear(_tellUsButton.Clicked, Open);
        Hear(CheckSurveyRulesSignal, Check);
        _home = Transform.Parent;
        Hear(OnSceneLoaded, OnPlaceChanged);
        // No check follows here; the button catches up at the next one, at the latest when the
        // timer in OnFrame runs out.
        Hear(PurchaseAirplaneSignal, _ => SurveyModel.SaveModel.airplaneWasPurchased = true);
        Hear(HideAdditionalHUD, isCovered => Apply(() => _isCovered = isCovered));
        Hear(ShowSurveyIconSignal, () => Apply(SurveyModel.Force));
    }

    protected override void OnFrame()
    {
        // The timer starts at 0, so the first frame already counts and checks.
        if ((_timer -= Time.Frame) > 0)
            return;
        // The lower bound keeps a TimeStep of 0 or less from counting and saving state on every
        // frame.
        _timer = Math.Max(1, SurveyModel.Info.TimeStep);
        Apply(SurveyModel.Count);
    }

    /// <summary>
    /// Finish runs inside Apply, so the button goes as soon as the survey is taken. Closing the
    /// popup without it leaves the offer standing.
    /// </summary>
    private void Open() =>
        OpenWindowSignal.Dispatch(
            new()
            {
                Type = typeof(TellUsPopup),
                QueueOptions = QueueOptions.Force,
                WindowOptions = new TellUsOptions { Callback = () => Apply(SurveyModel.Finish) },
            }
        );

    private void OnPlaceChanged(eSceneType scene)
    {
        // Without a place on board the button keeps its home even in flight. The check after it is
        // needed because the scene is one of the conditions.
        Transform.SetParent(scene == eSceneType.FlightPhase && _placeOnBoard != null ? _placeOnBoard : _home, false);
        Check();
    }

    private void Apply(Action change)
    {
        change();
        Check();
    }

    /// <summary>
    /// All conditions must hold together: even a forced offer stays hidden in other scenes or while
    /// the HUD is covered.
    /// </summary>
    private void Check() =>
        _tellUsButton.Object.IsActive =
            SurveyModel.IsOffered
            && !_isCovered
            && ScenesModel.CurrentScene is eSceneType.HeadquarterAirport or eSceneType.GlobalMap or eSceneType.FlightPhase;
}
