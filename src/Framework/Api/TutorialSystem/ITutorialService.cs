namespace Core.Api.TutorialSystem;

using static Core.Api.Injection.NullObject;

/// <summary>Runs the tutorials, one at a time. They are known by their names.</summary>
public interface ITutorialService
{
    GameEvent<string> OnTutorialBeginEvent { get; }
    GameEvent<string> OnTutorialCompleteEvent { get; }

    /// <summary>The program ends while this one runs.</summary>
    GameEvent<string> OnTutorialAbortEvent { get; }

    /// <summary>Empty while none runs.</summary>
    string CurrentTutorialId { get; }
    bool IsRunning { get; }
    int AvailableTutorialsLength { get; }
    int TutorialQueueLength { get; }

    /// <summary>Steps that wait for a tap may take one.</summary>
    bool IsWaitForClick { get; }

    void InitializeTutorials();
    void TryStartTutorial(string tutorialId, bool addToQueue);

    /// <returns>Whether it was completed now.</returns>
    bool TryCompleteTutorial(string tutorialId, bool markAsCompleted, bool forceComplete);
    bool IsRunningAny(string[] tutorialIds);
    bool IsTutorialDone(string tutorialId);
    void UpdateWaitForClick(bool isClickable);
}

public sealed class NullTutorialService : ITutorialService
{
    public GameEvent<string> OnTutorialBeginEvent { get; } = new();
    public GameEvent<string> OnTutorialCompleteEvent { get; } = new();
    public GameEvent<string> OnTutorialAbortEvent { get; } = new();
    public string CurrentTutorialId => "";
    public bool IsRunning => false;
    public int AvailableTutorialsLength => 0;
    public int TutorialQueueLength => 0;
    public bool IsWaitForClick => false;

    public void InitializeTutorials() => Warn(this);

    public void TryStartTutorial(string tutorialId, bool addToQueue) => Warn(this);

    public bool TryCompleteTutorial(string tutorialId, bool markAsCompleted, bool forceComplete) => Warn(this, false);

    public bool IsRunningAny(string[] tutorialIds) => Warn(this, false);

    public bool IsTutorialDone(string tutorialId) => Warn(this, false);

    public void UpdateWaitForClick(bool isClickable) => Warn(this);
}
