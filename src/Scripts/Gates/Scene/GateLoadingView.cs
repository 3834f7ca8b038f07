namespace Quillmoor.Scripts.Gates;

using System.Numerics;
using Quillmoor.Scripts.Core.Pool;
using Quillmoor.Scripts.UI.Utils;

public sealed record GateLoadingCreationArgs(Vector3 Position, int AllPassengerCount, int CurrentPassengerCount, int GateId)
    : IComponentFactoryArgs;

/// <summary>Hangs such a bar over a gate.</summary>
public sealed class GateLoadingViewFactory : ComponentSingleFactory<GateLoadingCreationArgs, GateLoadingView>
{
    private static readonly Vector3 Offset = new(0.92f, 1.8f, 0.39f);

    [Inject]
    public AnalyticsModel AnalyticsModel { get; set; }

    [Inject]
    public GatesModel GatesModel { get; set; }

    public override GateLoadingView Create(GateLoadingCreationArgs args)
    {
        var view = PoolManager.Take(Template);
        view.Transform.Position = args.Position + Offset;
        view.SetGateID(args.GateId);
        view.SetAnalyticsData(AnalyticsModel, GatesModel.GetGateByID(args.GateId)?.CurrentServePlaneId ?? -1);
        view.Show();
        view.SetMaxPassengerCount(args.AllPassengerCount);
        view.SetServedPassengerCount(args.CurrentPassengerCount);
        return view;
    }
}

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
    private SceneObject _speedUpArea;

    [Authored]
    private ClipPlayer _speedUpIconAnimation;

    /// <summary>Glows around the rocket while it can be used.</summary>
    [Authored]
    private SceneObject _vfxSceneObject;

    [Authored]
    private Transform _vfxRoot;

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
    private SceneObject? _glow;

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
        _speedUpButton.Interactable = _speedUpArea.IsActive = true;
        _glow = _vfxSceneObject.Copy(_vfxRoot);
        _pulse = new Sequence(this).Wait(0.5f).Append(Beat(_facilityImage)).Join(Beat(_speedUpIcon)).Repeat(-1).Unscaled();
    }

    private static Tween Beat(Transform icon) => icon.PunchScale(new(0.25f, 0.25f, 0), 1, 3);

    private void Calm()
    {
        _pulse?.Kill();
        _facilityImage.LocalScale = _speedUpIcon.LocalScale = Vector3.One;
        _glow.Alive()?.Destroy();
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
        _speedUpButton.Interactable = false;
        Run(DismissSpeedUpIcon());
        SoundServicesModel.PlaySound(Sounds.SpeedUpFacility);
        _sliderGroupTR.PunchScale(new(_punchScaleFactor, _punchScaleFactor, 0), _punchDuration, _punchVibrato);
        GateBoosterSignal.Dispatch(_gateId, true);
        _analyticsModel?.SpeedUp(_airplaneId, _gateId);
    }

    private IEnumerator<Wait> DismissSpeedUpIcon()
    {
        _speedUpIconAnimation.Play();
        yield return Wait.Until(() => !_speedUpIconAnimation.IsPlaying);
        _speedUpArea.IsActive = false;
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
