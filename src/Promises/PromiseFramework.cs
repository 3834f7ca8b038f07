namespace Packages.Utility.Promises;

using System.Reactive.Disposables;
using System.Reactive.Linq;
using System.Reactive.Subjects;
using System.Reflection;

/// <summary>What the library does with exceptions: it makes reasons of them, and reports those that it can't.</summary>
public static class PromiseFramework
{
    private static readonly Subject<IUnhandledExceptionReport> _onUnhandledException = new();
    private static readonly Dictionary<Type, (object Given, Func<Exception, object?> Transform)> _errorTransformers = [];

    /// <summary>Faults in callbacks end here, and nowhere else: a program should listen.</summary>
    public static IObservable<IUnhandledExceptionReport> OnUnhandledException { get; } = _onUnhandledException.AsObservable();

    public static void ReportUnhandledException<A, E>(Exception exception) =>
        _onUnhandledException.OnNext(new UnhandledExceptionReport<A, E>(exception));

    /// <summary>Takes the place of an earlier one for that type of reason, until the handle is disposed.</summary>
    public static IDisposable RegisterErrorTransformer<E>(Func<Exception, E> errorTransformer)
    {
        _errorTransformers[typeof(E)] = (errorTransformer, exception => errorTransformer(exception));
        return Disposable.Create(() =>
        {
            if (_errorTransformers.TryGetValue(typeof(E), out var present) && ReferenceEquals(present.Given, errorTransformer))
                _errorTransformers.Remove(typeof(E));
        });
    }

    public static bool TryTransformError<A, E>(Exception exception, out E reason)
    {
        reason = default!;
        if (!_errorTransformers.TryGetValue(typeof(E), out var transformer))
            return false;
        if (ResolverExtensions.TryInvoke(e => (E)transformer.Transform(e)!, exception, out reason, out var failure))
            return true;
        ReportUnhandledException<A, E>(failure);
        return false;
    }

    /// <summary>Rejects with the reason that the exception stands for. If there is none, the promise never settles.</summary>
    public static void OnFailure<A, E>(PromiseFacade<A, E> facade, Exception exception)
    {
        if (!facade.IsPending)
            return;
        if (exception is E itself)
            facade.Reject(itself);
        else if (exception is PromiseException<E> carrier)
            facade.Reject(carrier.Reason);
        else if (TryTransformError<A, E>(exception, out var reason) || ReasonConstructorAttribute.TryCreate<A, E>(exception, out reason))
            facade.Reject(reason);
        else
        {
            facade.Dispose();
            ReportUnhandledException<A, E>(exception);
        }
    }
}

/// <summary>Marks the constructor that makes a reason of this type out of any exception.</summary>
[AttributeUsage(AttributeTargets.Constructor)]
public sealed class ReasonConstructorAttribute : Attribute
{
    public static bool TryCreate<A, E>(Exception exception, out E reason)
    {
        reason = default!;
        var constructors = typeof(E).GetConstructors(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic);
        if (constructors.FirstOrDefault(HasReasonAttribute) is not { } marked)
            return false;
        if (ResolverExtensions.TryInvoke(() => (E)marked.Invoke([exception]), out reason, out var failure))
            return true;
        PromiseFramework.ReportUnhandledException<A, E>(failure.GetBaseException());
        return false;
    }

    private static bool HasReasonAttribute(ConstructorInfo constructor) => constructor.IsDefined(typeof(ReasonConstructorAttribute));
}

public interface IUnhandledExceptionReport
{
    Exception Exception { get; }
    Type ValueType { get; }
    Type ReasonType { get; }
}

public sealed class UnhandledExceptionReport<A, E>(Exception exception) : IUnhandledExceptionReport
{
    public Exception Exception { get; } = exception;
    public Type ValueType => typeof(A);
    public Type ReasonType => typeof(E);

    public override string ToString() => $"Unhandled Exception for IPromise<{ValueType.Name}, {ReasonType.Name}>: {Exception}";
}
