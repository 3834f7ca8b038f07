/*
 * Carries out changes to the player's money and recalculates the airline's income.
 * PlayerMoneyCommand takes money directly from PlayerMoneyModel but gives it through
 * AddCurrencySignal, whose parameters AddCurrencyCommand trims to the safe's room before the model
 * adds them. TotalIncomeUpdateCommand has each gate estimated in turn and stores the sums in
 * IncomeModel.
 */
namespace Quillmoor.Scripts;

/// <summary>Gives money; of dollars as many as the safe has room for.</summary>
public sealed class AddCurrencyCommand : Command
{
    [Inject]
    public AddCurrencyParameters Parameters { get; set; }

    [Inject]
    public PlayerMoneyModel PlayerMoneyModel { get; set; }

    public override void Execute()
    {
        double earned = Parameters.currencyAmount;
        // Writes the trimmed amount back into the grant, where its sender can read it. With 500
        // earned and room for 300, 300 are added and 200 are reported as lost.
        if (Parameters.currencyType == CurrencyType.Soft)
            Parameters.currencyAmount = PlayerMoneyModel.CheckSoftLimits(earned, Parameters.exceedsLimit);
        double lost = earned - Parameters.currencyAmount;
        PlayerMoneyModel.AddCurrency(Parameters);
        if (lost > 0)
            PlayerMoneyModel.OnSafeOverflow.Raise(lost);
    }
}

/// <summary>Gives and takes money, each time with a notice.</summary>
public sealed class PlayerMoneyCommand : Command
{
    [Inject]
    public CurrencyNotificationInfo[] Changes { get; set; }

    [Inject]
    public PlayerMoneyModel PlayerMoneyModel { get; set; }

    [Inject]
    public AddCurrencySignal AddCurrencySignal { get; set; }

    [Inject]
    public CurrencyNotificationsModel CurrencyNotificationsModel { get; set; }

    public override void Execute()
    {
        // Goes in array order, and room is measured anew for each gift, so dollars spent earlier
        // in the list make room for later ones.
        foreach (var change in Changes)
        {
            if (change.Step < 0)
                Take(change);
            else
                Give(change);
        }
    }

    private void Take(CurrencyNotificationInfo change)
    {
        PlayerMoneyModel.SpendCurrency(change.CurrencyType, change.SpendCurrencyWay, -change.Step);
        CurrencyNotificationsModel.ShowNotification(change);
    }

    private void Give(CurrencyNotificationInfo change)
    {
        // Measured before the dispatch, because the grant itself uses up the room.
        double fits = change.CurrencyType == CurrencyType.Soft ? PlayerMoneyModel.CheckSoftLimits(change.Step, false) : change.Step;
        if (fits == 0)
        {
            PlayerMoneyModel.OnSafeOverflow.Raise(change.Step);
            return;
        }
        // Sends the full Step, so that the part that doesn't fit can still be measured and
        // reported; the notice names only what fits.
        AddCurrencySignal.Dispatch(new(change.CurrencyType, change.Step));
        CurrencyNotificationsModel.ShowNotification(change with { Step = fits });
    }
}

/// <summary>Reckons the income per minute of every gate anew, and their sum.</summary>
public sealed class TotalIncomeUpdateCommand : Command
{
    [Inject]
    public IncomeModel IncomeModel { get; set; }

    [Inject]
    public GateIncomePerMinuteSignal GateIncomePerMinuteSignal { get; set; }

    public override void Execute()
    {
        // Fills GatesIds, without which the loop would find no gates.
        IncomeModel.InitializeModel();
        // Summed as long, then held at the limits of int: a sum of 3 billion is stored as
        // 2,147,483,647.
        long now = 0,
            withoutBooster = 0;
        foreach (int gate in IncomeModel.GatesIds)
        {
            GateIncomePerMinuteSignal.Dispatch(gate);
            now += IncomeModel.GetGateIncomePerMinute(gate);
            withoutBooster += IncomeModel.GetGateIncomePerMinuteWithoutBooster(gate);
        }
        IncomeModel.UpdateTotalIncomePerMinute(int.CreateSaturating(now));
        IncomeModel.UpdateTotalIncomePerMinuteWithoutBooster(int.CreateSaturating(withoutBooster));
    }
}
