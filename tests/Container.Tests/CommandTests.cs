/*
 * Tests how commands bound to a signal run: their order, sequences that wait, time limits,
 * failures, pooling and the end of a context. The constructor binds one Departure signal, and each
 * test binds its commands to it through Bind. Dispatch empties Told, sends a flight and returns
 * what the commands wrote there at once; what happens later is read from Told itself. Load puts
 * itself into Held when it has bags, so that a test decides when it ends.
 */
using Engine.Tests;

namespace Container.Tests;

public sealed class CommandTests : IDisposable
{
    /// <summary>
    /// Static, because the container makes the commands and they cannot reach the test object. The
    /// constructor must empty both lists, or one test would see the entries of another.
    /// </summary>
    private static readonly List<string> Told = [];
    private static readonly List<Load> Held = [];

    private readonly TestGame _test = new();
    private readonly Context _context;
    private readonly Departure _departure;

    public CommandTests()
    {
        Told.Clear();
        Held.Clear();
        _context = new Context();
        // Shared across contexts, so that a second context can bind commands to the signal
        // dispatched here.
        _context.InjectionBinder.Bind<Departure>().ToSingleton().CrossContext();
        _context.InjectionBinder.Bind<Apron>().ToSingleton();
        _departure = _context.InjectionBinder.GetInstance<Departure>();
    }

    public void Dispose() => _test.Dispose();

    public sealed class Departure : Signal<string, int>;

    public sealed class Apron
    {
        public int Loads;
    }

    /// <summary>Retains itself for flights with bags; the test releases it.</summary>
    public sealed class Load : Command
    {
        [Inject]
        public Apron Apron { get; set; }

        /// <summary>
        /// The dispatched values are matched by type: the string arrives in Flight, the int here.
        /// In Again the same int arrives as Times.
        /// </summary>
        [Inject]
        public int Bags { get; set; }

        [Inject]
        public string Flight { get; set; }

        public override void Execute()
        {
            Apron.Loads++;
            Told.Add($"load {Flight}");
            // Without bags the command is over when Execute returns. With bags it retains itself,
            // and a sequence stands still until Done.
            if (Bags == 0)
                return;
            Retain();
            Held.Add(this);
        }

        public void Done() => Release();
    }

    public sealed class Push : Command
    {
        [Inject]
        public string Flight { get; set; }

        public override void Execute() => Told.Add($"push {Flight}");
    }

    public sealed class Fail : Command
    {
        public override void Execute()
        {
            // Retaining before the throw shows that a failure ends the command even when it has
            // asked to be waited for.
            Retain();
            throw new InvalidOperationException("no fuel");
        }
    }

    private CommandBinding Bind() => _context.CommandBinder.Bind<Departure>();

    private string Dispatch(string flight, int bags = 0)
    {
        Told.Clear();
        _departure.Dispatch(flight, bags);
        return string.Join(", ", Told);
    }

