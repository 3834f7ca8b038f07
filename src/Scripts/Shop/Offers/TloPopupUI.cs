/*
 * Shows one timed offer and starts its purchase. TloModel sends what Request packs; on opening,
 * OnEnable fills the slot, passes it Buy as its action and notes the day in TloModel. While open,
 * the popup listens to TloModel.OnChanged, which is raised after purchases and when an offer ends,
 * and hides once Assortment no longer offers the product.
 */
namespace Quillmoor.Scripts;

using Quillmoor.Scripts.UI.WindowAnimations;

public sealed class TloPopupOptions : WindowOptions
{
    public APurchase data { get; init; } = new APurchaseIAP();
}

/// <summary>One timed offer. It closes when that is bought or over.</summary>
[AnalyticsScreen(ScreenType.tlo)]
public sealed class TloPopupUI : BaseAnimatedOptionsWindow<TloPopupOptions>
{
    [Authored]
    private UIShopTloSlot _tloSlot;

    [Inject]
    public TloModel TloModel { get; set; }

    [Inject]
    public LootBoxModel LootBoxModel { get; set; }

    [Inject]
    public ShopManager ShopManager { get; set; }

    [Inject]
    public Assortment Assortment { get; set; }

    public override WindowLayers WindowLayer => WindowLayers.Popup;

    public static OpenWindowRequest Request(APurchase offer, QueueOptions queue) =>
        new()
        {
            Type = typeof(TloPopupUI),
            WindowOptions = new TloPopupOptions { data = offer },
            QueueOptions = queue,
        };

    protected override void OnEnable()
    {
        base.OnEnable();
        var offer = (TypedOptions ?? new()).data;
        _tloSlot.Initialize(offer, _ => Buy(offer));
        // QueueDuePopups marks nothing when it queues, so the day counts only once the popup
        // really opens.
        TloModel.SetShowToday(offer.ID);
        LootBoxModel.SetCurrentOpenSource(LootBoxOpenedOnWindow.None);
        Hear(
            TloModel.OnChanged,
            () =>
            {
                if (!Assortment.IsOffered(offer))
                    Hide();
            }
        );
    }

    private void Buy(APurchase offer)
    {
        // Closes whatever comes of the purchase, since its result is not awaited here.
        Hide();
        ShopManager.TryPurchase(offer);
    }
}
