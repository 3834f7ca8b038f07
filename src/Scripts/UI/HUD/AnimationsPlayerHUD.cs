/*
 * Routes each reward to the counter that should receive it. SetFlyingAnimation hears the HUD
 * signal, lets TargetOf find the first usable container for that kind, and dispatches a lone
 * flight or a row of particles that carries the container's bounce and the reward's OnComplete.
 * Containers are authored in the list or registered at run time, and their order decides who wins.
 * When none is usable, the reward is completed at once.
 */
namespace Quillmoor.Scripts.UI.HUD;

using System.Numerics;

/// <summary>Sends rewards on their way to the counter that they feed, and makes that bounce as they land.</summary>
public sealed class AnimationsPlayerHUD : Component
{
    private const int ParticlesCount = 6;
    private const float ParticlesDelay = 0.1f;

    /// <summary>Where one kind of reward lands.</summary>
    public sealed class Container
    {
        [Authored]
        public eUIEffectType EffectType;

        [Authored]
        public Transform FinishTransform;

        /// <summary>What bounces.</summary>
        [Authored]
        public Transform? ContainerTransform;

        /// <summary>What flashes.</summary>
        [Authored]
        public Graphic? ImageGlow;

        /// <summary>How far, and to which side, the ways bend.</summary>
        [Authored]
        public int AmplitudeValue = 35;

        [Authored]
        public Vector3 Direction = -Vector3.UnitX;

        [Authored]
        private float _punch = 0.12f,
            _alpha = 0.6f;

        private Tween? _bounce,
            _flash;

        /// <summary>Whether it can be seen now; left out: always.</summary>
        public Func<bool>? IsReady;

        /// <summary>With the flight's id and how much of it has landed, 0 to 1.</summary>
        public Action<int, float>? OnVfxProgress;

        /// <summary>
        /// PlayAnimation reads both values when it starts its tweens, so a change shows from the
        /// next bounce, not in one that is running.
        /// </summary>
        public void UpdateAnimParams(float punch, float alpha) => (_punch, _alpha) = (punch, alpha);

        public void PlayAnimation()
        {
            // A call can come while the last bounce, 0.3 seconds long, still runs. The old tweens
            // are killed and scale and alpha put back first, or the new ones would start from a
            // half-grown, half-lit counter.
            _bounce?.Kill();
            _flash?.Kill();
            if (ContainerTransform.Alive() is { } counter)
            {
                counter.LocalScale = Vector3.One;
                _bounce = counter.PunchScale(new(_punch, _punch, 0), 0.3f, 2).Unscaled();
            }
            if (ImageGlow.Alive() is { } glow)
            {
                glow.Color = glow.Color.WithAlpha(0);
                // Two repeats, back and forth, make one flash: up to _alpha, then back to 0.
                _flash = glow.FadeTo(_alpha, 0.05f).Repeat(2, backAndForth: true).Unscaled();
            }
        }
    }

    [Authored]
    private List<Container> _containers = [];

    [Inject]
    public FlyToPlayerHUDEffectSignal FlyToPlayerHudEffectSignal { get; set; }

    [Inject]
    public FlyingEffectSignal FlyingEffectSignal { get; set; }

    [Inject]
    public ParticlesFlyingEffectSignal ParticlesFlyingEffectSignal { get; set; }

    [Inject]
    public SoundServicesModel SoundServicesModel { get; set; }

    [Inject]
    public AccountLevelModel AccountLevelModel { get; set; }

    protected override void OnWake() => Hear(FlyToPlayerHudEffectSignal, SetFlyingAnimation);

    /// <summary>It takes the rewards of its kind from now on, in place of whoever did.</summary>
    public void RegisterReceiver(Container container)
    {
        // TargetOf takes the first match, so a newcomer goes to the front. One that is already
        // listed keeps its place.
        if (!_containers.Contains(container))
            _containers.Insert(0, container);
    }

    /// <summary>
    /// The next usable container of the same kind in the list then gets the rewards again.
    /// </summary>
    public void UnRegisterReceiver(Container container) => _containers.Remove(container);

    private void SetFlyingAnimation(PlayerHUDEffectParameters reward)
    {
        if (reward.Type == eUIEffectType.FlyingRowExperience && AccountLevelModel.IsMaxLevel)
            return;
        bool isSingle = reward.Type == eUIEffectType.FlyingDollar;
        // A lone dollar lands on the counter for rows of dollars, so a container registered for
        // FlyingDollar itself is not looked up.
        var target = TargetOf(isSingle ? eUIEffectType.FlyingRowDollars : reward.Type);
        // The comparison goes by the enum's numeric order, so moving members of eUIEffectType
        // changes which rewards are heard. The sound does not depend on a target being found.
        if (reward.Sound != null && reward.Type > eUIEffectType.FlyingDollar)
            SoundServicesModel.PlaySound(reward.Sound.SoundType);
        if (target == null)
            reward.OnComplete?.Invoke(); // nothing to see, but it may be what pays
        else if (isSingle)
            FlyAlone(reward, target);
        else
            FlyInRow(reward, target);
    }

    /// <summary>
    /// The landing place must be alive and active in the scene. A container without IsReady passes
    /// too: the call gives null, and null is not false.
    /// </summary>
    private Container? TargetOf(eUIEffectType type) =>
        _containers.Find(c =>
            c.EffectType == type && c.FinishTransform.Alive() is { Object.IsActiveInScene: true } && c.IsReady?.Invoke() != false
        );

    /// <summary>
    /// The container gives only its landing place and its bounce here; direction and amplitude are
    /// fixed, and its OnVfxProgress is not passed on.
    /// </summary>
    private void FlyAlone(PlayerHUDEffectParameters reward, Container target) =>
        FlyingEffectSignal.Dispatch(
            new()
            {
                Type = reward.Type,
                StartTransform = reward.StartTransform,
                FinishTransform = target.FinishTransform,
                Direction = -Vector3.UnitX,
                Scale = 1,
                FlyingTime = 1.3f,
                DestroyTime = 1,
                AmplitudeValue = 200,
                CompleteAnimation = target.PlayAnimation,
                OnComplete = reward.OnComplete,
            }
        );

    /// <summary>
    /// Here the container's own direction and amplitude bend the way, and its OnVfxProgress goes
    /// along, so that the counter can follow how much has landed.
    /// </summary>
    private void FlyInRow(PlayerHUDEffectParameters reward, Container target) =>
        ParticlesFlyingEffectSignal.Dispatch(
            new()
            {
                Type = reward.Type,
                StartTransform = reward.StartTransform,
                FinishTransform = target.FinishTransform,
                ParticlesCount = ParticlesCount,
                StartDelay = reward.TimeDelay,
                Delay = ParticlesDelay,
                Direction = target.Direction,
                AmplitudeValue = target.AmplitudeValue,
                CompleteAnimation = target.PlayAnimation,
                AnimationProgress = target.OnVfxProgress,
                OnComplete = reward.OnComplete,
            }
        );
}
