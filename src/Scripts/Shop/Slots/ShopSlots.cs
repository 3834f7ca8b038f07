/*
 * Fills the shop's tiles for cash, gems or tokens, packs and timed offers. UIShopSlotView sets
 * PurchaseData, then calls SetStaticData and UpdateDynamicData, so the overrides here can read the
 * product at once and call their base first. Two tiles also change between those calls: cash when
 * the total income changes, a timed offer when the time stamp moves.
 */
namespace Quillmoor.Scripts;

using Quillmoor.Scripts.Common;

/// <summary>The income of so many minutes, as it is now.</summary>
public sealed class UIShopCashSlot : UIShopSlotView
{
    [Authored]
    private Label _amountLbl,
        _hoursText;

    [Inject]
    public InstantCashModel InstantCashModel { get; set; }

    [Inject]
    public IncomeModel IncomeModel { get; set; }

    /// <summary>
    /// The amount depends on the income of the moment, so it is written anew with each change, not
    /// just when the shop refreshes.
    /// </summary>
    protected override void OnEnable() => Hear(IncomeModel.OnTotalIncomeChanged, _ => UpdateDynamicData());

    protected override void UpdateDynamicData()
    {
        base.UpdateDynamicData();
        // Only the first reward counts, and its RentalTime is read as minutes. A product without
        // rewards gives 0 minutes.
        int minutes = PurchaseData.Rewards.FirstOrDefault()?.RentalTime ?? 0;
        _amountLbl.Text = InstantCashModel.GetInstantCashForCurrentIncome(minutes).ToIdleFormat(2, 1);
        _hoursText.Text = InstantCashModel.GetLocalizedTime(minutes);
    }
}

/// <summary>Gems or tokens.</summary>
public sealed class UIShopGemsSlot : UIShopSlotView
{
    [Authored]
    private Label _amountLbl,
        _amountBonus;

    [Authored]
    private SceneObject _offerSpecial;

    [Inject]
    public StoreModel StoreModel { get; set; }

    [Inject]
    public SoundServicesModel SoundServicesModel { get; set; }

    /// <summary>Tokens have a preview, which sounds when they are bought.</summary>
    protected override void OnClicked()
    {
        base.OnClicked();
        // Token tiles share this class but belong to another section, so they stay silent here.
        if (PurchaseData.SectionType == SectionType.Gems)
            SoundServicesModel.PlaySound(Sounds.BuyHC);
    }

    protected override void UpdateDynamicData()
    {
        base.UpdateDynamicData();
        var reward = PurchaseData.Rewards.FirstOrDefault();
        (_amountLbl.Text, _amountBonus.Text) = ($"{reward?.Amount}", $"+{reward?.ExtraAmount}");
        // Without a reward the comparison with null is false and the mark stays off. With an
        // ExtraAmount of 50 it shows until a gem pack has been bought.
        _offerSpecial.IsActive = reward?.ExtraAmount > 0 && !StoreModel.IsGemPurchased();
    }
}

/// <summary>A banner that lists what is in a pack, or what a manager does.</summary>
public class UIShopOfferSlot : UIShopSlotView
{
    [Authored]
    private RectTransform _content;

    [Authored]
    private UIShopRewardBaseCell _template;

    protected override void SetStaticData()
    {
        base.SetStaticData();
        // Static data, so the cells are filled once per Initialize and not with each tick of a
        // timer in a derived tile.
        _template.Fill(_content, PurchaseData.Rewards);
    }
}

/// <summary>The same with the time that is left.</summary>
public class UIShopTloSlot : UIShopOfferSlot
{
    [Authored]
    private Label _timer;

    [Inject]
    public TloModel TloModel { get; set; }

    protected override void UpdateDynamicData()
    {
        base.UpdateDynamicData();
        ShowTime();
    }

    protected override void OnEnable() => Run(CountDown());

    private IEnumerator<Wait> CountDown()
    {
        while (true)
        {
            long shown = TimeManager.CurrentTimeStamp;
            // Waits for a different stamp, not a later one, so a clock that is set back also
            // renews the text. The stamp is read afresh on each round.
            yield return Wait.Until(() => TimeManager.CurrentTimeStamp != shown);
            ShowTime();
        }
    }

    private void ShowTime() => _timer.Text = TloModel.GetTimerEnd(PurchaseData.ID);
}
