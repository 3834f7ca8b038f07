/*
 * Adds shortcuts to promises, each written as a short call of Then, ThenSelect or
 * ThenContinueWith. Those built on Then, such as Handle, Finally and ThenIfTrue, listen and return
 * the same promise, so a rejection stays visible to whoever comes next. Those built on the other
 * two return a promise with an outcome of its own, which is how Catch, Where and WaitFor can
 * change the result. Most come in three shapes: without a value, with a value, and with a value
 * and a typed reason.
 */
namespace Packages.Utility.Promises;

using System.Reactive;

/// <summary>Everyday shortcuts over <see cref="ThenExtensions"/>: recovery, conditions, conversions.</summary>
public static partial class MiscExtensions
{
    /// <summary>
    /// Listens to the rejection without recovering from it: the promise returned is the same and is
    /// still rejected. Use Catch to go on as if resolved.
    /// </summary>
    public static IPromise Handle(this IPromise promise, Action<Exception> onReject) => promise.Then(Do.Nothing, onReject);

    public static IPromise<A> Handle<A>(this IPromise<A> promise, Action<Exception> onReject) => promise.Then(Do.Nothing<A>, onReject);

    public static IPromise<A, E> Handle<A, E>(this IPromise<A, E> promise, Action<E> onReject) => promise.Then(Do.Nothing<A>, onReject);

    /// <summary>
    /// Resolves either way and drops the reason.
    /// </summary>
    public static IPromise Catch(this IPromise promise) => promise.ThenSelect(Return.Null, Return.Null);

    /// <summary>
    /// Turns either outcome into a value, so the result resolves after a rejection too and the
    /// reason can be read from it. CatchAll relies on this.
    /// </summary>
    public static IPromise<IPromiseOutcome<A, Exception>> Catch<A>(this IPromise<A> promise) =>
        promise.ThenSelect(ValueOutcome<A, Exception>.Create, ReasonOutcome<A, Exception>.Create);

    public static IPromise<IPromiseOutcome<A, E>, E> Catch<A, E>(this IPromise<A, E> promise) =>
        promise.ThenSelect(ValueOutcome<A, E>.Create, ReasonOutcome<A, E>.Create);

    /// <summary>
    /// A value goes through unchanged; a reason is replaced by what the catcher makes of it.
    /// </summary>
    public static IPromise<A> Catch<A>(this IPromise<A> promise, Func<Exception, A> catcher) => promise.ThenSelect(Return.Self, catcher);

    public static IPromise<A, E> Catch<A, E>(this IPromise<A, E> promise, Func<E, A> catcher) => promise.ThenSelect(Return.Self, catcher);

    /// <summary>
    /// The catcher answers with a promise, so the recovery may take time and may itself reject.
    /// </summary>
    public static IPromise TryToCatch(this IPromise promise, Func<Exception, IPromise> catcher) =>
        promise.ThenContinueWith(() => Promise.Resolve(), catcher);

    public static IPromise<A> TryToCatch<A>(this IPromise<A> promise, Func<Exception, IPromise<A>> catcher) =>
        promise.ThenContinueWith(Promise.Resolve<A>, catcher);

    /// <summary>
    /// The catcher also changes the type of reason, from Exception to E; a value is wrapped anew to
    /// fit.
    /// </summary>
    public static IPromise<A, E> TryToCatch<A, E>(this IPromise<A> promise, Func<Exception, IPromise<A, E>> catcher) =>
        promise.ThenContinueWith(Promise.Resolve<A, E>, catcher);

    public static IPromise<A, E> TryToCatch<A, E>(this IPromise<A, E> promise, Func<E, IPromise<A, E>> catcher) =>
        promise.ThenContinueWith<A, E, A, E>(Promise.Resolve<A, E>, catcher);

    /// <summary>
    /// The reverse: a typed reason goes into the catcher, and what comes out can fail with an
    /// Exception.
    /// </summary>
    public static IPromise<A> TryToCatch<A, E>(this IPromise<A, E> promise, Func<E, IPromise<A>> catcher) =>
        promise.ThenContinueWith(Promise.Resolve<A>, catcher);

    /// <summary>
    /// Blind drops the reason, so that one action serves both outcomes. The promise keeps its own
    /// outcome.
    /// </summary>
    public static IPromise Finally(this IPromise promise, Action onSettled) => promise.Then(onSettled, onSettled.Blind);

    public static IPromise<A> Finally<A>(this IPromise<A> promise, Action onSettled) =>
        promise.Then((A _) => onSettled(), _ => onSettled());

    public static IPromise<A, E> Finally<A, E>(this IPromise<A, E> promise, Action onSettled) =>
        promise.Then((A _) => onSettled(), (E _) => onSettled());

    /// <summary>
    /// Unlike Finally, it replaces the outcome: after a rejection too, the result is what onSettled
    /// returns, and the reason is lost.
    /// </summary>
    public static IPromise<A> FinallySelect<A>(this IPromise promise, Func<A> onSettled) => promise.ThenSelect(onSettled, onSettled.Blind);

