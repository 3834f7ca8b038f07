namespace Engine;

/// <summary>Decides how much of an object's children shows, and can be touched.</summary>
[Requires(typeof(RectTransform))]
public abstract class ChildCover : Component
{
    public RectTransform RectTransform => (RectTransform)Transform;

    /// <returns>Whether anything is left to be seen.</returns>
    internal bool Narrow(in WindowPlace place, ref WalkState state)
    {
        if (!KeepsInside)
            return true;
        state.Clip = state.Clip.Shared(place.Around(RectTransform.RectAtRest));
        state.IsClipped = true;
        return !state.Clip.IsEmpty;
    }

    /// <summary>Nothing shows beyond the rectangle.</summary>
    private protected virtual bool KeepsInside => true;

    internal abstract void Begin(DrawList list, in WindowPlace place, in WalkState state);

    internal abstract void End(DrawList list);
}

/// <summary>Children show only inside the rectangle. Cheap; for lists that scroll.</summary>
public sealed class Clip : ChildCover
{
    internal override void Begin(DrawList list, in WindowPlace place, in WalkState state) => list.Add(DrawKind.Clip).Clip = state.Clip;

    internal override void End(DrawList list) => list.Add(DrawKind.Unclip);
}

/// <summary>Children show only where the box, picture or text beside it is drawn, as strongly as that is: a soft shape makes a
/// soft edge.</summary>
public sealed class Mask : ChildCover
{
    /// <summary>Children show only where the shape is not.</summary>
    [Authored("inverted")]
    public bool IsInverted { get; set; }

    /// <summary>The shape itself is seen, too.</summary>
    [Authored]
    public bool ShowsShape { get; set; }

    private protected override bool KeepsInside => !IsInverted;

    internal override void Begin(DrawList list, in WindowPlace place, in WalkState state)
    {
        list.Add(DrawKind.Mask);
        Get<Graphic>()?.Draw(list, place, 1, state.Clip);
        list.Add(DrawKind.MaskedContent).IsInverted = IsInverted;
    }

    internal override void End(DrawList list) => list.Add(DrawKind.Unmask);
}
