namespace Quillmoor.Scripts.Analytics;

using Container;
using global::Core.Api.Advertising;
using global::Core.Api.Analytics;
using Quillmoor.Scripts.Models;
using static AnalyticsHelper;

/// <summary>Tells the analytics what happens in the game.</summary>
public sealed partial class AnalyticsModel
{
    private const double ZoomTimer = 30; // seconds

    private double _startGlobalZoomTime = double.NegativeInfinity;

    [Inject]
    public IAnalyticsService AnalyticsService { get; set; }

    [Inject]
    public IAdvertising Advertising { get; set; }

    [Inject]
    public ScenesModel ScenesModel { get; set; }

    /// <summary>The player leaves; with the flight that is shown, once there are flights.</summary>
    public void AppBackground() => Send(EventName.send_to_background, ("run_id", ""), ("step_id", ""));

    /// <summary>The first scene is on its way.</summary>
    public void GameLoaded() => Send(EventName.loading_complete, ("loading_total", Math.Round(Game.Current.Clock.Stopwatch * 1000)));

    /// <summary>From one place to another; an airplane with its id.</summary>
    /// <param name="switchButtonScreen">Where the player asked for it.</param>
    public void SwapScene(
        (AnalyticsSceneType Scene, int? Id) currentScene,
        (AnalyticsSceneType Scene, int? Id) goingToScene,
        ScreenType? switchButtonScreen
    ) =>
        Send(
            EventName.swap_scene,
            ("switch_button_used", $"{switchButtonScreen}"),
            ("scene_current", NameOf(currentScene)),
            ("scene_current_rank", ""),
            ("scene_going_to", NameOf(goingToScene)),
            ("scene_going_to_rank", "")
        );

    /// <summary>Told at most every 30 seconds.</summary>
    public void UserZoomEvent(bool zoomIn)
    {
        if (Time.Now - _startGlobalZoomTime <= ZoomTimer)
            return;
        _startGlobalZoomTime = Time.Now;
        Send(EventName.zoom, ("current_screen", $"{GetScreenTypeByScene(ScenesModel.CurrentScene)}"), ("direction", zoomIn ? "in" : "out"));
    }

    private static string NameOf((AnalyticsSceneType Scene, int? Id) place) =>
        place is (AnalyticsSceneType.airplane, { } id) ? GetAirplaneName(id) : $"{place.Scene}{place.Id}";

    // ---- popups: the same id when they open and close

    public void OpenPopup(string popupId, ScreenType popupName, PopupTrigerEvent trigger, string custom) =>
        Send(EventName.popup_open, ("popup_id", popupId), ("popup_name", $"{popupName}"), ("trigger", $"{trigger}"), ("custom", custom));

    public void ClosePopup(string popupId, PopupResultEvent result) =>
        Send(EventName.popup_close, ("popup_id", popupId), ("Datetime", $"{TimeManager.CurrentDateTime:s}"), ("result", $"{result}"));

    // ---- videos for a reward

    /// <summary>One can be offered there.</summary>
    public void ReadyRewardedVideo(eAdsPlaceholderType placement, string rewardType)
    {
        Advertising.ReadyRewardedVideo($"{placement}");
        Send(EventName.ad_rewarded_ready_game, ("placement_id", $"{placement}"), ("reward_type", rewardType));
    }

    public void ProposeRewardedVideo(eAdsPlaceholderType placement, RVProposal proposal, string rewardType)
    {
        Advertising.ProposeRewardedVideo($"{placement}", $"{proposal}");
        Send(
            EventName.ad_rewarded_propose_game,
            ("placement_id", $"{placement}"),
            ("open_source", $"{proposal}"),
            ("reward_type", rewardType)
        );
    }

    /// <summary>It was offered, and not taken.</summary>
    public void RefuseRewardedVideo(eAdsPlaceholderType placement, string rewardType)
    {
        Advertising.RefuseRewardedVideo($"{placement}");
        Send(EventName.ad_rewarded_refuse_game, ("placement_id", $"{placement}"), ("reward_type", rewardType));
    }

    // ---- prices

    /// <summary>The player wanted something and lacks one thing for it.</summary>
    public void InGameWarning(
        string transactionId,
        ItemCategory category,
        ItemType type,
        (ItemName Name, int? Id) item,
        CurrencyType? currency,
        eWarehouseResourceType? resource
    ) =>
        Send(
            EventName.warning_resources,
            ("transaction_id", transactionId),
            ("item_category", $"{category}"),
            ("item_type", $"{type}"),
            ("item_name", item is (ItemName.airplane, { } id) ? GetAirplaneName(id) : $"{item.Name}"),
            ("missing_resource", currency is { } missing ? $"{missing}" : $"{resource}")
        );

    // ---- settings

    public void FAQButtonClicked() => Send(EventName.support_chat_faq_button_clicked);

    public void ChatButtonClicked() => Send(EventName.support_chat_chat_button_clicked);

    public void SettingUpdate(string settingName, bool oldValue, bool newValue) =>
        Send(
            EventName.setting_update,
            ("setting_name", settingName),
            ("setting_old_value", $"{oldValue}"),
            ("setting_new_value", $"{newValue}")
        );

    private void Send(EventName name, params ReadOnlySpan<(string Key, object Value)> parameters)
    {
        var all = new Dictionary<string, object>(parameters.Length);
        foreach (var (key, value) in parameters)
            all[key] = value;
        AnalyticsService.TrackEvent($"{name}", all);
    }
}
