namespace Quillmoor.Scripts.Core.FiniteStateMachine;

/// <summary>One state at a time, each a component of the container object.</summary>
public class SimpleStateMachine
{
    private readonly SceneObject _container;

    /// <param name="initialState">Not applied: the owner does that when it is ready.</param>
    public SimpleStateMachine(SceneObject container, Type? initialState = null) => _container = container;

    public SimpleState? ActiveState { get; set; }

    public event Action<SimpleState>? OnStateChanged;

    public T? ApplyState<T>()
        where T : SimpleState => ApplyState(typeof(T)) as T;

    /// <summary>The old state goes at once.</summary>
    public SimpleState ApplyState(Type type)
    {
        ActiveState.Alive()?.DestroyNow();
        ActiveState = CreateState(type);
        OnStateChanged?.Invoke(ActiveState);
        Log.Info($"<color=green>[State Changed]</color> State {type.Name} was loaded.");
        return ActiveState;
    }

    public SimpleState CreateState(Type type)
    {
        var state = (SimpleState)_container.Add(type);
        state.StateMachine = this;
        return state;
    }
}

public abstract class SimpleState : CachedBehaviour
{
    public SimpleStateMachine? StateMachine;

    protected override void OnStart() => OnLoad();

    protected override void OnFrame() => OnUpdate();

    protected override void OnDestroy() => OnReleaseResources();

    protected abstract void OnLoad();

    protected abstract void OnUpdate();

    protected abstract void OnReleaseResources();
}
