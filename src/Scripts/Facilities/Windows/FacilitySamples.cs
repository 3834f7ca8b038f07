/*
 * Builds the options that open a facility window in a chosen situation. Find takes the facility
 * from the airplane's config and puts it into a purchase state; each Stage then adjusts it further
 * and wraps it in the options of its window.
 */
namespace Quillmoor.Scripts;

using Quillmoor.Scripts.UI.WindowManager;

/// <summary>Names a facility for a window to be tried with.</summary>
public abstract class FacilitySample : StagedSample
{
    [Authored]
    public eAirplaneType Airplane;

    [Authored]
    public eFacilityType Facility;

    [Authored]
    public int Index;

    /// <summary>
    /// Airplane, Facility and Index must name an entry that the config has, since the result is
    /// used without a null check.
    /// </summary>
    protected FacilityData Find(ePurchaseType state)
    {
        var facility = Get<ConfigsHolderModel>().GetAirplaneFacilitiesConfig(Airplane).GetData(Facility, Index)!;
        facility.SetFacilityState(state);
        return facility;
    }
}

/// <summary>One that is bought.</summary>
public sealed class FacilityUpgradeSample : FacilitySample
{
    [Authored]
    public bool IsComplete;

    public override WindowOptions Stage()
    {
        var facility = Find(ePurchaseType.Purchased);
        if (IsComplete)
            Array.ForEach(facility.Upgrades, part => part.UpgradeToMaxRank());
        return new InternalUpgradeWindowOptions { FacilityData = facility };
    }
}

/// <summary>One that is for sale, or being built.</summary>
public sealed class FacilityConstructionSample : FacilitySample
{
    [Authored]
    public float? SecondsLeft;

    public override WindowOptions Stage()
    {
        var facility = Find(ePurchaseType.AvailableToPurchase);
        // Null leaves the facility for sale.
        if (SecondsLeft is { } left)
        {
            facility.SetFacilityBuilding();
            // Building has to begin first, as the time left is read from it. With 100 seconds to
            // build and 30 wanted, 70 are ticked off; 0 wanted ticks off all of them.
            facility.BuildingTick(facility.CurrentTimeBuilding - left);
        }
        return new ConstructionOptions { FacilityData = facility };
    }
}
