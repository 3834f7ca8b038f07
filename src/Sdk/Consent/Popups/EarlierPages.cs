/*
 * Turns clicks on older consent pages and popups into a change of page or a final answer. The
 * pages hook up their controls in OnPageControllerReady, which runs once the popup is known, and
 * leave the choices in that popup until its ValidateClick reads them. The two popups at the end
 * have no pages: they hold their own controls and finish through Conclude, one with a value per
 * slider, the other with a yes for every module.
 */
namespace TessalySDK;

using System.Text.RegularExpressions;

// Pages and popups of earlier generations of the question. The game leads to none of them.

public sealed class PageOneController : PageController
{
    [Authored]
    private Button _acceptButton,
        _learnMoreZone;

    protected override void OnPageControllerReady()
    {
        Hear(_acceptButton.Clicked, Popup.ValidateClick);
        // No previous page is passed, so the back key cannot return here from page three.
        Hear(_learnMoreZone.Clicked, () => Popup.AddPageInPopup(ConsentPages.Three));
    }
}

public sealed class PageTwoController : PageController
{
    [Authored]
    private Button _learnMoreZone;

    protected override void OnPageControllerReady() => Hear(_learnMoreZone.Clicked, () => Popup.AddPageInPopup(ConsentPages.Three));
}

/// <summary>Its button appears with the first change. Its texts name whoever asks, and lead to the partners.</summary>
public sealed partial class PageThreeController : SwitchesPage, IPointerClick
{
    /// <summary>
    /// Stands in the authored text where a link's address belongs; NameThem puts the real one in or
    /// takes the link away.
    /// </summary>
    private const string Partners = "_linkToPartners_";

    [Authored]
    private Button _playBtn,
        _closeBtn;

    [Authored]
    private Label _startingTextBloc;

    void IPointerClick.OnClick(PointerEvent e)
    {
        if (_startingTextBloc.LinkAt(e.Position) is { } address)
            Game.Current.Browser.Open(address);
    }

    /// <summary>
    /// The group holds the words between the link's tags. It is lazy, so it ends at the first
    /// closing tag and does not swallow a later link.
    /// </summary>
    [GeneratedRegex($"<link={Partners}>(.*?)</link>")]
    private static partial Regex PartnersLink();

    private void NameThem(ConsentLinkHandler links)
    {
        var texts = Game.Current.Texts;
        // Inactive labels are included, so one that is shown later carries the right name too. The
        // text is resolved through Show before the search, and the finished text is written back.
        foreach (var label in Object.AllBelow<Label>(inactive: true).Where(label => texts.Show(label.Text).Contains("Halvard")))
            label.Text = texts.Show(label.Text).Replace("Halvard", links.EntityName);
        string text = texts.Show(_startingTextBloc.Text);
        // Without a partners address the link goes but its words stay; otherwise only the address
        // is put in.
        _startingTextBloc.Text = links.UrlPartners == "" ? PartnersLink().Replace(text, "$1") : text.Replace(Partners, links.UrlPartners);
    }

    protected override void OnPageControllerReady()
    {
        // Sets the switches before the listeners below are added, so filling them in does not
        // count as the player's change.
        base.OnPageControllerReady();
        if (ConsentLinkHandler.Current is { } links)
            NameThem(links);
        _playBtn.Object.IsActive = false;
        // Any change reveals the button, and switching back does not hide it again.
        Hear(ToggleAnalytics.Changed, _ => _playBtn.Object.IsActive = true);
        Hear(ToggleAds.Changed, _ => _playBtn.Object.IsActive = true);
        Hear(_playBtn.Clicked, Popup.ValidateClick);
        // Leads to page one even if page two opened this page.
        Hear(_closeBtn.Clicked, () => Popup.AddPageInPopup(ConsentPages.One));
    }
}

/// <summary>One page for every age: a child's switches are locked. Whoever has read it to its end can go on.</summary>
public sealed class PageNewController : SwitchesPage
{
    /// <summary>Share of the way that counts as the end.</summary>
    private const float AlmostBelow = 0.05f,
        Faded = 76 / 255f;

    [Authored]
    private Button _playBtn;

    [Authored]
    private ScrollView _scrollRect;

    /// <summary>Behind the two switches: what stands there, what stands there for a child, and their pictures.</summary>
    [Authored]
    private Label[] _labels,
        _labelsLocked;

    [Authored]
    private CanvasGroup[] _backgrounds;

