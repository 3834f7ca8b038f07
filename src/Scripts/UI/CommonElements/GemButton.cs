namespace Quillmoor.Scripts.UI;

/// <summary>Stands beside a button that takes gems. Often that has just taken another's place, and a second tap was still meant
/// for the other one: it takes none for a moment, nor from a finger that hammers on without a pause.</summary>
[Requires(typeof(Button))]
public sealed class GemButton : Component, IPointerPress
{
    private const double RestSeconds = 0.5,
        Pause = 0.4;

    protected override void OnEnable() => Rest();

    private void Rest() => Get<Button>()!.RestsUntil = Time.UnscaledNow + RestSeconds;

    public void OnPress(PointerEvent pointer)
    {
        if (pointer.Pause < Pause)
            Rest();
    }
}
