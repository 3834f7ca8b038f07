namespace Quillmoor.Scripts;

/// <summary>Puts the shown airplane together. None is shown yet.</summary>
public sealed class AirplaneBuilder
{
    public bool IsReady => true;

    public bool IsAirplaneReady => IsReady;

    /// <summary>It is changing its look.</summary>
    public bool IsEvolutionInProgress => false;
}
