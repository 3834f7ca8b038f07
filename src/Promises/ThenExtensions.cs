/*
 * Derives a promise, called next, by subscribing to the source inside the producer given to
 * Create.New, so the subscription exists before the method returns. The source's callbacks settle
 * next through TryResolve or TryContinue, which also catch what the given functions throw. How a
 * reason passes on depends on the types: unchanged between equal ones, through the plain Then from
 * typed to plain, and through PromiseFramework.OnFailure from plain to typed. The Then forms
 * differ: they make no promise and return what the source's own Then gives.
 */
namespace Packages.Utility.Promises;

/// <summary>Derives one promise from another: <c>ThenSelect</c> maps its value, <c>ThenContinueWith</c> follows the promise that
/// a callback gives. With a second callback a rejection is caught; without, the reason passes on, as an exception or typed.</summary>
public static class ThenExtensions
{
    public static IPromise Then(this IPromise promise, Action onResolve) => promise.Then(onResolve, Do.Nothing);

    /// <summary>
    /// For side effects. The facade and the state classes return themselves from Then, so
    /// p.Then(f).Then(g) gives f and g the same value, and a fault in f is reported without
    /// rejecting anything.
    /// </summary>
    public static IPromise<A> Then<A>(this IPromise<A> promise, Action<A> onResolve) => promise.Then(onResolve, Do.Nothing);

    /// <summary>
    /// The type argument makes this the Then for an Action&lt;E&gt;, not the one for an
    /// Action&lt;Exception&gt;.
    /// </summary>
    public static IPromise<A, E> Then<A, E>(this IPromise<A, E> promise, Action<A> onResolve) => promise.Then(onResolve, Do.Nothing<E>);

    /// <summary>
    /// Takes a finished value and not a callback, so the caller has computed it even if the source
    /// rejects and it isn't needed.
    /// </summary>
    public static IPromise<B> ThenSelect<B>(this IPromise promise, B onResolve) => promise.ThenSelect<B>(() => onResolve);

    public static IPromise<B, E> ThenSelect<A, B, E>(this IPromise<A, E> promise, B onResolve) =>
        promise.ThenSelect<A, B, E>(_ => onResolve);

    public static IPromise<B> ThenSelect<B>(this IPromise promise, Func<B> onResolve) =>
        Create.New<B>(next => promise.Then(() => next.TryResolve(onResolve), next.Reject));

    /// <summary>
    /// With value =&gt; 12 / value on integers, a source that gives 4 resolves next with 3, and one
    /// that gives 0 rejects it with the DivideByZeroException.
    /// </summary>
    public static IPromise<B> ThenSelect<A, B>(this IPromise<A> promise, Func<A, B> onResolve) =>
        Create.New<B>(next => promise.Then(value => next.TryResolve(onResolve, value), next.Reject));

    /// <summary>
    /// A throw goes to OnFailure here, which disposes next if no E can be made of the exception;
    /// next then stays unsettled.
    /// </summary>
    public static IPromise<B, E> ThenSelect<A, B, E>(this IPromise<A, E> promise, Func<A, B> onResolve) =>
        Create.New<B, E>(next => promise.Then(value => next.TryResolve(onResolve, value), next.Reject));

    /// <summary>
    /// Both callbacks belong to the source, so onReject doesn't see what onResolve throws; that
    /// rejects next. When onReject answers a rejection with a value, next resolves.
    /// </summary>
    public static IPromise<B> ThenSelect<B>(this IPromise promise, Func<B> onResolve, Func<Exception, B> onReject) =>
        Create.New<B>(next => promise.Then(() => next.TryResolve(onResolve), reason => next.TryResolve(onReject, reason)));

    public static IPromise<B> ThenSelect<A, B>(this IPromise<A> promise, Func<A, B> onResolve, Func<Exception, B> onReject) =>
        Create.New<B>(next => promise.Then(value => next.TryResolve(onResolve, value), reason => next.TryResolve(onReject, reason)));

