/*
 * Lists the running and finished jobs of the builders and offers ways to hire another. OnEnable
 * copies the options, sets the buttons and spawns one row per job; a row reports back through
 * OnBuildFinished, which either replaces it or closes the window. The buttons lead to a free
 * builder, a rewarded video or the shop. OnDisable clears the rows and the callbacks, so each
 * opening starts afresh.
 */
namespace Quillmoor.Scripts.UI.Builders;

using Quillmoor.Scripts.UI.HUD;
using Quillmoor.Scripts.UI.LevelProgress;
using static AnalyticsHelper;

public sealed class BuildersListPopupOptions : WindowOptions
{
    /// <summary>Runs once, when a job of the list has freed its builder.</summary>
    public Action? OnBuildFinshed;
    /// <summary>
    /// When false, the list stays open after a finished job as long as other jobs remain.
    /// </summary>
    public bool CloseListAfterInteraction;

    /// <summary>What waits for that builder.</summary>
    public IBuilderUser? BuildersUserBeforeOpen;
}

/// <summary>What the builders work on, and the ways to one more of them.</summary>
[AnalyticsScreen(ScreenType.builders_panel)]
public sealed class BuildersListPopup : BaseOptionsWindow<BuildersListPopupOptions>
{
    private const int EnoughBuilders = Constants.GlobalConstants.TOTAL_BUILDERS;
    private const string Reward = "builder";

    [Authored]
    private Button _rewardedBuilderButton,
        _redirectShopButton,
        _redirectFreeButton;

    [Authored]
    private SceneObject _rewardedBuilderIcon,
        _shopRedirectContainer;

    [Authored]
    private Transform _itemsContainer;

    [Authored]
    private UIBuilderItem _itemPrefab;

    [Authored]
    private UIBuilderEmptyItem _emptyListItem;
    /// <summary>
    /// Both fields are emptied at the first finished job, so later ones in the same opening neither
    /// run the callback nor look for a successor.
    /// </summary>
    private Action? _onBuildFinished;
    private IBuilderUser? _triggeredBy;
    /// <summary>
    /// The first says that a video was proposed in this opening, the second that its button was
    /// used. OnDisable reports a refusal when only the first is set.
    /// </summary>
    private bool _canPurchaseRvBuilder,
        _purchasedRvBuilder;

    [Inject]
    public BuildersModel BuildersModel { get; set; }

    [Inject]
    public AdvertisingModel AdvertisingModel { get; set; }

    [Inject]
    public AnalyticsModel AnalyticsModel { get; set; }

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    [Inject]
    public HUDCanvasManager HUDCanvasManager { get; set; }

    [Inject]
    public HandleOpenWindowBeforeInitSignal HandleOpenWindowSignal { get; set; }

    [Inject]
    public BuildersPopupOpenedSignal BuildersPopupOpenedSignal { get; set; }

    [Inject]
    public PressBuildDoneButtonSignal PressBuildDoneButtonSignal { get; set; }

    [Inject]
    public ShopDoor ShopDoor { get; set; }

    public override WindowLayers WindowLayer => WindowLayers.PopupOverlay;

    /// <summary>
    /// Built anew from the model at each call, so a copy taken before a callback can be out of
    /// date. Builders without a target are dropped by OfType.
    /// </summary>
    private List<IBuilderUser> Jobs =>
        [.. BuildersModel.AllBuilders.Where(builder => builder.Busy).Select(builder => builder.Target).OfType<IBuilderUser>()];

    protected override void OnEnable()
    {
        base.OnEnable();
        (_onBuildFinished, _triggeredBy) = (TypedOptions!.OnBuildFinshed, TypedOptions.BuildersUserBeforeOpen);
        // Has to come before SetButtonsData, which sets the first flag again when it proposes a
        // video.
        _canPurchaseRvBuilder = _purchasedRvBuilder = false;
        SetButtonsData();
        SpawnItems();
        Hear(_rewardedBuilderButton.Clicked, GetRewardedBuilder);
        Hear(_redirectShopButton.Clicked, OpenShopWindow);
        Hear(_redirectFreeButton.Clicked, GetFreeBuilder);
        Hear(HandleOpenWindowSignal, OnOpenAnotherWindow);
        // The number of builders can change while the list is open, and with it which offers still
        // hold.
        Hear(BuildersModel.OnTotalBuildersCountChanged, _ => SetButtonsData());
        HUDCanvasManager.PutOver(CanvasOrders.PopupsOverlayCanvas, true, this);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        (_onBuildFinished, _triggeredBy) = (null, null);
        // Works on a copy, because destroying rows can change the collection that is being walked.
        foreach (var row in _itemsContainer.Children.ToArray())
            row.Object.Destroy();
        HUDCanvasManager.Alive()?.ResetOrder(this);
        if (_canPurchaseRvBuilder && !_purchasedRvBuilder)
            AnalyticsModel.RefuseRewardedVideo(eAdsPlaceholderType.RvBuilder, Reward);
    }

    /// <summary>It stays below the popups that its own rows open.</summary>
    private void OnOpenAnotherWindow(IBaseWindow window)
    {
        // The popup's own type is among the exceptions, so a signal about a builders' list does
        // not close it.
        if (window is not (BuildersListPopup or RankingUpPopup or GateUnlockPopup or ConstructionPopup))
            Hide();
    }

