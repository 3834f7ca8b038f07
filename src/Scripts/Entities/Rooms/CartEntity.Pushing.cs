namespace Quillmoor.Scripts;

using System.Numerics;

/// <summary>How a cart is taken, held and brought back.</summary>
public sealed partial class CartEntity
{
    /// <summary>Metres of free aisle before its home, in which it is steered there.</summary>
    private const float RunUp = 4;

    /// <summary>Metres from its middle at which the steward squeezes past it.</summary>
    private const float Beside = 0.52f;

    [Authored]
    private Transform _forwardCharacterPlaceholder,
        _backwardCharacterPlaceholder;

    /// <summary>Of the forward end, and of the backward one.</summary>
    [Authored]
    private HandsIkPlaceholder[] _handsIkPlaceholders = [];

    /// <summary>Where the steward stands while he holds it at home.</summary>
    private (Vector3 Position, Quaternion Rotation) _start;
    private (CharacterInteractableContext Steward, Vector3 Position, Quaternion Rotation)? _held;

    public CartAnchor Anchor { get; private set; }

    public override IEnumerator<Wait> Interact(CharacterInteractableContext context)
    {
        CanInteract = false;
        (_start, ParkingPoint) = ((_forwardCharacterPlaceholder.Position, _forwardCharacterPlaceholder.Rotation), _parkingPoint.Position);
        yield return Wait.For(context.AgentController.MoveToPosition(_start.Position));
        yield return Wait.For(InteractForward(context));
        (IsCartReleased, context.AgentController.Cart) = (false, Transform);
        OnInteractActive.Raise(true);
    }

    public IEnumerator<Wait> InteractForward(CharacterInteractableContext context) => Hold(context, CartAnchor.Forward);

    public IEnumerator<Wait> InteractBackward(CharacterInteractableContext context) => Hold(context, CartAnchor.Backward);

    private IEnumerator<Wait> Hold(CharacterInteractableContext steward, CartAnchor end)
    {
        if (Anchor == end)
            yield break;
        LetGo();
        var (agent, body) = (steward.AgentController, steward.Transform);
        var place = end == CartAnchor.Forward ? _forwardCharacterPlaceholder : _backwardCharacterPlaceholder;
        foreach (var corner in WayRound(body.Position, place.Position))
            yield return Wait.For(agent.MoveToPositionWithTween(corner));
        yield return Wait.For(agent.RotateWithTween(place.Rotation));
        agent.TeleportTo(place.Position, place.Rotation); // the last centimetres, which would add up
        _handsIkPlaceholders[end == CartAnchor.Forward ? 0 : 1].PlaceHands(steward);
        _held = (
            steward,
            body.DirectionToLocal(Transform.Position - body.Position),
            Quaternion.Inverse(body.Rotation) * Transform.Rotation
        );
        Anchor = end;
    }

    /// <summary>From one end to the other it leads past the side on which the cart is at home.</summary>
    private Vector3[] WayRound(Vector3 from, Vector3 to)
    {
        var middle = Transform.Position;
        if ((from.Z - middle.Z) * (to.Z - middle.Z) >= 0 || MathF.Abs(from.X - middle.X) > 2 * Beside)
            return [to];
        var (side, along) = (middle + Vector3.UnitX * MathF.CopySign(Beside, _home.Position.X), 0.65f * (to - middle));
        return [side - along, side + along, to];
    }

    private void LetGo()
    {
        Follow();
        if (_held?.Steward is { Transform.Object.IsActiveInScene: true } steward)
            steward.CharacterRig.FreeHands();
        (_held, Anchor) = (null, CartAnchor.Null);
    }

    protected override void OnLateFrame() => Follow();

    private void Follow()
    {
        if (_held is not var (steward, position, rotation))
            return;
        var body = steward.Transform;
        (Transform.Position, Transform.Rotation) = (body.Position + body.DirectionToWorld(position), body.Rotation * rotation);
    }

    public override IEnumerator<Wait> Release(CharacterInteractableContext context)
    {
        context.CharacterState.LoadingView?.Hide();
        if (!IsCartReleased)
            yield return Wait.For(BringBack(context));
        Park(context);
    }

    private IEnumerator<Wait> BringBack(CharacterInteractableContext steward)
    {
        var (agent, body) = (steward.AgentController, steward.Transform);
        yield return Wait.For(InteractForward(steward));
        float way = body.Position.Z - _start.Position.Z;
        if (way > RunUp) // he aims beyond the leg's end, so that he can still be beside the other cart there
            yield return Wait.For(agent.MoveToPositionWithoutRotation(body.Position with { Z = _start.Position.Z }, 1 - RunUp / way));
        yield return Wait.For(agent.MoveToPositionWithTween(Vector3.Lerp(body.Position, _start.Position, 0.5f), rotationMultiplier: 0.3f));
        yield return Wait.For(agent.RotateWithTween(_start.Rotation, 0.5f));
        yield return Wait.For(agent.MoveToPositionWithoutRotation(_start.Position, 1, 0.7f));
    }
}
