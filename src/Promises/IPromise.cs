namespace Packages.Utility.Promises;

/// <summary>Settles at most once, and tells those who asked on the stack of whoever settles it; when it has settled
/// already, inside <c>Then</c>. Every <c>Then</c> returns the promise itself.</summary>
public interface IPromise
{
    IPromise Then(Action onResolve, Action<Exception> onReject);
}

/// <summary>A promise of a value.</summary>
public interface IPromise<out A> : IPromise
{
    IPromise<A> Then(Action<A> onResolve, Action<Exception> onReject);
}

/// <summary>A promise of a value that fails with a reason of any type.</summary>
public interface IPromise<out A, out E> : IPromise<A>
{
    IPromise<A, E> Then(Action<A> onResolve, Action<E> onReject);
}

/// <summary>Disposed while it is pending, it never settles and forgets who asked.</summary>
public interface IDisposablePromise : IPromise, IDisposable;

public interface IDisposablePromise<out A> : IDisposablePromise, IPromise<A>;

public interface IDisposablePromise<out A, out E> : IDisposablePromise<A>, IPromise<A, E>;

/// <summary>The producer's side of a promise. Only the first outcome counts.</summary>
public interface IResolver<in A, in E>
{
    void Resolve(A value);

    void Reject(E reason);

    bool IsPending { get; }
}

public interface IResolver<in A> : IResolver<A, Exception>;

public interface IResolver : IResolver<object?>
{
    void Resolve();
}

/// <summary>Carries a reason that is no exception to those who expect one.</summary>
public sealed class PromiseException<E>(E reason) : Exception($"Promise was rejected. reason:\n{reason}")
{
    public E Reason { get; } = reason;
}
