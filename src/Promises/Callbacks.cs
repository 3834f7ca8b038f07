/*
 * Supplies small functions to be passed by name where a promise wants a callback, so that chains
 * need no lambdas for doing nothing, returning null or ignoring an argument.
 */
namespace Packages.Utility.Promises;

/// <summary>Ready-made functions.</summary>
public static class Return
{
    public static T Self<T>(T value) => value;

    public static T ItSelf<T>(T value) => value;

    public static bool True<T>(T _) => true;

    public static bool False<T>(T _) => false;

    public static object? Null() => null;

    public static object? Null<T>(T _) => null;

    public static System.Reactive.Unit Unit() => default;

    public static System.Reactive.Unit Unit<T>(T _) => default;
}

/// <summary>Ready-made callbacks.</summary>
public static class Do
{
    public static void Nothing() { }

    public static void Nothing<T>(T _) { }

    public static void Throw(Exception exception) => throw exception;

    /// <summary>
    /// The return type lets it stand where a callback must yield a value.
    /// </summary>
    public static T Throw<T>(Exception exception) => throw exception;
}

/// <summary>Lets a callback of one shape serve as another.</summary>
public static class InvokeExtensions
{
    public static void Blind<T>(this Action action, T _) => action();

    public static R Blind<T, R>(this Func<R> func, T _) => func();

    /// <summary>
    /// An exception goes through as it is; any other reason, null included, is wrapped, so 404
    /// arrives as a PromiseException whose Reason is 404.
    /// </summary>
    public static void InvokeFromReason<E>(this Action<Exception> callback, E reason) =>
        callback(reason as Exception ?? new PromiseException<E>(reason));
}
