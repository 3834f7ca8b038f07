namespace Quillmoor.Scripts;

// Each scene has a context of its own, which ends with it. None binds anything: what stands in a scene gets what the
// whole game shares.

public sealed class HeadquarterRoot : ContextView
{
    protected override void OnWake() => _ = new HeadquarterContext(this);
}

public sealed class HeadquarterContext(HeadquarterRoot root) : Context(root);

public sealed class GlobalMapRoot : ContextView
{
    protected override void OnWake() => _ = new GlobalMapContext(this);
}

public sealed class GlobalMapContext(GlobalMapRoot root) : Context(root);

public sealed class TakeOffRoot : ContextView
{
    protected override void OnWake() => _ = new TakeOffContext(this);
}

public sealed class TakeOffContext(TakeOffRoot root) : Context(root);

public sealed class FlightPhaseRoot : ContextView
{
    protected override void OnWake() => _ = new FlightPhaseContext(this);
}

public sealed class FlightPhaseContext(FlightPhaseRoot root) : Context(root);

/// <summary>Of the landing.</summary>
public sealed class TakeInRoot : ContextView
{
    protected override void OnWake() => _ = new TakeInContext(this);
}

public sealed class TakeInContext(TakeInRoot root) : Context(root);

public sealed class MaintenanceRoot : ContextView
{
    protected override void OnWake() => _ = new MaintenanceContext(this);
}

public sealed class MaintenanceContext(MaintenanceRoot root) : Context(root);
