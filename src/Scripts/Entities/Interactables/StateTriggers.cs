namespace Quillmoor.Scripts;

using Quillmoor.Scripts.Core.Extensions;

/// <summary>A wish to use a facility. Whoever waits for it goes on once it has been accepted or declined.</summary>
public sealed class EventStateTrigger : IWaiting
{
    public enum CoroutineTriggerState
    {
        None = 0,
        Accepted = 1,
        Declined = 2,
    }

    public CoroutineTriggerState State { get; private set; }
    public bool IsAccepted => State == CoroutineTriggerState.Accepted;
    public bool KeepsWaiting => State == CoroutineTriggerState.None;

    public void Accept() => Decide(CoroutineTriggerState.Accepted);

    public void Decline() => Decide(CoroutineTriggerState.Declined);

    private void Decide(CoroutineTriggerState answer) =>
        State = KeepsWaiting ? answer : throw new InvalidOperationException($"The wish is {State} already.");
}

/// <summary>Wishes of one kind, of which a share will be granted.</summary>
public sealed class EventStateTriggerCollection(int percent)
{
    private readonly List<EventStateTrigger> _triggers = [];

    public int Percent { get; } = Math.Clamp(percent, 0, 100);

    public EventStateTrigger CreateTrigger()
    {
        _triggers.Add(new());
        return _triggers[^1];
    }

    /// <summary>Decides all of them by chance.</summary>
    public void Accept(int minimumAmount)
    {
        if (_triggers.Count == 0)
            return;
        ArgumentOutOfRangeException.ThrowIfZero(minimumAmount);
        int accepted = Math.Max(minimumAmount, (Percent * _triggers.Count / 100f).RoundUp());
        Game.Current.Chance.Shuffle(_triggers);
        for (int i = 0; i < _triggers.Count; i++)
            if (i < accepted)
                _triggers[i].Accept();
            else
                _triggers[i].Decline();
        _triggers.Clear();
    }
}

/// <summary>Gathers wishes, and draws lots among them when no new one has come for a second.</summary>
public sealed class StateUsageManager : Component
{
    public const float EventStateTriggerNotifyDelay = 1;

    private readonly OrderedDictionary<(eFacilityType, CharacterType), EventStateTriggerCollection> _collections = [];
    private float _notifyTimer;

    /// <param name="percent">The first wish of a kind sets it for all.</param>
    public EventStateTrigger CreateTrigger(eFacilityType facilityType, CharacterType characterType, int percent)
    {
        _notifyTimer = EventStateTriggerNotifyDelay;
        _collections.TryAdd((facilityType, characterType), new(percent));
        return _collections[(facilityType, characterType)].CreateTrigger();
    }

    protected override void OnFrame()
    {
        if (_collections.Count == 0 || (_notifyTimer -= Time.Frame) > 0)
            return;
        foreach (var collection in _collections.Values)
            collection.Accept(1);
        _collections.Clear();
    }
}

public enum RequestState
{
    None = 0,
    WaitingInQueue = 1,
    StartProcessing = 2,
    Completed = 3,
    TimeOut = 4,
}

/// <summary>An order that waits to be served. Whoever waits for it goes on when that begins, or when the time is up.</summary>
/// <param name="waitingTrashHold">Seconds of patience.</param>
public sealed class StateRequestTrigger(Character character, float waitingTrashHold) : IWaiting
{
    private readonly float _patience = waitingTrashHold;
    private float _secondsLeft = waitingTrashHold;

    public Character Character { get; } = character;
    public RequestState RequestState { get; private set; }
    public bool KeepsWaiting => RequestState < RequestState.StartProcessing;
    public bool IsWaitingInQueue => RequestState == RequestState.WaitingInQueue;
    public bool IsStartProcessing => RequestState == RequestState.StartProcessing;
    public bool IsCompleted => RequestState == RequestState.Completed;
    public bool IsTimeOut => RequestState == RequestState.TimeOut;

    /// <summary>The share of its patience that is left.</summary>
    public float NormalizedTrashHold => _secondsLeft / _patience;

    public void SetWaiting() => RequestState = RequestState.WaitingInQueue;

    public void SetProcessing() => RequestState = RequestState.StartProcessing;

    public void SetCompleted() => RequestState = RequestState.Completed;

    public void Tick()
    {
        if ((_secondsLeft -= Time.Frame) <= 0)
            RequestState = RequestState.TimeOut;
    }
}
