namespace Quillmoor.Scripts;

public sealed partial class GameplayContext
{
    private void BindDeposit()
    {
        Shared<DepositModel>();
        Order<RedirectToDepositSignal>().To<RedirectToDepositCommand>();
    }
}
