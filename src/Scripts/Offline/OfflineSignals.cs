namespace Quillmoor.Scripts.OfflineProgress.Signals;

using Quillmoor.Scripts.OfflineProgress.Params;

// Each brings one of an airplane's books up to date.

public sealed class RecalculateAirplaneManualIncomeSignal : Signal<RecalculateBaseParams>;

public sealed class RecalculateAirplaneCrewSignal : Signal<RecalculateBaseParams>;

public sealed class RecalculateAirplanesBuildingDataSignal : Signal<RecalculateBaseParams>;

public sealed class RecalculateFacilitiesBreakdownsSignal : Signal<RecalculateBaseParams>;

// Timers run on for the whole absence.

public sealed class RecalculateBuildersSignal : Signal<RecalculateBaseParams>;

public sealed class RecalculateGatesDataSignal : Signal<RecalculateBaseParams>;

public sealed class RecalculateAirportsDataSignal : Signal<RecalculateBaseParams>;

public sealed class RecalculateRVReductionTimersSignal : Signal<RecalculateBaseParams>;

public sealed class RecalculateRevenueBoosterSignal : Signal<RecalculateBaseParams>;

// The economy runs for as much of it as counts.

public sealed class RecalculateGatesStatusesSignal : Signal<RecalculateBaseParams>;

public sealed class RecalculateAirportsStatusesSignal : Signal<RecalculateBaseParams>;

public sealed class RecalculateReassignedAirplanesSignal : Signal<RecalculateBaseParams>;

public sealed class RecalculateAirplaneSignal : Signal<RecalculateBaseParams>;

public sealed class RecalculateAirplaneScheduleSignal : Signal<RecalculateBaseParams>;

public sealed class RecalculateOfflineFormulasSignal : Signal;

// What comes of it.

public sealed class OfflineRewardSignal : Signal<RecalculateBaseParams>;

public sealed class RecalculateMissionsSignal : Signal<RecalculateBaseParams>;

public sealed class UpdateMissionsCollectFromFacilitySignal : Signal<RecalculateBaseParams>;

/// <summary>Timers and economy, as at the start.</summary>
public sealed class RecalculateOfflineProgressSignal : Signal;
