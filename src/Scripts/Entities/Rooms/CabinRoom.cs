namespace Quillmoor.Scripts;

/// <summary>A room of the cabin that guests visit. It counts who has reserved it, and starts afresh with every scene.</summary>
public abstract class CabinRoom : InteractableBehaviour, IFacilityRoom
{
    /// <summary>Seconds that guests wait in a line.</summary>
    public const float QueuePatienceTime = Constants.TimeConstants.PASSENGER_MAD_AT_QUEUE_TIMER;

    private readonly List<(eUpgradeItem Item, UpgradeHelper Helper)> _parts = [];
    private readonly Dictionary<Type, Array> _stations = []; // whoever waits asks for them in every frame

    [Inject]
    public PassengerServedSignal PassengerServedSignal { get; set; }

    [Inject]
    public OnSceneLoaded OnSceneLoaded { get; set; }

    /// <summary>Guests who are in it or on their way.</summary>
    public int PassengerCapacity { get; private set; }
    public bool IsEmpty => PassengerCapacity == 0;

    /// <summary>Writing it, as a search does, counts one guest more.</summary>
    public sealed override bool CanInteract
    {
        get => Object.IsActiveInScene && !IsBroken && IsOpen;
        set => PassengerCapacity++;
    }

    /// <summary>It has the crew and the space for another guest.</summary>
    protected virtual bool IsOpen => true;
    protected FacilityData FacilityData => field ??= Object.GetAbove<AFacility>()!.FacilityData;

    /// <summary>Happiness that it costs to wait in vain.</summary>
    protected virtual int Disappointment => 10;

    protected override void OnStart()
    {
        SetFacilityIndex(FacilityData.Index);
        base.OnStart();
        Hear(OnSceneLoaded, _ => ResetInteractable());
    }

    public void SetUpgrades(UpgradeHelper helper, eUpgradeItem item)
    {
        _parts.Add((item, helper));
        _stations.Clear();
    }

    protected IEnumerable<UpgradeHelper> PartsOf(params eUpgradeItem[] items) =>
        _parts.Where(part => items.Contains(part.Item)).Select(part => part.Helper);

    /// <summary>Whatever state they are in.</summary>
    protected T[] Stations<T>()
    {
        if (!_stations.TryGetValue(typeof(T), out var found))
            _stations[typeof(T)] = found = _parts.Select(part => part.Helper.InteractableBehaviour).OfType<T>().ToArray();
        return (T[])found;
    }

    /// <summary>The first of a kind, if it can be used.</summary>
    protected T? Working<T>()
        where T : InteractableBehaviour => Stations<T>().FirstOrDefault() is { CanInteract: true } station ? station : null;

    protected void Pay() => PassengerServedSignal.Dispatch(FacilityData.FacilityType, FacilityIndex);

    /// <summary>The guest uses a station and pays. If that is taken it stands in line first, for as long as its patience lasts.</summary>
    protected IEnumerator<Wait> Use(
        CharacterInteractableContext guest,
        InteractableBehaviour station,
        NavMeshQueue queue,
        Func<bool> isFree
    )
    {
        var wait = new PatientWait(guest, queue, isFree);
        if (!isFree())
            yield return Wait.For(wait.Stand(QueuePatienceTime));
        if (wait.HasGivenUp)
        {
            guest.HappinessView.DecreaseHappiness(Disappointment);
            yield break;
        }
        yield return Wait.For(station.Interact(guest));
        Pay();
    }

    public sealed override IEnumerator<Wait> Release(CharacterInteractableContext context)
    {
        ReleaseInstantly(context);
        yield break;
    }

    public override void ReleaseInstantly(CharacterInteractableContext context)
    {
        PassengerCapacity = Math.Max(0, PassengerCapacity - 1);
        context.AgentController.RemoveFromQueue();
    }

    public override void ResetInteractable() => PassengerCapacity = 0;
}

/// <summary>One guest's wait in a line. It ends in the very moment in which the station is found free, so that the step that
/// follows can take it before anybody else.</summary>
/// <param name="turns">It faces as the line's places do, and not the way it came.</param>
public sealed class PatientWait(CharacterInteractableContext guest, NavMeshQueue queue, Func<bool> isFree, bool turns = true)
{
    public bool HasGivenUp { get; private set; }

    /// <summary>Afterwards the guest has left the line, either way.</summary>
    /// <param name="patience">Seconds, the walk included.</param>
    /// <param name="knowsBetter">Another reason to leave.</param>
    public IEnumerator<Wait> Stand(float patience, Func<bool>? knowsBetter = null)
    {
        double end = Time.Now + patience;
        var walk = guest.Character.ActiveState!.Run(
            queue.WaitingForQueue(guest.AgentController, autoDequeueOnEnd: false, needToRotate: turns)
        );
        yield return Wait.Until(() =>
            (HasGivenUp = Time.Now >= end || knowsBetter?.Invoke() == true) || walk is not { IsRunning: true } && isFree()
        );
        walk?.Stop();
        guest.AgentController.RemoveFromQueue();
    }
}
