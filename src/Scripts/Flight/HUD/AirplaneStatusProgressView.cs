namespace Quillmoor.Scripts;

using Quillmoor.Scripts.Common;
using Quillmoor.Scripts.UI.Utils;

/// <summary>An airplane's phase, how far that has come, and the time that is left of it.</summary>
public sealed class AirplaneStatusProgressView : Component
{
    [Authored]
    private Image _image;

    [Authored]
    private Label _phaseName,
        _timeText;

    [Authored]
    private UIProgressBar _slider;

    /// <summary>Icon and bar. In the flight's scene the route stands in their place.</summary>
    [Authored]
    private SceneObject _phase;

    [Authored]
    private Dictionary<eAirplaneClass, Sprite> _airplaneClassImages = [];

    [Authored]
    private Sprite _spriteToHQ,
        _spriteFromHQ,
        _spriteLanding,
        _spriteMaintenance;

    [Authored]
    private Blend _gradBoarding,
        _gradToHQ,
        _gradFromHQ;

    private AirplaneData? _airplaneData;
    private eAirplaneSchedulePhase? _shownPhase;
    private int? _shownSeconds;

    [Inject]
    public TripClock TripClock { get; set; }

    [Inject]
    public ScenesModel ScenesModel { get; set; }

    public void Init(AirplaneData? airplane) => (_airplaneData, _shownPhase) = (airplane, null);

    protected override void OnLateFrame()
    {
        if (_airplaneData is not { } airplane)
            return;
        if (airplane.Phase != _shownPhase)
            ShowPhase(airplane);
        (float left, _slider.Progress) = TripClock.Of(airplane) ?? (0, 0);
        if ((int)left != _shownSeconds)
            (_shownSeconds, _timeText.Text) = ((int)left, left.ToHumanTimeFormat());
    }

    private void ShowPhase(AirplaneData airplane)
    {
        var phase = airplane.Phase;
        bool goesHome = airplane.AirplaneAirport.destination == eAirplaneDestination.ToHeadquarter,
            isServiced = phase == eAirplaneSchedulePhase.Maintenance;
        (_image.Picture, _slider.Fill) = phase switch
        {
            eAirplaneSchedulePhase.TakeOff => (_airplaneClassImages[airplane.AirplaneClass], _gradBoarding),
            eAirplaneSchedulePhase.Maintenance => (_spriteMaintenance, _gradBoarding),
            eAirplaneSchedulePhase.Landing => (_spriteLanding, _gradToHQ),
            _ => goesHome ? (_spriteToHQ, _gradToHQ) : (_spriteFromHQ, _gradFromHQ),
        };
        _phaseName.Text = LocalizationModel.GetLocale(
            phase switch
            {
                eAirplaneSchedulePhase.TakeOff => airplane.IsCargo ? "FlightStates/LOADING" : "Boarding/UIKEY_BOARDING_SMALL_TITLE",
                eAirplaneSchedulePhase.Flight => FlightTerms.TakeOff,
                eAirplaneSchedulePhase.Landing => FlightTerms.Landing,
                _ => FlightTerms.Maintenance,
            }
        );
        _phaseName.Object.IsActive = ScenesModel.CurrentScene != eSceneType.TakeOff; // there it stands beside the airport's name
        _slider.Object.IsActive = _timeText.Object.IsActive = !isServiced && phase != eAirplaneSchedulePhase.Landing; // nothing is counted
        // A freighter's own panel says that it is in maintenance.
        _phase.IsActive = !FlightStatusPanelView.ShowsRoute(ScenesModel.CurrentScene, airplane) && !(isServiced && airplane.IsCargo);
        _shownPhase = phase;
    }
}
