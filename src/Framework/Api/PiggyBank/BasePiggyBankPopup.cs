/*
 * Runs the window that displays the bank's content, price, timer and discount and takes the click
 * to buy. The subclass fills it in InitPopup, which runs each time the window is enabled and each
 * time the bank is initialized; between those, bank events refresh single parts through the Set
 * and Update methods. State comes from PiggyBank and the price text from PiggyBankIAP. The
 * purchase itself and what follows it are left to the subclass.
 */
namespace Core.Api.PiggyBank.Views;

using System.Globalization;
using Container;
using Core.Api.PiggyBank.IAP;
using Core.Api.WindowsManager.BaseWindow;

/// <summary>Shows what the piggy bank holds and sells it.</summary>
public abstract class BasePiggyBankPopup : BaseWindow
{
    [Authored]
    protected Button? purchaseButton;

    [Authored]
    protected Label? priceText,
        timerText,
        discountText,
        progressText;

    [Authored]
    protected SceneObject? timerPanel,
        discountLabel,
        progressTextPanel,
        fullProgressPanel;

    [Inject]
    public IPiggyBank PiggyBank { get; set; }

    [Inject]
    public IPiggyBankIAP PiggyBankIAP { get; set; }

    /// <summary>
    /// A popup without a purchase button is allowed and simply takes no clicks, while the bank's
    /// events are subscribed to either way.
    /// </summary>
    protected override void OnStart()
    {
        if (purchaseButton != null)
            Hear(purchaseButton.Clicked, ClickPurchaseButton);
        PiggyBank.OnFeatureAvailable += OnFeatureAvailable;
        PiggyBank.OnPiggyBankFull += OnPiggyBankFull;
        PiggyBank.OnIncomeReceived += OnIncomeReceived;
        PiggyBank.OnPiggyBankInitialized += OnPiggyBankInitialized;
        PiggyBank.OnCountdownTimeStarted += OnCountdownTimeStarted;
        PiggyBank.OnCountdownTimeChanged += OnCountdownTimeChanged;
        PiggyBank.OnCanPurchase += OnCanPurchase;
        PiggyBank.OnMilestoneCompleted += OnMilestoneCompleted;
        PiggyBank.OnPiggyBankPurchased += OnPiggyBankPurchased;
    }

    /// <summary>
    /// Undoes the bank subscriptions of OnStart one by one before the base window is torn down, so
    /// no bank event reaches a popup that is half gone. Keep the two lists equal.
    /// </summary>
    protected override void OnDestroy()
    {
        PiggyBank.OnFeatureAvailable -= OnFeatureAvailable;
        PiggyBank.OnPiggyBankFull -= OnPiggyBankFull;
        PiggyBank.OnIncomeReceived -= OnIncomeReceived;
        PiggyBank.OnPiggyBankInitialized -= OnPiggyBankInitialized;
        PiggyBank.OnCountdownTimeStarted -= OnCountdownTimeStarted;
        PiggyBank.OnCountdownTimeChanged -= OnCountdownTimeChanged;
        PiggyBank.OnCanPurchase -= OnCanPurchase;
        PiggyBank.OnMilestoneCompleted -= OnMilestoneCompleted;
        PiggyBank.OnPiggyBankPurchased -= OnPiggyBankPurchased;
        base.OnDestroy();
    }

    /// <summary>
    /// The window may have missed nothing or much while it was closed, so everything is filled in
    /// anew at each opening, after the base has done its part.
    /// </summary>
    protected override void OnEnable()
    {
        base.OnEnable();
        InitPopup();
    }

    /// <summary>
    /// Called many times in the life of one popup, so it should set values and not subscribe or add
    /// up.
    /// </summary>
    protected abstract void InitPopup();

    protected abstract void ClickPurchaseButton();

    public virtual void SetPiggyBankPrice(string price)
    {
        if (priceText != null)
            priceText.Text = price;
    }

    /// <summary>
    /// Takes the ready-made price string from the purchase service, so currency and format are
    /// decided there and not here.
    /// </summary>
    public virtual string UpdatePiggyBankPrice()
    {
        SetPiggyBankPrice(PiggyBankIAP.CurrentIAPPriceString);
        return PiggyBankIAP.CurrentIAPPriceString;
    }

    public virtual void SetButtonInteractable(bool interactable)
    {
        if (purchaseButton != null)
            purchaseButton.Interactable = interactable;
    }

