namespace Quillmoor.Scripts;

using System.Numerics;
using Container;
using Quillmoor.Scripts.Models;

/// <summary>Look at this.</summary>
public sealed class FocusOnObjectSignal : Signal<IFocusObject>;

/// <summary>Has the camera look at something as soon as it is there.</summary>
public sealed class RequestFocusOnObjectCommand : Command
{
    [Inject]
    public FocusRequestParams TargetParams { get; set; }

    [Inject]
    public FocusObjectsModel FocusObjectsModel { get; set; }

    public override void Execute() => FocusObjectsModel.FocusOnObject(TargetParams);
}

/// <summary>Brings something into the middle of the picture.</summary>
public sealed class FocusOnObjectCommand : Command
{
    private const float Seconds = 0.3f;

    [Inject]
    public IFocusObject Target { get; set; }

    [Inject]
    public IdleCameraController IdleCameraController { get; set; }

    public override void Execute() =>
        IdleCameraController.MoveCameraToPoint(StandFor(Target.ObjectFocusPoint), Target.ObjectFocusWidth, Seconds);

    /// <summary>Where the rig must stand, unturned, for its camera to see that point in the middle.</summary>
    private Vector3 StandFor(Vector3 point)
    {
        var (rig, camera) = (IdleCameraController.Transform, IdleCameraController.MainCameraTransform);
        var turned = rig.Rotation;
        rig.Rotation = Quaternion.Identity;
        var (forward, height) = (camera.Forward, camera.Position.Y - point.Y);
        rig.Rotation = turned;
        var way = forward * (height / -forward.Y); // from the camera to the point's height
        return new(point.X - way.X - camera.LocalPosition.X, 0, point.Z - way.Z - camera.LocalPosition.Z);
    }
}