    [Fact]
    public void Listeners_come_first_then_the_commands_in_their_order()
    {
        Bind().To<Load>().To<Push>();
        _departure.Add((flight, _) => Told.Add($"hear {flight}"));

        Assert.Equal("hear A, load A, push A", Dispatch("A"));
        Assert.Equal("hear B, load B, push B", Dispatch("B", bags: 1)); // without a sequence nobody waits
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_sequence_waits_for_whoever_holds_it_while_others_run_beside_it(bool pooled)
    {
        var binding = Bind().To<Load>().To<Push>().InSequence();
        if (pooled)
            binding.Pooled();

        Assert.Equal("load A", Dispatch("A", bags: 1));
        Assert.Equal("load B, push B", Dispatch("B"));
        Assert.Equal("load C", Dispatch("C", bags: 1));
        Told.Clear();
        // Held contains A and C, as B had no bags. C is released first to show that the sequences
        // do not wait for each other; the second release of A must not push it again.
        Held[1].Done();
        Held[0].Done();
        Held[0].Done();
        Assert.Equal(["push C", "push A"], Told);
        Dispatch("D", bags: 1);
        // Held is now A, C, D. Releases through the first two belong to dispatches that are over
        // and must not let D go on, even when the commands are pooled.
        Held[0].Done(); // a late answer after a time-out
        Held[1].Done();
        Assert.Equal(["load D"], Told);
    }

    [Fact]
    public void Who_holds_a_sequence_beyond_its_limit_is_named_and_left_behind()
    {
        Bind().To<Load>().To<Push>().InSequence().EachWithin(2);
        Dispatch("A", bags: 1);
        _test.Seconds(1.9);
        Assert.Equal(["load A"], Told);
        // 1.9 and 0.2 seconds make 2.1, just past the limit of 2. The sequence then goes on by
        // itself, and the late Done must not push a second time.
        _test.Seconds(0.2);
        Held[0].Done();
        Assert.Equal(["load A", "push A"], Told);
        Assert.StartsWith("Load has not ended", Assert.Single(_test.Errors));
    }

    [Fact]
    public void A_failing_command_is_logged_by_name_and_holds_nobody()
    {
        Bind().To<Fail>().To<Push>().InSequence();
        Assert.Equal("push A", Dispatch("A"));
        Assert.Equal(["Fail: no fuel"], _test.Errors);
    }

    [Fact]
    public void Once_means_one_dispatch_a_sequence_counts_when_it_has_finished()
    {
        Bind().To<Push>().Once();
        // A second binding to the same signal, used up on its own terms. Push is spent with the
        // first dispatch, while Load still runs for B because the sequence of A is held. Once A is
        // released, C finds nothing bound.
        Bind().To<Load>().InSequence().Once();

        Assert.Equal("push A, load A", Dispatch("A", bags: 1));
        Assert.Equal("load B", Dispatch("B", bags: 1));
        Held[0].Done();
        Assert.Equal("", Dispatch("C"));
    }

    [Fact]
    public void Commands_dispatch_their_own_signal_again()
    {
        Bind().To<Again>().To<Push>().Pooled();
        // The innermost dispatch finishes first: A sends A+, which sends A++, where Times is 0.
        // Each outer dispatch must keep its own Flight although the commands are pooled and run
        // inside each other.
        Assert.Equal("push A++, push A+, push A", Dispatch("A", bags: 2));
    }

    public sealed class Again : Command
    {
        [Inject]
        public Departure Departure { get; set; }

        [Inject]
        public string Flight { get; set; }

        [Inject]
        public int Times { get; set; }

        public override void Execute()
        {
            if (Times > 0)
                Departure.Dispatch(Flight + "+", Times - 1);
        }
    }

    public sealed class Fetch : Command
    {
        /// <summary>
        /// Static so that a test can answer a command it never sees. A test sets a new one before
        /// it dispatches, since a completed source cannot be used again.
        /// </summary>
        public static TaskCompletionSource Answer = new();

        public override void Execute() => RetainFor(Answer.Task);
    }

    [Fact]
    public void Work_that_fails_later_lets_the_sequence_go_on()
    {
        Fetch.Answer = new();
        Bind().To<Fetch>().To<Push>().InSequence();
        _test.Game.Do(() => Assert.Equal("", Dispatch("A")));
        // The task fails after Execute has returned, so the error comes through RetainFor. It must
        // be logged and must release the sequence.
        Fetch.Answer.SetException(new InvalidOperationException("no answer"));
        _test.Frames(2);
        Assert.Equal(["push A"], Told);
        Assert.Equal(["Fetch: no answer"], _test.Errors);
    }

    [Fact]
    public void The_end_of_the_context_ends_what_is_still_held()
    {
        var second = new Context();
        second.CommandBinder.Bind<Departure>().To<Push>().To<Fetch>().To<Push>().InSequence();
        Fetch.Answer = new();
        _test.Game.Do(() => Assert.Equal("push A", Dispatch("A")));
        // Closing drops the sequence that Fetch holds, so the answer that follows must not start
        // the last Push. The signal outlives the second context, yet dispatching B runs nothing.
        second.Close();
        Fetch.Answer.SetResult();
        _test.Frames(2);
        Assert.Equal(["push A"], Told);
        Assert.Equal("", Dispatch("B"));
    }

    public sealed class Careless : Command
    {
        /// <summary>
        /// An async void returns at its first await, so nobody could tell when it has ended. To
        /// refuses it while binding, before a dispatch.
        /// </summary>
        public override async void Execute() => await Task.Yield();
    }

    [Fact]
    public void An_async_execute_is_refused_with_the_right_way() =>
        Assert.Contains("RetainFor", Assert.Throws<InvalidOperationException>(() => Bind().To<Careless>()).Message);

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_pooled_dispatch_allocates_nothing(bool sequence)
    {
        var binding = Bind().To<Quiet>().Pooled();
        if (sequence)
            binding.InSequence();
        // The first dispatch may allocate, for instance to fill the pool. The signal is used
        // directly because the Dispatch helper joins strings, which would count as garbage.
        _departure.Dispatch("A", 1);
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 100; i++)
            _departure.Dispatch("A", 1);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        // One dispatch before the count and 100 within it, each adding one bag.
        Assert.Equal(101, _context.InjectionBinder.GetInstance<Apron>().Loads);
    }

    public sealed class Quiet : Command
    {
        [Inject]
        public Apron Apron { get; set; }

        [Inject]
        public int Bags { get; set; }

        public override void Execute() => Apron.Loads += Bags;
    }
}
