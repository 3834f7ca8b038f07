namespace Quillmoor.Scripts;

/// <summary>One block of the shop, with a tile for each product that is offered. Without any it is away.</summary>
public abstract class AShopSection : Component
{
    [Authored]
    private RectTransform _content;

    [Authored]
    private UIShopSlotView _template;

    /// <summary>By the product's id in the catalogue. Tiles are made once and then only switched.</summary>
    private readonly Dictionary<string, UIShopSlotView> _slots = [];
    private Func<UIShopSlotView, bool>? _buy;

    [Inject]
    public Assortment Assortment { get; set; }

    [Inject]
    public OpenWindowSignal OpenWindowSignal { get; set; }

    public abstract SectionType Type { get; }

    /// <summary>The popup that shows a product before it is bought; none, and a tap buys.</summary>
    protected virtual Type? Preview => null;

    /// <param name="buy">What the window does with a tile that the player wants.</param>
    public virtual void Initialize(Func<UIShopSlotView, bool> buy)
    {
        _buy = buy;
        var products = Products();
        Object.IsActive = products.Count > 0;
        foreach (var (id, slot) in _slots)
            slot.Object.IsActive = products.Exists(product => product.CustomData.Id == id);
        for (int i = 0; i < products.Count; i++)
        {
            var slot = SlotOf(products[i]);
            slot.Transform.SiblingIndex = i;
            slot.Initialize(products[i], OnItemSelected);
        }
    }

    /// <summary>Its products have changed while the shop is open.</summary>
    protected void Refresh()
    {
        if (_buy != null)
            Initialize(_buy);
    }

    /// <summary>The shop was opened for one of its products.</summary>
    public virtual void AutoUse(ShopAutouseData item) { }

    public RectTransform? GetItemTransform(string? id) =>
        _slots.Values.FirstOrDefault(slot => slot.Object.IsActive && slot.PurchaseData.ID == id)?.Transform as RectTransform;

    protected virtual List<APurchase> Products() => Assortment.Offered(Type);

    protected virtual UIShopSlotView TemplateOf(APurchase product) => _template;

    protected bool Buy(UIShopSlotView slot) => _buy?.Invoke(slot) == true;

    protected virtual void OnItemSelected(UIShopSlotView slot)
    {
        if (Preview == null)
            Buy(slot);
        else
            OpenWindowSignal.Dispatch(
                new()
                {
                    Type = Preview,
                    WindowOptions = new PreviewPopUpOptions { Purchase = slot.PurchaseData, OnBuy = () => Buy(slot) },
                    QueueOptions = QueueOptions.Queued, // behind a popup that has just come by itself
                }
            );
    }

    private UIShopSlotView SlotOf(APurchase product)
    {
        string id = product.CustomData.Id!;
        if (!_slots.TryGetValue(id, out var slot))
        {
            slot = _slots[id] = TemplateOf(product).Copy(_content);
            slot.Object.Name = id.Replace(" ", "");
        }
        return slot;
    }
}
