/*
 * Turns promises into streams, and stream elements into promises. ToObservable gives the value of
 * a promise as one element and then ends; SelectMany and ContinueWith build on it by running a
 * promise for elements of a source. The FirstToPromise forms meet in First and differ there in
 * what they do when the stream ends. Typed promises are taken as plain ones on the way to a
 * stream, so their reasons arrive in OnError as exceptions.
 */
namespace Packages.Utility.Promises;

using System.Reactive;
using System.Reactive.Linq;

/// <summary>Bridges between promises and streams.</summary>
public static class ObservableExtensions
{
    public static IObservable<Unit> ToObservable(this IPromise promise) => promise.ToUnitPromise().ToObservable();

    public static IObservable<A> ToObservable<A>(this IPromise<A> promise) =>
        Observable.Create<A>(observer =>
        {
            // Unsubscribing disposes what is returned here, which is this subscriber's copy and
            // not the promise passed in.
            var copy = promise.CreateDisposablePromise();
            copy.Then(
                value =>
                {
                    observer.OnNext(value);
                    observer.OnCompleted();
                },
                observer.OnError
            );
            return copy;
        });

    /// <summary>The first element. A stream that ends without one leaves the promise open for ever.</summary>
    public static IPromise<A> FirstToPromise<A>(this IObservable<A> observable) => observable.FirstToPromise<A, Exception>(Return.Self);

    public static IPromise<A, E> FirstToPromise<A, E>(this IObservable<A> observable, Func<Exception, E> errorTransformer) =>
        First(observable, errorTransformer, first => first.Dispose());

    public static IPromise<A> FirstToPromise<A>(this IObservable<A> observable, Exception ifStreamEmpty) =>
        observable.FirstToPromise<A, Exception>(ifStreamEmpty, Return.Self);

    public static IPromise<A, E> FirstToPromise<A, E>(
        this IObservable<A> observable,
        E ifStreamEmpty,
        Func<Exception, E> errorTransformer
    ) => First(observable, errorTransformer, first => first.Reject(ifStreamEmpty));

    /// <summary>
    /// Take(1) ends the stream right after its element, so atEnd runs after Resolve as well. By
    /// then the promise has settled, and Dispose or Reject does nothing to it; atEnd matters only
    /// when no element came. A stream of 7, 8 resolves with 7.
    /// </summary>
    private static IPromise<A, E> First<A, E>(
        IObservable<A> observable,
        Func<Exception, E> errorTransformer,
        Action<PromiseFacade<A, E>> atEnd
    ) =>
        Create.New<A, E>(first =>
            observable.Take(1).Subscribe(first.Resolve, error => first.TryReject(errorTransformer, error), () => atEnd(first))
        );

    /// <summary>
    /// Values come in the order in which the promises settle, not in that of the source, and one
    /// rejection ends the whole stream with an error.
    /// </summary>
    public static IObservable<B> SelectMany<A, B>(this IObservable<A> observable, Func<A, IPromise<B>> promise) =>
        Observable.SelectMany(observable, value => promise(value).ToObservable());

    /// <summary>
    /// The type arguments pick the plain overload above. Left to inference, the call would bind to
    /// this method and recurse.
    /// </summary>
    public static IObservable<B> SelectMany<A, B, E>(this IObservable<A> observable, Func<A, IPromise<B, E>> promise) =>
        SelectMany<A, B>(observable, promise);

    public static IObservable<B> SelectMany<A, B, E>(
        this IObservable<A> observable,
        Func<A, IPromise<B, E>> promise,
        Func<E, B> errorHandler
    ) => SelectMany<A, B>(observable, value => promise(value).Catch(errorHandler));

    /// <summary>When the stream has ended, goes on with the promise for its last element.</summary>
    public static IObservable<B> ContinueWith<A, B>(this IObservable<A> observable, Func<A, IPromise<B>> promise) =>
        SelectMany(observable.TakeLast(1), promise);

    /// <summary>
    /// Spells out the type arguments for the same reason as SelectMany. For a source of 1, 2, 3 the
    /// function is called with 3 alone; for an empty source it isn't called.
    /// </summary>
    public static IObservable<B> ContinueWith<A, B, E>(this IObservable<A> observable, Func<A, IPromise<B, E>> promise) =>
        ContinueWith<A, B>(observable, promise);

    public static IObservable<B> ContinueWith<A, B, E>(
        this IObservable<A> observable,
        Func<A, IPromise<B, E>> promise,
        Func<E, B> errorHandler
    ) => ContinueWith<A, B>(observable, value => promise(value).Catch(errorHandler));
}
