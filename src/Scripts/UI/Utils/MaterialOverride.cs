namespace Quillmoor.Scripts.UI.Utils;

/// <summary>A material, and what takes its place for a while.</summary>
public sealed class MaterialOverride
{
    public Material? before,
        after;
}
