/*
 * Draws the rewards of a product as a row of cells, each with an icon and a text. Fill is called
 * on a template cell: it copies the template until the list is long enough, then calls Initialize
 * on each cell in use. Initialize is virtual and builds its text through TextOf, so the derived
 * cells change the wording or add a column while icons, amounts and names come from the shared
 * helpers of the base.
 */
namespace Quillmoor.Scripts;

using static LocalizationModel;

/// <summary>One reward of a product: its icon, and how much of it.</summary>
public class UIShopRewardBaseCell : Component
{
    [Authored]
    private Image _icon;

    [Authored]
    private Label _label;

    [Inject]
    public StoreModel StoreModel { get; set; }

    [Inject]
    public ConfigsHolderModel ConfigsHolderModel { get; set; }

    [Inject]
    public InstantCashModel InstantCashModel { get; set; }

    [Inject]
    public WarehouseModel WarehouseModel { get; set; }

    /// <summary>Shows the rewards in copies of this template. The list must be active, or new copies do not wake.</summary>
    public void Fill(RectTransform list, List<RewardRemoteData> rewards)
    {
        // Copies are added but never removed, so the list can be filled again with another
        // product.
        while (list.Children.Count < rewards.Count)
            this.Copy(list);
        foreach (var (i, cell) in list.Children.Select(child => child.Object).Index())
        {
            // Cells beyond the rewards are hidden: with five cells and three rewards, the last two
            // go dark. Every child of the list that is in use must carry a cell component.
            cell.IsActive = i < rewards.Count;
            if (cell.IsActive)
                cell.Get<UIShopRewardBaseCell>()!.Initialize(rewards[i]);
        }
    }

    public virtual void Initialize(RewardRemoteData reward) => (_icon.Picture, _label.Text) = (IconOf(reward), TextOf(reward));

    /// <summary>
    /// Trim removes the space that is left when a kind has no amount, such as the removal of ads,
    /// or no name.
    /// </summary>
    protected virtual string TextOf(RewardRemoteData reward) =>
        IsNamedByIcon(reward) ? AmountOf(reward) : $"{AmountOf(reward)} {NameOf(reward)}".Trim();

    /// <summary>
    /// For these kinds the icon says enough, so 50 of a currency reads x50, while 50 of a material
    /// is followed by its name.
    /// </summary>
    private static bool IsNamedByIcon(RewardRemoteData reward) =>
        reward.ResourceType is eStoreResourceType.Currency or eStoreResourceType.Suitcase or eStoreResourceType.Builder;

    /// <summary>
    /// A kind that lacks its detail, such as currency without a CurrencyType, falls through to the
    /// general icon of its kind. A suitcase missing from SuitcaseIcons does not fall through and
    /// gets no icon.
    /// </summary>
    private Picture? IconOf(RewardRemoteData reward) =>
        reward switch
        {
            { ResourceType: eStoreResourceType.Currency, CurrencyType: { } currency } => ConfigsHolderModel
                .GetCurrencyConfig()[currency]
                .Icon,
            { ResourceType: eStoreResourceType.Suitcase, LootBoxType: { } suitcase } => StoreModel.Config.SuitcaseIcons.GetValueOrDefault(
                suitcase
            ),
            { ResourceType: eStoreResourceType.Materials, MaterialsType: { } goods } => WarehouseModel.GetResourceIconNoShadow(goods),
            _ => StoreModel.Config.RewardResourceIcon.GetValueOrDefault(reward.ResourceType ?? default),
        };

    /// <summary>A manager's percent has no sign: the words beside it say which way it goes.</summary>
    protected string AmountOf(RewardRemoteData reward) =>
        reward.ResourceType switch
        {
            eStoreResourceType.Currency => $"x{reward.Amount + BonusOf(reward)}",
            eStoreResourceType.Suitcase => "x1",
            eStoreResourceType.Builder => reward.RentalTime is { } hours ? $"{hours}{GetLocale("Shop/UIKEY_SHOP_HOURS")}" : "x1",
            eStoreResourceType.Cards or eStoreResourceType.CardsCargo or eStoreResourceType.Materials => $"x{reward.Amount}",
            eStoreResourceType.InstantCash => InstantCashModel.GetLocalizedTime(reward.RentalTime ?? 0),
            >= eStoreResourceType.BoardingTime and <= eStoreResourceType.DepositCapacity when reward.Amount is { } percent =>
                $"{Math.Abs(percent)}%",
            _ => "",
        };

