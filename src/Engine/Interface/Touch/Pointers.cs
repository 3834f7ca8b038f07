using System.Numerics;

namespace Engine;

/// <summary>Brings touches to the interface, and says which ones are left for the world.</summary>
public sealed class Pointers
{
    private const float DragDistance = 12, // interface units
        SameSpot = 40;

    /// <summary>Seconds in which the second tap of a double click comes.</summary>
    private const double DoubleTap = 0.4;

    private readonly HitFinder _finder = new();
    private readonly PointerEvent _event = new();
    private readonly List<Component> _called = [];
    private SceneObject? _touched, // what the finger came down on; the others are who handles it
        _pressed,
        _clicked,
        _dragged,
        _hovered;
    private bool _isFree; // pressed where no interface is
    private double _pressedTime = double.MinValue,
        _spotRestsUntil;

    /// <summary>A tap where no interface is, in window pixels: it belongs to the world.</summary>
    public event Action<Vector2>? TappedNothing;

    /// <summary>Until then taps are lost, also those on the world; drags are not. Of the clock's unscaled seconds.</summary>
    public double RestsUntil { get; set; }

    public bool IsResting => Time.UnscaledNow < RestsUntil;

    /// <summary>What was tapped has gone. A second tap on the same spot was meant for it, too, and not for what has lain below.</summary>
    public void RestHere() => _spotRestsUntil = Time.UnscaledNow + DoubleTap;

    /// <summary>The present touch came while its place, or everything, was resting.</summary>
    public bool IsTouchLost { get; private set; }

    /// <summary>Everything of the interface under a window point, the topmost first. Only good until the next question.</summary>
    public IReadOnlyList<InterfaceHit> HitsAt(Vector2 point) => _finder.Find(point);

    private SceneObject? Top(Vector2 point) => _finder.Find(point) is { Count: > 0 } hits ? hits[0].Object : null;

    /// <summary>Clicks as a finger would, whatever lies over it.</summary>
    /// <returns>Whether anybody handled it.</returns>
    public bool Click(SceneObject thing)
    {
        if (Handler<IPointerClick>(thing) is not { } handler)
            return false;
        Tell<IPointerClick>(handler, static (part, e) => part.OnClick(e));
        return true;
    }

    internal void Route()
    {
        var input = Game.Current.Input;
        bool hasMoved = input.Pointer != _event.Position;
        (_event.Moved, _event.Position, _event.Wheel) = (input.Pointer - _event.Position, input.Pointer, input.Wheel);
        if (hasMoved || input.Touches.Count > 0 || input.Wheel != 0)
            _event.Over = Top(input.Pointer);
        if (hasMoved)
            Hover();
        if (input.Wheel != 0 && Handler<IPointerWheel>(_event.Over) is { } scrolled)
            Tell<IPointerWheel>(scrolled, static (part, e) => part.OnWheel(e));
        if (input.Touches is [var touch, ..])
            Touch(touch.Phase);
    }

    private void Touch(TouchPhase phase)
    {
        if (phase == TouchPhase.Began)
            Press();
        else if (
            !_event.IsDragging
            && phase != TouchPhase.Cancelled
            && Vector2.Distance(_event.Position, _event.PressedAt) > DragDistance * PixelsPerUnit
        )
            BeginDrag();
        if (_event.IsDragging && _event.Moved != Vector2.Zero)
            Tell<IPointerDrag>(_dragged, static (part, e) => part.OnDrag(e));
        if (phase is TouchPhase.Ended or TouchPhase.Cancelled)
            Release(counts: phase == TouchPhase.Ended);
    }

    private static float PixelsPerUnit => Canvas.Scale(Game.Current.Screen.Size);

    private void Press()
    {
        bool isSameSpot = Vector2.Distance(_event.Position, _event.PressedAt) < SameSpot * PixelsPerUnit;
        IsTouchLost = IsResting || (isSameSpot && Time.UnscaledNow < _spotRestsUntil);
        (_event.Pause, _pressedTime) = (Time.UnscaledNow - _pressedTime, Time.UnscaledNow);
        (_event.PressedAt, _event.IsDragging, _isFree) = (_event.Position, false, _event.Over == null && !IsTouchLost);
        _pressed = IsTouchLost ? null : Handler<IPointerPress>(_event.Over);
        _clicked = IsTouchLost ? null : Handler<IPointerClick>(_event.Over);
        _touched = _event.Over;
        TextField.LeaveUnless(_touched);
        Tell<IPointerDrag>(Handler<IPointerDrag>(_touched), static (part, e) => part.OnDragPress(e));
        Tell<IPointerPress>(_pressed, static (part, e) => part.OnPress(e));
    }

