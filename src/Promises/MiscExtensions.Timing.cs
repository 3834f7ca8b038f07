namespace Packages.Utility.Promises;

using System.Reactive.Concurrency;

public static partial class MiscExtensions
{
    /// <summary>Rejects when the time is over first. Neither side is cancelled.</summary>
    public static IPromise Timeout(this IPromise promise, TimeSpan timeout, IScheduler? scheduler = null) =>
        Promise.Race(promise, Promise.Timer(timeout, scheduler).ThenContinueWith(() => Promise.Reject(new TimeoutException())));

    public static IPromise<A> Timeout<A>(this IPromise<A> promise, TimeSpan timeout, IScheduler? scheduler = null) =>
        Promise.Race(promise, Promise.Timer(timeout, scheduler).ThenContinueWith(() => Promise.Reject<A>(new TimeoutException())));

    public static IPromise<A, E> Timeout<A, E>(this IPromise<A, E> promise, TimeSpan timeout, E reason, IScheduler? scheduler = null) =>
        Promise.Race(promise, Promise.Timer(timeout, scheduler).ThenContinueWith(() => Promise.Reject<A, E>(reason)));

    /// <summary>Resolves in the frame after the promise has settled, also after a rejection.</summary>
    public static IPromise OnMainThread(this IPromise promise) =>
        promise.FinallyContinueWith(() => InNewFrame(Promise.Resolve<object?, Exception>(null)));

    /// <summary>The same outcome, in the frame after it.</summary>
    public static IPromise<A> OnMainThread<A>(this IPromise<A> promise) =>
        promise.ThenContinueWith(
            value => InNewFrame(Promise.Resolve<A, Exception>(value)),
            reason => InNewFrame(Promise.Reject<A, Exception>(reason))
        );

    public static IPromise<A, E> OnMainThread<A, E>(this IPromise<A, E> promise) =>
        promise.ThenContinueWith<A, E, A, E>(
            value => InNewFrame(Promise.Resolve<A, E>(value)),
            reason => InNewFrame(Promise.Reject<A, E>(reason))
        );

    private static IPromise<A, E> InNewFrame<A, E>(IPromise<A, E> settled) => new Later<A, E>(settled);

    /// <summary>Posts only once its listener is there. A frame asked for earlier could come first, and the listener would be
    /// called on the thread that it wanted to leave.</summary>
    private sealed class Later<A, E>(IPromise<A, E> settled) : PromiseBase<A, E>
    {
        public override IPromise<A, E> Then(Action<A> onResolve, Action<E> onReject)
        {
            MainThread.Post(() => settled.Then(onResolve, onReject));
            return this;
        }
    }
}
