namespace Quillmoor.Scripts;

/// <summary>The first scene's canvas: stays on the screen for two frames of the next scene.</summary>
public sealed class EntryCanvas : Component
{
    protected override void OnWake()
    {
        Object.KeepAcrossScenes();
        Run(Leave());
    }

    private IEnumerator<Wait> Leave()
    {
        yield return Wait.EndOfFrame;
        yield return Wait.EndOfFrame;
        Object.Destroy();
    }
}
