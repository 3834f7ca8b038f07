namespace Quillmoor.Scripts;

using System.Numerics;

/// <summary>The stairs that passengers climb. They dock at the door of any airplane.</summary>
public class AirplaneTrap : InteractableBehaviour
{
    private const float Tiny = 0.00001f;

    [Authored]
    private Animator _animator;

    [Authored]
    private Transform _landingPoint;

    [Authored]
    private SceneObject _passengersFlowTable;

    /// <summary>From the foot to the door. The x scale of each is half the width that people use there.</summary>
    [Authored]
    private Transform[] _trapToPlanePath = [];

    [Inject]
    public AirplaneDoor Door { get; set; }

    public override bool CanInteract
    {
        get => true;
        set { }
    }

    protected override void OnStart()
    {
        base.OnStart();
        Door.Locate(this, SetTrapPosition);
    }

    public void SetTrapPosition(Vector3 point) => Transform.Position += point - _landingPoint.Position;

    /// <summary>It has not come through the door yet.</summary>
    public bool Carries(Character passenger) => passenger.Transform.Position.X < _landingPoint.Position.X;

    /// <summary>The board nods: all are counted.</summary>
    public void DisablePassengersCounter() => _passengersFlowTable.Transform.PunchScale(new(0.2f), 0.6f, vibrato: 4);

    public void MoveBack()
    {
        _passengersFlowTable.IsActive = false;
        _animator.Play("Folding");
    }

    /// <summary>Each passenger keeps to a side of its own.</summary>
    public override IEnumerator<Wait> Interact(CharacterInteractableContext context) =>
        context.AgentController.MoveAlongPathPoints(
            WayFrom(context.AgentController.Transform.Position, Game.Current.LookChance.Next(-1f, 1f))
        );

    /// <param name="side">From -1 to 1, across the width.</param>
    public List<Vector3> WayFrom(Vector3 start, float side)
    {
        List<Vector3> points = [start];
        foreach (var point in _trapToPlanePath)
        {
            var across = Unit(Vector3.Cross(Unit(point.Position - start), Vector3.UnitY));
            points.Add(point.Position + side * point.LocalScale.X * across);
            start = point.Position;
        }
        return points;
    }

    private static Vector3 Unit(Vector3 way) => way.Length() > Tiny ? Vector3.Normalize(way) : Vector3.Zero;
}

/// <summary>The boarding bridge. Like the airplane, it has a roof only from afar.</summary>
public sealed class AirplaneTeletrap : AirplaneTrap
{
    [Authored]
    private SceneObject[] _cutParts = [];

    [Inject]
    public IdleCameraController IdleCameraController { get; set; }

    protected override void OnStart()
    {
        base.OnStart();
        Hear(IdleCameraController.OnCameraSizeChange, FollowZoom);
    }

    private void FollowZoom(float size)
    {
        foreach (var part in _cutParts)
            part.IsActive = size > IdleCameraController.CameraHideCapZoomValue;
    }
}
