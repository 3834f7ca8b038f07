namespace Quillmoor.Scripts.Tutorial.Actions;

using Quillmoor.Scripts.UI.NavigationBar;

/// <summary>Tells the game something by one of its signals.</summary>
public abstract class SignalAction<TSignal> : TutorialAction
    where TSignal : class
{
    [Inject]
    public TSignal Signal { get; set; }
}

/// <summary>Lets the suitcase that is being opened go on, as a tap would.</summary>
public sealed class CloseLootBoxOpenWindow : SignalAction<CloseLootBoxOpenWindowSignal>
{
    protected override void OnEnter() => Signal.Dispatch();
}

/// <summary>Shows the suitcase in the HUD.</summary>
public sealed class LootBoxActivator : SignalAction<ShowTutorialLootBoxSignal>
{
    protected override void OnEnter() => Signal.Dispatch();
}

/// <summary>From now on the boarding timer answers taps.</summary>
public sealed class TutorialGateCanSkip : SignalAction<CanSkipPassengersBoardingInTutorial>
{
    protected override void OnEnter() => Signal.Dispatch();
}

/// <summary>Marks the slot of an airplane that boards, as soon as the gate's window is there.</summary>
public sealed class AddTutorialComponentToAssignedPlane : SignalAction<AddTutorialComponentToAssignedPlaneSignal>
{
    protected override void OnEnter() => Signal.Dispatch();

    public override void OnFrame() => Signal.Dispatch();
}

/// <summary>Shows the button that skips a flight.</summary>
public sealed class ShowSkipButton : SignalAction<ShowSkipButtonSignal>
{
    protected override void OnEnter() => Signal.Dispatch(true);
}

/// <summary>Shows or hides the missions in the HUD.</summary>
public sealed class ShowMissionsPanel : SignalAction<ShowMissionsPanelSignal>
{
    [Authored]
    private bool _needShow;

    protected override void OnEnter() => Signal.Dispatch(_needShow);
}

/// <summary>Says whether the fleet's button answers. After the tutorial it does.</summary>
public sealed class SetClickOnPlanesButton : SignalAction<CanClickPlanesCollectionButtonSignal>
{
    [Authored]
    private bool _canClick;

    protected override void OnEnter()
    {
        Signal.Dispatch(_canClick);
        Run.AtEnd(Signal, () => Signal.Dispatch(true));
    }
}

/// <summary>Locks or opens buttons of the navigation bar.</summary>
public sealed class LockNavbarButton : SignalAction<LockNavigationBarButtons>
{
    [Authored]
    private bool _needLock;

    [Authored]
    private eNavigationButtonType[] _buttonTypes = [];

    protected override void OnEnter() => Signal.Dispatch(_needLock, _buttonTypes);
}

/// <summary>The goods over the airports of the map throb.</summary>
public sealed class AirportResourcePunchAnimation : SignalAction<ShowAirportResourcePunchAnimationSignal>
{
    /// <summary>Seconds.</summary>
    [Authored]
    private float _animationDuration;

    protected override void OnEnter() => Signal.Dispatch(_animationDuration);
}

/// <summary>Shows or hides an outline at a gate, until the tutorial ends.</summary>
public sealed class GateMaskTutorial : SignalAction<ShowGateTutorialMaskSignal>
{
    [Authored]
    private MachineInt _gate;

    [Authored]
    private bool _needShow;

    [Authored]
    private int _maskIndex;

    protected override void OnEnter()
    {
        var hidden = new GateTutorialMaskParameters(Run[_gate], NeedShow: false, _maskIndex);
        Signal.Dispatch(hidden with { NeedShow = _needShow });
        Run.AtEnd(hidden, () => Signal.Dispatch(hidden));
    }
}

/// <summary>Gives an airplane to a gate.</summary>
public sealed class AssignPlaneToGate : SignalAction<GateAssignPlaneSignal>
{
    [Authored]
    private MachineInt _gate,
        _assignAirplaneId;

    protected override void OnEnter() => Signal.Dispatch(new(Run[_assignAirplaneId], Run[_gate]));
}

/// <summary>Gives a gate its destination.</summary>
public sealed class AssignAirportToGate : SignalAction<GateAssignAirportSignal>
{
    [Authored]
    private MachineInt _gate,
        _airportId;

    [Inject]
    public MapModel MapModel { get; set; }

    [Inject]
    public GatesModel GatesModel { get; set; }

    protected override void OnEnter()
    {
        if (MapModel.GetAirportData(Run[_airportId]) is { } airport && GatesModel.GetGateByID(Run[_gate]) is { } gate)
            Signal.Dispatch(new(airport, gate));
    }
}

/// <summary>Ends the boarding at a gate, for nothing: at the second, unless another is named.</summary>
public sealed class SkipBoardingTimeAction : SignalAction<SkipBoardingTimeSignal>
{
    [Authored]
    private MachineInt _gate = new(1);

    protected override void OnEnter() => Signal.Dispatch(Run[_gate], eAirportType.Headquarter);
}

/// <summary>Leads aboard the first airplane of a gate: of the second, unless another is named.</summary>
public sealed class SwitchAirplaneAction : SignalAction<SwitchAirplane>
{
    [Authored]
    private MachineInt _gate = new(1);

    [Inject]
    public GatesModel GatesModel { get; set; }

    protected override void OnEnter()
    {
        if (GatesModel.GetGateByID(Run[_gate])?.AssignedPlanesList is [var first, ..])
            Signal.Dispatch(first.planeID);
    }
}

/// <summary>Opens the gate at which the second airplane boards.</summary>
public sealed class OpenGateInfoWithPlane : SignalAction<OpenGateInfoSignal>
{
    [Inject]
    public TutorialMoments Moments { get; set; }

    protected override void OnEnter()
    {
        if (Moments.SecondAirplaneBoarding is { } airplane && !Moments.WindowsModel.IsWindowOpened(typeof(GateInfoWindow)))
            Signal.Dispatch(airplane.AirplaneAirport.GateIndexInProcess);
    }
}

/// <summary>All that builders work on is ready and opened, for nothing.</summary>
public sealed class FinishAllConstructions : SignalAction<FinishConstructionSignal>
{
    [Inject]
    public BuildersModel BuildersModel { get; set; }

    protected override void OnEnter()
    {
        foreach (
            var work in BuildersModel
                .AllBuilders.Where(builder => builder.Busy)
                .Select(builder => builder.Target)
                .OfType<IBuilderUser>()
                .ToArray()
        )
        {
            if (work.UpgradeState == eUpgradeState.InProgress)
            {
                (work as UpgradableData)?.SetUpgradeState(eUpgradeState.Ready);
                (work as FacilityData)?.SetFacilityReady();
            }
            Signal.Dispatch(new() { BuilderUser = work });
        }
    }
}
