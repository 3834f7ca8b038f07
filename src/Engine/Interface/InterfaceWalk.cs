/*
 * Walks a canvas's tree depth first, hands each visible Graphic to Meet and brackets the children
 * between Open and Close of their cover. Walk takes view and scale from the top canvas, Inherit
 * gathers what the objects above impose, then Enter and Children call each other downwards.
 * WalkState is a struct passed by value, so what an object changes reaches its children but not
 * its siblings.
 */
using System.Numerics;

namespace Engine;

/// <summary>What the canvases, groups and clips above say of a place in the tree.</summary>
internal struct WalkState
{
    internal float Alpha;

    /// <summary>Window pixels.</summary>
    internal Rect Clip;
    internal bool IsClipped;

    internal bool CanvasTakesTouches,
        GroupsTakeTouches;

    internal readonly bool TakesTouches => CanvasTakesTouches && GroupsTakeTouches;

    internal void Enter(CanvasGroup group)
    {
        // A group of 0.5 inside another of 0.5 gives 0.25; if it ignores its parents, 0.5.
        Alpha = group.IgnoresParents ? group.Alpha : Alpha * group.Alpha;
        // Ignoring parents discards only the answers of groups above; the canvas's own answer is
        // kept apart and still counts.
        GroupsTakeTouches = group.BlocksTouches && (group.IgnoresParents || GroupsTakeTouches);
    }
}

/// <summary>Goes through everything that is seen, from back to front.</summary>
internal abstract class InterfaceWalk
{
    private const float Overhang = 100; // units by which badges and shadows may reach beyond a row

    private Matrix4x4? _view;
    private float _pixelsPerUnit;

    /// <summary>What has faded out needs no look.</summary>
    protected virtual bool SkipsUnseen => true;

    protected abstract void Meet(Graphic graphic, in WindowPlace place, in WalkState state);

    /// <returns>Whether what lies below can show at all.</returns>
    protected virtual bool Open(ChildCover cover, in WindowPlace place, ref WalkState state) => cover.Narrow(place, ref state);

    protected virtual void Close(ChildCover cover) { }

    internal void Walk(Canvas canvas)
    {
        if (!canvas.IsSeen)
            return;
        var top = canvas.Top;
        (_view, _pixelsPerUnit) = (top.View(), top.PixelsPerUnit);
        var state = new WalkState
        {
            Alpha = 1,
            Clip = new(Vector2.Zero, Game.Current.Screen.Size),
            CanvasTakesTouches = canvas.TakesTouches,
            GroupsTakeTouches = true,
        };
        // The canvas is passed as start, or Enter would turn back at it when it stands alone.
        if (Inherit(canvas.Transform.Parent, ref state))
            Enter(canvas.Transform, state, canvas);
    }

    /// <returns>False below a canvas that is switched off.</returns>
    private static bool Inherit(Transform? above, ref WalkState state)
    {
        if (above == null)
            return true;
        // Recurses to the root before applying its own group, so groups count from the outermost
        // inwards, as IgnoresParents needs.
        if (above.Object.Get<Canvas>() is { Enabled: false } || !Inherit(above.Parent, ref state))
            return false;
        if (above.Object.Get<CanvasGroup>() is { Enabled: true } group)
            state.Enter(group);
        return true;
    }

    private void Enter(Transform thing, WalkState state, Canvas? start = null)
    {
        var parts = thing.Object.Parts;
        ChildCover? cover = null;
        WindowPlace place = default;
        bool isPlaced = false;
        // A pass of its own before anything is met, so a group also counts for graphics listed
        // before it.
        for (int i = 0; i < parts.Count; i++)
            switch (parts[i])
            {
                case Canvas canvas when canvas != start:
                    // One that stands alone is walked by itself from Interface.InOrder; going on
                    // here would draw it twice.
                    if (!canvas.Enabled || canvas.StandsAlone)
                        return;
                    state.CanvasTakesTouches = canvas.TakesTouches;
                    break;
                case CanvasGroup { Enabled: true } group:
                    state.Enter(group);
                    break;
            }
        if (state.Alpha <= 0 && SkipsUnseen)
            return;
        for (int i = 0; i < parts.Count; i++)
            if (parts[i] is Graphic or ChildCover && parts[i].IsOn)
            {
                // Worked out at the first part that needs it, then shared by the others.
                if (!isPlaced)
                    place = new(thing.WorldAtRest, _view, _pixelsPerUnit);
                isPlaced = true;
                if (!place.IsVisible)
                    return;
                // A Mask, once found, stays the cover; otherwise the last one counts. Graphics on
                // the same object are met before it opens, so it does not hold them.
                if (parts[i] is Graphic graphic)
                    Meet(graphic, place, state);
                else if (cover is not Mask) // which clips, too
                    cover = (ChildCover)parts[i];
            }
        var inner = state;
        if (cover == null || Open(cover, place, ref inner))
            Children(thing, inner);
        // Also after Open returned false: Painter has called Begin by then, and End must match it.
        if (cover != null)
            Close(cover);
    }

    private void Children(Transform thing, in WalkState state)
    {
        var children = thing.Children;
        // Testing a row costs a placement of its own, so up to eight children are simply entered.
        bool skips = state.IsClipped && children.Count > 8;
        for (int i = 0; i < children.Count; i++)
            if (children[i].Object.IsActiveInScene && !(skips && children[i] is RectTransform row && IsBeyond(row, state.Clip)))
                Enter(children[i], state);
    }

    /// <summary>Rows of a long list that are scrolled away are not even looked into.</summary>
    private bool IsBeyond(RectTransform row, Rect clip) =>
        !new WindowPlace(row.WorldAtRest, _view, _pixelsPerUnit).Around(row.RectAtRest.Grown(Overhang)).Overlaps(clip);
}
