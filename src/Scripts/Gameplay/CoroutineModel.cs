namespace Quillmoor.Scripts.Models;

/// <summary>Runs routines for those who are no components, whatever scene is shown.</summary>
public sealed class CoroutineModel
{
    [Inject]
    public ICoroutineProvider CoroutineProvider { get; set; }

    public Routine? StartCoroutine(IEnumerator<Wait> routine) => CoroutineProvider.StartCoroutine(routine);

    public void StopCoroutine(Routine? routine) => CoroutineProvider.StopCoroutine(routine);

    public void StopAllCoroutines() => CoroutineProvider.StopAllCoroutines();
}
