namespace Quillmoor.Scripts;

/// <summary>The steps of one leg, the same at the gate and at the airport.</summary>
public enum eAirplaneStatus
{
    ReadyToBoarding = 0,
    InQueueToBoarding = 1,
    PreparationToBoarding = 2,
    Boarding = 3,
    OnWay = 4,
}

public enum eAirplaneAssignGateStatus
{
    NotAssigned = 0,

    /// <summary>Goes to its new gate when it is home again.</summary>
    AssignedToAnotherGate = 1,

    /// <summary>Goes to the hangar when it is home again.</summary>
    DismissedFromGate = 2,
    Assigned = 3,
}

public enum eAirplaneDestination
{
    ToAirport = 0,
    ToHeadquarter = 1,
}

public enum eFlightIncomeType
{
    Facilities = 0,
    Seats = 1,
    Wage = 2,
}
