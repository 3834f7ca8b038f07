/*
 * Shows a product on a tile and passes taps on to whoever filled it. Initialize stores the
 * callback and the product, then runs SetStaticData and UpdateDynamicData, which derived tiles
 * extend. A tap on any of the buttons ends in OnClicked, which reports it and hands the tile
 * itself to the callback.
 */
namespace Quillmoor.Scripts;

/// <summary>A product's picture and name.</summary>
public abstract class UIBaseSlot : Component
{
    [Authored]
    private Image? _icon;

    [Authored]
    private Label? _nameLbl;

    /// <summary>
    /// Starts as an empty purchase, so that code which runs before SetProduct finds no null.
    /// </summary>
    public APurchase PurchaseData { get; private set; } = new APurchaseIAP();

    protected void SetProduct(APurchase purchase)
    {
        PurchaseData = purchase;
        _nameLbl?.Text = purchase.Title;
        if (_icon != null)
            ShowPicture(_icon, purchase.Model, purchase.Sprite);
    }

    /// <summary>The model, where there is one and the layout has a portrait for it.</summary>
    public static void ShowPicture(Image image, Model? model, Sprite? sprite)
    {
        var portrait = image.Get<Portrait>();
        portrait?.Model = model;
        portrait?.Enabled = model != null;
        if (portrait == null || model == null)
            image.Picture = sprite;
    }
}

/// <summary>A tile of the shop. It shows a product and reports taps; it buys nothing.</summary>
public class UIShopSlotView : UIBaseSlot
{
    /// <summary>
    /// The nullable parts may be missing from a layout; what would be written to them is then
    /// skipped.
    /// </summary>
    [Authored]
    private Image? _bgPicture;

    [Authored]
    private PriceTag? _price;

    [Authored]
    private Label? _description;

    [Authored]
    private SceneObject? _discountLabelPanel;

    [Authored]
    private Label? _multiValueText;

    [GetComponentInChildren(true)]
    private Button[] _buttons;

    private Action<UIShopSlotView>? _onClickCallback;

    [Inject]
    public AnalyticsModel AnalyticsModel { get; set; }

    public bool IsInteractable { get; protected set; } = true;

    /// <summary>Again whenever the shop has changed.</summary>
    public void Initialize(APurchase purchase, Action<UIShopSlotView>? callback)
    {
        _onClickCallback = callback;
        // Must come before the two calls below, which read PurchaseData.
        SetProduct(purchase);
        _bgPicture?.Picture = purchase.BgSprite;
        SetStaticData();
        UpdateDynamicData();
    }

    protected override void OnWake()
    {
        foreach (var button in _buttons)
            Hear(button.Clicked, OnClicked);
    }

    protected virtual void SetStaticData() => _description?.Text = PurchaseData.Description;

    protected virtual void UpdateDynamicData()
    {
        // Show returns the multiple for the discount label. With 3 the panel appears and reads x3;
        // with 1, or without a price tag, it is hidden.
        int times = _price?.Show(PurchaseData) ?? 1;
        _discountLabelPanel?.IsActive = times > 1;
        _multiValueText?.Text = $"x{times}";
    }

    protected virtual void OnClicked()
    {
        // A derived tile can switch taps off, as that of a hired builder does; then neither
        // analytics nor callback run.
        if (!IsInteractable)
            return;
        AnalyticsModel.IapOfferClicked(PurchaseData);
        _onClickCallback?.Invoke(this);
    }
}
