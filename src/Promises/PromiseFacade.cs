namespace Packages.Utility.Promises;

/// <summary>The one promise that changes: consumers ask it, and its producer settles it. For one thread at a time.</summary>
public class PromiseFacade<A, E> : PromiseBase<A, E>, IDisposablePromise<A, E>, IResolver<A, E>
{
    /// <summary>None until somebody asks, or it settles.</summary>
    private IPromise<A, E>? _state;

    public bool IsPending => _state is null or PendingPromise<A, E>;

    public override IPromise<A, E> Then(Action<A> onResolve, Action<E> onReject)
    {
        (_state ??= new PendingPromise<A, E>()).Then(onResolve, onReject);
        return this;
    }

    public void Resolve(A value) => End(new ResolvedPromise<A, E>(value))?.Resolve(value);

    public void Reject(E reason) => End(new RejectedPromise<A, E>(reason))?.Reject(reason);

    public void Dispose() => End(new DisposedPromise<A, E>());

    /// <summary>Gives those who wait. They are told afterwards, so that they meet a promise that has settled.</summary>
    private PendingPromise<A, E>? End(IPromise<A, E> last)
    {
        if (!IsPending)
            return null;
        var waiting = (PendingPromise<A, E>?)_state;
        _state = last;
        return waiting;
    }
}

public class PromiseFacade<A> : PromiseFacade<A, Exception>, IResolver<A>;

public class PromiseFacade : PromiseFacade<object?>, IResolver
{
    public void Resolve() => Resolve(null);
}

/// <summary>Makes a promise and hands it to its producer at once. What the producer throws becomes the reason.</summary>
public static class Create
{
    public static IDisposablePromise New(Action<IResolver> resolver) => Begin<PromiseFacade, object?, Exception>(resolver);

    public static IDisposablePromise<A> New<A>(Action<IResolver<A>> resolver) => Begin<PromiseFacade<A>, A, Exception>(resolver);

    public static IDisposablePromise<A, E> New<A, E>(Action<PromiseFacade<A, E>> resolver) => Begin<PromiseFacade<A, E>, A, E>(resolver);

    private static TFacade Begin<TFacade, A, E>(Action<TFacade> resolver)
        where TFacade : PromiseFacade<A, E>, new()
    {
        var facade = new TFacade();
        try
        {
            resolver(facade);
        }
        catch (Exception e)
        {
            PromiseFramework.OnFailure(facade, e);
        }
        return facade;
    }
}
