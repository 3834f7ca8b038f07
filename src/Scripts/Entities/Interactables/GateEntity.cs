namespace Quillmoor.Scripts;

using Quillmoor.Scripts.Core.Timer;

/// <summary>The way of passengers through one gate of the headquarters: into its line, to its counter when the gate's clock has
/// come to their seat, and on when it has passed it.</summary>
public sealed partial class GateEntity : InteractableBehaviour
{
    /// <summary>Seconds that the counter stays taken after somebody has left it.</summary>
    public const float TimeToPassengerLeftInteractZone = 0.4f;

    /// <summary>One passenger in the gate's care.</summary>
    private sealed class Visit(CharacterInteractableContext context)
    {
        internal readonly CharacterInteractableContext Context = context;
        internal readonly int Seat = context.CharacterState.CharacterSeatIndex;
        internal readonly CharacterLuggage Luggage = context.PassengerCharacter.CharacterLuggage;

        /// <summary>It has reached the line or the counter.</summary>
        internal bool HasArrived;
        internal bool HasVanished,
            IsSkipped;

        /// <summary>The gate has counted it, and it walks on without stopping at the counter.</summary>
        internal bool IsWavedThrough;
        internal bool IsOver => IsSkipped || IsWavedThrough;

        internal NavMeshAgentController Agent => Context.AgentController;
    }

    [Authored]
    private NavMeshQueue _queue;

    /// <summary>Where passengers walk before they join the line, and after they have boarded.</summary>
    [Authored]
    private Transform _queuePlaceholder,
        _nextZonePlaceholder;

    [Authored]
    private GateBoardingProgress _gateServeProgress;

    private readonly List<Visit> _visits = []; // in the order of their coming
    private Visit? _atCounter; // or on the way there
    private double _counterFreeAt;
    private bool _boardingWasSkipped;
    private GateUpgradable? _gateUpgradable;

    public GateEntity() => InteractablePointType = InteractablePointType.Gate;

    [Inject]
    public OnGateBoosterSignal GateBoosterSignal { get; set; }

    public GameEvent<Character> OnCharacterBoardingStarted { get; } = new();
    public GameEvent<eLuggageType> OnCharacterBoardingFinished { get; } = new();

    /// <summary>Somebody stands at the counter and is being served.</summary>
    public bool HasPassengerInService { get; private set; }
    public bool BoosterState { get; private set; }
    public override bool CanInteract
    {
        get => Object.IsActiveInScene;
        set { }
    }

    /// <summary>The seat whose passenger boards now.</summary>
    private int TargetIndex => _gateUpgradable?.CurrentServiceItemIndex ?? -1;

    protected override void OnStart()
    {
        base.OnStart();
        Hear(GateBoosterSignal, SetBoosterState);
        this.AttachTimer(0.5f, CheckQueueIsBroken, isLooped: true);
    }

    public void SetBoosterState(int gateId, bool state) => BoosterState = state;

    public void StartNewService(GateUpgradable gate)
    {
        (_gateUpgradable, _boardingWasSkipped) = (gate, false);
        _gateServeProgress.SetTargetGate(gate);
    }

    /// <summary>Whoever is in its care no longer is, and is not reported as boarded.</summary>
    public void OnSkipBoarding()
    {
        _boardingWasSkipped = true;
        _visits.ForEach(visit => visit.IsSkipped = true);
        _visits.Clear();
        while (_queue.Capacity > 0)
            _queue.Dequeue(0);
        FreeCounter();
        _gateServeProgress.Hide();
    }

    /// <summary>Whoever is more than one ticket behind the gate's clock holds up the line no longer.</summary>
    public void WaveLatecomersThrough()
    {
        while (_visits is [{ HasVanished: false } late, ..] && late.Seat + 2 < TargetIndex)
        {
            late.IsWavedThrough = true;
            _visits.RemoveAt(0);
            _queue.Dequeue(late.Agent);
            if (_atCounter == late)
                FreeCounter();
            OnCharacterBoardingFinished.Raise(late.Luggage.PassengerLuggageType);
        }
    }

