/*
 * Shows the safe's cash against its limit, its rank and the capacity after the next step, and
 * offers that step for sale. Request builds the call that opens the window. While enabled it
 * observes the money and the deposit model, and a change in either redraws all figures. The
 * buttons block takes its price from DepositModel and hands a press back to it, so the rules of
 * buying stay in the model.
 */
namespace Quillmoor.Scripts;

using Quillmoor.Scripts.Clickable;
using Quillmoor.Scripts.Common;
using Quillmoor.Scripts.Core.Observer;
using Quillmoor.Scripts.UI;
using Quillmoor.Scripts.UI.Utils;
using Quillmoor.Scripts.UI.WindowAnimations;
using static AnalyticsHelper;

public sealed class DepositBoxWindowOptions : WindowOptions
{
    public DepositUpgradable? DepositUpgradable;
}

/// <summary>The safe: how full it is, and room for more.</summary>
[AnalyticsScreen(ScreenType.deposit_tab)]
public sealed class DepositBoxWindow
    : BaseAnimatedOptionsWindow<DepositBoxWindowOptions>,
        IItemDataSource,
        IObserver<PlayerMoneyModel>,
        IObserver<DepositModel>
{
    [Authored]
    private Caption _rank;

    [Authored]
    private Label _amount,
        _currentCapacity,
        _nextCapacity;

    [Authored]
    private UIProgressBar _fill;

    [Authored]
    private SceneObject _capacityArrow;

    /// <summary>All that says that it is full.</summary>
    [Authored]
    private List<SceneObject> _fullSigns = [];

    [Authored]
    private DepositButtonsBlock _buttons;

    [Inject]
    public IdleCameraController IdleCameraController { get; set; }

    [Inject]
    public DepositModel DepositModel { get; set; }

    [Inject]
    public PlayerMoneyModel PlayerMoneyModel { get; set; }

    [Inject]
    public OfflinePayout OfflinePayout { get; set; }

    [Inject]
    public ClickOnEmptyAreaSignal ClickOnEmptyAreaSignal { get; set; }

    public override WindowLayers WindowLayer => WindowLayers.Gameplay;

    public static OpenWindowRequest Request(DepositUpgradable box) =>
        new()
        {
            Type = typeof(DepositBoxWindow),
            WindowOptions = new DepositBoxWindowOptions { DepositUpgradable = box },
            QueueOptions = QueueOptions.Force,
        };

    protected override void OnEnable()
    {
        base.OnEnable();
        AtEnd(IdleCameraController.WayBack());
        Hear(ClickOnEmptyAreaSignal, () => Hide());
        this.Observe(PlayerMoneyModel);
        this.Observe(DepositModel);
        _buttons.Init(DepositModel.GetDepositData(), this);
    }

    /// <summary>Whoever came to make room for a sum gets it offered again.</summary>
    public override void DisableWindow()
    {
        // Read before the base call, so that it tells whether the window was open when the call
        // came. Disabling a window that is already closed offers nothing.
        bool wasOpen = IsOn;
        base.DisableWindow();
        if (wasOpen)
            OfflinePayout.OfferAgain();
    }

    public void OnObjectChanged(PlayerMoneyModel model) => UpdateDynamicData();

    public void OnObjectChanged(DepositModel model) => UpdateDynamicData();

    /// <summary>
    /// Serves both observers, since the fill and the full signs depend on the cash as well as on
    /// the limit. The limit here includes what managers add.
    /// </summary>
    private void UpdateDynamicData()
    {
        var box = DepositModel.GetDepositData();
        double cash = PlayerMoneyModel.GetCurrencyAmount(CurrencyType.Soft),
            limit = DepositModel.GetSoftCurrencyLimit();
        _amount.Text = $"{cash.ToIdleFormat(2, 1)}<size=36><color=slate>/{limit.ToIdleFormat(2, 1)}</color></size>";
        // With 300 in a safe for 1,200 the bar stands at 0.25.
        _fill.Progress = (float)(cash / limit);
        // Cash equal to the limit already counts as full, the same rule as in
        // DepositModel.IsSafeDepositFull.
        _fullSigns.ForEach(sign => sign.IsActive = cash >= limit);
        _rank.Text = LocalizationModel.GetLocale("Deposit/UIKEY_DEPOSIT_RANK", box.CurrentRank);
        _currentCapacity.Text = limit.ToIdleFormat(2, 1);
        _nextCapacity.Text = DepositModel.GetNextSoftCurrencyLimit().ToIdleFormat(2, 1);
        // One assignment hides the arrow and the next capacity together at the last rank, where no
        // further step exists.
        _nextCapacity.Object.IsActive = _capacityArrow.IsActive = !box.IsMaxRank;
    }

    public void GetAnalyticData(out ItemCategory category, out ItemType type, out (ItemName Name, int? Id) item) =>
        (category, type, item) = (ItemCategory.deposit, ItemType.upgrade, (ItemName.deposit, DepositModel.GetDepositData().Index));
}

public sealed class DepositButtonsBlock : StoreButtonsBlock<DepositUpgradable>
{
    [Inject]
    public DepositModel DepositModel { get; set; }

    /// <summary>
    /// Null at the last rank, when nothing is left to buy.
    /// </summary>
    protected override UpgradePriceValues? GetPrice(DepositUpgradable box) => DepositModel.GetUpgradePrice();

    /// <summary>
    /// The result can be dropped: a step that succeeds calls SetChanged on the model, which the
    /// window observes.
    /// </summary>
    protected override void Upgrade(DepositUpgradable box) => DepositModel.TryUpgrade();
}
