namespace Quillmoor.Scripts.Gates;

using System.Numerics;
using Quillmoor.Scripts.Core.Pool;
using Quillmoor.Scripts.UI.Utils;

/// <summary>How many have boarded, as a bar over a gate, with a button that boosts the gate once.</summary>
public sealed class GateLoadingView : PoolViewBehaviour
{
    [Authored]
    private Button _speedUpButton;

    [Authored]
    private UIProgressBar _sliderImage;

    [Authored]
    private Transform _speedUpIcon,
        _facilityImage,
        _sliderGroupTR;

    [Authored]
    private float _punchScaleFactor = 0.2f,
        _punchDuration = 0.4f;

    [Authored]
    private int _punchVibrato = 8;
    private int _gateId,
        _airplaneId,
        _maxPassengerCount;
    private AnalyticsModel? _analyticsModel;
    private Tween? _pulse,
        _filling;

    [Inject]
    public OnGateBoosterSignal GateBoosterSignal { get; set; }

    [Inject]
    public SoundServicesModel SoundServicesModel { get; set; }

    public override Type ComponentBindType => typeof(GateLoadingView);

    protected override void OnWake() => Hear(_speedUpButton.Clicked, SpeedUpProcessing);

    public void SetGateID(int gateId) => _gateId = gateId;

    public void SetAnalyticsData(AnalyticsModel analyticsModel, int airplaneId) =>
        (_analyticsModel, _airplaneId) = (analyticsModel, airplaneId);

    public void SetMaxPassengerCount(int count) => _maxPassengerCount = count;

    public void SetServedPassengerCount(int count) => SetProgress((float)count / Math.Max(1, _maxPassengerCount));

    public void SetProgress(float progress)
    {
        _filling?.Kill();
        _filling = Tween.To(this, () => _sliderImage.Progress, value => _sliderImage.Progress = value, progress, 0.5f);
    }

    public void Show()
    {
        ScaleIn();
        Calm();
        _speedUpButton.Interactable = _speedUpIcon.Object.IsActive = true;
        _pulse = new Sequence(this).Wait(0.5f).Append(Beat(_facilityImage)).Join(Beat(_speedUpIcon)).Repeat(-1).Unscaled();
    }

    private static Tween Beat(Transform icon) => icon.PunchScale(new(0.25f, 0.25f, 0), 1, 3);

    private void Calm()
    {
        _pulse?.Kill();
        _facilityImage.LocalScale = _speedUpIcon.LocalScale = Vector3.One;
    }

    public void Hide()
    {
        Calm();
        if (Object.IsActiveInScene && !IsLeaving)
            ScaleOut();
    }

    public void SpeedUpProcessing()
    {
        if (!_speedUpButton.Interactable)
            return;
        Calm();
        _speedUpButton.Interactable = _speedUpIcon.Object.IsActive = false;
        SoundServicesModel.PlaySound(Sounds.SpeedUpFacility);
        _sliderGroupTR.PunchScale(new(_punchScaleFactor, _punchScaleFactor, 0), _punchDuration, _punchVibrato);
        GateBoosterSignal.Dispatch(_gateId, true);
        _analyticsModel?.SpeedUp(_airplaneId, _gateId);
    }

    public override void OnDisposeObject(PoolObject poolObject)
    {
        base.OnDisposeObject(poolObject);
        Calm();
        _filling?.Kill();
        (_sliderImage.Progress, _maxPassengerCount) = (0, 0);
        GateBoosterSignal?.Dispatch(_gateId, false); // a copy that only fills its pool has not been given the signal
    }
}
