/*
 * Describes the player to the analytics as user properties, named values that stand beside the
 * events. SessionDataUserProperties pushes the whole set in one pass, reading each value from its
 * model at that moment, while UpdateIncomeUserProperty can also be called alone to refresh the
 * income. The values go through the two SetUserProperty overloads, which turn numbers into what
 * the service takes. Authentication differs in that it sends an event and also hands the user id
 * to the SDK.
 */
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

    [Inject]
    public IncomeModel IncomeModel { get; set; }

    [Inject]
    public MissionsModel MissionsModel { get; set; }

    /// <summary>
    /// Reads live models, so they must hold their loaded state before this is called, or the
    /// properties describe an unfinished game.
    /// </summary>
    public void SessionDataUserProperties()
    {
        UpdateIncomeUserProperty();
        // Counts the permanent offers listed in the configuration, whether or not the player has
        // them.
        SetUserProperty(
            "builders_nb_permanent",
            BuildersModel.BuildersConfig.BuildersInfo.Count(offer => offer.Type == BuilderTypes.Permanent)
        );
        UpdateLevelUserProperty();
        UpdateBuildersUserProperty();
        UpdateSafeUserProperty();
        SetUserProperty("balance_dollars", PlayerMoneyModel.GetCurrencyAmount(CurrencyType.Soft));
        UpdateBalanceUserProperties();
        SetUserProperty("chapter", MissionsModel.CurrentChapterID);
    }

    public void UpdateIncomeUserProperty()
    {
        if (WritesDebugLines)
            Log.Debug($"[Analytics] SetUserProperties: sc_min = {IncomeModel.TotalIncomePerMinute}");
        SetUserProperty("sc_min", IncomeModel.TotalIncomePerMinute);
    }

    private void UpdateLevelUserProperty() => SetUserProperty("account_level", AccountLevelModel.CurrentLevel);

    private void UpdateBuildersUserProperty() => SetUserProperty("builders_available", BuildersModel.UnassignedBuildersCount);

    private void UpdateSafeUserProperty() => SetUserProperty("safe_deposit_limit", DepositModel.GetSoftCurrencyLimit());

    private void UpdateBalanceUserProperties()
    {
        SetUserProperty("balance_keys", PlayerMoneyModel.GetCurrencyAmount(CurrencyType.Keys));
        SetUserProperty("balance_gems", PlayerMoneyModel.GetCurrencyAmount(CurrencyType.Hard));
    }

    private void SetUserProperty(string name, int value) => UserProperties.SetUserProperties(name, AnalyticsHelper.VerifyField(value));

    /// <summary>
    /// The invariant culture keeps the decimal point the same on every device: 1234.5 is sent as
    /// "1234.5", also where the local format would write a comma.
    /// </summary>
    private void SetUserProperty(string name, double value) =>
        UserProperties.SetUserProperties(name, value.ToString(CultureInfo.InvariantCulture));

    /// <summary>The player has signed in with an account of another service.</summary>
    public void Authentication(string userId, AnalyticsHelper.ToolType toolType)
    {
        Send(AnalyticsHelper.EventName.authentication, ("user_id", userId), ("third_party_name", $"{toolType}"));
        // Without an SDK instance the assignment is skipped, but the event above has already been
        // sent.
        global::TessalySDK.TessalySDKCore.Instance?.CloudSuite.UserId = userId;
    }
}
