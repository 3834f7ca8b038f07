/*
 * Draws one part's button and the badge with the airplane level it waits for. SetupButton has to
 * come first, since UpdateState reads the facility and part it stores; UpdateState then derives
 * State and sets panels, text and marks from it. The badge gets the required level, compares it
 * with the airplane's own and picks its look or hides.
 */
namespace Quillmoor.Scripts;

/// <summary>One part of a facility: its picture and rank, and a mark when the next rank can be bought.</summary>
public sealed class FacilityUpgradeButton : Component
{
    public enum UpgradeButtonStates
    {
        None,
        AvailableToUpgrade,
        MaxLevel,
        AvailableToUnlock,
        UnavailableToUnlock,
        NoMuchCurrency,
        NotEnoughStars,
    }

    [Authored]
    private Button _button;

    [Authored]
    private CanvasGroup _canvasGroup;

    [Authored]
    private Portrait _icon;

    [Authored]
    private FacilityPhotographs _photographs;

    [Authored]
    private Label _upgradeLevel;

    [Authored]
    private SceneObject _selectedPanel,
        _greyPanel,
        _availableUpgrade,
        _addUpgrade;

    [Authored]
    private FacilityUpgradeRequiredLevel _requiredLevel;

    [Authored]
    private Color _levelColor;

    private FacilityData _facility = null!;
    private FacilityUpgradable _part = null!;

    [Inject]
    public FacilityOrders FacilityOrders { get; set; }

    public GameEvent Clicked => _button.Clicked;
    /// <summary>
    /// None until the first UpdateState.
    /// </summary>
    public UpgradeButtonStates State { get; private set; }

    public void SetupButton(FacilityData facility, FacilityUpgradable part)
    {
        (_facility, _part) = (facility, part);
        _photographs.Parts[part.UpgradeItem].ShowIn(_icon);
    }

    public void UpdateState(bool isSelected, bool isAvailable)
    {
        bool canBuy = FacilityOrders.CanUpgrade(_facility, _part);
        // The first match wins. A part of rank 0 that needs airplane level 3 on an airplane of
        // level 2 is NotEnoughStars, not AvailableToUnlock. Lack of money shows as NoMuchCurrency
        // only from rank 1 on.
        State =
            _part.IsMaxRank ? UpgradeButtonStates.MaxLevel
            : FacilityOrders.AirplaneLevel(_facility) < _part.PlaneLevelRequiredForNextUpgrade() ? UpgradeButtonStates.NotEnoughStars
            : _part.CurrentRank == 0 ? UpgradeButtonStates.AvailableToUnlock
            : canBuy ? UpgradeButtonStates.AvailableToUpgrade
            : UpgradeButtonStates.NoMuchCurrency;
        bool isGrey = State is UpgradeButtonStates.AvailableToUnlock or UpgradeButtonStates.NotEnoughStars;
        _selectedPanel.IsActive = isSelected;
        // Selection hides the grey panel, but the level text below stays empty for a grey state
        // all the same.
        _greyPanel.IsActive = isGrey && !isSelected;
        _upgradeLevel.Text =
            isGrey ? ""
            : _part.IsMaxRank ? LocalizationModel.GetLocale("Common/UIKEY_COMMON_MAX").ToUpperInvariant()
            : $"{_part.CurrentRank}";
        _upgradeLevel.Color = isSelected ? Color.White : _levelColor;
        _availableUpgrade.IsActive = State == UpgradeButtonStates.AvailableToUpgrade;
        // AvailableToUnlock says nothing about whether the part can be bought, so canBuy is asked
        // as well.
        _addUpgrade.IsActive = State == UpgradeButtonStates.AvailableToUnlock && canBuy;
        _requiredLevel.Show(_facility.AirplaneOwner, _part.PlaneLevelRequiredForNextUpgrade());
        (_canvasGroup.Alpha, _canvasGroup.Interactable) = (isAvailable ? 1 : 0.6f, isAvailable);
    }
}

public enum RequireLevelState
{
    None,
    RequireRegular,
    RequireMax,
    RequireCanUpgrade,
}

/// <summary>The level that the airplane must reach first: blue, orange for the last one, green when it can go up now.</summary>
public sealed class FacilityUpgradeRequiredLevel : Component
{
    [Authored]
    private Label _levelText;

    [Authored]
    private Box _background;

    [Authored]
    private SceneObject _sign,
        _arrow;

    /// <summary>
    /// SetState looks fills up by key, so each state but None needs an entry here; a missing one
    /// throws.
    /// </summary>
    [Authored]
    private Dictionary<RequireLevelState, Blend> _fills = [];

    /// <summary>The arrow hops.</summary>
    [Authored]
    private bool _hasUpgradeAnimation;

    private Tween? _hopping;

    private static AirplaneStarsModel Stars => LazyInjectEngine.Get<AirplaneStarsModel>()!;
    private static FleetModel Fleet => LazyInjectEngine.Get<FleetModel>()!;

    /// <summary>Hidden when the airplane has that level.</summary>
    public void Show(eAirplaneType airplane, int required)
    {
        int level = Stars.GetAirplaneLevel(airplane);
        _levelText.Text = $"{required}";
        // Being one rank-up away is tested before the last level, so the last level too turns
        // green once it is in reach. At airplane level 2, a required 2 hides the badge and a
        // required 3 is green if the airplane can rank up; a required 4 is not green even then,
        // because one rank-up would not be enough.
        SetState(
            level >= required ? RequireLevelState.None
            : required == level + 1 && Fleet.CanRankUpAirplane(airplane) ? RequireLevelState.RequireCanUpgrade
            : required == AirplaneStarsModel.MaxAirplaneLevel ? RequireLevelState.RequireMax
            : RequireLevelState.RequireRegular
        );
    }

    public void SetState(RequireLevelState state)
    {
        // The assignment shows or hides the badge, and None leaves before its fill is looked up.
        if (!(Object.IsActive = state != RequireLevelState.None))
            return;
        _background.Fill = _fills[state];
        _arrow.IsActive = state == RequireLevelState.RequireCanUpgrade;
        _sign.IsActive = !_arrow.IsActive;
        // Refreshes call this again and again; ??= keeps the one endless tween and does not stack
        // a new one on it.
        if (_hasUpgradeAnimation && IsOn)
            _hopping ??= _arrow.Transform.ScaleTo(1.3f, 1).With(Ease.OutQuad).Repeat(-1, backAndForth: true);
    }

    protected override void OnDisable()
    {
        // Rewinding before the kill puts the arrow back to its starting scale; otherwise it would
        // keep the size it had, and the next hop would start from there. Clearing the field lets
        // SetState start a new tween.
        _hopping?.Rewind();
        _hopping?.Kill();
        _hopping = null;
    }
}
