namespace Container;

/// <summary>A deed that a signal starts. Its injected properties are filled with what the signal carries, by type,
/// and with what is bound. It is finished when Execute returns, unless it retained itself.</summary>
public abstract class Command
{
    private bool _isExecuting;

    internal CommandSlot? Slot;
    internal Action? Finished; // the rest of the sequence

    /// <summary>It holds its sequence, if it stands in one, and is not used for anything else.</summary>
    public bool IsRetained { get; private set; }

    public abstract void Execute();

    /// <summary>No time limit of its sequence holds for it.</summary>
    protected virtual bool WaitsForPlayer => false;

    /// <summary>It is never used again then: a second release, by an answer after a time-out, would end the next user's hold.</summary>
    protected void Retain() => (IsRetained, Slot) = (true, null);

    /// <summary>Harmless when it does not hold on.</summary>
    protected void Release()
    {
        if (!IsRetained)
            return;
        IsRetained = false;
        if (!_isExecuting)
            Finish();
    }

    /// <summary>Holds on until the work has ended, well or badly. Awaiting in Execute itself would hold for ever
    /// when something fails.</summary>
    protected async void RetainFor(Task work)
    {
        Retain();
        try
        {
            await work;
        }
        catch (Exception e)
        {
            Log.Exception(e, this);
        }
        Release();
    }

    /// <summary>Holds on until the routine has ended, also by failing or being stopped. None is no wait.</summary>
    protected void RetainFor(Routine? routine)
    {
        Retain();
        Game.Current.Routines.Start(Follow(routine));
    }

    private IEnumerator<Wait> Follow(Routine? routine)
    {
        yield return routine;
        Release();
    }

    internal void Run()
    {
        var limit = Slot?.Limit;
        _isExecuting = true;
        try
        {
            Execute();
        }
        catch (Exception e)
        {
            Log.Exception(e, this);
            Slot = null; // what it began may still be under way: not used again
            IsRetained = false;
        }
        _isExecuting = false;
        if (!IsRetained)
            Finish();
        else if (limit is { } seconds && !WaitsForPlayer)
            Game.Current.Routines.Start(GiveUpAfter(seconds));
    }

    private IEnumerator<Wait> GiveUpAfter(double seconds)
    {
        double end = Time.UnscaledNow + seconds;
        yield return Wait.Until(() => !IsRetained || Time.UnscaledNow >= end);
        if (IsRetained)
            Log.Error($"{this} has not ended within {seconds} seconds. Its sequence goes on without it.");
        Release();
    }

    private void Finish()
    {
        Slot?.Return(this);
        var next = Finished;
        Finished = null;
        next?.Invoke();
    }

    public override string ToString() => GetType().Spelled();
}
