namespace Quillmoor.Scripts;

using Quillmoor.Scripts.Common;

/// <summary>Gems for real money, with a note on the bonus until the first pack was bought.</summary>
public sealed class UIShopGemsSection : AShopSection
{
    [Authored]
    private SceneObject _note;

    public override SectionType Type => SectionType.Gems;

    public override void Initialize(Func<UIShopSlotView, bool> buy)
    {
        base.Initialize(buy);
        _note.IsActive = !Assortment.StoreModel.IsGemPurchased();
    }
}

/// <summary>Beside its name stands how many tokens the player has: the shop hides the balance.</summary>
public sealed class UIShopTokensSection : AShopSection
{
    [Authored]
    private Caption _balance;

    [Inject]
    public PlayerMoneyModel PlayerMoneyModel { get; set; }

    public override SectionType Type => SectionType.Tokens;
    protected override Type Preview => typeof(TokenPreviewPopUp);

    protected override void OnEnable()
    {
        Hear(PlayerMoneyModel.OnCurrencyValueChanged, (_, _) => ShowBalance());
        ShowBalance();
    }

    private void ShowBalance() => _balance.Text = PlayerMoneyModel.GetCurrencyAmount(CurrencyType.Token).ToIdleFormat(2, 1);
}

public sealed class UIShopCashSection : AShopSection
{
    public override SectionType Type => SectionType.Cash;
    protected override Type Preview => typeof(CashPreviewPopUp);

    protected override List<APurchase> Products() => base.Products().FindAll(pack => pack.Rewards.Count > 0);
}

public sealed class UIShopMaterialsSection : AShopSection
{
    public override SectionType Type => SectionType.Materials;
    protected override Type Preview => typeof(MaterialsPreviewPopUp);
}

public sealed class UIShopBuildersSection : AShopSection
{
    public override SectionType Type => SectionType.Builders;
    protected override Type Preview => typeof(BuilderPreviewPopUp);
}

/// <summary>The timed offers that are running.</summary>
public sealed class UIShopTloSection : AShopSection
{
    public override SectionType Type => SectionType.TLO;
}

/// <summary>Banners for what is bought once. Nothing flies from them, so a popup says what the player has now.</summary>
public abstract class AShopBannersSection : AShopSection
{
    protected override void OnItemSelected(UIShopSlotView slot)
    {
        if (Buy(slot) && slot.PurchaseData.Payment?.PurchaseType == PurchaseType.Exchange && !Assortment.IsOffered(slot.PurchaseData))
            OpenWindowSignal.Dispatch(ShopPurchaseConfirmedPopUp.Request(slot.PurchaseData, null));
    }
}

public sealed class UIShopManagersSection : AShopBannersSection
{
    public override SectionType Type => SectionType.Managers;
}

public sealed class UIShopOffersSection : AShopBannersSection
{
    [Authored]
    private UIShopSlotView _noAdsSlot,
        _battlepassSlot;

    public override SectionType Type => SectionType.Offers;

    protected override UIShopSlotView TemplateOf(APurchase product) =>
        product.ID == ShopConfig.NoAdsID ? _noAdsSlot
        : product is PurchaseBattlepass ? _battlepassSlot
        : base.TemplateOf(product);
}
