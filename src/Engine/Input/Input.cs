using System.Numerics;

namespace Engine;

public enum TouchPhase
{
    Began,
    Moved,
    Stationary,
    Ended,
    Cancelled,
}

/// <summary>A finger on the screen; the mouse is finger 0. Window pixels, y up.</summary>
public readonly record struct Touch(int Id, TouchPhase Phase, Vector2 Position, Vector2 Moved);

public enum Key
{
    None,
    Escape,
    Enter,
    Tab,
    Backspace,
    Delete,
    Space,
    Left,
    Right,
    Up,
    Down,
    Home,
    End,
    F1,
    F2,
    F3,
    F4,
    F5,
    F12,
    A,
}

/// <summary>What the player's hands do. The window and the pilot send events at any time; each frame shows one state.
/// A press and its release always fall in different frames, however quick the finger was.</summary>
public sealed class Input
{
    private static readonly HashSet<Key> WritingKeys = [Key.A, Key.Space];

    private readonly Queue<Event> _waiting = new();
    private readonly HashSet<Key> _held = [],
        _down = [],
        _up = [];
    private readonly List<Touch> _touches = new(1);
    private readonly bool[] _buttons = new bool[3],
        _fresh = new bool[3]; // pressed in this frame
    private Vector2 _lastPosition;

    private enum Kind
    {
        Move,
        Press,
        Release,
        Cancel,
        Wheel,
        KeyDown,
        KeyUp,
        Text,
    }

    private readonly record struct Event(Kind Kind, Vector2 At = default, float Amount = 0, Key Key = Key.None, int Number = 0);

    /// <summary>At most one: the mouse stands in for the finger.</summary>
    public IReadOnlyList<Touch> Touches => _touches;

    /// <summary>Where the pointer is, pressed or not.</summary>
    public Vector2 Pointer { get; private set; }

    /// <summary>Wheel steps of this frame; above 0: away from the player, closer to the picture.</summary>
    public float Wheel { get; private set; }

    /// <summary>What was typed in this frame.</summary>
    public string Text { get; private set; } = "";

    public bool IsDown(Key key) => _down.Contains(key);

    public bool IsHeld(Key key) => _held.Contains(key);

    public bool IsUp(Key key) => _up.Contains(key);

    /// <summary>Mouse buttons: 0 left, 1 right, 2 middle.</summary>
    public bool IsButtonHeld(int button) => _buttons[button];

    public void SendMove(Vector2 to) => _waiting.Enqueue(new(Kind.Move, to));

    public void SendPress(Vector2 at, int button = 0) => _waiting.Enqueue(new(Kind.Press, at, Number: button));

    public void SendRelease(Vector2 at, int button = 0) => _waiting.Enqueue(new(Kind.Release, at, Number: button));

    /// <summary>The press ends without counting and all keys are let go, as when the window loses the player's attention.</summary>
    public void SendCancel() => _waiting.Enqueue(new(Kind.Cancel));

    public void SendWheel(float steps) => _waiting.Enqueue(new(Kind.Wheel, default, steps));

    public void SendKeyDown(Key key) => _waiting.Enqueue(new(Kind.KeyDown, Key: key));

    public void SendKeyUp(Key key) => _waiting.Enqueue(new(Kind.KeyUp, Key: key));

    public void SendText(int character) => _waiting.Enqueue(new(Kind.Text, Number: character));

    /// <summary>Nothing that was sent is still to come.</summary>
    public bool IsIdle => _waiting.Count == 0 && _touches.Count == 0;

    /// <summary>The player does something in this frame.</summary>
    internal bool IsUsed => _touches.Count > 0 || _held.Count > 0 || Text.Length > 0;

    internal void Read()
    {
        _down.Clear();
        _up.Clear();
        Array.Clear(_fresh);
        Wheel = 0;
        if (Text.Length > 0)
            Text = "";
        _lastPosition = Pointer;
        var phase =
            _touches.Count > 0 && _touches[0].Phase is not (TouchPhase.Ended or TouchPhase.Cancelled)
                ? TouchPhase.Stationary
                : (TouchPhase?)null;
        while (_waiting.TryPeek(out var next) && Take(next, ref phase))
            _waiting.Dequeue();
        _touches.Clear();
        if (phase is not { } now)
            return;
        var moved = now == TouchPhase.Began ? Vector2.Zero : Pointer - _lastPosition;
        if (now == TouchPhase.Stationary && moved != Vector2.Zero)
            now = TouchPhase.Moved;
        _touches.Add(new(0, now, Pointer, moved));
    }

    /// <summary>False when the event must wait for the next frame.</summary>
    private bool Take(Event e, ref TouchPhase? phase)
    {
        switch (e.Kind)
        {
            case Kind.Move:
                if (phase is TouchPhase.Began or TouchPhase.Ended)
                    return false; // each happens where the finger was
                Pointer = e.At;
                return true;
            case Kind.Press when e.Number != 0:
                _buttons[e.Number] = _fresh[e.Number] = true;
                return true;
            case Kind.Release when e.Number != 0:
                if (_fresh[e.Number])
                    return false;
                _buttons[e.Number] = false;
                return true;
            case Kind.Press:
                if (phase is TouchPhase.Ended or TouchPhase.Cancelled)
                    return false;
                Pointer = e.At;
                phase ??= TouchPhase.Began; // else a release got lost: the same press goes on
                _buttons[0] = true;
                return true;
            case Kind.Release:
                if (phase == TouchPhase.Began)
                    return false;
                Pointer = e.At;
                phase = phase == null ? null : TouchPhase.Ended;
                _buttons[0] = false;
                return true;
            case Kind.Cancel:
                if (phase == TouchPhase.Began)
                    return false;
                phase = phase == null ? null : TouchPhase.Cancelled;
                Array.Clear(_buttons);
                _up.UnionWith(_held); // whoever leaves the window lets go of the keys unseen
                _held.Clear();
                return true;
            case Kind.Wheel:
                Wheel += e.Amount;
                return true;
            case Kind.KeyDown or Kind.Text when !_down.IsSubsetOf(WritingKeys):
                return false; // it counts after that key, and a frame knows no order
            case Kind.KeyDown:
                if (_held.Add(e.Key))
                    _down.Add(e.Key);
                return true;
            case Kind.KeyUp:
                if (_down.Contains(e.Key))
                    return false;
                if (_held.Remove(e.Key))
                    _up.Add(e.Key);
                return true;
            default:
                Text += char.ConvertFromUtf32(e.Number);
                return true;
        }
    }
}
