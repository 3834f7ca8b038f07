/*
 * Plays the game through a Hub and checks the analytics events that come out of it. xUnit builds a
 * new instance for each test, so _sent starts empty and holds the events of one test. Keep fills
 * the list from the static AnalyticsService.Tracked; tests drive the game with _play, Open and
 * Close and read the list back through Sent and Ways. Because that event is static, the
 * constructor and Dispose must stay a matched pair.
 */
namespace Quillmoor.Scripts;

using global::Core.Analytics;
using Platform.Reports;
using static AnalyticsHelper;
using static Hub;
using static Playing;

/// <summary>What the game reports, from before its start.</summary>
public sealed class AnalyticsTests : IDisposable
{
    private readonly List<Report> _sent = [];
    private readonly Hub _play;

    public AnalyticsTests()
    {
        // Comes before the Hub is built, or events reported during its construction would be
        // missing from _sent.
        AnalyticsService.Tracked += Keep;
        _play = new();
    }

    public void Dispose()
    {
        AnalyticsService.Tracked -= Keep;
        _play.Dispose();
        // Checked after the Hub is disposed, so errors raised while it closes count too.
        Assert.Empty(_play.Errors);
    }

    /// <summary>
    /// Looked up at each use, so no test carries an instance over a Restart.
    /// </summary>
    private static AnalyticsModel Model => Get<AnalyticsModel>();

    private void Keep(string name, IReadOnlyDictionary<string, object>? values) =>
        _sent.Add(new(name, values ?? new Dictionary<string, object>()));

    /// <summary>For each event of that name, these of its values in one text.</summary>
    private string[] Sent(string name, params string[] keys) =>
        [.. _sent.Where(e => e.Name == name).Select(e => string.Join(' ', keys.Select(key => e.Parameters[key])).Trim())];

    /// <summary>
    /// Trim drops the blank left by an empty button_used: a move without a button reads
    /// "main_screen warehouse_tab".
    /// </summary>
    private string[] Ways => Sent("navigation", "screen_current", "screen_going_to", "button_used");

    [Fact]
    public void A_flight_keeps_its_run_id_over_a_restart()
    {
        var airplane = Assign(eAirplaneType.Airplane1);
        _play.Until(airplane, eAirplaneStatus.OnWay, eAirplaneDestination.ToAirport);
        _play.Restart();
        _play.Until(() => Sent("level_complete").Length > 0);

        string run = Sent("level_start", "run_id")[0];
        Assert.Equal([run], Sent("level_complete", "run_id"));
        // Ids of other runs are filtered out; the rest must read run-1, run-2, run-3 and so on,
        // with no gap or repeat across the restart. At least three are demanded, so that the
        // comparison means something.
        var steps = Sent("step_start", "step_id").Where(id => id.StartsWith(run)).ToArray();
        Assert.True(steps.Length > 2);
        Assert.Equal(steps.Select((_, i) => $"{run}-{i + 1}"), steps);
    }

    [Fact]
    public void A_step_that_ends_right_after_a_return_is_told_once()
    {
        var airplane = Assign(eAirplaneType.Airplane1);
        // Stops with the timer just above its end, so that the step finishes within the two
        // seconds after the restart. A second report of the same end would add an entry to the
        // expected two.
        _play.Until(() => airplane.Phase == eAirplaneSchedulePhase.Flight && airplane.AirplaneSchedule.scheduleTimer < 0.3f);
        _play.Restart();
        _play.Seconds(2);

        Assert.Equal(["1", "2"], Sent("step_end", "step_index"));
    }

    [Fact]
    public void Ids_of_one_moment_differ_and_keep_their_form()
    {
        // The format resolves 0.1 ms, so 20,000 different ids span about two seconds. A loop
        // faster than that would repeat ids if they were bare clock readings. ParseExact throws on
        // an id that is no date, such as one counted up to 60 seconds.
        string[] ids = [.. Enumerable.Range(0, 20_000).Select(_ => GenerateId())];
        Assert.Equal(ids.Length, ids.Distinct().Count());
        Assert.All(ids[^3..], id => DateTime.ParseExact(id, "yyyyMMddHHmmssffff", null));
    }

    [Fact]
    public void A_purchase_tells_its_price_and_its_goods_under_one_transaction()
    {
        Dollars = 1000;
        Assert.True(AllGates.StartLevelUpgrade(Gate()));
        Assert.Equal([$"{Gate().TransactionId} dollars gate_1"], Sent("sc_spend", "transaction_id", "currency_name", "item_name"));
        // Goods may have been received before the purchase, so the last item_get is compared.
        Assert.Equal($"{Gate().TransactionId} sc_spend gate_1", Sent("item_get", "source_id", "source_type", "item_name")[^1]);
    }

