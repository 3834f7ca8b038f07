/*
 * Draws an airplane's phase, its progress and its remaining time. The owner hands over the
 * airplane through Init; from then on OnLateFrame polls it and calls ShowPhase only when the phase
 * or the gate assignment differs from what was drawn last. The bar is set on each late frame,
 * while the time text is rewritten only when the whole second changes. With no airplane, nothing
 * is updated.
 */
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

    /// <summary>
    /// Read by indexer when the TakeOff phase is drawn, so an airplane class without an entry here
    /// throws.
    /// </summary>
    [Authored]
    private Dictionary<eAirplaneClass, Sprite> _airplaneClassImages = [];

    [Authored]
    private Sprite _spriteToHQ,
        _spriteFromHQ,
        _spriteLanding,
        _spriteMaintenance,
        _spriteNoGate;

    [Authored]
    private Blend _gradBoarding,
        _gradToHQ,
        _gradFromHQ;

    private AirplaneData? _airplaneData;
    private (eAirplaneSchedulePhase Phase, bool HasGate)? _shown;
    private int? _shownSeconds;

    [Inject]
    public TripClock TripClock { get; set; }

    [Inject]
    public ScenesModel ScenesModel { get; set; }

    /// <summary>
    /// Clearing _shown forces ShowPhase on the next late frame, even for the same airplane in the
    /// same phase. ShowPhase also depends on the current scene, which the comparison in OnLateFrame
    /// does not cover, so Init has to be called again when the scene changes.
    /// </summary>
    public void Init(AirplaneData? airplane) => (_airplaneData, _shown) = (airplane, null);

    protected override void OnLateFrame()
    {
        if (_airplaneData is not { } airplane)
            return;
        var now = (airplane.Phase, airplane.AirplaneAirport.IsAssignedToGate);
        if (now != _shown)
            ShowPhase(airplane, now.IsAssignedToGate);
        _shown = now;
        (float left, _slider.Progress) = TripClock.Of(airplane) ?? (0, 0);
        // Truncation gives one update a second: 12.9 and 12.1 both yield 12, so the text is
        // formatted only once between them.
        if ((int)left != _shownSeconds)
            (_shownSeconds, _timeText.Text) = ((int)left, left.ToHumanTimeFormat());
    }

    private void ShowPhase(AirplaneData airplane, bool hasGate)
    {
        var phase = airplane.Phase;
        bool goesHome = airplane.AirplaneAirport.destination == eAirplaneDestination.ToHeadquarter,
            isServiced = phase == eAirplaneSchedulePhase.Maintenance;
        (_image.Picture, _slider.Fill) = phase switch
        {
            eAirplaneSchedulePhase.TakeOff => (_airplaneClassImages[airplane.AirplaneClass], _gradBoarding),
            eAirplaneSchedulePhase.Maintenance => (hasGate ? _spriteMaintenance : _spriteNoGate, _gradBoarding),
            eAirplaneSchedulePhase.Landing => (_spriteLanding, _gradToHQ),
            _ => goesHome ? (_spriteToHQ, _gradToHQ) : (_spriteFromHQ, _gradFromHQ),
        };
        // A flight has the same label in both directions; only the icon and the bar's fill tell
        // the way home from the way out.
        _phaseName.Text = LocalizationModel.GetLocale(
            phase switch
            {
                eAirplaneSchedulePhase.TakeOff => airplane.IsCargo ? "FlightStates/LOADING" : "Boarding/UIKEY_BOARDING_SMALL_TITLE",
                eAirplaneSchedulePhase.Flight => FlightTerms.TakeOff,
                eAirplaneSchedulePhase.Landing => FlightTerms.Landing,
                _ => hasGate ? FlightTerms.Maintenance : FlightTerms.NoGate,
            }
        );
        _phaseName.Object.IsActive = ScenesModel.CurrentScene != eSceneType.TakeOff; // there it stands beside the airport's name
        _slider.Object.IsActive = _timeText.Object.IsActive = !isServiced && phase != eAirplaneSchedulePhase.Landing; // nothing is counted
        // A freighter's own panel says that it is in maintenance.
        _phase.IsActive = !FlightStatusPanelView.ShowsRoute(ScenesModel.CurrentScene, airplane) && !(isServiced && airplane.IsCargo);
    }
}
