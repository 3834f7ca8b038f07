namespace Quillmoor.Scripts;

/// <summary>What the collection of airplanes is opened with.</summary>
public sealed class AircraftCollectionOptions(int focusedAirplaneID, List<int>? highlightedAirplaneIDList) : WindowOptions
{
    public AircraftCollectionOptions()
        : this(FleetModel.None, null) { }

    /// <summary>The one that it scrolls to; -1 for none.</summary>
    [Authored]
    public int FocusedAirplaneID = focusedAirplaneID;

    [Authored]
    public List<int>? HighlightedAirplaneIDList = highlightedAirplaneIDList;
}
