/*
 * Thanks the player for a purchase and hands over the goods through a callback. Request packs both
 * into a window request, and OnEnable picks layout, texts and colours by the kind of purchase.
 * GiveGoods clears the callback as it runs it, so whichever of OnEnable, Hide and DisableWindow
 * reaches it first gives the goods and later calls find nothing to do.
 */
namespace Quillmoor.Scripts;

using Quillmoor.Scripts.UI.WindowAnimations;
using static AnalyticsHelper;

public sealed class ShopPurchaseConfirmedOptions : WindowOptions
{
    public APurchase Purchase { get; init; } = new APurchaseIAP();

    /// <summary>Gives the goods, where they have not been given yet.</summary>
    public Action? Callback { get; set; }
}

public enum ThanksStyle
{
    Gems,
    Offer,
    NoAds,
    Battlepass,
    Manager1,
    Manager2,
    Tlo1,
    Tlo2,
}

public sealed class ThanksLook
{
    public Blend Above,
        Below;
}

/// <summary>Thanks for a purchase and shows what it brings.</summary>
[AnalyticsScreen(ScreenType.shopPurchaseConfirm)]
public sealed class ShopPurchaseConfirmedPopUp : BaseAnimatedOptionsWindow<ShopPurchaseConfirmedOptions>
{
    [Authored]
    private Image _icon;

    [Authored]
    private Label _textTitle;

    [Authored]
    private RectTransform _horizontalLayoutGroup,
        _verticalLayoutGroup;

    [Authored]
    private UIShopRewardBaseCell _card,
        _line;

    [Authored]
    private SceneObject _textContinue,
        _textContinueManager,
        _battlepassText;

    /// <summary>
    /// Needs an entry for each style that StyleOf can return, because OnEnable looks it up without
    /// a check. A new style has to be added here as well.
    /// </summary>
    [Authored]
    private Dictionary<ThanksStyle, ThanksLook> _looks;

    [Authored]
    private Box _above,
        _below;

    /// <summary>Covers the stage where the catalogue names a colour.</summary>
    [Authored]
    private Box _plainBackground;

    private ReportedPopup? _reported;

    [Inject]
    public AnalyticsModel AnalyticsModel { get; set; }

    [Inject]
    public ManagersModelIAP ManagersModelIAP { get; set; }

    public override WindowLayers WindowLayer => WindowLayers.Popup;

    public static OpenWindowRequest Request(APurchase purchase, Action? callback) =>
        new()
        {
            Type = typeof(ShopPurchaseConfirmedPopUp),
            QueueOptions = QueueOptions.ForceQueued,
            AnimationOptions = AnimationOptions.Instant,
            WindowOptions = new ShopPurchaseConfirmedOptions { Purchase = purchase, Callback = callback },
        };

    protected override void OnEnable()
    {
        base.OnEnable();
        var purchase = (TypedOptions ?? new()).Purchase;
        // Managers and the removal of ads list their rewards as lines in the vertical group; other
        // purchases show cards in the horizontal one.
        bool isManager = purchase.SectionType == SectionType.Managers,
            isVertical = isManager || purchase is RemoveAdsPurchase;
        _textTitle.Text = isManager ? purchase.Title : LocalizationModel.GetLocale("Shop/THANKS");
        UIBaseSlot.ShowPicture(_icon, purchase.Model, purchase.ConfimedSprite ?? purchase.Sprite);
        (_horizontalLayoutGroup.Object.IsActive, _verticalLayoutGroup.Object.IsActive) = (!isVertical, isVertical);
        // Both groups are filled at each opening, the unused one with an empty list, so neither
        // depends on which layout came before.
        _card.Fill(_horizontalLayoutGroup, isVertical ? [] : purchase.Rewards);
        _line.Fill(_verticalLayoutGroup, isVertical ? purchase.Rewards : []);
        (_textContinue.IsActive, _textContinueManager.IsActive) = (!isManager, isManager);
        _battlepassText.IsActive = purchase is PurchaseBattlepass;
        var look = _looks[StyleOf(purchase)];
        (_above.Fill, _below.Fill) = (look.Above, look.Below);
        ShowBackground(purchase.CustomData.ConfirmBgColor);
        _reported = AnalyticsModel.OpenPopup(ScreenType.shopPurchaseConfirm, PopupTrigerEvent.shop_purchase_dialog);
        // These two get their goods as soon as the popup opens. Other purchases get them when it
        // hides or is disabled.
        if (purchase is RemoveAdsPurchase or PurchaseBattlepass)
            GiveGoods();
    }

    /// <summary>
    /// The first match wins, so the two product types go before the sections. A manager's style
    /// follows its place in ManagersModelIAP.Managers: Manager2 stands at index 1 and gets
    /// ThanksStyle.Manager2, while an ID not in the list gives -1 and falls back to Offer. Timed
    /// offers other than the two named here also use Offer, and what is left takes Gems.
    /// </summary>
    private ThanksStyle StyleOf(APurchase purchase) =>
        purchase switch
        {
            RemoveAdsPurchase => ThanksStyle.NoAds,
            PurchaseBattlepass => ThanksStyle.Battlepass,
            { SectionType: SectionType.Managers } => ManagersModelIAP.Managers.IndexOf(purchase.ID) switch
            {
                0 => ThanksStyle.Manager1,
                1 => ThanksStyle.Manager2,
                _ => ThanksStyle.Offer,
            },
            { SectionType: SectionType.TLO, ID: "TLO-1" } => ThanksStyle.Tlo1,
            { SectionType: SectionType.TLO, ID: "TLO-2" } => ThanksStyle.Tlo2,
            { SectionType: SectionType.TLO } => ThanksStyle.Offer,
            _ => ThanksStyle.Gems,
        };

    /// <summary>Also when another window takes its place. When the game ends instead, the store reports the payment again.</summary>
    public override void DisableWindow()
    {
        GiveGoods();
        base.DisableWindow();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        _reported?.Close();
    }

    public override void Hide()
    {
        // Comes before the base call, so the goods are given before the closing begins. If
        // DisableWindow follows, it finds the callback gone.
        GiveGoods();
        base.Hide();
    }

    private void GiveGoods()
    {
        var callback = TypedOptions?.Callback;
        // Cleared before the call, so a callback that closes this window itself cannot give the
        // goods twice. Without options nothing is assigned and nothing runs.
        TypedOptions?.Callback = null;
        callback?.Invoke();
    }

    private void ShowBackground(string? color)
    {
        // Switched off first, so a purchase with no colour, or with one that cannot be read, does
        // not keep the cover of the last one.
        _plainBackground.Object.IsActive = false;
        if (string.IsNullOrEmpty(color))
            return;
        // Parse runs before either value is assigned, so a colour it rejects leaves the cover off.
        // Catching the exception matters beyond the looks: OnEnable still has to report the popup
        // and, for some purchases, give the goods.
        try
        {
            (_plainBackground.Fill, _plainBackground.Object.IsActive) = (Color.Parse(color), true);
        }
        catch (FormatException)
        {
            Log.Warning($"can't parse color:{color}");
        }
    }
}