    /// <summary>
    /// Text that fits into the view cannot be scrolled, so it counts as read at once: 300 high in a
    /// view of 400, for example. Longer text counts from a position of 0.05 downwards.
    /// </summary>
    private bool IsRead => _scrollRect.VerticalPosition <= AlmostBelow || _scrollRect.Inside!.Rect.Height <= _scrollRect.View.Rect.Height;

    /// <summary>
    /// The or keeps the button once it has appeared, even if the player scrolls up again.
    /// </summary>
    protected override void OnSettle() => _playBtn.Object.IsActive |= IsRead;

    private void ShowLock(bool isLocked)
    {
        foreach (var label in _labels)
            label.Object.IsActive = !isLocked;
        foreach (var label in _labelsLocked)
            label.Object.IsActive = isLocked;
        // 76 / 255 is an opacity of about 0.3.
        foreach (var background in _backgrounds)
            background.Alpha = isLocked ? Faded : 1;
    }

    protected override void OnPageControllerReady()
    {
        bool isLocked = GDPRLikeConsentPopUp.IsUnderAgeForConsent();
        // Must come before the base call, which copies the popup's values into the switches.
        // Otherwise a child with an earlier yes would see it switched on and locked, and confirm
        // it.
        if (isLocked)
            Popup.SetTrackBoth(false);
        ToggleAnalytics.Interactable = ToggleAds.Interactable = !isLocked;
        ShowLock(isLocked);
        base.OnPageControllerReady();
        // Stays hidden until OnSettle finds the text read.
        _playBtn.Object.IsActive = false;
        Hear(_playBtn.Clicked, Popup.ValidateClick);
    }
}

/// <summary>A module's name and its switch.</summary>
public sealed class ConsentSliderController : Component
{
    [Authored]
    private Toggle _consentSlider;

    [Authored]
    private Label _moduleName;

    public void SetModuleName(string name) => _moduleName.Text = name;

    public void SetSliderValue(bool consent) => _consentSlider.Value = consent;

    public bool GetSliderValue() => _consentSlider.Value;
}

/// <summary>A switch for each module.</summary>
public sealed class GDPROptOutPopup : ConsentLawPopup
{
    [Authored]
    private Transform _sliderZone;

    [Authored]
    private ConsentSliderController _slider;
    /// <summary>
    /// Filled by Init with one slider per module of the map. ValidateClick looks up the same names,
    /// and one without a slider would throw.
    /// </summary>
    private readonly Dictionary<string, ConsentSliderController> _sliderList = [];

    public override void Init(ConsentsUpdatedCallback? callback, Dictionary<string, bool> currentModuleConsents)
    {
        base.Init(callback, currentModuleConsents);
        foreach (var (module, consent) in ModuleConsents)
        {
            // The authored slider serves as the template; each module gets its own copy in the
            // zone.
            var slider = _sliderList[module] = _slider.Copy(_sliderZone);
            slider.SetModuleName(module);
            slider.SetSliderValue(consent);
        }
    }

    /// <summary>
    /// The status is OPTOUT even if every slider is on; the single answers are in the map.
    /// UpdateOpt skips the IDFA step for this status, and ProcessConsent later turns it back into
    /// OPTIN.
    /// </summary>
    public void ValidateClick() => Conclude(ConsentData.Status.OPTOUT, module => _sliderList[module].GetSliderValue());
}

/// <summary>Goes on only when both switches are on, and then allows everything.</summary>
public sealed class CCPAConsentPopup : ConsentLawPopup
{
    [Authored]
    private Toggle _confirmSlider,
        _consentSlider;

    [Authored]
    private SceneObject _warningText;

    [Authored]
    private Button _validateBtn;

    protected override void OnStart()
    {
        Hear(_confirmSlider.Changed, _ => ValueChangeCheck());
        Hear(_consentSlider.Changed, _ => ValueChangeCheck());
        // Can grant everything without reading the switches, because the button is enabled only
        // while both are on.
        Hear(_validateBtn.Clicked, () => Conclude(ConsentData.Status.OPTIN, _ => true));
        // Sets button and warning for the starting position, before any change has been heard.
        ValueChangeCheck();
    }

    private void ValueChangeCheck()
    {
        _validateBtn.Interactable = _confirmSlider.Value && _consentSlider.Value;
        // Reads the value just set above, so the warning shows exactly while the button is locked.
        _warningText.IsActive = !_validateBtn.Interactable;
    }
}
