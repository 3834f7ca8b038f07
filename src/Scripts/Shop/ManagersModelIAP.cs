namespace Quillmoor.Scripts.Models;

/// <summary>What the managers that the player has hired add to times and limits, in percent.</summary>
public sealed class ManagersModelIAP : IModel
{
    public int ConstructionTime { get; set; }

    public int BoardingTime { get; set; }

    public int RankUpTime { get; set; }

    public int DepositCapacity { get; set; }

    public int Offline { get; set; }
}