    public override IEnumerator<Wait> Interact(CharacterInteractableContext? context)
    {
        if (context == null || _boardingWasSkipped)
            yield break;
        var visit = new Visit(context);
        _visits.Add(visit);
        context.Character.PoolObject.OnDestroyedOneTime += () => Forget(visit);
        var race = new ParallelBreakCoroutine(
            Board(visit),
            UntilSkipped(visit),
            (Component?)context.Character.ActiveState ?? context.Character
        );
        yield return Wait.For(race);
        if (visit.IsSkipped)
            yield break;
        if (visit.Luggage.Exists)
        {
            Things(visit).OnHideAnimationItem(visit.Luggage.PassengerLuggageItemHash);
            yield return Wait.For(context.CharacterRig.RightHandRig.SetActiveLerp(false, 1));
        }
        _counterFreeAt = Time.Now + TimeToPassengerLeftInteractZone;
        yield return Wait.For(visit.Agent.AlignToTransform(_nextZonePlaceholder));
    }

    private static IEnumerator<Wait> UntilSkipped(Visit visit)
    {
        yield return Wait.Until(() => visit.IsOver);
    }

    private IEnumerator<Wait> Board(Visit visit)
    {
        bool isTaught = IsTutorialRunning;
        yield return Wait.For(Arrive(visit));
        if (_atCounter != visit)
            yield return Wait.For(WaitForTurn(visit));
        if (visit.IsOver)
            yield break;
        (_atCounter, visit.HasArrived) = (visit, true);
        _queue.Dequeue(visit.Agent);
        yield return Wait.For(visit.Agent.AlignToTransform(AlignPlaceholder));
        yield return Wait.Until(() => !visit.IsOver && TargetIndex >= visit.Seat);
        HasPassengerInService = true;
        if (isTaught && visit.Seat == 0) // until the player has begun the boarding
            yield return Wait.Until(() => !visit.IsOver && (TargetIndex > 0 || _gateUpgradable!.CurrentServiceItemProgress > 0));
        OnCharacterBoardingStarted.Raise(visit.Context.Character);
        _gateServeProgress.StartCharacterBoarding(visit.Seat);
        yield return Wait.Until(() => !visit.IsOver && TargetIndex != visit.Seat);
        FreeCounter();
        _counterFreeAt = Time.Now + TimeToPassengerLeftInteractZone;
        _visits.Remove(visit);
        OnCharacterBoardingFinished.Raise(visit.Luggage.PassengerLuggageType);
    }

    /// <summary>It keeps the front place until the counter is its own, or the next one would step into it.</summary>
    private IEnumerator<Wait> WaitForTurn(Visit visit)
    {
        yield return Wait.Until(() => _visits.Find(other => !other.HasArrived && !other.HasVanished) == visit && _queue.HasSpace); // nobody overtakes
        if (_atCounter == null && _queue.Capacity == 0 && TargetIndex >= visit.Seat)
            yield break;
        visit.HasArrived = true;
        yield return Wait.For(_queue.WaitingForQueue(visit.Agent, autoDequeueOnEnd: false, needToRotate: false));
        yield return Wait.Until(() => _atCounter == null && Time.Now >= _counterFreeAt && TargetIndex >= visit.Seat);
    }

    private void FreeCounter() => (_atCounter, HasPassengerInService) = (null, false);

    /// <summary>It went back to its pool, and has left the line by that.</summary>
    private void Forget(Visit visit)
    {
        visit.HasVanished = true;
        if (_atCounter != visit)
            return;
        FreeCounter();
        _gateServeProgress.Alive()?.Hide();
    }

    /// <summary>Whoever has vanished counts as boarded, so that others are sent for. Not at once: whoever clears the gate says so
    /// afterwards.</summary>
    private void CheckQueueIsBroken()
    {
        if (_visits.Find(visit => visit.HasVanished) is not { } lost)
            return;
        _visits.Remove(lost);
        OnCharacterBoardingFinished.Raise(lost.Luggage.PassengerLuggageType);
        Log.Error(">>>> Error: Character in gate queue was destroyed <<<<");
    }
}
