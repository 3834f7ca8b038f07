namespace Quillmoor.Scripts;

/// <summary>Opens a suitcase. Whoever sends it has seen to its price and limits.</summary>
public sealed class OpenLootBoxSignal : Signal<OpenLootBoxCommand.Options>;

/// <summary>Gives cards without a suitcase.</summary>
public sealed class OpenCardRewardsSignal : Signal<OpenCardRewardsOptions>;

/// <summary>A suitcase has been opened.</summary>
public sealed class OnOpenLootBoxSignal : Signal;

/// <summary>A suitcase's record is new or has changed: reminders follow its timer.</summary>
public sealed class LootBoxStatusUpdateSignal : Signal<ChestInfo, LootBoxStatusUpdateType>;

public enum LootBoxStatusUpdateType
{
    LootBoxInit,
    LootBoxUpdate,
}
