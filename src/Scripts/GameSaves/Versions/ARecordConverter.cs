namespace Quillmoor.Scripts.Services.VersionedSaveService.MigrationAdapters;

using Newtonsoft.Json;

/// <summary>A converter that changes the loaded record and leaves the save's text as it is.</summary>
public abstract class ARecordConverter<T>(string key, Version version) : ADataConverter<T>
{
    public override string Key => key;
    public override Version Version => version;

    public sealed override string Convert(string jsonData, T defaultData)
    {
        Mend(defaultData);
        return jsonData;
    }

    protected abstract void Mend(T record);

    /// <summary>What is upgraded gets its models only after the conversions.</summary>
    protected TUpgradable? Injected<TUpgradable>(TUpgradable? upgradable)
        where TUpgradable : class
    {
        if (upgradable != null)
            InjectionBinder.Inject(upgradable);
        return upgradable;
    }

    /// <summary>Nothing that is being built waits longer than it would if it began today.</summary>
    protected static void CutTimer(UpgradableSaveData record, UpgradableData bound)
    {
        if (record.PurchaseType is ePurchaseType.Purchased or ePurchaseType.Building)
            record.CurrentTimeBuilding = MathF.Min(
                record.CurrentTimeBuilding,
                MathF.Max(record.PurchaseType == ePurchaseType.Purchased ? bound.UpgradeTime : bound.TimeBuilding, LeastTime)
            );
    }

    /// <summary>Seconds: a timer at 0 would never be told that it has run out.</summary>
    protected const float LeastTime = 0.1f;

    protected static void Open(UpgradableSaveData record)
    {
        (record.PurchaseType, record.UpgradeState, record.CurrentRank) = (ePurchaseType.Purchased, eUpgradeState.Finished, 1);
        (record.SkipResources, record.CurrentTimeBuilding) = (false, 0);
    }
}

/// <summary>Version 1.18 gave new names to the passengers' counters, so a running boarding is read from the old text.</summary>
public abstract class ABoardingConverter<T, TOld>(string key) : ADataConverter<T>
{
    public override string Key => key;
    public override Version Version => Constants.Migration.BETA_2_9;

    public sealed override string Convert(string jsonData, T defaultData)
    {
        var old = JsonConvert.DeserializeObject<FullSaveData<TOld>>(jsonData)!;
        Mend(defaultData, old.Save!);
        return JsonConvert.SerializeObject(
            new FullSaveData<T>
            {
                BuildVersionData = old.BuildVersionData,
                SaveVersion = old.SaveVersion,
                Save = defaultData,
            }
        );
    }

    protected abstract void Mend(T record, TOld old);

    /// <param name="place">Bound to the record.</param>
    /// <param name="wholeTime">Seconds for so many passengers.</param>
    /// <param name="walk">Seconds before the first of them.</param>
    protected void Resume(BoardingPlace place, BoardingPlaceSaveData record, OldCounters old, Func<int, float> wholeTime, float walk = 0)
    {
        InjectionBinder.Inject(place);
        place.CalculateStartProperties();
        (record.TotalToServeNumber, record.CurrentServedNumber) = (old.TotalPassengersNumber, old.ServedPassengersNumber);
        record.LeftServeTime = record.TotalServeTime = wholeTime(record.TotalToServeNumber);
        if (record.CurrentServedNumber != 0)
            record.LeftServeTime -= walk + place.GetCurrentBoardingTimeAdvantage() * record.CurrentServedNumber;
    }
}

/// <summary>As version 1.17 wrote them.</summary>
public class OldCounters
{
    public int ServedPassengersNumber;
    public int TotalPassengersNumber;
}
