namespace Quillmoor.Scripts;

/// <summary>A step of the start: the debuffs that the gates' saves name come to life again.</summary>
public sealed class InitializeDebuffsCommand : Command
{
    [Inject]
    public GatesModel GatesModel { get; set; }

    [Inject]
    public DebuffsModel DebuffsModel { get; set; }

    public override void Execute()
    {
        foreach (var gate in GatesModel.Gates)
        foreach (var (type, level) in gate.ActiveDebuffs.ToArray()) // each writes itself back
            DebuffsModel.ApplyFromSave(type, gate, level);
    }
}
