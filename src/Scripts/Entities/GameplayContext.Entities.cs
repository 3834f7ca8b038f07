/*
 * Binds the entity managers, the character factory and the passengers model, then initialises the
 * states of the coroutine state machine.
 */
namespace Quillmoor.Scripts;

public sealed partial class GameplayContext
{
    private void BindEntities()
    {
        Component<InteractablesManager>();
        Component<CharactersManager>();
        Component<StateUsageManager>();
        Component<CharacterFactory>();
        Shared<AirplanePassengersModel>();
        CoroutineStateMachine.InitStates();
    }
}
