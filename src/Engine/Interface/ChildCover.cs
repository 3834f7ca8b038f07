namespace Engine;

/// <summary>Decides how much of an object's children shows.</summary>
[Requires(typeof(RectTransform))]
public abstract class ChildCover : Component
{
    public RectTransform RectTransform => (RectTransform)Transform;

    /// <returns>Whether anything is left to be seen.</returns>
    internal virtual bool Narrow(in WindowPlace place, ref WalkState state) => true;

    internal virtual void Begin(DrawList list, in WindowPlace place, in WalkState state) { }

    internal virtual void End(DrawList list) { }
}

/// <summary>Children show only inside the rectangle. Cheap; for lists that scroll.</summary>
public sealed class Clip : ChildCover
{
    internal override bool Narrow(in WindowPlace place, ref WalkState state)
    {
        state.Clip = state.Clip.Shared(place.Around(RectTransform.RectAtRest));
        state.IsClipped = true;
        return !state.Clip.IsEmpty;
    }

    internal override void Begin(DrawList list, in WindowPlace place, in WalkState state) => list.Add(DrawKind.Clip).Clip = state.Clip;

    internal override void End(DrawList list) => list.Add(DrawKind.Unclip);
}