    /// <summary>
    /// The outcome is that of the promise from onSettled, whichever way the first one settled. The
    /// OnMainThread without a value uses it and so resolves after a rejection.
    /// </summary>
    public static IPromise FinallyContinueWith(this IPromise promise, Func<IPromise> onSettled) =>
        promise.ThenContinueWith(onSettled, onSettled.Blind);

    public static IPromise<A> FinallyContinueWith<A>(this IPromise promise, Func<IPromise<A>> onSettled) =>
        promise.ThenContinueWith<A>(onSettled, onSettled.Blind);

    public static IPromise<A, E> FinallyContinueWith<A, E>(this IPromise promise, Func<IPromise<A, E>> onSettled) =>
        promise.ThenContinueWith<A, E>(onSettled, onSettled.Blind);

    /// <summary>
    /// Passes over a rejection without handling it; the returned promise still carries it.
    /// </summary>
    public static IPromise<bool> ThenIfTrue(this IPromise<bool> promise, Action ifTrue) => promise.ThenIfTrue(ifTrue, Do.Nothing);

    public static IPromise<bool> ThenIfTrue(this IPromise<bool> promise, Action ifTrue, Action<Exception> onReject) =>
        promise.Then(value => (value ? ifTrue : Do.Nothing)(), onReject);

    public static IPromise<bool> ThenIfFalse(this IPromise<bool> promise, Action ifFalse) => promise.ThenIfFalse(ifFalse, Do.Nothing);

    /// <summary>
    /// The branches are swapped against ThenIfTrue: true does nothing, false runs the action.
    /// </summary>
    public static IPromise<bool> ThenIfFalse(this IPromise<bool> promise, Action ifFalse, Action<Exception> onReject) =>
        promise.Then(value => (value ? Do.Nothing : ifFalse)(), onReject);

    /// <summary>
    /// The condition is looked at when the promise resolves, and just the chosen function is
    /// called, so the work of the other is not begun.
    /// </summary>
    public static IPromise ThenConditionally(this IPromise<bool> promise, Func<IPromise> ifTrue, Func<IPromise> ifFalse) =>
        promise.ThenContinueWith(Either(ifTrue, ifFalse));

    public static IPromise ThenConditionally(
        this IPromise<bool> promise,
        Func<IPromise> ifTrue,
        Func<IPromise> ifFalse,
        Func<Exception, IPromise> onReject
    ) => promise.ThenContinueWith(Either(ifTrue, ifFalse), onReject);

    public static IPromise<A> ThenConditionally<A>(this IPromise<bool> promise, Func<IPromise<A>> ifTrue, Func<IPromise<A>> ifFalse) =>
        promise.ThenContinueWith(Either(ifTrue, ifFalse));

    public static IPromise<A> ThenConditionally<A>(
        this IPromise<bool> promise,
        Func<IPromise<A>> ifTrue,
        Func<IPromise<A>> ifFalse,
        Func<Exception, IPromise<A>> onReject
    ) => promise.ThenContinueWith(Either(ifTrue, ifFalse), onReject);

    public static IPromise<A, E> ThenConditionally<A, E>(
        this IPromise<bool> promise,
        Func<IPromise<A, E>> ifTrue,
        Func<IPromise<A, E>> ifFalse
    ) => promise.ThenContinueWith(Either(ifTrue, ifFalse));

    public static IPromise<A, E> ThenConditionally<A, E>(
        this IPromise<bool> promise,
        Func<IPromise<A, E>> ifTrue,
        Func<IPromise<A, E>> ifFalse,
        Func<Exception, IPromise<A, E>> onReject
    ) => promise.ThenContinueWith(Either(ifTrue, ifFalse), onReject);

    /// <summary>
    /// Makes one function of a bool out of two without arguments, the shape that ThenContinueWith
    /// takes.
    /// </summary>
    private static Func<bool, R> Either<R>(Func<R> ifTrue, Func<R> ifFalse) => value => value ? ifTrue() : ifFalse();

    /// <summary>
    /// The caller makes the exception beforehand, whether or not it will be needed.
    /// </summary>
    public static IPromise<bool> ThenRejectIfFalse(this IPromise<bool> promise, Exception ifFalse) =>
        promise.ThenContinueWith(value => value ? Promise.Resolve(true) : Promise.Reject<bool>(ifFalse));

    /// <summary>
    /// The value is its own predicate, and the reason is the same whatever the value.
    /// </summary>
    public static IPromise<bool, E> ThenRejectIfFalse<E>(this IPromise<bool, E> promise, E ifFalse) =>
        promise.Where(Return.Self, _ => ifFalse);

    /// <summary>
    /// The predicate runs when the promise has resolved, so it judges the state of that moment and
    /// not of the call.
    /// </summary>
    public static IPromise Where(this IPromise promise, Func<bool> predicate) =>
        promise.ThenContinueWith(() => predicate() ? Promise.Resolve() : Promise.Reject(new WhereException()));

