namespace Quillmoor.Scripts;

using Platform.Ads;
using Platform.Store;
using static Hub;
using static Playing;

/// <summary>Absences that begin while a video or a purchase is under way: no restart may take these from the player, and
/// the absence counts all the same.</summary>
public sealed class HeldBackAbsenceTests : KillTests
{
    private enum Screen
    {
        Film,
        LastPage,
        LateFilm,
        StoreDialog,
        LatePayment,
        Thanks,
    }

    private double _gems;

    private static AdNetwork Network => Get<AdNetwork>();
    private static DeviceStore Store => (DeviceStore)Get<IStore>();
    private static OfflineProgressModel Progress => Get<OfflineProgressModel>();
    private static RevenueBoosterModel Booster => Get<RevenueBoosterModel>();
    private static double Riches => Dollars + Progress.LastOfflineEarning;

    [Fact]
    public void Each_absence_is_paid_once_whatever_is_on_the_screen_when_it_begins()
    {
        HasStore = true;
        Start();
        Do(FullFleet.Open);
        foreach (var seats in Fleet.Airplanes.SelectMany(airplane => airplane.AirplaneFacilities.facilityDataSaves))
            seats.unlockedAutoCollect &= seats.facilityType != eFacilityType.Seats; // a night goes by whoever sits there when it begins
        Play.Seconds(60);
        var (files, utc) = (Play.SaveAll(), Now);
        var screens = Enum.GetValues<Screen>();
        for (int round = 0; round < Soak.Rounds(screens.Length, 100); round++)
        {
            var screen = screens[round % screens.Length];
            TimeSpan[] absences = [.. Enumerable.Range(0, Chance.Next(1, 4)).Select(_ => AnyAbsence())];
            // What becomes of the program: when the player leaves, or after his last return.
            string end = AnyOf("", "", "killed", "closed", "killed while away");
            string what = $"{screen}, {string.Join(" + ", absences)} {end}";

            Start(files, utc);
            Live(() => Wait(screen), absences, Play.Away, () => Play.Seconds(Film.Seconds));
            double expected = Riches,
                minute = Get<IncomeModel>().TotalIncomePerMinuteWithoutBooster;
            Start(files, utc);
            Live(
                () => Bring(screen),
                absences,
                absence => Leave(absence, end),
                end == "" ? () => Finish(screen, absences)
                    : end == "killed" ? () => Start(Play.Disk(0))
                    : () => Play.Seconds(Film.Seconds)
            );

            Tell($"{what}: {(Riches - expected) / minute:0.00} minutes");
            Assert.True(Math.Abs(Riches - expected) < minute, $"{what}: {Riches - expected} of {minute} a minute");
        }
    }

    private TimeSpan AnyAbsence() => TimeSpan.FromSeconds(Math.Pow(3 * 86_400, 0.25 + 0.75 * Chance.NextDouble()));

    private void Live(Action begin, TimeSpan[] absences, Action<TimeSpan> leave, Action end)
    {
        begin();
        foreach (var absence in absences)
        {
            leave(absence);
            Play.Seconds(0.5);
            Play.Until(() => Airline.IsInPlay(Play.Game));
        }
        end();
        Play.Seconds(3);
        Play.Until(() => Airline.IsInPlay(Play.Game));
        Play.Seconds(1);
    }

    private void Leave(TimeSpan absence, string end)
    {
        if (end is "" or "killed")
        {
            Play.Away(absence);
            return;
        }
        if (end == "closed")
            Play.Game.Close();
        else
            Play.Game.Suspend();
        Start(Play.Disk(0), Now + absence);
    }

    /// <summary>The same airline without a screen. A reward that came before the absence counts in it.</summary>
    private void Wait(Screen screen)
    {
        Play.Seconds(2);
        if (screen == Screen.LastPage)
            Do(() => Booster.FinishedWatchVideo(""));
    }

    private void Bring(Screen screen)
    {
        _gems = Gems;
        if (screen <= Screen.LateFilm)
        {
            Network.NextAnswer = screen == Screen.LateFilm ? AdAnswer.Late : AdAnswer.Film;
            Play.Until(Get<AdvertisingModel>().IsRewardedVideoReady);
            Do(() => Booster.StartWatchVideo(null));
        }
        else
        {
            Store.LateSeconds = 3;
            Store.NextAnswer = screen switch
            {
                Screen.StoreDialog => StoreAnswer.Dialog,
                Screen.LatePayment => StoreAnswer.Late,
                _ => StoreAnswer.Paid,
            };
            if (screen == Screen.Thanks)
                Do(() => Get<ShopDoor>().Open(SectionType.None));
            Play.Seconds(1);
            Do(() => Get<ShopManager>().Buy("GEM PACK-1"));
        }
        Play.Seconds(screen == Screen.LastPage ? Film.Seconds + 1 : 1);
    }

    /// <summary>The player brings it to its end, and has what he watched or paid for.</summary>
    private void Finish(Screen screen, TimeSpan[] absences)
    {
        var before = Fleet;
        if (screen <= Screen.LateFilm)
        {
            Play.Seconds(Film.Seconds + (screen == Screen.LateFilm ? Network.LateSeconds : 0) + 0.5);
            Do(Network.BreakOff);
        }
        else if (screen == Screen.StoreDialog)
            Do(() =>
                Play
                    .Game.Scenes.Kept.Find<PurchaseDialog>()!
                    .Object.AllBelow<Button>()
                    .Single(button => button.Object.Name == "Buy")
                    .Click()
            );
        if (screen != Screen.Thanks) // that is paid, and held back nothing
            Play.Until(() => Airline.IsInPlay(Play.Game) && Fleet != before);
        if (screen <= Screen.LateFilm)
        {
            double left = Booster.EarningsProcessTime - (screen == Screen.LastPage ? absences.Sum(absence => absence.TotalSeconds) : 0);
            Assert.InRange(Booster.CurrentBoosterProcessTime, left - 60, Math.Max(0, left));
        }
        else
            Assert.Equal(_gems + 160, Gems);
    }
}
