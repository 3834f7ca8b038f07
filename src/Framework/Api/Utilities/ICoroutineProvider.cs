namespace Core.Api.Utilities.Providers;

using static Core.Api.Injection.NullObject;

/// <summary>Runs routines for those who are no components, and beyond the end of a scene.</summary>
public interface ICoroutineProvider
{
    Routine? StartCoroutine(IEnumerator<Wait>? routine);
    void StopCoroutine(Routine? routine);
    void StopAllCoroutines();
}

public sealed class NullCoroutineProvider : ICoroutineProvider
{
    public Routine? StartCoroutine(IEnumerator<Wait>? routine) => Warn<Routine?>(this, default);

    public void StopCoroutine(Routine? routine) => Warn(this);

    public void StopAllCoroutines() => Warn(this);
}
