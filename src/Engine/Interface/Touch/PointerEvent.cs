using System.Numerics;

namespace Engine;

/// <summary>What a finger does, as told to the objects it does it to. One for each touch, from press to release.</summary>
public sealed class PointerEvent
{
    /// <summary>Window pixels.</summary>
    public Vector2 Position { get; internal set; }

    /// <summary>Since the last frame.</summary>
    public Vector2 Moved { get; internal set; }

    public Vector2 PressedAt { get; internal set; }

    /// <summary>Wheel steps; above 0: away from the player.</summary>
    public float Wheel { get; internal set; }

    /// <summary>The topmost thing under the finger now.</summary>
    public SceneObject? Over { get; internal set; }

    /// <summary>Seconds between the last press before this one and this one.</summary>
    public double Pause { get; internal set; } = double.MaxValue;

    public bool IsDragging { get; internal set; }
}

// A touch goes to the topmost graphic that takes touches, and from there to the nearest object upwards that handles it;
// all components there that handle it are told.

/// <summary>The release reaches who was pressed, wherever the finger is by then.</summary>
public interface IPointerPress
{
    void OnPress(PointerEvent e) { }

    void OnRelease(PointerEvent e) { }
}

/// <summary>Pressed and released on the same object, without being dragged away.</summary>
public interface IPointerClick
{
    void OnClick(PointerEvent e);
}

public interface IPointerHover
{
    void OnEnter(PointerEvent e) { }

    void OnLeave(PointerEvent e) { }
}

public interface IPointerDrag
{
    /// <summary>Whether it can be dragged that way; if not, somebody further up may be.</summary>
    bool TakesDrag(Vector2 way) => true;

    /// <summary>Pressed: it may become a drag.</summary>
    void OnDragPress(PointerEvent e) { }

    void OnDragBegin(PointerEvent e) { }

    void OnDrag(PointerEvent e);

    void OnDragEnd(PointerEvent e) { }
}

public interface IPointerWheel
{
    void OnWheel(PointerEvent e);
}

/// <summary>Something of the interface under a point.</summary>
public readonly record struct InterfaceHit(Graphic Graphic)
{
    public SceneObject Object => Graphic.Object;

    /// <summary>Its own, or that of the nearest above that has one; else that of the interface.</summary>
    public int Layer
    {
        get
        {
            for (Transform? t = Graphic.Transform; t != null; t = t.Parent)
                if (t.Object.Layer != 0)
                    return t.Object.Layer;
            return Canvas.InterfaceLayer;
        }
    }
}
