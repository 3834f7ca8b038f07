/*
 * Copies effect templates under its own transform in answer to three signals. Plain effects are
 * placed and left alone, while flights run as routines inside Counted, which raises ActiveEffects
 * before and lowers it after; when it falls to zero, CompletedFlyingEffectsSignal goes out. Fly
 * moves one picture along a curve frame by frame, whereas FlyInRow leaves the movement to a
 * particle system and only times the arrivals. Whoever calls IncreaseActiveEffects from outside
 * owes one DecreaseActiveEffects, or the signal does not come.
 */
namespace Quillmoor.Scripts;

using System.Numerics;
using Quillmoor.Scripts.Core;

/// <summary>Plays rewards on the screen and counts those that fly. They stay on its own canvas, over all windows, and go by real
/// time: neither a pause nor a counter that vanishes keeps one from arriving.</summary>
public sealed class GameEffectsController : ViewCached
{
    /// <summary>
    /// Seconds announced to the counter for a single flight; a row announces its delay times its
    /// count instead.
    /// </summary>
    public const float SingleAnimationCounterTime = 0.5f;

    [Authored]
    private BaseUIEffect[] _screenEffects;

    [Authored]
    private FlyingUIEffect[] _flyingEffects;

    [Inject]
    public ShowUIEffectByTypeSignal ShowUIEffectByTypeSignal { get; set; }

    [Inject]
    public FlyingEffectSignal FlyingEffectSignal { get; set; }

    [Inject]
    public ParticlesFlyingEffectSignal ParticlesFlyingEffectSignal { get; set; }

    [Inject]
    public UpdateLastFlyingEffectSignal UpdateLastFlyingEffectSignal { get; set; }

    [Inject]
    public CompletedFlyingEffectsSignal CompletedFlyingEffectsSignal { get; set; }

    public int ActiveEffects { get; private set; }

    protected override void OnStart()
    {
        Hear(ShowUIEffectByTypeSignal, InstantiateEffect);
        Hear(FlyingEffectSignal, ShowFlyingAnimation);
        Hear(ParticlesFlyingEffectSignal, ShowFlyingParticlesEffect);
    }

    public void IncreaseActiveEffects() => ActiveEffects++;

    public void DecreaseActiveEffects()
    {
        // Only the step from 1 to 0 sends the signal. A surplus call at 0 changes nothing and
        // sends nothing.
        if (ActiveEffects > 0 && --ActiveEffects == 0)
            CompletedFlyingEffectsSignal.Dispatch();
    }

    private void InstantiateEffect(BaseUIEffectParameters asked)
    {
        // A missing template is logged by Found and ends the call.
        if (Found(Array.Find(_screenEffects, e => e.Type == asked.Type), asked.Type)?.Copy(Transform) is not { } effect)
            return;
        // The limit is a squared length: a position less than 0.00001 from zero counts as not
        // given.
        if (asked.Position.LengthSquared() >= 1e-10f)
            effect.Transform.Position = asked.Position;
        if (effect.HasUniqueValue)
            effect.SetValue(asked.UniqueValue);
    }

    private void ShowFlyingAnimation(FlyingEffectParameters asked)
    {
        // The type is tested first, so other types end here without an error in the log.
        if (asked.Type != eUIEffectType.FlyingDollar || FlyingTemplate<FlyingUIEffect>(asked.Type) is not { } template)
            return;
        Run(Counted(Fly(template.Copy(Transform), asked)));
        UpdateLastFlyingEffectSignal.Dispatch(new(asked.Type, SingleAnimationCounterTime));
    }

    private void ShowFlyingParticlesEffect(ParticlesFlyingEffectParameters asked)
    {
        if (FlyingTemplate<FlyingUIParticleEffect>(asked.Type) is { } template)
            Run(Counted(FlyInRow(template, asked)));
    }

    /// <summary>The flight is a routine of its own, so that it is counted down even if it fails.</summary>
    private IEnumerator<Wait> Counted(IEnumerator<Wait> flight)
    {
        IncreaseActiveEffects();
        yield return Run(flight);
        DecreaseActiveEffects();
    }

