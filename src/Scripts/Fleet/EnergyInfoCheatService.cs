/*
 * A cheat page that compares, for each airplane type, the energy its facilities may require with
 * the energy they may supply. AirplanesList supplies the types, DisplayAirplanesExperienceInfo
 * builds the message for one type, and DataUpdateListener ties that message to an event raised
 * every second. The attributes link the three by the names of their cheat methods, so a renamed
 * method must be renamed in CheatDependencies too.
 */
namespace Quillmoor.Scripts.UI.Gameplay;

using global::Core.CheatSystem;
using static CheatMethodTypes;
using static CheatPages;

/// <summary>The page "Airplanes energy": whether the tables give each airplane enough of it.</summary>
[CheatClass("Airplanes energy"), CheatContext(GameplayContextKey)]
public sealed class EnergyInfoCheatService
{
    private const string Energy = "AirplanesEnergyInfo",
        Title = "Airplanes energy info";

    /// <summary>
    /// Carries no data: it only tells listeners that the figures should be read again.
    /// </summary>
    private readonly GameEvent _onDataUpdated = new();

    [Inject]
    public ConfigsHolderModel ConfigsHolderModel { get; set; }

    [Inject]
    public CoroutineModel CoroutineModel { get; set; }

    [Inject]
    public IRemoteConfig RemoteConfig { get; set; }

    [Inject]
    public IRemoteEnvironmentService Environments { get; set; }

    [PostConstruct]
    public void Begin() =>
        CoroutineModel.StartCoroutine(
            EverySecond(() =>
            {
                // Nothing is raised while the panel is closed or is another kind of view.
                if (Cheats.CheatPanel is CheatScreenView { IsShown: true })
                    _onDataUpdated.Raise();
            })
        );

    [
        CheatGroup("AirplanesExperienceWarning", "Remote config info"),
        CheatMethod("AirplaneWarning", "Current remote config params", Message)
    ]
    public CheatMessageData DisplayConfigsInfo() =>
        Warning(
            $"<color=black>Storage path:</color> <color=blue>{Environments.CurrentLocalEnvironment?.Id}</color>\n<color=black>Ignore versioning:</color> {YesOrNo(RemoteConfig.IgnoreVersioning)}"
        );

    [CheatGroup(Energy, Title), CheatMethod("AirplanesList", "", Enumerator), CheatDependencies("AirplaneMessage")]
    public eAirplaneType[] AirplanesList() => Enum.GetValues<eAirplaneType>();

    [
        CheatGroup(Energy, Title),
        CheatMethod("AirplaneMessage", "{0}", Message),
        LinkedCheat,
        HideCheatView,
        CheatDependencies("AirplanesListener")
    ]
    public CheatMessageData DisplayAirplanesExperienceInfo(eAirplaneType airplane)
    {
        // A type without a facilities config, or without energy in it, gets an empty message
        // instead of a warning.
        if (ConfigsHolderModel.GetAirplaneFacilitiesConfig(airplane) is not { } cabin || !cabin.IsEnergyExist())
            return new();
        float needed = cabin.GetPossibleFacilitiesRequiredEnergy(),
            possible = cabin.GetPossibleFacilitiesEnergy();
        // Equal amounts are enough: 100 needed and 100 possible gives Info and "yes", while 120
        // needed and 100 possible gives Warning and "no". The current energy is shown but does not
        // affect the verdict.
        return new(
            needed <= possible ? CheatMessageTypes.Info : CheatMessageTypes.Warning,
            Lines(
                Line("Airplane name", ConfigsHolderModel.GetAirplaneConfig(airplane).AirplaneName),
                Line("Need energy", needed),
                Line("Exists energy", possible),
                Line("Current energy", cabin.GetAvailableEnergy()),
                Line("Enough energy", YesOrNo(needed <= possible))
            )
        );
    }

    /// <summary>
    /// One method serves both ways: subscribe decides whether the callback is added or removed. The
    /// airplane is not used, so each callback hears the same event.
    /// </summary>
    [CheatGroup(Energy, Title), CheatMethod("AirplanesListener", "", Listener), LinkedCheat]
    public void DataUpdateListener(eAirplaneType airplane, Action callback, bool subscribe) => _onDataUpdated.Listen(callback, subscribe);

    private static string Line(string label, object value) => $"<color=black>{label}:</color> <color=white>{value}</color>";

    private static string YesOrNo(bool holds) => holds ? "<color=green>yes</color>" : "<color=red>no</color>";
}
