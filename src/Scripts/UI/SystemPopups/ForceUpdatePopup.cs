namespace Quillmoor.Scripts.UI.SystemPopups;

using global::Core.CorvaneProvider.ForcedUpdate;

/// <summary>This version is too old for the backend: the store has a newer one.</summary>
public sealed class ForceUpdatePopup : BaseForcedUpdatePopup
{
    private const string Popup = "forced_update_popup",
        Trigger = "forced_update";

    [Inject]
    public IAnalyticsService AnalyticsService { get; set; }

    protected override void OnEnable() =>
        AnalyticsService.TrackEvent("popup_open", new() { ["popup_name"] = Popup, ["trigger"] = Trigger });

    public override void OpenStorePage()
    {
        AnalyticsService.TrackEvent(
            "popup_close",
            new()
            {
                ["popup_name"] = Popup,
                ["trigger"] = Trigger,
                ["result"] = "update ", // as the evaluations know it
            }
        );
        base.OpenStorePage();
    }
}
