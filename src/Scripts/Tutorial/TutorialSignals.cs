/*
 * Messages without content: the classes are empty, so the type is all that a sender tells and a
 * listener goes by. TutorialsManager raises none of them; its TryStartTutorial only notes an
 * eTutorialType, so a signal and a request there are separate things. Binding goes by namespace
 * and tutorial files go by class name, so moving or renaming a class reaches beyond the code.
 */
namespace Quillmoor.Scripts.Tutorial.Signals;

// Each starts the tutorial whose file names it. All signals of this namespace are bound by themselves.

public sealed class StartBaseTutorialSignal : Signal;

public sealed class StartProcessingBarTutorialSignal : Signal;

public sealed class StartHeadQuarterTutorialSignal : Signal;

public sealed class StartWorldMapTutorialSignal : Signal;

public sealed class StartFirstMissionCompletedTutorialSignal : Signal;

public sealed class StartBasicLootBoxTutorialSignal : Signal;

public sealed class StartNewAirplaneTutorialSignal : Signal;

public sealed class StartAssignPlaneTutorialSignal : Signal;

public sealed class StartSecondPlaneAssignedTutorialSignal : Signal;

/// <summary>
/// No airplane travels with it; TutorialsManager keeps the one whose level is taught in
/// ActiveTutorialAirplane.
/// </summary>
public sealed class StartRankUpAirplaneTutorialSignal : Signal;

public sealed class StartBuildMenuTutorialSignal : Signal;

public sealed class StartHireMoreBuildersSignal : Signal;

public sealed class StartPlaneInAnotherAirportTutorialSignal : Signal;

public sealed class StartFirstPlaneStarTutorialSignal : Signal;

public sealed class StartSafeDepositFullTutorialSignal : Signal;

public sealed class StartAirportVisualEvolutionTutorialSignal : Signal;

public sealed class StartCargoFeatureTutorialSignal : Signal;

public sealed class StartDestinationSelectionTutorialSignal : Signal;

// For the variants that the switches can choose, and the tutorials that they can add.

public sealed class StartBaseAlternativeTutorialSignal : Signal;

/// <summary>
/// Does not end in Signal, so a search by that ending misses it; the base class makes it one.
/// </summary>
public sealed class StartProcessingBarAlternativeTutorial : Signal;

public sealed class StartHeadQuarterAlternativeTutorialSignal : Signal;

public sealed class StartRegionsFeatureIntroductionTutorialSignal : Signal;

public sealed class StartSkipButtonTutorial : Signal;

/// <summary>
/// The enum spells it BuildGateTutorial, so a search by that name does not lead here.
/// </summary>
public sealed class StartBildgateTutorialSignal : Signal;

// Told while a tutorial runs.

public sealed class PressOpenFlightBoardButtonSignal : Signal;

public sealed class PressHeadquarterButtonSignal : Signal;

public sealed class PressGlobalMapButtonSignal : Signal;

public sealed class FinishTutorialAirportServeSignal : Signal;