    /// <summary>
    /// The declared type of reason selects the Then for an Action&lt;E&gt;; a typed promise can
    /// also be asked with an Action&lt;Exception&gt;.
    /// </summary>
    public static IPromise<B, E> ThenSelect<A, B, E>(this IPromise<A, E> promise, Func<A, B> onResolve, Func<E, B> onReject) =>
        Create.New<B, E>(next => promise.Then(value => next.TryResolve(onResolve, value), (E reason) => next.TryResolve(onReject, reason)));

    /// <summary>
    /// The second promise isn't made until the first has resolved, and isn't made at all if the
    /// first rejects. That is what keeps two pieces of work in order.
    /// </summary>
    public static IPromise ThenContinueWith(this IPromise promise, Func<IPromise> onResolve) =>
        Create.New(next => promise.Then(() => next.TryContinue(onResolve), next.Reject));

    public static IPromise ThenContinueWith<A>(this IPromise<A> promise, Func<A, IPromise> onResolve) =>
        Create.New(next => promise.Then(value => next.TryContinue(onResolve, value), next.Reject));

    /// <summary>
    /// The cast picks the plain Then, whose callback gets the reason as an Exception. That is what
    /// next.Reject takes here; an E would not fit.
    /// </summary>
    public static IPromise ThenContinueWith<A, E>(this IPromise<A, E> promise, Func<A, IPromise> onResolve) =>
        Create.New(next => ((IPromise<A>)promise).Then(value => next.TryContinue(onResolve, value), next.Reject));

    public static IPromise<B> ThenContinueWith<B>(this IPromise promise, Func<IPromise<B>> onResolve) =>
        Create.New<B>(next => promise.Then(() => next.TryContinue(onResolve), next.Reject));

    /// <summary>
    /// Settles with the inner promise and not with the source. If the source gives 5 and the
    /// callback returns a promise that resolves with "five" later, next stays pending until then.
    /// </summary>
    public static IPromise<B> ThenContinueWith<A, B>(this IPromise<A> promise, Func<A, IPromise<B>> onResolve) =>
        Create.New<B>(next => promise.Then(value => next.TryContinue(onResolve, value), next.Reject));

    /// <summary>
    /// Cast for the same reason as in the form without a value: the result has Exception reasons,
    /// so E ends at this point of the chain.
    /// </summary>
    public static IPromise<B> ThenContinueWith<A, B, E>(this IPromise<A, E> promise, Func<A, IPromise<B>> onResolve) =>
        Create.New<B>(next => ((IPromise<A>)promise).Then(value => next.TryContinue(onResolve, value), next.Reject));

    /// <summary>
    /// Plain source, typed result: an Exception has to become an E. One that is an E is used
    /// itself, and a PromiseException&lt;E&gt; gives up its Reason. Others need a registered
    /// transformer or a marked constructor; if neither yields a reason, next is disposed and the
    /// exception reported.
    /// </summary>
    public static IPromise<B, E> ThenContinueWith<B, E>(this IPromise promise, Func<IPromise<B, E>> onResolve) =>
        Create.New<B, E>(next => promise.Then(() => next.TryContinue(onResolve), reason => PromiseFramework.OnFailure(next, reason)));

    /// <summary>
    /// The source's rejection needs the search for an E. A rejection of the promise from onResolve
    /// is typed already and goes to next as it is.
    /// </summary>
    public static IPromise<B, E> ThenContinueWith<A, B, E>(this IPromise<A> promise, Func<A, IPromise<B, E>> onResolve) =>
        Create.New<B, E>(next =>
            promise.Then(value => next.TryContinue(onResolve, value), reason => PromiseFramework.OnFailure(next, reason))
        );

    /// <summary>
    /// Both sides have the same reason type, so next.Reject takes the source's reason without
    /// conversion.
    /// </summary>
    public static IPromise<B, E> ThenContinueWith<A, B, E>(this IPromise<A, E> promise, Func<A, IPromise<B, E>> onResolve) =>
        Create.New<B, E>(next => promise.Then(value => next.TryContinue(onResolve, value), next.Reject));

