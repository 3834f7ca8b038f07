namespace Quillmoor.Scripts.Models;

/// <summary>What holds for the whole game, as its configuration says. There is none yet.</summary>
public sealed class GameInfoModel
{
    public FlightModeInfoItem FlightModeInfo { get; } = new();

    public ReductionTimersInfoItem ReductionTimersInfo { get; } = new();
}

public sealed class FlightModeInfoItem
{
    /// <summary>The music of the headquarters goes on during flights.</summary>
    public bool MusicState;
}
