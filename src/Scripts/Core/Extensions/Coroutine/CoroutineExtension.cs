namespace Quillmoor.Scripts.Core.Extensions.Coroutine;

/// <summary>How routines are started and ended on a component, whatever has become of it.</summary>
public static class CoroutineExtension
{
    /// <summary>None when the component is gone or its object inactive, or when there is no routine.</summary>
    public static Routine? StartCoroutine(this Component? behaviour, IEnumerator<Wait>? routine) => routine.RunInternal(behaviour);

    public static Routine? RunInternal(this IEnumerator<Wait>? routine, Component? owner) => Game.Current.Routines.Start(routine, owner);

    public static void WithCallback(this IEnumerator<Wait> routine, Component? owner, Action? onComplete) =>
        routine.IncludeCallback(onComplete).RunInternal(owner);

    public static IEnumerator<Wait> IncludeCallback(this IEnumerator<Wait> routine, Action? onComplete)
    {
        yield return Wait.For(routine);
        onComplete?.Invoke();
    }

    /// <summary>A failure also says where the routine was begun.</summary>
    public static IEnumerator<Wait> IncludeCallerInfo(
        this IEnumerator<Wait> routine,
        (string memberName, string sourceFilePath, int sourceLineNumber) caller
    )
    {
        while (true)
        {
            try
            {
                if (!routine.MoveNext())
                    yield break;
            }
            catch (Exception e)
            {
                Log.Exception(e);
                throw new AggregateException(
                    new InvalidOperationException(
                        $"Exception owner\nmember name: {caller.memberName}\nsource file path: {caller.sourceFilePath}\n"
                            + $"source line number: {caller.sourceLineNumber}"
                    ),
                    e
                );
            }
            yield return routine.Current;
        }
    }

    /// <summary>Ends the routine that a field holds, and empties the field. Any other handle changes nothing.</summary>
    public static void End(this Routine? routine, ref Routine? held, Component? owner = null)
    {
        if (routine == null || routine != held)
            return;
        routine.Stop();
        held = null;
    }
}
