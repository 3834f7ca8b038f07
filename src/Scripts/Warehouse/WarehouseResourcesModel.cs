namespace Quillmoor.Scripts.Models;

using Quillmoor.Scripts.Core.Observer;

/// <summary>What lies in the warehouse. Observers are told of every change.</summary>
public sealed class WarehouseResourcesModel : Observable<WarehouseResourcesModel>
{
    private readonly Dictionary<eWarehouseResourceType, double> _amounts = [];

    public double GetResourceAmount(eWarehouseResourceType resource) => _amounts.GetValueOrDefault(resource);

    public bool CanSpend(eWarehouseResourceType resource, double amount) =>
        resource == eWarehouseResourceType.None || GetResourceAmount(resource) - amount >= 0;

    /// <param name="amount">Below 0 it is taken out, as far as there is any.</param>
    public void AddResource(eWarehouseResourceType resource, double amount)
    {
        _amounts[resource] = Math.Max(0, GetResourceAmount(resource) + amount);
        SetChanged();
    }
}
