namespace Quillmoor.Scripts;

using System.Numerics;

/// <summary>The end of a cart at which its steward holds it.</summary>
public enum CartAnchor
{
    Null = 0,
    Forward = 1,
    Backward = 2,
}

/// <summary>One stage of a cart: the meals on it, and its grips where they differ from the cart's own.</summary>
public sealed class CartContainer : BaseFacilityContainer
{
    [Authored]
    public Transform[] HandsIkPlaceholders { get; private set; } = [];

    [Authored]
    private CartCapacity _meals;

    public int MaxCapacity => _meals.MaxCapacity;

    public void SetCapacity(int capacity) => _meals.SetCapacity(capacity);
}

/// <summary>The cart that a steward pushes along the aisle, which runs along z. It follows him, but stays a part of the cabin.</summary>
public sealed partial class CartEntity : InteractableBehaviour
{
    [Authored]
    private eFacilityType _facilityType;

    /// <summary>The devices at which it is refilled, in their order.</summary>
    [Authored]
    private InteractablePointType[] _galley = [];

    [Authored]
    private Transform _parkingPoint,
        _progressBarPoint;

    private (Vector3 Position, Quaternion Rotation) _home;
    private bool _canInteract = true;

    /// <summary>It leaves its home (true), or is back.</summary>
    public GameEvent<bool> OnInteractActive { get; } = new();

    /// <summary>In the aisle of the galley; known once the cart is taken.</summary>
    public Vector3 ParkingPoint { get; private set; }
    public int Capacity { get; private set; }

    /// <summary>Nobody has been served since the last refill.</summary>
    public bool IsCapacityFull { get; private set; }
    public bool IsCartReleased { get; private set; } = true;

    public override bool CanInteract
    {
        get => _canInteract && Object.IsActiveInScene;
        set => _canInteract = value;
    }

    public bool CanBeRefilled
    {
        get
        {
            foreach (var device in _galley)
                if (InteractablesManager.FindUnsafe(device) is not { CanInteract: true })
                    return false;
            return true;
        }
    }

    public float PassengerProcessingTime =>
        AirplaneFlightFacilitiesModel
            .GetData(_facilityType, FacilityIndex)!
            .Upgrades.First(part => EnumsHelper.IsUpgradeItemInFacilityType(part.UpgradeItem, _facilityType))
            .GetUpgradeAdvantage(eFacilityAdvantage.ProcessingTime);

    private CartContainer Stage => (CartContainer)BaseFacilityContainer!;

    protected override void OnWake()
    {
        base.OnWake();
        _home = (Transform.LocalPosition, Transform.LocalRotation);
        Hear(OnInteractActive, Get<UpgradeHelper>()!.SetShowDuplicateState);
    }

    protected override void OnStart()
    {
        base.OnStart();
        ResetCapacityValue();
    }

    protected override void InitFacilityContainers(int level)
    {
        base.InitFacilityContainers(level);
        foreach (var (grip, place) in _handsIkPlaceholders.Zip(Stage.HandsIkPlaceholders))
            (grip.Transform.Position, grip.Transform.Rotation) = (place.Position, place.Rotation);
        Stage.SetCapacity(Capacity = IsCapacityFull ? Stage.MaxCapacity : Math.Min(Capacity, Stage.MaxCapacity));
    }

    /// <summary>Serves one group of seats. An empty cart serves too.</summary>
    public IEnumerator<Wait> DecreaseCapacity(List<StateRequestTrigger> orders, CharacterInteractableContext steward, int amount)
    {
        orders.ForEach(order => order.SetProcessing());
        CreateLoadingView(steward, _progressBarPoint.Position, PassengerProcessingTime, _facilityType, 0);
        yield return steward.UntilProcessed();
        orders.ForEach(order => order.SetCompleted());
        Stage.SetCapacity(Capacity = Math.Clamp(Capacity - amount, 0, Stage.MaxCapacity));
        IsCapacityFull = false;
    }

    /// <summary>The steward leaves it in the galley and goes from device to device. At a broken one he gives up.</summary>
    public IEnumerator<Wait> ResetCapacity(CharacterInteractableContext steward)
    {
        var agent = steward.AgentController;
        yield return Wait.For(InteractBackward(steward));
        yield return Wait.For(
            agent.MoveToPositionWithoutRotation(_start.Position with { X = steward.Transform.Position.X, Z = _start.Position.Z - 1 })
        );
        LetGo();
        foreach (var kind in _galley)
        {
            if (InteractablesManager.FindUnsafe(kind) is not { CanInteract: true } device)
                yield break;
            yield return Wait.For(agent.MoveToPositionWithTween(device.AlignPlaceholder.Position)); // across the cart's empty home
            yield return Wait.For(device.Interact(steward));
            yield return Wait.For(device.Release(steward));
        }
        ResetCapacityValue();
        yield return Wait.For(InteractForward(steward));
    }

    public void ResetCapacityValue()
    {
        Stage.SetCapacity(Capacity = Stage.MaxCapacity);
        IsCapacityFull = true;
    }

    /// <summary>Its steward has vanished. What was served is missing until the next refill.</summary>
    public override void ReleaseInstantly(CharacterInteractableContext context)
    {
        context.CharacterState.LoadingView?.Hide();
        Park(context);
    }

    private void Park(CharacterInteractableContext steward)
    {
        LetGo();
        steward.AgentController.Cart = null;
        (Transform.LocalPosition, Transform.LocalRotation) = _home;
        (CanInteract, IsCartReleased) = (true, true);
        OnInteractActive.Raise(false);
    }
}
