namespace Quillmoor.Scripts.UI.Gates;

using Newtonsoft.Json;

public enum eDestinationState
{
    /// <summary>Linked.</summary>
    Active = 0,
    Passive = 1,
}

/// <summary>One end of a route: a gate holds its airport's id, the airport its gate's.</summary>
public sealed class DestinationStatus
{
    public eDestinationState DestinationState = eDestinationState.Passive;

    [JsonIgnore]
    public GameEvent<int> OnDestinationIDChanged { get; } = new();

    /// <summary>-1 for none.</summary>
    public int ID
    {
        get;
        set
        {
            field = value;
            OnDestinationIDChanged.Raise(value);
        }
    } = -1;

    public void Link(int id) => (DestinationState, ID) = (eDestinationState.Active, id);

    public void Unlink() => (DestinationState, ID) = (eDestinationState.Passive, -1);
}
