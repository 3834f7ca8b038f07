namespace Quillmoor.Scripts;

using Quillmoor.Scripts.Core.Extensions;
using Quillmoor.Scripts.UI.WindowAnimations;

/// <summary>Which airplane a window is about.</summary>
public sealed class AirplaneDetailsOptions : WindowOptions
{
    [Authored]
    public int AirplaneId;

    [Authored]
    public bool IsNewAirplane;
}

/// <summary>Everything about one airplane, owned or not, and the ways to its cabin and its gate.</summary>
[AnalyticsScreen(ScreenType.airplane_info)]
public sealed partial class AirplaneDetailsPopUp : BaseAnimatedOptionsWindow<AirplaneDetailsOptions>, IAirplaneDetailsWindow
{
    [Authored]
    private Box _airplaneRarityGlow;

    [Authored]
    private Image _airplane3DRender;

    [Authored]
    private AirplanePicture _airplaneIcon;

    [Authored]
    private UiAirplaneBuilder _preview;

    [Authored]
    private RarityLabel _airplaneRarityLabel;

    [Authored]
    private PlaneClassView _airplaneClassIcon;

    [Authored]
    private PlaneItemStars _airplaneStarsPanel;

    [Authored]
    private AirplaneFigures _figures;

    [Authored]
    private AirplaneDetailsFacilitiesList _facilitiesList;

    [Authored]
    private AirplaneDetailsFacilityInfoPanel _facilityInfoPanel;

    [Authored]
    private Label _airplaneName,
        _gateAssignedText;

    [Authored]
    private SceneObject _airplaneAutocollect,
        _notYet,
        _board,
        _gateInfoPanel,
        _gateAssigned,
        _gateNotAssigned,
        _buttonsContainer,
        _getUnlockCardsArea;

    [Authored]
    private Button _goToPlaneButton,
        _getUnlockCardsButton;

    private AirplaneData _airplaneData = null!;

    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public ConfigsHolderModel ConfigsHolderModel { get; set; }

    [Inject]
    public GatesModel GatesModel { get; set; }

    [Inject]
    public ShopDoor ShopDoor { get; set; }

    [Inject]
    public VibrationModel VibrationModel { get; set; }

    [Inject]
    public Assortment Assortment { get; set; }

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    [Inject]
    public AirplaneVisits AirplaneVisits { get; set; }

    [Inject]
    public IWindowQueueService WindowQueueService { get; set; }

    [Inject]
    public CloseWindowSignal CloseWindowSignal { get; set; }

    [Inject]
    public OpenGateInfoSignal OpenGateInfoSignal { get; set; }

    [Inject]
    public RedirectToPlaneFacilitySignal RedirectToPlaneFacilitySignal { get; set; }

    [Inject]
    public AirplaneNavigationSignal AirplaneNavigationSignal { get; set; }

    public override WindowLayers WindowLayer => WindowLayers.Popup;

    public static OpenWindowRequest Request(int airplaneId) =>
        new()
        {
            Type = typeof(AirplaneDetailsPopUp),
            WindowOptions = new AirplaneDetailsOptions { AirplaneId = airplaneId },
            QueueOptions = QueueOptions.ForceQueued,
        };

    protected override void OnEnable()
    {
        base.OnEnable();
        (_airplaneData, _isRankingUp) = (FleetModel.GetAirplane(TypedOptions!.AirplaneId)!, false);
        AirplaneNavigationSignal.Dispatch(false);
        SetUp();
        Hear(_airplaneData.OnPurchasedStatusChanged, _ => SetUp());
        Hear(_airplaneData.AirplaneAirport.OnAssignStatusChanged, _ => ShowLocation());
        Hear(PlayerMoneyModel.OnCurrencyValueChanged, OnTokenValueChanged);
        Hear(_facilitiesList.Chosen, _facilityInfoPanel.Show);
        Hear(_facilityInfoPanel.Redirected, GoToFacility);
        Hear(CompleteShowEvent, BuildPreview);
        Hear(_preview.OnPlaneBuilded, () => _airplane3DRender.FadeTo(0, UiAirplaneBuilder.FadeTime).Unscaled());
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        _facilitiesList.ClearItemsList();
        _preview.DestroyPlane(fast: true);
        AirplaneNavigationSignal.Dispatch(true);
    }

