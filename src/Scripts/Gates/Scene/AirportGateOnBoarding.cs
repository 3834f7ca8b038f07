namespace Quillmoor.Scripts.Gates;

using Quillmoor.Scripts.Core;

/// <summary>The people of a boarding. Count and cash follow the gate's record; the line is kept filled and hurried along to match.</summary>
public sealed class AirportGateOnBoarding : AGateService
{
    public const int MinCharactersInQueue = 4,
        MaxCharactersInQueue = 7;
    private const float TimeToTutorialSignal = 3,
        TicketTime = 3,
        DisappearTime = 1.25f;

    /// <summary>Those who are late walk so much faster.</summary>
    private const float Hurry = 1.7f;

    /// <summary>Seconds from the terminal to the counter, at ease.</summary>
    private const float WalkTime = 8;

    [Authored]
    private GateConveyor _gateConveyor;

    [Authored]
    private GateEntity _gateEntity;

    [Authored]
    private AirportCharactersSpawner _charactersSpawner;
    private readonly List<Character> _onBoardingPassengersQueue = [],
        _servedPassengers = [];
    private Routine? _spawning;
    private int _lastPassengerIndex;

    [Inject]
    public GatesModel GatesModel { get; set; }

    [Inject]
    public DepositModel DepositModel { get; set; }

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    [Inject]
    public SoundServicesModel SoundServicesModel { get; set; }

    [Inject]
    public CharacterEffectsFactory CharacterEffectsFactory { get; set; }

    [Inject]
    public MoneyEffectFactory MoneyEffectFactory { get; set; }

    [Inject]
    public OnTutorialPassengerServedSignal OnTutorialPassengerServedSignal { get; set; }

    [Inject]
    public PlaneFacilityStateChangedSignal PlaneFacilityStateChangedSignal { get; set; }

    protected override eAirplaneClass ServedClass => eAirplaneClass.Passengers;

    /// <summary>Those who have not passed the counter yet.</summary>
    public int WaitingCount => _onBoardingPassengersQueue.Count;

    /// <summary>Those between counter and airplane.</summary>
    public int WalkingCount => _servedPassengers.Count;

    private static Chance Chance => Game.Current.LookChance;

    /// <summary>Seconds from one ticket to the next.</summary>
    private float Pace => Gate.GetCurrentBoardingTimeAdvantage() + GatesModel.TimeToPassengerGoFromQueue;

    public override void Initialization(GateUpgradable gate)
    {
        _gateEntity.SetFacilityIndex(gate.ID);
        base.Initialization(gate);
        Hear(_gateEntity.OnCharacterBoardingStarted, OnBoardingStarted);
        Hear(_gateEntity.OnCharacterBoardingFinished, OnBoardingFinished);
        Hear(gate.OnPassengerIncreased, _ => OnTicketSold());
        Hear(PlaneFacilityStateChangedSignal, _ => OnPlaneFacilityUpgraded());
        Hear(gate.OnAirportAssignmentChanged, _ => UpdateBlackboardCounterState());
        Hear(gate.OnPlaneAssignmentChanged, UpdateBlackboardCounterState);
        Hear(gate.OnServeStatusChanged, _ => UpdateBlackboardCounterState());
        AtEnd(() => RemovePassengers(all: true, isSeen: false));
        UpdateBlackboardCounterState();
    }

    private void UpdateBlackboardCounterState()
    {
        if (!Gate.ServeIsActiveNow || Gate.TotalPassengersCount == 0) // a freighter that leaves empty has nothing to count
            Counter.SetDestinationText(
                MapModel.GetAirportData(Gate.DestinationAirportId)?.MiddleName ?? "",
                faded: Gate.GetAssignedPlanesCount() == 0
            );
    }

    // ---- filling the line

    protected override void OnBegun()
    {
        _gateEntity.StartNewService(Gate);
        _lastPassengerIndex = Gate.ServedPassengersCount;
        if (Gate.LeftServiceTime < Gate.TotalServiceTime - 1)
            SpawnAtOnce(GetSpawnCount(Gate.RemainingPassengersCount));
        else if (TutorialsManager.TeachesHeadquarters)
            SpawnAtOnce(MinCharactersInQueue);
        else
            _spawning = Run(SpawnOneByOne(GetSpawnCount(Gate.RemainingPassengersCount)));
    }

    private static int GetSpawnCount(int wanted) =>
        wanted <= MinCharactersInQueue
            ? wanted
            : MinCharactersInQueue + Chance.Next(Math.Min(wanted, MaxCharactersInQueue) - MinCharactersInQueue + 1);

    private void SpawnAtOnce(int count)
    {
        for (int i = 0; i < count; i++)
            Spawn(standsInLine: true);
    }

    private IEnumerator<Wait> SpawnOneByOne(int count)
    {
        for (int i = 0; i < count; i++)
        {
            Spawn(standsInLine: false);
            yield return Wait.Seconds(MathF.Min(Chance.Next(0.75f, 2.5f), Pace / 2));
        }
        _spawning = null;
        if (IsShort)
            TrySpawnNextPassengers();
    }

    /// <summary>The line would run out before the next one has walked up.</summary>
    private bool IsShort => WaitingCount * Pace < WalkTime;

