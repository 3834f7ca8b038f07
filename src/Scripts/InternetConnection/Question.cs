namespace Quillmoor.Scripts.InternetConnection;

public enum RequestStatus
{
    Success,
    Error,
}

/// <summary>Something that takes time to find out. Whoever asks while it is under way gets the same answer.</summary>
internal sealed class Question
{
    private List<Action<RequestStatus>> _callbacks = [];
    private Routine? _routine;

    /// <param name="steps">Never answer within the call.</param>
    internal void Ask(Component owner, Action<RequestStatus>? callback, Func<IEnumerator<Wait>> steps)
    {
        if (callback != null && !_callbacks.Contains(callback))
            _callbacks.Add(callback);
        if (_routine is not { IsRunning: true })
            _routine = owner.Run(steps());
    }

    internal void Forget(Action<RequestStatus> callback) => _callbacks.Remove(callback);

    /// <summary>Those who are told may ask again.</summary>
    internal void Answer(RequestStatus status)
    {
        var asked = _callbacks;
        _callbacks = [];
        _routine = null;
        foreach (var callback in asked)
        {
            try
            {
                callback(status);
            }
            catch (Exception e)
            {
                Log.Exception(e, callback.Target);
            }
        }
    }

    /// <summary>Nobody will find out.</summary>
    internal void Stop()
    {
        _routine?.Stop();
        Answer(RequestStatus.Error);
    }
}
