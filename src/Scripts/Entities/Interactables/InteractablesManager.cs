namespace Quillmoor.Scripts;

using System.Numerics;

/// <summary>All places that characters can use, in the order in which they started. A safe find waits for a free one and
/// reserves it; an unsafe find takes one as it is.</summary>
public sealed class InteractablesManager : Component
{
    private readonly List<InteractableBehaviour> _interactables = [];
    private readonly Dictionary<InteractablePointType, List<InteractableBehaviour>> _facilitiesMap = [];

    public IReadOnlyList<InteractableBehaviour> Interactables => _interactables;

    public void Register(InteractableBehaviour interactableBehaviour)
    {
        _interactables.Add(interactableBehaviour);
        Of(interactableBehaviour.InteractablePointType).Add(interactableBehaviour);
    }

    public void Remove(InteractableBehaviour interactableBehaviour)
    {
        Of(interactableBehaviour.InteractablePointType).Remove(interactableBehaviour);
        _interactables.Remove(interactableBehaviour);
    }

    private List<InteractableBehaviour> Of(InteractablePointType type) =>
        _facilitiesMap.TryGetValue(type, out var known) ? known : _facilitiesMap[type] = [];

    public InteractableSearchQuery<InteractableBehaviour> FindSafe(InteractablePointType pointType) => new(_interactables, pointType);

    public InteractableBehaviour? FindUnsafe(InteractablePointType pointType) => Of(pointType).FirstOrDefault();

    public InteractableBehaviour? FindUnsafeWithIndex(InteractablePointType pointType, int index) =>
        Of(pointType).Find(p => p.FacilityIndex == index);

    public InteractableBehaviour[] FindAllUnsafeWithIndex(InteractablePointType pointType, int index) =>
        [.. Of(pointType).Where(p => p.FacilityIndex == index)];

    public InteractableBehaviour? FindUnsafeClosest(Vector3 position) => InteractableBehaviour.GetClosest(_interactables, position);

    public InteractableBehaviour[] GetBehavioursOfType(InteractablePointType interactablePointType) => [.. Of(interactablePointType)];

    /// <summary>How many are free.</summary>
    public int Count(InteractablePointType interactablePointType) => Of(interactablePointType).Count(p => p.CanInteract);

    /// <summary>There are active ones, and all of them are free.</summary>
    public bool CanInteract(InteractablePointType interactablePoint) => CanInteractAll(interactablePoint);

    public bool CanInteractAll(params InteractablePointType[] interactablePoints)
    {
        var active = interactablePoints.SelectMany(Of).Where(p => p.Object.IsActiveInScene).ToArray();
        return active.Length > 0 && active.All(p => p.CanInteract);
    }

    /// <summary>Economy seats are numbered first, then business seats.</summary>
    public SeatEntity? GetSeatByIndex(int index)
    {
        var economy = Of(InteractablePointType.EconomyPassengerSeat);
        return (
                economy.ElementAtOrDefault(index)
                ?? Of(InteractablePointType.BusinessPassengerSeat).ElementAtOrDefault(index - economy.Count)
            ) as SeatEntity;
    }

    public SeatsGroup? FindSeatsGroup(SeatEntity seatEntity) =>
        Of(InteractablePointType.SeatsGroup).OfType<SeatsGroup>().FirstOrDefault(group => group.NearestSeats.Contains(seatEntity));
}

/// <summary>Waits until one of some places is free, and reserves it. It sees those that come meanwhile, and never gives up.</summary>
/// <param name="pointType">Null accepts every type.</param>
public sealed class InteractableSearchQuery<T>(IEnumerable<T> candidates, InteractablePointType pointType) : IWaiting
    where T : class, IInteractable
{
    public T? Result { get; private set; }
    public bool IsTypeSearch => pointType != InteractablePointType.Null;

    public bool KeepsWaiting
    {
        get
        {
            if (Result == null && (Result = Choose()) != null)
                Result.CanInteract = false;
            return Result == null;
        }
    }

    /// <summary>The lightest of those that have a weight, else any of the others with equal chance.</summary>
    private T? Choose()
    {
        T? lightest = null,
            any = null;
        int least = 0,
            others = 0;
        foreach (var place in candidates)
        {
            if (IsTypeSearch && place.InteractablePointType != pointType || !place.CanInteract)
                continue;
            if (place is not IInteractableWeight weighted)
                any = Game.Current.Chance.Next(++others) == 0 ? place : any;
            else if (lightest == null || weighted.Weight < least)
                (lightest, least) = (place, weighted.Weight);
        }
        return lightest ?? any;
    }
}

public static class FindQueryExtension
{
    /// <summary>For any of these, whatever its type.</summary>
    public static InteractableSearchQuery<T> WaitingForFree<T>(this IEnumerable<T> interactableBehaviours)
        where T : class, IInteractable => new(interactableBehaviours, InteractablePointType.Null);
}
