/*
 * Turns taps on support buttons and changed settings into analytics events.
 */
namespace Quillmoor.Scripts.Analytics;

using static AnalyticsHelper;

public sealed partial class AnalyticsModel
{
    public void FAQButtonClicked() => Send(EventName.support_chat_faq_button_clicked);

    public void ChatButtonClicked() => Send(EventName.support_chat_chat_button_clicked);

    /// <summary>
    /// Both values go out as text, "True" or "False". It only reports, and changes no setting.
    /// </summary>
    public void SettingUpdate(string settingName, bool oldValue, bool newValue) =>
        Send(
            EventName.setting_update,
            ("setting_name", settingName),
            ("setting_old_value", $"{oldValue}"),
            ("setting_new_value", $"{newValue}")
        );
}
