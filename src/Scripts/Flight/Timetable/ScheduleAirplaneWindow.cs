namespace Quillmoor.Scripts;

using Quillmoor.Scripts.Common;
using Quillmoor.Scripts.Core.Observer;
using Quillmoor.Scripts.UI.Utils;
using Quillmoor.Scripts.UI.WindowAnimations;

/// <summary>The flight plan has closed.</summary>
public sealed class ScheduleAirplaneHided : Signal;

/// <summary>The flight plan: each service with its times on the game's clock, and how far the running one has come.</summary>
[AnalyticsScreen(ScreenType.schedule)]
public sealed class ScheduleAirplaneWindow : BaseAnimatedWindow, IObserver<AirplaneFlightScheduleModel>
{
    /// <summary>A longer list scrolls, so that the window stays below the airplane's card.</summary>
    private const int RowsInView = 6;
    private const float MostHeight = 720;

    /// <summary>Every row that was ever made; the first ones are in use.</summary>
    private readonly List<ScheduleItemUI> _rows = [];

    [Authored]
    private ScheduleItemUI _scheduleItemPrefab;

    [Authored]
    private ScrollView _scroll;

    [Authored]
    private Transform _scrollContent;

    [Authored]
    private Label _currentTime,
        _currentItem;

    [Authored]
    private UIProgressBar _progressSlider;

    [Authored]
    private Image _facilityIcon;

    /// <summary>The first lies over the running row; between two services the second stands between their rows.</summary>
    [Authored]
    private SceneObject _activeSlotGroup,
        _noService;

    /// <summary>In the bar's place, for a service that the airplane has no facility for.</summary>
    [Authored]
    private SceneObject _notOnBoard;

    private int _rowCount,
        _shownMinute;

    [Inject]
    public AirplaneFlightScheduleModel FlightScheduleModel { get; set; }

    [Inject]
    public GameScheduleModel GameScheduleModel { get; set; }

    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public TripClock TripClock { get; set; }

    [Inject]
    public ScheduleAirplaneHided ScheduleAirplaneHided { get; set; }

    [Inject]
    public AirplaneFlightFacilitiesModel AirplaneFlightFacilitiesModel { get; set; }

    public override WindowLayers WindowLayer => WindowLayers.Gameplay;

    private bool IsFlying => FlightScheduleModel.CurrentSchedulePhase == eAirplaneSchedulePhase.Flight;

    /// <summary>Seconds; for players who have skipped ahead while the boarding goes on.</summary>
    private float BoardingLeft => FleetModel.GetSelectedAirplane() is { } airplane ? TripClock.Of(airplane)?.Left ?? 0 : 0;

    public static string GetFacilityName(eFacilityType facilityType) => facilityType.ServiceName().ToUpperInvariant();

    protected override void OnEnable()
    {
        base.OnEnable();
        _shownMinute = -1;
        OnObjectChanged(FlightScheduleModel);
        this.Observe(FlightScheduleModel);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        ScheduleAirplaneHided.Dispatch();
    }

    protected override void OnLateFrame()
    {
        _progressSlider.Progress = Math.Clamp(FlightScheduleModel.TimerProgress, 0, 1);
        if (GameScheduleModel.DayTimer.Minutes is var minute && minute != _shownMinute)
            (_shownMinute, _currentTime.Text) = (minute, GameScheduleModel.DayTimer.ToHumanTimeFormat());
    }

    /// <summary>The times stay as they were once the flight is over.</summary>
    public void OnObjectChanged(AirplaneFlightScheduleModel schedule)
    {
        if (_shownMinute >= 0 && !IsFlying)
            return;
        GenerateScheduleItems();
        SetActiveItem(IsFlying ? schedule.CurrentScheduleData.IndexSchedule : 0);
    }

    /// <summary>A second of the schedule is a minute on the clock.</summary>
    private void GenerateScheduleItems()
    {
        var time = IsFlying ? FlightScheduleModel.StartPhaseTime : GameScheduleModel.DayTimer + TimeSpan.FromMinutes(BoardingLeft);
        _rowCount = 0;
        NextRow().InitSecondaryItem(time, time, "TakeOff", FlightTerms.Loud(FlightTerms.TakeOff), 0);
        foreach (var point in FlightScheduleModel.ScheduleInfo)
        {
            var (start, type) = (time, point.FacilityType);
            time += TimeSpan.FromMinutes(point.RealSecondsDuration);
            if (!type.IsService())
                continue;
            var row = NextRow();
            row.InitItem(start, time, GetFacilityName(type), point.IndexSchedule, type);
            row.ActivateFacilityIcon(IsOnBoard(type));
        }
        NextRow().InitSecondaryItem(time, time, "Landing", FlightTerms.Loud(FlightTerms.Landing), 0);
        foreach (var (index, row) in _rows.Index())
            row.Object.IsActive = index < _rowCount;
        _scroll.View.Height = _rowCount > RowsInView ? MostHeight : null;
    }

    private bool IsOnBoard(eFacilityType type) =>
        AirplaneFlightFacilitiesModel.GetData(type) is [{ PurchaseType: ePurchaseType.Purchased }, ..];

    private ScheduleItemUI NextRow()
    {
        if (_rowCount == _rows.Count)
            _rows.Add(_scheduleItemPrefab.Copy(_scrollContent));
        return _rows[_rowCount++];
    }

    private void SetActiveItem(int index)
    {
        int reached = IsFlying
            ? FlightScheduleModel
                .ScheduleInfo.Take(FlightScheduleModel.CurrentAirplaneSchedulePoint + 1)
                .Count(point => point.FacilityType.IsService())
            : -1;
        foreach (var (place, row) in _rows.Take(_rowCount).Index())
        {
            row.SetActiveImage(row.IndexSchedule == index);
            row.ShowWay(place <= reached, place == 0, place == _rowCount - 1);
        }
        (_activeSlotGroup.IsActive, _noService.IsActive) = (index > 0, index < 1);
        _noService.Transform.SiblingIndex = reached + 1;
        Run(BringIntoView(_rows[Math.Max(0, reached)]));
        if (index < 1)
            return;
        var type = FlightScheduleModel.CurrentScheduleData.FacilityType;
        bool isOnBoard = IsOnBoard(type);
        (_currentItem.Text, _facilityIcon.Picture) = (GetFacilityName(type), ScheduleItemUI.Icon($"{type}"));
        (_notOnBoard.IsActive, _progressSlider.Object.IsActive) = (!isOnBoard, isOnBoard);
        _activeSlotGroup.Transform.SetParent(_rows[index].Transform, keepWorld: false);
    }

    private IEnumerator<Wait> BringIntoView(ScheduleItemUI row)
    {
        yield return Wait.Frame; // a window that opens rewinds its lists
        _scroll.ScrollTo((RectTransform)row.Transform, seconds: 0.3f);
    }
}
