namespace Quillmoor.Scripts.Core.Extensions;

using System.Numerics;
using System.Runtime.CompilerServices;

/// <summary>Remembers how an object truly stands while an animation plays with it. However that is cut short, the next
/// one begins from there, and the last call decides whether the object shows.</summary>
internal sealed class Pose
{
    private static readonly ConditionalWeakTable<Transform, Pose> Known = [];

    private readonly Transform _target;
    private int _calls;

    private Pose(Transform target) => _target = target;

    internal static Pose Of(Transform target) => Known.GetValue(target, static t => new(t));

    /// <summary>An animation is playing, or was and did not come to its end.</summary>
    internal bool IsHeld { get; private set; }

    internal Vector3 Scale { get; private set; }

    /// <summary>Only while the animation also moves the object.</summary>
    internal Vector3? Place { get; set; }

    /// <summary>Somebody wants the object to show, or not.</summary>
    internal int Call() => ++_calls;

    internal bool IsLatest(int call) => call == _calls;

    /// <summary>Ends whatever plays with the object and puts it back.</summary>
    internal void Settle(bool callbacks = false)
    {
        Game.Current.Tweens.Complete(_target, callbacks);
        Release();
    }

    internal void Hold() => (Scale, IsHeld) = (_target.LocalScale, true);

    internal void Release()
    {
        if (!IsHeld)
            return;
        IsHeld = false;
        _target.LocalScale = Scale;
        if (Place is { } place)
            _target.LocalPosition = place;
        Place = null;
    }
}
