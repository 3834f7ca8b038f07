namespace Quillmoor.Scripts.UI;

/// <summary>Stands beside a button that takes gems. Often that has just taken another's place, and a second tap was still meant
/// for the other one: it takes none for a moment.</summary>
[Requires(typeof(Button))]
public sealed class GemButton : Component
{
    private const double RestSeconds = 0.5;

    protected override void OnEnable() => Get<Button>()!.RestsUntil = Time.UnscaledNow + RestSeconds;
}
