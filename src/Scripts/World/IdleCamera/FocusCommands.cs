namespace Quillmoor.Scripts;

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
    [Inject]
    public IFocusObject Target { get; set; }

    [Inject]
    public IdleCameraController IdleCameraController { get; set; }

    public override void Execute() =>
        IdleCameraController.Visit(IdleCameraController.StandFor(Target.ObjectFocusPoint), Target.ObjectFocusWidth);
}