    // ---- the jobs

    private void SpawnItems()
    {
        // An empty list gets a row that says so, and the tutorial is not told, since it would find
        // no job to point at.
        var jobs = Jobs;
        jobs.ForEach(job => Spawn(job));
        if (jobs.Count == 0)
            _emptyListItem.Copy(_itemsContainer);
        else
            TellTutorial(BuildersPopupOpenedSignal);
    }

    private UIBuilderItem Spawn(IBuilderUser job)
    {
        var row = _itemPrefab.Copy(_itemsContainer);
        row.Init(job, OnBuildFinished, _ => Hide());
        return row;
    }

    private void OnBuildFinished(UIBuilderItem row)
    {
        // Copied and cleared before the call, because the callback may close this window or lead
        // back here. The locals keep what is needed afterwards.
        var (takeBuilder, waiting) = (_onBuildFinished, _triggeredBy);
        (_onBuildFinished, _triggeredBy) = (null, null);
        takeBuilder?.Invoke();
        // Read after the callback, which may have given the freed builder to the waiting job; only
        // then does that job count as a successor.
        var jobs = Jobs;
        // Say two jobs ran and one is done: one remains, so only its row goes. If it was the last
        // and nothing took its place, the window closes. The callback may also have destroyed the
        // row, hence IsAlive.
        if (TypedOptions is { CloseListAfterInteraction: false } && jobs.Count > 0 && row.IsAlive)
            RemoveItem(row, waiting != null && jobs.Contains(waiting) ? waiting : null);
        else
            Hide();
        TellTutorial(PressBuildDoneButtonSignal);
        TutorialsManager.TryCompleteTutorial(eTutorialType.BuildMenu);
    }

    /// <param name="successor">The job that waited, if it has begun.</param>
    private void RemoveItem(ABuilderListEntry finished, IBuilderUser? successor)
    {
        // The finished row stays alive until it has faded, because ShowSmooth still needs it to
        // bring in the successor.
        finished.HideSmooth(() =>
        {
            if (successor == null)
                finished.DestroyWithScale();
            else
                Spawn(successor).ShowSmooth(finished);
        });
        TellTutorial(BuildersPopupOpenedSignal);
    }

    private void TellTutorial(Signal signal)
    {
        if (TutorialsManager.IsRunning)
            signal.Dispatch();
    }

    // ---- more builders

    private void SetButtonsData()
    {
        // The && binds tighter than the ||: free means a free builder in the shop, or a video
        // builder for a player who has bought off the ads. A free one rules out the video offer,
        // so the two are not shown together.
        bool isFree =
                BuildersModel.CanHireAnyFreeBuilderFromShop() || BuildersModel.CanHireRvBuilder(true) && AdvertisingModel.NoAdsPurchased,
            hasVideo = !isFree && BuildersModel.CanHireRvBuilder(false),
            hasOffer = BuildersModel.TotalBuildersCount < EnoughBuilders;
        _shopRedirectContainer.IsActive = hasOffer;
        (_redirectFreeButton.Object.IsActive, _redirectShopButton.Object.IsActive) = (isFree, !isFree);
        (_rewardedBuilderButton.Object.IsActive, _rewardedBuilderIcon.IsActive) = (hasVideo, !AdvertisingModel.NoAdsPurchased);
        // Locks the free and shop buttons until the world map tutorial is done; the video button
        // is not affected.
        _redirectFreeButton.Interactable = _redirectShopButton.Interactable = TutorialsManager.IsTutorialComplete(eTutorialType.WorldMap);
        // This method runs again at each change of the count, and the flag keeps the proposal to
        // one report per opening.
        if (!hasOffer || !hasVideo || _canPurchaseRvBuilder)
            return;
        _canPurchaseRvBuilder = true;
        AnalyticsModel.ProposeRewardedVideo(eAdsPlaceholderType.RvBuilder, RVProposal.builders_list, Reward);
    }

    private void GetFreeBuilder()
    {
        // Only the builder that replaces a video is hired on the spot, and the list stays open.
        // One that is free in the shop has to be taken there.
        if (AdvertisingModel.NoAdsPurchased && BuildersModel.CanHireRvBuilder(true) && BuildersModel.TryGetRvBuilder(out var offer))
            BuildersModel.HireBuilder(offer);
        else
            OpenShopWindow();
    }

    private void GetRewardedBuilder()
    {
        // The offer may have lapsed since the button was drawn, and the player is then sent to the
        // shop.
        if (!BuildersModel.TryGetRvBuilder(out var offer))
        {
            OpenShopWindow();
            return;
        }
        // Set before Hide, since OnDisable would otherwise report the video as refused.
        _purchasedRvBuilder = true;
        if (AdvertisingModel.NoAdsPurchased)
            BuildersModel.HireBuilder(offer);
        else
            AdvertisingModel.ShowRewardedVideo(new(eAdsPlaceholderType.RvBuilder, _ => BuildersModel.HireBuilder(offer)));
        // Does not wait for the video. The builder is hired in its callback, which needs the offer
        // and the model but no open window.
        Hide();
    }

    private void OpenShopWindow()
    {
        Hide();
        ShopDoor.Open(SectionType.Builders, OpenShopButtonType.up_panel_builders);
    }
}
