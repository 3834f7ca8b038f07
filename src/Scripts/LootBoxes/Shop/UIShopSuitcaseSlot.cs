/*
 * Shows a suitcase's tile and keeps its badge in step with its button. The purchase is handed to
 * the SuitcaseButton, whose Updated event then makes SetNotificationData count anew. The video
 * tile adds a routine that reports the offer once a video can be played, and reports a refusal on
 * disabling if that offer was not taken up. The flag _isProposeRewardedVideo ties the two reports
 * together.
 */
namespace Quillmoor.Scripts;

using Quillmoor.Scripts.UI.NavigationBar;

/// <summary>The tile of a suitcase, with a badge for how many can be opened without gems.</summary>
public class UIShopSuitcaseSlot : UIShopSlotView
{
    private static readonly MarkerTag Marker = new("Shop_Basic_Suitcase");

    [Authored]
    private SuitcaseButton _button;

    [Authored]
    private ButtonNotification _buttonNotification;

    [Authored]
    private SceneObject _vfxContainer;

    [Authored]
    private Box _bgIcon;

    [Authored]
    private Dictionary<eLootBoxTypes, Blend> _grounds = [];

    [Inject]
    public LootBoxModel LootBoxModel { get; set; }

    [Inject]
    public PlayerMoneyModel PlayerMoneyModel { get; set; }

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    protected override void OnWake()
    {
        base.OnWake();
        // The count reads the button's IsReady and Chest, so it has to follow the button's own
        // updates.
        Hear(_button.Updated, SetNotificationData);
    }

    protected override void SetStaticData()
    {
        var chest = ((SuitcasePurchase)PurchaseData).ChestInfo.Chest;
        // A type without an entry keeps the fill that the icon already has.
        _bgIcon.Fill = _grounds.GetValueOrDefault(chest.Type, _bgIcon.Fill);
        if (chest is { Type: eLootBoxTypes.Basic, CurrencyType: CurrencyType.Keys })
            Object.Mark(Marker);
    }

    protected override void UpdateDynamicData() => _button.Show((SuitcasePurchase)PurchaseData);

    private void SetNotificationData()
    {
        // The source is tested before the currency, so a timer or video chest counts as free
        // whatever its currency. A chest that is not ready, or is paid in another way, gives 0.
        int count = !_button.IsReady
            ? 0
            : _button.Chest switch
            {
                { Source: eLootBoxSources.Timer or eLootBoxSources.RewardVideo } => LootBoxModel.FreeChestsCount,
                { CurrencyType: CurrencyType.Keys } => LootBoxModel.KeyChestsCount(PlayerMoneyModel.GetCurrencyAmount(CurrencyType.Keys)),
                _ => 0,
            };
        // The effect depends on the count alone, the number also on the tutorials: with 2 chests
        // to open and CanShow false, the tile glows while its badge gets 0.
        _vfxContainer.IsActive = count > 0;
        _buttonNotification.ShowCount(StoreButtonNotification.CanShow(TutorialsManager) ? count : 0);
    }
}

/// <summary>The tile of the suitcase for a video. It reports that the video was offered, and that it was passed over.</summary>
public sealed class UIShopRVSuitcaseSlot : UIShopSuitcaseSlot
{
    private const string Reward = "suitcase";

    private bool _isProposeRewardedVideo;

    [Inject]
    public AdvertisingModel AdvertisingModel { get; set; }

    [Inject]
    public LootBoxPresenter LootBoxPresenter { get; set; }

    protected override void OnEnable() => Run(ProposeRewardedVideo());

    private IEnumerator<Wait> ProposeRewardedVideo()
    {
        yield return Wait.EndOfFrame;
        // Nothing is reported until a video is ready and ads have not been bought off, so a tile
        // that never gets that far has no refusal to report either.
        yield return Wait.Until(() => !AdvertisingModel.NoAdsPurchased && AdvertisingModel.IsRewardedVideoReady());
        _isProposeRewardedVideo = true;
        AnalyticsModel.ProposeRewardedVideo(eAdsPlaceholderType.RVSuitcase, AnalyticsHelper.RVProposal.forced, Reward);
    }

    protected override void OnDisable()
    {
        // The shop makes room for the opening before the suitcase is noted as watched.
        if (_isProposeRewardedVideo && !LootBoxModel.GetIsRvChestWathed() && !LootBoxPresenter.IsBusy)
            AnalyticsModel.RefuseRewardedVideo(eAdsPlaceholderType.RVSuitcase, Reward);
        // Cleared with each disabling, so one proposal leads to one refusal at most.
        _isProposeRewardedVideo = false;
    }
}
