namespace Quillmoor.Scripts.OfflineProgress.Signals;

using Quillmoor.Scripts.OfflineProgress.Params;

// Each brings one of an airplane's books up to date.

public sealed class RecalculateAirplaneManualIncomeSignal : Signal<RecalculateBaseParams>;

public sealed class RecalculateAirplaneCrewSignal : Signal<RecalculateBaseParams>;

public sealed class RecalculateAirplanesBuildingDataSignal : Signal<RecalculateBaseParams>;

public sealed class RecalculateFacilitiesBreakdownsSignal : Signal<RecalculateBaseParams>;
