namespace Quillmoor.Scripts;

using System.Numerics;

public enum eAirplaneDoorState
{
    OpenSlow = 0,
    CloseSlow = 1,
    OpenFast = 2,
    CloseFast = 3,
}

/// <summary>Asks the front door to open or to close.</summary>
public sealed class AirplaneDoorState : Signal<eAirplaneDoorState>;

/// <summary>Asks where the sill of the front door is; the answer comes within the call.</summary>
public sealed class AirplaneLandingPointSignal : Signal<Action<Vector3>>;

/// <summary>The departure or the approach begins: the roof goes on.</summary>
public sealed class AirplaneTakeInOffStartedSignal : Signal;

/// <summary>The wheels touch the runway.</summary>
public sealed class StopTakeInAnimation : Signal;
