namespace Quillmoor.Scripts.UI.Gameplay;

using Quillmoor.Scripts.Common;
using static CheatMethodTypes;
using static CheatPages;

/// <summary>The page "Builders": hires and dismisses them, and shows what each is doing.</summary>
[CheatClass("Builders"), CheatContext(GameplayContextKey)]
public sealed class BuildersCheatService
{
    private const int MaxHireMinutes = 60;
    private const string Hiring = "Builders",
        Active = "Active Builders",
        Rule = "========";

    private readonly GameEvent _onHireTimeChanged = new(),
        _onUpdateList = new();
    private int _hireMinutes = 25;

    [Inject]
    public BuildersModel BuildersModel { get; set; }

    [Inject]
    public CoroutineModel CoroutineModel { get; set; }

    [PostConstruct]
    public void Begin() => CoroutineModel.StartCoroutine(EverySecond(_onUpdateList.Raise));

    [
        CheatGroup(Hiring, Hiring),
        CheatMethod("draw_hire_time", "Selected Hire Time : ", DataGetter),
        CheatQuickAccess,
        CheatDependencies("draw_hire_time_updater")
    ]
    public string DrawHireTimer() => $"{_hireMinutes} min";

    [CheatGroup(Hiring, Hiring), CheatMethod("draw_hire_time_updater", "", Listener)]
    public void HireTimerUpdater(Action callback, bool subscribe) => _onHireTimeChanged.Listen(callback, subscribe);

    [
        CheatGroup(Hiring, Hiring),
        CheatMethod("select_hire_time", "Select Hire Time", Range),
        CheatQuickAccess,
        CheatDependencies("get_hire_time_norm")
    ]
    public void SelectHireTime(float value)
    {
        _hireMinutes = CheatSliders.UpTo(MaxHireMinutes, value);
        _onHireTimeChanged.Raise();
    }

    [CheatGroup(Hiring, Hiring), CheatMethod("get_hire_time_norm", "Select Hire Time", DataGetter), HideCheatView]
    public float GetHireTimeNormalizedRange() => _hireMinutes / (float)MaxHireMinutes;

    [CheatGroup(Hiring, Hiring), CheatMethod("hire_temporary_builder", "Hire Builder ", Operation)]
    public void HireTemporaryBuilder() => BuildersModel.HireRentalBuilder(_hireMinutes * 60);

    [CheatGroup(Hiring, Hiring), CheatMethod("clear_free_builders", "Clear Builders", Operation)]
    public void ClearFreeBuilders()
    {
        BuildersModel.AllBuilders.RemoveWhere(builder => !builder.Busy);
        if (BuildersModel.AllBuilders.Count == 0)
            BuildersModel.HireBuilder(BuildersModel.BuildersConfig.BuildersInfo.First(offer => offer.Type == BuilderTypes.Permanent));
        BuildersModel.UpdateModel();
        BuildersModel.SetChanged();
        BuildersModel.SaveData();
    }

    [CheatGroup(Hiring, Hiring), CheatMethod("SetBuilderLeftTime", "Set time left", Operation)]
    public void SetBuilderLeftTime(int index, long secondsLeft)
    {
        if (BuildersModel.AllBuilders.ElementAtOrDefault(index) is not { } builder)
            Log.Error("It is wrong index!");
        else if (builder.Target is not { } target)
            Log.Error("It is inactive builder!");
        else
            target.CurrentTimeBuilding = Math.Max(0, secondsLeft);
    }

    [
        CheatGroup(Active, Active),
        CheatMethod("draw_builders_list", "", Message),
        CheatQuickAccess,
        CheatDependencies("draw_builders_list_updater")
    ]
    public CheatMessageData DrawActiveBuilders() => Info(Lines(BuildersModel.AllBuilders.SelectMany(Describe).Prepend(Rule)));

    private static IEnumerable<string> Describe(Builder builder, int index)
    {
        yield return $"Index: {index}";
        yield return $"{builder.Type}";
        if (builder is { Busy: true, Target: { } target })
            yield return $"[{target.UniqID} - {target.CurrentTimeBuilding.ToHumanTimeFormat()}]";
        if (builder.Type != BuilderTypes.Permanent)
            yield return $"Rent: {builder.RentTimeLeft.ToHumanTimeFormat()}";
        yield return Rule;
    }

    [CheatGroup(Active, Active), CheatMethod("draw_builders_list_updater", "", Listener)]
    public void UpdateBuildersUpdater(Action callback, bool subscribe) => _onUpdateList.Listen(callback, subscribe);
}
