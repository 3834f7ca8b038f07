namespace Engine;

/// <summary>For the one loud button of a screen: it breathes when nobody has touched anything for a while.</summary>
[Requires(typeof(Button))]
public sealed class Breathing : Component
{
    private const float Patience = 3, // seconds
        Breath = 1.2f, // seconds
        Depth = 0.04f;

    private double _touched;

    protected override void OnEnable() => _touched = Time.UnscaledNow;

    protected override void OnFrame()
    {
        if (Game.Current.Input.Touches.Count > 0 || !Get<Button>()!.IsWorking)
            _touched = Time.UnscaledNow;
        float seconds = MathF.Max(0, (float)(Time.UnscaledNow - _touched) - Patience);
        Transform.LocalScale = new(1 + Depth / 2 * (1 - MathF.Cos(seconds / Breath * MathF.Tau)));
    }

    protected override void OnDisable() => Transform.LocalScale = new(1);
}