    /// <summary>
    /// Asks the bank for the present answer, and so can also switch the button off, which
    /// OnCanPurchase cannot.
    /// </summary>
    public virtual bool UpdateButtonInteractable()
    {
        SetButtonInteractable(PiggyBank.CanPurchasePiggyBank);
        return PiggyBank.CanPurchasePiggyBank;
    }

    public virtual void SetCurrentProgress(ulong progress)
    {
        if (progressText != null)
            progressText.Text = progress.ToString(CultureInfo.InvariantCulture);
    }

    public virtual void UpdateCurrentProgress() => SetCurrentProgress(PiggyBank.CurrentProgression);

    /// <summary>
    /// Swaps two whole panels, so whatever else sits in the progress panel disappears with the
    /// number when the bank is full.
    /// </summary>
    public virtual void SetFullState(bool full)
    {
        if (fullProgressPanel != null)
            fullProgressPanel.IsActive = full;
        if (progressTextPanel != null)
            progressTextPanel.IsActive = !full;
    }

    public virtual void UpdateCurrentFullState() => SetFullState(PiggyBank.IsPiggyBankFull);

    /// <summary>
    /// Text is written only while time is left; at zero the panel goes and the old text stays in
    /// the label, unseen if the label sits in that panel.
    /// </summary>
    public virtual void SetTimer(TimeSpan time)
    {
        if (timerPanel != null)
            timerPanel.IsActive = time > TimeSpan.Zero;
        if (timerText != null && time > TimeSpan.Zero)
            timerText.Text = GetTimerPattern(time);
    }

    /// <summary>
    /// Override to change the look of the timer. SetTimer calls it only with a time above zero; 90
    /// minutes give "00:01:30:00".
    /// </summary>
    protected virtual string GetTimerPattern(TimeSpan time) => time.ToString(@"dd\:hh\:mm\:ss", CultureInfo.InvariantCulture);

    public virtual void UpdateCurrentTimer() => SetTimer(PiggyBank.CurrentCountdownTime);

    /// <summary>How many times its price the content is worth.</summary>
    protected abstract float GetDiscount();

    /// <summary>Only a bank that can be bought boasts of it.</summary>
    public virtual void UpdateDiscount()
    {
        float discount = GetDiscount();
        // Strictly above 1, since at 1 the content is worth just its price. A discount of 2.5
        // shows "x2.5" if the bank can be bought; if it cannot, or the discount is 1, the label is
        // hidden and its text left alone.
        bool isShown = discount > 1 && PiggyBank.CanPurchasePiggyBank;
        if (discountLabel != null)
            discountLabel.IsActive = isShown;
        // The number is formatted in the current culture, so 2.5 may also read "x2,5".
        if (discountText != null && isShown)
            discountText.Text = string.Format(GetDiscountPattern(discount), discount);
    }

    /// <summary>
    /// A format string in which {0} is the discount; an override may pick another by its size, and
    /// must double any literal brace.
    /// </summary>
    protected virtual string GetDiscountPattern(float discount) => "x{0}";

    /// <summary>
    /// Only closes: a feature that becomes available again does not open the window by itself.
    /// </summary>
    protected virtual void OnFeatureAvailable(bool available)
    {
        if (!available)
            Hide();
    }

    protected virtual void OnPiggyBankFull() => UpdateCurrentFullState();

    /// <summary>
    /// Income changes what the bank holds, and the discount may hang on that, so both are
    /// refreshed.
    /// </summary>
    protected virtual void OnIncomeReceived(ulong income)
    {
        UpdateCurrentProgress();
        UpdateDiscount();
    }

    protected virtual void OnPiggyBankInitialized(string id) => InitPopup();

    protected virtual void OnCountdownTimeStarted(TimeSpan time) => SetTimer(time);

    protected virtual void OnCountdownTimeChanged(TimeSpan time) => SetTimer(time);

    /// <summary>
    /// The event itself is the permission, so the bank is not asked again.
    /// </summary>
    protected virtual void OnCanPurchase() => SetButtonInteractable(true);

    /// <summary>
    /// Does nothing here, so an override need not call the base.
    /// </summary>
    protected virtual void OnMilestoneCompleted(int milestone) { }

    protected abstract void OnPiggyBankPurchased(string id);
}
