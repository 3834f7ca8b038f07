namespace Quillmoor.Scripts.Clickable;

using System.Numerics;
using Quillmoor.Scripts.Constants;

/// <summary>A tap where nothing is that could be tapped: some windows close then.</summary>
public sealed class ClickOnEmptyAreaSignal : Signal;

/// <summary>Brings taps on the world to what they hit.</summary>
public sealed class ClickableSender : Component
{
    [Authored]
    private Camera _mainCamera;

    /// <summary>Whatever of the interface lies on these layers keeps a tap for itself.</summary>
    [Authored]
    private int _layerIgnore = 1 << Canvas.InterfaceLayer | 1 << LayersConstants.AIRPLANE_UI;

    /// <summary>Asked when the finger comes, too: a sign that the tap has answered may be gone when it leaves.</summary>
    private bool _isTaken;

    [Inject]
    public ClickableManager ClickableManager { get; set; }

    [Inject]
    public InputManager InputManager { get; set; }

    [Inject]
    public ClickOnEmptyAreaSignal ClickOnEmptyAreaSignal { get; set; }

    protected override void OnStart()
    {
        Hear(InputManager.OnSingleTouchBegin, position => _isTaken = IsInterfaceAt(position));
        Hear(InputManager.OnClicked, OnMouseClicked);
    }

    private bool IsInterfaceAt(Vector3 position) =>
        InputManager.GetEventsSystemRaycastAll(position).Any(hit => (_layerIgnore >> hit.Layer & 1) == 1);

    private void OnMouseClicked(Vector3 position)
    {
        if (_isTaken || IsInterfaceAt(position))
            return;
        var ray = _mainCamera.RayThrough(new(position.X, position.Y));
        if (Game.Current.Bodies.Cast(ray, _mainCamera.Far, ~(1 << LayersConstants.IGNORE_RAYCAST)) is { Collider: var body })
        {
            ClickableManager.SendClickEvent(body);
            if (body.Object.Layer != LayersConstants.NAVIGATION && body.Object.GetAbove<FuselagePart>() == null)
                return;
        }
        if (!InputManager.IsPointerOverUiObject())
            ClickOnEmptyAreaSignal.Dispatch();
    }
}
