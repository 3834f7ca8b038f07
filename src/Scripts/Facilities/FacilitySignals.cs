namespace Quillmoor.Scripts;

/// <summary>A part of that facility has broken (true), or is mended.</summary>
public sealed class FacilityBreakageSignal : Signal<FacilityData, bool>;

/// <summary>Testers break (true) or mend all that they can.</summary>
public sealed class CheatsBreakdownsSignal : Signal<bool>;

/// <summary>A guest has been served at the facility of that kind and index, and pays.</summary>
public sealed class PassengerServedSignal : Signal<eFacilityType, int>;

/// <summary>The player has bought a rank of that part.</summary>
public sealed class OnPlaneFacilityUpgradeSignal : Signal<eFacilityType, eUpgradeItem>;

// ---- what tutorials wait for

public sealed class PressFacilityBuildButton : Signal;

public sealed class PressFacilityUpgradeButtonSignal : Signal;

public sealed class PressCrewHireButtonSignal : Signal;

public sealed class OpenFacilityUpgradesPanelSignal : Signal;
