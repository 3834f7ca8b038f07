namespace Quillmoor.Scripts.GameSaves;

using Quillmoor.Scripts.Core.Observer;

/// <summary>A model with one record that also tells its views when it changed.</summary>
public abstract class AObservableSavable<TSelf, T> : ASavable<T>, IObservable<TSelf>
    where T : new()
{
    private readonly Observers<IObserver<TSelf>> _observers = new();

    private TSelf Me => (TSelf)(object)this;

    public void SetChanged() => _observers.Tell(Me, static (observer, me) => observer.OnObjectChanged(me));

    /// <summary>Shows it the present state at once.</summary>
    public void AddObserver(IObserver<TSelf> observer)
    {
        if (_observers.Add(observer))
            observer.OnObjectChanged(Me);
    }

    public void RemoveObserver(IObserver<TSelf> observer) => _observers.Remove(observer);

    public bool Contains(IObserver<TSelf> observer) => _observers.Contains(observer);
}
