namespace Quillmoor.Scripts.Tutorial.Actions;

using Quillmoor.Scripts.Core.Extensions;
using Quillmoor.Scripts.UI.NavigationBar;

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

/// <summary>Locks or opens buttons of the navigation bar.</summary>
public sealed class LockNavbarButton : TutorialAction
{
    [Authored]
    private bool _needLock;

    [Authored]
    private eNavigationButtonType[] _buttonTypes = [];

    [Inject]
    public LockNavigationBarButtons LockNavigationBarButtons { get; set; }

    protected override void OnEnter() => LockNavigationBarButtons.Dispatch(_needLock, _buttonTypes);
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

/// <summary>Waits until the food cart is there.</summary>
public sealed class WaitForBuildFacility : TutorialWait
{
    [Inject]
    public AirplaneFlightFacilitiesModel Facilities { get; set; }

    protected override bool IsOver => Facilities.GetData(eFacilityType.FoodCart, 0)?.PurchaseType == ePurchaseType.Purchased;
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

/// <summary>Opens the gate at which the second airplane boards, and marks its slot.</summary>
public sealed class OpenGateInfoWithPlane : TutorialAction
{
    [Inject]
    public TutorialMoments Moments { get; set; }

    [Inject]
    public OpenWindowSignal OpenWindowSignal { get; set; }

    [Inject]
    public AddTutorialComponentToAssignedPlaneSignal MarkSlot { get; set; }

    protected override void OnEnter()
    {
        if (Moments.SecondAirplaneBoarding is { } airplane && !Moments.WindowsModel.IsWindowOpened(typeof(GateInfoWindow)))
            OpenWindowSignal.Dispatch(GateInfoWindow.Request(airplane.AirplaneAirport.GateIndexInProcess));
    }

    public override void OnFrame() => MarkSlot.Dispatch();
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

// ---- questions

/// <summary>Asks how far the food cart is.</summary>
public sealed class FoodCartIs : TutorialCondition
{
    [Authored]
    private ePurchaseType _state;

    [Inject]
    public AirplaneFlightFacilitiesModel Facilities { get; set; }

    protected override bool Holds => Facilities.GetData(eFacilityType.FoodCart, 0)?.PurchaseType == _state;
}

/// <summary>Asks whether the first gate's next level can be paid.</summary>
public sealed class CanUpgradeGate : TutorialCondition
{
    [Inject]
    public GatesModel GatesModel { get; set; }

    protected override bool Holds => GatesModel.CanLevelUpgradeGate(0);
}

/// <summary>Asks whether a gate has room, and only cargo airplanes wait for one.</summary>
public sealed class CanAssignFreighter : TutorialCondition
{
    [Inject]
    public TutorialMoments Moments { get; set; }

    protected override bool Holds =>
        Moments.GateWithRoom != null
        && Moments.FleetModel.GetPurchasedAirplanes().FindAll(airplane => !airplane.AirplaneAirport.IsAssignedToGate) is [_, ..] idle
        && idle.TrueForAll(airplane => airplane.IsCargo);
}

// ---- sentences with a name in them

/// <summary>Names the gate that has room.</summary>
public sealed class GateTextDialog : TextDialog
{
    [Inject]
    public TutorialMoments Moments { get; set; }

    protected override string Value => Moments.GateWithRoom?.Name ?? "";
}

/// <summary>Names the airport that is getting a rank.</summary>
public sealed class AirportUpgradeTextDialog : TextDialog
{
    [Inject]
    public TutorialMoments Moments { get; set; }

    protected override string Value => Moments.GrowingAirport?.Name ?? "";
}

/// <summary>Names the airport at which the shown airplane stands.</summary>
public sealed class PlaneAirportTextDialog : TextDialog
{
    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public MapModel MapModel { get; set; }

    protected override string Value =>
        MapModel.GetAirportData(FleetModel.GetSelectedAirplane()?.AirplaneAirport.airportId ?? -1)?.Name ?? "";
}

/// <summary>Names the airplane whose level is taught.</summary>
public sealed class RankUpAirplaneTextDialog : TextDialog
{
    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    [Inject]
    public FleetModel FleetModel { get; set; }

    protected override string Value => FleetModel.GetAirplaneConfig(TutorialsManager.ActiveTutorialAirplane)!.AirplaneName;
}
