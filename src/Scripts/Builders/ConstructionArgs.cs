namespace Quillmoor.Scripts;

/// <summary>Asks for the list of builders.</summary>
public sealed class BuildersListArgs
{
    public Action? OnActiveBuildFinishedCallback;
    public bool HideAfterInteraction;
    public bool OpenFromTopMenu;

    /// <summary>What the player wanted to build when nobody was free.</summary>
    public IBuilderUser? BuildersUserBeforeOpen;
}

/// <summary>Asks to end a construction, for hard currency when it is still running.</summary>
public sealed class FinishConstructionArgs
{
    public Action? OnSuccess;

    /// <summary>The player cannot pay for the rest of the time.</summary>
    public Action? OnFail;
    public IBuilderUser? BuilderUser;

    /// <summary>Where effects begin.</summary>
    public Transform? ButtonTransform;
    public AnalyticsHelper.ScreenType ScreenType = AnalyticsHelper.ScreenType.builders_panel;
}
