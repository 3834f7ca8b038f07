/*
 * Offers cheats that raise or lower the debuff level of one selected gate. The slider sets
 * _selectedGateID, which the drawn text and both operations use to find the gate. Each change of
 * the selection or the debuff raises _onGateIdChanged, through which the text's updater hears that
 * it must be drawn again.
 */
namespace Quillmoor.Scripts.UI.Gameplay;

using static CheatMethodTypes;
using static CheatPages;

/// <summary>The page "Debuffs": burdens a gate, or relieves it.</summary>
[CheatClass("Debuffs"), CheatContext(GameplayContextKey)]
public sealed class DebuffsCheatService
{
    private const eDebuffType Debuff = eDebuffType.TlmGateNegativeImpact;

    private readonly GameEvent _onGateIdChanged = new();
    private int _selectedGateID;

    [Inject]
    public GatesModel GatesModel { get; set; }

    [Inject]
    public DebuffsModel DebuffsModel { get; set; }

    /// <summary>
    /// Built at first use and kept, so the slider's positions refer to the gates that existed then.
    /// </summary>
    private List<int> GateIDs => field ??= GatesModel.Gates.ConvertAll(gate => gate.ID);
    /// <summary>
    /// Looked up at each use; the selected id has to belong to a gate.
    /// </summary>
    private GateUpgradable Gate => GatesModel.GetGateByID(_selectedGateID)!;

    [
        CheatGroup("Gates", "Gates"),
        CheatMethod("draw_gate_id", "Selected gate ID : ", DataGetter),
        CheatQuickAccess,
        CheatDependencies("draw_gate_id_updater")
    ]
    public string DrawGateID() => $"GATE : {Gate.Name}, TLM debuff {(Gate.TryGetDebuff(Debuff, out var debuff) ? debuff.Level : 0)}";

    [CheatGroup("Gates", "Gates"), CheatMethod("draw_gate_id_updater", "", Listener)]
    public void DrawgateIdUpdater(Action callback, bool subscribe) => _onGateIdChanged.Listen(callback, subscribe);

    /// <summary>
    /// Pick turns the slider's value into one of GateIDs, and GetgateIdNormalizedRange leads back
    /// from the id to the position, so both must use the same list.
    /// </summary>
    [
        CheatGroup("Gates", "Gates"),
        CheatMethod("select_gate_id", "Select gate ID", Range),
        CheatQuickAccess,
        CheatDependencies("get_gate_id_norm")
    ]
    public void SelectGateID(float value)
    {
        _selectedGateID = CheatSliders.Pick(GateIDs, value);
        _onGateIdChanged.Raise();
    }

    [CheatGroup("Gates", "Gates"), CheatMethod("get_gate_id_norm", "Select gate ID", DataGetter), HideCheatView]
    public float GetgateIdNormalizedRange() => CheatSliders.PositionOf(GateIDs, _selectedGateID);

    [CheatGroup("Debuffs", "Debuffs"), CheatMethod("debuff_gate", "Set TLM Debuff on gate", Operation)]
    public void ApplyDebuffToGate() => Change(DebuffsModel.ApplyToTarget);

    [CheatGroup("Debuffs", "Debuffs"), CheatMethod("debuff_gate", "Remove TLM Debuff from gate", Operation)]
    public void RemoveDebuffFromGate() => Change(DebuffsModel.RemoveFromTarget);

    /// <summary>
    /// Saves after the change, so the new level is included, and then has the text redrawn.
    /// </summary>
    private void Change(Action<eDebuffType, UpgradableData> change)
    {
        change(Debuff, Gate);
        GatesModel.SaveData();
        _onGateIdChanged.Raise();
    }
}
