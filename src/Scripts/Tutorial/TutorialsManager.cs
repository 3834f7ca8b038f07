namespace Quillmoor.Scripts;

using global::Core.Api.TutorialSystem;

public sealed class TutorialsSaveData
{
    public const string SaveKeyConst = "Tutorial";

    public bool IsTutorialDisable;
    public bool IsAirplaneTutorialCompleted;
    public DateTime TutorialCompletedTime;
    public List<eTutorialStep> CompletedSteps = [];
    public eTutorialType LastActiveTutorial;
    public bool IsLootBoxPointerShowed;
}

/// <summary>Which tutorials the player has behind him, and which the game has asked for. <see cref="TutorialHelper"/> finds their moment.</summary>
public class TutorialsManager : ASavable<TutorialsSaveData>, IModel
{
    private static readonly Dictionary<eTutorialType, string> Ids = Enum.GetValues<eTutorialType>()
        .ToDictionary(type => type, type => type.GetLinkedAttribute()!.GetValue<string>()!);

    private readonly HashSet<eTutorialType> _asked = [];

    // Until its record is read, and for whoever never reads one, there are no tutorials.
    public TutorialsManager() => SaveModel.IsTutorialDisable = true;

    [Inject]
    public ITutorialService TutorialService { get; set; }

    [Inject]
    public InjectionBinder InjectionBinder { get; set; }

    public override string SaveKey => TutorialsSaveData.SaveKeyConst;
    public TutorialConfig Config { get; private set; } = new();

    /// <summary>With the tutorial's name.</summary>
    public GameEvent<string> Begun => TutorialService.OnTutorialBeginEvent;
    public GameEvent<string> Completed => TutorialService.OnTutorialCompleteEvent;
    public bool IsRunning => TutorialService.IsRunning;
    public virtual bool DisableTutorial => SaveModel.IsTutorialDisable;

    /// <summary>The one that began last.</summary>
    public eTutorialType LastActiveTutorial => SaveModel.LastActiveTutorial;

    /// <summary>The airplane that a new player is taught in.</summary>
    public eAirplaneType TutorialAirplaneType { get; private set; }

    /// <summary>The airplane whose level is taught.</summary>
    public eAirplaneType ActiveTutorialAirplane { get; private set; }
    public bool IsAirplaneTutorialCompleted => SaveModel.IsAirplaneTutorialCompleted || DisableTutorial;
    public DateTime TutorialCompletedTime => SaveModel.TutorialCompletedTime;
    public bool IsLootBoxPointerShowed => SaveModel.IsLootBoxPointerShowed;

    /// <summary>No tutorial may begin now.</summary>
    public bool TutorialBlocker { get; set; }

    /// <summary>They were switched off in this run, which ends soon.</summary>
    public bool TutorialWasDisabledNow { get; private set; }

    // ---- the start

    public void InitConfig(IConfig config) => Config = config as TutorialConfig ?? new();

    public void InitSaves()
    {
        InitializeSaves();
        TutorialAirplaneType = InjectionBinder.GetInstance<ConfigsHolderModel>().GetAbTestConfig()?.TutorialAirplaneType ?? default;
        if (!Enum.IsDefined(LastActiveTutorial))
            SaveModel.LastActiveTutorial = eTutorialType.Base;
        if (DisableTutorial)
        {
            SavesManager.NoteFirstTutorialsDone();
            return;
        }
        TutorialService.InitializeTutorials();
        if (SavesManager.CheckFirstTutorials())
            SavesManager.BlockSaves();
    }

    /// <summary>Whoever has played without a record of tutorials is no beginner.</summary>
    public override void SetDefaultValues()
    {
        bool hasPlayed =
            InjectionBinder.GetInstance<AccountLevelModel>().CurrentLevel > 1
            || InjectionBinder.GetInstance<GatesModel>().GatesSaves.gatesSaves.Exists(gate => gate.AssignedPlanesList.Count > 0);
        SaveModel = new() { IsTutorialDisable = hasPlayed || !Game.Current.Options.HasTutorials };
    }

    public void StartInitialize()
    {
        if (DisableTutorial)
            SetAirplaneTutorialToComplete();
        _asked.Add(LastActiveTutorial); // it may have been cut off
        Begun.Add(StartTutorial);
        Completed.Add(CompleteTutorials);
    }

    private void StartTutorial(string tutorialId)
    {
        SaveModel.LastActiveTutorial = GetTutorialType(tutorialId);
        SavesManager.SaveAllData();
    }

    private void CompleteTutorials(string tutorialId)
    {
        SavesManager.CompleteTutorial(tutorialId);
        SavesManager.SaveAllData();
    }

    // ---- questions

    public virtual bool IsTutorialComplete(eTutorialType type) => DisableTutorial || TutorialService.IsTutorialDone(GetTutorialId(type));

    /// <summary>This one runs right now.</summary>
    public bool IsTutorialActive(eTutorialType type) => TutorialService.CurrentTutorialId == GetTutorialId(type);

