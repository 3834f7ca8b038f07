/*
 * Keeps the amount of each resource in stock and answers what can be spent, what fits and how much
 * a table's demand is worth. The list is empty until InitResourcesData fills it, and amounts read
 * as 0 until then. Capacity and multipliers are asked from WarehouseModel, which in turn uses this
 * model to price ranks. Adding and spending follow one path: change the entry, save, raise the
 * event with the amount, then mark the model as changed.
 */
namespace Quillmoor.Scripts.Models;

using Quillmoor.Scripts.Core.Extensions;

/// <summary>The stock of one resource.</summary>
public sealed class WarehouseResource(double amount, eWarehouseResourceType type)
{
    public double Amount { get; private set; } = amount;

    public eWarehouseResourceType Type { get; } = type;

    /// <summary>
    /// Has no upper limit, so the stock may exceed the store's capacity.
    /// </summary>
    public void AddResource(double value) => Amount += value;

    /// <summary>
    /// Stops at zero: spending 50 from a stock of 30 leaves 0.
    /// </summary>
    public void SpendResource(double value) => Amount = Math.Max(0, Amount - value);
}

/// <summary>What lies in the warehouse; nothing until cargo begins. Every change is told and saved.</summary>
public sealed class WarehouseResourcesModel
    : AObservableSavable<WarehouseResourcesModel, WarehouseResourcesModel.WarehouseResources>,
        IModel
{
    public sealed class WarehouseResources
    {
        public const string SaveKeyConst = "WarehouseResources";

        public List<WarehouseResource> Resources = [];
    }

    public readonly GameEvent<eWarehouseResourceType, double> OnResourceAdded = new();
    /// <summary>
    /// Carries the amount asked for, which is more than was taken when the stock fell short.
    /// </summary>
    public readonly GameEvent<eWarehouseResourceType, double> OnResourceSpended = new();

    /// <summary>All that was brought, also what found no room.</summary>
    public readonly GameEvent<eWarehouseResourceType, double> OnResourceMission = new();

    /// <summary>
    /// The two models refer to each other, so neither can count on the other being ready while it
    /// is being set up.
    /// </summary>
    [Inject]
    public WarehouseModel WarehouseModel { get; set; }

    [Inject]
    public AnalyticsModel AnalyticsModel { get; set; }

    public override string SaveKey => WarehouseResources.SaveKeyConst;

    public void InitSaves() => InitializeSaves();

    /// <summary>The stock that cargo begins with.</summary>
    public void InitResourcesData()
    {
        // A second call discards the present stock and puts the starting amounts back.
        SaveModel.Resources.Clear();
        foreach (var type in Enum.GetValues<eWarehouseResourceType>().Where(type => type != eWarehouseResourceType.None))
        {
            // A resource without a store still gets an entry, with 0 in it.
            int amount = WarehouseModel.GetWarehouseItems(type)?.StartValue ?? 0;
            SaveModel.Resources.Add(new(amount, type));
            // The starting balance is reported when MarkInitialBalance agrees for this type; the
            // stock is set either way.
            if (AnalyticsHelper.MarkInitialBalance(type))
                AnalyticsModel.GetCurrency(AnalyticsHelper.EventName.initial_balance, CurrencyType.Resource, amount, resourceType: type);
        }
        SaveData();
        SetChanged();
    }

    /// <summary>
    /// Null for None and for anything asked before the stock was set up.
    /// </summary>
    public WarehouseResource? GetResourceByType(eWarehouseResourceType type)
    {
        foreach (var resource in SaveModel.Resources)
            if (resource.Type == type)
                return resource;
        return null;
    }

    public double GetResourceAmount(eWarehouseResourceType type) => GetResourceByType(type)?.Amount ?? 0;

    /// <summary>
    /// None stands for no demand and can be paid whatever the amount. Spending exactly the whole
    /// stock is allowed. Ask here first where a partial payment won't do, since SpendResource takes
    /// what there is.
    /// </summary>
    public bool CanSpend(eWarehouseResourceType type, double amount) =>
        type == eWarehouseResourceType.None || GetResourceAmount(type) - amount >= 0;

    /// <summary>The part of it that finds room.</summary>
    public double CheckCapacity(eWarehouseResourceType type, double amount) =>
        Math.Min(amount, Math.Max(0, WarehouseModel.GetResourceCapacity(type) - GetResourceAmount(type)));

    /// <summary>
    /// A stock of 120 in room for 100 is full too. So is a resource without a store, whose capacity
    /// and stock are both 0.
    /// </summary>
    public bool IsWarehouseFull(eWarehouseResourceType type) => WarehouseModel.GetResourceCapacity(type) <= GetResourceAmount(type);

    public bool HasAnyResourceFullCapacity() => SaveModel.Resources.Exists(resource => IsWarehouseFull(resource.Type));

    /// <summary>
    /// Falls back to 1, so that AmountWorth keeps the table's number. With a multiplier of 2.5, a
    /// demand of 40 becomes 100.
    /// </summary>
    public float GetResourceMultiplier(eWarehouseResourceType type) => WarehouseModel.GetWarehouseItems(type)?.Multiplier ?? 1;

    /// <summary>How many of a resource make up what a table asks for.</summary>
    public (eWarehouseResourceType Type, int Amount) AmountWorth(eWarehouseResourceType type, float worth) =>
        (type, type == eWarehouseResourceType.None ? 0 : (GetResourceMultiplier(type) * worth).Round());

    /// <summary>Knows no limit: deliveries go through <see cref="AddResourceSignal"/>.</summary>
    public void AddResource(eWarehouseResourceType type, double amount)
    {
        // Written as a negation so that NaN is refused together with zero and negative amounts.
        if (type == eWarehouseResourceType.None || !(amount > 0))
            return;
        GetResourceByType(type)?.AddResource(amount);
        SaveData();
        OnResourceAdded.Raise(type, amount);
        SetChanged();
    }

    /// <summary>Takes it, or all that there is.</summary>
    public void SpendResource(eWarehouseResourceType type, double amount)
    {
        if (type == eWarehouseResourceType.None)
            return;
        GetResourceByType(type)?.SpendResource(amount);
        SaveData();
        OnResourceSpended.Raise(type, amount);
        SetChanged();
    }

    /// <summary>
    /// Touches no stock and saves nothing; it merely passes the amount on to listeners.
    /// </summary>
    public void TriggerResourceForMissions(eWarehouseResourceType type, double amount) => OnResourceMission.Raise(type, amount);
}
