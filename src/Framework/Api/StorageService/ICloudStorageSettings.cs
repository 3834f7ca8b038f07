/*
 * Holds the limit for simultaneous cloud requests; the null version answers 0.
 */
namespace Core.Api.StorageService.Settings;

public interface ICloudStorageSettings
{
    byte MaxRequestsAtOnce { get; }
}

public sealed class NullCloudStorageSettings : ICloudStorageSettings
{
    public byte MaxRequestsAtOnce => (byte)0;
}
