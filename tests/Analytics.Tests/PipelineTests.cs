/*
 * Checks how events travel from Publish over batch files on the disk to the hub, under failures,
 * damage, restarts and long waits. Each test sets up the server's mood, the disk or the config,
 * calls Start on its own Pipeline, publishes, and lets time pass with Seconds. It then compares
 * what arrived at the hub with what is left in the files. A second Start in a test stands for the
 * next launch of the game.
 */
namespace Framework.DataPlatform;

using Framework.DataPlatform.EventPayloads.Ads;
using Outside;
using Platform.Network;

public sealed class PipelineTests : IDisposable
{
    private const string HubPath = Outside.EventHub.HubPath;

    private readonly Pipeline _p = new();

    public void Dispose() => _p.Dispose();

    /// <summary>
    /// The suffix leaves out the meta files beside the batches.
    /// </summary>
    private string[] Batches => [.. _p.Files.Where(f => f.EndsWith(".evtcache2"))];

    /// <summary>
    /// Without an attribution id nothing may be sent, so the batches can be examined at rest before
    /// the id releases them.
    /// </summary>
    [Fact]
    public void Events_wait_on_the_disk_until_all_is_known_then_leave_in_paced_batches()
    {
        (_p.Config.EventCacheMaxBatchSize, _p.Id) = (3, null);
        _p.Start();
        for (int i = 0; i < 7; i++)
            _p.Publish($"e{i}", new AdSkippedPayload("2024-03-17T10:00:00+01:00", "bored"));
        _p.Seconds(40);
        Assert.Empty(_p.Arrived);
        // A batch has a header line and one line per event, so line breaks minus one is the number
        // of events. Seven events at three per batch give 3, 3 and 1.
        Assert.Equal([1, 3, 3], Batches.Select(f => _p.Game.Data.ReadText(f)!.Count(c => c == '\n') - 1).Order());
        // The name holds the moment of publishing as year, day, month and time. The calendar has
        // not moved between the seven calls, so they share it.
        Assert.All(Batches, f => Assert.StartsWith("Events/20241703-091502-000_", f));

        _p.Id = "known";
        _p.Seconds(10);
        Assert.Equal(Enumerable.Range(0, 7).Select(i => $"e{i}"), _p.Arrived);
        Assert.Equal(Enumerable.Range(0, 7), _p.Hub.Events.Select(e => (int)e["SequenceNumber"]!));
        var first = _p.Hub.Events.First();
        // The event keeps its publishing time although it leaves over 40 seconds later, and the
        // payload's text keeps its +01:00 offset instead of being turned into UTC.
        Assert.Equal(
            ("known", "DE", "2024-03-17T09:15:02Z", "2024-03-17T10:00:00+01:00"),
            (
                $"{first["AttributionId"]}",
                $"{first["CountryCode"]}",
                $"{first["CurrentClientTimeUtc"]}",
                $"{first["Payload"]!["ReasonForAd"]}"
            )
        );
        // Pairs each post with the next one; the gap must span at least two of the 125 ms steps.
        Assert.All(_p.Hub.Posts.Zip(_p.Hub.Posts.Skip(1)), pair => Assert.True(pair.Second - pair.First >= TimeSpan.FromMilliseconds(250)));
        Assert.Empty(_p.Files);

        // Going to the background must bring out an event published just before.
        _p.Publish("goodbye");
        _p.Game.Do(() => _p.Leaving.OnNext(default));
        _p.Seconds(2);
        Assert.Contains("goodbye", _p.Arrived);
        Assert.Empty(_p.Complaints);
    }