    [Fact]
    public void The_gem_packs_of_the_shop_have_the_ids_that_the_attribution_knows()
    {
        foreach (var product in Get<StoreModel>().Config.GetAllPurchase().Where(product => product.SectionType == SectionType.Gems))
            Model.AttributionIap(product);

        // The pattern takes "iap_gem_" plus exactly one character, so "iap_gem_10" would not
        // match. The order of the shop's list counts as well.
        Assert.Equal(
            Enumerable.Range(1, 5).Select(n => $"iap_gem_{n}"),
            _sent.Select(e => e.Name).Where(name => name is [.. "iap_gem_", _])
        );
    }

    [Fact]
    public void Restarts_repeat_neither_a_mission_nor_a_first_balance()
    {
        _play.Until(() => Get<MissionsModel>().ActiveMissions.Count > 0);
        var mission = Get<MissionsModel>().ActiveMissions[0];
        mission.CompleteMission();
        for (int i = 0; i < 2; i++)
        {
            _play.Restart();
            _play.Seconds(3);
        }
        Get<MissionsModel>().ClaimAll();
        _play.Seconds(5);

        // Single with an expected value tolerates other missions in the list, but this id must
        // occur exactly once.
        foreach (string name in new[] { "mission_start", "mission_objectives_end", "mission_end" })
            Assert.Single(Sent(name, "mission_id"), $"{mission.MissionID}");
        Assert.Single(Sent("hc_get", "source_type", "currency_name"), "initial_balance gems");
    }

    [Fact]
    public void Only_windows_that_open_are_on_the_stack_of_screens()
    {
        Open(typeof(AircraftCollectionWindow));
        Open(typeof(WarehouseWindow), QueueOptions.None); // refused: the layer is taken
        Assert.Equal(ScreenType.planes_collection, Model.GetCurrentScreen());
        // Waits behind the collection: the first Close brings the main screen and then the
        // warehouse, the second closes the warehouse. That makes four moves, and the refused
        // opening adds none.
        Open(typeof(WarehouseWindow), QueueOptions.Queued);
        Close();
        Close();

        Assert.Equal(
            ["main_screen planes_collection", "planes_collection main_screen", "main_screen warehouse_tab", "warehouse_tab main_screen"],
            Ways
        );
    }

    [Fact]
    public void An_announced_shop_names_its_button_and_leaves_if_it_does_not_open()
    {
        Open(typeof(AircraftCollectionWindow));
        Get<ShopDoor>().Open(SectionType.Builders, OpenShopButtonType.up_panel_builders);
        _play.Seconds(2);
        Close();
        // Announces a shop without opening one, so the model has to return to main_screen by
        // itself within the second.
        Model.OpenCustomWindow(ScreenType.shop, OpenShopButtonType.hq_lootbox);
        _play.Seconds(1);

        Assert.Equal(
            ["planes_collection shop up_panel_builders", "shop main_screen", "main_screen shop hq_lootbox", "shop main_screen"],
            Ways[1..]
        );
    }

    [Fact]
    public void A_span_of_the_start_counts_from_the_return_of_a_minimised_window()
    {
        _play.Seconds(5);
        var before = AnalyticsCustomView.RealtimeSinceStartup;
        _play.Away(TimeSpan.FromSeconds(10));
        _play.Seconds(1);
        Model.GameRCUnpackingComplete(before, AnalyticsCustomView.RealtimeSinceStartup);

        // The span is in milliseconds: one second was played after the return, while counting the
        // absence would give about 11,000.
        Assert.InRange((double)_sent[^1].Parameters["unpacking_total_time"], 1000, 2000);
    }

    [Fact]
    public void Videos_are_reported_under_the_name_of_their_placement()
    {
        Model.ProposeRewardedVideo(eAdsPlaceholderType.RvBuilder, RVProposal.builders_list, "builder");
        Assert.Equal(["rv_builder builders_list"], Sent("ad_rewarded_propose_game", "placement_id", "open_source"));
    }

    /// <summary>
    /// The index starts at zero and the name at one, so Seats 2 becomes seat_zone_3; the food
    /// cart's name carries no number.
    /// </summary>
    [Theory]
    [InlineData(eFacilityType.WC, 0, "wc_1")]
    [InlineData(eFacilityType.Seats, 2, "seat_zone_3")]
    [InlineData(eFacilityType.FoodCart, 1, "food_cart")]
    public void Facilities_have_the_names_that_receivers_know(eFacilityType type, int index, string name) =>
        Assert.Equal(name, GetFacilityName(type, index));

    private void Open(Type window, QueueOptions queue = QueueOptions.Force)
    {
        Get<OpenWindowSignal>().Dispatch(new() { Type = window, QueueOptions = queue });
        _play.Seconds(2);
    }

    private void Close()
    {
        // Names a layer, not a window, so it suits whichever window a test has opened there.
        Get<CloseWindowSignal>().Dispatch(WindowLayers.Gameplay);
        _play.Seconds(2);
    }
}
