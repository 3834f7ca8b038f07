/*
 * Binds the safe's model and signals, and has RedirectToDepositCommand carry out
 * RedirectToDepositSignal.
 */
namespace Quillmoor.Scripts;

public sealed partial class GameplayContext
{
    private void BindDeposit()
    {
        Shared<DepositModel>();
        Shared<SafeDepositOverflow>();
        Order<RedirectToDepositSignal>().To<RedirectToDepositCommand>();
    }
}
