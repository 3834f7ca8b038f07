namespace Quillmoor.Scripts;

using global::Core.Enums;

/// <summary>Which tutorials the player has behind them. There are none yet, so all count as switched off.</summary>
public class TutorialsManager
{
    public virtual bool DisableTutorial => true;

    /// <summary>They were switched off in this run, which ends soon.</summary>
    public virtual bool TutorialWasDisabledNow => false;

    public virtual bool IsTutorialComplete(eTutorialType type) => DisableTutorial;

    /// <summary>The variant that is taught in place of a tutorial.</summary>
    public virtual eTutorialType GetAlternativeTypeTutorialIsExist(eTutorialType type) => type;

    public string? GetTutorialId(eTutorialType type) => type.GetLinkedAttribute()?.GetValue<string>();
}