    public bool IsAskedFor(eTutorialType type) => _asked.Contains(type);

    public bool IsTutorialStepCompleted(eTutorialStep step) => DisableTutorial || SaveModel.CompletedSteps.Contains(step);

    /// <summary>The first tutorial is over, and no other runs.</summary>
    public bool CanShowMissionsPanel() => !IsRunning && this.KnowsTheBasics();

    /// <summary>The variant that is taught in place of a tutorial. One that nobody has written cannot be chosen.</summary>
    public eTutorialType GetAlternativeTypeTutorialIsExist(eTutorialType type) =>
        !IsTutorialAlternativeEnable(type) ? type
        : type switch
        {
            eTutorialType.Base => eTutorialType.BaseAlternative,
            eTutorialType.ProgressingBar => eTutorialType.ProgressingBarAlternative,
            eTutorialType.HeadQuarter => eTutorialType.HeadQuarterAlternative,
            _ => type,
        }
            is var variant
        && Game.Current.Resources.Has<TutorialMachine>($"Tutorials/{GetTutorialId(variant)}")
            ? variant
        : type;

    /// <summary>The switch of this tutorial is on.</summary>
    public bool IsTutorialAlternativeEnable(eTutorialType type)
    {
        foreach (var scenario in Config.Scenarios)
            if (scenario.TutorialType == type)
                return scenario.UseAlternative;
        return false;
    }

    public bool IsAmong(string tutorialId, List<eTutorialType> types) => types.Contains(GetTutorialType(tutorialId));

    public string GetTutorialId(eTutorialType type) => Ids.GetValueOrDefault(type, "?");

    public eTutorialType GetTutorialType(string tutorialId) => Ids.FirstOrDefault(pair => pair.Value == tutorialId).Key;

    // ---- orders

    /// <summary>Asks for it. It begins as soon as the player can follow it.</summary>
    /// <returns>False when he knows it.</returns>
    public bool TryStartTutorial(eTutorialType type)
    {
        if (IsTutorialComplete(type) || TutorialBlocker)
            return false;
        _asked.Add(type);
        return true;
    }

    /// <summary>Not for whoever has more than one star on the first airplane: he knows where they come from.</summary>
    public bool TryStartFirstPlaneStarTutorial() =>
        InjectionBinder.GetInstance<AirplaneStarsModel>().GetAirplaneStars(eAirplaneType.Airplane1) < 2
        && TryStartTutorial(eTutorialType.FirstPlaneStar);

    public void TryStartFullDepositTutorial() => TryStartTutorial(eTutorialType.SafeDepositFull);

    /// <param name="allowOpening">Runs at once.</param>
    public void TryStartLootBoxTutorial(Action? allowOpening)
    {
        allowOpening?.Invoke();
        TryStartTutorial(eTutorialType.BasicLootBox);
    }

    /// <summary>The player has done by himself what it would teach.</summary>
    public void TryCompleteTutorial(eTutorialType type)
    {
        if (!DisableTutorial)
            TutorialService.TryCompleteTutorial(GetTutorialId(type), markAsCompleted: true, forceComplete: true);
    }

    public void TryCompleteTutorialWithHelper(eTutorialType type) => TryCompleteTutorial(type);

    public void SetTutorialStepToCompleted(eTutorialStep step)
    {
        if (!SaveModel.CompletedSteps.Contains(step))
            SaveModel.CompletedSteps.Add(step);
    }

    public void SetLootBoxPointerShowed() => SaveModel.IsLootBoxPointerShowed = true;

    public void SetActiveTutorialAirplane(eAirplaneType type) => ActiveTutorialAirplane = type;

    /// <summary>The flight on which the player was taught is over, and with it what he has missed there.</summary>
    public void SetAirplaneTutorialToComplete()
    {
        if (SaveModel.IsAirplaneTutorialCompleted)
            return;
        (SaveModel.IsAirplaneTutorialCompleted, SaveModel.TutorialCompletedTime) = (
            true,
            InjectionBinder.GetInstance<TimeManager>().GetTime()
        );
        TryCompleteTutorial(GetAlternativeTypeTutorialIsExist(eTutorialType.Base));
        TryCompleteTutorial(GetAlternativeTypeTutorialIsExist(eTutorialType.ProgressingBar));
        if (!DisableTutorial)
            SavesManager.SaveAllData();
    }

    /// <summary>Whether a tutorial hears the taps that it waits for.</summary>
    public void SetTutorialClickListenerStatus(bool isOn) => TutorialService.UpdateWaitForClick(isOn);

    /// <summary>For testers.</summary>
    public void SetDisableTutorial(bool state, bool needRestartGame)
    {
        SaveModel.IsTutorialDisable = state;
        if (!state || !needRestartGame)
            return;
        TutorialWasDisabledNow = true;
        SavesManager.UnblockSaves();
        SaveData();
        Game.Current.Quit();
    }
}
