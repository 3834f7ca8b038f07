namespace Quillmoor.Scripts;

using Platform.Ads;
using static Playing;

public sealed class VipKillTests : KillTests
{
    private readonly Dictionary<string, int> _counts = [];
    private Holdings _owed = null!;
    private AdNetwork? _network;
    private VipOffer? _filmed,
        _timed;
    private double _since;

    private static VipPassengerModel Vip => Get<VipPassengerModel>();
    private static VipPassengerPopup? Popup => Get<IWindowsModel>().GetOpenWindows(WindowLayers.Popup) as VipPassengerPopup;

    [Fact]
    public void Whatever_comes_between_each_video_pays_once_and_the_next_guest_comes()
    {
        HasPlaces = true;
        Start();
        Do(Get<DepositModel>().GetDepositData().UpgradeToMaxRank);
        Start(Play.SaveAll());
        _owed = Holdings.Now;
        int cycles = Soak.Rounds(2, 300);
        for (int cycle = 0; cycle < cycles; cycle++)
        {
            AwaitGuest();
            for (int deeds = Chance.Next(1, 4); deeds > 0; deeds--)
                AnyOf<Action>(Watch, Watch, Watch, Disturb)();
            for (int second = 0; Vip.VipPassengerCreated || Get<AdvertisingModel>().IsAdvertisingActive; second++)
            {
                Assert.True(second < 200, "The offer or its video never ends.");
                if (second % 40 == 39)
                    CloseFilmAndPopup();
                Live(1);
            }
            Assert.Equal(_owed, Holdings.Now);
            if (cycle % 25 == 24)
                Tell($"{cycle + 1} cycles: {string.Join(", ", _counts)}");
        }
    }

    /// <summary>Its cooldown passes in one leap, wherever the player is.</summary>
    private void AwaitGuest()
    {
        Play.SetClock(TimeSpan.FromSeconds(Vip.VipPassengerConfig.PassengerCooldown + 1));
        Live(Chance.NextDouble() * 8);
        if (Chance.Next(5) == 0)
            Disturb();
        CloseFilmAndPopup();
        Visit(eSceneType.HeadquarterAirport);
        for (int second = 0; !Vip.VipPassengerCreated; second++)
        {
            Assert.True(second < 30, "Nobody drives up.");
            Live(1);
        }
    }

    private void Watch()
    {
        if (!Vip.VipPassengerCreated || Get<AdvertisingModel>().IsAdvertisingActive)
            return;
        Live(AnyOf(1, Chance.NextDouble() * 90));
        Do(() => All<VipPassengerPanel>().SingleOrDefault()?.Object.AllBelow<Button>().FirstOrDefault()?.Click());
        Live(1);
        if (Popup is not { } popup)
            return;
        var answer = AnyOf(Enum.GetValues<AdAnswer>());
        Count($"{answer}");
        (Get<AdNetwork>().NextAnswer, _filmed) = (answer, Vip.Offer);
        Do(popup.Watch);
        Live(AnyOf(0.2, Chance.NextDouble() * 15));
        if (Chance.Next(3) == 0)
            Disturb();
    }

    private void Disturb()
    {
        string how = AnyOf("scene", "scene", "kill", "absence", "glance");
        Count(how);
        if (how == "scene")
            Visit(Get<ScenesModel>().CurrentScene == eSceneType.GlobalMap ? eSceneType.HeadquarterAirport : eSceneType.GlobalMap);
        else if (how == "kill")
            Start(Play.Disk(0));
        else if (how == "absence" && !Get<AdvertisingModel>().IsAdvertisingActive)
            ComeBackAfter(TimeSpan.FromMinutes(Chance.Next(1, 30)));
        else
            Play.Away(TimeSpan.FromSeconds(how == "glance" ? Chance.Next(1, 19) : 600));
        Live(1);
    }

    private void Visit(eSceneType scene)
    {
        if (Get<ScenesModel>().CurrentScene != scene)
            Do(() => Get<LoadScene>().Dispatch(scene));
        Play.Until(() => !Get<ScenesModel>().IsChanging);
    }

    private void CloseFilmAndPopup()
    {
        Do(Get<AdNetwork>().BreakOff);
        Do(() => Get<CloseWindowSignal>().Dispatch(WindowLayers.All));
    }

    private void Live(double seconds)
    {
        Play.FrameRate = 4;
        for (int frame = 0; frame < seconds * Play.FrameRate; frame++)
        {
            if (_network != Get<AdNetwork>())
                (_network = Get<AdNetwork>()).RewardReceived.Add(_ => Owe(_filmed!));
            Play.Frames();
            Play.Until(() => Airline.IsInPlay(Play.Game)); // a long absence during a film is followed by a restart
            if (Vip.VipPassengerCreated && _timed != Vip.Offer)
                (_timed, _since) = (Vip.Offer, Time.Now);
            Assert.False(Vip.VipPassengerCreated && Popup == null && Time.Now - _since > Vip.VipPassengerConfig.OfferDuration + 1);
        }
    }

    private void Owe(VipOffer offer)
    {
        Count("paid");
        double Of(CurrencyType currency) => offer.Currency == currency ? offer.Amount : 0;
        _owed += new Holdings(Of(CurrencyType.Soft), Of(CurrencyType.Hard), 0, Of(CurrencyType.Token), 0, 0);
    }

    private void Count(string what) => _counts[what] = _counts.GetValueOrDefault(what) + 1;
}
