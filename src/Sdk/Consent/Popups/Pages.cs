/*
 * Drives the pages of a consent popup: the age gate, the choice between all and necessary, and the
 * detailed switches. The popup copies a page and calls Begin, which stores the popup and page
 * numbers and then lets the page hook up its controls. From then on a page only reacts to clicks:
 * it sets the popup's switches, opens another page or calls ValidateClick. The age gate stores the
 * age first, because the choice of the next page depends on it.
 */
namespace TessalySDK;

using System.Globalization;

/// <summary>One page of a consent popup.</summary>
public abstract class PageController : Component
{
    public int PageNumber { get; private set; }

    /// <summary>0: none.</summary>
    public int PreviousPage { get; private set; }
    /// <summary>
    /// Null until Begin has run, so a page must not use it earlier.
    /// </summary>
    protected GDPRLikeConsentPopUp Popup { get; private set; } = null!;

    internal void Begin(GDPRLikeConsentPopUp popup, int pageNumber, int previousPage)
    {
        (Popup, PageNumber, PreviousPage) = (popup, pageNumber, previousPage);
        // Runs after the fields are set, because overrides read Popup at once.
        OnPageControllerReady();
    }

    protected abstract void OnPageControllerReady();

    protected void Decide(bool both)
    {
        // The switches must be set first, since ValidateClick reads them to build the answer.
        Popup.SetTrackBoth(both);
        Popup.ValidateClick();
    }
}

/// <summary>Nobody gets on before he has moved the slider.</summary>
public abstract class BaseAgeGatePage : PageController
{
    public const int AGE_MIN_VALUE = 0,
        AGE_MAX_VALUE = 60;

    [Authored]
    private Button _confirmBtn;

    [Authored]
    private Slider _ageSlider;

    [Authored]
    private Label _ageValue;

    /// <summary>
    /// Read only when the age is confirmed, so it can depend on the stored age.
    /// </summary>
    protected abstract int NextPage { get; }

    protected override void OnPageControllerReady()
    {
        (_ageSlider.Min, _ageSlider.Max, _ageSlider.Value) = (AGE_MIN_VALUE, AGE_MAX_VALUE, AGE_MIN_VALUE);
        // Called by hand, before listening starts, to show the lowest age faded and lock the
        // button.
        ValueChanged(AGE_MIN_VALUE);
        Hear(_ageSlider.Changed, ValueChanged);
        Hear(_confirmBtn.Clicked, ConfirmAge);
    }

    private void ValueChanged(float age)
    {
        // This text is also what gets stored. 17 gives "17"; the top of the range gives "60+",
        // which ParsAge reads as 60.
        _ageValue.Text = age >= AGE_MAX_VALUE ? $"{AGE_MAX_VALUE}+" : age.ToString(CultureInfo.InvariantCulture);
        _confirmBtn.Interactable = age > AGE_MIN_VALUE;
        _ageValue.Color = _ageValue.Color with { A = age > AGE_MIN_VALUE ? 1 : 63 / 255f };
    }

    private void ConfirmAge()
    {
        // Must precede the page change: ForAge reads this setting. A stored "15" leads to Minor,
        // "16" to an adult page.
        Game.Current.Settings.Set(GDPRLikeConsentPopUp.USER_AGE_KEY, UserConsentDataCollector.AgeGateValue = _ageValue.Text);
        Game.Current.Settings.Flush();
        Popup.AddPageInPopup(NextPage);
    }
}

public sealed class PageAgeGateController : BaseAgeGatePage
{
    protected override int NextPage => ConsentPages.ForAge();
}

public sealed class CmpPageAgeGateController : BaseAgeGatePage
{
    /// <summary>
    /// Goes to the first layer at every age; the age is stored all the same.
    /// </summary>
    protected override int NextPage => ConsentPages.FirstLayer;
}

public sealed class PageNewMinorController : PageController
{
    [Authored]
    private Button _confirmBtn;

    /// <summary>
    /// The only way on is a no to both switches. Modules without a switch are still allowed by
    /// ValidateClick.
    /// </summary>
    protected override void OnPageControllerReady() => Hear(_confirmBtn.Clicked, () => Decide(false));
}

/// <summary>All, nothing, or on to the switches.</summary>
public class PageNewAdultController : PageController
{
    [Authored]
    private Button _confirmBtn,
        _necessaryBtn,
        _manageBtn;

    protected override void OnPageControllerReady()
    {
        Hear(_confirmBtn.Clicked, ConfirmAll);
        Hear(_necessaryBtn.Clicked, () => Decide(false));
        Hear(_manageBtn.Clicked, ManageCookies);
    }

    protected virtual void ConfirmAll() => Decide(true);

    /// <summary>
    /// Hands over its own number, so the details lead back to the right page, 24 or 26.
    /// </summary>
    protected virtual void ManageCookies() => Popup.AddPageInPopup(ConsentPages.Details, PageNumber);
}

/// <summary>The same, and the report learns what was pressed.</summary>
public sealed class PageNewAdultCCPAController : PageNewAdultController
{
    protected override void ConfirmAll()
    {
        // Noted before the base call, because that call already concludes the popup.
        UserConsentDataCollector.FinalButtonClicked = "confirm_all";
        base.ConfirmAll();
    }

    protected override void ManageCookies()
    {
        UserConsentDataCollector.ManageButtonClicked = true;
        base.ManageCookies();
    }
}

/// <summary>A page with the two switches.</summary>
public abstract class SwitchesPage : PageController
{
    [Authored]
    protected Toggle ToggleAnalytics,
        ToggleAds;

    protected override void OnPageControllerReady()
    {
        (ToggleAnalytics.Value, ToggleAds.Value) = (Popup.TrackAnalytics, Popup.TrackAds);
        // Listening starts after the switches have taken the popup's values, so only later changes
        // are passed on. Overrides that add listeners of their own rely on this order.
        Hear(ToggleAnalytics.Changed, Popup.SetTrackAnalytics);
        Hear(ToggleAds.Changed, Popup.SetTrackAds);
    }
}

public sealed class PageNewAdultDetailsController : SwitchesPage
{
    [Authored]
    private Button _confirmAllBtn,
        _selectedBtn,
        _backBtn;

    protected override void OnPageControllerReady()
    {
        base.OnPageControllerReady();
        // Changes not yet confirmed are kept in the popup, and show again if the player returns to
        // the details.
        Hear(_backBtn.Clicked, () => Popup.AddPageInPopup(PreviousPage));
        Hear(_selectedBtn.Clicked, () => Confirm("confirm_selected"));
        Hear(
            _confirmAllBtn.Clicked,
            () =>
            {
                // Overrides whatever the switches show, and must come before Confirm, which ends
                // the popup.
                Popup.SetTrackBoth(true);
                Confirm("confirm_all");
            }
        );
    }

    private void Confirm(string button)
    {
        UserConsentDataCollector.FinalButtonClicked = button;
        Popup.ValidateClick();
    }
}
