namespace Core.TutorialSystem.Actions;

using System.Numerics;
using Container;
using Core.Api.WindowsManager;

/// <summary>The guide says one sentence while the state lasts.</summary>
public class TextDialog : TutorialAction
{
    /// <summary>A term.</summary>
    [Authored]
    private string _text = "";

    /// <summary>What stands for {0}.</summary>
    protected virtual string Value => "";

    protected override void OnEnter()
    {
        Overlay.Say(Game.Current.Texts.Find(_text)?.Replace("{0}", Value) ?? _text);
        var overlay = Overlay;
        Run.AtExit(() => overlay.Alive()?.Say(null));
    }

    public override string? FindFault() => Game.Current.Texts.Find(_text) == null ? $"there is no text {_text}." : null;
}

/// <summary>Darkens all but one target, and points the hand at it: what bears a marker, or a part of that or of a window.</summary>
public class Unmask : TutorialAction
{
    /// <summary>Units around the middle of a thing in the world.</summary>
    private const float WorldReach = 84;

    /// <summary>Seconds that the game has for its answer to a tap.</summary>
    private const float Answering = 1.5f;

    [Authored]
    public string? Marker;

    [Authored]
    private Type? _window;

    /// <summary>The name of an object below the marker or the window.</summary>
    [Authored]
    private string? _part;

    /// <summary>Else it is only shown.</summary>
    [Authored]
    private bool _isInteractable = true;

    private int _taps;
    private double _tappedAt;

    [Inject]
    public TutorialMarkersModel TutorialMarkersModel { get; set; }

    [Inject]
    public IWindowsModel WindowsModel { get; set; }

    public override bool AsksPlayer => true;

    /// <summary>One tap without effect may have slipped; after two the game has refused.</summary>
    public override bool IsStuck => Overlay.Lit == null || _taps > 1 || _taps == 1 && Time.UnscaledNow - _tappedAt < Answering;

    /// <summary>What a tap anywhere in the light does, where the target is smaller than that. None: touches pass.</summary>
    protected virtual Action? Deed => null;

    protected override void OnEnter()
    {
        var overlay = Overlay;
        (_taps, overlay.IsDark, overlay.IsAwaitingTarget) = (0, true, true);
        overlay.Light(null, _isInteractable);
        Run.AtExit(() =>
        {
            (overlay.IsDark, overlay.IsAwaitingTarget) = (false, false);
            overlay.Light(null, false);
        });
    }

    public override void OnFrame()
    {
        if (_isInteractable && Released is { } at && Overlay.Lit?.Contains(at) == true)
        {
            (_taps, _tappedAt) = (_taps + 1, Time.UnscaledNow);
            Deed?.Invoke();
        }
        Overlay.LetsThrough = _isInteractable && Deed == null;
        Overlay.Light(FindTargets().Select(PlaceOf).FirstOrDefault(place => place != null), _isInteractable);
    }

    protected virtual IEnumerable<SceneObject> FindTargets()
    {
        IEnumerable<Component> holders =
            _window == null ? TutorialMarkersModel.GetMarkers(Marker!)
            : WindowsModel.AtRest(_window) is { } open ? [open]
            : [];
        return holders.SelectMany(holder => _part == null ? [holder.Object] : PartsOf(holder, inactive: false));
    }

    private IEnumerable<SceneObject> PartsOf(Component holder, bool inactive) =>
        holder.Object.AllBelow<Transform>(inactive).Select(part => part.Object).Where(part => part.Name == _part);

    /// <summary>None while the player could not touch it.</summary>
    private Rect? PlaceOf(SceneObject target)
    {
        var game = Game.Current;
        float unit = Canvas.Scale(game.Screen.Size);
        Rect place;
        if (target.Transform is RectTransform rect)
            place = game.Interface.AreaOf(rect).Grown(6 * unit);
        else if (Camera.Main?.ToScreen(target.Transform.Position) is { } seen)
            place = new Rect(new Vector2(seen.X, seen.Y), Vector2.Zero).Grown(WorldReach * unit);
        else
            return null;
        bool isSeen = place.Height > 24 * unit && new Rect(Vector2.Zero, game.Screen.Size).Contains(place.Center);
        return isSeen && (!_isInteractable || IsWithinReach(target, place.Center)) ? place : null;
    }

    private bool IsWithinReach(SceneObject target, Vector2 at)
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

    public override string? FindFault() =>
        _window != null
        && Game.Current.Resources.Get<Transform>($"Windows/{_window.Name}") is var window
        && (window == null || !PartsOf(window, inactive: true).Any())
            ? $"{_window.Name} has no part {_part}."
            : null;
}
