/*
 * Shows what a suitcase may hold and starts its purchase, after a rewarded video where one is
 * needed. SuitcasePreviewPopUp hands the purchase to its SuitcaseButton, which from then on
 * answers for the chest, its readiness and the video, and fills the amounts from the drop info of
 * the chest's type. OnClickedInfo passes the same info on to SuitcaseDropInfoPopUp through the
 * window options. Both popups draw the chances with DropRates, the first in whole percents and the
 * second in hundredths. The info may be null, and then amounts and chances are hidden.
 */
namespace Quillmoor.Scripts;

using System.Globalization;
using Quillmoor.Scripts.UI.WindowAnimations;
using Quillmoor.Scripts.UI.WindowManager;
using static AnalyticsHelper;

/// <summary>What a suitcase holds and how it can be had, before it is opened.</summary>
[AnalyticsScreen(ScreenType.loot_boxes_shop)]
public sealed class SuitcasePreviewPopUp : BasePreviewPopup
{
    [Authored]
    private SuitcaseButton _claimedButton;

    [Authored]
    private DropRates _cardDropRateItems;

    [Authored]
    private Caption _cardsAmount;

    [Authored]
    private Dictionary<CurrencyType, Caption> _currencyAmount = [];

    private LootBoxDropInfo? _info;

    [Inject]
    public LootBoxModel LootBoxModel { get; set; }

    [Inject]
    public AdvertisingModel AdvertisingModel { get; set; }

    [Inject]
    public OpenWindowSignal OpenWindowSignal { get; set; }

    protected override PopupTrigerEvent? Trigger => null;

    protected override void Show(APurchase purchase)
    {
        // Has to come first, since the button's Chest, read on the next line, comes from the
        // purchase given here.
        _claimedButton.Show((SuitcasePurchase)purchase);
        _info = LootBoxModel.GetChestDropInfo(_claimedButton.Chest.Type);
        _cardDropRateItems.Show(_info, isExact: false);
        ShowAmount(_cardsAmount, _info?.CardsAmount);
        // A currency missing from the info yields null, which hides its tag. Tokens are also
        // hidden as long as they aren't available to the player.
        foreach (var (currency, tag) in _currencyAmount)
            ShowAmount(
                tag,
                currency != CurrencyType.Token || PlayerMoneyModel.TokensAvailable ? _info?.Currency.GetValueOrDefault(currency) : null
            );
    }

    /// <summary>
    /// Null hides the tag, while an empty text would still show a bare "x". An amount of "8-15"
    /// reads "x8-15".
    /// </summary>
    private static void ShowAmount(Caption tag, string? amount) => (tag.Object.IsActive, tag.Text) = (amount != null, $"x{amount}");

    public void OnButtonClick()
    {
        // Asked afresh at the tap, because the button repaints only every half second and its look
        // may lag behind the clock.
        if (!_claimedButton.IsReady)
            return;
        // When a video is needed but none is ready, or an advertisement is already active, the tap
        // does nothing.
        if (!_claimedButton.NeedsVideo)
            OnClaimedClick();
        else if (!AdvertisingModel.IsAdvertisingActive && AdvertisingModel.IsRewardedVideoReady())
            ShowVideo(TypedOptions!.OnBuy);
    }

    /// <summary>The suitcase comes also if the popup has been closed meanwhile.</summary>
    private void ShowVideo(Func<bool>? buy) =>
        AdvertisingModel.ShowRewardedVideo(
            new(
                eAdsPlaceholderType.RVSuitcase,
                _ =>
                {
                    // The delegate was taken from the options before the video began, so it
                    // doesn't depend on them now. Whatever it returns, the popup is hidden
                    // afterwards.
                    buy?.Invoke();
                    Hide();
                }
            )
        );

    public void OnClickedInfo() =>
        OpenWindowSignal.Dispatch(
            new()
            {
                Type = typeof(SuitcaseDropInfoPopUp),
                WindowOptions = new SuitcaseDropInfoPopUpOptions { Chest = _info },
            }
        );
}

public sealed class SuitcaseDropInfoPopUpOptions : WindowOptions
{
    public LootBoxDropInfo? Chest { get; init; }
}

