/*
 * Builds every combination on one collector, AllSettledPromise, which gathers outcomes into an
 * array. CatchAll first turns each promise into one that resolves with its outcome, so the
 * collector sees rejections as values too. Two switches decide whether a first value or a first
 * rejection ends the wait, and a private helper such as RejectFirst or ResolveFirst then turns the
 * array into the final promise. Promises without a value pass through Valued and use the same path
 * with null as their value.
 */
namespace Packages.Utility.Promises;

/// <summary>Makes one promise of many. Values, reasons and outcomes stand in the order of the promises.</summary>
public static class CombineManyExtensions
{
    public static IPromise AllSettled(this IEnumerable<IPromise> promises) => promises.AllSettled(false, false);

    /// <summary>Settled early by one of the switches, it has empty places for those still pending, which fill later.</summary>
    public static IPromise<IReadOnlyCollection<IPromiseOutcome<object?, Exception>>> AllSettled(
        this IEnumerable<IPromise> promises,
        bool resolveImmediate,
        bool rejectImmediate
    ) => Valued(promises).AllSettled(resolveImmediate, rejectImmediate);

    public static IPromise<IReadOnlyCollection<IPromiseOutcome<A, Exception>>> AllSettled<A>(
        this IEnumerable<IPromise<A>> promises,
        bool resolveImmediate = false,
        bool rejectImmediate = false
    ) => new AllSettledPromise<A, Exception>(resolveImmediate, rejectImmediate).Run(promises.CatchAll());

    public static IPromise<IReadOnlyCollection<IPromiseOutcome<A, E>>> AllSettled<A, E>(
        this IEnumerable<IPromise<A, E>> promises,
        bool resolveImmediate = false,
        bool rejectImmediate = false
    ) => new AllSettledPromise<A, E>(resolveImmediate, rejectImmediate).Run(promises.CatchAll());

    /// <summary>Every value, or the first reason.</summary>
    public static IPromise All(this IEnumerable<IPromise> promises) => Valued(promises).All();

    /// <summary>
    /// A rejection ends the wait, a value does not. An empty list resolves with an empty
    /// collection.
    /// </summary>
    public static IPromise<IReadOnlyCollection<A>> All<A>(this IEnumerable<IPromise<A>> promises) =>
        promises.AllSettled(false, true).ThenContinueWith(outcomes => RejectFirst(outcomes));

    public static IPromise<IReadOnlyCollection<A>, E> All<A, E>(this IEnumerable<IPromise<A, E>> promises) =>
        promises.AllSettled(false, true).ThenContinueWith(outcomes => RejectFirst(outcomes));

    /// <summary>The first value, or every reason.</summary>
    public static IPromise Any(this IEnumerable<IPromise> promises) => Valued(promises).Any();

    /// <summary>
    /// Works with a collection of reasons inside and folds it into one exception at the end.
    /// RejectSingle brings a failure of the collecting promise itself into the same shape.
    /// </summary>
    public static IPromise<A> Any<A>(this IEnumerable<IPromise<A>> promises) =>
        Folded(promises.AllSettled(true, false).ThenContinueWith(outcomes => ResolveFirst(outcomes), RejectSingle<A>));

    public static IPromise<A, IReadOnlyCollection<E>> Any<A, E>(this IEnumerable<IPromise<A, E>> promises) =>
        promises.AllSettled(true, false).ThenContinueWith(outcomes => ResolveFirst(outcomes));

    /// <summary>The first outcome of either kind.</summary>
    public static IPromise Race(this IEnumerable<IPromise> promises) => Valued(promises).Race();

    /// <summary>
    /// Both switches are on, so the first outcome of either kind completes the array.
    /// </summary>
    public static IPromise<A> Race<A>(this IEnumerable<IPromise<A>> promises) =>
        promises.AllSettled(true, true).ThenContinueWith(outcomes => SettleFirst(outcomes));

