/*
 * Keeps two maps in step with the game, one of crew characters and one of hiring signs, both keyed
 * by position. OnLoadScene is the centre: it brings hired members aboard or sends them back to
 * their pool, then updates the signs, and a new hire runs through it again. Changes of the
 * facility or of the flight schedule go to ShowReminders. Both steps can be repeated, since
 * AddCrew skips filled places and ShowReminders leaves signs that are already up.
 */
namespace Quillmoor.Scripts;

using Quillmoor.Scripts.Core.Observer;
using Quillmoor.Scripts.Core.Pool;

/// <summary>A facility that needs people: they come with the flight and go with it, and a sign asks for those who are missing.</summary>
public class BaseCrewFacility : AFacility, IObserver<AirplaneFlightScheduleModel>
{
    private const string HiringReminder = "HireObjects/HiringReminder";

    /// <summary>
    /// A Borrowed goes empty once its character is back in the pool, even if the same object is
    /// then used elsewhere, so the position of a member who is gone counts as free.
    /// </summary>
    private readonly Dictionary<int, Borrowed<Character>> _crew = [];
    private readonly Dictionary<int, FacilityCrewReminder> _reminders = [];

    /// <summary>One for each position.</summary>
    [Authored]
    private Transform[] _crewSpawnPoint = [];

    [Inject]
    public CharacterFactory CrewFactory { get; set; }

    public IEnumerable<Character> Crew => _crew.Values.Select(member => member.Value).OfType<Character>();

    /// <summary>
    /// Asked only before a new sign goes up; one that is already shown stays as long as AsksFor
    /// holds.
    /// </summary>
    protected virtual bool MayAskForCrew => !FacilityData.FacilityBroken;

    private CrewData Positions => FacilityData.CrewRequired;

    protected override void OnStart()
    {
        base.OnStart();
        Hear(Positions.OnCrewHired, AddNewCrew);
        this.Observe(AirplaneFlightScheduleModel);
        OnLoadScene(ScenesModel.CurrentScene); // the scene may have been there before the cabin
    }

    protected override void OnDestroy()
    {
        ReleaseCrew();
        base.OnDestroy();
    }

    protected override void Draw(bool isNew)
    {
        base.Draw(isNew);
        // Where there is no template at the path, the cart simply gets no duplicate.
        foreach (var cart in FacilityUpgrades.Where(helper => helper.IsCart))
            if (
                ResourceHelper.GetSceneObject(AirplaneTemplates.Duplicate(FacilityData), Transform)?.Get<FacilityUpgradeDuplicate>() is
                { } duplicate
            )
                cart.SetDuplicate(duplicate);
    }

    protected override void OnStateChanged(FacilityData data)
    {
        base.OnStateChanged(data);
        ShowReminders();
    }

    public void OnObjectChanged(AirplaneFlightScheduleModel schedule) => ShowReminders();

    // ---- crew

    /// <summary>Pilots are on board from the gate on, all others during the flight.</summary>
    protected override void OnLoadScene(eSceneType scene)
    {
        // && binds before ||: in FlightPhase the hired crew of any facility comes aboard, in
        // TakeOff only that of the cockpit.
        if (scene == eSceneType.FlightPhase || scene == eSceneType.TakeOff && FacilityType == eFacilityType.Cockpit)
            Positions.HiredMembersIndexList.ForEach(AddCrew);
        else
            ReleaseCrew();
        ShowReminders();
    }

    private void AddNewCrew(int position)
    {
        // Goes through all hired positions, not just the new one: members already aboard are
        // skipped, and in a scene where this crew is not aboard nobody is added.
        OnLoadScene(ScenesModel.CurrentScene);
        TotalIncomeUpdateRequestSignal.Dispatch();
    }

    public void ReleaseCrew()
    {
        // A snapshot, because returning a member runs callbacks, and the lazy Crew query would
        // still be reading _crew meanwhile.
        foreach (var member in Crew.ToArray())
            member.PoolObject.Destroy();
        _crew.Clear();
    }

    private void AddCrew(int position)
    {
        if (!IsPurchased || _crew.GetValueOrDefault(position).Value != null)
            return;
        string id = Positions.Crews[position].CharacterId;
        // Each hired position needs its own entry in _crewSpawnPoint, or the index throws.
        var (type, place) = (CrewFactory.GetCharacterTypeById(id), _crewSpawnPoint[position]);
        var member = CrewFactory.Create(new(id, type, place.Position, place.Rotation, FirstStateOf(type)));
        member.Context.AgentController.Ride(place);
        CrewFactory.SetCharacterToInstaSit(member, place.Get<ICrewSeat>() != null);
        _crew[position] = member;
        member.CharacterState.ActiveSeat = place.Get<InteractableBehaviour>();
        var role = member.ResolveComponent<CrewCharacter>();
        (role.FacilityTarget, role.FacilityType) = (WorkplaceOf(type, position), FacilityType);
        MatchPaceWithCart(member);
    }

