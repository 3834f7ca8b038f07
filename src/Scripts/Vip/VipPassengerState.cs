/*
 * Moves the guest's figure through his visit and opens the popup when he is clicked. The spawner
 * runs OnLoad, which alternates SetDestination and Perform over the stops and reads the model's
 * VipPassengerCreated to learn that the offer has ended. An open popup holds him at his stop until
 * it closes.
 */
namespace Quillmoor.Scripts;

using Quillmoor.Scripts.Clickable;
using static Quillmoor.Scripts.Constants.AnimationsConstants;

/// <summary>The famous guest: goes from stop to stop, dancing and telephoning in turn, for as long as his offer runs.</summary>
public sealed class VipPassengerState : Component
{
    private const float DanceSeconds = 16,
        TelephoneSeconds = 8;

    [Authored]
    private Animator _vipPassengerAnimator;

    [Authored]
    private SceneObject _telephone,
        _bag,
        _bagNear;

    [Authored]
    private NavMeshAgentController _agentController;

    [Authored]
    private ComponentClickableListener _clickableListener;

    [Authored]
    private BoxCollider _boxCollider;

    [Inject]
    public VipPassengerModel VipPassengerModel { get; set; }

    [Inject]
    public OpenWindowSignal OpenWindowSignal { get; set; }

    [Inject]
    public WindowsModel WindowsModel { get; set; }

    private bool IsOver => !VipPassengerModel.VipPassengerCreated;

    protected override void OnEnable()
    {
        // The figure is used again for later guests, so what the last ending turned off is turned
        // on here.
        _boxCollider.Enabled = true;
        Hear(VipPassengerModel.VipPassengerActionFinished, () => _boxCollider.Enabled = false);
        Hear(_clickableListener.OnClickedEvent, OnClick);
    }

    private void OnClick()
    {
        if (!IsOver)
            OpenWindowSignal.Dispatch(VipPassengerPopup.Request(AnalyticsHelper.RVProposal.asset3D));
    }

    /// <summary>Ends when he is back at his car.</summary>
    public IEnumerator<Wait> OnLoad(List<Transform> stops, Transform end)
    {
        for (int i = 0; i < stops.Count && !IsOver; i++)
        {
            yield return Wait.For(SetDestination(stops[i]));
            // Checked again, as the offer may end while he walks.
            if (!IsOver)
                yield return Wait.For(Perform(dances: i % 2 == 0));
        }
        // Reached early when the offer ends, and also after the last stop, where he waits out the
        // rest of his time.
        yield return Wait.Until(() => IsOver && !IsLookedAt());
        yield return Wait.For(SetDestination(end));
        _vipPassengerAnimator.SetTrigger(VIP_PASS_IDLE_TRIGGER);
    }

    private IEnumerator<Wait> Perform(bool dances)
    {
        _vipPassengerAnimator.SetTrigger(dances ? VIP_PASS_DANCE_TRIGGER : VIP_PASS_TELEPHONE_TRIGGER);
        _telephone.IsActive = !dances;
        SetNearBag(true);
        double until = Time.Now + (dances ? DanceSeconds : TelephoneSeconds);
        // An open popup keeps him at the stop even past the 16 or 8 seconds.
        yield return Wait.Until(() => (IsOver || Time.Now >= until) && !IsLookedAt());
    }

    private IEnumerator<Wait> SetDestination(Transform destination)
    {
        _telephone.IsActive = false;
        SetNearBag(false);
        _vipPassengerAnimator.SetTrigger(VIP_PASS_WALK_TRIGGER);
        // No iterator itself: the props and the walk trigger change at the call, before the walk
        // is waited for.
        return _agentController.AlignToTransform(destination);
    }

    private void SetNearBag(bool isPutDown) => (_bagNear.IsActive, _bag.IsActive) = (isPutDown, !isPutDown);

    private bool IsLookedAt() => WindowsModel.IsWindowOpened(typeof(VipPassengerPopup));
}
