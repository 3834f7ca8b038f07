namespace Quillmoor.Scripts;

using Quillmoor.Scripts.UI.HUD;

/// <summary>A balance in a window that covers the HUD. While it is seen, rewards of its currency land here.</summary>
public sealed class WindowBalance : HUDCurrencyBlock
{
    [Authored]
    private AnimationsPlayerHUD.Container _landing;

    [Inject]
    public PlayerMoneyModel PlayerMoneyModel { get; set; }

    [Inject]
    public HUDCanvasManager Hud { get; set; }

    protected override void OnEnable()
    {
        var flights = Hud.Get<AnimationsPlayerHUD>()!;
        flights.RegisterReceiver(_landing);
        AtEnd(() => flights.UnRegisterReceiver(_landing));
        Hear(PlayerMoneyModel.OnCurrencyValueChanged, Show);
        Show(CurrencyType, false);
    }

    private void Show(CurrencyType currency, bool isFromAnimation)
    {
        if (currency == CurrencyType)
            SetCurrency(PlayerMoneyModel.GetCurrencyAmount(currency), isFromAnimation, isIndependentUpdate: true);
    }
}
