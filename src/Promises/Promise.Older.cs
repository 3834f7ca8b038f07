/*
 * Keeps older method shapes callable by forwarding them to the current API. A call gives a
 * compiler warning that names the replacement, and the work is done by that replacement, so a
 * change there shows here too. The combiner forms go either through All and ThenSelect or through
 * CombineWith. Where an old shape takes a function for a reason and its successor takes the reason
 * itself, the function is called here, at once.
 */
namespace Packages.Utility.Promises;

using System.Reactive;
using System.Reactive.Concurrency;
using System.Reactive.Linq;

// Older spellings, each of which leads to its successor.
public static partial class Promise
{
    /// <summary>
    /// An attribute accepts only constant expressions, so a message that several methods share has
    /// to be a const.
    /// </summary>
    private const string UseAll = "Use All, then ThenSelect.";
    private const string UseCombineWith = "Use CombineWith.";

    [Obsolete("Use Resolve.")]
    public static IPromise<Unit> ResolveUnit() => Resolve(Unit.Default);

    [Obsolete("Use Reject.")]
    public static IPromise<Unit> RejectUnit(Exception exception) => Reject<Unit>(exception);

    /// <summary>
    /// The combiner runs inside ThenSelect, so what it throws rejects the result and doesn't reach
    /// the caller.
    /// </summary>
    [Obsolete(UseAll)]
    public static IPromise<B> CombineAll<A, B>(IEnumerable<IPromise<A>> promises, Func<IReadOnlyCollection<A>, B> combiner) =>
        promises.All().ThenSelect(combiner);

    /// <summary>
    /// Here a throwing combiner leads to PromiseFramework.OnFailure, because its exception has to
    /// become an E before it can be a reason.
    /// </summary>
    [Obsolete(UseAll)]
    public static IPromise<B, E> CombineAll<A, B, E>(IEnumerable<IPromise<A, E>> promises, Func<IReadOnlyCollection<A>, B> combiner) =>
        promises.All().ThenSelect(combiner);

    /// <summary>
    /// Goes through CombineAll, itself obsolete; the compiler gives no warning about that inside an
    /// obsolete member.
    /// </summary>
    [Obsolete(UseAll)]
    public static IPromise<B> All<A, B>(IEnumerable<IPromise<A>> promises, Func<IReadOnlyCollection<A>, B> combiner) =>
        CombineAll(promises, combiner);

    [Obsolete(UseAll)]
    public static IPromise<B, E> All<A, B, E>(IEnumerable<IPromise<A, E>> promises, Func<IReadOnlyCollection<A>, B> combiner) =>
        CombineAll(promises, combiner);

    [Obsolete(UseCombineWith)]
    public static IPromise<R> All<A, B, R>(IPromise<A> p1, IPromise<B> p2, Func<A, B, R> combiner) => p1.CombineWith(p2, combiner);

    [Obsolete(UseCombineWith)]
    public static IPromise<R, E> All<A, B, R, E>(IPromise<A, E> p1, IPromise<B, E> p2, Func<A, B, R> combiner) =>
        p1.CombineWith(p2, combiner);

    [Obsolete(UseCombineWith)]
    public static IPromise<R> All<A, B, C, R>(IPromise<A> p1, IPromise<B> p2, IPromise<C> p3, Func<A, B, C, R> combiner) =>
        p1.CombineWith(p2, p3, combiner);

    [Obsolete(UseCombineWith)]
    public static IPromise<R, E> All<A, B, C, R, E>(IPromise<A, E> p1, IPromise<B, E> p2, IPromise<C, E> p3, Func<A, B, C, R> combiner) =>
        p1.CombineWith(p2, p3, combiner);

    [Obsolete(UseCombineWith)]
    public static IPromise<R> All<A, B, C, D, R>(
        IPromise<A> p1,
        IPromise<B> p2,
        IPromise<C> p3,
        IPromise<D> p4,
        Func<A, B, C, D, R> combiner
    ) => p1.CombineWith(p2, p3, p4, combiner);

