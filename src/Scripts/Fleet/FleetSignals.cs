namespace Quillmoor.Scripts;

// ---- asked for

/// <summary>The airplane with that id joins the fleet; its cards are paid.</summary>
public sealed class PurchaseAirplaneSignal : Signal<int>;

/// <summary>Buys an airplane's next level with its cards and tokens.</summary>
public sealed class AirplaneUpgradeSignal : Signal<eAirplaneType>;

/// <summary>Counts an airplane's stars from its upgrades.</summary>
public sealed class RecalculateAirplaneStarsSignal : Signal<eAirplaneType>;

/// <summary>The record holds the answer when the call returns.</summary>
public sealed class CalculateAirplaneFlightDataSignal : Signal<AirplaneFlightTimeData>;

/// <summary>Estimates the income of the airplane with that id.</summary>
public sealed class AirplaneIncomePerMinuteSignal : Signal<int>;

/// <summary>Estimates the income of the gate with that id.</summary>
public sealed class GateIncomePerMinuteSignal : Signal<int>;

// ---- told

/// <summary>The player has bought the level that a tutorial asked for.</summary>
public sealed class PlaneUpgradeStartedSignal : Signal;

/// <summary>And the details have shown all that it brought.</summary>
public sealed class PlaneUpgradeFinishedSignal : Signal;

public sealed class PlaneFacilityStateChangedSignal : Signal<FacilityUpgradeInfo>;

/// <summary>A facility of that kind has paid so much.</summary>
public sealed class OnManualIncomeFromFacilitySignal : Signal<eFacilityType, double>;

/// <summary>An airplane has a new level, and perhaps a new look.</summary>
public sealed class OnEvolutionSignal : Signal;
