/*
 * Blinks the lamps and switches the vapour of wings and tail. Loading a scene sets both afresh; in
 * between, the take-off signal brings the vapour after a delay and StopTakeInAnimation ends it.
 * The blinking is an endless routine kept in a field, so it has to be stopped before another
 * starts.
 */
namespace Quillmoor.Scripts;

/// <summary>A part with blinking lamps, which draws vapour through the air from take-off to touch-down.</summary>
public abstract class LampPart : PartView
{
    /// <summary>Seconds from the first roll until the wheels leave the ground.</summary>
    private const float LiftOff = 2;

    [Authored]
    private SceneObject? _effect;

    [Authored]
    private SceneObject[] _lamps = [];

    /// <summary>Seconds for which the lamps are lit, and dark.</summary>
    [Authored]
    private float _disableDelay = 3,
        _enableDelay = 0.5f;

    private Routine? _blinking;

    [Inject]
    public StartTakOffAnimation StartTakOffAnimation { get; set; }

    [Inject]
    public StopTakeInAnimation StopTakeInAnimation { get; set; }

    protected override void OnStart()
    {
        base.OnStart();
        Hear(StartTakOffAnimation, () => Run(ShowEffectAloft()));
        Hear(StopTakeInAnimation, HideEffect);
    }

    protected override void OnLoadScene(eSceneType scene)
    {
        base.OnLoadScene(scene);
        // Set from the scene as well, since a part may load in mid-air, with no take-off signal to
        // bring the vapour.
        _effect?.IsActive = IsInTheAir;
        // In maintenance the lamps do not go out but stay lit.
        if (scene == eSceneType.MaintenancePhase)
            StopLampAnimation();
        else
            ShowLampAnimation();
    }

    private IEnumerator<Wait> ShowEffectAloft()
    {
        yield return Wait.Seconds(LiftOff);
        ShowEffect();
    }

    public void ShowEffect() => _effect?.IsActive = true;

    public void HideEffect() => _effect?.IsActive = false;

    public void ShowLampAnimation()
    {
        // Two routines at once would switch the same lamps out of step.
        StopLampAnimation();
        _blinking = Run(Blink());
    }

    public void StopLampAnimation()
    {
        _blinking?.Stop();
        // The routine may have been stopped in its dark spell, so the lamps are lit again.
        Light(true);
    }

    /// <summary>
    /// Waits before the first switch, as ShowLampAnimation has just lit the lamps; with the
    /// defaults a round takes 3 + 0.5 = 3.5 seconds.
    /// </summary>
    private IEnumerator<Wait> Blink()
    {
        while (true)
        {
            yield return Wait.Seconds(_disableDelay);
            Light(false);
            yield return Wait.Seconds(_enableDelay);
            Light(true);
        }
    }

    private void Light(bool isLit)
    {
        foreach (var lamp in _lamps)
            lamp.IsActive = isLit;
    }
}

/// <summary>
/// Adds only its kind; lamps and vapour come from LampPart, as for TailPart.
/// </summary>
public sealed class WingsPart : LampPart
{
    public override eExternalUpgradeType ExternalUpgradeType => eExternalUpgradeType.Wings;
}

public sealed class TailPart : LampPart
{
    public override eExternalUpgradeType ExternalUpgradeType => eExternalUpgradeType.Tail;
}
