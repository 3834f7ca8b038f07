/*
 * Lists the stores of the warehouse, with stock, capacity, rank and upgrade buttons for each. The
 * window makes one row per store whenever it is enabled and destroys them all when it is disabled.
 * Each row gets its store once through SetData and from then on rewrites its numbers when the
 * store is upgraded or the stock model changes.
 */
namespace Quillmoor.Scripts;

using Quillmoor.Scripts.Common;
using Quillmoor.Scripts.Core.Extensions;
using Quillmoor.Scripts.Core.Observer;
using Quillmoor.Scripts.UI;
using Quillmoor.Scripts.UI.Utils;
using Quillmoor.Scripts.UI.WindowAnimations;
using static AnalyticsHelper;

/// <summary>What lies in the warehouse, a row for each kind of goods.</summary>
[AnalyticsScreen(ScreenType.warehouse_tab)]
public sealed class WarehouseWindow : BaseAnimatedWindow
{
    [Authored]
    private WarehouseResourceItem _itemPrefab;

    [Authored]
    private RectTransform _root;

    private readonly List<WarehouseResourceItem> _resourceItems = [];

    [Inject]
    public IdleCameraController IdleCameraController { get; set; }

    [Inject]
    public WarehouseModel WarehouseModel { get; set; }

    [Inject]
    public AirplaneNavigationSignal AirplaneNavigationSignal { get; set; }

    public override WindowLayers WindowLayer => WindowLayers.Gameplay;

    protected override void OnEnable()
    {
        base.OnEnable();
        // WayBack is called now, on opening; what it returns is kept and run at the end.
        AtEnd(IdleCameraController.WayBack());
        // Switched off here and on again in OnDisable. The two calls belong together, or airplane
        // navigation stays off after closing.
        AirplaneNavigationSignal.Dispatch(false);
        foreach (var item in WarehouseModel.GetWarehouseItemsList())
        {
            _resourceItems.Add(_itemPrefab.Copy(_root));
            _resourceItems[^1].SetData(item);
        }
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        AirplaneNavigationSignal.Dispatch(true);
        foreach (var row in _resourceItems)
        {
            // Hides the row at once, without relying on when Destroy takes effect.
            row.Object.IsActive = false;
            row.Object.Destroy();
        }
        // OnEnable appends to this list, so destroyed rows must not be left in it for the next
        // opening.
        _resourceItems.Clear();
    }
}

/// <summary>The store of one kind of goods: how full it is, and room for more.</summary>
public sealed class WarehouseResourceItem : Component, IItemDataSource, IObserver<WarehouseResourcesModel>
{
    [Authored]
    private Image _iconImage;

    [Authored]
    private Label _typeText,
        _rankText,
        _amountText,
        _currentCapacityText,
        _nextCapacityText;

    [Authored]
    private UIProgressBar _capacitySlider;

    /// <summary>All that says that it is full.</summary>
    [Authored]
    private List<SceneObject> _fullSigns = [];

    [Authored]
    private WarehouseButtonsBlock _buttons;

    /// <summary>
    /// Null until SetData has run; UpdateDynamicData and GetAnalyticData both need it.
    /// </summary>
    private WarehouseItemUpgradable _itemData = null!;

    [Inject]
    public WarehouseResourcesModel WarehouseResourcesModel { get; set; }

    public void SetData(WarehouseItemUpgradable item)
    {
        // Set first, because the callbacks registered below read it.
        _itemData = item;
        _typeText.Text = item.ResourceType.GetLocale().FirstCharToUpper();
        _iconImage.Picture = item.IconNoShadow;
        _buttons.Init(item, this);
        Hear(item.OnUpgraded, _ => UpdateDynamicData());
        this.Observe(WarehouseResourcesModel);
    }

    public void OnObjectChanged(WarehouseResourcesModel model) => UpdateDynamicData();

    public void UpdateDynamicData()
    {
        double stock = WarehouseResourcesModel.GetResourceAmount(_itemData.ResourceType);
        int capacity = _itemData.CurrentCapacity;
        // 50 of 200 gives 0.25. Cheats and deliveries that ignore the threshold can store more
        // than fits, so the value may pass 1.
        _capacitySlider.Progress = (float)(stock / capacity);
        // Exactly at capacity already counts as full; the text colour below uses the same limit.
        _fullSigns.ForEach(sign => sign.IsActive = stock >= capacity);
        _amountText.Text = $"{stock.ToIdleFormat(2, 1)}/{capacity.ToIdleFormat(2, 1)}";
        _amountText.Color = Color.Parse(stock >= capacity ? "coralText" : "navy");
        _rankText.Text = LocalizationModel.GetLocale("Warehouse/UIKEY_WAREHOUSE_WND_ITEM_RANK", _itemData.CurrentRank);
        _currentCapacityText.Text = capacity.ToIdleFormat(2, 1);
        // The capacity after the next step, shown beside the present one.
        _nextCapacityText.Text = _itemData.GetNextCapacity().ToIdleFormat(2, 1);
    }

    /// <summary>
    /// The id is the number of the enum value, so reordering the enum would change what is
    /// reported.
    /// </summary>
    public void GetAnalyticData(out ItemCategory category, out ItemType type, out (ItemName Name, int? Id) item) =>
        (category, type, item) = (ItemCategory.warehouse, ItemType.upgrade, (ItemName.warehouse, (int)_itemData.ResourceType));
}
