namespace Quillmoor.Scripts;

/// <summary>Shows as many of its pallets as the shown freighter's load fills, the last one first.</summary>
public sealed class CargoHold : Component
{
    [Authored]
    private List<SceneObject> _pallets = [];

    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public CargoRules CargoRules { get; set; }

    protected override void OnLateFrame()
    {
        if (FleetModel.GetSelectedAirplane() is not { IsCargo: true } freighter)
            return;
        double filled = (double)_pallets.Count * freighter.AirplaneCargoData.CargoLoaded / Math.Max(1, CargoRules.Capacity(freighter));
        for (int i = 0; i < _pallets.Count; i++)
            _pallets[^(i + 1)].IsActive = i < filled;
    }
}
