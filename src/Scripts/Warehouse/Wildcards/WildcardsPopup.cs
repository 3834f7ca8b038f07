/*
 * Shows the open offer, lets the player pick one kind of goods, and hands them over after a video,
 * or at once when ads have been bought off. Picks and answers go to ResourceWildcardsModel; its
 * OnChanged comes back to CheckAvailability, which hides the window when the offer has ended.
 * OnDisable then decides from two flags whether the closing was a refusal. WildcardsItemUI is the
 * tile used both for picking and for the info list of stock and capacity.
 */
namespace Quillmoor.Scripts;

using Quillmoor.Scripts.Common;
using Quillmoor.Scripts.UI.WindowAnimations;
using static AnalyticsHelper;

/// <summary>Free goods to pick from. Whoever closes it although he could have had them has declined.</summary>
[AnalyticsScreen(ScreenType.wildcardVip)]
public sealed class WildcardsPopup : BaseAnimatedWindow
{
    private const eAdsPlaceholderType Placement = eAdsPlaceholderType.vip_resource;

    [Authored]
    private Label _instructions;

    [Authored]
    private VipPassengerButtonsState _vipPassengerButtonsState;

    [Authored]
    private Button _declineButton;

    [Authored]
    private SceneObject _infoPopup;

    [Authored]
    private List<WildcardsItemUI> _wildcardsItems = [],
        _infoItems = [];

    /// <summary>
    /// The first is set when the player goes for the goods, the second when an offer was really
    /// made. Closing counts as declining if the second is set without the first.
    /// </summary>
    private bool _getClick,
        _isProposeRewardedVideo;

    [Inject]
    public ResourceWildcardsModel ResourceWildcardsModel { get; set; }

    [Inject]
    public AdvertisingModel AdvertisingModel { get; set; }

    [Inject]
    public AnalyticsModel AnalyticsModel { get; set; }

    [Inject]
    public SoundServicesModel SoundServicesModel { get; set; }

    [Inject]
    public ConfigsHolderModel ConfigsHolderModel { get; set; }

    [Inject]
    public WarehouseModel WarehouseModel { get; set; }

    [Inject]
    public WarehouseResourcesModel WarehouseResourcesModel { get; set; }

    public override WindowLayers WindowLayer => WindowLayers.Popup;

    /// <summary>
    /// Reads "None" until a kind is picked.
    /// </summary>
    private string Picked => $"{ResourceWildcardsModel.Resource}";

    protected override void OnEnable()
    {
        // The flags below start afresh each time the window is enabled, or the last visit's answer
        // would decide how this one closes.
        base.OnEnable();
        (_getClick, _isProposeRewardedVideo) = (false, false);
        foreach (var item in _wildcardsItems.Concat(_infoItems))
            item.SetImage(ConfigsHolderModel.GetWarehouseResourcesButtonConfig().GetResourceSpriteS(item.Resource));
        foreach (var item in _wildcardsItems)
        {
            // GetReward may start a new offer and raise OnChanged, so it runs before the window
            // begins to listen to that event.
            item.SetReward($"{ResourceWildcardsModel.GetReward(item.Resource)}");
            Hear(item.OnSet, SetResource);
        }
        Hear(AdvertisingModel.OnNoAdsStatusChanged, StatusChanged);
        Hear(_declineButton.Clicked, Decline);
        Hear(ResourceWildcardsModel.OnChanged, CheckAvailability);
        AnalyticsModel.ProposeRewardedVideo(Placement, RVProposal.icon, Picked);
        if (AdvertisingModel.NoAdsPurchased)
            OfferForNothing();
        else
            OfferVideo();
        // Comes after the buttons were set up for either offer, and holds the choice back until
        // SetResource unlocks it.
        _vipPassengerButtonsState.SetWatchButton(false);
    }

    private void StatusChanged()
    {
        // Ads may be bought off while the window is open; the video button then gives way to
        // collecting, and a pick already made stays.
        if (AdvertisingModel.NoAdsPurchased)
            ShowCollect();
    }

    private void OfferForNothing()
    {
        ShowCollect();
        AnalyticsModel.ProposeRewardedVideo(Placement, RVProposal.forced, Picked);
        _isProposeRewardedVideo = true;
    }

