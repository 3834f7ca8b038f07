/*
 * Shows the picture and name of one airplane, looked up when the popup is enabled by the id in the
 * window's options, and closes itself from the frame loop once that airplane has been given a
 * gate.
 */
namespace Quillmoor.Scripts;

using Quillmoor.Scripts.UI.WindowAnimations;

/// <summary>Which airplane rests in the hangar.</summary>
public sealed class HanharPopUpOptions : WindowOptions
{
    [Authored]
    public int AirplaneId;
}

/// <summary>An airplane without a gate, and the way to it.</summary>
[AnalyticsScreen(ScreenType.hangar)]
public sealed class HangarPopup : BaseAnimatedOptionsWindow<HanharPopUpOptions>
{
    [Authored]
    private AirplanePicture _plane;

    [Authored]
    private Label _planeName;

    private AirplaneData _airplane = null!;

    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public AirplaneVisits AirplaneVisits { get; set; }

    public override WindowLayers WindowLayer => WindowLayers.Popup;

    protected override void OnEnable()
    {
        base.OnEnable();
        _airplane = FleetModel.GetAirplane(TypedOptions!.AirplaneId)!;
        _plane.Show(_airplane.AirplaneType, stars: _airplane.Stars);
        _planeName.Text = FleetModel.GetAirplaneConfig(_airplane.AirplaneType)!.AirplaneName;
    }

    protected override void OnLateFrame()
    {
        // An assignment that arrives while the popup is still opening is not missed: the test
        // repeats each frame and passes as soon as IsOpened is true.
        if (IsOpened && !IsHideActive && _airplane.AirplaneAirport.IsAssignedToGate)
            Hide();
    }

    public void SwitchToHanhar() => AirplaneVisits.GoAboard(_airplane, Hide);
}
