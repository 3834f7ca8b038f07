/*
 * Moves the points that a character's hands reach for, and sets how strongly the arms follow them.
 * Each hand has two independent routines: one blends the weight, the other keeps the point on a
 * target, so a hand can fade in while it already follows a handle. HandsIkPlaceholder starts both
 * for both hands; FreeHands stops the tracking and fades the weight out, and every character state
 * that keeps the base OnInit begins with that. The methods that return an enumerator do their
 * waiting only when the caller runs it.
 */
namespace Quillmoor.Scripts;

using System.Numerics;
using Quillmoor.Scripts.Core;
using Quillmoor.Scripts.Core.Pool;

/// <summary>One hand of a character. Its own object is the point that the arm turns to, as far as the weight says.</summary>
public sealed class RigContainer : Component
{
    private const float Quickness = 4; // whole blends in a second

    [GetComponentInParent]
    private Person _person;

    [Authored]
    private bool _isLeft;

    /// <summary>Where the hand holds a bag, and the handle of a case that rolls behind.</summary>
    [Authored]
    private Vector3 _rightHandLuggagePosition = new(0.42f, 0.98f, 0.092f),
        _rightHandCasePosition = new(0.32f, 0.72f, -0.14f);

    [Authored]
    private Vector3 _rightHandLuggageRotation = new(-21, 8, -180);

    private Routine? _tracking,
        _activation;
    private (Vector3 Position, Quaternion Rotation) _idle;

    public Transform Controller => Transform;

    /// <summary>Its luggage rolls.</summary>
    public bool PullsCase { get; set; }

    public float Weight
    {
        get;
        // Every assignment is passed on to the person at once, so the blends need only set Weight
        // to move the arm.
        private set => _person.Reach(_isLeft, Controller, field = value);
    }

    protected override void OnWake() => _idle = (Controller.LocalPosition, Controller.LocalRotation);

    public void SetActive(bool isActive)
    {
        // Two blends at once would pull the weight in different directions. Only blends begun here
        // are remembered; whoever runs SetActiveLerp or SetHandToLuggage has to stop that routine
        // itself.
        _activation?.Stop();
        _activation = Run(SetActiveLerp(isActive, 1));
    }

    /// <param name="targetWeight">Above 0; also sets the speed.</param>
    public IEnumerator<Wait> SetActiveLerp(bool isActive, float targetWeight)
    {
        // This method is no iterator: the point is placed during the call itself, and only the
        // returned blend is spread over frames.
        if (isActive && _person.Figure is { } figure)
            Controller.Position = figure.Hand(_isLeft).Translation; // or the hand would jump
        else if (!isActive)
            (Controller.LocalPosition, Controller.LocalRotation) = _idle;
        return Blend(isActive ? targetWeight : 0, targetWeight);
    }

    private IEnumerator<Wait> Blend(float wanted, float speed)
    {
        while (MathF.Abs(wanted - Weight) > 0.1f)
        {
            // At speed 1 and frames of 0.05 s a step is 0.2, so the way from 0 to 1 takes five
            // frames. With a target of 0.5 both way and step are halved, and the time stays the
            // same. A speed of 0 would give steps of 0, and the loop could not end.
            float step = Time.Frame * Quickness * speed;
            Weight += Math.Clamp(wanted - Weight, -step, step);
            yield return Wait.Frame;
        }
        // Closes the last tenth, which the loop leaves open.
        Weight = wanted;
    }

    public IEnumerator<Wait> SetHandToLuggage(bool isActive, float targetWeight)
    {
        // The pose is taken at the call, also when letting go, so the weight fades from the
        // luggage pose.
        HoldLuggage();
        return Blend(isActive ? targetWeight : 0, targetWeight);
    }

    public void SetHandToLuggageInstant(bool isActive, float targetWeight)
    {
        Weight = isActive ? targetWeight : 0;
        HoldLuggage();
    }

