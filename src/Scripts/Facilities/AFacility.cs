namespace Quillmoor.Scripts;

/// <summary>Shows one facility of the shown airplane.</summary>
public abstract class AFacility : Component
{
    public abstract eFacilityType FacilityType { get; }
    public abstract int Index { get; }

    /// <summary>Begins to show what it earns.</summary>
    public abstract void InitManualIncome();
}
