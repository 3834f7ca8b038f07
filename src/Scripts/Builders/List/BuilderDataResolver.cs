/*
 * Gives each row of the builders' list its name and picture, chosen by the concrete type of the
 * job. Types without a case of their own fall back to the job's own name and to a general builder
 * picture.
 */
namespace Quillmoor.Scripts;

using static LocalizationModel;

/// <summary>What a job is called in the builders' list.</summary>
public sealed class BuilderDataResolver
{
    /// <summary>
    /// Without the leading #: the texts get the bare digits as an argument, and the tag written by
    /// hand below adds the sign itself.
    /// </summary>
    private const string ColorForName = "6C749E";

    [Inject]
    public MapModel MapModel { get; set; }

    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public WarehouseModel WarehouseModel { get; set; }

    /// <summary>
    /// The gate with a known destination must stand before the plain gate, which catches those
    /// whose airport is not found. The place of the colour among the arguments differs from text to
    /// text, so it has to match the placeholders of each key.
    /// </summary>
    public string Name(IBuilderUser job) =>
        job switch
        {
            GateUpgradable gate when MapModel.GetAirportData(gate.DestinationAirportId) is { } to => GetLocale(
                "Builders/UIKEY_BUILDERS_LIST_GATE_ASSIGNED",
                gate.Name,
                ColorForName,
                to.Name,
                to.ShortName
            ),
            GateUpgradable gate => GetLocale("Builders/UIKEY_BUILDERS_LIST_GATE_UNASSIGNED", gate.Name, ColorForName),
            AirportUpgradable airport => GetLocale("Builders/UIKEY_BUILDERS_LIST_AIRPORT", airport.Name, airport.ShortName, ColorForName),
            DepositUpgradable => GetLocale("Builders/UIKEY_BUILDERS_LIST_DEPOSIT", ColorForName),
            FacilityData facility => GetLocale(
                "Builders/UIKEY_BUILDERS_LIST_FACILITY",
                FleetModel.GetAirplaneConfig(facility.AirplaneOwner)!.AirplaneName,
                ColorForName,
                facility.Name
            ),
            WarehouseItemUpgradable item =>
                $"{GetLocale("Warehouse/UIKEY_WAREHOUSE_WND_HEADER")}<color=#{ColorForName}> - {item.ResourceType.GetLocale()}</color>",
            _ => job.Name,
        };

    /// <summary>
    /// The job's own icon wins. The switch binds tighter than ??, so it looks only at the resource
    /// type: a deposit without an icon is no warehouse item, gives null there and ends at the
    /// builder picture.
    /// </summary>
    public Picture? Icon(IBuilderUser job) =>
        job.Icon
        ?? (job as WarehouseItemUpgradable)?.ResourceType switch
        {
            { } goods => WarehouseModel.GetResourceIconNoShadow(goods),
            _ => Game.Current.Resources.Get<Sprite>("ui/builder"),
        };
}
