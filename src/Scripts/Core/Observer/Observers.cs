namespace Quillmoor.Scripts.Core.Observer;

using System.Runtime.ExceptionServices;

/// <summary>Who observes a model, in the order they came. Whoever is added or removed while all are being told
/// counts from the next time.</summary>
internal sealed class Observers<T>
    where T : class
{
    private T[] _all = []; // replaced, never changed

    public bool Contains(T observer) => Array.Exists(_all, o => ReferenceEquals(o, observer));

    /// <returns>False when it was there already.</returns>
    public bool Add(T observer)
    {
        if (Contains(observer))
            return false;
        _all = [.. _all, observer];
        return true;
    }

    public void Remove(T observer) => _all = Array.FindAll(_all, o => !ReferenceEquals(o, observer));

    /// <summary>One that fails does not keep the rest from being told; the caller gets its exception afterwards.</summary>
    public void Tell<TModel>(TModel model, Action<T, TModel> tell)
    {
        Exception? failure = null;
        foreach (var observer in _all)
        {
            try
            {
                tell(observer, model);
            }
            catch (Exception e)
            {
                if (failure == null)
                    failure = e;
                else
                    Log.Exception(e, observer);
            }
        }
        if (failure != null)
            ExceptionDispatchInfo.Throw(failure);
    }

    /// <summary>A model is gone, but views still hold on to it: they forgot to remove themselves.</summary>
    public void Report(object model, Action<string> write)
    {
        foreach (var observer in _all)
            write($"{observer.GetType().FullName} not unsubscribed from {model.GetType().FullName}");
    }
}
