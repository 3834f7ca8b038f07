namespace Core.TutorialSystem.Actions;

using System.Numerics;
using Container;
using Core.Api.TutorialSystem;
using Core.Api.WindowsManager;

/// <summary>Darkens all but one target, and points the hand at it: what bears a marker, or a part of that or of a window.</summary>
public class Unmask : TutorialAction
{
    /// <summary>Units around the middle of a thing in the world.</summary>
    protected const float WorldReach = 84;

    /// <summary>Seconds that the game has for its answer to a tap.</summary>
    private const float Answering = 1.5f;

    [Authored]
    private string? _marker;

    [Authored]
    private Type? _window;

    /// <summary>The name of an object below the marker or the window.</summary>
    [Authored]
    private string? _part;

    /// <summary>Else it is only shown.</summary>
    [Authored]
    private bool _isInteractable = true;

    /// <summary>Markers of what is seen, too, but cannot be touched.</summary>
    [Authored]
    private string[] _targetsToIsolate = [];

    /// <summary>In place of the usual darkness.</summary>
    [Authored]
    protected Color? BackgroundColor;

    private int _taps;
    private double _tappedAt;
    private bool _isCleared;

    [Inject]
    public PreWindowOpenSignal PreWindowOpenSignal { get; set; }

    [Inject]
    public TutorialMarkersModel TutorialMarkersModel { get; set; }

    [Inject]
    public IWindowsModel WindowsModel { get; set; }

    public override bool AsksPlayer => true;

    /// <summary>One tap without effect may have slipped; after two the game has refused.</summary>
    public override bool IsStuck => Overlay.Lit == null || _taps > 1 || _taps == 1 && Time.UnscaledNow - _tappedAt < Answering;

    /// <summary>What a tap anywhere in the light does, where the target is smaller than that. None: touches pass.</summary>
    protected virtual Action? Deed => null;

    /// <summary>Window pixels of one unit.</summary>
    protected static float Unit => Canvas.Scale(Game.Current.Screen.Size);

    protected override void OnEnter()
    {
        var overlay = Overlay;
        (_taps, _isCleared) = (0, false);
        overlay.Mask(BackgroundColor, _isInteractable, letsThrough: _isInteractable && Deed == null);
        PreWindowOpenSignal.Add(Clear);
        Run.AtExit(() => PreWindowOpenSignal.Remove(Clear));
        Run.AtExit(overlay.Unmask);
    }

    /// <summary>The deed is done: no hand points through the window that comes.</summary>
    private void Clear()
    {
        _isCleared = true;
        Overlay.Light(null, []);
    }

    public override void OnFrame()
    {
        if (_isCleared)
            return;
        if (_isInteractable && Released is { } at && Overlay.Lit?.Contains(at) == true)
        {
            (_taps, _tappedAt) = (_taps + 1, Time.UnscaledNow);
            Deed?.Invoke();
        }
        Overlay.Light(
            FindTargets().Select(PlaceOf).FirstOrDefault(place => place != null),
            _targetsToIsolate.SelectMany(TutorialMarkersModel.GetMarkers).Select(marker => AreaOf(marker.Object)).OfType<Rect>()
        );
    }

    protected virtual IEnumerable<SceneObject> FindTargets()
    {
        IEnumerable<Component> holders =
            _window == null ? TutorialMarkersModel.GetMarkers(_marker!)
            : WindowsModel.AtRest(_window) is { } open ? [open]
            : [];
        return holders.SelectMany(holder => _part == null ? [holder.Object] : PartsOf(holder, inactive: false));
    }

    private IEnumerable<SceneObject> PartsOf(Component holder, bool inactive) =>
        holder.Object.AllBelow<Transform>(inactive).Select(part => part.Object).Where(part => part.Name == _part);

    /// <summary>What is lit for it, in window pixels.</summary>
    protected virtual Rect? AreaOf(SceneObject target) => PlainAreaOf(target);

    internal static Rect? PlainAreaOf(SceneObject target) =>
        target.Transform is RectTransform rect
            ? Game.Current.Interface.AreaOf(rect).Grown(6 * Unit)
            : Around(target.Transform.Position, WorldReach);

