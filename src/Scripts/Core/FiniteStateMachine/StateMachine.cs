namespace Quillmoor.Scripts.Core.FiniteStateMachine;

/// <summary>One state at a time, each a component of the container object; a state may run others below itself.</summary>
public class StateMachine
{
    private readonly SceneObject _container;

    public StateMachine(SceneObject container, Type initialState)
    {
        _container = container;
        ApplyState(initialState);
    }

    public State? ActiveState { get; private set; }

    public event Action<Type>? OnStateChanged;

    public void ApplyState<T>()
        where T : State => ApplyState(typeof(T));

    public void ApplyState(Type type)
    {
        ChangeState(type);
        OnStateChanged?.Invoke(type);
    }

    /// <summary>The old state resolves before the new one exists.</summary>
    public void ChangeState(Type type)
    {
        var old = ActiveState;
        ActiveState = null;
        old.Alive()?.FinishCommand(true);
        ActiveState = CreateState(type);
    }

    public State CreateState(Type type)
    {
        var state = (State)_container.Add(type);
        state.StateMachine = this;
        return state;
    }

    public State Execute<T>()
        where T : State => Execute(typeof(T));

    /// <summary>Runs a state below the active one.</summary>
    public State Execute(Type type) => State.ExecuteOn(type, _container, ActiveState);
}
