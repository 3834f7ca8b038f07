/*
 * Gives a promise one class for each state: waiting, resolved, rejected and disposed.
 * PromiseFacade holds one of them, swaps the pending one for a final one when it settles, and only
 * then calls Resolve or Reject on the one it took out. A final state doesn't change, so it can
 * also be handed out by itself, as Promise.Resolve does. Callbacks run through Tell, on the stack
 * of whoever settles the promise or asks it.
 */
namespace Packages.Utility.Promises;

/// <summary>Answers the two plainer forms of <c>Then</c> with the typed one.</summary>
public abstract class PromiseBase<A, E> : IPromise<A, E>
{
    /// <summary>
    /// The only form that a state has to implement; the explicit ones below wrap their callbacks
    /// and come here.
    /// </summary>
    public abstract IPromise<A, E> Then(Action<A> onResolve, Action<E> onReject);

    IPromise<A> IPromise<A>.Then(Action<A> onResolve, Action<Exception> onReject) =>
        Then(onResolve, reason => onReject.InvokeFromReason(reason));

    IPromise IPromise.Then(Action onResolve, Action<Exception> onReject) =>
        Then(value => onResolve.Blind(value), reason => onReject.InvokeFromReason(reason));

    /// <summary>A callback that fails disturbs neither the promise nor its caller.</summary>
    private protected static void Tell<T>(Action<T> callback, T outcome)
    {
        // One failing callback must not stop the loops in PendingPromise: with three callbacks and
        // a fault in the second, the third is still told.
        try
        {
            callback(outcome);
        }
        catch (Exception e)
        {
            PromiseFramework.ReportUnhandledException<A, E>(e);
        }
    }
}

/// <summary>Keeps the callbacks until there is an outcome.</summary>
public sealed class PendingPromise<A, E> : PromiseBase<A, E>
{
    private readonly List<Action<A>> _onResolves = new(1);
    private readonly List<Action<E>> _onRejects = new(1);

    public override IPromise<A, E> Then(Action<A> onResolve, Action<E> onReject)
    {
        _onResolves.Add(onResolve);
        _onRejects.Add(onReject);
        return this;
    }

    /// <summary>
    /// Relies on the facade to make one call at most, to this or to Reject. A callback that asks
    /// the facade again meets the new state; if it were added to this list instead, the loop would
    /// throw because the list had changed.
    /// </summary>
    public void Resolve(A value)
    {
        foreach (var callback in _onResolves)
            Tell(callback, value);
    }

    public void Reject(E reason)
    {
        foreach (var callback in _onRejects)
            Tell(callback, reason);
    }
}

public sealed class ResolvedPromise<A, E>(A value) : PromiseBase<A, E>
{
    private readonly A _value = value;

    public override IPromise<A, E> Then(Action<A> onResolve, Action<E> onReject)
    {
        Tell(onResolve, _value);
        return this;
    }
}

public sealed class RejectedPromise<A, E>(E reason) : PromiseBase<A, E>
{
    private readonly E _reason = reason;

    public override IPromise<A, E> Then(Action<A> onResolve, Action<E> onReject)
    {
        Tell(onReject, _reason);
        return this;
    }
}

/// <summary>Never settles.</summary>
public sealed class DisposedPromise<A, E> : PromiseBase<A, E>
{
    public override IPromise<A, E> Then(Action<A> onResolve, Action<E> onReject) => this;
}
