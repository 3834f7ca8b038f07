/*
 * Runs functions under a catch and settles a promise with what comes of it. TryInvoke is the base
 * that turns a throw into a return value; TryResolve, TryReject and TryContinue choose the next
 * step from that. On an IResolver or IResolver<A> the reason is an Exception, so a failure goes to
 * Reject as it is. On a PromiseFacade<A, E> it goes to PromiseFramework.OnFailure, which looks for
 * an E.
 */
namespace Packages.Utility.Promises;

using System.Diagnostics.CodeAnalysis;

/// <summary>Settles a promise with what a function gives, or with what it throws.</summary>
public static class ResolverExtensions
{
    /// <summary>
    /// The function travels as the argument of a static lambda, which spares a closure. The short
    /// forms below do the same.
    /// </summary>
    public static bool TryInvoke<R>(this Func<R> func, out R result, [NotNullWhen(false)] out Exception? exception) =>
        TryInvoke(static f => f(), func, out result, out exception);

    /// <summary>
    /// Success is judged by the exception and not by the result, so a function that returns null
    /// has succeeded. Only the call of func is inside the try, not what the caller does with the
    /// result.
    /// </summary>
    public static bool TryInvoke<T, R>(this Func<T, R> func, T value, out R result, [NotNullWhen(false)] out Exception? exception)
    {
        try
        {
            (result, exception) = (func(value), null);
        }
        catch (Exception e)
        {
            (result, exception) = (default!, e);
        }
        return exception == null;
    }

    public static void TryResolve<A>(this IResolver<A> resolver, Func<A> onResolve) => resolver.TryResolve(static f => f(), onResolve);

    public static void TryResolve<T, A>(this IResolver<A> resolver, Func<T, A> onResolve, T value)
    {
        if (onResolve.TryInvoke(value, out var result, out var failure))
            resolver.Resolve(result);
        else
            resolver.Reject(failure);
    }

    /// <summary>
    /// Takes the facade and not IResolver&lt;A, E&gt;, since OnFailure needs IsPending and Dispose
    /// as well. If E is an enum without a registered transformer and the function throws an
    /// InvalidOperationException, no reason can be made: the promise is disposed and the exception
    /// reported.
    /// </summary>
    public static void TryResolve<T, A, E>(this PromiseFacade<A, E> resolver, Func<T, A> onResolve, T value)
    {
        if (onResolve.TryInvoke(value, out var result, out var failure))
            resolver.Resolve(result);
        else
            PromiseFramework.OnFailure(resolver, failure);
    }

    /// <summary>
    /// If the handler throws, OnFailure gets that new exception and not the one passed in.
    /// </summary>
    public static void TryReject<A, E>(this PromiseFacade<A, E> resolver, Func<Exception, E> onReject, Exception exception)
    {
        if (onReject.TryInvoke(exception, out var reason, out var failure))
            resolver.Reject(reason);
        else
            PromiseFramework.OnFailure(resolver, failure);
    }

    public static void TryContinue(this IResolver resolver, Func<IPromise> continuation) =>
        resolver.TryContinue(static f => f(), continuation);

    public static void TryContinue<A>(this IResolver<A> resolver, Func<IPromise<A>> continuation) =>
        resolver.TryContinue(static f => f(), continuation);

    public static void TryContinue<A, E>(this PromiseFacade<A, E> resolver, Func<IPromise<A, E>> continuation) =>
        resolver.TryContinue(static f => f(), continuation);

    /// <summary>
    /// The resolver stays pending until the promise from the continuation settles, and then takes
    /// over its outcome.
    /// </summary>
    public static void TryContinue<T>(this IResolver resolver, Func<T, IPromise> continuation, T value)
    {
        // Two ways lead to the else: a throw, with failure set, and a null promise, with failure
        // null. The second gets its exception from NoPromise, so that the resolver doesn't wait
        // for ever.
        if (continuation.TryInvoke(value, out var next, out var failure) && next != null)
            next.Then(resolver.Resolve, resolver.Reject);
        else
            resolver.Reject(failure ?? NoPromise(""));
    }

    public static void TryContinue<T, A>(this IResolver<A> resolver, Func<T, IPromise<A>> continuation, T value)
    {
        if (continuation.TryInvoke(value, out var next, out var failure) && next != null)
            next.Then(resolver.Resolve, resolver.Reject);
        else
            resolver.Reject(failure ?? NoPromise($"<{typeof(A).Name}>"));
    }

    /// <summary>
    /// A reason of the next promise is an E already and passes on unchanged; only a throw or a null
    /// promise needs OnFailure.
    /// </summary>
    public static void TryContinue<T, A, E>(this PromiseFacade<A, E> resolver, Func<T, IPromise<A, E>> continuation, T value)
    {
        if (continuation.TryInvoke(value, out var next, out var failure) && next != null)
            next.Then(resolver.Resolve, resolver.Reject);
        else
            PromiseFramework.OnFailure(resolver, failure ?? NoPromise($"<{typeof(A).Name}, {typeof(E).Name}>"));
    }

    /// <summary>
    /// For an A of int the text names IPromise&lt;Int32&gt;. The exception is made here but not
    /// thrown, so it carries no stack trace.
    /// </summary>
    private static NullReferenceException NoPromise(string types) => new($"A Continuation of IPromise{types} returned null");
}
