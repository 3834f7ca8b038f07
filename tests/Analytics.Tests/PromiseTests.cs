/*
 * Describes the promise library by short forms and how each must end. End turns a promise into
 * text, and Ends compares that with the expectation. The small properties supply promises that are
 * settled or stay open, and Boom supplies a callback that throws. Exceptions that no promise could
 * carry arrive in _reports through PromiseFramework.OnUnhandledException, so tests also compare
 * that list. Test instances are separate, so each begins with an empty one.
 */
namespace Packages.Utility.Promises;

using Engine.Tests;

public sealed class PromiseTests : IDisposable
{
    private readonly List<string> _reports = [];
    private readonly IDisposable _listening;

    /// <summary>
    /// The source is static and outlives the test, so Dispose must end the subscription.
    /// </summary>
    public PromiseTests() => _listening = PromiseFramework.OnUnhandledException.Subscribe(report => _reports.Add(report.Exception.Message));

    public void Dispose() => _listening.Dispose();

    /// <summary>
    /// Each read of these properties makes a call for a promise, so forms do not build on each
    /// other's callbacks.
    /// </summary>
    private static IPromise Done => Promise.Resolve();
    private static IPromise Failed => Promise.Reject(new("x"));
    private static IPromise<int> Two => Promise.Resolve(2);
    private static IPromise<int> NoNumber => Promise.Reject<int>(new("y"));
    private static IPromise<int, string> Three => Promise.Resolve<int, string>(3);
    private static IPromise<int, string> Refused => Promise.Reject<int, string>("r");
    private static IPromise<int, string> Open => Promise.Never<int, string>();
    private static IPromise<bool> Yes => Promise.Resolve(true);
    private static IPromise<bool> No => Promise.Resolve(false);

    /// <summary>
    /// The free return type lets it stand in for a callback of any result. Where a branch must not
    /// be taken, it would show up as "!boom".
    /// </summary>
    private static T Boom<T>() => throw new InvalidOperationException("boom");

    /// <summary>"=value", "!reason" or "open".</summary>
    private static string End<A>(IPromise<A> promise)
    {
        // Stays "open" unless a callback has run by the time Then returns, so the text is a
        // snapshot of this moment.
        string end = "open";
        promise.Then(value => end = "=" + Text(value), reason => end = "!" + Text(reason));
        return end;
    }

    /// <summary>
    /// A promise without a value is given an empty one, so its success reads "=".
    /// </summary>
    private static string End(IPromise promise) => End(promise.ThenSelect(""));

    /// <summary>
    /// The special exceptions must come before the general one, or their content would be lost.
    /// Angle brackets mark a typed reason carried inside an exception, square ones a list: two
    /// refusals read "&lt;[r r]&gt;". Strings are kept out of the list arm, which would split them
    /// into characters.
    /// </summary>
    private static string Text(object? thing) =>
        thing switch
        {
            PromiseException<string> carrier => $"<{carrier.Reason}>",
            PromiseException<IReadOnlyCollection<string>> carrier => $"<{Text(carrier.Reason)}>",
            AggregateException many => Text(many.InnerExceptions),
            Exception e => e.Message,
            System.Collections.IEnumerable all and not string => $"[{string.Join(' ', all.Cast<object>().Select(Text))}]",
            _ => $"{thing}",
        };

    /// <summary>
    /// The compiler fills form with the source text of the end argument, so a failure names the
    /// very form that went wrong.
    /// </summary>
    private static void Ends(
        string expected,
        string end,
        [System.Runtime.CompilerServices.CallerArgumentExpression(nameof(end))] string form = ""
    ) => Assert.True(expected == end, $"{form} is {end}, not {expected}");