    /// <summary>Whoever drags something away from under a button lets go of the button.</summary>
    private void BeginDrag()
    {
        _isFree = false;
        _dragged = Dragged(_event.Position - _event.PressedAt);
        if (_dragged == null)
            return;
        _event.IsDragging = true;
        if (_pressed != _dragged)
            LetGo();
        _clicked = null;
        Tell<IPointerDrag>(_dragged, static (part, e) => part.OnDragBegin(e));
    }

    private void LetGo()
    {
        Tell<IPointerPress>(_pressed, static (part, e) => part.OnRelease(e));
        _pressed = null;
    }

    private void Release(bool counts)
    {
        LetGo();
        if (counts && _clicked != null && Handler<IPointerClick>(_event.Over) == _clicked)
            Tell<IPointerClick>(_clicked, static (part, e) => part.OnClick(e));
        if (_event.IsDragging)
            Tell<IPointerDrag>(_dragged, static (part, e) => part.OnDragEnd(e));
        (_event.IsDragging, _touched, _clicked, _dragged) = (false, null, null, null);
        if (counts && _isFree && _event.Over == null)
            TellNothing();
        _isFree = false;
    }

    private void TellNothing()
    {
        try
        {
            TappedNothing?.Invoke(_event.Position);
        }
        catch (Exception e)
        {
            Log.Exception(e, "A tap on the world");
        }
    }

    private void Hover()
    {
        var now = Handler<IPointerHover>(_event.Over);
        if (now == _hovered)
            return;
        Tell<IPointerHover>(_hovered, static (part, e) => part.OnLeave(e));
        _hovered = now;
        Tell<IPointerHover>(_hovered, static (part, e) => part.OnEnter(e));
    }

    /// <summary>The nearest object above the finger's first place that can be dragged that way.</summary>
    private SceneObject? Dragged(Vector2 way)
    {
        for (
            var thing = Handler<IPointerDrag>(_touched.Alive());
            thing != null;
            thing = Handler<IPointerDrag>(thing.Transform.Parent?.Object)
        )
            if (thing.Parts.Exists(p => p is IPointerDrag drag && p.IsOn && drag.TakesDrag(way)))
                return thing;
        return null;
    }

    /// <summary>The nearest object from here upwards with a component that is on and handles it.</summary>
    private static SceneObject? Handler<T>(SceneObject? from)
        where T : class
    {
        for (var t = from?.Transform; t != null; t = t.Parent)
            foreach (var part in t.Object.Parts)
                if (part is T && part.IsOn)
                    return t.Object;
        return null;
    }

    private void Tell<T>(SceneObject? thing, Action<T, PointerEvent> tell)
        where T : class
    {
        if (thing.Alive() == null)
            return;
        int from = _called.Count; // being told may tell others
        _called.AddRange(thing!.Parts.Where(static part => part is T));
        for (int i = from; i < _called.Count; i++)
            if (_called[i] is { IsAlive: true, IsOn: true } part)
                try
                {
                    tell((T)(object)part, _event);
                }
                catch (Exception e)
                {
                    Log.Exception(e, part);
                }
        _called.RemoveRange(from, _called.Count - from);
    }

    private sealed class HitFinder : InterfaceWalk
    {
        private readonly List<InterfaceHit> _hits = [];
        private Vector2 _point;

        internal List<InterfaceHit> Find(Vector2 point)
        {
            _point = point;
            _hits.Clear();
            Game.Current.Interface.SettleLayout();
            foreach (var canvas in Game.Current.Interface.InOrder())
                Walk(canvas);
            _hits.Reverse();
            return _hits;
        }

        protected override bool SkipsUnseen => false; // what has faded out still takes touches unless its group lets them through

        protected override void Meet(Graphic graphic, in WindowPlace place, in WalkState state)
        {
            if (!state.TakesTouches || !graphic.TakesTouches || (graphic.IsMasked && !state.Clip.Contains(_point)))
                return;
            if (place.Contains(graphic.TouchRect, _point) && graphic.IsHit(_point))
                _hits.Add(new(graphic));
        }
    }
}