    /// <param name="reach">Units to each side.</param>
    protected static Rect? Around(Vector3 point, float reach) =>
        Camera.Main?.ToScreen(point) is { } seen ? new Rect(new Vector2(seen.X, seen.Y), Vector2.Zero).Grown(reach * Unit) : null;

    /// <summary>None while the player could not touch it.</summary>
    private Rect? PlaceOf(SceneObject target) =>
        AreaOf(target) is { } place
        && place.Height > 24 * Unit
        && new Rect(Vector2.Zero, Game.Current.Screen.Size).Contains(place.Center)
        && (!_isInteractable || IsWithinReach(target, place.Center))
            ? place
            : null;

    private static bool IsWithinReach(SceneObject target, Vector2 at)
    {
        var top = Game
            .Current.Interface.Pointers.HitsAt(at)
            .Select(hit => hit.Object)
            .FirstOrDefault(hit => hit.GetAbove<TutorialOverlay>() == null);
        if (target.Transform is not RectTransform) // signs in the world belong to what they stand over
            return top?.GetAbove<Canvas>() is null or { Space: CanvasSpace.World };
        for (var part = top?.Transform; part != null; part = part.Parent)
            if (part == target.Transform)
                return target.Get<Button>() is not { IsWorking: false };
        return false;
    }

    public override string? FindFault()
    {
        if (
            _window != null
            && (
                Game.Current.Resources.Get<Transform>($"Windows/{_window.Name}") is not { } window || !PartsOf(window, inactive: true).Any()
            )
        )
            return $"{_window.Name} has no part {_part}.";
        return _targetsToIsolate.Prepend(_marker).OfType<string>().Select(MarkerTag.FindFault).FirstOrDefault(fault => fault != null);
    }
}

/// <summary>While its state lasts, a hand and a ring show what bears a marker. They darken nothing, and take no touch.</summary>
public sealed class Pointer : TutorialAction
{
    [Authored]
    private string _marker = "";

    /// <summary>The step's own hand, made for it; none: the usual one.</summary>
    [Authored]
    private BasePointerView? _pointerTemplateReference;

    /// <summary>The same for the ring.</summary>
    [Authored]
    private BasePulseView? _pulseTemplateReference;

    /// <summary>The finger comes from the other side.</summary>
    [Authored]
    private bool _flip;

    /// <summary>Units from the middle of the target, of the finger's tip and of the ring.</summary>
    [Authored]
    private Vector2 _pointerOffset,
        _pulseOffset;

    /// <summary>Degrees by which the finger is turned.</summary>
    [Authored]
    private float _pointerRotation;

    /// <summary>Else they stay where the target was.</summary>
    [Authored]
    private bool _isTargetMovable = true;

    /// <summary>They belong to the target: what covers it covers them, too.</summary>
    [Authored]
    private bool _overrideParent;

    [Inject]
    public TutorialMarkersModel TutorialMarkersModel { get; set; }

    protected override void OnEnter()
    {
        var overlay = Overlay;
        Run.AtExit(() => overlay.Pointing = null);
        Run.AtExit(overlay.StepPointer.Hide);
        Place();
    }

    public override void OnFrame()
    {
        if (_isTargetMovable)
            Place();
    }

    private void Place()
    {
        Overlay.Pointing = Find();
        if (Overlay.Pointing == null)
            return;
        if (_pulseTemplateReference != null)
            Overlay.StepPointer.SetPulseView(_pulseTemplateReference, _pulseOffset);
        if (_pointerTemplateReference != null)
            Overlay.StepPointer.SetPointerView(_pointerTemplateReference, _pointerOffset, _pointerRotation, _flip);
    }

    private Pointing? Find() =>
        TutorialMarkersModel.GetMarker(_marker) is { } marker && Unmask.PlainAreaOf(marker.Object) is { } area
            ? new(
                area,
                _pointerOffset,
                _pulseOffset,
                _pointerRotation,
                _flip,
                _overrideParent ? marker.Object.GetAbove<Canvas>()?.Top.Order : null
            )
            : null;

    public override string? FindFault() => MarkerTag.FindFault(_marker);
}
