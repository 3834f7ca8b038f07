namespace Quillmoor.Scripts.Missions.MissionStrategy.Api;

/// <summary>The airports that airplanes must fly to for a mission.</summary>
public sealed record MissionRequirementAirports(bool HasRequiredAirports = false, List<int>? RequiredAirportsId = null);

/// <summary>One running mission. A kind says what it aims at, how much it asks for and what it listens to; all the rest is
/// the same for all: start, load, progress and completion here, looks, rewards and targets in files of their own.</summary>
public abstract partial class AMissionStrategy : Component
{
    /// <summary>With the current value and the target.</summary>
    public readonly GameEvent<int, int> OnValueChangedEvent = new();
    public readonly GameEvent OnRewardReceived = new();

    private readonly List<Action> _subscriptions = [];
    private MissionConfig? _missionBaseConfig;
    private bool _finishedFromTheStart;

    [Inject]
    public CompleteMission CompleteMissionSignal { get; set; }

    [Inject]
    public CompleteEventMission CompleteEventMissionSignal { get; set; }

    [Inject]
    public MissionProgressChanged MissionProgressChanged { get; set; }

    [Inject]
    public AnalyticsModel AnalyticsModel { get; set; }

    [Inject]
    public MissionsModel MissionsModel { get; set; }

    [Inject]
    public MissionGuide Guide { get; set; }

    public IMissionConfig Row { get; private set; } = null!;
    public MissionDuplicateConfig? MissionConfig => Row as MissionDuplicateConfig;
    public EventMissionDuplicateConfig? EventMissionConfig => Row as EventMissionDuplicateConfig;

    /// <summary>The very record that lies in the missions' save.</summary>
    public MissionSave MissionSave { get; private set; } = null!;
    public int MissionID => MissionSave.id;
    public eMissionType MissionType => Row.MissionType;
    public eMissionGlobalType MissionGlobalType => EventMissionConfig != null ? eMissionGlobalType.Event : eMissionGlobalType.Chapter;
    public MissionOptions MissionOptions => MissionSave.missionOptions;
    public UniqueMissionOptions UniqueOptions => MissionSave.uniqueOptions;
    public bool MissionRewardReceived => MissionSave.missionRewardReceived;
    public bool CanBeClaimed => IsMissionCompleted() && !MissionRewardReceived;

    /// <summary>It was started or loaded.</summary>
    public bool IsActive { get; private set; }
    public bool WasLoadedCompletedFromSave { get; private set; }

    /// <summary>The HUD has told the player that it is done.</summary>
    public bool RewardNotificationShowed { get; set; }

    /// <summary>Its row or its target asked for less than 1.</summary>
    public bool HasZeroValue { get; private set; }

    /// <summary>For an event's mission: seconds until it is replaced, as reported with its start.</summary>
    public float? SecondsToReset { get; set; }

    protected float ParameterX => Math.Max(1, Row.ParameterX);

    /// <summary>A mission of the row's kind that outlives scenes, to be started or loaded; none for a kind without a class.</summary>
    public static AMissionStrategy? Create(MissionsConfig config, IMissionConfig row, MissionSave record)
    {
        if (row.MissionType.GetLinkedType() is not { } kind)
        {
            Log.Error($"Mission Type for [{row.MissionType}] is not linked");
            return null;
        }
        var place = new SceneObject(kind.Name);
        place.KeepAcrossScenes();
        var mission = (AMissionStrategy)place.Add(kind);
        (mission.Row, mission.MissionSave, mission._missionBaseConfig) = (row, record, config.GetConfigByType(row.MissionType));
        record.missionType = row.MissionType;
        return mission;
    }

    // ---- what a kind says

    /// <summary>Draws what a new mission aims at, into its unique options.</summary>
    /// <returns>False when there is nothing to aim at.</returns>
    protected virtual bool ChooseTarget() => true;

    /// <summary>What the unique options name exists.</summary>
    protected virtual bool HasTarget => true;

    /// <summary>How much a new mission asks for; it is rounded up.</summary>
    protected virtual double GetTargetValue() => ParameterX;

    /// <summary>For missions that ask for a state: what it is now. None for those that count events.</summary>
    protected virtual int? GetCurrentValue() => null;

    /// <summary>Begins to <see cref="Listen"/>.</summary>
    protected abstract void Subscribe();

    /// <summary>The way of the button "Go"; none where there is nothing to look at.</summary>
    protected virtual Action? Way => null;

    /// <summary>Off, its row says how far it is in place of the button.</summary>
    protected virtual bool OffersWay => true;

