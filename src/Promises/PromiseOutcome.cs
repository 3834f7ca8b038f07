namespace Packages.Utility.Promises;

/// <summary>How a promise has settled, as a plain value.</summary>
public interface IPromiseOutcome<A, E>
{
    /// <summary>True with the value, false with the reason.</summary>
    bool Get(out A value, out E reason);
}

public sealed class ValueOutcome<A, E>(A value) : IPromiseOutcome<A, E>
{
    private readonly A _value = value;

    public static IPromiseOutcome<A, E> Create(A value) => new ValueOutcome<A, E>(value);

    public bool Get(out A value, out E reason)
    {
        (value, reason) = (_value, default!);
        return true;
    }

    public override string ToString() => $"{{status: \"fulfilled\", value: {_value}}}";
}

public sealed class ReasonOutcome<A, E>(E reason) : IPromiseOutcome<A, E>
{
    private readonly E _reason = reason;

    public static IPromiseOutcome<A, E> Create(E reason) => new ReasonOutcome<A, E>(reason);

    public bool Get(out A value, out E reason)
    {
        (value, reason) = (default!, _reason);
        return false;
    }

    public override string ToString() => $"{{status: \"rejected\", reason: {_reason}}}";
}

public static class PromiseOutcomeExtensions
{
    public static IEnumerable<A> Values<A, E>(this IEnumerable<IPromiseOutcome<A, E>> statuses)
    {
        foreach (var status in statuses)
            if (status.Get(out var value, out _))
                yield return value;
    }

    public static IEnumerable<E> Reasons<A, E>(this IEnumerable<IPromiseOutcome<A, E>> statuses)
    {
        foreach (var status in statuses)
            if (!status.Get(out _, out var reason))
                yield return reason;
    }

    public static IPromise<A, E> ToPromise<A, E>(this IPromiseOutcome<A, E> outcome) =>
        outcome.Get(out var value, out var reason) ? Promise.Resolve<A, E>(value) : Promise.Reject<A, E>(reason);

    public static IPromise<A> ToPromise<A>(this IPromiseOutcome<A, Exception> outcome) => outcome.ToPromise<A, Exception>();
}
