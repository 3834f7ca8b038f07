namespace Quillmoor.Scripts.Analytics;

using System.Globalization;
using global::Core.Api.TessalySDK.Cloud;

// What is known about the player, beside the events.
public sealed partial class AnalyticsModel
{
    [Inject]
    public IUserProperties UserProperties { get; set; }

    [Inject]
    public AccountLevelModel AccountLevelModel { get; set; }

    [Inject]
    public PlayerMoneyModel PlayerMoneyModel { get; set; }

    [Inject]
    public BuildersModel BuildersModel { get; set; }

    public void SessionDataUserProperties()
    {
        SetUserProperty(
            "builders_nb_permanent",
            BuildersModel.BuildersConfig.BuildersInfo.Count(offer => offer.Type == BuilderTypes.Permanent)
        );
        SetUserProperty("account_level", AccountLevelModel.CurrentLevel);
        SetUserProperty("builders_available", BuildersModel.UnassignedBuildersCount);
        SetUserProperty("safe_deposit_limit", DepositModel.GetSoftCurrencyLimit());
        SetUserProperty("balance_dollars", PlayerMoneyModel.GetCurrencyAmount(CurrencyType.Soft));
        SetUserProperty("balance_keys", PlayerMoneyModel.GetCurrencyAmount(CurrencyType.Keys));
        SetUserProperty("balance_gems", PlayerMoneyModel.GetCurrencyAmount(CurrencyType.Hard));
    }

    private void SetUserProperty(string name, double value) =>
        UserProperties.SetUserProperties(name, value.ToString(CultureInfo.InvariantCulture));
}
