namespace Core.Api.ForcedUpdate.Service;

using global::ForcedUpdate.Data;
using static Core.Api.Injection.NullObject;

/// <summary>Keeps out versions that the backend no longer serves.</summary>
public interface IForcedUpdateService
{
    Task<bool> Initialize();
    ForcedUpdateData? ForcedUpdateData { get; }
    bool ShowForceUpdate { get; }
    bool TryShowForcedUpdatePopup();
    void OpenStorePage();
}

public sealed class NullForcedUpdateService : IForcedUpdateService
{
    public Task<bool> Initialize() => Warn(this, Task.FromResult<bool>(false));

    public ForcedUpdateData? ForcedUpdateData => default;

    public bool ShowForceUpdate => false;

    public bool TryShowForcedUpdatePopup() => Warn(this, false);

    public void OpenStorePage() => Warn(this);
}
