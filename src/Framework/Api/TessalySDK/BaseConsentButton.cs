namespace Core.Api.TessalySDK.UserConsent;

using Container;

/// <summary>Lets the player choose anew what their data may be used for, where the law gives that choice.</summary>
public class BaseConsentButton : Component
{
    [Authored]
    private Button _consentButton;

    [Authored]
    private Label? _consentButtonText;

    [Inject]
    public IUserConsent UserConsent { get; set; }

    protected override void OnStart() => Hear(_consentButton.Clicked, OpenUserConsent);

    /// <returns>Whether it shows: never where there is no choice.</returns>
    public virtual bool SetButtonVisibility(bool enable) => Object.IsActive = enable && UserConsent.AdvancedConsentAvailable;

    public virtual bool UpdateButtonVisibility() => SetButtonVisibility(true);

    public virtual void SetButtonText(string text)
    {
        if (_consentButtonText != null)
            _consentButtonText.Text = text;
    }

    /// <summary>The name of the law that holds here.</summary>
    public virtual void SetButtonText() => SetButtonText(UserConsent.UserConsentLaw.ToString());

    public virtual void OpenUserConsent()
    {
        if (UserConsent.AdvancedConsentAvailable)
            UserConsent.ChangeConsent();
    }
}