    private void ShowCollect()
    {
        _instructions.Text = LocalizationModel.GetLocale("RVPlacements/UIKEY_VIP_POPUP_BUTTON_NOADS_DESCRIPTION");
        _vipPassengerButtonsState.ActivateCollectButton();
    }

    private void OfferVideo()
    {
        _instructions.Text = LocalizationModel.GetLocale("RVPlacements/UIKEY_VIP_POPUP_BUTTON_DESCRIPTION");
        // The result tells whether a video was on offer. If not, closing the window costs the
        // player nothing and the offer stays open.
        _isProposeRewardedVideo = _vipPassengerButtonsState.OfferVideo();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        // Otherwise the info list would still be open at the next visit.
        _infoPopup.IsActive = false;
        // Goods taken, or no offer made: neither is a refusal, so no countdown starts here.
        if (_getClick || !_isProposeRewardedVideo)
            return;
        ResourceWildcardsModel.DeclineProposition();
        AnalyticsModel.RefuseRewardedVideo(Placement, Picked);
    }

    private void SetResource(eWarehouseResourceType resource)
    {
        _vipPassengerButtonsState.SetWatchButton(true);
        ResourceWildcardsModel.SetReward(resource);
        // Marks the picked tile and dims the others, which also undoes an earlier pick.
        _wildcardsItems.ForEach(item => item.SetActiveState(item.Resource == resource));
    }

    public void Watch()
    {
        // Set before the video is asked for, so closing the window from here on is not taken as a
        // refusal.
        _getClick = true;
        if (AdvertisingModel.IsRewardedVideoReady())
            AdvertisingModel.ShowRewardedVideo(new(Placement, Collect));
    }

    public void CollectWithoutVideo() => Collect("");

    private void Collect(string rvId)
    {
        // Must be set before AcceptProposition: that raises OnChanged, which hides the window, and
        // OnDisable would otherwise record a refusal.
        _getClick = true;
        SoundServicesModel.PlaySound(Sounds.ClaimEarnings);
        ResourceWildcardsModel.AcceptProposition(rvId);
    }

    /// <summary>
    /// Starts the countdown; OnChanged then hides the window through CheckAvailability, and the
    /// refusal is reported in OnDisable.
    /// </summary>
    private void Decline() => ResourceWildcardsModel.DeclineProposition();

    /// <summary>Both answers end the offer, and so close the popup.</summary>
    private void CheckAvailability()
    {
        // A window already hiding must not be hidden again, as OnChanged can come more than once
        // while it closes.
        if (Object.IsActiveInScene && !IsHideActive && !ResourceWildcardsModel.HasActive())
            Hide();
    }

    public void ActivateInfo()
    {
        _infoPopup.IsActive = !_infoPopup.IsActive;
        // Refreshed at each toggle, since stock and room may have changed. A stock of 30 in room
        // for 50 reads as 30/50.
        foreach (var item in _infoItems)
            item.SetReward(
                $"{WarehouseResourcesModel.GetResourceAmount(item.Resource).ToIdleFormat(2, 1)}/{WarehouseModel.GetResourceCapacity(item.Resource).ToIdleFormat(2, 1)}"
            );
    }
}

/// <summary>One kind of goods with a number: to be picked, or only to be read.</summary>
public sealed class WildcardsItemUI : Component
{
    private const float PassedOver = 0.7f;

    [Authored]
    public eWarehouseResourceType Resource { get; private set; }

    [Authored]
    private Image _icon;

    [Authored]
    private Label _reward;

    /// <summary>
    /// Tiles that are only read have no button and so cannot raise OnSet.
    /// </summary>
    [Authored]
    private Button? _button;

    [Authored]
    private SceneObject? _activeImage;

    [Authored]
    private CanvasGroup? _canvasGroup;

    public readonly GameEvent<eWarehouseResourceType> OnSet = new();

    protected override void OnWake() => _button?.Clicked.Add(() => OnSet.Raise(Resource));

    public void SetImage(Picture? picture) => _icon.Picture = picture;

    public void SetReward(string text)
    {
        // Setting the number also removes the mark and the dimming, so a window opened again shows
        // no pick from last time.
        _reward.Text = text;
        _activeImage?.IsActive = false;
        _canvasGroup?.Alpha = 1;
    }

    public void SetActiveState(bool isPicked)
    {
        _activeImage?.IsActive = isPicked;
        _canvasGroup?.Alpha = isPicked ? 1 : PassedOver;
    }
}