    [Fact]
    public void Chains_end_as_their_source_and_callbacks_say()
    {
        Ends("=7", End(Done.ThenSelect(7)));
        // A string reason reaches End inside a PromiseException, hence the angle brackets.
        Ends("!<r>", End(Refused.ThenSelect(7)));
        Ends("!x", End(Failed.ThenSelect(() => 7)));
        Ends("=4", End(Two.ThenSelect(n => n * 2)));
        Ends("!boom", End(Two.ThenSelect(_ => Boom<int>())));
        Ends("=6", End(Three.ThenSelect(n => n * 2)));
        // With a second callback, a rejection becomes an ordinary value.
        Ends("=x", End(Failed.ThenSelect(() => "", e => e.Message)));
        Ends("=y", End(NoNumber.ThenSelect(_ => "", e => e.Message)));
        Ends("=r", End(Refused.ThenSelect(_ => "", (string r) => r)));

        Ends("!x", End(Done.ThenContinueWith(() => Failed)));
        // A callback that returns null rejects the result with a message instead of leaving it
        // open.
        Ends("!A Continuation of IPromise returned null", End(Two.ThenContinueWith(_ => (IPromise)null!)));
        Ends("!<r>", End(Refused.ThenContinueWith(_ => Done)));
        Ends("=2", End(Done.ThenContinueWith(() => Two)));
        Ends("!y", End(Two.ThenContinueWith(_ => NoNumber)));
        Ends("!<r>", End(Refused.ThenContinueWith(_ => Two)));
        Ends("!<s>", End(Promise.Reject(new PromiseException<string>("s")).ThenContinueWith(() => Three)));
        Ends("=3", End(Two.ThenContinueWith(_ => Three)));
        Ends("!<r>", End(Three.ThenContinueWith(_ => Refused)));
        // With two callbacks, the source's outcome picks one: the rejected source takes the second
        // and ends well.
        Ends("=", End(Failed.ThenContinueWith(() => Failed, _ => Done)));
        Ends("!boom", End(Failed.ThenContinueWith(() => Two, _ => Boom<IPromise<int>>())));
        Ends("=3", End(Failed.ThenContinueWith(() => Refused, _ => Three)));
        // The second callback answers only for the source. Here the source succeeds and its
        // continuation fails, so "x" passes through.
        Ends("!x", End(Two.ThenContinueWith(_ => Failed, _ => Done)));
        Ends("!A Continuation of IPromise<Int32> returned null", End(NoNumber.ThenContinueWith(_ => Two, _ => (IPromise<int>)null!)));
        Ends("!<r>", End(NoNumber.ThenContinueWith(_ => Three, _ => Refused)));
        Ends("=", End(Refused.ThenContinueWith(_ => Failed, (string _) => Done)));
        Ends("=2", End(Refused.ThenContinueWith(_ => NoNumber, (string _) => Two)));
        Ends("=3", End(Promise.Reject<int, int>(1).ThenContinueWith(_ => Refused, (int _) => Three)));
        // So far each failure could be carried by the resulting promise, so nothing was reported.
        Assert.Empty(_reports);

        // These results have string reasons and cannot carry an exception while no transformer is
        // registered. They stay open, and the exception is reported instead.
        Ends("open", End(Three.ThenSelect(_ => Boom<int>())));
        Ends("open", End(Failed.ThenContinueWith(() => Three)));
        Ends("open", End(Three.ThenContinueWith(_ => (IPromise<int, string>)null!)));
        Assert.Equal(["boom", "x", "A Continuation of IPromise<Int32, String> returned null"], _reports);
    }

    [Fact]
    public void Many_become_one()
    {
        // All needs each promise to succeed but fails at the first rejection, even beside one that
        // stays open.
        Ends("=[3 3]", End(Promise.All(Three, Three)));
        Ends("!<r>", End(Promise.All(Open, Refused)));
        Ends("open", End(Promise.All(Open, Three)));
        // Empty input differs by form: All succeeds with an empty list, Any fails with an empty
        // list of reasons, and Race fails with a message.
        Ends("=[]", End(Promise.All<int>()));
        Ends("!x", End(Promise.All(Failed, NoNumber)));
        // Any passes over rejections while a success is possible. If none comes, it gathers the
        // reasons; a lone exception is handed on as it is, "y" and not "[y]".
        Ends("=3", End(Promise.Any(Refused, Open, Three)));
        Ends("!<[r r]>", End(Promise.Any(Refused, Refused)));
        Ends("![x y]", End(Promise.Any(Failed, NoNumber)));
        Ends("!y", End(Promise.Any(NoNumber)));
        Ends("![]", End(Promise.Any<int>()));
        Ends("=3", End(Promise.Race(Open, Three, Refused)));
        Ends("!Trying to Race an empty list of Promises", End(Promise.Race<int>()));
        // Unlike All, which hands on a single reason, Aggregate gives the reasons as a list.
        Ends("!<[r]>", End(Promise.Aggregate(Three, Refused, Three)));
        Ends("=[2 2]", End(Promise.Aggregate(Two, Two)));
        // The sequence is lazy, so Boom runs while Aggregate walks it, and the exception ends up
        // in the promise.
        Ends("!boom", End(Enumerable.Range(0, 1).Select(_ => Boom<IPromise<int>>()).Aggregate()));
        Ends("""=[{status: "fulfilled", value: 3} {status: "rejected", reason: r}]""", End(Promise.AllSettled(Three, Refused)));
        Ends("=(2, a)", End(Two.CombineWith(Promise.Resolve("a"))));
        Ends("=2", End(Done.CombineWith(Two)));
        Ends("=16", End(Two.CombineWith(Two, Two, Two, (a, b, c, d) => a * b * c * d)));
        Ends("!<r>", End(Three.CombineWith(Three, Refused, (a, b, c) => a + b + c)));

        // The second promise settles first: All still lists values in argument order, [1 2], while
        // Race takes the earlier outcome, 2.
        var (first, second) = (new PromiseFacade<int>(), new PromiseFacade<int>());
        var (all, race) = (Promise.All<int>(first, second), Promise.Race<int>(first, second));
        second.Resolve(2);
        first.Resolve(1);
        Assert.Equal(("=[1 2]", "=2"), (End(all), End(race)));
    }

