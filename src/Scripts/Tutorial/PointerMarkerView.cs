namespace Quillmoor.Scripts;

using Quillmoor.Scripts.Core;

/// <summary>Marks something that a tutorial can point at.</summary>
public sealed class PointerMarkerView : ViewCached
{
    [Authored]
    public string Tag { get; set; } = "";
}

public static class PointerMarkerExtension
{
    /// <summary>One that it has already stays.</summary>
    public static void Mark(this SceneObject thing, string tag)
    {
        if (thing.Get<PointerMarkerView>() == null)
            thing.Add<PointerMarkerView>().Tag = tag;
    }
}
