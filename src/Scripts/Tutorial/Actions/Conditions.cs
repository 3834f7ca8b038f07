namespace Quillmoor.Scripts.Tutorial.Actions;

using Quillmoor.Scripts.Core.Extensions;

/// <summary>Asks whether an airplane is in the air.</summary>
public sealed class AirplaneIsFlying : TutorialCondition
{
    [Authored]
    private eAirplaneType _airplaneType;

    /// <summary>The one whose level is taught, whichever type is named.</summary>
    [Authored]
    private bool _useCurrentActiveAirplane;

    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    protected override bool Holds =>
        FleetModel[_useCurrentActiveAirplane ? TutorialsManager.ActiveTutorialAirplane : _airplaneType].Phase
        == eAirplaneSchedulePhase.Flight;
}

/// <summary>Asks whether cards and tokens suffice for an airplane's next level.</summary>
public sealed class CanUpgradeAirplane : TutorialCondition
{
    [Authored]
    private eAirplaneType _targetPlane;

    [Inject]
    public FleetModel FleetModel { get; set; }

    protected override bool Holds =>
        FleetModel.CanSpendTokens(FleetModel[_targetPlane]) && FleetModel.CanSpendCards(FleetModel[_targetPlane]);
}

/// <summary>Asks whether only cargo airplanes wait for a gate.</summary>
public sealed class OnlyFreightersWait : TutorialCondition
{
    [Inject]
    public FleetModel FleetModel { get; set; }

    protected override bool Holds =>
        FleetModel.GetPurchasedAirplanes().FindAll(airplane => !airplane.AirplaneAirport.IsAssignedToGate) is [_, ..] idle
        && idle.TrueForAll(airplane => airplane.IsCargo);
}

/// <summary>Asks how far the food cart is.</summary>
public sealed class FoodCartIs : TutorialCondition
{
    [Authored]
    private ePurchaseType _state;

    [Inject]
    public AirplaneFlightFacilitiesModel Facilities { get; set; }

    protected override bool Holds => Facilities.GetData(eFacilityType.FoodCart, 0)?.PurchaseType == _state;
}

/// <summary>Asks whether a gate's next level can be paid.</summary>
public sealed class CanUpgradeGate : TutorialCondition
{
    [Authored]
    private MachineInt _gate;

    [Inject]
    public GatesModel GatesModel { get; set; }

    protected override bool Holds => GatesModel.CanLevelUpgradeGate(Run[_gate]);
}

/// <summary>Asks something about one airport. For one that does not exist the answer is no.</summary>
public abstract class AirportCondition(Func<AirportUpgradable, bool> holds) : TutorialCondition
{
    [Authored]
    private MachineInt _airportId;

    [Inject]
    public MapModel MapModel { get; set; }

    protected override bool Holds => MapModel.GetAirportData(Run[_airportId]) is { } airport && holds(airport);
}

public sealed class AirportIsAssignedToGate()
    : AirportCondition(airport => airport.DestinationStatus.DestinationState == eDestinationState.Active);

public sealed class AirportIsBuilding()
    : AirportCondition(airport => airport is { PurchaseType: ePurchaseType.Building, UpgradeState: eUpgradeState.InProgress });

public sealed class AirportIsReadyToUnlock() : AirportCondition(airport => airport.UpgradeState == eUpgradeState.Ready);

public sealed class AirportIsUnlocked() : AirportCondition(airport => airport.PurchaseType == ePurchaseType.Purchased);

/// <summary>Asks something about the missions.</summary>
public abstract class MissionsCondition(Func<MissionsModel, bool> holds) : TutorialCondition
{
    [Inject]
    public MissionsModel MissionsModel { get; set; }

    protected override bool Holds => holds(MissionsModel);
}

public sealed class CurrentMissionChapterCompleted()
    : MissionsCondition(missions => missions.CurrentActiveChapter is { IsCompleted: true });

/// <summary>Several missions run side by side and none is the current one, so the answer is no.</summary>
public sealed class CurrentMissionCompleted() : MissionsCondition(_ => false);

/// <summary>That of the first chapter.</summary>
public sealed class MissionChapterRewardCollected() : MissionsCondition(missions => missions.CurrentChapterID != 1);

/// <summary>Asks whether rewards are flying to the HUD.</summary>
public sealed class HasActiveFlyingEffects : TutorialCondition
{
    [Inject]
    public GameEffectsController GameEffectsController { get; set; }

    protected override bool Holds => GameEffectsController.ActiveEffects > 0;
}

/// <summary>Asks whether the curtain between two scenes is there.</summary>
public sealed class IsSceneLoadingNow : TutorialCondition
{
    [Inject]
    public ScenesModel ScenesModel { get; set; }

    protected override bool Holds => ScenesModel.IsCutsceneAnimationActive;
}

/// <summary>Asks whether the player is in that scene.</summary>
public sealed class SceneIsActive : TutorialCondition
{
    [Authored]
    private eSceneType _sceneType;

    [Inject]
    public ScenesModel ScenesModel { get; set; }

    protected override bool Holds => ScenesModel.CurrentScene == _sceneType;
}

/// <summary>Asks whether a window is open, or waits for its turn.</summary>
public sealed class IsWindowInQueue : TutorialCondition
{
    [Authored]
    private Type _window;

    [Inject]
    public IWindowQueueService WindowQueueService { get; set; }

    [Inject]
    public WindowsModel WindowsModel { get; set; }

    protected override bool Holds => WindowQueueService.IsWindowInQueue(_window) || WindowsModel.IsWindowOpened(_window);
}

/// <summary>Asks whether the player has another tutorial behind him.</summary>
public sealed class TutorialCompleted : TutorialCondition
{
    [Authored]
    private eTutorialType _tutorialType;

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    protected override bool Holds => TutorialsManager.IsTutorialComplete(_tutorialType);
}