    [Fact]
    public void Shortcuts_recover_branch_and_convert()
    {
        // Catch without a callback turns the failure into a success; for a typed promise the value
        // describes how it settled.
        Ends("=", End(Failed.Catch()));
        Ends("""={status: "rejected", reason: r}""", End(Refused.Catch()));
        Ends("=1", End(Refused.Catch((string r) => r.Length)));
        Ends("!boom", End(NoNumber.Catch(_ => Boom<int>())));
        // A success passes TryToCatch untouched, so its callback's rejection does not appear.
        Ends("=2", End(Two.TryToCatch(_ => NoNumber)));
        Ends("=3", End(NoNumber.TryToCatch(_ => Three)));
        Ends("=2", End(Refused.TryToCatch((string _) => Two)));
        Ends("=5", End(Failed.FinallySelect(() => 5)));
        Ends("=3", End(Failed.FinallyContinueWith(() => Three)));
        // Boom fills the branch that must not run.
        Ends("=2", End(Yes.ThenConditionally(() => Two, Boom<IPromise<int>>)));
        Ends("!<r>", End(No.ThenConditionally(() => Three, () => Refused)));
        Ends("!no", End(No.ThenRejectIfFalse(new Exception("no"))));
        // A failed condition becomes a rejection, with a standard message unless a callback
        // supplies the reason.
        Ends("!Did not meet criteria", End(Done.Where(() => false)));
        Ends("!Value '2' did not meet criteria", End(Two.Where(n => n > 2)));
        Ends("!<3>", End(Three.Where(n => n > 3, n => $"{n}")));
        // The value 2 is kept while the other promise is awaited; if that one is rejected, its
        // reason wins.
        Ends("=2", End(Two.WaitFor(_ => Done)));
        Ends("!<r>", End(Three.WaitFor(_ => Refused)));
        Ends("!<y>", End(NoNumber.ThenSelectError(e => e.Message)));
        Ends("=()", End(Three.ToUnitPromise()));

        var told = new List<string>();
        // Handle only looks at the reason: the rejection travels on, so Finally runs and the last
        // callback does not.
        Refused.Handle((string r) => told.Add(r)).Finally(() => told.Add("finally")).Then(_ => told.Add("never"));
        // ThenIfTrue passes the value on, so both branches can hang on one chain.
        No.ThenIfTrue(() => told.Add("never")).ThenIfFalse(() => told.Add("false"));
        Assert.Equal(["r", "finally", "false"], told);
    }

    [Fact]
    public void A_promise_settles_once_and_a_failing_callback_disturbs_nobody()
    {
        var (promise, told) = (new PromiseFacade<int>(), new List<string>());
        // The copy can be given up alone: disposing it before the outcome silences its callback
        // and leaves the promise's others.
        var copy = promise.CreateDisposablePromise();
        copy.Then(_ => told.Add("given up"));
        promise.Then(_ => Boom<int>());
        // Rejecting inside a callback has no effect, as the promise is settled already. A callback
        // added here runs at once, so "inner 1" comes before "last 1".
        promise.Then(_ =>
        {
            promise.Reject(new("late"));
            promise.Then(n => told.Add($"inner {n}"));
        });
        promise.Then(n => told.Add($"last {n}"));
        copy.Dispose();
        promise.Resolve(1);
        // Neither this nor the disposal changes the outcome, which still reads 1 at the end.
        promise.Resolve(2);
        promise.Dispose();
        Assert.Equal(["inner 1", "last 1"], told);
        // The throwing callback is reported, and those after it still ran.
        Assert.Equal(["boom"], _reports);
        Assert.Equal("=1", End(promise));
    }