    /// <summary>Nobody comes for a seat that the record has passed already.</summary>
    private void Spawn(bool standsInLine)
    {
        int seat = Math.Max(_lastPassengerIndex, Gate.ServedPassengersCount);
        if (seat >= Gate.TotalPassengersCount)
            return;
        var passenger = _charactersSpawner.SpawnCharacter(Gate.ID);
        (passenger.CharacterState.ForceAction, passenger.CharacterState.CharacterSeatIndex, _lastPassengerIndex) = (
            standsInLine,
            seat,
            seat + 1
        );
        _onBoardingPassengersQueue.Add(passenger);
        passenger.PoolObject.OnDestroyedOneTime += () => _servedPassengers.Remove(passenger);
    }

    private void TrySpawnNextPassengers()
    {
        int room = Math.Min(
            MaxCharactersInQueue - WaitingCount,
            Gate.TotalPassengersCount - Math.Max(_lastPassengerIndex, Gate.ServedPassengersCount)
        );
        if (
            Airplane == null
            || room < 1
            || _spawning is { IsRunning: true }
            || WaitingCount > MinCharactersInQueue && !IsShort && Chance.Next() > 0.5f
        )
            return;
        _spawning = Run(SpawnOneByOne(GetSpawnCount(1 + Chance.Next(room))));
    }

    private void OnPlaneFacilityUpgraded()
    {
        ShowCount();
        TrySpawnNextPassengers();
    }

    // ---- at the counter

    private void OnBoardingStarted(Character passenger)
    {
        if (TutorialsManager.TeachesHeadquarters && passenger.CharacterState.CharacterSeatIndex == 0)
            Run(TellTutorial());
    }

    private IEnumerator<Wait> TellTutorial()
    {
        yield return Wait.Seconds(TimeToTutorialSignal);
        OnTutorialPassengerServedSignal.Dispatch();
    }

    private void OnTicketSold()
    {
        if (Airplane == null)
            return;
        ShowTickets(1);
        _gateEntity.WaveLatecomersThrough();
        bool isLate =
            _onBoardingPassengersQueue is [var first, ..] && first.CharacterState.CharacterSeatIndex < Gate.ServedPassengersCount - 1;
        foreach (var passenger in _onBoardingPassengersQueue)
            passenger.Context.AgentController.MoveSpeedMultiplier = isLate || Pace < 2 ? Hurry : 1;
        if (IsShort)
            TrySpawnNextPassengers();
    }

    private void OnBoardingFinished(eLuggageType luggage)
    {
        if (_onBoardingPassengersQueue is not [var passenger, ..])
            return;
        _onBoardingPassengersQueue.RemoveAt(0);
        if (!passenger.PoolObject.IsInsidePool)
            _servedPassengers.Add(passenger);
        if (luggage != eLuggageType.NONE)
            _gateConveyor.CreateLuggage(luggage);
        Gate.NotifyAboutCharacterReleased(passenger);
        TrySpawnNextPassengers();
        if (Gate.RemainingPassengersCount <= 0)
            _gateConveyor.CompleteLuggageCheckIn();
    }

    private void ShowTickets(int count)
    {
        int amount = int.CreateSaturating((long)GatesModel.GetTicketsPrice(Airplane!, Gate) * count);
        if (amount <= 0)
            return;
        if (!DepositModel.IsSafeDepositFull())
            MoneyEffectFactory.Create(new(_gateEntity.AlignPlaceholder.Position, TicketTime, amount));
        SoundServicesModel.PlaySound(Sounds.ClaimEarnings);
    }

    // ---- the end

    protected override void OnSkipped() => ShowTickets(Gate.RemainingPassengersCount);

    protected override void OnEnded(bool isCutShort) => RemovePassengers(all: isCutShort, isSeen: true);

    /// <summary>The airplane waits no longer for those on its stairs.</summary>
    public void RemoveStragglers() => Remove(_servedPassengers, isSeen: true);

    private void RemovePassengers(bool all, bool isSeen)
    {
        _spawning?.Stop();
        _spawning = null;
        _gateEntity.Alive()?.OnSkipBoarding();
        Remove(_onBoardingPassengersQueue, isSeen);
        if (all)
            Remove(_servedPassengers, isSeen);
        _gateConveyor.CompleteLuggageCheckIn();
    }

    private void Remove(List<Character> passengers, bool isSeen)
    {
        foreach (var passenger in passengers.FindAll(each => each.IsAlive && !each.PoolObject.IsInsidePool))
        {
            if (isSeen)
                CharacterEffectsFactory.Create(new(passenger.Transform, CharacterEffectType.Disappear, DisappearTime));
            passenger.Destroy();
        }
        passengers.Clear();
    }
}

/// <summary>Where passengers come out of the terminal.</summary>
public sealed class AirportCharactersSpawner : ViewCached
{
    [Inject]
    public CharacterFactory CharacterFactory { get; set; }

    public CharacterCreationArgs PrepareSpawnData() =>
        new("", CharacterType.Adult, Transform.Position, Transform.Rotation, typeof(PassengerGateState), CharacterSpawnLocation.Gate);

    public Character SpawnCharacter(int gateIndex)
    {
        var passenger = CharacterFactory.Create(PrepareSpawnData());
        passenger.CharacterState.ActiveGateIndex = gateIndex;
        return passenger;
    }
}
