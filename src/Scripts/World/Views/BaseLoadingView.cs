namespace Quillmoor.Scripts;

using Quillmoor.Scripts.Core.Pool;
using Quillmoor.Scripts.Core.Timer;
using Quillmoor.Scripts.UI.Utils;

/// <summary>A plain bar over something in the world. A booster at any gate doubles its pace.</summary>
public sealed class BaseLoadingView : PoolViewBehaviour
{
    [Authored]
    private UIProgressBar _sliderImage;

    [Inject]
    public OnGateBoosterSignal GateBoosterSignal { get; set; }

    public Timer? ProgressTimer { get; set; }
    public override Type ComponentBindType => typeof(BaseLoadingView);

    protected override void OnStart() => Hear(GateBoosterSignal, SpeedUpProcess);

    public void Show() => ScaleIn();

    public void Hide()
    {
        if (!Object.IsActiveInScene)
            return;
        EndTimer();
        ScaleOut();
    }

    public void SetProgress(float progress) => _sliderImage.Progress = progress;

    public void SpeedUpProcess(int gateId, bool boosterState)
    {
        if (boosterState)
            ProgressTimer?.ChangeTimerSpeed(2);
    }

    public override void OnReuseObject(PoolObject poolObject) => SetProgress(0);

    public override void OnDisposeObject(PoolObject poolObject)
    {
        base.OnDisposeObject(poolObject);
        EndTimer();
        SetProgress(0);
    }

    private void EndTimer()
    {
        ProgressTimer?.Cancel();
        ProgressTimer = null;
    }
}