    public static IPromise<A, E> Race<A, E>(this IEnumerable<IPromise<A, E>> promises) =>
        promises.AllSettled(true, true).ThenContinueWith(outcomes => SettleFirst(outcomes));

    /// <summary>Every value, or every reason, once all have settled.</summary>
    public static IPromise Aggregate(this IEnumerable<IPromise> promises) => Valued(promises).Aggregate();

    /// <summary>
    /// With both switches off the array is complete before the helper reads it. The reasons are
    /// folded into one exception, as in Any.
    /// </summary>
    public static IPromise<IReadOnlyCollection<A>> Aggregate<A>(this IEnumerable<IPromise<A>> promises) =>
        Folded(promises.AllSettled().ThenContinueWith(outcomes => Aggregate(outcomes), RejectSingle<IReadOnlyCollection<A>>));

    public static IPromise<IReadOnlyCollection<A>, IReadOnlyCollection<E>> Aggregate<A, E>(this IEnumerable<IPromise<A, E>> promises) =>
        promises.AllSettled().ThenContinueWith(outcomes => Aggregate(outcomes));

    public static IEnumerable<IPromise<IPromiseOutcome<object?, Exception>>> CatchAll(this IEnumerable<IPromise> promises) =>
        Valued(promises).CatchAll();

    public static IEnumerable<IPromise<IPromiseOutcome<A, Exception>>> CatchAll<A>(this IEnumerable<IPromise<A>> promises) =>
        promises.Select(promise => promise.Catch());

    public static IEnumerable<IPromise<IPromiseOutcome<A, E>>> CatchAll<A, E>(this IEnumerable<IPromise<A, E>> promises) =>
        promises.Select(promise => promise.Catch());

    /// <summary>One exception for many: a single one stands for itself.</summary>
    public static Exception Aggregate(this IReadOnlyCollection<Exception> exceptions)
    {
        // OfType drops nulls, which AggregateException does not accept, and Flatten lifts out the
        // contents of nested aggregates. So an aggregate that holds just one exception comes back
        // as that exception, while an empty collection gives an AggregateException with nothing
        // inside.
        var all = new AggregateException(exceptions.OfType<Exception>()).Flatten();
        return all.InnerExceptions is [var single] ? single : all;
    }

    /// <summary>
    /// Gives each promise a null value, so that the generic versions can serve those without one.
    /// </summary>
    private static IEnumerable<IPromise<object?>> Valued(IEnumerable<IPromise> promises) =>
        promises.Select(promise => promise.ThenSelect<object?>(Return.Null));

    private static IPromise<T> Folded<T>(IPromise<T, IReadOnlyCollection<Exception>> promise) =>
        promise.ThenSelectError<T, IReadOnlyCollection<Exception>, Exception>(Aggregate);

    /// <summary>
    /// Skips the empty places of promises still pending when a switch ended the wait.
    /// </summary>
    private static IEnumerable<IPromiseOutcome<A, E>> Settled<A, E>(IEnumerable<IPromiseOutcome<A, E>> outcomes) =>
        outcomes.Where(outcome => outcome != null);

    /// <summary>
    /// Takes the first by place, not by time. With places 0 pending and 1 settled, 1 is taken. An
    /// empty list has no outcome to take and throws.
    /// </summary>
    private static IPromise<A, E> SettleFirst<A, E>(IReadOnlyCollection<IPromiseOutcome<A, E>> outcomes) =>
        (Settled(outcomes).FirstOrDefault() ?? throw new EmptyRaceException()).ToPromise();

    /// <summary>
    /// Without a reason the wait can only have ended because all had settled, so the values are
    /// read without skipping empty places. If the second of three rejects first, the array is null,
    /// reason, null, and that reason is the result.
    /// </summary>
    private static IPromise<IReadOnlyCollection<A>, E> RejectFirst<A, E>(IReadOnlyCollection<IPromiseOutcome<A, E>> outcomes) =>
        Settled(outcomes).Reasons().ToList() is [var reason, ..]
            ? Promise.Reject<IReadOnlyCollection<A>, E>(reason)
            : Promise.Resolve<IReadOnlyCollection<A>, E>([.. outcomes.Values()]);

