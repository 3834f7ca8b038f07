/*
 * Shows a rank that is being built, with its remaining time and the price of skipping the rest.
 * OnEnable resets the state, fills in the pictures and names for the kind of target, and connects
 * the buttons and the progress element. ShowPrice keeps the last price and whether it can be paid
 * in _skip, which OnClickSkip later relies on. A skip goes out through FinishConstructionSignal
 * with the caller's callbacks, while OnFrame hides the window once no time is left.
 */
namespace Quillmoor.Scripts.UI.LevelProgress;

using Quillmoor.Scripts.Core.Extensions;
using Quillmoor.Scripts.UI.WindowAnimations;

public sealed class RankingUpPopupOptions : WindowOptions
{
    public IBuilderUser TargetUpgradable = null!;

    /// <summary>The window that has opened it.</summary>
    public Type? SourceType;
    public bool IsFromBuildersList;
    public Action? OnSkipSuccessCallback,
        OnSkipFailCallback;
}

/// <summary>A new rank that is being built, and what makes it come sooner. It closes when the time is up.</summary>
[AnalyticsScreen(ScreenType.rank_up_popup)]
public sealed class RankingUpPopup : BaseAnimatedOptionsWindow<RankingUpPopupOptions>
{
    [Authored]
    private ConstructionFrame _frame;

    [Authored]
    private Caption _header,
        _rank;

    [Authored]
    private Label _nameLabel;

    [Authored]
    private SceneObject _gatePreview,
        _depositPreview,
        _warehousePreview;

    [Authored]
    private Portrait _airportPreview;

    [Authored]
    private Sprite _gateIcon,
        _airportIcon,
        _depositIcon;

    [Authored]
    private UIElementProgressBuilding _progressBuilding;

    [Authored]
    private UIElementButton _skipButton;

    [Authored]
    private UIElementReductionBuildingTimeButton? _reductionBuildingTimeButton;

    /// <summary>
    /// _isSkipFree is settled once per opening, while _isSkipClicked blocks further presses after
    /// one that could be paid.
    /// </summary>
    private bool _isSkipFree,
        _isSkipClicked;
    /// <summary>
    /// What the button shows now. Null, as after opening, differs from any price, so the first
    /// ShowPrice always writes the button.
    /// </summary>
    private (double Price, bool CanPay)? _skip;

    [Inject]
    public BuildersModel BuildersModel { get; set; }

    [Inject]
    public PlayerMoneyModel PlayerMoneyModel { get; set; }

    [Inject]
    public WarehouseModel WarehouseModel { get; set; }

    [Inject]
    public FinishConstructionSignal FinishConstructionSignal { get; set; }

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    public override WindowLayers WindowLayer => WindowLayers.Popup;

    private IBuilderUser Target => TypedOptions!.TargetUpgradable;

    protected override void OnEnable()
    {
        base.OnEnable();
        (_isSkipClicked, _skip) = (false, null);
        // Both conditions are needed: the tutorial must be the last active one and a tutorial must
        // still be running. It is set before ShowPrice can be called, which reads it.
        _isSkipFree = TutorialsManager is { IsRunning: true, LastActiveTutorial: eTutorialType.AirportVisualEvolution };
        _frame.Place(this, TypedOptions!.IsFromBuildersList);
        SetData();
        _skipButton.SetCallback(OnClickSkip);
        _progressBuilding.SetCallback(null, ShowPrice);
        _progressBuilding.SetBuildingTarget(Target);
        _reductionBuildingTimeButton?.SetUserBuilder(Target);
        // Called directly too, so that the button has a price and _skip a value without waiting
        // for the progress element to report.
        ShowPrice(Target.CurrentTimeBuilding);
    }

    /// <summary>In every frame, since a window that is still coming cannot close.</summary>
    protected override void OnFrame()
    {
        // The second condition keeps Hide from being called again in each frame while the window
        // is already closing.
        if (Target.CurrentTimeBuilding <= 0 && !IsHideActive)
            Hide();
    }

    private void SetData()
    {
        (_nameLabel.Text, _header.Icon) = Target switch
        {
            GateUpgradable gate => (LocalizationModel.GetLocale("Gates/UIKEY_GATE_INFO_WINDOW_GATE_NAME", gate.Name), _gateIcon),
            WarehouseItemUpgradable item => (
                item.ResourceType.GetLocale().FirstCharToUpper(),
                WarehouseModel.GetResourceIconNoShadow(item.ResourceType)
            ),
            _ => (Target.Name, Target is AirportUpgradable ? _airportIcon : _depositIcon),
        };
        // The rank being built is the one after the current: a target at CurrentRank 0 shows 1.
        _rank.Text = LocalizationModel.GetLocale("Gates/UIKEY_GATE_INFO_WINDOW_GATE_RANK", Target.CurrentRank + 1);
        _gatePreview.IsActive = Target is GateUpgradable;
        _depositPreview.IsActive = Target is DepositUpgradable;
        _warehousePreview.IsActive = Target is WarehouseItemUpgradable;
        _airportPreview.Object.IsActive = Target is AirportUpgradable;
        if (Target is AirportUpgradable airport)
            _airportPreview.Model = AirportViews.Of(airport);
    }

    /// <summary>
    /// Called with the seconds left as they run down. A free skip has a price of 0 but still passes
    /// through the same check of the player's money.
    /// </summary>
    private void ShowPrice(float timeLeft)
    {
        double price = _isSkipFree ? 0 : BuildersModel.CalcBuildSkipPrice(timeLeft);
        bool canPay = PlayerMoneyModel.CanSpend(CurrencyType.Hard, price);
        // The button is written only when the price or the ability to pay has changed. Gems gained
        // while the window is open therefore show up at the next call, even at the same price.
        if (_skip != (price, canPay))
            _skipButton.SetPrice(price, canPay, true);
        _skip = (price, canPay);
    }

    /// <summary>Without enough gems it stays, while the player is told so.</summary>
    private void OnClickSkip()
    {
        if (_isSkipClicked || TypedOptions is not { } options)
            return;
        // Goes by what the button last showed instead of asking again. The flag is set only if the
        // skip can be paid, so a second press during closing does nothing, while a press with too
        // few gems can be repeated.
        _isSkipClicked = _skip is { CanPay: true };
        if (_isSkipClicked)
            Hide();
        // Sent in either case, so the receiver also gets the request that cannot be paid. The
        // options were taken before Hide, so the request does not depend on what closing does to
        // them. Without a source window, it is reported as coming from the builders' panel.
        FinishConstructionSignal.Dispatch(
            new()
            {
                BuilderUser = options.TargetUpgradable,
                ScreenType =
                    options.IsFromBuildersList || options.SourceType == null
                        ? ScreenType.builders_panel
                        : AnalyticsHelper.GetScreneTypeByWindow(options.SourceType),
                ButtonTransform = _skipButton.Transform,
                OnSuccess = options.OnSkipSuccessCallback,
                OnFail = options.OnSkipFailCallback,
            }
        );
    }
}
