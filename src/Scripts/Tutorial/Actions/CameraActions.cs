namespace Quillmoor.Scripts.Tutorial.Actions;

using System.Numerics;

/// <summary>Leads the camera. What is still held when the tutorial ends is let go, or the player could never move it again.</summary>
public abstract class CameraAction : TutorialAction
{
    [Inject]
    public IdleCameraController IdleCameraController { get; set; }

    /// <summary>The first of that type whose seat is of that kind.</summary>
    protected static Transform? Seated(CharactersManager people, CharacterType type, InteractablePointType seat) =>
        Array.Find(people.GetCharacters(type), person => person.CharacterState.ActiveSeat?.InteractablePointType == seat)?.Transform;
}

/// <summary>Glides to a point, and waits until it is there. Without a point, it goes on at once.</summary>
public abstract class FocusAction : CameraAction
{
    /// <summary>None: as it is.</summary>
    [Authored]
    private float? _zoomValue;

    [Authored]
    private float _speedMultiplier = 1;

    [Authored]
    private bool _needResetFocus,
        _setToDefaultZoom;

    public override bool Waits => true;

    protected abstract Vector3? Point { get; }

    protected override void OnEnter()
    {
        var (camera, finish) = (IdleCameraController, FinishWhileInState());
        if (Point is not { } point)
        {
            finish();
            return;
        }
        Run.AtEnd(typeof(FocusAction), () => camera.Alive()?.ResetFocus());
        camera.Focus(
            point,
            _setToDefaultZoom ? camera.GetBaseZoomValue() : _zoomValue ?? camera.CameraZoomValue,
            Arrived,
            _speedMultiplier
        );

        void Arrived()
        {
            if (_needResetFocus)
                camera.ResetFocus();
            finish();
        }
    }
}

/// <summary>To a place, or to somebody.</summary>
public sealed class MoveCamera : FocusAction
{
    [Authored]
    private Vector3 _cameraPosition,
        _offset;

    [Authored]
    private CharacterType _characterType;

    [Authored]
    private InteractablePointType _pointType;

    [Inject]
    public CharactersManager CharactersManager { get; set; }

    protected override Vector3? Point =>
        _characterType == CharacterType.Null ? _cameraPosition : Seated(CharactersManager, _characterType, _pointType)?.Position + _offset;
}

/// <summary>To one of the views that the beginner's airplane has for its tutorials.</summary>
public sealed class MoveCameraInAirplaneByIndex : FocusAction
{
    [Authored]
    private MachineInt _index;

    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    protected override Vector3? Point =>
        FleetModel
            .GetAirplaneConfig(TutorialsManager.TutorialAirplaneType)
            ?.TutorialCameraPositions.Cast<Vector3?>()
            .ElementAtOrDefault(Run[_index]);
}

/// <summary>Lets go of the point, and glides back to where the camera was.</summary>
public sealed class StopCameraFocus : CameraAction
{
    /// <summary>It stays where it is.</summary>
    [Authored]
    private bool _onlyReset;

    /// <summary>Waits until it is back.</summary>
    [Authored]
    private bool _withCallback;

    public override bool Waits => _withCallback && !_onlyReset;

    protected override void OnEnter()
    {
        Run.AtEnd(typeof(FocusAction), null); // the way back may outlast the tutorial, and lets go by itself
        if (_onlyReset)
            IdleCameraController.ResetFocus();
        else
            IdleCameraController.StopFocus(_withCallback ? FinishWhileInState() : null);
    }
}

/// <summary>From now on the camera stays with somebody, or with what bears a marker.</summary>
public sealed class FollowObjectCamera : CameraAction
{
    [Authored]
    private string? _marker;

    [Authored]
    private CharacterType _characterType;

    [Authored]
    private InteractablePointType _pointType;

    [Authored]
    private Vector3 _offset;

    [Inject]
    public CharactersManager CharactersManager { get; set; }

    [Inject]
    public TutorialMarkersModel MarkersModel { get; set; }

    protected override void OnEnter()
    {
        if ((Seated(CharactersManager, _characterType, _pointType) ?? MarkersModel.GetMarker(_marker ?? "")?.Transform) is not { } followed)
            return;
        var camera = IdleCameraController;
        Run.AtEnd(typeof(FollowObjectCamera), () => camera.Alive()?.StopFollowObject(resetAnimationMode: true));
        camera.FollowObject(followed, _offset);
    }

    public override string? FindFault() => _marker == null ? null : MarkerTag.FindFault(_marker);
}

/// <summary>The camera stays where it is, and is the player's again.</summary>
public sealed class StopFollowObjectCamera : CameraAction
{
    protected override void OnEnter()
    {
        IdleCameraController.StopFollowObject(resetAnimationMode: true);
        IdleCameraController.ResetFocus();
    }
}
