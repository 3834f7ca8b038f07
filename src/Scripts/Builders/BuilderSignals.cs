namespace Quillmoor.Scripts;

/// <summary>Finishes a construction that is ready, or one that is not for gems.</summary>
public sealed class FinishConstructionSignal : Signal<FinishConstructionArgs>;

public sealed class FinishedConstructionSignal : Signal<IBuilderUser>;

/// <summary>Gems were paid for not waiting.</summary>
public sealed class SkipByHardCurrencySignal : Signal;

/// <summary>A wait was cut short by a video.</summary>
public sealed class SkipByRvSignal : Signal;

public sealed class OpenBuildersListSignal : Signal<BuildersListArgs>;

public sealed class FacilityBuildStartedSignal : Signal<FacilityData>;

/// <summary>With whether the rest of its time was skipped.</summary>
public sealed class FacilityBuildFinishedSignal : Signal<FacilityData, bool>;
