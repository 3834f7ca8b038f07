namespace Quillmoor.Scripts.UI.Gates;

using Quillmoor.Scripts.UI.SkipPhase;
using Quillmoor.Scripts.UI.WindowManager;

/// <summary>Puts a new <see cref="OnboardingInfo"/> into the HUD each time an airplane is seen boarding.</summary>
public sealed class OnboardingInfoPlace : Component
{
    [Authored]
    private OnboardingInfo _template;
    private OnboardingInfo? _info;

    [Inject]
    public OnSceneLoaded OnSceneLoaded { get; set; }

    protected override void OnWake() => Hear(OnSceneLoaded, Renew);

    private void Renew(eSceneType scene)
    {
        _info?.Object.Destroy();
        _info = scene == eSceneType.TakeOff ? _template.Copy(Transform) : null;
    }
}

/// <summary>Where the shown airplane boards, and whether it still does. A tap offers to skip the rest.</summary>
public sealed class OnboardingInfo : Component
{
    [Authored]
    private CanvasGroup _canvasGroup;

    [Authored]
    private Caption _container;

    [Authored]
    private Label _status;

    [Authored]
    private Button _button;

    [Authored]
    private Sprite _headquartersIcon,
        _airportIcon;
    private BoardingPlace? _place; // none once the boarding is over
    private int _airplaneId;

    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public MapModel MapModel { get; set; }

    [Inject]
    public TripClock TripClock { get; set; }

    [Inject]
    public OpenWindowSignal OpenWindowSignal { get; set; }

    [Inject]
    public FinishGateServeSignal FinishGateServeSignal { get; set; }

    [Inject]
    public FinishAirportServeSignal FinishAirportServeSignal { get; set; }

    [Inject]
    public HideAdditionalHUD HideAdditionalHUD { get; set; }

    protected override void OnStart()
    {
        Hear(_button.Clicked, ClickOnButton);
        Hear(FinishGateServeSignal, (id, _) => ChangeStatusToTakeOff(id, isGate: true));
        Hear(FinishAirportServeSignal, (id, _) => ChangeStatusToTakeOff(id, isGate: false));
        Hear(HideAdditionalHUD, Hide);
        SetInfo();
    }

    private void SetInfo()
    {
        var airplane = FleetModel.GetSelectedAirplane();
        _place = airplane is { AirplaneAirport.IsAssignedToGate: true } ? TripClock.PlaceOf(airplane) : null;
        if (!(_container.Object.IsActive = _place != null))
            return;
        _airplaneId = airplane!.AirplaneId;
        (_container.Text, _container.Icon) = _place!.IsGate
            ? (MapModel.GetRegionHeadquarter(0).Name, _headquartersIcon)
            : (_place.Name, _airportIcon);
        if (airplane.AirplaneAirport.status == eAirplaneStatus.OnWay)
            ChangeStatusToTakeOff(_place.ID, _place.IsGate);
    }

    private void ChangeStatusToTakeOff(int id, bool isGate)
    {
        if (_place?.ID == id && _place.IsGate == isGate)
            (_status.Text, _place) = ("@FlightStates/UIKEY_FLIGHT_STATE_TAKE_OFF", null);
    }

    public void ClickOnButton()
    {
        if (_place?.LeftServiceTime > 0)
            OpenWindowSignal.Dispatch(PlanePhaseSkipPopup.Request(_airplaneId, fromAirport: true));
    }

    public void Hide(bool needHide) => (_canvasGroup.Alpha, _canvasGroup.BlocksTouches) = (needHide ? 0 : 1, !needHide);
}
