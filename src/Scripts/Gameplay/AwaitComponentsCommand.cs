namespace Quillmoor.Scripts;

using Quillmoor.Scripts.Models;

/// <summary>The start goes on when the components of the gameplay scene have started, so that they hear what the next
/// steps tell.</summary>
public sealed class AwaitComponentsCommand : Command
{
    [Inject]
    public CoroutineModel CoroutineModel { get; set; }

    public override void Execute() => RetainFor(CoroutineModel.StartCoroutine(OneFrame()));

    private static IEnumerator<Wait> OneFrame()
    {
        yield return Wait.Frame;
    }
}
