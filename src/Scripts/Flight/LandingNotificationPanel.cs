/*
 * Counts NotificationTime down frame by frame and hides the panel at zero, while window events,
 * both passed to Follow, only block or switch its display.
 */
namespace Quillmoor.Scripts.UI.Notification;

using Quillmoor.Scripts.Common;

/// <summary>Counts down the last seconds of a flight. Behind a window it counts on unseen.</summary>
public sealed class LandingNotificationPanel : ANotification
{
    protected override void OnWindowOpen(IBaseWindow window) => Follow(window, isOpen: true);

    protected override void OnWindowClose(IBaseWindow window) => Follow(window, isOpen: false);

    private void Follow(IBaseWindow window, bool isOpen)
    {
        if (window.WindowLayer != WindowLayers.Gameplay || window is InternalUpgradeWindow or ScheduleAirplaneWindow)
            return;
        // The flag is set even while the panel is inactive; only an active one is also switched on
        // or off.
        CantShowByOpenWindow = isOpen;
        if (IsActive)
            SetEnable(!isOpen);
    }

    protected override IEnumerator<Wait> NotificationTimer()
    {
        // Starting at -1 makes the first pass write the text; later passes write it only when the
        // whole second changes, as from 5.01 to 4.99.
        for (int shown = -1; NotificationTime > 0; )
        {
            NotificationTime = MathF.Max(0, NotificationTime - Time.Frame);
            if (shown != (int)NotificationTime)
                DescriptionText.Text = LocalizationModel.GetLocale(
                    "Common/UIKEY_LANDING_NOTIFICATION",
                    NotificationTime.ToHumanTimeFormat()
                );
            shown = (int)NotificationTime;
            yield return Wait.Frame;
        }
        Hide(true);
    }
}
