/*
 * Lets a tester change and watch the saved state of the suitcases from the cheat page. The actions
 * write to the entries that ChestList gives and then call SetChanged, so that observers of the
 * model redraw. The rows are built by ChestMessage, and Begin starts a tick each second that
 * reaches their listeners through _onChestUpdated.
 */
namespace Quillmoor.Scripts.UI.Gameplay;

using static CheatMethodTypes;
using static CheatPages;

/// <summary>The page "Loot Boxes": skips their timers, draws them anew, and tells where each stands.</summary>
[CheatClass("Loot Boxes"), CheatContext(GameplayContextKey)]
public sealed class LootBoxCheatService
{
    private const string Group = "lootboxes",
        Title = "LootBox Actions";

    private readonly GameEvent _onChestUpdated = new();

    [Inject]
    public LootBoxModel LootBoxModel { get; set; }

    [Inject]
    public CoroutineModel CoroutineModel { get; set; }

    [PostConstruct]
    public void Begin() => CoroutineModel.StartCoroutine(EverySecond(_onChestUpdated.Raise));

    [CheatGroup(Group, Title), CheatMethod("lootbox_skip_timer", "Skip Chest Timer", Operation)]
    public void SkipTimer()
    {
        // Only suitcases that come by timer are touched; their unlock time becomes now.
        foreach (var saved in ChestList().Where(saved => LootBoxModel.GetChestData(saved.ChestID).Source == eLootBoxSources.Timer))
            saved.CanUnlockTime = TimeManager.CurrentTimeStamp;
        LootBoxModel.SetChanged();
    }

    [CheatGroup(Group, Title), CheatMethod("lootbox_regen", "Regenerate Chest Saves", Operation)]
    public void RegenerateSaves()
    {
        foreach (var saved in ChestList())
        {
            // Keeps at most the first variation before the opening, and an empty list stays empty.
            saved.CurrentVariations = [.. saved.CurrentVariations.Take(1)];
            LootBoxModel.OpenChestAndUpdateSave(saved.ChestID);
            // Set after the opening, so it ends at 0 whatever the opening wrote.
            saved.LimitedIndex = 0;
        }
        LootBoxModel.SetChanged();
    }

    [CheatGroup(Group, Title), CheatMethod("lootbox_update", "Reset Chest Daily Indexes", Operation)]
    public void ResetDayliIndexes() => LootBoxModel.ResetDailyIndexes();

    /// <summary>
    /// Leaves out saves whose suitcase has no steps. FindAll makes a new list of the same entries,
    /// so the actions change the entries themselves, and a change to the model's list doesn't
    /// disturb their loops.
    /// </summary>
    [CheatGroup(Group, Title), CheatMethod("chests_list", "", Enumerator), CheatDependencies("chest_message")]
    public List<ChestInfo> ChestList() => LootBoxModel.GetSaves().FindAll(saved => LootBoxModel.StepsOf(saved.ChestID).Count > 0);

    [
        CheatGroup(Group, Title),
        CheatMethod("chest_message", "{0}", Message),
        LinkedCheat,
        HideCheatView,
        CheatDependencies("chest_listener")
    ]
    public CheatMessageData ChestMessage(ChestInfo info)
    {
        var chest = LootBoxModel.GetChestData(info.ChestID);
        // The last element of the queue is shown as the next one; with an empty or null queue that
        // part of the row is left out.
        string next = info.QueueSequence is [.., var last] ? $", next: {last}" : "";
        return Info(
            $"<color=#FAFF00>{chest.Name} [{chest.Source} = {chest.Price}]\r\n"
                + $"Sequence: {info.CurrentSequence}{next}, vars: [{string.Join(',', info.CurrentVariations)}]\r\n"
                + $"Orig. vars: {string.Join(',', info.OriginalVariations)}\r\n"
                + $"Today Chest №: {info.LimitedIndex}, next variation: {info.CurrentVariations.FirstOrDefault()}</color>"
        );
    }

    /// <summary>
    /// The page passes subscribe as true to join the tick and false to leave it, with the same
    /// callback.
    /// </summary>
    [CheatGroup(Group, Title), CheatMethod("chest_listener", "", Listener), LinkedCheat]
    public void ChestUpdateListener(ChestInfo info, Action callback, bool subscribe) => _onChestUpdated.Listen(callback, subscribe);

    [CheatGroup(Group, Title), CheatMethod("chest_info_message", "Chests List Info", Message)]
    public CheatMessageData ChestInfoMessage() =>
        Warning("<color=black>If chest List is empty - open Shop window and restart application</color>");
}
