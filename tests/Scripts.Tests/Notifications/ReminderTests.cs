namespace Quillmoor.Scripts;

using static Hub;
using static Playing;

public sealed class ReminderTests : HubTests
{
    private static PushNotificationManager Push => Get<PushNotificationManager>();
    private List<Reminder> Shown => Play.Game.Reminders.Shown;
    private IEnumerable<Reminder> Mine => Shown.Where(reminder => reminder.Data.StartsWith("own"));

    private static void Remind(string id, double hours) =>
        Push.RegisterNotification(ePushNotificationType.GateBuilded, id, null, id, Time.UtcNow.AddHours(hours));

    private void Earn(int minutesToFill)
    {
        Assign(eAirplaneType.Airplane1);
        Play.Until(() => Get<IncomeModel>().TotalIncomePerMinute > 0);
        Dollars = Get<DepositModel>().GetSoftCurrencyLimit() - Get<IncomeModel>().TotalIncomePerMinute * minutesToFill;
    }

    [Theory]
    [InlineData(-10)]
    [InlineData(13)]
    public void Of_one_for_each_hour_those_of_the_day_come_once(int zone)
    {
        Play.MoveToZone(zone);
        for (int hour = 1; hour <= 24; hour++)
            Remind($"own{hour}", hour);
        Play.Away(TimeSpan.FromHours(25));
        Assert.Equal(Enumerable.Range(8, 14), Mine.Select(reminder => reminder.Due.Hour).Order());
    }

    [Fact]
    public void What_is_due_before_an_open_window_is_dropped_and_the_rest_waits_for_the_next_absence()
    {
        Remind("own early", 1);
        Remind("own late", 5);
        Play.Game.Focus(false);
        Play.SetClock(TimeSpan.FromMinutes(61));
        Play.Frames();
        Play.ComeBackAfter(TimeSpan.FromMinutes(30));
        Assert.Empty(Shown);

        Play.Away(TimeSpan.FromHours(5));
        Assert.Equal("own late", Assert.Single(Mine).Data);
    }

    [Fact]
    public void The_safe_tells_in_the_same_absence_however_often_the_player_has_looked_elsewhere()
    {
        Earn(minutesToFill: 5);
        Push.UnregisterNotifications("LongTimeNoSee");
        for (int i = 0; i < 8; i++)
        {
            Play.Game.Focus(false);
            Play.Game.Focus(true);
            Play.Frames(i % 2 * 2);
        }
        var left = Play.Game.Clock.LocalNow;
        Play.Away(TimeSpan.FromHours(1));
        var told = Assert.Single(Shown);
        Assert.Equal(("deposit_0", 5), (told.Data, Math.Round((told.Due - left).TotalMinutes)));
    }

    [Fact]
    public void A_day_that_has_had_its_share_gets_no_more_and_the_next_one_does()
    {
        Remind("own, in days", 75);
        for (int absence = 0; absence < 5; absence++)
            Play.ComeBackAfter(TimeSpan.FromMinutes(125));
        Assert.Equal(3, Shown.Count);
        Play.ComeBackAfter(TimeSpan.FromHours(14));
        Assert.Equal(3, Shown.Count);
        Play.Away(TimeSpan.FromHours(3));
        Assert.Equal(PushNotificationManager.LOCAL_OFFLINE_NOTIFICATION_ID, Shown[3].Data);
    }

    [Fact]
    public void The_free_suitcase_tells_when_it_can_be_opened()
    {
        var suitcases = Get<LootBoxModel>();
        int free = suitcases.GetChestIdByType(eLootBoxTypes.Free);
        suitcases.OpenChestAndUpdateSave(free);
        Play.Away(TimeSpan.FromHours(11));
        var due = Assert.Single(Shown, reminder => reminder.Data == "chest_Timer").Due;
        Assert.Equal(DateTime.UnixEpoch.AddSeconds(suitcases.GetSave(free).CanUnlockTime).AddHours(1), due);
    }

    [Theory]
    [InlineData(899, false, 0)]
    [InlineData(900, false, 1)]
    [InlineData(900, true, 0)]
    public void A_long_construction_tells_unless_it_was_finished(int seconds, bool isFinished, int reminders)
    {
        var room = Own(eAirplaneType.Airplane1).Facilities.First(facility => facility.PurchaseType != ePurchaseType.Purchased);
        room.SetFacilityBuilding();
        room.CurrentTimeBuilding = seconds;
        Get<FacilityBuildStartedSignal>().Dispatch(room);
        if (isFinished)
            Get<FinishedConstructionSignal>().Dispatch(room);
        Play.Away(TimeSpan.FromHours(1));
        Assert.Equal(reminders, Shown.Count(reminder => reminder.Data == room.UniqID));
    }
}
