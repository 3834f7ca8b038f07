/*
 * Keeps a line of guests and lets them one by one through toilet, washstand and dryer. The stored
 * context marks the room as busy: Admit sets it, the waiting guests test it, and it is cleared
 * when that guest is released or the room is reset. A wait ends in one of three ways: the guest is
 * admitted, loses patience, or starts its restroom state anew because another restroom was bought.
 * Each device runs its own part of the visit and can be put back to rest by ResetInteractable.
 */
namespace Quillmoor.Scripts;

/// <summary>Takes one guest at a time through toilet, washstand and dryer. The others stand in line and fidget.</summary>
public sealed class RestRoom : CabinRoom, IInteractableWeight, IOccupiable
{
    private const float PatienceSpread = 5; // seconds

    [Authored]
    public NavMeshQueue Queue { get; private set; }

    [Authored]
    private Transform _inputPlaceholder;

    /// <summary>
    /// Still set when Admit has finished; ReleaseInstantly for this same guest opens the room to
    /// the next.
    /// </summary>
    private CharacterInteractableContext? _processingCharacterContext;
    /// <summary>
    /// Grows only, so each waiting guest can compare it with the number it noted on arrival.
    /// </summary>
    private int _othersBought;

    public int Weight => PassengerCapacity;
    public bool IsProcessingCharacter => _processingCharacterContext != null;
    public override bool IsBroken => FacilityData.FacilityBroken;
    protected override bool IsOpen => Queue.HasSpace;
    protected override int Disappointment => 40;

    protected override void OnStart()
    {
        base.OnStart();
        // This room's own data is left out, since its purchase offers its guests no other place to
        // go. Changes to a state other than Purchased add 0 and disturb nobody.
        foreach (
            var other in FacilityData
                .FleetModel.GetSelectedAirplane()!
                .FacilitiesInfo.GetData(eFacilityType.WC)
                .Where(other => other != FacilityData)
        )
            Hear(other.OnFacilityStateChanged, data => _othersBought += data.PurchaseType == ePurchaseType.Purchased ? 1 : 0);
    }

    public override IEnumerator<Wait> Interact(CharacterInteractableContext context)
    {
        int known = _othersBought;
        // Runs beside the wait and has no end of its own, so it must be stopped before any of the
        // outcomes below.
        var fidget = context.Character.ActiveState!.Run(Fidget(context));
        var wait = new PatientWait(context, Queue, () => !IsProcessingCharacter, turns: false);
        // The spread keeps guests who arrived together from leaving together: a patience of 30
        // seconds becomes something between 25 and 35.
        yield return Wait.For(
            wait.Stand(QueuePatienceTime + Game.Current.Chance.Next(-PatienceSpread, PatienceSpread), () => _othersBought != known)
        );
        fidget?.Stop();
        // A purchase goes before lost patience, so a guest who can now choose another restroom
        // isn't made unhappy.
        if (_othersBought != known)
            context.Character.StateMachine.ApplyState(typeof(PassengerWcInteractState));
        else if (wait.HasGivenUp)
            context.HappinessView.DecreaseHappiness(Disappointment);
        else
            yield return Wait.For(Admit(context));
    }

    private static IEnumerator<Wait> Fidget(CharacterInteractableContext guest)
    {
        // Drawn once per guest, which then keeps its own rhythm and differs from its neighbours.
        float period = Game.Current.LookChance.Next(3f, 5f);
        while (true)
        {
            yield return Wait.Seconds(period);
            // A guest who is moving up in the line skips this turn, so the gesture doesn't play
            // over its walk.
            if (guest.Character.Get<TransformVelocity>()!.MetresPerSecond == 0)
                guest.Animator.SetTrigger(CharacterAnimatorProperties.PeeTriggerHash);
        }
    }

    /// <summary>What is out of order is passed over; the guest pays all the same.</summary>
    private IEnumerator<Wait> Admit(CharacterInteractableContext guest)
    {
        // Set before the first device, so the room is busy from the start of the visit, even when
        // the toilet is passed over.
        _processingCharacterContext = guest;
        if (Working<ToiletEntity>() is { } toilet)
            yield return Wait.For(toilet.Interact(guest));
        // Paid right after the toilet, so the payment doesn't depend on the guest finishing at
        // washstand and dryer.
        Pay();
        if (Working<WashstandEntity>() is { } washstand)
            yield return Wait.For(washstand.Interact(guest));
        if (Working<DryerEntity>() is { } dryer)
            yield return Wait.For(dryer.Interact(guest));
        guest.HappinessView.IncreaseHappiness((int)FacilityData.FacilityHappiness);
        yield return Wait.For(guest.AgentController.AlignToTransform(_inputPlaceholder));
    }