    /// <summary>
    /// A reason type that can be made from an exception: the attribute marks the constructor to
    /// use, private though it is.
    /// </summary>
    private sealed class Excuse
    {
        [ReasonConstructor]
        private Excuse(Exception cause) => Text = cause.Message;

        public string Text { get; }
    }

    [Fact]
    public void Exceptions_become_reasons_by_the_latest_transformer_or_a_marked_constructor()
    {
        // Registrations are static, so each must be disposed or it would reach into other tests.
        // The older one goes first here, which must leave the newer one working.
        var older = PromiseFramework.RegisterErrorTransformer(_ => "older");
        using (PromiseFramework.RegisterErrorTransformer(e => e.Message))
        {
            older.Dispose();
            // With a transformer the exception becomes the reason, where the same form without one
            // stays open.
            Assert.Equal("!<boom>", End(Three.ThenSelect(_ => Boom<int>())));
        }
        // The transformer throws, so its own exception is reported and the marked constructor
        // makes the reason from "boom" instead.
        using var failing = PromiseFramework.RegisterErrorTransformer<Excuse>(_ => throw new("transformer"));
        string? text = null;
        Create.New<int, Excuse>(_ => Boom<int>()).Handle((Excuse excuse) => text = excuse.Text);
        Assert.Equal("boom", text);
        Assert.Equal(["transformer"], _reports);
    }

    [Fact]
    public void Streams_and_promises_lead_to_one_another()
    {
        Ends("=1", End(Observable.Range(1, 3).FirstToPromise()));
        // An empty stream never settles the promise unless an exception is given for that case.
        Ends("open", End(Observable.Empty<int>().FirstToPromise()));
        Ends("!empty", End(Observable.Empty<int>().FirstToPromise(new Exception("empty"))));
        Ends("!<y>", End(NoNumber.ToObservable().FirstToPromise(e => e.Message)));
        // Each item leads to a promise: 1 gives 3, and 2 is refused, which the second callback
        // turns into -1.
        Ends("=[3 -1]", End(Observable.Range(1, 2).SelectMany(n => n == 1 ? Three : Refused, (string _) => -1).ToArray().FirstToPromise()));
        // Only the last item's promise counts: 3 gives 30, while 10 and 20 are dropped.
        Ends("=[30]", End(Observable.Range(1, 3).ContinueWith(n => Promise.Resolve(n * 10)).ToArray().FirstToPromise()));
    }

    [Fact]
    public void Timers_go_by_the_frames_also_in_a_pause_and_outcomes_return_to_the_main_thread()
    {
        using var test = new TestGame();
        // The game's clock is held for the whole test, yet the timeout must still run out.
        test.Game.Clock.Hold(this);
        var late = Open.Timeout(TimeSpan.FromSeconds(2), "late");
        var elsewhere = new PromiseFacade<int>();
        int thread = 0;
        elsewhere.OnMainThread().Then(_ => thread = Environment.CurrentManagedThreadId);
        // Resolves on a foreign thread. Join makes sure that has happened before the frames run,
        // so the callback's thread shows the way back.
        var other = new Thread(() => elsewhere.Resolve(1));
        other.Start();
        other.Join();
        var (typed, untyped) = (NoNumber.OnMainThread(), Failed.OnMainThread());
        // Even promises that are settled already wait for a frame before their outcome is passed
        // on.
        Assert.Equal(("open", "open"), (End(typed), End(untyped)));
        // 1.9 seconds stay below the timeout of 2; the further 0.2 pass it.
        test.Seconds(1.9);
        Assert.Equal(("!y", "=", "open", Environment.CurrentManagedThreadId), (End(typed), End(untyped), End(late), thread));
        test.Seconds(0.2);
        Assert.Equal("!<late>", End(late));
    }
}