    private static Type FirstStateOf(CharacterType type) =>
        type switch
        {
            CharacterType.Pilot => typeof(PilotFlyPrepareState),
            CharacterType.Technician => typeof(TechnicianFlyState),
            _ => typeof(StewardsFlyState),
        };

    /// <summary>
    /// The first matching arm wins, so technicians and pilots are settled before the facility
    /// matters, and from the FoodCart arm on only stewards are left. In the Casino, position 0
    /// gives Roulette, 1 gives BarCounter and 2 falls through to Null.
    /// </summary>
    private InteractablePointType WorkplaceOf(CharacterType type, int position) =>
        (type, FacilityType, position) switch
        {
            (CharacterType.Technician, _, _) => InteractablePointType.TechnicalSeat,
            (CharacterType.Pilot, _, _) => InteractablePointType.PilotSeat,
            (not CharacterType.Stewards, _, _) => InteractablePointType.Null,
            (_, eFacilityType.FoodCart, _) => InteractablePointType.StewardsFoodCart,
            (_, eFacilityType.DrinksCart, _) => InteractablePointType.StewardsDrinkCart,
            (_, eFacilityType.DutyFree, _) => InteractablePointType.StewardsDutyFree,
            (_, eFacilityType.Casino, 0) => InteractablePointType.Roulette,
            (_, eFacilityType.Casino, 1) => InteractablePointType.BarCounter,
            (_, eFacilityType.Spa, _) => InteractablePointType.Spa,
            (_, eFacilityType.FlyBarber, _) => InteractablePointType.StewardsBarberSeat,
            _ => InteractablePointType.Null,
        };

    /// <summary>A better cart makes its steward faster.</summary>
    private void MatchPaceWithCart(Character member)
    {
        // No matching upgrade leaves cart null, and null > 0 is false, so the member keeps its
        // settings. Otherwise the provider gets a function, not a number, which asks the cart anew
        // at each call.
        var cart = Array.Find(FacilityData.Upgrades, part => EnumsHelper.IsUpgradeItemInFacilityType(part.UpgradeItem, FacilityType));
        if (cart?.GetUpgradeAdvantage(eFacilityAdvantage.MovementSpeed) > 0)
            member.Context.AgentController.AgentMovementSettingsProvider = new UpgradesAgentSettingsProvider(() =>
                cart.GetUpgradeAdvantage(eFacilityAdvantage.MovementSpeed)
            );
    }

    // ---- reminders

    /// <summary>One sign for the facility, or one at each empty place where all have their own.</summary>
    private bool AsksFor(int position) =>
        IsPurchased
        && ScenesModel.CurrentScene == eSceneType.FlightPhase
        && AirplaneFlightScheduleModel.CurrentSchedulePhase == eAirplaneSchedulePhase.Flight
        && (
            Positions.HasCrewForSeparateInteractables ? !Positions.IsCrewMemberHired(position) : position == 0 && !FacilityData.IsStaffed()
        );

    private void ShowReminders()
    {
        // With three positions and one shared sign, only position 0 can show it, as AsksFor is
        // false for 1 and 2. With separate places and only position 1 hired, signs stand at 0 and
        // 2.
        for (int position = 0; position < Positions.MaxCrewMembersCount; position++)
            if (!AsksFor(position))
            {
                if (_reminders.Remove(position, out var shown))
                    shown.HideObject();
            }
            else if (!_reminders.ContainsKey(position) && MayAskForCrew)
                ShowReminder(position);
    }

    private void ShowReminder(int position)
    {
        var holder = Signs?.CrewReminderPlaceholder ?? Transform;
        var reminder = _reminders[position] = ResourceHelper.GetSceneObject(HiringReminder, holder)!.Get<FacilityCrewReminder>()!;
        reminder.Index = position;
        // Only the height comes from the holder: a place at (3, 1, 5) and a holder at height 4 put
        // the sign at (3, 4, 5).
        if (Positions.HasCrewForSeparateInteractables)
            reminder.Transform.Position = _crewSpawnPoint[position].Position with { Y = holder.Position.Y };
    }
}
