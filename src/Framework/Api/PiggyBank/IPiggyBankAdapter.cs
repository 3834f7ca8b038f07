/*
 * Fetches the bank data asynchronously, with a success flag beside it; the null version completes
 * at once with false and empty data.
 */
namespace Core.Api.PiggyBank.Remote;

using static Core.Api.Injection.NullObject;

public interface IPiggyBankAdapter
{
    Task<(bool Success, PiggyBankData Data)> TryFetch();
}

public sealed class NullPiggyBankAdapter : IPiggyBankAdapter
{
    public Task<(bool Success, PiggyBankData Data)> TryFetch() => Warn(this, Task.FromResult((false, new PiggyBankData())));
}
