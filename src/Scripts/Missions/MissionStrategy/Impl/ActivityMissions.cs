namespace Quillmoor.Scripts.Missions.MissionStrategy.Impl;

/// <summary>Done by being there.</summary>
public sealed class LoginTodayMission : AMissionStrategy
{
    protected override double GetTargetValue() => 1;

    protected override int? GetCurrentValue() => 1;

    protected override void Subscribe() { }
}

/// <summary>Suitcases are to be opened: in a chapter the total of a lifetime, in the event from now on.</summary>
public sealed class OpenTotalSuitcasesMission : AMissionStrategy
{
    [Inject]
    public OnOpenLootBoxSignal OnOpenLootBoxSignal { get; set; }

    [Inject]
    public LootBoxModel LootBoxModel { get; set; }

    private bool CountsLifetime => MissionGlobalType == eMissionGlobalType.Chapter;
    protected override Action? Way => Guide.ToSuitcases();

    protected override int? GetCurrentValue() => CountsLifetime ? LootBoxModel.TotalOpenedLootBoxes : null;

    protected override void Subscribe() => Listen(OnOpenLootBoxSignal, CountsLifetime ? Recount : () => Count(1));
}

/// <summary>Waiting is to be cut short, for gems or a video.</summary>
public sealed class SkipProcessMission : AMissionStrategy
{
    [Inject]
    public SkipByHardCurrencySignal SkipByHardCurrencySignal { get; set; }

    [Inject]
    public SkipByRvSignal SkipByRvSignal { get; set; }

    protected override double GetTargetValue() => (int)ParameterX;

    protected override void Subscribe()
    {
        Listen(SkipByHardCurrencySignal, () => Count(1));
        Listen(SkipByRvSignal, () => Count(1));
    }
}

/// <summary>The crew is to be hurried on, in any airplane.</summary>
public sealed class BoostServiceInPlaneMission : AMissionStrategy
{
    [Inject]
    public OnPlaneFacilityBoostSignal OnPlaneFacilityBoostSignal { get; set; }

    protected override Action? Way => Guide.ToCollection(airplane => airplane.Phase == eAirplaneSchedulePhase.Flight);

    protected override double GetTargetValue() => Times(Targets.OwnedAirliners.Count());

    protected override void Subscribe() => Listen(OnPlaneFacilityBoostSignal, _ => Count(1));
}
