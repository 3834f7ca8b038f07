namespace Quillmoor.Scripts.UI;

/// <summary>What opening an airport costs. For nothing, the list is empty, and keeps its place.</summary>
public sealed class UnlockAirportRequirementResources : UIElementRequirementResources
{
    public override void Initialize(UpgradePriceValues price)
    {
        bool wasShown = Container.Object.IsActive;
        base.Initialize(price.IsFree ? new(null) : price);
        Container.Object.IsActive = wasShown;
    }
}
