namespace Packages.MobileAdId.Runtime;

using Packages.Utility.Promises;
using Platform.Device;

/// <summary>Asks the device for its advertising id. Every failure is a rejection.</summary>
public interface IMobileAdIdService
{
    IPromise<string> GetAdId();
}

public sealed class MobileAdIdService(DeviceAdvertisingId device) : IMobileAdIdService
{
    private readonly AndroidAdIdService _reader = new(device);

    public IPromise<string> GetAdId() => _reader.GetAdId();
}

/// <summary>For every device that answers the plain request.</summary>
public sealed class AndroidAdIdService(DeviceAdvertisingId device) : IMobileAdIdService
{
    public IPromise<string> GetAdId() =>
        Promise.Create<string>(promise =>
            device.Request(
                (id, tracking, message) =>
                {
                    if (id != "" && tracking)
                        promise.Resolve(id);
                    else
                        promise.Reject(new Exception($"trackingIsEnabled {tracking}; id = {id}; msg = {message}"));
                }
            )
        );
}

/// <summary>For iOS, on which this program does not run.</summary>
public sealed class IdfaService(DeviceAdvertisingId device) : IMobileAdIdService
{
    public IPromise<string> GetAdId() =>
        Promise.Create<string>(promise => device.Request((_, _, _) => promise.Reject(new Exception("Not iOS platform"))));
}

/// <summary>For trying out callers: fails and succeeds in turn.</summary>
public sealed class EditorAdIdService : IMobileAdIdService
{
    private bool _shouldFail;

    public IPromise<string> GetAdId() =>
        (_shouldFail = !_shouldFail) ? Promise.Reject<string>(new Exception("Editor Test Reject")) : Promise.Resolve("Editor Ad ID");
}
