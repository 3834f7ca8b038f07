namespace Quillmoor.Scripts;

/// <summary>What floats over the world is shown (true) or hidden, as for a clean picture.</summary>
public sealed class ObjectActiveStateSignal : Signal<bool>;

/// <summary>The player has sped up somebody who uses a facility of this kind.</summary>
public sealed class OnPlaneFacilityBoostSignal : Signal<eFacilityType>;

/// <summary>The booster of a gate was switched on or off.</summary>
public sealed class OnGateBoosterSignal : Signal<int, bool>;

/// <summary>The roof of the shown airplane has closed over the cabin (true) or opened.</summary>
public sealed class AirplaneCapEnabledSignal : Signal<bool>;

/// <summary>The progress view that a tutorial points at was pressed.</summary>
public sealed class PressOnLoadingViewSignal : Signal;

/// <summary>The steward that a tutorial waits for has begun to serve.</summary>
public sealed class StewardOnServicePosition : Signal;

/// <summary>The shown airplane stands complete, with its seats.</summary>
public sealed class OnAirplaneLoaded : Signal;
