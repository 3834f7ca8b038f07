namespace Platform.Device;

/// <summary>What the device offers never answers inside the call.</summary>
public static class Answers
{
    /// <summary>In the next frame at the earliest, also during a pause; not at all once the owner is gone.</summary>
    public static Routine? AnswerLater(this Component owner, Action answer, float seconds = 0) => owner.Run(After(seconds, answer));

    private static IEnumerator<Wait> After(float seconds, Action answer)
    {
        yield return seconds > 0 ? Wait.RealSeconds(seconds) : Wait.Frame;
        answer();
    }
}