    /// <summary>
    /// The extra is shown for hard currency alone, and until gems have been bought: 100 with an
    /// extra of 20 reads x120 before and x100 after.
    /// </summary>
    private int BonusOf(RewardRemoteData reward) =>
        reward.CurrencyType == CurrencyType.Hard && !StoreModel.IsGemPurchased() ? reward.ExtraAmount ?? 0 : 0;

    protected static string NameOf(RewardRemoteData reward) =>
        reward.ResourceType switch
        {
            eStoreResourceType.Currency => reward.CurrencyType?.GetLocale() ?? "",
            eStoreResourceType.Suitcase => GetLocale($"Shop/UIKEY_SHOP_SUITCASE_ITEM_{(int)(reward.LootBoxType ?? default)}"),
            eStoreResourceType.Builder => GetLocale("Shop/UIKEY_SHOP_BUILDER"),
            eStoreResourceType.RemoveAds => GetLocale("Shop/UIKEY_SHOP_NOADS_DESCRIPTION"),
            eStoreResourceType.Battlepass => GetLocale("Event/PASS"),
            eStoreResourceType.Cards => CardsName(reward.PlaneCard ?? new(), "Common/UIKEY_COMMON_SORT_PASSANGER"),
            eStoreResourceType.CardsCargo => CardsName(reward.PlaneCard ?? new(), "Common/UIKEY_COMMON_SORT_CARGO"),
            eStoreResourceType.Materials => reward.MaterialsType?.GetLocale() ?? "",
            eStoreResourceType.InstantCash => GetLocale("Shop/UIKEY_SHOP_CASH_CATEGORY"),
            eStoreResourceType.BoardingTime => GetLocale("ManagerOffer/1_Benefits_1"),
            eStoreResourceType.ConstructionTime => GetLocale("ManagerOffer/1_Benefits_2"),
            eStoreResourceType.RankUpTime => GetLocale("ManagerOffer/1_Benefits_3"),
            eStoreResourceType.Offline => GetLocale("ManagerOffer/2_Benefits_1"),
            eStoreResourceType.DepositCapacity => GetLocale("ManagerOffer/2_Benefits_2"),
            _ => "",
        };

    /// <summary>
    /// Cards of one certain airplane carry its name; others are described by rarity and by the sort
    /// that sortKey names, passenger or cargo.
    /// </summary>
    private static string CardsName(StepPlaneCard card, string sortKey)
    {
        string whose =
            card.CardType == CardRewardsTypes.SpecificID ? card.ID.GetLocale() : $"{card.Rarity.GetLocale()} {GetLocale(sortKey)}";
        return $"{whose} {GetLocale("CARD/PLANE_CARD")}";
    }
}

/// <summary>A line of a banner: the amount stands out, and every reward is named.</summary>
public sealed class UIShopRewardCell : UIShopRewardBaseCell
{
    /// <summary>
    /// Replaces the base rule entirely, so even currency and suitcases, which the base leaves to
    /// their icons, get their names.
    /// </summary>
    protected override string TextOf(RewardRemoteData reward) => $"<b>{AmountOf(reward)}</b> {NameOf(reward)}";
}

/// <summary>What a manager makes better, and in a column of its own by how much.</summary>
public sealed class UIManagerReward : UIShopRewardBaseCell
{
    [Authored]
    private Label _labelValue;

    /// <summary>
    /// The base call fills the icon and the label, the latter through the TextOf below; the amount
    /// then goes into its own column.
    /// </summary>
    public override void Initialize(RewardRemoteData reward)
    {
        base.Initialize(reward);
        _labelValue.Text = AmountOf(reward);
    }

    /// <summary>
    /// Leaves the amount out, or it would stand in both columns.
    /// </summary>
    protected override string TextOf(RewardRemoteData reward) => NameOf(reward);
}
