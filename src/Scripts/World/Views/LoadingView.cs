namespace Quillmoor.Scripts;

using System.Numerics;
using Quillmoor.Scripts.Constants;
using Quillmoor.Scripts.Core.Pool;
using Quillmoor.Scripts.Core.Timer;
using Quillmoor.Scripts.UI.Utils;

/// <summary>Over somebody who uses a facility: how far it has come, and a button that speeds it up once.</summary>
public class LoadingView : PoolViewBehaviour
{
    private static readonly MarkerTag Marker = new("Loading_View"),
        PointerMarker = new("Loading_View_Pointer");

    [Authored]
    private Button _speedUpButton;

    [Authored]
    private UIProgressBar _sliderImage;

    [Authored]
    private Transform _sliderGroup;

    [Authored]
    private Image _facilityImage;

    [Authored]
    private SceneObject _autocollectLabel;

    [Authored]
    private SceneObject _tutorialTarget;

    [Authored]
    private SceneObject _tutorialTargetPointer;

    [Authored]
    private SceneObject _speedUpArea;

    [Authored]
    private Transform _speedUpIcon;

    [Authored]
    private ClipPlayer _speedUpIconAnimation;

    [Authored]
    private StandsBeside? _sign;

    /// <summary>Glows around the button while it can be used.</summary>
    [Authored]
    private SceneObject _vfxSceneObject;

    [Authored]
    private Transform _vfxRoot;

    [Authored]
    private Blend _defaultLoadingColor,
        _autocollectLoadingColor;

    [Authored]
    private float _speedUpMultiplier = 2,
        _punchScaleFactor = 0.2f,
        _punchDuration = 0.4f;

    [Authored]
    private int _punchVibrato = 8;

    private bool _isUsedSpeedUp;
    private Action? _speedUpEvent,
        _incomeAction;
    private Tween? _facilityPunch,
        _speedUpPunch,
        _barPunch;
    private SceneObject? _glow;
    private Routine? _iconLeaving,
        _progress;
    private Timer? _interactionTimer;
    private Transform? _vfxParentTransform;
    private Borrowed<CharacterEffectView> _characterEffectView;
    private (AnalyticsModel? Model, eFacilityType Type, int Index, int AirplaneId) _facility;

    [Inject]
    public ObjectActiveStateSignal ObjectActiveStateSignal { get; set; }

    [Inject]
    public OnPlaneFacilityBoostSignal OnPlaneFacilityBoost { get; set; }

    [Inject]
    public SoundServicesModel SoundServicesModel { get; set; }

    [Inject]
    public VibrationModel VibrationModel { get; set; }

    [Inject]
    public CharacterEffectsFactory CharacterEffectsFactory { get; set; }

    public override Type ComponentBindType => typeof(LoadingView);

    /// <summary>None once it leaves.</summary>
    public StandsBeside? Sign => Object.IsActiveInScene && !IsLeaving ? _sign : null;

    protected override void OnWake()
    {
        Transform.LocalScale = Vector3.Zero;
        Hear(_speedUpButton.Clicked, SpeedUpProcess);
        Hear(ObjectActiveStateSignal, SetLoadingViewState);
    }

    public virtual void Show()
    {
        ScaleIn();
        SetLoadingViewState(!ResourceHelper.IsProcessingUiHided);
        _facilityPunch ??= Beat(_facilityImage.Transform, 0.25f);
        ShowSpeedUpArea();
        SetFacilityAutocollect(false, true);
    }

    public void Hide()
    {
        _characterEffectView.Value?.Hide();
        _progress?.Stop();
        if (!Object.IsActiveInScene || IsLeaving)
            return;
        _interactionTimer = null;
        Calm(ref _facilityPunch, _facilityImage.Transform);
        ScaleOut();
        PayIncome();
    }

    public virtual void SetFacilityImage(Picture? facilityIcon) => _facilityImage.Picture = facilityIcon;

    public virtual void SetFacilityAutocollect(bool enabled, bool withLable)
    {
        _sliderImage.Fill = enabled ? _autocollectLoadingColor : _defaultLoadingColor;
        _autocollectLabel.IsActive = enabled && withLable;
    }

    /// <summary>Where the effect of a speed-up appears.</summary>
    public void SetTargetTransform(Transform vfxParent) => _vfxParentTransform = vfxParent;

    public void SetAnalyticsData(AnalyticsModel analyticsModel, eFacilityType facilityType, int facilityIndex, int airplaneId) =>
        _facility = (analyticsModel, facilityType, facilityIndex, airplaneId);

    /// <summary>Runs exactly once: when the view hides, or when it is taken back before that.</summary>
    public void SetIncomeAction(Action? action) => _incomeAction = action;