    /// <summary>
    /// The number is how many copies the hub holds after the failures. With Torn the events do
    /// arrive, yet the batch counts as failed, so five attempts leave five copies.
    /// </summary>
    [Theory]
    [InlineData(Mood.Refusing, 0)]
    [InlineData(Mood.Failing, 0)]
    [InlineData(Mood.Silent, 0)]
    [InlineData(Mood.Gone, 0)]
    [InlineData(Mood.WebPage, 0)]
    [InlineData(Mood.Torn, 5)]
    public void A_batch_that_fails_is_kept_for_the_next_start(Mood mood, int copies)
    {
        _p.Server.SetMood(HubPath, mood);
        _p.Start();
        _p.Publish("first");
        _p.Seconds(100);
        _p.Server.SetMood(HubPath, Mood.Sound);
        // A healthy hub changes nothing in this run: the batch has used up its attempts and waits
        // for the next Start.
        _p.Seconds(60);
        Assert.Equal(copies, _p.Hub.Events.Count);
        Assert.Equal("""{"AmountOfEntries":1,"AmountOfSentRetries":1}""", _p.Game.Data.ReadText(Batches.Single() + "meta"));

        _p.Start();
        _p.Seconds(5);
        // The new start sends the batch once more, so Torn ends with six copies. They share one
        // EventId, by which duplicates can be told.
        Assert.Equal(copies + 1, _p.Hub.Events.Count);
        Assert.Single(_p.Hub.Events.Select(e => $"{e["EventId"]}").Distinct());
        Assert.Empty(_p.Files);
    }

    /// <summary>
    /// Null means that no further attempt follows. The cast cuts off fractions of a millisecond.
    /// </summary>
    [Theory]
    [InlineData(1, 3113)]
    [InlineData(2, 5465)]
    [InlineData(5, null)]
    public void Waits_grow_until_the_attempts_are_used_up(int failures, int? milliseconds)
    {
        var policy = new RetryExponential(_p.Config);
        for (int i = 0; i < failures; i++)
            policy.IncrementRetryCount("batch");
        Assert.Equal(
            milliseconds,
            (int?)policy.GetNextRetryInterval("batch", new OperationCanceledException(), TimeSpan.FromMinutes(1))?.TotalMilliseconds
        );
    }

    /// <summary>
    /// Covers a torn last line, a broken meta file, a wrong header, a batch without events, an
    /// empty file and a bad line in the legacy file. Whole lines are still delivered.
    /// </summary>
    [Fact]
    public void Damage_on_the_disk_costs_only_what_is_damaged()
    {
        string Line(string name) => new EventDto(name, null).ToJson() + "\n";
        var data = _p.Game.Data;
        // Cutting the line at 40 characters also removes its line break, like a write that stopped
        // midway.
        data.Write("Events/a.evtcache2", "EVTCACHE2 JSON\n" + Line("without meta") + Line("torn")[..40]);
        data.Write("Events/b.evtcache2", "EVTCACHE2 JSON\n" + Line("bad meta"));
        data.Write("Events/b.evtcache2meta", "{\"Amount");
        data.Write("Events/c.evtcache2", "something else\n" + Line("bad header"));
        data.Write("Events/d.evtcache2", "EVTCACHE2 JSON\n");
        data.Write("Events/e.evtcache2", ""); // begun just before a power cut
        // The assignment names the legacy file in the config and in this write alike; it must come
        // before Start, which hands the config to the SDK.
        data.Write(_p.Config.LegacyEventCacheFileName = "old.events", Line("old 1") + "{,\n" + Line("old 2"));
        _p.Start();
        _p.Seconds(10);
        Assert.Equal(["without meta", "bad meta", "old 1", "old 2"], _p.Arrived);
        // Only the file with the foreign header stays; the batches without events are removed.
        Assert.Equal(["Events/c.evtcache2"], _p.Files);
        Assert.False(data.Exists("old.events"));
    }

    [Fact]
    public void What_is_published_while_a_post_hangs_lies_on_the_disk_at_once()
    {
        _p.Server.SetMood(HubPath, Mood.Silent);
        _p.Start();
        _p.Publish("hanging");
        _p.Seconds(5);
        _p.Publish("meanwhile");
        _p.Seconds(0.1);
        // The hanging batch is still there, and the second event has a file of its own.
        Assert.Equal(2, Batches.Length);
    }

