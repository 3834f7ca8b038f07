/*
 * Asks a new player for consent during the start and gives the framework access to the SDK's
 * consent state. InitializeUserConsentCommand decides whether to ask; its routine starts the
 * process through UserConsentService, waits for the law, then shows the popup if the status is
 * still unknown. UserConsentService forwards calls to the SDK and turns the SDK's two callbacks
 * into events.
 */
namespace Core.TessalySDKProvider.UserConsent;

using Container;
using Core.Api.LogService;
using Core.Api.TessalySDK.UserConsent;
using TessalySDK;

/// <summary>The framework's way to the SDK's question about consent.</summary>
public sealed class UserConsentService : IUserConsent, ConsentLawProtocol
{
    [Inject]
    public TessalySDKCore Sdk { get; set; }

    public event Action? OnConsentLawAccepted;
    public event Action? OnConsentProcessReady;

    /// <summary>The platform's law has no name here.</summary>
    public ConsentLawType UserConsentLaw => Enum.TryParse(Sdk.GetUserLaw(), out ConsentLawType law) ? law : ConsentLawType.NULL;
    public int ConsentVersion => Sdk.GetUserConsentVersion();
    /// <summary>
    /// The "or" joins the two laws within the pattern, so version and status must hold for either
    /// law.
    /// </summary>
    public bool AdvancedConsentAvailable =>
        ConsentVersion == (int)ConsentType.New
        && Sdk.GetUserStatus() != ConsentData.Status.UNKNOWN
        && UserConsentLaw is ConsentLawType.GDPR or ConsentLawType.CCPA;

    /// <summary>
    /// From here on the SDK can call back, so events should be subscribed before.
    /// </summary>
    public void Initialize() => Sdk.SetProtocol(this);

    public void LaunchConsentPopup(int consentVersion) => Sdk.LaunchConsentPopup(consentVersion);

    public void LaunchConsentPopup() => LaunchConsentPopup(ConsentVersion);

    public void ChangeConsent(int consentVersion) => Sdk.ChangeConsent(consentVersion);

    public void ChangeConsent() => ChangeConsent(ConsentVersion);

    public void ConsentLawAccepted() => OnConsentLawAccepted?.Invoke();

    public void ConsentProcessReady() => OnConsentProcessReady?.Invoke();
}

/// <summary>
/// These numbers are cast and compared with the SDK's consent version, so they must not be
/// renumbered.
/// </summary>
public enum ConsentType
{
    Old = 1,
    New = 2,
}

/// <summary>Holds the start while a new player is asked. Whoever has decided does not wait, and whoever cannot be
/// asked in time is asked at the next start.</summary>
public sealed class InitializeUserConsentCommand : Command
{
    private const int PatienceSeconds = 5;
    private bool _isLawKnown;

    [Inject]
    public IUserConsent UserConsent { get; set; }

    [Inject]
    public TessalySDKCore Sdk { get; set; }

    [Inject]
    public ILogService LogService { get; set; }

    protected override bool WaitsForPlayer => true;

    public override void Execute()
    {
        // With a decision made, the process starts but the command does not hold the start.
        if (Sdk.IsConsentDecided)
            UserConsent.Initialize();
        else
            RetainFor(Sdk.Run(Ask()));
    }

    private IEnumerator<Wait> Ask()
    {
        LogService.LogDebug("[User Consent] Consent process initialization");
        // Begun at second 100, the wait ends by 105, or at once if the law service cannot be
        // reached.
        double end = Time.RealNow + (Sdk.LawService.IsReachable ? PatienceSeconds : 0);
        // Subscribed before Initialize, so that an answer given during that call is not missed.
        Sdk.Hear(UserConsentEvents.UserConsentInitialized, () => _isLawKnown = true);
        UserConsent.Initialize();
        yield return Wait.Until(() => _isLawKnown || Time.RealNow >= end);
        if (!_isLawKnown)
        {
            LogService.LogDebug("[User Consent] No law is known in time, release");
            Sdk.GoOnWithoutDecision();
        }
        else if (Sdk.GetUserStatus() == ConsentData.Status.UNKNOWN)
        {
            LogService.LogDebug($"[User Consent] Launch consent popup: {(int)ConsentType.New}");
            UserConsent.LaunchConsentPopup((int)ConsentType.New);
            // No time limit applies here: the start is held until the popup is gone.
            yield return Wait.Until(() => !Sdk.IsConsentPopUpActive());
            LogService.LogDebug("[User Consent] User Consent Law Accepted");
        }
    }
}
