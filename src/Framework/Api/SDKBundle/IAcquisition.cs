/*
 * Declares how named events with text parameters are reported for acquisition tracking, with a
 * null object that passes itself to Warn and sends nothing.
 */
namespace Core.Api.SDKBundle;

using static Core.Api.Injection.NullObject;

public interface IAcquisition
{
    void AcquisitionTrackEvent(string eventName, string parameter, string value);
    void AcquisitionTrackEvent(string eventName, Dictionary<string, string> eventParameters);
}

public sealed class NullAcquisition : IAcquisition
{
    public void AcquisitionTrackEvent(string eventName, string parameter, string value) => Warn(this);

    public void AcquisitionTrackEvent(string eventName, Dictionary<string, string> eventParameters) => Warn(this);
}
