namespace Quillmoor.Scripts.Core.Observer;

/// <summary>Shows a model, and is told whenever that changed.</summary>
public interface IObserver<in T>
{
    void OnObjectChanged(T observable);
}

public interface IObservable<out T>
{
    void SetChanged();

    void AddObserver(IObserver<T> observer);

    void RemoveObserver(IObserver<T> observer);
}

public interface IObserver
{
    void OnObjectChanged(IObservable observable);
}

public interface IObservable
{
    void SetChanged();

    void AddObserver(IObserver observer);

    void RemoveObserver(IObserver observer);
}

/// <summary>A model that tells its views when it changed. It names its own type as T, as in
/// <c>class PlayerMoneyModel : Observable&lt;PlayerMoneyModel&gt;</c>, so that a view can tell several models apart.</summary>
public class Observable<T> : IObservable<T>
{
    private readonly Observers<IObserver<T>> _observers = new();

    private T Me => (T)(object)this;

    /// <summary>Tells all observers, in the order they came.</summary>
    public virtual void SetChanged() => _observers.Tell(Me, static (observer, me) => observer.OnObjectChanged(me));

    /// <summary>Shows it the present state at once. A second time does nothing.</summary>
    public virtual void AddObserver(IObserver<T> observer)
    {
        if (_observers.Add(observer))
            observer.OnObjectChanged(Me);
    }

    public virtual void RemoveObserver(IObserver<T> observer) => _observers.Remove(observer);

    public bool Contains(IObserver<T> observer) => _observers.Contains(observer);

    ~Observable() => _observers.Report(this, Log.Info);
}

/// <summary>The same for observers that need not know the model's type.</summary>
public class Observable : IObservable
{
    private readonly Observers<IObserver> _observers = new();

    public virtual void SetChanged() => _observers.Tell(this, static (observer, me) => observer.OnObjectChanged(me));

    public virtual void AddObserver(IObserver observer)
    {
        if (_observers.Add(observer))
            observer.OnObjectChanged(this);
    }

    public virtual void RemoveObserver(IObserver observer) => _observers.Remove(observer);

    ~Observable() => _observers.Report(this, Log.Error);
}
