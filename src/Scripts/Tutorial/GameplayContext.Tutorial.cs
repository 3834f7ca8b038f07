/*
 * Binds what the tutorials share for injection, and finds their signals by base class and
 * namespace, so a signal class added to that namespace is bound without a line here.
 */
namespace Quillmoor.Scripts;

public sealed partial class GameplayContext
{
    private void BindTutorial()
    {
        Component<TutorialOverlay>();
        Shared<TutorialsManager>();
        Shared<TutorialMoments>();
        foreach (
            var signal in Game
                .Current.Resources.Classes.Of<Signal>()
                .Where(type => type.Namespace == typeof(Tutorial.Signals.StartBaseTutorialSignal).Namespace)
        )
            InjectionBinder.Bind(signal).ToSingleton().CrossContext();
        Shared<PressAirportUpgradeSkipSignal>();
        Shared<StartUnlockTokensTutorialSignal>();
    }
}
