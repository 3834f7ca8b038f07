namespace Quillmoor.Scripts;

/// <summary>How an airplane leaves its gate: for nothing when it is home, or at once and paid for.</summary>
public enum eDismissType
{
    Free = 0,
    Soft = 1,
    Hard = 2,
    Migration = 3,
}

public readonly record struct PlaneCommandData(int NextAirplaneId, int GateId);

public readonly record struct AirportAssignData(AirportUpgradable AirportUpgradable, GateUpgradable GateUpgradable);

/// <summary>Gives an airplane from the hangar a free slot of a gate.</summary>
public sealed class GateAssignPlaneSignal : Signal<PlaneCommandData>;

/// <summary>Moves an airplane to a free slot of another gate.</summary>
public sealed class GateReassignPlaneSignal : Signal<PlaneCommandData, eDismissType>;

/// <summary>The player would like to move an airplane, and is asked how.</summary>
public sealed class GateReassignPlaneRequestSignal : Signal<PlaneCommandData>;

/// <summary>Sends an airplane to the hangar.</summary>
public sealed class GateDismissPlaneSignal : Signal<eAirplaneType, eDismissType>;

/// <summary>The player would like to send an airplane to the hangar, and is asked how unless it is at home.</summary>
public sealed class GateDismissPlaneRequestSignal : Signal<eAirplaneType>;

/// <summary>An airplane that was to leave its gate after this trip stays.</summary>
public sealed class GateCancelPlaneSignal : Signal<int, GateUpgradable>;

public sealed class GateAssignAirportSignal : Signal<AirportAssignData>;

public sealed class GateDismissAirportSignal : Signal<GateUpgradable>;

public sealed class GateStartBuildSignal : Signal<GateUpgradable, AnalyticsHelper.ScreenType>;

public sealed class GateBuildedSignal : Signal<GateUpgradable>;

/// <summary>The player has come far enough to be asked for an opinion.</summary>
public sealed class CheckSurveyRulesSignal : Signal;

public sealed class StartGateServeSignal : Signal<GateServeArguments>;

/// <summary>The gate's index, and whether the rest was skipped. Listeners still find the airplane at the gate.</summary>
public sealed class FinishGateServeSignal : Signal<int, bool>;

/// <summary>The airplane was taken from this gate: those who were boarding go.</summary>
public sealed class ClearBoardingPassengersSignal : Signal<int>;
