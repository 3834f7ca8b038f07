namespace Core.Api.ForcedUpdate.Adapter;

using global::ForcedUpdate.Data;
using static Core.Api.Injection.NullObject;

public interface IForcedUpdateAdapter
{
    Task<bool> Initialize();
    ForcedUpdateData? ForcedUpdateData { get; }
}

public sealed class NullForcedUpdateAdapter : IForcedUpdateAdapter
{
    public Task<bool> Initialize() => Warn(this, Task.FromResult<bool>(false));

    public ForcedUpdateData? ForcedUpdateData => default;

    public bool TryGetGameVersion(out Version version)
    {
        version = new();
        return Warn(this, false);
    }
}
