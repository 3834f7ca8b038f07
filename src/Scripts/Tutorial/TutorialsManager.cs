namespace Quillmoor.Scripts;

using global::Core.Api.TutorialSystem;
using global::Core.Enums;

/// <summary>Which tutorials the player has behind them. There are none yet, so all count as switched off.</summary>
public class TutorialsManager
{
    [Inject]
    public ITutorialService TutorialService { get; set; }

    /// <summary>With the tutorial's name.</summary>
    public GameEvent<string> Begun => TutorialService.OnTutorialBeginEvent;

    public GameEvent<string> Completed => TutorialService.OnTutorialCompleteEvent;

    /// <summary>The one that began last.</summary>
    public virtual eTutorialType LastActiveTutorial => eTutorialType.Base;

    /// <summary>The airplane that a new player is taught in.</summary>
    public virtual eAirplaneType TutorialAirplaneType => eAirplaneType.Airplane1;

    /// <summary>The one that the running tutorial is about.</summary>
    public virtual eAirplaneType ActiveTutorialAirplane => TutorialAirplaneType;

    public virtual bool IsAirplaneTutorialCompleted => DisableTutorial;

    /// <summary>UTC: when the first airplane's tutorial ended.</summary>
    public virtual DateTime TutorialCompletedTime => default;

    public virtual bool DisableTutorial => true;

    public virtual bool IsRunning => false;

    /// <summary>No tutorial may begin now.</summary>
    public virtual bool TutorialBlocker => false;

    /// <summary>They were switched off in this run, which ends soon.</summary>
    public virtual bool TutorialWasDisabledNow => false;

    public virtual bool IsTutorialComplete(eTutorialType type) => DisableTutorial;

    /// <summary>The flight on which the player was taught is over.</summary>
    public virtual void SetAirplaneTutorialToComplete() { }

    /// <summary>This one runs right now.</summary>
    public bool IsTutorialActive(eTutorialType type) => IsRunning && LastActiveTutorial == type;

    /// <returns>Whether it begins: not when the player knows it, or learns something else.</returns>
    public virtual bool TryStartTutorial(eTutorialType type) => false;

    /// <summary>The variant that is taught in place of a tutorial.</summary>
    public virtual eTutorialType GetAlternativeTypeTutorialIsExist(eTutorialType type) => type;

    /// <summary>This player is taught its variant.</summary>
    public virtual bool IsTutorialAlternativeEnable(eTutorialType type) => false;

    /// <summary>Whether a tutorial hears the taps that it waits for.</summary>
    public virtual void SetTutorialClickListenerStatus(bool isOn) { }

    public virtual bool IsTutorialStepCompleted(eTutorialStep step) => true;

    public virtual void TryStartFullDepositTutorial() => TryStartTutorial(eTutorialType.SafeDepositFull);

    /// <summary>The first tutorial is over, and no other runs.</summary>
    public virtual bool CanShowMissionsPanel() => !IsRunning && IsTutorialComplete(GetAlternativeTypeTutorialIsExist(eTutorialType.Base));

    /// <summary>The player has done by himself what it would teach.</summary>
    public virtual bool IsLootBoxPointerShowed => DisableTutorial;

    public virtual void SetLootBoxPointerShowed() { }

    public virtual bool TryStartRankUpTutorial() => false;

    public virtual void TryCompleteTutorialWithHelper(eTutorialType type) { }

    /// <param name="allowOpening">Runs at once.</param>
    public virtual void TryStartLootBoxTutorial(Action? allowOpening)
    {
        allowOpening?.Invoke();
        TryStartTutorial(eTutorialType.BasicLootBox);
    }

    public bool IsAmong(string tutorialId, List<eTutorialType> types) => types.Exists(type => GetTutorialId(type) == tutorialId);

    public string? GetTutorialId(eTutorialType type) => type.GetLinkedAttribute()?.GetValue<string>();
}
