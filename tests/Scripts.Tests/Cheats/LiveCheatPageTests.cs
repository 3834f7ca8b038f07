/*
 * Presses the testers' entries for reminders, seasons and missions, and checks that they go by the
 * clock of the game. What an entry did is read from the text it shows, from the registered
 * reminders or from the errors of the game.
 */
namespace Quillmoor.Scripts;

using static Quillmoor.Scripts.Playing;

/// <summary>The testers' pages for what comes and goes with the calendar.</summary>
public sealed class LiveCheatPageTests
{
    [Fact]
    public void A_test_reminder_lies_ahead_by_the_time_of_the_game_also_west_of_Greenwich()
    {
        using var game = new Cheating();
        game.MoveToZone(-1);
        game.Press("Push Notifications/Select Delay Time", "1");
        game.Press("Push Notifications/Select Type", "1");
        game.Press("Push Notifications/Register Notification (Default)");

        var reminder = Get<PushNotificationManager>()
            .GetOrderedRegisteredNotification()
            .Single(one => one.NotificationID == "test_notification_id");
        Assert.Equal(ePushNotificationType.WelcomeBackPopup_LongTimeNoSee, reminder.Type);
        // Half an hour, less what has passed since the press. A mix of local time and UTC would be
        // out by the whole hour of the zone.
        Assert.InRange((reminder.DeliveryTime - Get<TimeManager>().GetTime()).TotalMinutes, 29, 30);
    }

    [Fact]
    public void A_date_finds_its_season_and_a_goal_that_does_not_run_is_refused()
    {
        using var game = new Cheating();
        game.Press("TLE/SetDate", "10/03/2026-18:30");
        Assert.Contains("Times StartTime", game.Press("TLE/Info"));
        game.Press("TLE/SetDate", "27/03/2026-18:30");
        Assert.Contains("Not Active", game.Press("TLE/Info"));

        game.Press("Time-Limited Event/complete_mission", "101");
        Assert.Contains("not running", Assert.Single(game.Errors));
    }
}
