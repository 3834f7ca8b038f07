/*
 * Plays a steward's work at the galley devices, keeping hands, doors and the food sample in step.
 * Interact does the work, and fridge and microwave use Release to finish it with their door. The
 * sample links the devices: the fridge stores it in the steward's FoodSample and ties it to the
 * right hand, and the microwave or the coffee machine later puts it away. A hand that took hold
 * through Grasp keeps following its handle until it is let go.
 */
namespace Quillmoor.Scripts;

using Quillmoor.Scripts.Core.Extensions;

/// <summary>A device at which a cart is refilled. Several stewards may use it at once.</summary>
public abstract class GalleyDevice : CabinDevice
{
    /// <summary>Seconds in which it does its work.</summary>
    protected const float Working = 2;

    /// <summary>
    /// The hand is first made active, then led to the handle, and tracks it only once it is there.
    /// From then on it follows the handle, so a door can swing with the hand on it.
    /// </summary>
    protected static IEnumerator<Wait> Grasp(RigContainer hand, Transform handle)
    {
        yield return Wait.For(hand.SetActiveLerp(true, 1));
        yield return Wait.For(hand.AlignTransform(handle));
        hand.TrackTransform(handle);
    }

    /// <summary>
    /// This is a plain method and not an iterator, so tracking stops at the moment of the call; the
    /// returned routine merely eases the hand out.
    /// </summary>
    protected static IEnumerator<Wait> LetGo(RigContainer hand)
    {
        hand.StopTrack();
        return hand.SetActiveLerp(false, 1);
    }

    /// <summary>What the steward has brought from the fridge.</summary>
    protected static void PutAwaySample(CharacterInteractableContext steward)
    {
        steward.CrewCharacter.FoodSample.Alive()?.Restore();
        // Cleared so that a later device doesn't put away the same sample again.
        steward.CrewCharacter.FoodSample = null;
    }

    /// <summary>
    /// Ends the work at once by resetting the device as a whole, whichever steward is given.
    /// </summary>
    public override void ReleaseInstantly(CharacterInteractableContext context) => ResetInteractable();
}

public class FridgeContainer : BaseFacilityContainer
{
    [Authored]
    public Hinge Door { get; private set; }

    [Authored]
    public Transform DoorHandle { get; private set; }
}

/// <summary>The steward opens it, takes something out, and closes it.</summary>
public sealed class FridgeEntity : GalleyDevice
{
    [Authored]
    private TemporaryObject? _foodSample;

    public override eUpgradeItem UpgradeItem => eUpgradeItem.Fridge;
    private FridgeContainer Stage => (FridgeContainer)BaseFacilityContainer!;

    public override IEnumerator<Wait> Interact(CharacterInteractableContext context)
    {
        yield return Approach(context);
        yield return Wait.For(Swing(context.CharacterRig.LeftHandRig, 1));
        // The routine ends with the door still open; Release closes it.
        yield return Wait.Seconds(Working);
    }

    public override IEnumerator<Wait> Release(CharacterInteractableContext context)
    {
        // A fridge without a sample just shuts its door, and the steward leaves with nothing in
        // hand.
        if (_foodSample != null)
            yield return Wait.For(TakeOut(_foodSample, context));
        yield return Wait.For(Swing(context.CharacterRig.LeftHandRig, 0));
    }

    private IEnumerator<Wait> Swing(RigContainer hand, float share)
    {
        yield return Wait.For(Grasp(hand, Stage.DoorHandle));
        yield return Stage.Door.SwingTo(share);
        yield return Wait.For(LetGo(hand));
    }

