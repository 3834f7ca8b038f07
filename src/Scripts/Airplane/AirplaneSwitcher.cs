namespace Quillmoor.Scripts;

/// <summary>Knows whether an airplane is set up. The scenes bring its model along.</summary>
public sealed class AirplaneSwitcher
{
    private bool _exists;

    public bool IsAirplaneExist() => _exists;

    public void CreateAirplane() => _exists = true;

    public void DestroyAirplane() => _exists = false;
}
