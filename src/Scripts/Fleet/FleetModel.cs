namespace Quillmoor.Scripts.Models;

using Quillmoor.Scripts.Core.Observer;

/// <summary>The player's airplanes. None is shown yet.</summary>
public sealed class FleetModel
{
    private const int None = -1;

    /// <summary>The airplane whose inside is shown, as a number of its type; -1 for none.</summary>
    public ReactiveProperty<int> SelectedAirplaneId { get; } = new(None);

    /// <summary>The window that shows one airplane is open.</summary>
    public bool AirplaneDetailsWindowIsActive => false;

    public bool IsSelectedAirplane() => SelectedAirplaneId != None;
}
