/*
 * Decides from scene and camera zoom whether the roof is shown. A scene change sets it outright
 * through FollowScene, zooming corrects it through FollowZoom, and the start of the take-in closes
 * it. Each way ends in SetState, which switches the objects and dispatches the new state.
 */
namespace Quillmoor.Scripts;

/// <summary>Takes the roof off while the player looks inside.</summary>
public sealed class AirplaneCapHider : Component
{
    private const float DepartureSeconds = 1;

    [Authored]
    private SceneObject[] _dependentObjects = [];

    [Inject]
    public IdleCameraController IdleCameraController { get; set; }

    [Inject]
    public AirplaneCapEnabledSignal AirplaneCapState { get; set; }

    [Inject]
    public AirplaneTakeInOffStartedSignal AirplaneTakeInOffStartedSignal { get; set; }

    [Inject]
    public OnSceneLoaded Load { get; set; }

    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public ScenesModel ScenesModel { get; set; }

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    public bool IsCapShown { get; private set; }

    /// <summary>
    /// The schedule timer counts down, so start minus current is the time flown: from 60 to 59.5 is
    /// 0.5, not yet departed; at 59 it is.
    /// </summary>
    private bool HasDeparted =>
        ScenesModel.IsTakeOffAnimationActive
        || FleetModel.GetSelectedAirplane() is { Phase: eAirplaneSchedulePhase.Flight, AirplaneSchedule: var schedule }
            && schedule.startScheduleTimer - schedule.scheduleTimer >= DepartureSeconds;

    protected override void OnStart()
    {
        Hear(Load, FollowScene);
        Hear(AirplaneTakeInOffStartedSignal, Close);
        Hear(IdleCameraController.OnCameraSizeChange, FollowZoom);
        // The scene may have loaded before this listens, so its state is applied by hand; in
        // flight the zoom must follow, as FollowScene alone would leave the roof off.
        FollowScene(ScenesModel.CurrentScene);
        if (ScenesModel.CurrentScene == eSceneType.FlightPhase)
            FollowZoom(IdleCameraController.CameraZoomValue);
    }

    private void FollowScene(eSceneType scene) =>
        SetState(
            scene is eSceneType.Landing or eSceneType.MaintenancePhase || scene == eSceneType.TakeOff && !TutorialsManager.KnowsTheBasics()
        );

    /// <summary>
    /// Zoom has no say during landing, after departure in the take-off scene, or until the player
    /// knows the basics.
    /// </summary>
    private void FollowZoom(float size)
    {
        var scene = ScenesModel.CurrentScene;
        if (scene == eSceneType.Landing || scene == eSceneType.TakeOff && HasDeparted || !TutorialsManager.KnowsTheBasics())
            return;
        bool isFar = size > IdleCameraController.CameraHideCapZoomValue;
        // While the roof already is as the zoom wants it, nothing is dispatched.
        if (isFar != IsCapShown)
            SetState(isFar);
    }

    private void Close()
    {
        SetState(true);
        IdleCameraController.HideAirplaneUILayer();
    }

    private void SetState(bool isShown)
    {
        foreach (var cap in _dependentObjects)
            cap.IsActive = IsCapShown = isShown;
        AirplaneCapState.Dispatch(isShown);
    }
}
