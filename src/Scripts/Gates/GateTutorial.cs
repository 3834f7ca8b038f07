namespace Quillmoor.Scripts;

/// <summary>What gates ask about the tutorials.</summary>
public static class GateTutorial
{
    extension(TutorialsManager tutorials)
    {
        private eTutorialType Headquarters => tutorials.GetAlternativeTypeTutorialIsExist(eTutorialType.HeadQuarter);

        public bool TeachesHeadquarters => tutorials.IsTutorialActive(tutorials.Headquarters);

        public bool HasTaughtHeadquarters => tutorials.IsTutorialComplete(tutorials.Headquarters);

        /// <summary>The player is still to learn how an airplane comes to a gate.</summary>
        public bool TeachesAssigning =>
            tutorials.IsRunning
                && !tutorials.IsTutorialComplete(tutorials.GetAlternativeTypeTutorialIsExist(eTutorialType.AssignPlaneTutorial))
            || tutorials.IsTutorialActive(eTutorialType.CargoPlane)
            || !tutorials.HasTaughtHeadquarters;
    }
}

// ---- told to the tutorials

public sealed class PressGateInfoPlaneButtonSignal : Signal;

public sealed class PressGatePlanesPanelItemButtonSignal : Signal;

public sealed class PressGateBuildDoneSignal : Signal;

public sealed class OnTutorialPassengerServedSignal : Signal;

public sealed class OnSkipBoardingSignal : Signal;

// ---- asked for by them

/// <summary>Marks the slot of an airplane that boards.</summary>
public sealed class AddTutorialComponentToAssignedPlaneSignal : Signal;

/// <summary>From now on the boarding timer answers taps.</summary>
public sealed class CanSkipPassengersBoardingInTutorial : Signal;

public sealed class StartCargoPlaneTutorialSignal : Signal;

public sealed class ShowGateTutorialMaskSignal : Signal<GateTutorialMaskParameters>;

public readonly record struct GateTutorialMaskParameters(int GateId, bool NeedShow, int MaskIndex);

/// <summary>The shapes that a tutorial lights up at a gate.</summary>
public sealed class AirportGateTutorial : Component
{
    [Authored]
    private AirportGate _gate;

    [Authored]
    private SceneObject[] _tutorialMasks = [];

    [Inject]
    public ShowGateTutorialMaskSignal ShowGateTutorialMaskSignal { get; set; }

    protected override void OnWake() => Hear(ShowGateTutorialMaskSignal, ShowMask);

    public void ShowMask(GateTutorialMaskParameters mask)
    {
        if (mask.GateId == _gate.Index)
            _tutorialMasks.ElementAtOrDefault(mask.MaskIndex)?.IsActive = mask.NeedShow;
    }
}