    private void SetUp()
    {
        bool isOwned = _airplaneData.IsPurchased;
        ShowAirplane(isOwned);
        _board.IsActive = !_airplaneData.IsCargo;
        _facilitiesList.Initialize(_airplaneData.FacilitiesInfo, fadesUnbought: isOwned);
        (_buttonsContainer.IsActive, _getUnlockCardsArea.IsActive, _notYet.IsActive) = (
            isOwned,
            !isOwned && Assortment.Sells(SectionType.Suitcase),
            !isOwned
        );
        _getUnlockCardsButton.Interactable = TutorialsManager.IsTutorialComplete(
            TutorialsManager.GetAlternativeTypeTutorialIsExist(eTutorialType.HeadQuarter)
        );
        _goToPlaneButton.Interactable = !TutorialsManager.IsRunning || TutorialsManager.LastActiveTutorial == eTutorialType.RankUpAirplane;
        ShowProgress(isRankUp: false);
        ShowLocation();
    }

    private void ShowAirplane(bool isOwned)
    {
        var config = FleetModel.GetAirplaneConfig(_airplaneData.AirplaneType)!;
        (_airplaneName.Text, _airplaneRarityGlow.Fill) = (
            config.AirplaneName,
            ConfigsHolderModel.GetAirplanesRarityConfig().GetAirplaneRarityGround(config.AirplaneRarity)
        );
        _airplaneRarityLabel.Show(config.AirplaneRarity);
        _airplaneIcon.Show(config.AirplaneType, isOwned, _airplaneData.Stars);
        Game.Current.Tweens.Kill(_airplane3DRender);
        _airplane3DRender.Get<Portrait>()!.Model = AirplanePicture.ModelOf(config.AirplaneType, _airplaneData.Stars);
        (_airplane3DRender.IsGrey, _airplane3DRender.Color) = (!isOwned, Color.White.WithAlpha(isOwned ? 1 : 0.85f));
        _airplaneAutocollect.IsActive = isOwned && _airplaneData.IsPlaneAutocollect;
        _airplaneStarsPanel.Object.IsActive = isOwned && !_airplaneData.IsCargo;
        _airplaneStarsPanel.InitStars(_airplaneData.Stars);
        _airplaneClassIcon.Object.IsActive = FleetModel.HasAnyPlaneOfClass(eAirplaneClass.Cargo);
        _airplaneClassIcon.UpdateClassIcon(_airplaneData.AirplaneClass);
    }

    /// <summary>Not before the popup has its full size, which the preview's picture takes.</summary>
    private void BuildPreview()
    {
        if (_airplaneData.IsPurchased)
            _preview.BuildPlane(_airplaneData.AirplaneType, _airplaneData.Stars);
    }

    private void ShowLocation()
    {
        var route = _airplaneData.AirplaneAirport;
        _gateInfoPanel.IsActive = _airplaneData.IsPurchased && FleetModel.IsFirstFlightDone;
        (_gateAssigned.IsActive, _gateNotAssigned.IsActive) = (route.IsAssignedToGate, !route.IsAssignedToGate);
        if (route.IsAssignedToGate)
            _gateAssignedText.Text = LocalizationModel.GetLocale(
                "AirplaneDetails/UIKEY_AIRPLANE_DETAILS_ASSIGNED_TO_GATE",
                GatesModel.GetGateByID(route.GateIndexInProcess)?.Name
            );
    }

    // ---- ways out

    public void OnClickGoToPlaneButton() => AirplaneVisits.GoAboard(_airplaneData, Leave);

    public void GoToGate()
    {
        Leave();
        OpenGateInfoSignal.Dispatch(_airplaneData.AirplaneAirport.GateIndexInProcess);
    }

    private void GoToFacility(FacilityData facility)
    {
        Leave();
        RedirectToPlaneFacilitySignal.Dispatch(_airplaneData.AirplaneId, facility);
    }

    /// <summary>With the window below it; and the next change of scene has its curtain.</summary>
    private void Leave()
    {
        WindowQueueService.RemoveAllWindows(WindowLayers.Gameplay);
        CloseWindowSignal.Dispatch(WindowLayers.Gameplay);
        Hide();
        FleetModel.SetAirplaneDetailsWindowNotActive();
    }

    public void OnClickGetCardsButton()
    {
        VibrationModel.TriggerSoftImpact();
        Hide();
        ShopDoor.Open(SectionType.Suitcase, AnalyticsHelper.OpenShopButtonType.airplane_info_get_cards);
    }
}
