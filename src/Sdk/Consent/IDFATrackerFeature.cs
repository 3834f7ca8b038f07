/*
 * Answers the tracking question on a platform that does not ask it, and carries the answer into
 * the consent flow. UseIDFAFeature registers UserConsentFeature as the handler and calls
 * EnableIDFATracking, which leads straight to AuthorizationReceived; that informs the modules and
 * lets the protocol go on. Whether the popup was opened or closed, and with which status, is kept
 * in the settings under keys that both classes use.
 */
namespace TessalySDK;

using static IDFATrackerFeature;

/// <summary>
/// The names are saved as text under StatusKey and parsed again, so renaming one makes an older
/// saved status read as NOT_DETERMINED.
/// </summary>
public enum AuthorizationStatus
{
    NOT_DETERMINED,
    RESTRICTED,
    DENIED,
    AUTHORIZED,
    NOT_ENABLED,
    LIMITED_AD_TRAFFIC,
}

public interface IIDFAInternal
{
    void AuthorizationReceived(AuthorizationStatus status, string idfa);
}

/// <summary>Where some phones ask whether they may track. This platform has no such question, and answers at once.</summary>
public sealed class IDFATrackerFeature(TessalySDKCore core)
{
    public const string NoIdfa = "no-idfa";
    internal const string OpenKey = "FIRST_IDFA_POPUP_DISPLAY",
        ClosedKey = "IDFA_POPUP_CLOSED",
        StatusKey = "AUTH_STATUS";
    private const string FirstLaunchKey = "ATT_FIRSTLAUNCH",
        EligibleKey = "is_att_elligible";
    private IIDFAInternal? _handler;

    private static Settings Settings => Game.Current.Settings;

    public string GetIDFA() => NoIdfa;

    public bool IsIDFAAvailable() => false;

    public bool IsATTRequired() => false;

    public void SetIDFAInternal(IIDFAInternal handler) => _handler = handler;

    public void EnableIDFATracking()
    {
        TessalyLog.Debug("[IDFA] Not iOS, going into callback");
        _handler?.AuthorizationReceived(AuthorizationStatus.NOT_ENABLED, NoIdfa);
    }

    /// <summary>Once for each installation.</summary>
    public void TrackATTEligible()
    {
        if (Settings.Has(FirstLaunchKey))
            return;
        // The mark is stored before the event is sent, so a later start finds it and does not
        // report again.
        Settings.Set(FirstLaunchKey, 1);
        Settings.Set(EligibleKey, IsATTRequired() ? 1 : 0);
        Settings.Flush();
        core.TrackIsATTEligible(Settings.GetInt(EligibleKey));
    }

    public void DisplayIDFAPopup()
    {
        Settings.Set(OpenKey, 1);
        Settings.Flush();
    }

    public void HandleIOS14_5()
    {
        // While the popup has not been closed it is only marked as open, and the handler hears
        // nothing. Afterwards the saved status is replayed, and one that cannot be read counts as
        // NOT_DETERMINED.
        if (Settings.GetInt(ClosedKey) == 0)
            DisplayIDFAPopup();
        else
            _handler?.AuthorizationReceived(
                Enum.TryParse(Settings.GetText(StatusKey), true, out AuthorizationStatus status) ? status : default,
                NoIdfa
            );
    }
}

public sealed partial class UserConsentFeature : IIDFAInternal
{
    private void UseIDFAFeature()
    {
        TessalyLog.Debug("[IDFA] IDFA Process asked, call IDFATrackerFeature");
        if (!_keepsNothing)
            _tracker.TrackATTEligible();
        // The handler must be in place first: the answer comes during EnableIDFATracking, and
        // without a handler it would be lost and the protocol never continued.
        _tracker.SetIDFAInternal(this);
        _tracker.EnableIDFATracking();
    }

    public void AuthorizationReceived(AuthorizationStatus status, string idfa)
    {
        var settings = Game.Current.Settings;
        // Holds only between opening and closing: with open 1 and closed 0 the closing is
        // recorded, and as closed is then 1, later answers skip this block.
        if (settings.GetInt(OpenKey) == 1 && settings.GetInt(ClosedKey) == 0)
        {
            settings.Set(ClosedKey, 1);
            _core.TrackATTClosed(settings.GetText("timestamp_att_popup", "0"), status == AuthorizationStatus.AUTHORIZED ? 1 : 0);
            settings.Set(StatusKey, $"{status}");
            settings.Flush();
        }
        // The modules get the id before the protocol is told to continue.
        foreach (var module in _modulesList.Values.OfType<ModuleWithIDFA>())
            module.IDFAUpdate(idfa);
        if (_protocol == null)
            TessalyLog.Warning("[IDFA] You need to use SetProtocol(ConsentLawProtocol protocol) to process consent");
        _protocol?.ConsentLawAccepted();
    }
}
