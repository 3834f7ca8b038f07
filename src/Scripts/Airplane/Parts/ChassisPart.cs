/*
 * Moves the wheels with the scenes and signals of a flight. ChassisPart decides when they fold and
 * whether their meshes show, and ChassisAnimatorHelper moves the legs by a tween on Folded.
 * Opening and closing run as routines held in one field, so a new move stops the last. Without a
 * helper the meshes are just switched.
 */
namespace Quillmoor.Scripts;

/// <summary>The wheels: folded away after take-off, and out again for the landing.</summary>
public sealed class ChassisPart : PartView
{
    private const float RetractDelay = 1.5f,
        SmokeSeconds = 2;

    /// <summary>Without it the wheels stay out all the way.</summary>
    [Authored]
    public bool HasAnimation = true;

    [Authored]
    private SceneObject? _landingEffect;

    [Authored]
    private ChassisPart? _nextChassis;

    [Authored]
    private ChassisAnimatorHelper? _chassisAnimatorHelper;

    /// <summary>It comes out anew when it is put on, on the ground.</summary>
    [Authored]
    private bool _canUpgrade;

    /// <summary>
    /// The fold or unfold last started; the smoke runs apart from it.
    /// </summary>
    private Routine? _moving;

    [Inject]
    public StartTakOffAnimation StartTakOffAnimation { get; set; }

    [Inject]
    public StopTakeInAnimation StopTakeInAnimation { get; set; }

    public override eExternalUpgradeType ExternalUpgradeType => eExternalUpgradeType.Chassis;

    protected override void OnStart()
    {
        base.OnStart();
        Hear(StopTakeInAnimation, ShowLandingEffect);
        Hear(
            StartTakOffAnimation,
            () =>
            {
                // HideChassis does not look at HasAnimation itself, so wheels that must stay out
                // are held back here.
                if (HasAnimation && CurrentSceneType == eSceneType.TakeOff)
                    HideChassis();
            }
        );
        if (_canUpgrade && CurrentSceneType is eSceneType.TakeOff or eSceneType.MaintenancePhase)
            OpenChassis(RetractDelay);
    }

    protected override void OnLoadScene(eSceneType scene)
    {
        // Whatever the last scene left half done is ended first, and the legs are put straight,
        // before the new scene decides on the meshes.
        _moving?.Stop();
        _chassisAnimatorHelper?.Hold(folded: false);
        if (scene == eSceneType.Landing)
            OpenChassis(0);
        else
            SetActivePartMeshes(scene != eSceneType.FlightPhase || !HasAnimation);
        base.OnLoadScene(scene);
    }

    public void OpenChassis(float delay)
    {
        if (HasAnimation && _chassisAnimatorHelper is { } legs)
            Move(Extend(legs, delay));
        else
            SetActivePartMeshes(true);
    }

    public void HideChassis()
    {
        if (_chassisAnimatorHelper is { } legs)
            Move(Retract(legs));
        else
            SetActivePartMeshes(false);
    }

    private void Move(IEnumerator<Wait> steps)
    {
        // Otherwise an older Retract could still hide the meshes after a newer Extend has shown
        // them.
        _moving?.Stop();
        _moving = Run(steps);
    }

    private IEnumerator<Wait> Extend(ChassisAnimatorHelper legs, float delay)
    {
        yield return Wait.Seconds(delay);
        SetActivePartMeshes(true);
        // The tween runs from the present pose to 0; legs already out would not move, so they are
        // folded first.
        legs.Hold(folded: true);
        yield return legs.OpenChassis(GetAnimationMaxLenght());
    }

    private IEnumerator<Wait> Retract(ChassisAnimatorHelper legs)
    {
        yield return Wait.Seconds(RetractDelay);
        yield return legs.CloseChassis(GetAnimationMaxLenght());
        // Hidden only once the legs are in, or the folding would not be seen.
        SetActivePartMeshes(false);
    }

    public void ShowLandingEffect() => Run(Smoke());

    private IEnumerator<Wait> Smoke()
    {
        _landingEffect?.IsActive = true;
        yield return Wait.Seconds(SmokeSeconds);
        _landingEffect?.IsActive = false;
    }

    /// <summary>
    /// Only the piece with index 0 plays it; the others ignore the call.
    /// </summary>
    public override void PlayUpgradeAnimation()
    {
        if (PartIndex == 0)
            base.PlayUpgradeAnimation();
    }

    /// <summary>
    /// Adds the length of the next chassis, if there is one, but not of any that follows that one:
    /// 2 and 3 seconds give 5.
    /// </summary>
    public float GetChassisAnimationLenght() => GetAnimationMaxLenght() + (_nextChassis?.GetAnimationMaxLenght() ?? 0);
}

/// <summary>Folds the legs below it.</summary>
public sealed class ChassisAnimatorHelper : Component
{
    /// <summary>From 0, out, to 1.</summary>
    public float Folded
    {
        get;
        private set
        {
            // Passed on to inactive legs too, so that they have the right pose when they are
            // shown.
            field = value;
            foreach (var leg in Object.AllBelow<ModelMotion>(inactive: true))
                leg.Folded = value;
        }
    }

    public void Hold(bool folded)
    {
        // A tween still running would write over the pose set below.
        Game.Current.Tweens.Kill(this);
        Folded = folded ? 1 : 0;
    }

    public Tween OpenChassis(float seconds) => FoldTo(0, seconds);

    public Tween CloseChassis(float seconds) => FoldTo(1, seconds);

    private Tween FoldTo(float end, float seconds) =>
        Tween.To(this, () => Folded, value => Folded = value, end, seconds).With(Ease.InOutSine);
}
