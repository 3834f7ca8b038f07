namespace Quillmoor.Scripts;

/// <summary>A facility whose room appears with the purchase, and is told of its furniture.</summary>
public abstract class RoomFacility : BaseCrewFacility
{
    [Authored]
    private SceneObject _room;

    protected override Transform PartsParent => _room.Transform;

    protected override void Draw(bool isNew)
    {
        _room.IsActive = true;
        base.Draw(isNew);
    }

    protected override UpgradeHelper? DrawHelper(SceneObject? model, int index)
    {
        var helper = base.DrawHelper(model, index);
        if (helper != null)
            _room.Get<IFacilityRoom>()?.SetUpgrades(helper, helper.UpgradeItem);
        return helper;
    }
}

public sealed class DutyFreeFacility : RoomFacility;

public sealed class SpaFacility : RoomFacility;

public sealed class FlyBarberFacility : RoomFacility;

/// <summary>Its bubble shows also while nobody works there.</summary>
public sealed class CasinoFacility : RoomFacility
{
    protected override AManualIncomeStrategy GetIncomeStrategy() =>
        FacilityData.AutomatedCollectionUnlocked ? new AutocollectCasinoStrategy() : new BaseCasinoStrategy();
}

/// <summary>The technicians' room. It earns nothing, and asks for crew also while something is broken.</summary>
public sealed class EnergyGeneratorFacility : BaseCrewFacility
{
    protected override bool Earns => false;
    protected override bool MayAskForCrew => true;
}

public static class Staffing
{
    /// <summary>Somebody works there, or nobody has to.</summary>
    public static bool IsStaffed(this FacilityData facility) =>
        !facility.CrewRequired.IsHasCrew || facility.CrewRequired.CurrentCrewMembersCount > 0;
}
