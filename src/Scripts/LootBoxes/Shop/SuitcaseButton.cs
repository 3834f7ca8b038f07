namespace Quillmoor.Scripts;

using Quillmoor.Scripts.Common;

/// <summary>Keeps the button beside it saying how a suitcase can be had: free, for a video, for its price, or after a wait.</summary>
public sealed class SuitcaseButton : Component
{
    /// <summary>Seconds between two looks at the clock.</summary>
    public const float Rest = 0.5f;

    [Authored]
    private Caption _caption;

    [Authored]
    private ButtonStyle _look;

    [Authored]
    private Sprite _videoIcon;

    /// <summary>Where there is room for it.</summary>
    [Authored]
    private Sprite? _timerIcon;

    /// <summary>It also says when there is no video to watch.</summary>
    [Authored]
    private bool _tellsOfVideos;

    private SuitcasePurchase? _suitcase;

    public readonly GameEvent Updated = new();

    [Inject]
    public LootBoxModel LootBoxModel { get; set; }

    [Inject]
    public PlayerMoneyModel PlayerMoneyModel { get; set; }

    [Inject]
    public AdvertisingModel AdvertisingModel { get; set; }

    [Inject]
    public ConfigsHolderModel ConfigsHolderModel { get; set; }

    public LootBoxChest Chest => _suitcase!.ChestInfo.Chest;
    public bool NeedsVideo => Chest.Source == eLootBoxSources.RewardVideo && !AdvertisingModel.NoAdsPurchased;
    public bool IsReady => SecondsLeft == 0;
    private long SecondsLeft => IsLessonGift ? 0 : LootBoxModel.SecondsUntilReady(LootBoxModel.GetShopChest(Chest.ChestID));
    private bool IsLessonGift => LootBoxModel.IsLessonGift(_suitcase!);

    public void Show(SuitcasePurchase suitcase)
    {
        _suitcase = suitcase;
        Paint();
    }

    protected override void OnEnable() => Run(KeepUp());

    private IEnumerator<Wait> KeepUp()
    {
        while (true)
        {
            yield return Wait.RealSeconds(Rest);
            if (_suitcase != null)
                Paint();
        }
    }

    private void Paint()
    {
        (_look.Color, _caption.Icon, _caption.Text) = Face();
        Updated.Raise();
    }

    private (ButtonColor, Sprite?, string) Face()
    {
        if (!IsReady)
            return (ButtonColor.Off, _timerIcon, ((float)SecondsLeft).ToHumanTimeFormat());
        if (NeedsVideo && _tellsOfVideos && !AdvertisingModel.IsRewardedVideoReady())
            return (ButtonColor.Off, null, LocalizationModel.GetLocale("Till/NO_VIDEO"));
        if (IsLessonGift || _suitcase!.Payment is not { CurrencyType: { } currency, Amount: > 0 and int price })
            return (ButtonColor.Sun, NeedsVideo ? _videoIcon : null, LocalizationModel.GetLocale("Shop/UIKEY_SHOP_SUITCASE_FREE"));

        // Gems never look too few: a tap leads to more of them.
        var looks = ConfigsHolderModel.GetCurrencyConfig()[currency];
        return currency == CurrencyType.Hard ? (ButtonColor.Violet, looks.LightIcon, $"{price}")
            : PlayerMoneyModel.CanSpend(currency, price) ? (ButtonColor.Mint, looks.LightIcon, $"{price}")
            : (ButtonColor.Off, looks.Icon, $"<color=coralText>{(int)PlayerMoneyModel.GetCurrencyAmount(currency)}</color>/{price}");
    }
}