    [Fact]
    public void Events_do_not_wait_for_a_disk_that_is_busy_with_other_files()
    {
        _p.Id = null; // nothing is sent
        _p.Start();
        _p.Seconds(1);
        string folder = Directory.CreateDirectory(Path.Join(_p.Game.Options.DataFolder, "Events")).FullName;
        // Counts events in the real folder, leaving out each file's header line.
        int Written() => Directory.GetFiles(folder, "*.evtcache2").Sum(file => File.ReadLines(file).Count() - 1);
        // This thread holds the lock, so moving the save into place is stuck while the events must
        // still get through. The wait uses real time, because Seconds would wait for the
        // background work.
        lock (_p.Disk.Busy)
        {
            _p.Game.Data.StoreAsync("Saves/game", [1]);
            for (int i = 0; i < 120; i++)
                _p.Publish("more");
            Assert.True(SpinWait.SpinUntil(() => Written() == 120, TimeSpan.FromSeconds(20)));
        }
    }

    [Fact]
    public void The_address_is_renewed_in_time_also_after_a_sleep()
    {
        _p.Start();
        for (int hour = 0; hour < 24; hour++)
        {
            _p.Publish("hourly");
            // The calendar jumps without a single frame, as in a sleeping device, so no timer gets
            // a chance to renew the address on the way.
            if (hour == 12)
                _p.Calendar.Advance(TimeSpan.FromHours(8));
            _p.Seconds(3600, step: 5);
        }
        Assert.Equal((24, 0), (_p.Hub.Events.Count, _p.Hub.Refused));
    }

    /// <summary>
    /// The first run fixes the country as "YY". Three days later CountryCode still says so, while
    /// CurrentCountryCode has become "DE".
    /// </summary>
    [Fact]
    public void Without_a_network_the_country_is_unknown_for_good_and_events_wait()
    {
        new DeviceNetwork().Connection = Connection.Cut;
        _p.Start();
        _p.Publish("offline");
        _p.Seconds(60);
        new DeviceNetwork().Connection = Connection.Real;
        _p.Calendar.Advance(TimeSpan.FromDays(3));
        _p.Start();
        _p.Publish("online");
        _p.Seconds(40);
        _p.Publish("later");
        _p.Seconds(40);
        Assert.Equal(["offline", "online", "later"], _p.Arrived);
        Assert.Equal(("YY", "DE"), ($"{_p.Hub.Events.Last()["CountryCode"]}", $"{_p.Hub.Events.Last()["CurrentCountryCode"]}"));
    }

    /// <summary>
    /// The fixed seed makes each run draw the same numbers. On average the mood is redrawn after
    /// every tenth event and a restart follows every thirtieth (300 / 10).
    /// </summary>
    [Fact]
    public void No_event_is_lost_to_restarts_and_a_moody_hub()
    {
        const int events = 300,
            restarts = 10;
        var chance = new Random(1);
        Mood[] moods = [Mood.Sound, Mood.Sound, Mood.Late, Mood.Gone, Mood.Refusing, Mood.Failing, Mood.Torn];
        _p.Start();
        for (int i = 1; i <= events; i++)
        {
            _p.Publish($"{i}");
            _p.Seconds(chance.NextDouble() * 2);
            if (chance.Next(10) == 0)
                _p.Server.SetMood(HubPath, moods[chance.Next(moods.Length)]);
            if (chance.Next(events / restarts) == 0)
                _p.Start();
        }
        _p.Server.SetMood(HubPath, Mood.Sound);
        // A last start on a healthy hub picks up batches that had run out of attempts.
        _p.Start();
        _p.Seconds(events);
        // Distinct allows duplicates but no loss. The equal number of ids shows that an event
        // keeps its id when it is sent again.
        Assert.Equal(events, _p.Arrived.Distinct().Count());
        Assert.Equal(events, _p.Hub.Events.Select(e => $"{e["EventId"]}").Distinct().Count());
        Assert.Empty(_p.Files);
    }
}
