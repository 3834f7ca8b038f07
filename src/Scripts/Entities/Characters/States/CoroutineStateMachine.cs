namespace Quillmoor.Scripts;

/// <summary>Decides what one character does. Its states are components on the character, one at a time.</summary>
public sealed partial class CoroutineStateMachine(SceneObject container, CharacterInteractableContext context)
{
    public GameEvent<CoroutineState> OnStateChanged { get; } = new();
    public CoroutineState? ActiveCoroutineState { get; set; }

    /// <summary>The present state stops where it stands; the new one begins in the next frame.</summary>
    public void ApplyState(Type type)
    {
        Stop();
        OnStateChanged.Raise(ActiveCoroutineState = CreateState(type));
    }

    /// <summary>The present state is asked to end, and this one follows when it has.</summary>
    public void ApplyStateSoft(Type type, bool callNextState) => ActiveCoroutineState?.CallBreak(callNextState, () => ApplyState(type));

    public CoroutineState CreateState(Type type)
    {
        var state = (CoroutineState)container.Add(type);
        state.InitState(this, context);
        return state;
    }

    /// <summary>No state from now on.</summary>
    public void Stop()
    {
        if (ActiveCoroutineState.Alive() is { } state)
        {
            state.StopRoutines(); // it lives until the end of the frame, and must not choose a successor meanwhile
            state.Destroy();
        }
        ActiveCoroutineState = null;
    }
}