    public virtual MissionRequirementAirports GetMissionRequiredAirports() => new();

    // ---- start and load

    /// <returns>False when it finds no target: it cannot be played.</returns>
    public bool StartMission()
    {
        if (!ChooseTarget() || !HasTarget)
            return false;
        double target = Math.Ceiling(GetTargetValue());
        HasZeroValue = Row.ParameterX <= 0 || target < 1;
        MissionOptions.TargetValue = (int)Math.Clamp(target, 1, int.MaxValue);
        MissionOptions.StartValue = MissionOptions.CurrentValue = GetCurrentValue() ?? 0;
        _finishedFromTheStart = IsMissionCompleted();
        OnStarted();
        Describe();
        AnalyticsModel.MissionStart(MissionsModel.CurrentChapterID, this);
        Begin();
        return true;
    }

    /// <summary>A new mission has its target.</summary>
    protected virtual void OnStarted() { }

    /// <returns>False when its target no longer exists.</returns>
    public bool LoadMission()
    {
        if (!HasTarget)
            return false;
        if (!IsMissionCompleted())
            MissionOptions.CurrentValue = GetCurrentValue() ?? MissionOptions.CurrentValue;
        WasLoadedCompletedFromSave = IsMissionCompleted();
        Describe();
        Begin();
        return true;
    }

    private void Begin()
    {
        IsActive = true;
        MissionOptions.PreviousCurrentValue = Math.Min(MissionOptions.CurrentValue, MissionOptions.TargetValue);
        if (IsMissionCompleted())
            CompleteMission();
        else
            Subscribe();
    }

    protected double GetClampedTargetValueByMinMax(double target) =>
        _missionBaseConfig is { MinTargetValue: not 0 and var min, MaxTargetValue: not 0 and var max }
            ? Math.Max(min, Math.Min(target, max))
            : target;

    // ---- progress

    /// <summary>Until the mission is done or gone.</summary>
    protected void Listen<TCall>(Listeners<TCall> source, TCall listener)
        where TCall : Delegate
    {
        source.Add(listener);
        AtUnsubscribe(() => source.Remove(listener));
    }

    protected void AtUnsubscribe(Action end) => _subscriptions.Add(end);

    private void Unsubscribe()
    {
        _subscriptions.ForEach(end => end());
        _subscriptions.Clear();
    }

    /// <summary>Adds the whole part of an amount, however large: progress stops at the target.</summary>
    public void Count(double amount)
    {
        if (amount >= 1)
            SetProgress(MissionOptions.CurrentValue + amount);
    }

    /// <summary>Looks at the state that the mission asks for.</summary>
    public void Recount() => SetProgress(GetCurrentValue() ?? MissionOptions.CurrentValue);

    private void SetProgress(double value)
    {
        if (IsMissionCompleted())
            return;
        MissionOptions.CurrentValue = (int)Math.Min(value, MissionOptions.TargetValue);
        SetMissionUpdate();
    }

    /// <summary>For whoever has changed the current value.</summary>
    public void SetMissionUpdate()
    {
        if (!IsMissionCompleted())
            MissionOptions.PreviousCurrentValue = MissionOptions.CurrentValue;
        else if (_subscriptions.Count > 0)
            CompleteMission();
        MissionsModel.SaveData(); // with what has been counted
        OnValueChangedEvent.Raise(MissionOptions.CurrentValue, MissionOptions.TargetValue);
        MissionProgressChanged.Dispatch(MissionID);
    }

    // ---- the end

    public bool IsMissionCompleted() => MissionOptions.IsReached;

    public virtual void CompleteMission()
    {
        Unsubscribe();
        MissionOptions.CurrentValue = MissionOptions.TargetValue;
        if (MissionGlobalType == eMissionGlobalType.Event)
            CompleteEventMissionSignal.Dispatch(this);
        else
            CompleteMissionSignal.Dispatch(this);
        AnalyticsModel.MissionObjectivesEnd(this, _finishedFromTheStart);
    }

    public void SetMissionRewardReceived()
    {
        MissionSave.missionRewardReceived = true;
        if (MissionGlobalType == eMissionGlobalType.Chapter)
            OnRewardReceived.Raise();
    }

    public bool IsDisplayButtonFocus() => OffersWay && Way != null;

    public void FocusOnMissionTarget() => Way?.Invoke();

    /// <summary>Ends it at once, done or not.</summary>
    public void SkipMission()
    {
        Unsubscribe();
        Object.Destroy();
    }

    protected override void OnDestroy() => Unsubscribe();
}
