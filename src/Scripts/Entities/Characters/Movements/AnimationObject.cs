/*
 * Shows and hides things as an animator enters and leaves states. On waking, the listener switches
 * off its own things, files them by the hashes of the states they react to, and links a sender to
 * the animator below it. The sender passes on each state entered, and each state left for a
 * different one. Entering first copies the matching shelf templates that this listener has not
 * taken yet, then shows what is filed under the state. Leaving hides it again, unless
 * SetNotHideItem asked to keep it.
 */
namespace Quillmoor.Scripts;

using System.Numerics;
using Quillmoor.Scripts.Core;
using Quillmoor.Scripts.Core.Pool;

/// <summary>A thing that is there only during certain movements: a book, a cup, a suitcase.</summary>
public sealed class AnimationObject : CachedBehaviour
{
    private const float Seconds = 0.35f;

    /// <summary>Names of the animator's states.</summary>
    [Authored]
    public string[] ReactiveOnAnimation = [];

    private Vector3 _defaultScale = Vector3.One;
    private Tween? _tweener;

    /// <summary>
    /// Has to run before the first Show or Hide, while no tween has changed the scale yet; Keep
    /// sees to that.
    /// </summary>
    public void Initialize() => _defaultScale = Transform.LocalScale;

    public void Show()
    {
        // A hide still under way has to stop here, or it would go on shrinking the thing and
        // switch it off at its end.
        _tweener?.Kill();
        if (Object.IsActiveInScene && Vector3.DistanceSquared(Transform.LocalScale, _defaultScale) < 1e-10f)
            return;
        // Hide ends at scale 0, and a killed tween leaves the scale wherever it was, so the stored
        // one is put back before the punch.
        Transform.LocalScale = _defaultScale;
        Object.IsActive = true;
        _tweener = Transform.PunchScale(_defaultScale, Seconds, 5).With(Ease.OutExpo);
    }

    public void Hide()
    {
        _tweener?.Kill();
        if (Object.IsActiveInScene)
            _tweener = Transform.ScaleTo(0, Seconds).OnComplete(() => Object.IsActive = false);
    }

    protected override void OnDisable() => _tweener?.Kill();
}

/// <summary>The things that anybody may take into a hand. Each person copies one when it first needs it, not all of them at birth.</summary>
public sealed class AnimationObjectShelf : Component
{
    private ILookup<int, AnimationObject>? _byState;

    public IEnumerable<AnimationObject> For(int stateNameHash)
    {
        // Built at the first call and then kept, so things put below the shelf later are not
        // found. A thing that names two states is filed under both.
        _byState ??= Object
            .AllBelow<AnimationObject>(inactive: true)
            .SelectMany(thing => thing.ReactiveOnAnimation, (thing, state) => (thing, state))
            .ToLookup(use => Animator.Hash(use.state), use => use.thing);
        return _byState[stateNameHash];
    }
}

/// <summary>Shows and hides things as the animator enters and leaves their states.</summary>
public sealed class AnimatorSceneObjectToggleListener : PoolBehaviour
{
    [Authored]
    public List<AnimationObject> AnimationObjects { get; set; } = [];

    [Authored]
    private AnimationObjectShelf? _shelf;

    private readonly Dictionary<int, List<AnimationObject>> _animationObjectsSeparated = [];
    /// <summary>
    /// Holds the templates, not the copies. A template with two states is copied when the first is
    /// entered; Keep files the copy under both, so the second state finds it without another copy.
    /// </summary>
    private readonly HashSet<AnimationObject> _takenFromShelf = [];
    private bool _notHideItem;

    public GameEvent<AnimationObject> OnAnimationObjectEnabled { get; } = new();
    public GameEvent<AnimationObject> OnAnimationObjectDisabled { get; } = new();
    public override Type ComponentBindType => typeof(AnimatorSceneObjectToggleListener);

    protected override void OnWake()
    {
        AnimationObjects.ForEach(Keep);
        if (Object.GetBelow<Animator>(inactive: true) is { } animator)
            new AnimatorSceneObjectToggleSender(this).Link(animator);
    }

    protected override void OnDisable()
    {
        // A wish to keep things must not outlast this use of the object. The things go off at once
        // here, without shrinking.
        _notHideItem = false;
        foreach (var thing in AnimationObjects)
            thing.Object.IsActive = false;
    }

    private void Keep(AnimationObject thing)
    {
        thing.Object.IsActive = false;
        thing.Initialize();
        foreach (int state in thing.ReactiveOnAnimation.Select(Animator.Hash))
            if (!_animationObjectsSeparated.TryAdd(state, [thing]))
                _animationObjectsSeparated[state].Add(thing);
    }

    /// <summary>The next state that is left keeps its things.</summary>
    public void SetNotHideItem() => _notHideItem = true;

    public void OnAnimationStateEnter(int stateNameHash)
    {
        OnShowAnimationItem(stateNameHash);
        // Raised for the whole list, whether or not a thing reacts to this state, and after the
        // showing, so that fresh copies are included.
        AnimationObjects.ForEach(OnAnimationObjectEnabled.Raise);
    }

    public void OnAnimationStateExit(int stateNameHash)
    {
        if (!_notHideItem)
            OnHideAnimationItem(stateNameHash);
        // The wish is used up by one exit, even if the state that was left has no things.
        _notHideItem = false;
        AnimationObjects.ForEach(OnAnimationObjectDisabled.Raise);
    }

    public void OnShowAnimationItem(int stateNameHash)
    {
        foreach (var template in _shelf?.For(stateNameHash) ?? [])
            if (_takenFromShelf.Add(template))
            {
                AnimationObjects.Add(template.Copy(Transform));
                Keep(AnimationObjects[^1]);
            }
        _animationObjectsSeparated.GetValueOrDefault(stateNameHash)?.ForEach(thing => thing.Show());
    }

    public void OnHideAnimationItem(int stateNameHash) =>
        _animationObjectsSeparated.GetValueOrDefault(stateNameHash)?.ForEach(thing => thing.Hide());
}

/// <summary>Tells a listener what an animator does. A state that goes over into itself is not left.</summary>
public sealed class AnimatorSceneObjectToggleSender(AnimatorSceneObjectToggleListener listener)
{
    public void Link(Animator animator)
    {
        listener.Hear(animator.StateEntered, change => listener.OnAnimationStateEnter(change.State));
        listener.Hear(
            animator.StateLeaving,
            change =>
            {
                if (change.Next != change.State)
                    listener.OnAnimationStateExit(change.State);
            }
        );
    }
}
