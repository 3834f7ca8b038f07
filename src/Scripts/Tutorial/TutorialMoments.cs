/*
 * Lists the lessons with the conditions under which each may begin or counts as known.
 * TutorialHelper walks All at its looks and begins the first unfinished one that is due and has
 * room, so a place in the list is a priority. The conditions ask the injected models afresh at
 * each call, and nothing but the list itself is kept. Knows makes one lesson wait for another. The
 * public finders name the gate, airplane or airport that a lesson is about, and tutorial actions
 * can ask them too, as OpenGateInfoWithPlane does.
 */
namespace Quillmoor.Scripts;

using Quillmoor.Scripts.UI.Builders;
using Quillmoor.Scripts.UI.GlobalMap;
using Quillmoor.Scripts.UI.LevelProgress;
using static eTutorialType;

/// <summary>When a tutorial is worth teaching.</summary>
/// <param name="IsDue">Its thing is at hand.</param>
/// <param name="IsKnown">The player has done it without being taught.</param>
/// <param name="Window">The only one that may be open when it begins.</param>
/// <param name="IsUrgent">Its moment would pass: it does not leave the player a breath after the last tutorial.</param>
public sealed record TutorialMoment(
    eTutorialType Type,
    Func<bool> IsDue,
    Func<bool>? IsKnown = null,
    Type? Window = null,
    bool IsUrgent = false
);

/// <summary>The moments of all tutorials, the most pressing first. They are read from the state of the game, so one that
/// had to wait or was cut off comes again by itself.</summary>
public sealed class TutorialMoments
{
    /// <summary>Seconds of boarding that must be left for a visit.</summary>
    private const float LeastBoarding = Constants.TutorialConstants.MIN_BOARDING_TIME_FOR_LOAD_SECOND_PLANE_ASSIGNED;

    /// <summary>Of the airline, for the lesson of the second gate.</summary>
    private const int LeastGateLevel = 4;

    [Inject]
    public TutorialsManager TutorialsManager { get; set; }

    [Inject]
    public TutorialMarkersModel Markers { get; set; }

    [Inject]
    public ScenesModel ScenesModel { get; set; }

    [Inject]
    public WindowsModel WindowsModel { get; set; }

    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public GatesModel GatesModel { get; set; }

    [Inject]
    public MapModel MapModel { get; set; }

    [Inject]
    public MissionsModel MissionsModel { get; set; }

    [Inject]
    public BuildersModel BuildersModel { get; set; }

    [Inject]
    public DepositModel DepositModel { get; set; }

    [Inject]
    public CargoModel CargoModel { get; set; }

    [Inject]
    public AccountLevelModel AccountLevelModel { get; set; }

    [Inject]
    public PlayerMoneyModel PlayerMoneyModel { get; set; }

    /// <summary>
    /// Built at the first read and then kept. Some conditions are methods bound directly to a
    /// model, such as GatesModel.IsAtLeastOneAirplaneAssigned, so the models must be injected
    /// before that read. The three parts build new moments each time they are read and are meant to
    /// be reached through here.
    /// </summary>
    public TutorialMoment[] All => field ??= [.. FirstSteps, .. FirstSuitcase, .. Later];

    /// <summary>
    /// A chain from the flight to the first mission, all urgent, so no breath lies between them.
    /// Base and ProgressingBar count as known as soon as the airplane's lesson is complete. When
    /// LeadBack ends that lesson because the airplane is in maintenance, both are therefore
    /// completed untaught and HeadQuarter comes next. The mission's lesson allows its popup to be
    /// open but does not demand it, unlike those made with In.
    /// </summary>
    private TutorialMoment[] FirstSteps =>
        [
            new(Base, () => IsFlying, () => TutorialsManager.IsAirplaneTutorialCompleted, IsUrgent: true),
            new(
                ProgressingBar,
                () => IsFlying && Knows(Base) && Markers.GetMarker("Loading_View") != null,
                () => TutorialsManager.IsAirplaneTutorialCompleted,
                IsUrgent: true
            ),
            new(
                HeadQuarter,
                () => IsAtHome && TutorialsManager.IsAirplaneTutorialCompleted,
                GatesModel.IsAtLeastOneAirplaneAssigned,
                IsUrgent: true
            ),
            new(WorldMap, () => IsAtHome && Knows(HeadQuarter), IsUrgent: true),
            new(
                FirstMissionCompletedTutorial,
                () => Knows(WorldMap) && MissionsModel.HasFirstMissionToComplete(),
                () => MissionsModel.CurrentChapterID > 1 || MissionsModel.ClaimedMissionsCount > 0,
                typeof(MissionPopup),
                IsUrgent: true
            ),
        ];