    /// <summary>
    /// The mirror of RejectFirst: without a value all have rejected, so the reasons are complete.
    /// An empty list therefore rejects with an empty collection.
    /// </summary>
    private static IPromise<A, IReadOnlyCollection<E>> ResolveFirst<A, E>(IReadOnlyCollection<IPromiseOutcome<A, E>> outcomes) =>
        Settled(outcomes).Values().ToList() is [var value, ..]
            ? Promise.Resolve<A, IReadOnlyCollection<E>>(value)
            : Promise.Reject<A, IReadOnlyCollection<E>>([.. outcomes.Reasons()]);

    /// <summary>
    /// One reason is enough to reject, and the values are then dropped. Empty places need no
    /// skipping, since its callers wait for all.
    /// </summary>
    private static IPromise<IReadOnlyCollection<A>, IReadOnlyCollection<E>> Aggregate<A, E>(
        IReadOnlyCollection<IPromiseOutcome<A, E>> outcomes
    ) =>
        outcomes.Reasons().ToList() is [_, ..] reasons
            ? Promise.Reject<IReadOnlyCollection<A>, IReadOnlyCollection<E>>(reasons)
            : Promise.Resolve<IReadOnlyCollection<A>, IReadOnlyCollection<E>>([.. outcomes.Values()]);

    private static IPromise<T, IReadOnlyCollection<Exception>> RejectSingle<T>(Exception exception) =>
        Promise.Reject<T, IReadOnlyCollection<Exception>>([exception]);
}

/// <summary>Collects outcomes by their place, until all are there or one of a deciding kind.</summary>
internal sealed class AllSettledPromise<A, E>(bool resolveImmediate, bool rejectImmediate)
{
    /// <summary>
    /// One place for each promise. The array itself is handed out as the result, which is why
    /// places can still fill after an early end.
    /// </summary>
    private IPromiseOutcome<A, E>[] _outcomes = [];
    /// <summary>
    /// Counts filled places and is not reset, so an instance serves a single Run.
    /// </summary>
    private int _settledOutcomes;

    private bool IsDone => _settledOutcomes == _outcomes.Length;

    /// <summary>
    /// Get returns true for a value, which selects the switch that applies.
    /// </summary>
    private bool CompleteImmediate(IPromiseOutcome<A, E> outcome) => outcome.Get(out _, out _) ? resolveImmediate : rejectImmediate;

    public IPromise<IReadOnlyCollection<IPromiseOutcome<A, E>>> Run(IEnumerable<IPromise<IPromiseOutcome<A, E>>> promises) =>
        Create.New<IReadOnlyCollection<IPromiseOutcome<A, E>>>(all =>
        {
            // Listed once, because the sequence is lazy and each pass over it would call Catch
            // again.
            var inputs = promises.ToList();
            // Must have its full length before the first Then: a promise that has settled already
            // calls back at once, and IsDone would compare with the wrong length.
            _outcomes = new IPromiseOutcome<A, E>[inputs.Count];
            // With no inputs there is no callback to resolve it later.
            if (IsDone)
                all.Resolve(_outcomes);
            foreach (var (place, input) in inputs.Index())
                input.Then(outcome =>
                {
                    _outcomes[place] = outcome;
                    _settledOutcomes++;
                    // After an early end this can come true again, for instance when the last
                    // place fills. The resolver counts just the first outcome, so the repeat has
                    // no effect.
                    if (CompleteImmediate(outcome) || IsDone)
                        all.Resolve(_outcomes);
                });
        });
}

/// <summary>
/// Arises in SettleFirst when no place is filled.
/// </summary>
public sealed class EmptyRaceException() : Exception("Trying to Race an empty list of Promises");
