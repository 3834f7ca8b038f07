/*
 * Starts promises: from a producer, already settled, never settling, out of several others, or
 * from time. The Create forms run their producer before they return, by way of
 * Promises.Create.New, and hand back a facade that the caller can dispose. Plain forms are typed
 * ones with Exception as the reason, and the forms without a value use object? on top of that, so
 * Resolve() ends in the same ResolvedPromise as Resolve<A, E>. The forms for several promises pass
 * their array to extension methods of the same name.
 */
namespace Packages.Utility.Promises;

using System.Reactive.Concurrency;
using System.Reactive.Linq;

/// <summary>Where promises begin. The forms without a value resolve with null.</summary>
public static partial class Promise
{
    /// <summary>
    /// The qualifier is needed, since Create alone means the methods of this class here.
    /// </summary>
    public static IDisposablePromise Create(Action<IResolver> resolver) => Promises.Create.New(resolver);

    public static IDisposablePromise<A> Create<A>(Action<IResolver<A>> resolver) => Promises.Create.New(resolver);

    /// <summary>
    /// New wants an Action over PromiseFacade&lt;A, E&gt;. One over IResolver&lt;A, E&gt; fits,
    /// because Action is contravariant and the facade implements that interface.
    /// </summary>
    public static IDisposablePromise<A, E> Create<A, E>(Action<IResolver<A, E>> resolver) => Promises.Create.New<A, E>(resolver);

    /// <summary>
    /// Gives the producer two plain delegates. Whichever is called first settles the promise; later
    /// calls find it no longer pending and do nothing.
    /// </summary>
    public static IDisposablePromise Create(Action<Action, Action<Exception>> executor) =>
        Create(promise => executor(promise.Resolve, promise.Reject));

    public static IDisposablePromise<A> Create<A>(Action<Action<A>, Action<Exception>> executor) =>
        Create<A>(promise => executor(promise.Resolve, promise.Reject));

    public static IDisposablePromise<A, E> Create<A, E>(Action<Action<A>, Action<E>> executor) =>
        Create<A, E>(promise => executor(promise.Resolve, promise.Reject));

    /// <summary>The handler makes a reason of what the resolver throws.</summary>
    public static IDisposablePromise<A, E> Create<A, E>(Action<IResolver<A, E>> resolver, Func<Exception, E> errorHandler) =>
        Promises.Create.New<A, E>(promise =>
        {
            // Caught here, before Create.New can see it: there the exception would go to
            // PromiseFramework.OnFailure and pass this handler by.
            try
            {
                resolver(promise);
            }
            catch (Exception e)
            {
                // If the resolver had settled the promise before it threw, the handler still runs
                // but its reason is dropped. If the handler throws too, OnFailure takes that
                // exception.
                promise.TryReject(errorHandler, e);
            }
        });

    public static IDisposablePromise<A, E> Create<A, E>(Action<Action<A>, Action<E>> executor, Func<Exception, E> errorHandler) =>
        Create<A, E>(promise => executor(promise.Resolve, promise.Reject), errorHandler);

    public static IPromise Resolve() => Resolve<object?>(null);

    public static IPromise<A> Resolve<A>(A value) => Resolve<A, Exception>(value);

    /// <summary>
    /// Settled from the start, so Then runs its callback before it returns.
    /// </summary>
    public static IPromise<A, E> Resolve<A, E>(A value) => new ResolvedPromise<A, E>(value);

    public static IPromise Reject(Exception exception) => Reject<object?>(exception);

    public static IPromise<A> Reject<A>(Exception exception) => Reject<A, Exception>(exception);

    public static IPromise<A, E> Reject<A, E>(E reason) => new RejectedPromise<A, E>(reason);

    public static IPromise Never() => Never<object?>();

    public static IPromise<A> Never<A>() => Never<A, Exception>();

    /// <summary>
    /// The same state that a disposed facade takes. It drops callbacks instead of keeping them, so
    /// waiting on it holds nothing in memory.
    /// </summary>
    public static IPromise<A, E> Never<A, E>() => new DisposedPromise<A, E>();

    /// <summary>
    /// Has to be an extension call, as in the methods below. Race(promises) would bind to this very
    /// method and recurse.
    /// </summary>
    public static IPromise Race(params IPromise[] promises) => promises.Race();

    public static IPromise<A> Race<A>(params IPromise<A>[] promises) => promises.Race();

    public static IPromise<A, E> Race<A, E>(params IPromise<A, E>[] promises) => promises.Race();

    public static IPromise All(params IPromise[] promises) => promises.All();

    public static IPromise<IReadOnlyCollection<A>> All<A>(params IPromise<A>[] promises) => promises.All();

    /// <summary>
    /// Many values or one reason. Any is the mirror image, with one value or many reasons, and
    /// Aggregate has a collection on both sides.
    /// </summary>
    public static IPromise<IReadOnlyCollection<A>, E> All<A, E>(params IPromise<A, E>[] promises) => promises.All();

    public static IPromise Any(params IPromise[] promises) => promises.Any();

    public static IPromise<A> Any<A>(params IPromise<A>[] promises) => promises.Any();

    public static IPromise<A, IReadOnlyCollection<E>> Any<A, E>(params IPromise<A, E>[] promises) => promises.Any();

    public static IPromise Aggregate(params IPromise[] promises) => promises.Aggregate();

    public static IPromise<IReadOnlyCollection<A>> Aggregate<A>(params IPromise<A>[] promises) => promises.Aggregate();

    public static IPromise<IReadOnlyCollection<A>, IReadOnlyCollection<E>> Aggregate<A, E>(params IPromise<A, E>[] promises) =>
        promises.Aggregate();

    public static IPromise AllSettled(params IPromise[] promises) => promises.AllSettled();

    public static IPromise<IReadOnlyCollection<IPromiseOutcome<A, Exception>>> AllSettled<A>(params IPromise<A>[] promises) =>
        promises.AllSettled();

    /// <summary>
    /// The result has no typed reason: a rejection is held in its outcome, where Get returns false
    /// and gives the reason.
    /// </summary>
    public static IPromise<IReadOnlyCollection<IPromiseOutcome<A, E>>> AllSettled<A, E>(params IPromise<A, E>[] promises) =>
        promises.AllSettled();

    /// <param name="scheduler">None: the frames of the game.</param>
    public static IPromise Timer(TimeSpan dueTime, IScheduler? scheduler = null) =>
        Observable.Timer(dueTime, scheduler ?? MainThread.Scheduler).FirstToPromise();

    /// <summary>Resolves in the next frame, on the main thread.</summary>
    public static IPromise NewFrame() => Create(static promise => MainThread.Post(promise.Resolve));
}
