/*
 * Contract for asking the player's consent through a popup, with events that tell when the process
 * is ready and the law is accepted. The null version shows no popup and raises no event; it only
 * warns.
 */
namespace Core.Api.TessalySDK.UserConsent;

using static Core.Api.Injection.NullObject;

/// <summary>The law that holds where the player is.</summary>
public enum ConsentLawType
{
    /// <summary>Not decided yet.</summary>
    NULL,
    /// <summary>
    /// Not the same as NULL, which has value 0 and is therefore what an unset field holds.
    /// </summary>
    NONE,
    GDPR,
    CCPA,
}

/// <summary>Asks what the player's data may be used for.</summary>
public interface IUserConsent
{
    event Action OnConsentLawAccepted;
    event Action OnConsentProcessReady;
    ConsentLawType UserConsentLaw { get; }

    /// <summary>The player can choose anew later.</summary>
    bool AdvancedConsentAvailable { get; }
    int ConsentVersion { get; }
    void Initialize();
    void LaunchConsentPopup(int consentVersion);
    void LaunchConsentPopup();
    void ChangeConsent(int consentVersion);
    void ChangeConsent();
}

public sealed class NullUserConsent : IUserConsent
{
    /// <summary>
    /// Handlers are dropped, so whatever waits only for this event does not go on.
    /// </summary>
    public event Action OnConsentLawAccepted
    {
        add { }
        remove { }
    }

    public event Action OnConsentProcessReady
    {
        add { }
        remove { }
    }

    public ConsentLawType UserConsentLaw => Warn(this, ConsentLawType.NULL);

    /// <summary>
    /// False keeps BaseConsentButton hidden and makes its OpenUserConsent do nothing.
    /// </summary>
    public bool AdvancedConsentAvailable => Warn(this, false);

    public int ConsentVersion => Warn(this, 1);

    public void Initialize() => Warn(this);

    public void LaunchConsentPopup(int consentVersion) => Warn(this);

    public void LaunchConsentPopup() => Warn(this);

    public void ChangeConsent(int consentVersion) => Warn(this);

    public void ChangeConsent() => Warn(this);
}
