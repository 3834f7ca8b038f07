namespace Quillmoor.Scripts.UI.HUD;

using Quillmoor.Scripts.Core.Observer;

/// <summary>Keeps balances, safe and income in step with the player's money.</summary>
public sealed class PlayerCurrencyView : Component, IObserver<DepositModel>
{
    [Authored]
    private List<HUDCurrencyBlock> _currencies = [];

    [Authored]
    private HUDIncomeBlock _incomeCurrencyBlock;

    private bool _autoupdate = true;

    [Inject]
    public IncomeModel IncomeModel { get; set; }

    [Inject]
    public DepositModel DepositModel { get; set; }

    [Inject]
    public PlayerMoneyModel PlayerMoneyModel { get; set; }

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    [Inject]
    public DestroyAirplane DestroyAirplane { get; set; }

    [Inject]
    public OnAirplaneSwitched OnAirplaneSwitched { get; set; }

    [Inject]
    public OnSceneLoaded SceneLoaded { get; set; }

    [Inject]
    public TotalIncomeUpdateRequestSignal TotalIncomeUpdateRequestSignal { get; set; }

    [Inject]
    public StartUnlockTokensTutorialSignal StartUnlockTokensTutorialSignal { get; set; }

    [Inject]
    public PlayerCurrencyPanelAutoupdateSignal PlayerCurrencyPanelAutoupdateSignal { get; set; }

    [Inject]
    public PlayerCurrencyPanelUpdateSignal PlayerCurrencyPanelUpdateSignal { get; set; }

    protected override void OnStart()
    {
        this.Observe(DepositModel);
        Hear(PlayerMoneyModel.OnCurrencyValueChanged, OnChangedCurrencyValue);
        Hear(PlayerCurrencyPanelAutoupdateSignal, PlayerCurrencyAutoupdate);
        Hear(PlayerCurrencyPanelUpdateSignal, UpdateCurrencyVisualization);
        Hear(IncomeModel.OnTotalIncomeChanged, _ => ShowIncome());
        Hear(SceneLoaded, _ => ShowIncome());
        Hear(DestroyAirplane, TotalIncomeUpdateRequestSignal.Dispatch);
        Hear(OnAirplaneSwitched, TotalIncomeUpdateRequestSignal.Dispatch);
        Hear(StartUnlockTokensTutorialSignal, () => Block(CurrencyType.Token)?.Object.IsActive = true);
        Hear(PlayerMoneyModel.TokensAvailable.OnValueChanged, CheckTokens);

        PlayerCurrencyAutoupdate(true);
        ShowIncome();
        CheckTokens(PlayerMoneyModel.TokensAvailable);
    }

    public void OnObjectChanged(DepositModel model) => SetCurrencyDepositProgress();

    private HUDCurrencyBlock? Block(CurrencyType type)
    {
        foreach (var block in _currencies)
            if (block.CurrencyType == type)
                return block;
        return null;
    }

    private void OnChangedCurrencyValue(CurrencyType type, bool isFromAnimation)
    {
        if (!_autoupdate)
            return;
        // It ends its count although a lesson stops the time.
        Block(type)?.SetCurrency(PlayerMoneyModel.GetCurrencyAmount(type), isFromAnimation, isIndependentUpdate: true);
        if (type == CurrencyType.Soft)
            SetCurrencyDepositProgress();
    }

    private void UpdateCurrencyVisualization(CurrencyType type, double amount, bool isFromAnimation, bool isIndependentUpdate)
    {
        if (Block(type) is { } block)
            block.SetCurrency(block.CurrentCurrencyValue + amount, isFromAnimation, isIndependentUpdate);
    }

    private void PlayerCurrencyAutoupdate(bool isOn)
    {
        _autoupdate = isOn;
        foreach (var block in _currencies)
            OnChangedCurrencyValue(block.CurrencyType, false);
    }

    private void SetCurrencyDepositProgress()
    {
        if (Block(CurrencyType.Soft) is not HUDSoftCurrencyBlock cash)
            return;
        double amount = PlayerMoneyModel.GetCurrencyAmount(CurrencyType.Soft),
            limit = DepositModel.GetSoftCurrencyLimit();
        bool isFull = amount >= limit;
        cash.SetCurrencyProgress(isFull ? 1 : MathF.Min((float)(amount / limit), MathF.BitDecrement(1))); // a dollar short of a billion is not full
        _incomeCurrencyBlock.ChangeState(isFull);
    }

    private void ShowIncome() => _incomeCurrencyBlock.SetIncomeValue(IncomeModel.TotalIncomePerMinute);

    // ---- while the player learns

    private void CheckTokens(bool areAvailable) =>
        Block(CurrencyType.Token)?.Object.IsActive =
            areAvailable
            && (
                TutorialsManager.IsTutorialComplete(eTutorialType.UnlockTokens)
                || TutorialsManager.IsTutorialActive(eTutorialType.UnlockTokens)
            );
}
