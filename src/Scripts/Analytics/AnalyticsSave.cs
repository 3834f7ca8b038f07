namespace Quillmoor.Scripts.Analytics;

using static AnalyticsHelper;

/// <summary>The flight of one airplane, as the events name it.</summary>
public sealed class AnalyticsAirplaneData
{
    public int airplaneId;
    public string? runId;
    public List<(int Index, StepName Name)> steps = [];

    /// <summary>A step is named at its start, at its end and by all that is earned in it.</summary>
    private (string? Run, int Index, string Text) _lastStepId;

    public string StepId(int index) =>
        (_lastStepId.Run == runId && _lastStepId.Index == index ? _lastStepId : _lastStepId = (runId, index, $"{runId}-{index}")).Text;
}

/// <summary>How many suitcases of a kind were opened at one time.</summary>
public sealed class AnalyticsLootboxes
{
    public eLootBoxTypes lootboxesType;
    public int boxesCount;
    public string? lastUpdatedData;
}

/// <summary>The ids that join the events of one start of the game to those of the next.</summary>
public sealed class AnalyticsSave()
{
    public const string SaveKeyConst = "GameAnalytics";

    public List<AnalyticsAirplaneData> airplanes = [];

    /// <summary>Missions whose start was told, and whose end was not.</summary>
    public List<string> mission = [];

    /// <summary>Those of them that have reached their target and wait to be claimed.</summary>
    public List<string> missionsReached = [];
    public List<AnalyticsLootboxes> lootboxes = [];

    public AnalyticsSave(IEnumerable<AirplaneConfig> airplanesConfig)
        : this()
    {
        airplanes = [.. airplanesConfig.Select(config => new AnalyticsAirplaneData { airplaneId = (int)config.AirplaneId })];
        lootboxes = [.. Enum.GetValues<eLootBoxTypes>().Select(type => new AnalyticsLootboxes { lootboxesType = type })];
    }

    /// <summary>An airplane that came with a later version gets its record when it first flies.</summary>
    public AnalyticsAirplaneData GetAirplaneData(int airplaneId)
    {
        foreach (var known in airplanes)
            if (known.airplaneId == airplaneId)
                return known;
        airplanes.Add(new() { airplaneId = airplaneId });
        return airplanes[^1];
    }

    public void StartRun(int airplaneId)
    {
        var run = GetAirplaneData(airplaneId);
        run.runId = GenerateId();
        run.steps.Clear();
    }

    public string GetRunId(int airplaneId)
    {
        var run = GetAirplaneData(airplaneId);
        return string.IsNullOrEmpty(run.runId) ? run.runId = GenerateId() : run.runId;
    }

    public bool IsAnySteps(int airplaneId) => GetAirplaneData(airplaneId).steps.Count > 0;

    public void AddStep(int airplaneId, StepName stepName, int stepIndex) => GetAirplaneData(airplaneId).steps.Add((stepIndex, stepName));

    /// <summary>Of the last step with that name, from 1. One is added when there is none.</summary>
    public int GetStepIndex(int airplaneId, StepName stepName, bool addNewStep)
    {
        var steps = GetAirplaneData(airplaneId).steps;
        for (int i = steps.Count - 1; i >= 0 && !addNewStep; i--)
            if (steps[i].Name == stepName)
                return steps[i].Index;
        steps.Add((steps.LastOrDefault().Index + 1, stepName));
        return steps[^1].Index;
    }

    public string GetStepId(int airplaneId, StepName stepName)
    {
        GetRunId(airplaneId); // begins one if there is none
        return GetAirplaneData(airplaneId).StepId(GetStepIndex(airplaneId, stepName, false));
    }

    /// <returns>The count so far; it begins anew whenever the text of the time is another.</returns>
    public int AddLootboxesCountByType(eLootBoxTypes lootboxesType, string serverTime, int count)
    {
        if (lootboxes.Find(counter => counter.lootboxesType == lootboxesType) is not { } opened)
            return 0;
        opened.boxesCount = count + (opened.lastUpdatedData == serverTime ? opened.boxesCount : 0);
        opened.lastUpdatedData = serverTime;
        return opened.boxesCount;
    }
}
