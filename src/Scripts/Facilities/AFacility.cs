namespace Quillmoor.Scripts;

/// <summary>Shows one facility of the shown airplane.</summary>
public abstract class AFacility : Component
{
    public abstract eFacilityType FacilityType { get; }
    public abstract int Index { get; }

    public abstract System.Numerics.Vector3 GetFacilityCenter();

    public abstract void OnClick(bool isRedirect);

    /// <summary>Begins to show what it earns.</summary>
    public abstract void InitManualIncome();
}
