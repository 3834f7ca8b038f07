/*
 * Checks what is for sale without a store or with a damaged store list, and how a published event
 * moves through time. The Online games get their lists before Start, so that they begin with them.
 * Await then runs the game until a request has its answer.
 */
namespace Quillmoor.Scripts;

using global::Core.Api.TimeLimitedEvent;
using global::Core.Api.TimeLimitedEvent.Enum;
using global::Core.Api.TimeLimitedOffer;
using Newtonsoft.Json;
using static Playing;

public sealed class CatalogueTests
{
    [Fact]
    public void Without_the_store_there_are_no_gems_and_their_lack_opens_no_shop()
    {
        using var play = new Playing();
        Assert.Empty(Get<Assortment>().Offered(SectionType.Gems));
        play.Game.Do(() => Assert.False(Get<ShopManager>().Buy("GEM PACK-1") || Get<ShopManager>().Buy("Builder3")));
        play.Seconds(1);
        Assert.False(Get<WindowsModel>().IsAnyWindowOpened());
        Assert.Empty(play.Errors);
    }

    /// <summary>
    /// An empty, bare or cut-off list leaves the usual three packs. In the last row the section
    /// Foo, the product Bar and the null drop out, and only Cash2 remains.
    /// </summary>
    [Theory]
    [InlineData("", 3)]
    [InlineData("[]", 3)]
    [InlineData("""[{"name": "Cash", "products": [{"id": "Ca""", 3)]
    [InlineData(
        """[{"name": "Foo", "products": [{"id": "Cash1"}]}, {"name": "Cash", "products": [{"id": "Bar"}, null, {"id": "Cash2"}]}]""",
        1
    )]
    public void Of_a_faulty_store_list_all_that_is_sound_is_for_sale(string list, int cashPacks)
    {
        using var game = new Online();
        // The list is a string inside valid JSON, so only the inner text is faulty.
        game.LiveOps.Lists["stores"] = JsonConvert.SerializeObject(new[] { new { id = "Store", content = list } });
        game.Start();
        Assert.Equal(cashPacks, Get<Assortment>().Offered(SectionType.Cash).Count);
    }

    [Fact]
    public void A_published_event_passes_through_its_phases_and_is_no_offer()
    {
        using var game = new Online();
        game.LiveOps.Lists["time-limited-events"] =
            """[{"id": "Kites", "content": {"Size": 3}, "time": {"start": "2026-03-02T10:00:00Z", "end": "2026-03-02T12:00:00Z", "post": "2026-03-02T14:00:00Z"}}]""";
        game.Start();
        var events = Get<ITimeLimitedEventService>();
        var kites = game.Await(() => events.GetTLE<Dictionary<string, int>>("Kites", default, 5000))!;
        Assert.Equal(3, kites.Data!["Size"]);
        Assert.InRange(events.GetTimeToStart(kites.Time), 3500ul, 3600ul);
        // The clock stands at about 9:00, an hour before the start. Steps of two hours lead to
        // 11:00, 13:00 and 15:00, one moment within each phase.
        foreach (var phase in new[] { TLEState.PreProccess, TLEState.Ongoing, TLEState.PostProccess, TLEState.None })
        {
            Assert.Equal(phase, events.GetTLEState(kites.Time));
            game.Calendar.Advance(TimeSpan.FromHours(2));
            game.Game.Frame(0.1);
        }
        Assert.Single(game.Await(() => events.GetAllTLE(default, 5000))!.Data);
        Assert.Null(game.Await(() => Get<ITimeLimitedOfferService>().GetTLO<object>("Kites", default, 5000)));
    }
}