    private static IEnumerator<Wait> TakeOut(TemporaryObject sample, CharacterInteractableContext steward)
    {
        var hand = steward.CharacterRig.RightHandRig;
        // The offset is in the steward's own space, so the sample appears in the same spot before
        // the body whichever way the steward faces.
        sample.Place(steward.Transform.ToWorld(new(0.22f, 0.92f, 0.42f)));
        steward.CrewCharacter.FoodSample = sample;
        yield return Wait.For(hand.SetActiveLerp(true, 1));
        yield return Wait.For(hand.AlignTransform(sample.Transform));
        yield return Wait.For(sample.Transform.SetActiveWithScale(true));
        // Tied to the hand last, after the hand has reached it and it has grown to full size; tied
        // earlier, it would be dragged along by the reaching hand. The right hand stays active,
        // since the sample is still to be carried.
        sample.Carrier = hand.Controller;
    }

    public override void ResetInteractable()
    {
        Stage.Door.Snap(false);
        _foodSample?.Restore();
    }
}

public sealed class MicrowaveContainer : FridgeContainer
{
    [Authored]
    public SceneObject LightEffect { get; private set; }

    [Authored]
    public Transform FoodPlaceholder { get; private set; }
}

/// <summary>The steward puts the meal in, lets it warm up, and takes it out.</summary>
public sealed class MicrowaveEntity : GalleyDevice
{
    public override eUpgradeItem UpgradeItem => eUpgradeItem.Microwave;
    private MicrowaveContainer Stage => (MicrowaveContainer)BaseFacilityContainer!;

    public override IEnumerator<Wait> Interact(CharacterInteractableContext context)
    {
        var (left, right) = (context.CharacterRig.LeftHandRig, context.CharacterRig.RightHandRig);
        yield return Approach(context);
        yield return Wait.For(Grasp(left, Stage.DoorHandle));
        yield return Stage.Door.Open();
        // The right hand is not activated here: TakeOut at the fridge has left it active and
        // holding the sample.
        yield return Wait.For(right.AlignTransform(Stage.FoodPlaceholder));
        // Untied before the hand withdraws, so the meal stays in the microwave and doesn't go back
        // out with the hand.
        context.CrewCharacter.FoodSample?.Carrier = null;
        yield return Wait.For(LetGo(right));
        yield return Stage.Door.Close();
        Stage.LightEffect.IsActive = true;
        // Put away only behind the closed door, so the meal doesn't vanish in plain view.
        PutAwaySample(context);
        // The left hand holds on until now because it has followed the handle through opening and
        // closing.
        yield return Wait.For(LetGo(left));
        yield return Wait.Seconds(Working);
        Stage.LightEffect.IsActive = false;
    }

    public override IEnumerator<Wait> Release(CharacterInteractableContext context)
    {
        context.Animator.SetTrigger(CharacterAnimatorProperties.InteractionTriggerHash);
        yield return Wait.Seconds(0.5f);
        // Neither swing is awaited. The second between them sets the pace, and the routine ends as
        // the door starts to close.
        Stage.Door.Open();
        yield return Wait.Seconds(1);
        Stage.Door.Close();
    }

    public override void ResetInteractable()
    {
        Stage.Door.Snap(false);
        Stage.LightEffect.IsActive = false;
    }
}

/// <summary>The steward presses its button, and it steams.</summary>
public sealed class CoffeeMachineEntity : GalleyDevice
{
    [Authored]
    private SceneObject _smokeEffect;

    [Authored]
    private Transform? _interactPoint;

    public override eUpgradeItem UpgradeItem => eUpgradeItem.CoffeeMachine;

    public override IEnumerator<Wait> Interact(CharacterInteractableContext context)
    {
        yield return Approach(context);
        // Without a point of its own the machine is grasped at its origin.
        yield return Wait.For(Grasp(context.CharacterRig.LeftHandRig, _interactPoint ?? Transform));
        PutAwaySample(context);
        // Frees the hands together, because besides the left one used here the right may still be
        // active from the fridge.
        context.CharacterRig.FreeHands();
        _smokeEffect.IsActive = true;
        yield return Wait.Seconds(Working);
        ResetInteractable();
    }

    public override void ResetInteractable() => _smokeEffect.IsActive = false;
}
