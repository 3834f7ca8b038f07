/*
 * Contracts for preparing remote addresses and for looking up asset versions, with a formatter
 * that does nothing but warn.
 */
namespace Core.Api.AddressablesService;

using Core.Api.AddressablesService.Data;
using static Core.Api.Injection.NullObject;

public interface IRemoteAddressablesFormatter
{
    void Initialize();
}

/// <summary>The versions of the remote assets, by path.</summary>
public interface IRemoteAddressablesCache
{
    List<PathData> PathData { get; }
    bool TryGetVersion(string path, out string? version);
    void UpdateCache(List<PathData> pathDatas);
}

/// <summary>
/// Bound by default; InitializeAddressablesCommand recognises this type and skips its Initialize.
/// </summary>
public sealed class NullRemoteAddressablesFormatter : IRemoteAddressablesFormatter
{
    public void Initialize() => Warn(this);
}
