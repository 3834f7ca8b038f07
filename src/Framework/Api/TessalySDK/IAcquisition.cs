/*
 * Contract for reporting player events, with calls of their own for the no-ads and starter-pack
 * purchases. The null version drops the name and the parameters and only warns, so null parameters
 * make no difference there.
 */
namespace Core.Api.TessalySDK.Acquisition;

using static Core.Api.Injection.NullObject;

/// <summary>Tells where players came from what they do.</summary>
public interface IAcquisition
{
    void TrackEvent(string eventName, Dictionary<string, string>? parameters);
    void AcquisitionTrackIAPNoAdsEvent(Dictionary<string, string>? parameters);
    void AcquisitionTrackIAPStarterPackEvent(Dictionary<string, string>? parameters);
}

public sealed class NullAcquisition : IAcquisition
{
    public void TrackEvent(string eventName, Dictionary<string, string>? parameters) => Warn(this);

    public void AcquisitionTrackIAPNoAdsEvent(Dictionary<string, string>? parameters) => Warn(this);

    public void AcquisitionTrackIAPStarterPackEvent(Dictionary<string, string>? parameters) => Warn(this);
}
