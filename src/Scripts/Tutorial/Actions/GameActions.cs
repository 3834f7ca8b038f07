namespace Quillmoor.Scripts.Tutorial.Actions;

using Quillmoor.Scripts.Core.Extensions;

/// <summary>Clears the screen, also of windows from below that wait for their turn.</summary>
public sealed class CloseAllWindows : TutorialWait
{
    [Inject]
    public CloseWindowSignal CloseWindowSignal { get; set; }

    [Inject]
    public IWindowQueueService WindowQueueService { get; set; }

    [Inject]
    public WindowsModel WindowsModel { get; set; }

    protected override bool IsOver => !WindowsModel.IsAnyWindowOpened();

    protected override void OnEnter()
    {
        if (IsOver)
            return;
        WindowQueueService.RemoveAllWindows(WindowLayers.Gameplay);
        CloseWindowSignal.Dispatch(WindowLayers.All);
    }
}

/// <summary>Closes the popup, and forgets those that wait.</summary>
public sealed class CloseAllPopups : SignalAction<CloseWindowSignal>
{
    [Inject]
    public IWindowQueueService WindowQueueService { get; set; }

    protected override void OnEnter()
    {
        WindowQueueService.RemoveAllWindows(WindowLayers.Popup);
        Signal.Dispatch(WindowLayers.Popup);
    }
}

/// <summary>Scrolls the collection of airplanes, if it is open, and waits for that.</summary>
public sealed class PlaneCollectionScroll : TutorialAction
{
    [Authored]
    private AircraftCollectionScrollPosition _position;

    [Authored]
    private float _timeToScroll;

    [Inject]
    public IWindowsModel WindowModel { get; set; }

    public override bool Waits => true;

    protected override void OnEnter()
    {
        if (WindowModel.GetOpenWindows(WindowLayers.Gameplay) is AircraftCollectionWindow collection)
            collection.ScrollToPosition(_position, _timeToScroll, FinishWhileInState());
        else
            Finish();
    }
}

/// <summary>Finds the first gate that has room for an airplane; -1 if there is none.</summary>
public sealed class FindGateWithRoom : VariableAction
{
    [Inject]
    public TutorialMoments Moments { get; set; }

    protected override int Value => Moments.GateWithRoom?.ID ?? -1;
}

/// <summary>A gate stands, for nothing.</summary>
public sealed class BuildGate : TutorialAction
{
    [Authored]
    private MachineInt _gate;

    [Inject]
    public GatesModel GatesModel { get; set; }

    protected override void OnEnter() => GatesModel.UnlockGatesByIndex(Run[_gate]);
}

/// <summary>Shows or hides the outline of the food cart's place, until the tutorial ends.</summary>
public sealed class FoodZoneMaskTutorial : TutorialAction
{
    [Authored]
    private bool _enabled;

    [Inject]
    public AirplaneFlightFacilitiesModel Facilities { get; set; }

    protected override void OnEnter()
    {
        if (Facilities.GetFacilityView(eFacilityType.FoodCart, 0).Alive() is not { } cart)
            return;
        cart.ShowFullFacilityOutline(_enabled);
        Run.AtEnd(cart, () => cart.Alive()?.ShowFullFacilityOutline(false));
    }
}

/// <summary>Has no effect: no mission belongs to the first flight.</summary>
public sealed class SkipFirstFlyTutorialMission : TutorialAction;

/// <summary>Waits until a room of the shown airplane is there.</summary>
public sealed class WaitForBuildFacility : TutorialWait
{
    [Authored]
    private eFacilityType _facilityType;

    [Authored]
    private MachineInt _facilityIndex;

    [Inject]
    public AirplaneFlightFacilitiesModel Facilities { get; set; }

    protected override bool IsOver => Facilities.GetData(_facilityType, Run[_facilityIndex])?.PurchaseType == ePurchaseType.Purchased;
}

/// <summary>Records a moment that other features ask about.</summary>
public sealed class TutorialStepToCompleted : TutorialAction
{
    [Authored]
    private eTutorialStep _tutorialStep;

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    protected override void OnEnter() => TutorialsManager.SetTutorialStepToCompleted(_tutorialStep);
}

/// <summary>Waits until that scene has come.</summary>
public sealed class WaitForScene : TutorialAction
{
    [Authored]
    private eSceneType _sceneType;

    [Inject]
    public OnSceneLoadFinishSignal OnSceneLoadFinishSignal { get; set; }

    public override bool Waits => true;

    protected override void OnEnter()
    {
        var loaded = OnSceneLoadFinishSignal;
        loaded.Add(Arrived);
        Run.AtExit(() => loaded.Remove(Arrived));
    }

    private void Arrived(eSceneType scene)
    {
        if (scene == _sceneType)
            Finish();
    }
}

/// <summary>Nobody waits for his very first building.</summary>
public sealed class FinishFoodCart : TutorialAction
{
    [Inject]
    public AirplaneFlightFacilitiesModel Facilities { get; set; }

    protected override void OnEnter()
    {
        if (Facilities.GetData(eFacilityType.FoodCart, 0) is { PurchaseType: ePurchaseType.Building } cart)
            cart.BuildingTick(cart.CurrentTimeBuilding);
    }
}

/// <summary>Chooses the airplane whose level is taught.</summary>
public sealed class SetRankUpTutorialAirplane : TutorialAction
{
    [Inject]
    public TutorialMoments Moments { get; set; }

    protected override void OnEnter()
    {
        if (Moments.AirplaneToRankUp is { } airplane)
            Moments.TutorialsManager.SetActiveTutorialAirplane(airplane.AirplaneType);
    }
}

/// <summary>From now on the player has tokens to look at.</summary>
public sealed class ShowTokens : TutorialAction
{
    [Inject]
    public PlayerMoneyModel PlayerMoneyModel { get; set; }

    protected override void OnEnter() => PlayerMoneyModel.ForceTokensAvailable();
}

/// <summary>Waits until somebody has paid at the first gate.</summary>
public sealed class WaitForTicket : TutorialWait
{
    [Inject]
    public GatesModel GatesModel { get; set; }

    protected override bool IsOver => GatesModel.Gates[0].ServedPassengersCount > 0;
}

/// <summary>Waits until the player has a cargo airplane.</summary>
public sealed class WaitForFreighter : TutorialWait
{
    [Inject]
    public FleetModel FleetModel { get; set; }

    protected override bool IsOver => FleetModel.HasAnyPlaneOfClass(eAirplaneClass.Cargo);
}