    public static IPromise<A> Where<A>(this IPromise<A> promise, Func<A, bool> predicate) =>
        promise.ThenContinueWith(value => predicate(value) ? Promise.Resolve(value) : Promise.Reject<A>(new WhereException(value)));

    /// <summary>
    /// The reason is made from the refused value, and just when it is refused: with a predicate of
    /// more than 5, a value of 3 rejects with ifFalse(3).
    /// </summary>
    public static IPromise<A, E> Where<A, E>(this IPromise<A, E> promise, Func<A, bool> predicate, Func<A, E> ifFalse) =>
        promise.ThenContinueWith(value => predicate(value) ? Promise.Resolve<A, E>(value) : Promise.Reject<A, E>(ifFalse(value)));

    public static IPromise WaitFor(this IPromise promise, Func<IPromise> onResolve) => promise.ThenContinueWith(onResolve);

    /// <summary>
    /// The second promise serves for its timing: the first value is kept in the closure and handed
    /// on once the second resolves.
    /// </summary>
    public static IPromise<A> WaitFor<A>(this IPromise<A> promise, Func<A, IPromise> onResolve) =>
        promise.ThenContinueWith(value => onResolve(value).ThenSelect<A>(() => value));

    /// <summary>
    /// Both promises share the reason type E, since the result has room for one. The value of type
    /// B is dropped.
    /// </summary>
    public static IPromise<A, E> WaitFor<A, E, B>(this IPromise<A, E> promise, Func<A, IPromise<B, E>> onResolve) =>
        promise.ThenContinueWith(value => onResolve(value).ThenSelect<B, A, E>(_ => value));

    /// <summary>
    /// A promise with a typed reason must also have a value type, so Unit stands in for the missing
    /// value.
    /// </summary>
    public static IPromise<Unit, E> ThenSelectError<E>(this IPromise promise, Func<Exception, E> errorTransformer) =>
        promise.ThenContinueWith(() => Promise.Resolve<Unit, E>(default), reason => Promise.Reject<Unit, E>(errorTransformer(reason)));

    /// <summary>
    /// The value is resolved anew, because the result is a promise of another type even where
    /// nothing failed.
    /// </summary>
    public static IPromise<A, E> ThenSelectError<A, E>(this IPromise<A> promise, Func<Exception, E> errorTransformer) =>
        promise.ThenContinueWith(value => Promise.Resolve<A, E>(value), reason => Promise.Reject<A, E>(errorTransformer(reason)));

    /// <summary>
    /// Changes one typed reason into another. Folded uses it to make one exception out of a
    /// collection.
    /// </summary>
    public static IPromise<A, E2> ThenSelectError<A, E1, E2>(this IPromise<A, E1> promise, Func<E1, E2> errorTransformer) =>
        promise.ThenContinueWith<A, E1, A, E2>(Promise.Resolve<A, E2>, reason => Promise.Reject<A, E2>(errorTransformer(reason)));

    /// <summary>
    /// A promise that is one of Unit already is returned itself, not a copy. Others get a new
    /// promise whose value is Unit.
    /// </summary>
    public static IPromise<Unit> ToUnitPromise(this IPromise promise) => promise as IPromise<Unit> ?? promise.ThenSelect<Unit>(Return.Unit);

    public static IPromise<Unit, E> ToUnitPromise<A, E>(this IPromise<A, E> promise) =>
        promise as IPromise<Unit, E> ?? promise.ThenSelect<A, Unit, E>(Return.Unit);

    /// <summary>A copy that can be given up without touching the promise itself.</summary>
    public static IDisposablePromise CreateDisposablePromise(this IPromise promise) =>
        Create.New(copy => promise.Then(copy.Resolve, copy.Reject));

    /// <summary>
    /// Passes either outcome on to the copy. Then offers no way to withdraw, so the promise still
    /// calls a copy that was disposed, which by then no longer settles.
    /// </summary>
    public static IDisposablePromise<A> CreateDisposablePromise<A>(this IPromise<A> promise) =>
        Create.New<A>(copy => promise.Then(copy.Resolve, copy.Reject));

    public static IDisposablePromise<A, E> CreateDisposablePromise<A, E>(this IPromise<A, E> promise) =>
        Create.New<A, E>(copy => promise.Then(copy.Resolve, copy.Reject));
}

/// <summary>
/// The reason given by the Where overloads that take no ifFalse.
/// </summary>
public sealed class WhereException : Exception
{
    public WhereException()
        : base("Did not meet criteria") { }

    /// <summary>
    /// Puts the value into the message as text: 3 gives "Value '3' did not meet criteria", and null
    /// leaves the quotes empty.
    /// </summary>
    public WhereException(object? value)
        : base($"Value '{value}' did not meet criteria") { }
}
