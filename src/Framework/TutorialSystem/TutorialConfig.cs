namespace Core.TutorialSystem.Configs;

/// <summary>Who reads the tutorials: the start, unless it is left to the game.</summary>
public enum TutorialsInitializeMode
{
    None = 0,
    Manual = 1,
    Automatic = 2,
}

public interface ITutorialConfig
{
    TutorialsInitializeMode TutorialsInitializeMode { get; }
}

public sealed class TutorialConfig : ITutorialConfig
{
    [Authored]
    private TutorialsInitializeMode _tutorialsInitializeMode;

    public TutorialsInitializeMode TutorialsInitializeMode => _tutorialsInitializeMode;
}
