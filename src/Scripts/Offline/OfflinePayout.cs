namespace Quillmoor.Scripts;

using Quillmoor.Scripts.Core.Extensions;
using static AnalyticsHelper;

/// <summary>What can become of the sum that an absence has left. The money changes hands and the sum is forgotten in one
/// frame. Those that give return the dollars that found room; the HUD learns of them from whoever shows them.</summary>
public sealed class OfflinePayout
{
    [Inject]
    public OfflineProgressModel OfflineProgressModel { get; set; }

    [Inject]
    public PlayerMoneyModel PlayerMoneyModel { get; set; }

    [Inject]
    public DepositModel DepositModel { get; set; }

    [Inject]
    public GameInfoModel GameInfoModel { get; set; }

    [Inject]
    public AnalyticsModel AnalyticsModel { get; set; }

    [Inject]
    public WindowsModel WindowsModel { get; set; }

    [Inject]
    public AddCurrencySignal AddCurrencySignal { get; set; }

    [Inject]
    public OpenWindowSignal OpenWindowSignal { get; set; }

    /// <summary>Dollars that a video brings when nothing was earned.</summary>
    public long FreeOffer =>
        (long)(DepositModel.GetSoftCurrencyLimit() * (double)(decimal)GameInfoModel.IdleIncomeInfo.OfflineEarningsX).RoundUp();

    private long Earning => OfflineProgressModel.LastOfflineEarning;

    /// <summary>Takes the gain, or pays the loss.</summary>
    public double Accept()
    {
        if (Earning > 0)
            return TryGive(Earning);
        if (Earning < 0)
            Charge();
        return 0;
    }

    /// <summary>A video doubles a gain, averts a loss, or brings the free offer.</summary>
    public double AcceptAfterVideo()
    {
        if (Earning >= 0)
            return TryGive(Earning > 0 ? OfflineProgressModel.GetDoubleOfflineEarning() : FreeOffer);
        OfflineProgressModel.ResetLastOfflineEarning();
        return 0;
    }

    /// <param name="seen">The sum for which the video was watched. What an absence in its middle has added is still to be offered.</param>
    public double AcceptAfterVideo(long seen)
    {
        long added = Earning - seen;
        OfflineProgressModel.AddLastOfflineEarning(seen);
        double paid = AcceptAfterVideo();
        if (added == 0)
            return paid;
        OfflineProgressModel.AddLastOfflineEarning(Earning + added);
        OfflineProgressModel.IsUnseen = true;
        return paid;
    }

    /// <summary>After a short absence: as with tickets, what finds no room is lost.</summary>
    public void SettleUnasked()
    {
        if (Earning < 0)
            Charge();
        else
            Give(Earning);
        PlayerMoneyModel.UpdateHUDValue(CurrencyType.Soft, false);
        OfflineProgressModel.LastEarningAddedAutomatically = true;
    }

    /// <summary>The sum stays until there is room for it.</summary>
    public double PutOff()
    {
        OfflineProgressModel.IsPutOff = true;
        return 0;
    }

    /// <summary>The player has been at his safe.</summary>
    public void OfferAgain()
    {
        if (
            OfflineProgressModel.IsPutOff
            && Earning > 0
            && !DepositModel.IsSafeDepositFull()
            && !WindowsModel.IsWindowOpenedOrInQueue<OfflineRewardWindow>(WindowLayers.Popup)
        )
            OpenWindowSignal.Dispatch(OfflineRewardWindow.Request());
    }

    private double TryGive(long amount) => DepositModel.IsSafeDepositFull() ? PutOff() : Give(amount);

    private double Give(long amount)
    {
        var grant = new AddCurrencyParameters(CurrencyType.Soft, amount, isFromAnimation: true, withoutNotify: true);
        AddCurrencySignal.Dispatch(grant);
        OfflineProgressModel.ResetLastOfflineEarning();
        AnalyticsModel.GetCurrency(EventName.offline, CurrencyType.Soft, grant.currencyAmount);
        return grant.currencyAmount;
    }

    private void Charge()
    {
        PlayerMoneyModel.SpendCurrency(CurrencyType.Soft, eSpendCurrencyWay.Auto, -(double)Earning);
        AnalyticsModel.SpendCurrency(
            GenerateId(),
            ItemType.operating,
            $"{ItemName.wages}",
            1,
            GetCurrencyName(CurrencyType.Soft),
            Earning,
            ScreenType.offline,
            ItemCategory.wages,
            null
        );
        OfflineProgressModel.ResetLastOfflineEarning();
    }
}
