/*
 * Runs a unit of work as a component of a scene object, with its end split in two. FinishCommand
 * settles the outcome: it finishes the child states with the same result, raises one of the two
 * events, then asks for destruction. OnDestroy cleans up, leaving the parent's list and releasing
 * resources if the state had started. IsRunning gates both the start and the frame updates.
 */
namespace Quillmoor.Scripts.Core.FiniteStateMachine;

/// <summary>Runs until it resolves or rejects; the states below it finish with it, before it tells its own end.</summary>
public class State : Component
{
    public StateMachine? StateMachine;

    public bool IsRunning { get; private set; } = true;
    public bool IsStarted { get; private set; }
    public bool ResourcesReleased { get; private set; }
    public List<State> ChildStates { get; } = [];

    /// <summary>The state above, if any.</summary>
    public State? DestroyHandler { get; private set; }

    public event Action<State>? OnResolve;
    public event Action<State>? OnReject;

    public static T ExecuteOn<T>(SceneObject target, State? parent)
        where T : State => (T)ExecuteOn(typeof(T), target, parent);

    /// <summary>
    /// Without a parent the state stays unlinked and its StateMachine is left unset.
    /// </summary>
    public static State ExecuteOn(Type type, SceneObject target, State? parent)
    {
        var state = (State)target.Add(type);
        if (parent == null)
            return state;
        parent.ChildStates.Add(state);
        state.DestroyHandler = parent;
        state.StateMachine = parent.StateMachine;
        return state;
    }

    protected virtual void OnLoad() { }

    protected virtual void OnUpdate() { }

    protected virtual void OnReleaseResources() { }

    /// <summary>Ends it, well or not; a second time does nothing.</summary>
    public void FinishCommand(bool success)
    {
        if (!IsRunning)
            return;
        // Cleared before the events, so a handler that calls FinishCommand again returns at once.
        IsRunning = false;
        OnFinishCommand(success);
        Destroy();
    }

    public void Terminate() => FinishCommand(false);

    private void OnFinishCommand(bool success)
    {
        // Loops over a copy, since a destroyed child takes itself out of ChildStates.
        foreach (var child in ChildStates.ToArray())
            child.FinishCommand(success);
        (success ? OnResolve : OnReject)?.Invoke(this);
    }

    private void OnCommandDestroy(State child) => ChildStates.Remove(child);

    protected override void OnStart()
    {
        // A state finished before its start never loads; IsStarted stays false, and OnDestroy then
        // skips the release.
        if (!IsRunning)
            return;
        IsStarted = true;
        OnLoad();
    }

    protected override void OnFrame()
    {
        if (IsRunning)
            OnUpdate();
    }

    protected override void OnDestroy()
    {
        var parent = DestroyHandler.Alive();
        Log.Info($"{(parent != null ? "Sub-State" : "State")} <color=green>{GetType().Name}</color> destroyed.");
        parent?.OnCommandDestroy(this);
        if (ResourcesReleased || !IsStarted)
        {
            Log.Error($"Resource release for State {GetType().Name} skipped, started:{IsStarted}, released:{ResourcesReleased}");
            return;
        }
        try
        {
            OnReleaseResources();
        }
        catch (Exception e)
        {
            Log.Error($"Error during release command resources {e.Message}");
        }
        // Reached after a caught exception too, so a failed release counts as done.
        ResourcesReleased = true;
    }
}
