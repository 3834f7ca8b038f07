/*
 * Picks up the config, facilities and header record of the selected airplane whenever
 * InitializeAirplane is called, and keeps them until a later call finds another.
 */
namespace Quillmoor.Scripts.Models;

/// <summary>The tables and the record of the shown airplane, or of the last one that was.</summary>
public sealed class AirplaneFlightModel
{
    [Inject]
    public ConfigsHolderModel ConfigsHolderModel { get; set; }

    [Inject]
    public FleetModel FleetModel { get; set; }

    public AirplaneConfig? AirplaneConfig { get; private set; }
    public AirplaneFacilitiesInfo? AirplaneFacilitiesInfo { get; private set; }
    /// <summary>
    /// Starts as an empty record, so that it can be read before the first airplane.
    /// </summary>
    public AirplaneHeaderSave AirplaneSave { get; private set; } = new();

    public void InitializeAirplane()
    {
        if (FleetModel.GetSelectedAirplane() is { } airplane)
            (AirplaneConfig, AirplaneFacilitiesInfo, AirplaneSave) = (
                ConfigsHolderModel.GetAirplaneConfig(airplane.AirplaneType),
                airplane.FacilitiesInfo,
                airplane.AirplaneHeaderData
            );
    }
}
