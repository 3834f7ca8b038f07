/*
 * Keeps a button in step with the piggy bank. OnStart lets the subclass set itself up, then
 * subscribes to the bank; from there each event leads to a Set method that touches the labels and
 * panels. The Update methods read the bank, pass the value to the matching Set method and return
 * it, so a subclass can refresh one part and act on the result.
 */
namespace Core.Api.PiggyBank.Views;

using System.Globalization;
using Container;

/// <summary>Opens the piggy bank, and shows how full it is and how long it stays.</summary>
public abstract class BasePiggyBankButton : Component
{
    [Authored]
    protected Button biggyBankButton;

    [Authored]
    protected Label? progressText;

    [Authored]
    protected Label? timerText;

    [Authored]
    protected SceneObject? timerPanel;

    [Authored]
    protected SceneObject? fullProgressText;

    [Authored]
    protected SceneObject? fullProgressIcon;

    [Inject]
    public IPiggyBank PiggyBank { get; set; }

    /// <summary>
    /// A subclass that overrides this must call the base, or the button hears neither clicks nor
    /// the bank.
    /// </summary>
    protected override void OnStart()
    {
        InitButton();
        Hear(biggyBankButton.Clicked, ClickButton);
        PiggyBank.OnFeatureAvailable += OnFeatureAvailable;
        PiggyBank.OnPiggyBankFull += OnPiggyBankFull;
        PiggyBank.OnIncomeReceived += OnIncomeReceived;
        PiggyBank.OnPiggyBankInitialized += OnPiggyBankInitialized;
        PiggyBank.OnCountdownTimeStarted += OnCountdownTimeStarted;
        PiggyBank.OnCountdownTimeChanged += OnCountdownTimeChanged;
    }

    /// <summary>
    /// Mirrors the subscriptions of OnStart: add a line here for each one added there, or the bank
    /// goes on calling a destroyed button.
    /// </summary>
    protected override void OnDestroy()
    {
        PiggyBank.OnFeatureAvailable -= OnFeatureAvailable;
        PiggyBank.OnPiggyBankFull -= OnPiggyBankFull;
        PiggyBank.OnIncomeReceived -= OnIncomeReceived;
        PiggyBank.OnPiggyBankInitialized -= OnPiggyBankInitialized;
        PiggyBank.OnCountdownTimeStarted -= OnCountdownTimeStarted;
        PiggyBank.OnCountdownTimeChanged -= OnCountdownTimeChanged;
    }

    /// <summary>
    /// Runs at start and again whenever the bank is initialized, so it must bear repeating: a
    /// subscription made here would pile up.
    /// </summary>
    protected abstract void InitButton();

    protected abstract void ClickButton();

    /// <summary>
    /// Hiding does not unsubscribe; only OnDestroy does. A started button that is hidden can
    /// therefore still be shown by OnFeatureAvailable.
    /// </summary>
    public virtual void SetActive(bool active) => Object.IsActive = active;

    public virtual bool UpdateCurrentVisibility()
    {
        SetActive(PiggyBank.IsFeatureAvailable);
        return PiggyBank.IsFeatureAvailable;
    }

    public virtual void SetCurrentProgress(ulong progress)
    {
        if (progressText != null)
            progressText.Text = progress.ToString(CultureInfo.InvariantCulture);
    }

    public virtual ulong UpdateCurrentProgress()
    {
        SetCurrentProgress(PiggyBank.CurrentProgression);
        return PiggyBank.CurrentProgression;
    }

    /// <summary>
    /// The number and the full marks take turns: full shows the icon and text and hides the number,
    /// not full does the reverse. Each part may be missing.
    /// </summary>
    public virtual void SetFullState(bool full)
    {
        if (fullProgressIcon != null)
            fullProgressIcon.IsActive = full;
        if (fullProgressText != null)
            fullProgressText.IsActive = full;
        if (progressText != null)
            progressText.Object.IsActive = !full;
    }

    public virtual bool UpdateCurrentFullState()
    {
        SetFullState(PiggyBank.IsPiggyBankFull);
        return PiggyBank.IsPiggyBankFull;
    }

    /// <summary>
    /// At zero or below the panel is hidden and the label keeps its last text. One day, 2 hours, 3
    /// minutes and 4 seconds read "01:02:03:04"; half a second still counts as time left, so the
    /// panel stays up with all zeros.
    /// </summary>
    public virtual void SetTimer(TimeSpan time)
    {
        if (timerPanel != null)
            timerPanel.IsActive = time > TimeSpan.Zero;
        if (timerText != null && time > TimeSpan.Zero)
            timerText.Text = time.ToString(@"dd\:hh\:mm\:ss", CultureInfo.InvariantCulture);
    }

    public virtual TimeSpan UpdateCurrentTimer()
    {
        SetTimer(PiggyBank.CurrentCountdownTime);
        return PiggyBank.CurrentCountdownTime;
    }

    /// <summary>
    /// The argument is passed over: the bank's own property decides, so the button shows the state
    /// at the time of handling.
    /// </summary>
    protected virtual void OnFeatureAvailable(bool available) => UpdateCurrentVisibility();

    protected virtual void OnPiggyBankFull() => UpdateCurrentFullState();

    protected virtual void OnIncomeReceived(ulong income) => UpdateCurrentProgress();

    protected virtual void OnPiggyBankInitialized(string id) => InitButton();

    protected virtual void OnCountdownTimeStarted(TimeSpan time) => SetTimer(time);

    protected virtual void OnCountdownTimeChanged(TimeSpan time) => SetTimer(time);
}
