/*
 * Lists the positions of one facility as rows, with the hired count and the total wage, and hires
 * for a position when its button is pressed. SetData stores the facility and Refresh draws it.
 * Refresh grows a list of rows, fills those that the facility needs and hides the rest. A row
 * places its order through FacilityOrders and, when that succeeds, raises Hired, which the panel
 * has bound to Refresh, so that totals and rows are drawn anew.
 */
namespace Quillmoor.Scripts;

using Quillmoor.Scripts.Common;
using Quillmoor.Scripts.UI;
using static AnalyticsHelper;

/// <summary>Who works at a facility, who could, and what they cost.</summary>
public sealed class FacilityCrewPanel : Component
{
    private readonly List<FacilityCrewElement> _crewElements = [];

    [Authored]
    private FacilityCrewElement _crewElementPrefab;

    [Authored]
    private Transform _rootForCrewElements;

    [Authored]
    private Label _fullWageText,
        _crewMembersCountText;

    private FacilityData? _facility;

    [Inject]
    public FleetModel FleetModel { get; set; }

    public void SetData(FacilityData facility)
    {
        _facility = facility;
        Refresh();
    }

    protected override void OnEnable() => Refresh();

    /// <summary>
    /// Does nothing until a facility is set and the panel is on. SetData may therefore come first,
    /// and OnEnable draws what it stored.
    /// </summary>
    public void Refresh()
    {
        if (_facility == null || !IsOn)
            return;
        var (crew, plane) = (_facility.CrewRequired, FleetModel.GetAirplane((int)_facility.AirplaneOwner)!);
        _fullWageText.Text = (-plane.GetCrewWages(_facility, -1)).ToIdleFormat(2, 1);
        _crewMembersCountText.Text = $"{crew.CurrentCrewMembersCount}/{crew.MaxCrewMembersCount}";
        // Rows are added but not removed, so Refresh is bound once per row, when the row is made.
        // After a facility with 5 positions, one with 3 makes no new rows and leaves rows 3 and 4
        // hidden.
        while (_crewElements.Count < crew.MaxCrewMembersCount)
        {
            _crewElements.Add(_crewElementPrefab.Copy(_rootForCrewElements));
            _crewElements[^1].Hired.Add(Refresh);
        }
        // The single equals sign below is an assignment: it shows or hides the row and tests the
        // same value. SetData thus runs just for positions below the maximum, which keeps its
        // index into Crews in range.
        foreach (var (position, element) in _crewElements.Index())
            if (element.Object.IsActive = position < crew.MaxCrewMembersCount)
                element.SetData(plane, _facility, position);
    }
}

/// <summary>One position of the crew, and the button that fills it.</summary>
public sealed class FacilityCrewElement : Component, IItemDataSource
{
    [Authored]
    private Portrait _characterImage;

    [Authored]
    private FacilityPhotographs _photographs;

    [Authored]
    private Label _crewMemberTypeText,
        _taskText,
        _wageValueText;

    [Authored]
    private UIElementDynamicCustomButton _hireButton;

    [Authored]
    private SceneObject _onBoard,
        _bestPick;

    private FacilityData _facility = null!;
    private int _position;

    [Inject]
    public FacilityOrders FacilityOrders { get; set; }

    [Inject]
    public CharacterFactory CrewFactory { get; set; }

    [Inject]
    public VibrationModel VibrationModel { get; set; }

    [Inject]
    public PressCrewHireButtonSignal PressCrewHireButtonSignal { get; set; }

    public GameEvent Hired { get; } = new();

    public void SetData(AirplaneData plane, FacilityData facility, int position)
    {
        (_facility, _position) = (facility, position);
        var crew = facility.CrewRequired.Crews[position];
        _photographs.Crew[crew.CharacterId].ShowIn(_characterImage);
        _crewMemberTypeText.Text = CrewFactory.GetCharacterTypeById(crew.CharacterId).GetLocale();
        // In a casino position 0 keeps the facility's own task text, and positions from 1 up get
        // the bar's.
        bool isAtBar = facility.FacilityType == eFacilityType.Casino && position > 0;
        _taskText.Text = LocalizationModel.GetLocale(isAtBar ? "CrewTasks/Bar" : $"CrewTasks/{facility.FacilityType}");
        _wageValueText.Text = "-" + plane.GetCrewWages(facility, position).ToIdleFormat(2, 1);
        _onBoard.IsActive = facility.CrewRequired.IsCrewMemberHired(position);
        _hireButton.Object.IsActive = !_onBoard.IsActive;
        _bestPick.IsActive = FacilityOrders.CanHire(facility, position);
        _hireButton.SetCallback(Hire, this);
        _hireButton.SetPrice(Cashier.Price(crew.Price), _bestPick.IsActive);
    }

    /// <summary>
    /// A refused order leaves the row as it was, with no redraw, signal or vibration.
    /// </summary>
    private void Hire()
    {
        if (!FacilityOrders.Hire(_facility, _position))
            return;
        Hired.Raise();
        PressCrewHireButtonSignal.Dispatch();
        VibrationModel.TriggerSoftImpact();
    }

    public void GetAnalyticData(out ItemCategory category, out ItemType type, out (ItemName Name, int? Id) item) =>
        (category, type, item) = (ItemCategory.airplane, ItemType.unlock, (_facility.FacilityType.GetCrewItemName(), _position));
}