    public void SetLoadingViewState(bool state) => _tutorialTarget.IsActive = state;

    public void DisableButtonByHideCap(bool isHide) => _speedUpButton.Enabled = !isHide;

    public virtual void SetProgress(float progress) => _sliderImage.Progress = progress;

    public virtual void SetupTimer(Timer timer)
    {
        _progress?.Stop();
        _interactionTimer = timer;
        _progress = Run(Follow(timer));
    }

    private IEnumerator<Wait> Follow(Timer timer)
    {
        do
        {
            SetProgress(timer.GetRatioComplete());
            yield return Wait.Frame;
        } while (!timer.isDone);
        SetProgress(timer.GetRatioComplete());
        Hide();
    }

    public void SetTutorialComponent(Action onComplete)
    {
        _tutorialTarget.Mark(Marker);
        _tutorialTargetPointer.Mark(PointerMarker);
        _facilityPunch?.Unscaled(); // the tutorial stops the game
        _speedUpEvent = onComplete;
    }

    public void SpeedUpProcess()
    {
        if (_isUsedSpeedUp || _interactionTimer == null)
            return;
        SoundServicesModel.PlaySound(Sounds.SpeedUpFacility);
        _isUsedSpeedUp = true;
        Calm(ref _facilityPunch, _facilityImage.Transform);
        _characterEffectView = CharacterEffectsFactory.Create(
            new(_vfxParentTransform.Alive() ?? Transform, CharacterEffectType.SpeedUp, float.MaxValue)
        );
        _interactionTimer.ChangeTimerSpeed(_speedUpMultiplier);
        _barPunch = _sliderGroup.PunchScale(new(_punchScaleFactor, _punchScaleFactor, 0), _punchDuration, _punchVibrato);
        _iconLeaving = Run(DismissSpeedUpIcon());
        RunOnce(ref _speedUpEvent);
        _facility.Model?.SpeedUp(_facility.AirplaneId, (_facility.Type, _facility.Index));
        VibrationModel.TriggerSoftImpact();
        OnPlaneFacilityBoost.Dispatch(_facility.Type);
    }

    // ---- the button

    private void ShowSpeedUpArea()
    {
        HideSpeedUpArea();
        _speedUpArea.IsActive = true;
        _speedUpPunch = Beat(_speedUpIcon, 0.2f).Unscaled();
        _glow = _vfxSceneObject.Copy(_vfxRoot);
        (_glow.Transform.LocalPosition, _glow.Layer) = (Vector3.Zero, LayersConstants.AIRPLANE_UI);
    }

    private IEnumerator<Wait> DismissSpeedUpIcon()
    {
        Calm(ref _speedUpPunch, _speedUpIcon);
        _glow.Alive()?.Destroy();
        _speedUpIconAnimation.Play();
        yield return Wait.Until(() => !_speedUpIconAnimation.IsPlaying);
        HideSpeedUpArea();
    }

    public void HideSpeedUpArea()
    {
        _iconLeaving?.Stop();
        _speedUpArea.IsActive = false;
        Calm(ref _speedUpPunch, _speedUpIcon);
        _glow.Alive()?.Destroy();
        _glow = null;
    }

    private static Tween Beat(Transform icon, float by) => icon.PunchScale(new(by, by, 0), 1, 3).Delay(0.5f).Repeat(-1);

    private static void Calm(ref Tween? punch, Transform thing)
    {
        punch?.Kill();
        punch = null;
        thing.LocalScale = Vector3.One;
    }

    // ---- the pool

    public override void OnReuseObject(PoolObject poolObject)
    {
        SetProgress(0);
        _isUsedSpeedUp = false;
        HideSpeedUpArea();
    }

    public override void OnDisposeObject(PoolObject poolObject)
    {
        base.OnDisposeObject(poolObject);
        OnReuseObject(poolObject);
        Transform.LocalScale = Vector3.Zero;
        Calm(ref _facilityPunch, _facilityImage.Transform);
        Calm(ref _barPunch, _sliderGroup);
        _characterEffectView.Value?.Hide();
        _tutorialTarget.Get<PointerMarkerView>()?.DestroyNow();
        _tutorialTargetPointer.Get<PointerMarkerView>()?.DestroyNow();
        DisableButtonByHideCap(false);
        (_interactionTimer, _vfxParentTransform, _speedUpEvent, _facility) = (null, null, null, default);
        PayIncome();
    }

    private void PayIncome() => RunOnce(ref _incomeAction);

    private static void RunOnce(ref Action? action)
    {
        var once = action;
        action = null;
        once?.Invoke();
    }
}
