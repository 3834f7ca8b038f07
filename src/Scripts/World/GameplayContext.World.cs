/*
 * Registers the world's part of the game with the context. BindWorld is the entry: it binds
 * camera, input and clicking, ties two signals to their commands, then calls BindWorldViews for
 * the view factories with related signals, and BindRewardEffects for the effects controller and
 * the signals around it.
 */
namespace Quillmoor.Scripts;

using Dunmere.Scripts.Factories;
using Quillmoor.Scripts.Clickable;

public sealed partial class GameplayContext
{
    private void BindWorld()
    {
        Component<IdleCameraController>();
        Component<InputManager>();
        Component<TimeOfDayController>();
        Shared<CameraModel>();
        Shared<ClickableManager>();
        Shared<FocusObjectsModel>();
        Shared<ClickOnEmptyAreaSignal>();
        Shared<FocusOnObjectSignal>();
        Shared<OptimizeCameraLayersSignal>();
        On<FocusOnObjectSignal>().Pooled().To<FocusOnObjectCommand>();
        On<OptimizeCameraLayersSignal>().InSequence().Pooled().To<OptimizeCameraLayersCommand>();
        BindWorldViews();
        BindRewardEffects();
    }

    private void BindWorldViews()
    {
        Component<CharacterEffectsFactory>();
        Component<EmojiFactory>();
        Component<MoneyEffectFactory>();
        Component<ParticleSystemViewFactory>();
        Component<WorldUIButtonsFactory>();
        Component<BaseLoadingViewFactory>();
        Component<LoadingViewFactory>();
        Shared<ObjectActiveStateSignal>();
        Shared<OnPlaneFacilityBoostSignal>();
        Shared<OnGateBoosterSignal>();
        // LoadingViewFactory has this signal and the next two injected: it listens to this one,
        // hands the dispatch of the second to a view as its tutorial handler, and dispatches the
        // third itself when the food cart lesson begins.
        Shared<AirplaneCapEnabledSignal>();
        Shared<PressOnLoadingViewSignal>();
        Shared<StewardOnServicePosition>();
        Shared<OnAirplaneLoaded>();
    }

    private void BindRewardEffects()
    {
        Component<GameEffectsController>();
        Shared<ShowUIEffectByTypeSignal>();
        Shared<FlyingEffectSignal>();
        Shared<ParticlesFlyingEffectSignal>();
        Shared<UpdateLastFlyingEffectSignal>();
        Shared<CompletedFlyingEffectsSignal>();
    }
}
