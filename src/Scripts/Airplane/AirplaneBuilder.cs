namespace Quillmoor.Scripts;

/// <summary>Puts the shown airplane together. None is shown yet.</summary>
public sealed class AirplaneBuilder
{
    public bool IsReady => true;
}