    /// <summary>
    /// AssignPlaneTutorial counts as known when its alternative is switched on, so it is then
    /// completed without being taught, and the lessons that wait for it can follow. UnlockTokens
    /// has a second way in: from level 3 it no longer needs AssignPlaneTutorial, though a token
    /// must be in hand either way. RankUpAirplane is known once one airplane is above level 1.
    /// </summary>
    private TutorialMoment[] FirstSuitcase =>
        [
            In<MissionPopup>(BasicLootBox, () => MissionsModel.CanClaimChapterReward, () => MissionsModel.CurrentChapterID > 1),
            In<NewAirplanePopUp>(NewAirplane, () => TutorialsManager.IsAskedFor(NewAirplane), HasTwoAtWork),
            new(
                AssignPlaneTutorial,
                () => IsAtHome && Knows(WorldMap) && GateWithRoom != null && !FleetModel.IsAllAirplanesAssigned(),
                () => HasTwoAtWork() || TutorialsManager.IsTutorialAlternativeEnable(AssignPlaneTutorial)
            ),
            new(
                SecondPlaneAssignedTutorial,
                () => IsAtHome && Knows(AssignPlaneTutorial) && SecondAirplaneBoarding != null,
                Window: typeof(GateInfoWindow),
                IsUrgent: true
            ),
            new(
                UnlockTokens,
                () =>
                    (Knows(AssignPlaneTutorial) || AccountLevelModel.CurrentLevel > 2)
                    && PlayerMoneyModel.GetCurrencyAmount(CurrencyType.Token) > 0
            ),
            new(
                RankUpAirplane,
                () => Knows(UnlockTokens) && AirplaneToRankUp != null,
                () => Array.Exists(FleetModel.Airplanes, airplane => airplane.Level > 1)
            ),
        ];

    /// <summary>
    /// Mostly independent lessons, which begin in whatever order their conditions come true. The
    /// cargo pair is linked: a player who owns a freighter already knows CargoFeatureIntro, so it
    /// is completed untaught and CargoPlane can begin in the same look at the headquarters. Without
    /// a freighter, CargoPlane waits until the player has one, and TutorialHelper gives the cards
    /// for it after the intro. SafeDepositFull is not known while there is no deposit data, since
    /// neither pattern matches null.
    /// </summary>
    private TutorialMoment[] Later =>
        [
            In<BuildersListPopup>(
                HireMoreBuilders,
                () => TutorialsManager.IsAskedFor(HireMoreBuilders) && Knows(WorldMap) && !BuildersModel.CanUseBuilder,
                HasHiredABuilder
            ),
            In<AirportUpgradeWindow>(
                AirportVisualEvolution,
                () => TutorialsManager.IsAskedFor(AirportVisualEvolution) && GrowingAirport != null,
                () => MapModel.GetPurchasedAirports().Any(airport => airport.CurrentRank > 1)
            ),
            new(PlaneInAnotherAirport, () => IsBoardingAbroad, IsUrgent: true),
            new(
                FirstPlaneStar,
                () => TutorialsManager.IsAskedFor(FirstPlaneStar) && IsFlying && FleetModel.GetSelectedAirplane() is { IsCargo: false },
                () => FleetModel[eAirplaneType.Airplane1].Stars > 1
            ),
            new(BuildMenu, () => Knows(FirstMissionCompletedTutorial) && BuildersModel.AnyReadyBuilder),
            new(
                SafeDepositFull,
                () => IsAtHome && Knows(WorldMap) && DepositModel.IsSafeDepositFull(),
                () => DepositModel.GetDepositData() is { CurrentRank: > 1 } or { CurrentLevelProgress: > 0 }
            ),
            new(CargoFeatureIntro, () => Knows(WorldMap) && CargoModel.IsCargoUnlocked(), HasFreighter),
            new(CargoPlane, () => IsAtHome && Knows(CargoFeatureIntro) && HasFreighter()),
            new(
                DestinationSelection,
                () => IsAtHome && Knows(WorldMap) && AccountLevelModel.CurrentLevel >= GatesModel.SelectDestinationLevel
            ),
            .. SwitchedOn,
        ];

    /// <summary>Those that only a remote switch, or somebody's order, brings about.</summary>
    private TutorialMoment[] SwitchedOn =>
        [
            new(
                BuildGateTutorial,
                () =>
                    TutorialsManager.IsTutorialAlternativeEnable(BuildGateTutorial)
                    && IsAtHome
                    && AccountLevelModel.CurrentLevel >= LeastGateLevel
                    && GatesModel.GetGateByID(1) is { PurchaseType: ePurchaseType.AvailableToPurchase } gate
                    && GatesModel.CanBuildGate(gate),
                Window: typeof(LevelPopUP)
            ),
            new(
                SkipButtonTutorial,
                () =>
                    TutorialsManager.IsTutorialAlternativeEnable(SkipButtonTutorial)
                    && IsFlying
                    && !FleetModel.IsFirstFlightDone
                    && MissionsModel.IsMissionLeft(eMissionType.MakeFlights),
                Window: typeof(MissionPopup)
            ),
            new(RegionsFeatureIntroduction, () => TutorialsManager.IsAskedFor(RegionsFeatureIntroduction)),
        ];

