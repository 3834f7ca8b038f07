namespace Quillmoor.Scripts;

using Quillmoor.Scripts.Common;
using Quillmoor.Scripts.UI.Utils;

/// <summary>All that the sign of an airport may have to say.</summary>
[Flags]
public enum AirportIconState
{
    Default = 0,
    Locked = 1,
    Available = 2,
    Purchased = 4,

    /// <summary>A gate flies there.</summary>
    Assigned = 32,
    Building = 64,
    Ready = 128,
    ReadyToUpgrade = 256,
    ReadyToBuild = 512,

    /// <summary>The player knows cargo.</summary>
    Manufacture = 1024,
}

/// <summary>A part of an airport's sign that is seen in some states.</summary>
public sealed class AirportMapIconState : Component
{
    [Authored]
    private AirportIconState _state,
        _excludeStates;

    [Authored]
    private Image? _airportIcon,
        _resourceIcon;

    [Authored]
    private Label? _airportName;

    [Authored]
    private Animator? _animator;

    public AirportIconState State => _state;

    protected override void OnWake() => _animator?.Speed = Game.Current.LookChance.Next(0.8f, 1.2f); // or all signs would nod in step

    public void Init(AirportUpgradable airport, WarehouseConfig? config)
    {
        _airportIcon?.Picture = airport.Icon;
        _resourceIcon?.Picture = config?[airport.AirportCargo.ResourceType]?.Icon;
        _airportName?.Text = airport.Name;
    }

    /// <summary>It is seen when the state has all its flags or no others, and none that it excludes.</summary>
    public void Validate(AirportIconState state)
    {
        var shared = state & _state;
        bool isShown = (state & _excludeStates) == 0 && (shared == _state || shared == state);
        if (!isShown)
        {
            _animator?.Play("Idle", 0); // at rest when it comes back
            _animator?.Advance(Time.Frame);
        }
        Object.IsActive = isShown;
    }

    public void ShowPunchAnimation(float duration) => Transform.PunchScale(new(0.4f, 0.4f, 0), duration, 2);
}

/// <summary>How far the boarding at an airport has come, and whether passengers or goods go on board.</summary>
public sealed class AirportOnboardingIcon : Component
{
    [Authored]
    private Label _timeText;

    [Authored]
    private Image _planeImage;

    [Authored]
    private UIProgressBar _sliderMaskImage;

    [Authored]
    private Dictionary<eAirplaneClass, Picture> _airplaneClassImages = [];

    private IOnBoardingTimeProvider? _onBoardingTimeProvider;
    private int _written; // seconds

    public void Init(eAirplaneType type, IOnBoardingTimeProvider provider)
    {
        (_onBoardingTimeProvider, _written) = (provider, -1);
        _planeImage.Picture = _airplaneClassImages.GetValueOrDefault(type.GetPlaneClass());
    }

    public void UpdateBoardingData()
    {
        if (_onBoardingTimeProvider is not { LeftServiceTime: > 0 and var left } provider)
            return;
        _sliderMaskImage.Progress = provider.OnBoardingTimeSlider();
        if ((int)left != _written)
            _timeText.Text = left.ToHumanTimeFormat();
        _written = (int)left;
    }
}
