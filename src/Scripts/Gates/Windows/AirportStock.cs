namespace Quillmoor.Scripts.UI.Gates;

using Quillmoor.Scripts.UI.Utils;

/// <summary>What waits in an airport's store: its goods, how many of how many, and a bar that changes its colour when it is full.</summary>
public sealed class AirportStock : Component
{
    [Authored]
    private Caption _caption;

    [Authored]
    private UIProgressBar _level;

    [Authored]
    private Blend _normal,
        _full;
    private AirportUpgradable? _airport;
    private int _written;

    [Inject]
    public WarehouseModel WarehouseModel { get; set; }

    public void Show(AirportUpgradable airport)
    {
        (_airport, _written) = (airport, -1);
        _caption.Icon = WarehouseModel.GetResourceIconNoShadow(airport.Manufacture.ResourceType);
    }

    protected override void OnLateFrame()
    {
        if (_airport?.Manufacture is not { } store || store.ResourcesGenerated == _written)
            return;
        _written = store.ResourcesGenerated;
        int capacity = Math.Max(1, store.StorageCapacity),
            stored = Math.Clamp(_written, 0, capacity);
        _caption.Text = $"{stored}/{capacity}";
        (_level.Progress, _level.Fill) = ((float)stored / capacity, stored == capacity ? _full : _normal);
    }
}
