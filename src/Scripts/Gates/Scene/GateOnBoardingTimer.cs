namespace Quillmoor.Scripts.Gates;

using System.Numerics;
using Quillmoor.Scripts.Common;
using Quillmoor.Scripts.Core.Pool;
using Quillmoor.Scripts.UI.SkipPhase;
using Quillmoor.Scripts.UI.Utils;

public sealed record GateOnBoardingTimerArgs(Vector3 Position, GateUpgradable Gate) : IComponentFactoryArgs;

/// <summary>Hangs a timer over a gate that serves an airplane.</summary>
public sealed class GateOnBoardingTimerFactory : ComponentSingleFactory<GateOnBoardingTimerArgs, GateOnBoardingTimer>
{
    public override GateOnBoardingTimer Create(GateOnBoardingTimerArgs args)
    {
        var timer = PoolManager.Take(Template);
        timer.Transform.Position = args.Position;
        timer.Init(args.Gate);
        return timer;
    }
}

/// <summary>Counts a boarding or a loading down; a tap offers to skip it.</summary>
public sealed class GateOnBoardingTimer : PoolViewBehaviour
{
    /// <summary>And as many to leave.</summary>
    private const float ComingSeconds = 0.4f;

    private static readonly MarkerTag Marker = new("Gate_OnBoarding_Timer"),
        PointerMarker = new("Gate_OnBoarding_Timer_Pointer");

    [Authored]
    private Label _timeText;

    [Authored]
    private UIProgressBar _progressBar;

    [Authored]
    private Portrait _airplaneImage;

    [Authored]
    private Image _airplaneClassImage;

    [Authored]
    private Dictionary<eAirplaneClass, Sprite> _airplaneClassImages = [];

    [Authored]
    private SceneObject _tutorialTarget,
        _tutorialTargetPointer;
    private GateUpgradable? _gateUpgradable; // none while it leaves
    private int _airplaneId,
        _written;
    private bool _canInteract;

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    [Inject]
    public OpenWindowSignal OpenWindowSignal { get; set; }

    [Inject]
    public CanSkipPassengersBoardingInTutorial CanSkipPassengersBoardingInTutorial { get; set; }

    [Inject]
    public StartCargoPlaneTutorialSignal StartCargoPlaneTutorialSignal { get; set; }

    public override Type ComponentBindType => typeof(GateOnBoardingTimer);

    protected override void OnEnable()
    {
        Hear(CanSkipPassengersBoardingInTutorial, () => _canInteract = true);
        Hear(StartCargoPlaneTutorialSignal, () => _tutorialTarget.IsActive = false);
        Hear(
            TutorialsManager.Completed,
            id => _tutorialTarget.IsActive |= string.Concat(id.Split()) == TutorialsManager.GetTutorialId(eTutorialType.CargoPlane)
        );
    }

    public void Init(GateUpgradable? gate)
    {
        if (gate?.ServedAirplane is not { } airplane)
        {
            HideFast();
            return;
        }
        (_gateUpgradable, _airplaneId, _written, _canInteract) = (gate, airplane.AirplaneId, -1, !TutorialsManager.TeachesHeadquarters);
        _airplaneImage.Model = AirplanePicture.ModelOf(airplane.AirplaneType, airplane.Stars);
        _airplaneClassImage.Picture = _airplaneClassImages.GetValueOrDefault(airplane.AirplaneClass);
        if (!_canInteract)
        {
            _tutorialTarget.Mark(Marker);
            _tutorialTargetPointer.Mark(PointerMarker);
        }
        Transform.LocalScale = Vector3.Zero;
        ScaleIn(ComingSeconds, Ease.OutBack);
    }

    protected override void OnFrame()
    {
        if (_gateUpgradable is not { LeftServiceTime: > 0 and var left } gate)
        {
            Hide();
            return;
        }
        _progressBar.Progress = gate.OnBoardingTimeSlider();
        if ((int)left != _written)
            _timeText.Text = left.ToHumanTimeFormat();
        _written = (int)left;
    }

    public void ClickOnButton()
    {
        if (_gateUpgradable != null && _canInteract)
            OpenWindowSignal.Dispatch(PlanePhaseSkipPopup.Request(_airplaneId));
    }

    public void Hide()
    {
        _gateUpgradable = null;
        if (!IsLeaving)
            ScaleOut(ComingSeconds, Ease.InBack);
    }

    public void HideFast() => Destroy();

    public override void OnDisposeObject(PoolObject poolObject)
    {
        base.OnDisposeObject(poolObject);
        (_gateUpgradable, _tutorialTarget.IsActive) = (null, true);
        _tutorialTarget.Get<PointerMarkerView>()?.DestroyNow();
        _tutorialTargetPointer.Get<PointerMarkerView>()?.DestroyNow();
    }
}
