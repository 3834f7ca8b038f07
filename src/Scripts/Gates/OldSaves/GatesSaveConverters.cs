/*
 * Carries gate saves across three versions: services that were running are resumed from their old
 * counters, debuffs are cleared, and unfinished constructions have their timers cut. All three
 * converters work on the record under the same save key, and the first also reads that record in
 * its older shape, pairing the two by gate Index. Where timings depend on the gate, its save is
 * handed to the gate's model before the base class's helper is called with both.
 */
namespace Quillmoor.Scripts.Services.VersionedSaveService.MigrationAdapters;

using Quillmoor.Scripts.Constants;

/// <summary>Takes up the boardings that ran at gates.</summary>
public sealed class GatesSaveConverter_1_18()
    : ABoardingConverter<GatesSavesData, GatesSaveConverter_1_18.GatesSavesData_1_17>(GatesSavesData.SaveKeyConst)
{
    public sealed class GatesSavesData_1_17
    {
        public List<GateUpgradableSaveData_1_17> gatesSaves = [];
    }

    public sealed class GateUpgradableSaveData_1_17 : OldCounters
    {
        public int Index;
    }

    [Inject]
    public GatesModel GatesModel { get; set; }

    [Inject]
    public SavesManager SavesManager { get; set; }

    protected override void Mend(GatesSavesData record, GatesSavesData_1_17 old)
    {
        foreach (var save in record.gatesSaves.Where(gate => gate.ServeStatus == eGateServeStatus.InServe))
        {
            // A gate without old counters or without a model is passed over whole, so its
            // airplane's save stays as it was too.
            if (
                old.gatesSaves.Find(gate => gate.Index == save.Index) is not { } counters
                || GatesModel.GetGateByID(save.Index) is not { } gate
            )
                continue;
            gate.SetGateSaveData(save);
            Resume(
                gate,
                save,
                counters,
                passengers => GatesModel.CalculateGateOnBoardingTime(gate, passengers),
                gate.TimeForPassengerGoingToGate
            );
            Board(save.CurrentServePlaneId);
        }
    }

    /// <summary>There is no time of preparation any more.</summary>
    private void Board(int airplaneId)
    {
        // The airplane lives under a key of its own, so it is loaded, changed and written back
        // here, apart from the gate record.
        var key = $"{AirplaneData.SaveKeyPart}{airplaneId}";
        // Only an airplane still in preparation is moved on; in any other status it returns before
        // anything is written, so a second run changes nothing.
        if (
            !SavesManager.LoadSave(key, out AirplaneFullSave? airplane)
            || airplane!.airplaneAirportSave.status != eAirplaneStatus.PreparationToBoarding
        )
            return;
        airplane.airplaneAirportSave.status = eAirplaneStatus.Boarding;
        airplane.airplaneScheduleSave.SetSchedulePhase(eAirplaneSchedulePhase.TakeOff, notify: false);
        SavesManager.SaveData(key, airplane);
    }
}

/// <summary>Since version 1.19 nothing slows gates down.</summary>
public sealed class GatesSaveConverter_1_19() : ARecordConverter<GatesSavesData>(GatesSavesData.SaveKeyConst, Migration.BETA_2_10)
{
    protected override void Mend(GatesSavesData record) => record.gatesSaves.ForEach(gate => gate.ActiveDebuffs?.Clear());
}

/// <summary>Version 1.20 builds faster.</summary>
public sealed class GatesSaveConverter_1_20() : ARecordConverter<GatesSavesData>(GatesSavesData.SaveKeyConst, Migration.BETA_2_11)
{
    [Inject]
    public GatesModel GatesModel { get; set; }

    protected override void Mend(GatesSavesData record)
    {
        // A gate with zero building time left is passed over before its model is looked up.
        foreach (var save in record.gatesSaves)
            if (save.CurrentTimeBuilding > 0 && Injected(GatesModel.GetGateByID(save.Index)) is { } gate)
            {
                gate.SetGateSaveData(save);
                CutTimer(save, gate);
            }
    }
}