    private IEnumerator<Wait> Fly(FlyingUIEffect element, FlyingEffectParameters asked)
    {
        var start = OnScreen(asked.StartTransform) ?? Transform.Position;
        // Without a finish the picture returns to its start, and only the bulge of the way is
        // left.
        var end = OnScreen(asked.FinishTransform) ?? start;
        // The control point is the middle, pushed along Direction. From (0, 0) to (100, 0) with
        // direction (0, 1), amplitude 50 and scale 1 it lies at (50, 50), and the curve itself
        // rises to 25. The world scale keeps the bulge in proportion to the canvas.
        var way = new QuadraticBezier(start, (start + end) / 2 + asked.Direction * asked.AmplitudeValue * Transform.WorldScale.X, end);
        if (asked.Scale < 1)
            element.Transform.ScaleTo(asked.Scale, asked.FlyingTime).Unscaled();
        bool fades = asked.FadeOnFinish;
        for (float progress = 0; progress < 1; )
        {
            // With a flight of 0.5 seconds, a frame of 0.1 adds 0.2. The minimum makes the last
            // step land exactly on the end, and a time of zero or less goes there at once instead
            // of dividing by it.
            progress = asked.FlyingTime > 0 ? MathF.Min(1, progress + Time.UnscaledFrame / asked.FlyingTime) : 1;
            element.Transform.Position = way.EvaluatePoint(progress);
            // The flag lets the fade start once only. In a flight of 1 second, the last 0.05 of
            // the way takes as long as the fade.
            if (fades && progress > 0.95f)
            {
                fades = false;
                element.FadeImage?.FadeTo(0, 0.05f).Unscaled();
            }
            yield return Wait.Frame;
        }
        // Told on arrival, before the wait, so the counter does not lag behind by DestroyTime.
        Tell(asked.CompleteAnimation);
        Tell(asked.OnComplete);
        yield return Wait.RealSeconds(asked.DestroyTime);
        element.Object.Destroy();
    }

    private IEnumerator<Wait> FlyInRow(FlyingUIParticleEffect template, ParticlesFlyingEffectParameters asked)
    {
        var start = OnScreen(asked.StartTransform); // the button that was pressed may be gone after the delay
        yield return Wait.RealSeconds(asked.StartDelay);
        // The place is looked up again because it may have moved during the delay; the earlier one
        // serves only if it is gone.
        var row = Launch(template, OnScreen(asked.StartTransform) ?? start ?? Transform.Position, asked);
        // Five pictures 0.2 seconds apart announce 1 second.
        UpdateLastFlyingEffectSignal.Dispatch(new(asked.Type, asked.Delay * asked.ParticlesCount));
        // The first arrival is reckoned from the particle lifetime; the particles themselves are
        // not asked.
        yield return Wait.RealSeconds(row.ParticleSystem.Life.Y);
        // With 4 pictures the shares are 0.25, 0.5, 0.75 and 1. With a count of 0 no listener is
        // told, and the row is destroyed.
        for (int arrived = 1; arrived <= asked.ParticlesCount; arrived++)
        {
            Tell(() => asked.AnimationProgress?.Invoke(row.Object.Id, (float)arrived / asked.ParticlesCount));
            Tell(asked.CompleteAnimation);
            if (arrived == 1)
                Tell(asked.OnComplete);
            yield return Wait.RealSeconds(asked.Delay);
        }
        row.Object.Destroy();
    }

    private FlyingUIParticleEffect Launch(FlyingUIParticleEffect template, Vector3 start, ParticlesFlyingEffectParameters asked)
    {
        var row = template.Copy(Transform);
        row.Transform.Position = start;
        // If the finish is gone by now, the job gets no target, but the arrivals are still timed
        // and told.
        if (asked.FinishTransform.Alive() is { } finish)
            row.ParticleJob.SetData(finish, asked.Direction, asked.AmplitudeValue);
        var particles = row.ParticleSystem;
        // One picture in each cycle, Delay apart: the same beat as the waits in FlyInRow, so both
        // must change together.
        particles.Bursts =
        [
            new Burst
            {
                Count = 1,
                Cycles = asked.ParticlesCount,
                Interval = asked.Delay,
            },
        ];
        // A second longer than the row needs: 5 pictures at 0.1 give 1.5. Even without a delay it
        // stays above zero.
        particles.Duration = asked.Delay * asked.ParticlesCount + 1;
        particles.Play();
        return row;
    }

    /// <summary>
    /// Interface elements give the centre of their area, other things go through the main camera.
    /// Null when the place is gone or there is no main camera; callers choose the fallback.
    /// </summary>
    private static Vector3? OnScreen(Transform? place) =>
        place.Alive() is not { } alive ? null
        : alive is RectTransform rect ? new Vector3(Game.Current.Interface.AreaOf(rect).Center, 0)
        : Camera.Main?.ToScreen(alive.Position) is { } seen ? seen with { Z = 0 }
        : null;

    /// <summary>
    /// An entry of the right type but another class turns to null in the cast and is logged like a
    /// missing one.
    /// </summary>
    private T? FlyingTemplate<T>(eUIEffectType type)
        where T : FlyingUIEffect => Found(Array.Find(_flyingEffects, e => e.Type == type) as T, type);

    private T? Found<T>(T? template, eUIEffectType type)
        where T : Component
    {
        if (template == null)
            Log.Error($"{this} has no {typeof(T).Name} for {type}.");
        return template;
    }

    /// <summary>A listener that fails must not leave the effect on the screen.</summary>
    private void Tell(Action? listener)
    {
        // The flight goes on after the error is logged, so later arrivals are still told.
        try
        {
            listener?.Invoke();
        }
        catch (Exception e)
        {
            Log.Exception(e, this);
        }
    }
}
