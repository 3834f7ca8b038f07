namespace Quillmoor.Scripts.Core.Extensions;

/// <summary>Calls that come some frames later, if the component still lives.</summary>
public static class ComponentExtension
{
    public static void RunDelayedFrame(this Component o, Action? method, int frames) => o.Run(RunDelay(method, frames));

    public static IEnumerator<Wait> RunDelay(Action? method, int delayFrames)
    {
        yield return Wait.Frames(delayFrames);
        method?.Invoke();
    }

    /// <summary>At the end of a frame, when its layout is settled.</summary>
    public static void RunDelayedEndFrame(this Component o, Action? method, int frames) => o.Run(RunDelayEndFrame(method, frames));

    public static IEnumerator<Wait> RunDelayEndFrame(Action? method, int delayFrames)
    {
        for (int i = 0; i < delayFrames; i++)
            yield return Wait.EndOfFrame;
        method?.Invoke();
    }
}
