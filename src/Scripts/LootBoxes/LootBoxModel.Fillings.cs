namespace Quillmoor.Scripts;

// What a suitcase holds is decided ahead: each walks through sequences of fillings. First comes its start sequence, then
// what was queued, both in order; after that, sequences are drawn from its bag and shuffled.
public sealed partial class LootBoxModel
{
    private const int MostDraws = 100;

    public ChestInfo GetSave(int chestId) => SaveModel.Chests.GetValueOrDefault(chestId) ?? GenerateSave(chestId);

    /// <summary>A fresh start for that suitcase.</summary>
    public ChestInfo GenerateSave(int chestId)
    {
        var first = StepsOf(chestId)[0];
        var saved = new ChestInfo
        {
            ChestID = chestId,
            HasStartSequence = first.HasStartSequence,
            DelayedByTimer = first.Source == eLootBoxSources.Timer,
        };
        if (saved.DelayedByTimer && first.Type != eLootBoxTypes.Free)
            saved.CanUnlockTime = TimeManager.CurrentTimeStamp + (long)first.Price;
        if (first.HasStartSequence)
            Take(saved, first.StartSequenceID);
        else
            DrawFromBag(saved);
        SaveModel.Chests[chestId] = saved;
        LootBoxStatusUpdateSignal.Dispatch(saved, LootBoxStatusUpdateType.LootBoxUpdate);
        SaveData();
        return saved;
    }

    private void Take(ChestInfo saved, int sequenceId)
    {
        saved.CurrentSequence = sequenceId;
        saved.OriginalVariations = [.. VariationsOf(sequenceId)];
        saved.CurrentVariations = [.. saved.OriginalVariations];
    }

    private List<int> VariationsOf(int sequenceId) => _config.LootBoxSequences.GetValueOrDefault(sequenceId) ?? [];

    private void DrawFromBag(ChestInfo saved)
    {
        Take(saved, StepsOf(saved.ChestID)[0].BagSequenceIDs is { Count: > 0 } bag ? Game.Current.Chance.Of(bag) : -1);
        Game.Current.Chance.Shuffle(saved.CurrentVariations);
    }

    private void TakeNextSequence(ChestInfo saved)
    {
        saved.FinishedStartSequence = true;
        if (saved.QueueSequence is [.., var queued])
        {
            saved.QueueSequence.RemoveAt(saved.QueueSequence.Count - 1);
            Take(saved, queued);
        }
        else
            DrawFromBag(saved);
    }

    /// <summary>Cargo has opened: its sequence comes next, or right after the start sequence.</summary>
    public void SetCargoSequence(int chestId)
    {
        var (saved, sequenceId) = (GetSave(chestId), GetChestData(chestId).CargoSequenceID);
        if (saved.IsStartSequenceFinished)
            Take(saved, sequenceId);
        else
            saved.QueueSequence.Insert(0, sequenceId);
        SaveData();
    }

    /// <summary>A suitcase whose sequence the table has changed begins anew, and one that it has lost is forgotten.</summary>
    public void CheckVariationsUpdates()
    {
        foreach (var (id, saved) in SaveModel.Chests.ToArray())
        {
            if (StepsOf(id).Count == 0)
                SaveModel.Chests.Remove(id);
            else if (!VariationsOf(saved.CurrentSequence).SequenceEqual(saved.OriginalVariations))
                GenerateSave(id);
        }
    }

    // ---- opening

    /// <summary>The next filling. Fillings that the table has lost are passed over, so that nobody pays for an empty suitcase.</summary>
    public List<VariationSlot> GetChestVariationSlots(int chestId)
    {
        var saved = GetSave(chestId);
        for (int draws = 0; draws < MostDraws; draws++)
        {
            saved.CurrentVariations.RemoveAll(id => !_config.LootBoxVariations.ContainsKey(id));
            if (saved.CurrentVariations is [var next, ..])
                return GetSlotsByVariationID(next);
            TakeNextSequence(saved);
        }
        return [];
    }

    public List<VariationSlot> GetSlotsByVariationID(int variationId) =>
        [.. _config.LootBoxVariations.GetValueOrDefault(variationId) ?? []];

    /// <summary>All the cards that the first cargo airplane needs.</summary>
    public List<VariationSlot> GetChestSlotsForCargoFeatureTutorial()
    {
        const eAirplaneType Freighter = eAirplaneType.Airplane100;
        var cards = new SlotRewardCard(
            eRarityType.Common,
            FleetModel.GetNeededUnlockCards(Freighter),
            eLootBoxRandomTypes.ContentList,
            Freighter
        );
        return [new(eLootBoxRewardType.AirplaneCards, cards, new(eResourceType.Undefined, CurrencyType.Null, new()))];
    }

    /// <summary>Moves on to the next filling, and saves it together with all that was paid and given.</summary>
    public void OpenChestAndUpdateSave(int chestId)
    {
        var (saved, step) = (GetSave(chestId), GetChestData(chestId));
        saved.LimitedIndex++;
        if (saved.CurrentVariations.Count > 0)
            saved.CurrentVariations.RemoveAt(0);
        if (saved.CurrentVariations.Count == 0)
            TakeNextSequence(saved);
        saved.IsRewardedWatched |= step.Source == eLootBoxSources.RewardVideo;
        if (step.Source == eLootBoxSources.Timer)
            RestartTimer(saved, step);
        SaveModel.TotalOpenedLootBoxes++;
        SavesManager.SaveAllData();
        SetChanged();
        OnOpenLootBoxSignal.Dispatch();
        LootBoxStatusUpdateSignal.Dispatch(saved, LootBoxStatusUpdateType.LootBoxUpdate);
    }

    private void RestartTimer(ChestInfo saved, LootBoxChest step)
    {
        saved.CanUnlockTime = TimeManager.CurrentTimeStamp + (long)step.Price;
        foreach (int id in VideoChestIds)
            GetSave(id).IsRewardedWatched = false;
    }

    /// <summary>Each second: a wait that began while the clock was ahead is no longer than any other.</summary>
    private void LimitWaits()
    {
        foreach (var (id, saved) in SaveModel.Chests)
        {
            if (StepsOf(id) is not [{ Source: eLootBoxSources.Timer, Price: var wait }, ..])
                continue;
            long latest = TimeManager.CurrentTimeStamp + (long)wait;
            if (saved.CanUnlockTime <= latest)
                continue;
            saved.CanUnlockTime = latest;
            SaveData();
            SetChanged();
            LootBoxStatusUpdateSignal.Dispatch(saved, LootBoxStatusUpdateType.LootBoxUpdate);
            return;
        }
    }
}