    /// <summary>
    /// The first purchased gate that can take another airplane, or null when there is none.
    /// </summary>
    public GateUpgradable? GateWithRoom => GatesModel.GetPurchasedGates().Find(gate => GatesModel.CanAssignNewPlane(gate.ID));

    /// <summary>
    /// Cards and tokens must both suffice. The first match in the fleet's order is taken,
    /// freighters never, and null means that nothing can be ranked up now.
    /// </summary>
    public AirplaneData? AirplaneToRankUp =>
        Array.Find(
            FleetModel.Airplanes,
            airplane =>
                airplane is { IsPurchased: true, IsCargo: false }
                && FleetModel.CanSpendCards(airplane)
                && FleetModel.CanSpendTokens(airplane)
        );

    /// <summary>
    /// Second means any airplane but the one of the tutorial, not a place in the fleet's order.
    /// Enough boarding time must be left at its gate for the lesson to be played. If the gate is
    /// not found, the comparison with null is false and the airplane is passed over.
    /// </summary>
    public AirplaneData? SecondAirplaneBoarding =>
        Array.Find(
            FleetModel.Airplanes,
            airplane =>
                airplane
                    is {
                        // The pattern also fails on an airplane without a trip, so the trip can be
                        // read without a check further down.
                        IsCargo: false,
                        AirplaneAirport: { status: eAirplaneStatus.Boarding, destination: eAirplaneDestination.ToAirport } trip
                    }
                && airplane.AirplaneType != TutorialsManager.TutorialAirplaneType
                && GatesModel.GetGateByID(trip.GateIndexInProcess)?.LeftServiceTime >= LeastBoarding
        );

    /// <summary>
    /// Null unless the airport whose window was opened is being upgraded at this moment. Its lesson
    /// asks only while that window is open, because In tests the window first.
    /// </summary>
    public AirportUpgradable? GrowingAirport =>
        MapModel.GetAirportData(MapModel.OpennedAirportWindow) is { UpgradeState: eUpgradeState.InProgress } airport ? airport : null;

    private bool IsAtHome => ScenesModel.CurrentScene == eSceneType.HeadquarterAirport;
    /// <summary>
    /// The scene alone is not enough: the selected airplane must be ready too.
    /// </summary>
    private bool IsFlying => ScenesModel.CurrentScene == eSceneType.FlightPhase && FleetModel.SelectedAirplaneReady;

    /// <summary>
    /// The counterpart of SecondAirplaneBoarding: here the selected airplane boards for a
    /// destination other than ToAirport, and the player must be in the take-off scene.
    /// </summary>
    private bool IsBoardingAbroad =>
        ScenesModel.CurrentScene == eSceneType.TakeOff
        && FleetModel.GetSelectedAirplane()
            is {
                IsCargo: false, // no guests board a freighter
                AirplaneAirport: { status: eAirplaneStatus.Boarding, destination: not eAirplaneDestination.ToAirport }
            };

    /// <summary>
    /// Goes by the variant that this player gets, so whoever was given the alternative form must
    /// have completed that one. A lesson completed as known counts just like one that was taught.
    /// </summary>
    private bool Knows(eTutorialType type) => TutorialsManager.IsTutorialComplete(TutorialsManager.GetAlternativeTypeTutorialIsExist(type));

    private bool HasTwoAtWork() => FleetModel.GetAssignedPlanesCount() > 1;

    /// <summary>
    /// Compares with the offers that are there from the start: with two of those, a total of 2
    /// means nobody was hired, and 3 means somebody was.
    /// </summary>
    private bool HasHiredABuilder() =>
        BuildersModel.TotalBuildersCount > BuildersModel.BuildersConfig.BuildersInfo.Count(offer => offer.AvailableFromStart);

    private bool HasFreighter() => FleetModel.HasAnyPlaneOfClass(eAirplaneClass.Cargo);

    /// <summary>One that is taught in a window which the player has open.</summary>
    private TutorialMoment In<TWindow>(eTutorialType type, Func<bool> isDue, Func<bool>? isKnown = null) =>
        new(type, () => WindowsModel.IsWindowOpened(typeof(TWindow)) && isDue(), isKnown, typeof(TWindow), IsUrgent: true);
}
