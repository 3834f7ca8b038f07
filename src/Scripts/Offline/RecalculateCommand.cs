namespace Quillmoor.Scripts.OfflineProgress.Commands;

using Quillmoor.Scripts.OfflineProgress.Params;

/// <summary>Lets time pass for one part of the game. It does nothing with a record of another kind, or without time.</summary>
public abstract class RecalculateCommand<TParams> : Command
    where TParams : RecalculateBaseParams
{
    [Inject]
    public RecalculateBaseParams Params { get; set; }

    public sealed override void Execute()
    {
        if (Params is TParams { OfflineTime.Ticks: > 0 } request)
            Recalculate(request, (float)request.OfflineTime.TotalSeconds);
    }

    protected abstract void Recalculate(TParams request, float seconds);
}
