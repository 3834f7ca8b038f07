/*
 * Rolls for a breakdown of one device, marks its part in the facility's data, and plays the sounds
 * and visuals that go with it. Init must come first, since it finds the facility and part and
 * connects the handlers to the device's events. From then on TryBreak, Repairing and Repair follow
 * those events, and Show ends by dispatching the signal that BreakdownsView hears.
 */
namespace Quillmoor.Scripts;

using System.Numerics;

/// <summary>On a device that can break: it throws the dice, marks the part, and shows smoke and a warning until it is mended.</summary>
public sealed class BreakdownFacilityEntity : Component
{
    private const float IconSeconds = 0.5f;

    [Authored]
    private SceneObject? _breakParticles;

    [Authored]
    private Transform? _breakdownWarningPlaceholder;

    /// <summary>
    /// Both are null until Init has run, and the handlers use them unchecked.
    /// </summary>
    private FacilityData _facility = null!;
    private FacilityUpgradable _part = null!;
    private SceneObject? _icon;

    [Inject]
    public AirplaneFlightFacilitiesModel AirplaneFlightFacilitiesModel { get; set; }

    [Inject]
    public GameScheduleModel GameScheduleModel { get; set; }

    [Inject]
    public SoundServicesModel SoundServicesModel { get; set; }

    [Inject]
    public AirplaneStarsModel AirplaneStarsModel { get; set; }

    [Inject]
    public AnalyticsModel AnalyticsModel { get; set; }

    [Inject]
    public FacilityBreakageSignal FacilityBreakageSignal { get; set; }

    [Inject]
    public BreakdownsView BreakdownsView { get; set; }

    /// <summary>The device beside it calls this when it starts.</summary>
    public void Init(eFacilityType facilityType, int index)
    {
        _facility = AirplaneFlightFacilitiesModel.GetData(facilityType, index)!;
        var device = Get<BreakableEntity>()!;
        // The first part of this kind stands for the device, so the facility must have at least
        // one.
        _part = _facility.GetFacilityUpgradables(device.UpgradeItem)[0];
        Hear(device.TryBreakFacilityEntity, TryBreak);
        Hear(device.RepairingFacilityEntity, Repairing);
        Hear(device.RepairFacilityEntity, Repair);
        if (device.IsBroken)
            Show(isBroken: true);
    }

    public void TryBreak()
    {
        // A roll above the percentage leaves the device whole: at 30 percent, a roll of 45 ends
        // here.
        if (AirplaneStarsModel.GetAirplaneBreakdownPercent(_facility.AirplaneOwner) < Game.Current.Chance.Next(100))
            return;
        // Read before the part is marked, because marking it makes FacilityBroken true. A second
        // device that breaks in the same facility thus sends no second report.
        bool wasWhole = !_facility.FacilityBroken;
        _part.FacilityBreakage(GameScheduleModel.DayTimer);
        SoundServicesModel.PlaySound(Sounds.FacilityBroken);
        Show(isBroken: true);
        if (wasWhole)
            AnalyticsModel.BreakFacility((int)_facility.AirplaneOwner, (_facility.FacilityType, _facility.Index));
    }

    public void Repairing()
    {
        SoundServicesModel.PlaySound(Sounds.FacilityRepairment);
        _facility.StartRepairing();
        _part.FacilityRepairing(GameScheduleModel.DayTimer);
    }

    public void Repair()
    {
        _part.FacilityRepairingDone();
        _facility.BrokenAfterSave = false;
        Show(isBroken: false);
        // Reported only once the last broken part works again, so the part has to be marked as
        // done before this check.
        if (!_facility.FacilityBroken)
            AnalyticsModel.RepairFacility((int)_facility.AirplaneOwner, (_facility.FacilityType, _facility.Index));
    }

    private void Show(bool isBroken)
    {
        _breakParticles?.IsActive = isBroken;
        if (_icon.Alive() is { } old)
            old.Transform.ScaleTo(0, IconSeconds).OnComplete(old.Destroy);
        _icon =
            isBroken && _breakdownWarningPlaceholder != null
                ? BreakdownsView.BreakdownItemWarningIcon?.Copy(_breakdownWarningPlaceholder)
                : null;
        // The new icon grows from nothing while the old one shrinks and is destroyed at the end of
        // its own animation.
        _icon?.Transform.LocalScale = Vector3.Zero;
        _icon?.Transform.ScaleTo(1, IconSeconds);
        FacilityBreakageSignal.Dispatch(_facility, isBroken);
    }
}