    public override void ReleaseInstantly(CharacterInteractableContext context)
    {
        base.ReleaseInstantly(context);
        // Guests who are still in line can be released too, and that must not open the room while
        // someone else is inside.
        if (context == _processingCharacterContext)
            _processingCharacterContext = null;
    }

    public override void ResetInteractable()
    {
        base.ResetInteractable();
        _processingCharacterContext = null;
    }
}

public sealed class ToiletContainer : BaseFacilityContainer
{
    /// <summary>The lid.</summary>
    [Authored]
    public Hinge CupTransform { get; private set; }
}

public sealed class ToiletEntity : CabinDevice
{
    /// <summary>Seconds in which a guest comes near it.</summary>
    private const float LidDelay = 1;

    [Authored]
    private Transform _loadingPlaceholder;

    /// <summary>
    /// Remembers the side the lid was last sent to, so that a stage shown later can take it over.
    /// </summary>
    private bool _isCapOpen;
    private Routine? _opening;

    public override eUpgradeItem UpgradeItem => eUpgradeItem.Toilet;
    private Hinge Lid => ((ToiletContainer)BaseFacilityContainer!).CupTransform;

    public override IEnumerator<Wait> Interact(CharacterInteractableContext context)
    {
        // Started beside the approach and not awaited, so the lid opens after LidDelay while the
        // guest may still be walking.
        _opening = Run(OpenLid());
        yield return Approach(context);
        ShowProgress(context);
        context.Animator.Set(CharacterAnimatorProperties.IsSitBoolHash, true);
        // Waits on the guest's context instead of a timer here; ShowProgress, called before, has
        // set up the progress with the processing time.
        yield return context.UntilProcessed();
        context.Animator.Set(CharacterAnimatorProperties.IsSitBoolHash, false);
        // Were the visit over within LidDelay, the pending routine would open the lid again after
        // it has been closed.
        _opening?.Stop();
        SetLid(false);
    }

    /// <summary>Where the restroom collects by itself, the progress takes the place of its badge for a while.</summary>
    private void ShowProgress(CharacterInteractableContext guest)
    {
        // The view is found by this device's facility index, so with several restrooms the
        // progress and the badge belong to the right one.
        var view = AirplaneFlightFacilitiesModel.GetFacilityView(eFacilityType.WC, FacilityIndex)!;
        if (view.FacilityData.AutomatedCollectionUnlocked)
            view.IncomeGeneration?.QuickHide();
        CreateLoadingView(
            guest,
            _loadingPlaceholder.Position,
            ProcessingTime,
            eFacilityType.WC,
            FacilityIndex,
            view.IncomeViewPlaceholder?.Position,
            () => view.IncomeGeneration?.QuickShow()
        );
    }

    private IEnumerator<Wait> OpenLid()
    {
        yield return Wait.Seconds(LidDelay);
        SetLid(true);
    }

    /// <summary>
    /// Stores the side and starts the swing in one step, so the two can't differ: true goes to 1,
    /// false to 0.
    /// </summary>
    private void SetLid(bool isOpen) => Lid.SwingTo((_isCapOpen = isOpen) ? 1 : 0);

    protected override void InitFacilityContainers(int level)
    {
        base.InitFacilityContainers(level);
        // The new stage has a lid of its own, which takes the remembered side at once, without a
        // swing.
        Lid.Snap(_isCapOpen);
    }

    public override void ResetInteractable()
    {
        // Stopped before the snap, because an opening still pending would lift the lid after the
        // reset.
        _opening?.Stop();
        Lid.Snap(_isCapOpen = false);
    }
}

/// <summary>Runs for a moment while a guest holds its hands under it.</summary>
public abstract class HandFixture(int movement, float seconds) : CabinDevice
{
    [Authored]
    private SceneObject _effect;

    public override IEnumerator<Wait> Interact(CharacterInteractableContext context)
    {
        yield return Approach(context);
        context.Animator.SetTrigger(movement);
        _effect.IsActive = true;
        yield return Wait.Seconds(seconds);
        // The normal end uses the reset too, so a finished visit and a forced stop leave the
        // fixture in the same state.
        ResetInteractable();
    }

    public override void ResetInteractable() => _effect.IsActive = false;
}

public sealed class WashstandEntity() : HandFixture(CharacterAnimatorProperties.WashHandTriggerHash, 1)
{
    public override eUpgradeItem UpgradeItem => eUpgradeItem.Washstand;
}

public sealed class DryerEntity() : HandFixture(CharacterAnimatorProperties.DryHandTriggerHash, 2)
{
    public override eUpgradeItem UpgradeItem => eUpgradeItem.Dryer;
}
