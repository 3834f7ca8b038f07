namespace Quillmoor.Scripts;

public sealed partial class GameplayContext
{
    private void BindMoney()
    {
        Shared<PlayerMoneyModel>();
        Shared<Cashier>();
        Shared<CurrencyNotificationsModel>();
        Shared<RevenueBoosterModel>();
        Order<NotEnoughCurrencySignal>().To<NotEnoughCurrencyCommand>();
        Order<AddCurrencySignal>().To<AddCurrencyCommand>();
        Order<PlayerMoneyChange>().To<PlayerMoneyCommand>();
        Order<TotalIncomeUpdateRequestSignal>().To<TotalIncomeUpdateCommand>();
    }
}
