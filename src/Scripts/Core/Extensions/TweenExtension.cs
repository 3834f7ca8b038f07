/*
 * Animates a Transform's showing, hiding and punching while its Pose keeps the true scale. Showing
 * and hiding take a number from pose.Call, which outdates earlier calls still waiting or playing.
 * Settle must come before Hold, or a half-played scale would be recorded as the true one; Release
 * gives the scale back. SetActiveWithScale and the two Play methods share Appear and Disappear,
 * while SetActiveWithAnimation steps through JumpIn or Flatten.
 */
namespace Quillmoor.Scripts.Core.Extensions;

using System.Numerics;

/// <summary>How things appear, disappear and show that they changed. Each call ends what plays with the object.</summary>
public static class TweenExtension
{
    private const float Flat = 0.1f; // share of the height

    /// <summary>Grows out of the ground and settles with a punch, or shrinks away.</summary>
    public static IEnumerator<Wait> SetActiveWithScale(
        this Transform target,
        bool isActive,
        float delay = 0,
        float punchScale = 0.06f,
        float speedMultiplier = 1,
        Action? enableAction = null,
        Action? disableAction = null
    )
    {
        var pose = Pose.Of(target);
        int call = pose.Call();
        pose.Settle();
        yield return Wait.Seconds(delay);
        // If a hide with delay 2 holds number 1 and a show follows a second later, the count is 2
        // and the hide leaves here, without running its action.
        if (!pose.IsLatest(call) || isActive == target.Object.IsActiveInScene)
            yield break;
        yield return isActive
            ? Appear(target, 0, punchScale, speedMultiplier, enableAction)
            : Disappear(target, 0, speedMultiplier, disableAction);
    }

    /// <summary>The same for callers without a routine.</summary>
    public static void PlayActivateSequence(
        this Transform target,
        float punchScale = 0.06f,
        float speedMultiplier = 1,
        Action? onFinish = null
    )
    {
        var pose = Pose.Of(target);
        pose.Call();
        pose.Settle();
        if (!target.Object.IsActiveInScene)
            Appear(target, Time.Frame, punchScale, speedMultiplier, onFinish);
    }

    /// <param name="punchScale">Only appearing ends with a punch.</param>
    public static void PlayDectivateSequence(
        this Transform target,
        float punchScale = 0.06f,
        float speedMultiplier = 1,
        Action? onFinish = null
    )
    {
        var pose = Pose.Of(target);
        pose.Call();
        pose.Settle();
        if (target.Object.IsActiveInScene)
            Disappear(target, Time.Frame, speedMultiplier, onFinish);
    }

    private static Tween Appear(Transform target, float wait, float punchScale, float speed, Action? onFinish)
    {
        var pose = Pose.Of(target);
        // Must read the scale before the next line zeroes it, or the object would grow to nothing.
        pose.Hold();
        target.LocalScale = Vector3.Zero;
        target.Object.IsActive = true;
        // speed multiplies durations, so a larger one is slower: 1 gives 0.25 + 0.35 + 0.5 = 1.1
        // seconds after the wait, 2 gives 2.2.
        return new Sequence(target)
            .Wait(wait)
            .Append(target.ScaleTo(pose.Scale * new Vector3(1, Flat, 1), 0.25f * speed).With(Ease.Linear))
            .Append(target.ScaleTo(pose.Scale, 0.35f * speed).With(Ease.Linear))
            .Append(target.PunchScale(pose.Scale * punchScale, 0.5f * speed).With(Ease.InExpo))
            .OnEnd(pose.Release)
            .OnComplete(() => onFinish?.Invoke());
    }

    private static Tween Disappear(Transform target, float wait, float speed, Action? onFinish)
    {
        var pose = Pose.Of(target);
        pose.Hold();
        return new Sequence(target)
            .Wait(wait)
            .Append(target.ScaleTo(pose.Scale * new Vector3(1, Flat, 1), 0.25f * speed).With(Ease.Linear))
            .Append(target.ScaleTo(Vector3.Zero, 0.1f * speed).With(Ease.Linear))
            .OnEnd(pose.Release)
            .OnComplete(() =>
            {
                // Restores the scale before hiding, so the next Hold records the full size, not
                // zero. A second Release changes nothing.
                pose.Release();
                target.Object.IsActive = false;
                onFinish?.Invoke();
            });
    }

