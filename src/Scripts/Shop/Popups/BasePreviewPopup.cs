/*
 * Carries what previews of products share. OnEnable fills in title, picture and price, lets the
 * subclass add its part through Show and reports the opening if Trigger names an event; OnDisable
 * closes that report. A click runs OnBuy from the options: true leads to the sound and OnBought,
 * anything else just hides the popup. A subclass that replaces OnBought has to see to the hiding
 * itself.
 */
namespace Quillmoor.Scripts;

using Quillmoor.Scripts.UI;
using Quillmoor.Scripts.UI.WindowAnimations;
using static AnalyticsHelper;

public sealed class PreviewPopUpOptions : WindowOptions
{
    public APurchase Purchase { get; init; } = new APurchaseIAP();

    /// <summary>Answers whether it was bought.</summary>
    public Func<bool>? OnBuy { get; init; }
}

/// <summary>Shows what a product brings and what it costs, before it is bought.</summary>
public abstract class BasePreviewPopup : BaseAnimatedOptionsWindow<PreviewPopUpOptions>
{
    [Authored]
    protected Image ConfirmIcon;

    [Authored]
    private Label _titleText;

    [Authored]
    private PriceTag? _price;

    /// <summary>It bursts only for players who can pay.</summary>
    [Authored]
    private ButtonAnimation? _claimedButtonAnim;

    private ReportedPopup? _reported;

    [Inject]
    public AnalyticsModel AnalyticsModel { get; set; }

    [Inject]
    public PlayerMoneyModel PlayerMoneyModel { get; set; }

    [Inject]
    public SoundServicesModel SoundServicesModel { get; set; }

    public override WindowLayers WindowLayer => WindowLayers.Popup;

    /// <summary>The player has said yes. One opening buys once.</summary>
    protected bool IsClaimed { get; private set; }

    /// <summary>None: it is not reported.</summary>
    protected abstract PopupTrigerEvent? Trigger { get; }
    protected virtual ScreenType ReportedName => GetScreneTypeByWindow(GetType());

    protected override void OnEnable()
    {
        base.OnEnable();
        var purchase = (TypedOptions ?? new()).Purchase;
        (IsClaimed, _titleText.Text) = (false, purchase.Title);
        UIBaseSlot.ShowPicture(ConfirmIcon, purchase.Model, purchase.ConfimedSprite ?? purchase.Sprite);
        _price?.Show(purchase);
        // A payment that lacks a currency or an amount is not measured against the player's money,
        // so the button bursts for it as well.
        _claimedButtonAnim?.EnabledVFX =
            purchase.Payment is not { CurrencyType: { } currency, Amount: { } price } || PlayerMoneyModel.CanSpend(currency, price);
        Show(purchase);
        if (Trigger is { } trigger)
            _reported = AnalyticsModel.OpenPopup(ReportedName, trigger);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        _reported?.Close();
    }

    protected abstract void Show(APurchase purchase);

    protected virtual void OnBought() => Hide();

    public void OnClaimedClick()
    {
        if (IsClaimed)
            return;
        // Set before OnBuy runs and cleared only by the next OnEnable, so further clicks during
        // the purchase or a closing animation do nothing.
        IsClaimed = true;
        // Missing options or a missing OnBuy give null, which counts as not bought.
        if (TypedOptions?.OnBuy?.Invoke() != true)
        {
            Hide();
            return;
        }
        SoundServicesModel.PlaySound(Sounds.BuyHC);
        OnBought();
    }
}
