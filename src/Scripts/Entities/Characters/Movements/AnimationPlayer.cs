namespace Quillmoor.Scripts;

using Quillmoor.Scripts.Core.Pool;

/// <summary>The animator of a character or a device, and the points on it that code looks for.</summary>
public sealed class AnimationPlayer : PoolBehaviour
{
    public sealed class AnimationStateData
    {
        [Authored]
        public string AnimatorStateName = "",
            ClipName = "";

        /// <summary>Seconds.</summary>
        [Authored]
        public float Length;
    }

    [Authored]
    private AnimationStateData[] _animationStates = [];

    [Authored]
    private List<AnimationObjectBehaviour> _animationObjectBehaviours = [];

    private string? _playAnimation;

    /// <summary>With none for a name that has no data.</summary>
    public GameEvent<AnimationStateData?> OnAnimationPlayed { get; } = new();
    public Animator? Animator => field ??= Object.GetBelow<Animator>(inactive: true);
    public override Type ComponentBindType => typeof(AnimationPlayer);

    /// <summary>From the next frame on; it lasts as long as the animation does.</summary>
    public IEnumerator<Wait> PlayAnimation(string animationName)
    {
        _playAnimation = animationName;
        yield return Wait.Seconds(GetAnimationLength(animationName));
    }

    public float GetAnimationLength(string animationName) => Find(animationName)?.Length ?? 1;

    public void AddBehaviour(AnimationObjectBehaviour behaviour) => _animationObjectBehaviours.Add(behaviour);

    public void RemoveBehaviour(AnimationObjectBehaviour behaviour) => _animationObjectBehaviours.Remove(behaviour);

    public T? GetBehaviour<T>()
        where T : AnimationObjectBehaviour => _animationObjectBehaviours.OfType<T>().FirstOrDefault();

    public override void OnDisposeObject(PoolObject poolObject) => _playAnimation = null;

    protected override void OnFrame()
    {
        if (_playAnimation is not { } name || Animator == null)
            return;
        _playAnimation = null;
        OnAnimationPlayed.Raise(Find(name));
        Animator.Play(name);
    }

    private AnimationStateData? Find(string name) => Array.Find(_animationStates, s => s.AnimatorStateName == name);
}