    /// <summary>
    /// A rejected source isn't the end: next follows the promise from onReject and resolves if that
    /// one does.
    /// </summary>
    public static IPromise ThenContinueWith(this IPromise promise, Func<IPromise> onResolve, Func<Exception, IPromise> onReject) =>
        Create.New(next => promise.Then(() => next.TryContinue(onResolve), reason => next.TryContinue(onReject, reason)));

    public static IPromise<B> ThenContinueWith<B>(
        this IPromise promise,
        Func<IPromise<B>> onResolve,
        Func<Exception, IPromise<B>> onReject
    ) => Create.New<B>(next => promise.Then(() => next.TryContinue(onResolve), reason => next.TryContinue(onReject, reason)));

    /// <summary>
    /// The source's exception goes to onReject as it is, so OnFailure comes in only when a callback
    /// throws or returns null.
    /// </summary>
    public static IPromise<B, E> ThenContinueWith<B, E>(
        this IPromise promise,
        Func<IPromise<B, E>> onResolve,
        Func<Exception, IPromise<B, E>> onReject
    ) => Create.New<B, E>(next => promise.Then(() => next.TryContinue(onResolve), reason => next.TryContinue(onReject, reason)));

    public static IPromise ThenContinueWith<A>(this IPromise<A> promise, Func<A, IPromise> onResolve, Func<Exception, IPromise> onReject) =>
        Create.New(next => promise.Then(value => next.TryContinue(onResolve, value), reason => next.TryContinue(onReject, reason)));

    /// <summary>
    /// A rejection of the promise that onResolve returns goes to next and isn't handed to onReject,
    /// which answers for the source alone.
    /// </summary>
    public static IPromise<B> ThenContinueWith<A, B>(
        this IPromise<A> promise,
        Func<A, IPromise<B>> onResolve,
        Func<Exception, IPromise<B>> onReject
    ) => Create.New<B>(next => promise.Then(value => next.TryContinue(onResolve, value), reason => next.TryContinue(onReject, reason)));

    public static IPromise<B, E> ThenContinueWith<A, B, E>(
        this IPromise<A> promise,
        Func<A, IPromise<B, E>> onResolve,
        Func<Exception, IPromise<B, E>> onReject
    ) => Create.New<B, E>(next => promise.Then(value => next.TryContinue(onResolve, value), reason => next.TryContinue(onReject, reason)));

    public static IPromise ThenContinueWith<A, E>(this IPromise<A, E> promise, Func<A, IPromise> onResolve, Func<E, IPromise> onReject) =>
        Create.New(next => promise.Then(value => next.TryContinue(onResolve, value), (E reason) => next.TryContinue(onReject, reason)));

    /// <summary>
    /// The typed reason is used up here: onReject gets it as an E, while next knows only Exception
    /// reasons.
    /// </summary>
    public static IPromise<B> ThenContinueWith<A, B, E>(
        this IPromise<A, E> promise,
        Func<A, IPromise<B>> onResolve,
        Func<E, IPromise<B>> onReject
    ) => Create.New<B>(next => promise.Then(value => next.TryContinue(onResolve, value), (E reason) => next.TryContinue(onReject, reason)));

    /// <summary>
    /// Lets the reason type change from AE to BE. No AE reaches next, because onReject has to
    /// answer it with a promise of its own: for an int reason of 404 it can return one rejected
    /// with the string "missing".
    /// </summary>
    public static IPromise<B, BE> ThenContinueWith<A, AE, B, BE>(
        this IPromise<A, AE> promise,
        Func<A, IPromise<B, BE>> onResolve,
        Func<AE, IPromise<B, BE>> onReject
    ) =>
        Create.New<B, BE>(next =>
            promise.Then(value => next.TryContinue(onResolve, value), (AE reason) => next.TryContinue(onReject, reason))
        );
}
