namespace Framework.DataPlatform;

using System.Reactive.Subjects;

/// <summary>A value that tells who subscribes what it is, and then each change.</summary>
public interface IReactiveValue<out T> : IObservable<T>
{
    T Value { get; }
}

public sealed class ReactiveValue<T>(T first) : IReactiveValue<T>
{
    private readonly BehaviorSubject<T> _subject = new(first);

    public T Value
    {
        get => _subject.Value;
        set
        {
            if (!EqualityComparer<T>.Default.Equals(value, _subject.Value))
                _subject.OnNext(value);
        }
    }

    public IDisposable Subscribe(IObserver<T> observer) => _subject.Subscribe(observer);
}

internal static class ReactiveValueExtensions
{
    /// <summary>Is true while both are, until the result is disposed.</summary>
    public static IDisposable FollowBoth(this ReactiveValue<bool> both, IObservable<bool> one, IObservable<bool> other) =>
        one.CombineLatest(other, (a, b) => a && b).Subscribe(value => both.Value = value);
}