/// <summary>The exact chances of a suitcase's cards.</summary>
[AnalyticsScreen(ScreenType.loot_boxes_shop_drop_info)]
public sealed class SuitcaseDropInfoPopUp : BaseAnimatedOptionsWindow<SuitcaseDropInfoPopUpOptions>
{
    [Authored]
    private Label _labelTop;

    [Authored]
    private Label _labelBottom;

    [Authored]
    private DropRates _cardDropRateItems;

    public override WindowLayers WindowLayer => WindowLayers.PopupOverlay;

    protected override void OnEnable()
    {
        base.OnEnable();
        var info = TypedOptions?.Chest;
        _cardDropRateItems.Show(info, isExact: true);
        _labelTop.Text = LocalizationModel.GetLocale("Shop/UIKEY_SHOP_SUITCASE_INFO_TEXT_1", info?.Variations ?? "");
        _labelBottom.Text = LocalizationModel.GetLocale("Shop/UIKEY_SHOP_SUITCASE_INFO_TEXT_2", info?.Variations ?? "");
    }
}

/// <summary>How likely a card is of each rarity.</summary>
public sealed class DropRates : Component
{
    [Authored]
    private Dictionary<eRarityType, Label> _valueLabels = [];

    /// <summary>Rounded so that they make 100 % together: what is missing goes where rounding down has taken most.</summary>
    /// <param name="isExact">To a hundredth of a percent.</param>
    public static string[] Format(float[] chances, bool isExact)
    {
        int parts = isExact ? 10000 : 100;
        // Converting a float to decimal rounds it to about seven digits, so 0.29 gives exactly 29
        // parts of 100. The raw float lies just below 0.29, and cutting it could leave 28.
        decimal[] exact = [.. chances.Select(chance => (decimal)chance * parts)];
        int[] whole = [.. exact.Select(share => (int)share)];
        // Chances of 0.333, 0.333 and 0.334 are cut to 33, 33 and 33, so 1 is missing and goes to
        // the third, which lost most.
        int missing = (int)Math.Round(exact.Sum()) - whole.Sum();
        // In whole percents a share below one half is never raised and stays "<1%". With 0.4,
        // 33.2, 33.2 and 33.2 the missing one goes to the first 33.2, although 0.4 has the larger
        // remainder.
        var upwards = Enumerable.Range(0, whole.Length).Where(i => isExact || exact[i] >= 0.5m).OrderByDescending(i => exact[i] - whole[i]);
        // The sort reads its keys when the loop asks for the first item, so raising the numbers
        // here doesn't disturb the order.
        foreach (int i in upwards.Take(missing))
            whole[i]++;
        return
        [
            .. whole.Select(share =>
                share == 0 && !isExact ? "<1%" : ((decimal)share / parts).ToString(isExact ? "0.00%" : "0%", CultureInfo.InvariantCulture)
            ),
        ];
    }

    public void Show(LootBoxDropInfo? info, bool isExact)
    {
        var cards = info?.Cards ?? [];
        // Pairs rarities with texts by position, so Keys and Values must come in the same order,
        // as they do in a Dictionary.
        var texts = cards.Keys.Zip(Format([.. cards.Values], isExact)).ToDictionary();
        // Switches the label's parent, so that whatever else stands in that row disappears with
        // it. A rarity without a label isn't shown, though its chance still counts in the
        // rounding.
        foreach (var (rarity, label) in _valueLabels)
            (label.Transform.Parent!.Object.IsActive, label.Text) = (texts.ContainsKey(rarity), texts.GetValueOrDefault(rarity, ""));
    }
}

/// <summary>The chances of one kind of suitcase.</summary>
public sealed class DropInfoSample : StagedSample
{
    [Authored]
    private eLootBoxTypes _suitcase;

    /// <summary>
    /// Fetches the info by the authored type, so the chances can be staged without a purchase or
    /// the preview popup.
    /// </summary>
    public override WindowOptions Stage() => new SuitcaseDropInfoPopUpOptions { Chest = Get<LootBoxModel>().GetChestDropInfo(_suitcase) };
}
