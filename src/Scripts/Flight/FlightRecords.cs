namespace Quillmoor.Scripts.Airplane;

/// <summary>One point of a flight's schedule: which kind of facility serves, and for how long.</summary>
public sealed class AirplaneScheduleData(eFacilityType facilityType = eFacilityType.NONE, float realSecondsDuration = 0)
{
    public eFacilityType FacilityType = facilityType;
    public float RealSecondsDuration = realSecondsDuration;

    /// <summary>Its number among the points that players see listed, from 1.</summary>
    public int IndexSchedule { get; private set; }

    public void SetIndex(int index) => IndexSchedule = index;
}

public readonly record struct AssignStatusChangedData(int AirplaneId, int GateId, eAirplaneAssignGateStatus AssignGateStatus);

/// <summary>Asks how many seconds an airplane still needs, and takes the answer.</summary>
public sealed class AirplaneFlightTimeData(eAirplaneType airplaneType)
{
    public eAirplaneType AirplaneType { get; } = airplaneType;
    public float TimeLeftBeforeRuturn { get; private set; }
    public float TimeLeftinFlight { get; private set; }
    public float TimeLeftinBoarding { get; private set; }

    public void SetTimeLeft(float seconds) => TimeLeftBeforeRuturn = seconds;

    public void SetFlightTime(float seconds) => TimeLeftinFlight = seconds;

    public void SetBoardingTime(float seconds) => TimeLeftinBoarding = seconds;
}

public sealed record FlightIncomeInfo(eFlightIncomeType icomeType, double icomeValue);
