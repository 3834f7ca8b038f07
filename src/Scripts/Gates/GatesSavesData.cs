namespace Quillmoor.Scripts.Config;

public sealed class GatesSavesData
{
    public const string SaveKeyConst = "GatesSavesData";

    /// <summary>In the order of the gates.</summary>
    public List<GateUpgradableSaveData> gatesSaves = [];

    /// <summary>In place of the usual level.</summary>
    public int? SelectDestinationRequirementPlayerLevel;
}
