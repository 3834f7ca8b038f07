/*
 * Brings a passenger to the gate's line or counter, as the first step of Board. Without
 * ForceAction it walks to the placeholder before the line; with it, it is teleported into place
 * or, in the headquarters tutorial, comes from behind an open window. These paths share _atCounter
 * and HasArrived with the rest of the gate: a visit that takes _atCounter here skips WaitForTurn.
 */
namespace Quillmoor.Scripts;

using System.Numerics;

/// <summary>A window that covers a part of the world, from behind which passengers can come.</summary>
public interface IHidesSpawnPoint
{
    Vector3 GetHiddenSpawnPoint();
}

/// <summary>How passengers come to the line: on foot, put there at once, or from behind a tutorial's window.</summary>
public sealed partial class GateEntity
{
    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    [Inject]
    public IWindowsModel WindowsModel { get; set; }

    [Inject]
    public IdleCameraController IdleCameraController { get; set; }

    private bool IsTutorialRunning =>
        TutorialsManager.IsRunning
        && TutorialsManager.LastActiveTutorial == TutorialsManager.GetAlternativeTypeTutorialIsExist(eTutorialType.HeadQuarter);

    private IEnumerator<Wait> Arrive(Visit visit)
    {
        if (!visit.Context.CharacterState.ForceAction)
        {
            if (ShowLuggage(visit) is { } hand)
                yield return Wait.For(hand.SetHandToLuggage(true, 1));
            yield return Wait.For(visit.Agent.AlignToTransform(_queuePlaceholder));
            yield break;
        }
        // IsTutorialRunning can also hold for an alternative type of tutorial, but the walk from
        // behind the window is for HeadQuarter itself.
        if (IsTutorialRunning && TutorialsManager.LastActiveTutorial == eTutorialType.HeadQuarter)
            yield return Wait.For(SkipMovementToQueueAtHqTutorial(visit));
        else
            SkipMovementToQueue(visit);
        ShowLuggage(visit)?.SetHandToLuggageInstant(true, 1);
    }

    private static AnimatorSceneObjectToggleListener Things(Visit visit) =>
        visit.Context.Character.ResolveComponent<AnimatorSceneObjectToggleListener>();

    /// <returns>The hand that is to hold it, if there is any.</returns>
    private static RigContainer? ShowLuggage(Visit visit)
    {
        if (!visit.Luggage.Exists)
            return null;
        Things(visit).OnShowAnimationItem(visit.Luggage.PassengerLuggageItemHash);
        var hand = visit.Context.CharacterRig.RightHandRig;
        hand.PullsCase = visit.Luggage.HasWheels;
        return hand;
    }

    private void SkipMovementToQueue(Visit visit)
    {
        // Interact has already added this visit, so a count of 1 means that nobody is ahead of it.
        if (_visits.Count == 1)
            (_atCounter, visit.HasArrived) = (visit, true);
        // The one at the counter and the visit itself are taken off the count: with 3 visits the
        // newest gets point 1.
        var (position, rotation) =
            _atCounter == visit ? (AlignPlaceholder.Position, AlignPlaceholder.Rotation) : _queue.GetPointInQueue(_visits.Count - 2);
        visit.Agent.TeleportTo(position, rotation);
    }

    private IEnumerator<Wait> SkipMovementToQueueAtHqTutorial(Visit visit)
    {
        // Without such a window the passenger stays where it is and does not take the counter, so
        // Board makes it wait for its turn.
        if (WindowsModel.GetOpenWindows(WindowLayers.Gameplay) is not IHidesSpawnPoint window)
            yield break;
        var (agent, seat, spawn) = (visit.Agent, visit.Seat, window.GetHiddenSpawnPoint());
        var ahead = IdleCameraController.MainCameraTransform.Forward with { Y = 0 };
        // A camera that looks straight down leaves no heading, and normalizing a zero vector would
        // give NaN.
        var behind = ahead == Vector3.Zero ? ahead : -Vector3.Normalize(ahead);
        if (seat == 0)
            (_atCounter, visit.HasArrived) = (visit, true);
        // Seat 0 starts at the window's point, seat 1 starts 6 behind it and 1.2 towards -x, seat
        // 2 starts 9 and 2.4.
        agent.TeleportTo(seat == 0 ? spawn : spawn + 3 * (seat + 1) * behind - 1.2f * seat * Vector3.UnitX, Quaternion.Identity);
        yield return Wait.Seconds(seat == 0 ? 0 : 0.5f);
        yield return Wait.For(agent.MoveToPosition(_queue.GetClosetsPoint(spawn).Position));
        yield return Wait.For(
            seat == 0 ? agent.AlignToTransform(AlignPlaceholder) : agent.MoveToPosition(_queue.GetPointInQueue(seat - 1).Position)
        );
    }
}
