namespace Quillmoor.Scripts.Models;

/// <summary>Whether art is on the device. All of it ships with the game.</summary>
public sealed class AddressablesModel
{
    public bool IsPlaneReady(eAirplaneType type) => true;
}