    /// <summary>Children's shoulders are lower, and so are their hands.</summary>
    private void HoldLuggage()
    {
        // A size of 0.5 halves the whole offset: 0.98 up becomes 0.49. Without a look the size
        // counts as 1.
        SetHandPosition((PullsCase ? _rightHandCasePosition : _rightHandLuggagePosition) * (_person.Look?.Size ?? 1));
        SetHandRotation(_rightHandLuggageRotation);
    }

    public void SetHandPosition(Vector3 position) => Controller.LocalPosition = position;

    public void SetHandRotation(Vector3 eulerAngles) => Controller.LocalAngles = eulerAngles;

    public void TrackTransform(Transform target) => StartTrack(target, turns: true);

    public void TrackPosition(Transform target) => StartTrack(target, turns: false);

    public void StopTrack() => _tracking?.Stop();

    private void StartTrack(Transform target, bool turns)
    {
        StopTrack();
        _tracking = Run(Track(target, turns));
    }

    private IEnumerator<Wait> Track(Transform target, bool turns)
    {
        yield return Wait.Frame;
        // Tracking ends by itself once the target is destroyed; otherwise it runs until StopTrack.
        while (target.IsAlive)
        {
            MoveTowards(target, 1, turns);
            yield return Wait.Frame;
        }
    }

    public IEnumerator<Wait> AlignTransform(Transform target) => Align(target, turns: true);

    public IEnumerator<Wait> AlignPosition(Transform target) => Align(target, turns: false);

    private IEnumerator<Wait> Align(Transform target, bool turns)
    {
        for (float progress = 0; progress < 1; )
        {
            // Each step starts from where the hand is now, not from where it began. With frames of
            // 0.1 s the shares are 0.4, 0.8 and 1, which leave 0.6, 0.12 and 0 of the way to a
            // resting target. The last share is exactly 1, so the hand ends on the target.
            MoveTowards(target, progress = MathF.Min(1, progress + Time.Frame * Quickness), turns);
            yield return Wait.Frame;
        }
    }

    private void MoveTowards(Transform target, float share, bool turns)
    {
        Controller.Position = Vector3.Lerp(Controller.Position, target.Position, share);
        if (turns)
            Controller.Rotation = Quaternion.Lerp(Controller.Rotation, target.Rotation, share);
    }

    /// <summary>At once.</summary>
    internal void LetGo() => (Weight, PullsCase, Controller.LocalPosition) = (0, false, _idle.Position);
}

/// <summary>Both hands of a character.</summary>
public sealed class CharacterRig : PoolBehaviour
{
    [Authored]
    public RigContainer LeftHandRig { get; private set; }

    [Authored]
    public RigContainer RightHandRig { get; private set; }

    public override Type ComponentBindType => typeof(CharacterRig);

    /// <summary>They let go, and sink.</summary>
    public void FreeHands()
    {
        foreach (var hand in (ReadOnlySpan<RigContainer>)[LeftHandRig, RightHandRig])
        {
            // Must come before SetActive, or the tracking would carry the point away from the idle
            // pose that SetActive restores.
            hand.StopTrack();
            hand.SetActive(false);
        }
    }

    public override void OnDisposeObject(PoolObject poolObject)
    {
        LeftHandRig.LetGo();
        RightHandRig.LetGo();
    }
}

/// <summary>The two handles of a thing. They should lie within 0.4 m of the shoulders of whoever holds them.</summary>
public sealed class HandsIkPlaceholder : CachedBehaviour
{
    [Authored]
    private Transform _leftHandPlaceholder,
        _rightHandPlaceholder;

    public void PlaceHands(CharacterInteractableContext context)
    {
        var rig = context.CharacterRig;
        rig.LeftHandRig.SetActive(true);
        rig.RightHandRig.SetActive(true);
        // The tracking waits one frame before it moves the point from the hand to the handle,
        // while the weight is still low if it rose from 0.
        rig.LeftHandRig.TrackTransform(_leftHandPlaceholder);
        rig.RightHandRig.TrackTransform(_rightHandPlaceholder);
    }

    public void RemoveHands(CharacterInteractableContext context) => context.CharacterRig.FreeHands();
}
