/*
 * Opens the store page by building a market link from the configured bundle id and handing it to
 * the game's browser.
 */
namespace Core.TessalySDKProvider;

using Core.Api.TessalySDK.Rate;
using TessalySDK;

public sealed class RateService : IRateService
{
    public void ShowRatePopup() => TessalySDKUtilities.ShowRatePopup();
}

public static class TessalySDKUtilities
{
    /// <summary>Asks for the game's page in the store's app.</summary>
    public static void ShowRatePopup()
    {
        // A missing SDK instance, a missing id and an empty id all end here, with a warning and no
        // page.
        if (TessalySDKCore.Instance?.IDHolder.GetID<string>(GeneralIDHolder.Category, "Android Bundle ID") is not { Length: > 0 } id)
        {
            TessalyLog.Warning("[RatingPopup] You need to set your Android Bundle ID to use ShowRatePopup() (Android)");
            return;
        }
        string url = $"market://details?id={Uri.EscapeDataString(id)}";
        TessalyLog.Debug($"[RatingPopup] Rate Popup Android : URL = {url}");
        Game.Current.Browser.Open(url);
    }
}
