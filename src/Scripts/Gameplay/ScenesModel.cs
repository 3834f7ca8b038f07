namespace Quillmoor.Scripts.Models;

/// <summary>Which scene is shown, and who may change it.</summary>
public sealed class ScenesModel
{
    private object? _turn,
        _next;

    public eSceneType CurrentScene { get; private set; } = eSceneType.HeadquarterAirport;

    public eSceneType PreviousScene { get; private set; } = eSceneType.HeadquarterAirport;

    /// <summary>Something plays that the player watches and does not touch.</summary>
    public bool IsCutsceneAnimationActive { get; private set; }

    /// <summary>The curtain on its way down: the old scene stays until this is over.</summary>
    public Tween? Covering { get; set; }

    public bool IsTakeOffAnimationActive { get; private set; }

    /// <summary>The cabin opens no windows meanwhile.</summary>
    public bool IsLandingOrTakingOff => CurrentScene == eSceneType.Landing || IsTakeOffAnimationActive;

    /// <summary>The player only watches: his windows are closed, and what can wait comes afterwards.</summary>
    public bool IsFilm => IsCutsceneAnimationActive || IsLandingOrTakingOff;

    /// <summary>To be done once, when the next scene is there.</summary>
    public Action? OnSceneLoadedAction;

    public void SetNewScene(eSceneType scene)
    {
        IsTakeOffAnimationActive = false;
        (PreviousScene, CurrentScene) = (CurrentScene, scene);
    }

    public void SetTakeOffStarted() => IsTakeOffAnimationActive = true;

    public void SetCutsceneAnimationActiveState(bool isActive) => IsCutsceneAnimationActive = isActive;

    public void SetSceneLoadedAction(Action action) => OnSceneLoadedAction = action;

    public void TryCallSceneLoadedAction()
    {
        var action = OnSceneLoadedAction;
        OnSceneLoadedAction = null;
        action?.Invoke();
    }

    // ---- one change of scene at a time

    /// <summary>Waits until nobody else changes the scene. Of several who wait, only the last gets its turn.</summary>
    public IEnumerator<Wait> AskForTurn(object who)
    {
        _next = who;
        yield return Wait.Until(() => _turn == null || _next != who);
        if (_next == who)
            (_turn, _next) = (who, null);
    }

    /// <summary>A change runs, or waits for its turn.</summary>
    public bool IsChanging => _turn != null || _next != null;

    /// <summary>Neither a film plays nor another scene comes.</summary>
    public bool IsAtRest => !IsFilm && !IsChanging;

    public bool HasTurn(object who) => _turn == who;

    public void EndTurn() => _turn = null;
}
