namespace Quillmoor.Scripts;

/// <summary>The player has earned a suitcase.</summary>
public sealed class OpenLootBoxSignal : Signal<OpenLootBoxOptions>;

public sealed record OpenLootBoxOptions(int ChestId, AnalyticsHelper.EventName Source, string SourceId);
