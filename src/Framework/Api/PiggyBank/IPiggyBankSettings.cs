/*
 * Two switches; the null version starts the bank by itself and remembers whatever ServerTime is
 * set to.
 */
namespace Core.Api.PiggyBank.Settings;

public interface IPiggyBankSettings
{
    bool InitializeOnStart { get; }
    bool ServerTime { get; set; }
}

public sealed class NullPiggyBankSettings : IPiggyBankSettings
{
    public bool InitializeOnStart => true;

    public bool ServerTime { get; set; }
}
