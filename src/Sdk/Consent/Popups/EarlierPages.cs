namespace TessalySDK;

// Pages and popups of earlier generations of the question. The game leads to none of them.

public sealed class PageOneController : PageController
{
    [Authored]
    private Button _acceptButton,
        _learnMoreZone;

    protected override void OnPageControllerReady()
    {
        Hear(_acceptButton.Clicked, Popup.ValidateClick);
        Hear(_learnMoreZone.Clicked, () => Popup.AddPageInPopup(ConsentPages.Three));
    }
}

public sealed class PageTwoController : PageController
{
    [Authored]
    private Button _learnMoreZone;

    protected override void OnPageControllerReady() => Hear(_learnMoreZone.Clicked, () => Popup.AddPageInPopup(ConsentPages.Three));
}

/// <summary>Its button appears with the first change.</summary>
public sealed class PageThreeController : SwitchesPage
{
    [Authored]
    private Button _playBtn,
        _closeBtn;

    protected override void OnPageControllerReady()
    {
        base.OnPageControllerReady();
        _playBtn.Object.IsActive = false;
        Hear(ToggleAnalytics.Changed, _ => _playBtn.Object.IsActive = true);
        Hear(ToggleAds.Changed, _ => _playBtn.Object.IsActive = true);
        Hear(_playBtn.Clicked, Popup.ValidateClick);
        Hear(_closeBtn.Clicked, () => Popup.AddPageInPopup(ConsentPages.One));
    }
}

/// <summary>One page for every age: a child's switches are locked.</summary>
public sealed class PageNewController : SwitchesPage
{
    [Authored]
    private Button _playBtn;

    protected override void OnPageControllerReady()
    {
        if (GDPRLikeConsentPopUp.IsUnderAgeForConsent())
        {
            Popup.SetTrackBoth(false);
            ToggleAnalytics.Interactable = ToggleAds.Interactable = false;
        }
        base.OnPageControllerReady();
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
    private readonly Dictionary<string, ConsentSliderController> _sliderList = [];

    public override void Init(ConsentsUpdatedCallback? callback, Dictionary<string, bool> currentModuleConsents)
    {
        base.Init(callback, currentModuleConsents);
        foreach (var (module, consent) in ModuleConsents)
        {
            var slider = _sliderList[module] = _slider.Copy(_sliderZone);
            slider.SetModuleName(module);
            slider.SetSliderValue(consent);
        }
    }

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
        Hear(_validateBtn.Clicked, () => Conclude(ConsentData.Status.OPTIN, _ => true));
        ValueChangeCheck();
    }

    private void ValueChangeCheck()
    {
        _validateBtn.Interactable = _confirmSlider.Value && _consentSlider.Value;
        _warningText.IsActive = !_validateBtn.Interactable;
    }
}