    [Obsolete(UseCombineWith)]
    public static IPromise<R, E> All<A, B, C, D, R, E>(
        IPromise<A, E> p1,
        IPromise<B, E> p2,
        IPromise<C, E> p3,
        IPromise<D, E> p4,
        Func<A, B, C, D, R> combiner
    ) => p1.CombineWith(p2, p3, p4, combiner);

    /// <summary>
    /// Gives back the same object under a wider type; nothing is subscribed to. Callers then reach
    /// the plain Then, whose rejection callback takes an Exception.
    /// </summary>
    [Obsolete("A typed promise is an IPromise<A> already.")]
    public static IPromise<A> Cast<A, E>(IPromise<A, E> promise) => promise;

    [Obsolete("Use ThenSelectError.")]
    public static IPromise<A> Simplify<A, E>(IPromise<A, E> promise, Func<E, Exception> errorTransformer) =>
        promise.ThenSelectError(errorTransformer);

    [Obsolete("Use SelectMany without a transformer.")]
    public static IObservable<B> SelectMany<A, B, E>(
        IObservable<A> observable,
        Func<A, IPromise<B, E>> promise,
        Func<E, Exception> errorTransformer
    ) => observable.SelectMany(promise);

    [Obsolete("Use ContinueWith without a transformer.")]
    public static IObservable<B> ContinueWith<A, B, E>(
        IObservable<A> observable,
        Func<A, IPromise<B, E>> promise,
        Func<E, Exception> errorTransformer
    ) => observable.ContinueWith(promise);

    /// <summary>
    /// Catch comes before the stream is made, so that a reason turned into an A arrives as an
    /// element and not through OnError.
    /// </summary>
    [Obsolete("Use Catch, then ToObservable.")]
    public static IObservable<A> ToObservable<A, E>(IPromise<A, E> promise, Func<E, A> errorCatcher) =>
        promise.Catch(errorCatcher).ToObservable();

    [Obsolete("Use ToObservable without a transformer.")]
    public static IObservable<A> ToObservable<A, E>(IPromise<A, E> promise, Func<E, Exception> errorTransformer) => promise.ToObservable();

    /// <summary>
    /// ToArray gives a single array when the stream ends, so its first element is the whole
    /// content: 1, 2, 3 gives [1, 2, 3]. An empty stream gives an empty array, so the promise
    /// resolves in that case too.
    /// </summary>
    [Obsolete("Use ToArray, then FirstToPromise.")]
    public static IPromise<A[]> AllToPromise<A>(IObservable<A> observable) => observable.ToArray().FirstToPromise();

    /// <summary>
    /// Collects under a plain promise first; the transformer gets a stream error only afterwards,
    /// in ThenSelectError.
    /// </summary>
    [Obsolete("Use ToArray, then FirstToPromise.")]
    public static IPromise<A[], E> AllToPromise<A, E>(IObservable<A> observable, Func<Exception, E> errorTransformer) =>
        AllToPromise(observable).ThenSelectError(errorTransformer);

    [Obsolete("Use Aggregate.")]
    public static IPromise<Unit> WaitAll(IPromise promise1, IPromise promise2) => Aggregate(promise1, promise2).ToUnitPromise();

    /// <summary>
    /// The reason is made during this call, even if the promise settles in time. What the function
    /// throws goes straight to the caller, and the reason can't reflect anything that happens while
    /// the time runs.
    /// </summary>
    [Obsolete("Use Timeout with the reason itself.")]
    public static IPromise<A, E> Timeout<A, E>(IPromise<A, E> promise, Func<E> reason, TimeSpan timeout, IScheduler? scheduler = null) =>
        promise.Timeout(timeout, reason(), scheduler);

    /// <summary>
    /// The function is called before the stream is subscribed to, whether or not the stream turns
    /// out to be empty.
    /// </summary>
    [Obsolete("Use FirstToPromise with the reason itself.")]
    public static IPromise<A, E> FirstToPromise<A, E>(
        IObservable<A> observable,
        Func<E> ifStreamEmpty,
        Func<Exception, E> errorTransformer
    ) => observable.FirstToPromise(ifStreamEmpty(), errorTransformer);
}