    /// <summary>Jumps up flat, unfolds and drops into its place; or is pressed flat and goes.</summary>
    public static IEnumerator<Wait> SetActiveWithAnimation(this Transform target, bool isActive, float delay = 0)
    {
        var pose = Pose.Of(target);
        int call = pose.Call();
        yield return Wait.Seconds(delay);
        // An object being hidden is still active, so a call to show it must not leave here while
        // the pose is held.
        if (!pose.IsLatest(call) || isActive == target.Object.IsActiveInScene && !pose.IsHeld)
            yield break;
        pose.Settle(callbacks: true);
        // Completing with callbacks may just have hidden the object, as Disappear's does, so the
        // state is asked again.
        if (isActive == target.Object.IsActiveInScene)
            yield break;
        pose.Hold();
        var steps = isActive ? JumpIn(target, pose) : Flatten(target, pose);
        // Stepping by hand lets a newer call stop this animation between steps and settle what is
        // left.
        while (pose.IsLatest(call) && steps.MoveNext())
            yield return steps.Current;
    }

    private static IEnumerator<Wait> JumpIn(Transform target, Pose pose)
    {
        var scale = pose.Scale;
        var place = target.LocalPosition;
        pose.Place = place;
        target.LocalScale = Vector3.Zero;
        target.Object.IsActive = true;
        var up = target.Parent?.DirectionToLocal(Vector3.UnitY) ?? Vector3.UnitY;
        // Not awaited: the 0.5 second rise runs beside the two scalings, which take 0.15 + 0.35
        // seconds.
        target.MoveLocalTo(place + 1.4f * up, 0.5f).With(Ease.OutExpo);
        yield return target.ScaleTo(scale * new Vector3(1, 0, 1), 0.15f).With(Ease.Linear);
        yield return target.ScaleTo(scale, 0.35f).With(Ease.Linear);
        var swing = target.PunchScale(scale * new Vector3(0, 0.1f, 0), 1).With(Ease.InExpo);
        yield return Wait.Frame;
        yield return target.MoveLocalTo(place, 0.5f).With(Ease.InExpo);
        pose.Place = null; // from now on it may go where it likes
        swing.Kill();
        // The swing would last 1 second but is killed about halfway, so the scale is set by hand.
        target.LocalScale = scale;
        target.PunchScale(scale * new Vector3(0, 0.15f, 0), 0.4f).With(Ease.InExpo).OnEnd(pose.Release);
    }

    private static IEnumerator<Wait> Flatten(Transform target, Pose pose)
    {
        // UnitY keeps the height and takes width and depth away: (2, 3, 2) shrinks to (0, 3, 0).
        yield return target.ScaleTo(pose.Scale * Vector3.UnitY, 0.5f);
        pose.Release();
        target.Object.IsActive = false;
    }

    /// <summary>Ducks, stretches and stands again.</summary>
    public static void DoFancyPunchScale(
        this Transform target,
        float lowPunch = 0.6f,
        float topPunch = 1.2f,
        float time = 1,
        Action? onFinish = null
    )
    {
        var pose = Pose.Of(target);
        // Takes no number from Call, so a show or hide still waiting out its delay stays the
        // latest.
        pose.Settle();
        pose.Hold();
        new Sequence(target)
            .Append(target.ScaleTo(pose.Scale * new Vector3(1, lowPunch, 1), 0.4f * time).With(Ease.InOutBack))
            .Append(target.ScaleTo(pose.Scale * new Vector3(1, topPunch, 1), 0.4f * time).With(Ease.OutBack))
            .Append(target.ScaleTo(pose.Scale, 0.2f * time).With(Ease.OutSine))
            .OnEnd(pose.Release)
            .OnComplete(() => onFinish?.Invoke());
    }
}
