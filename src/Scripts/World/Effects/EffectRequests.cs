namespace Quillmoor.Scripts;

using System.Numerics;

/// <summary>A burst or an amount on the screen.</summary>
/// <param name="Position">Window pixels; zero: where its template puts it.</param>
public record struct BaseUIEffectParameters(eUIEffectType Type, Vector3 Position = default, double UniqueValue = 0);

/// <summary>One picture that flies to a counter.</summary>
public record struct FlyingEffectParameters
{
    public eUIEffectType Type;

    /// <summary>On the screen or in the world; none: the middle of the window.</summary>
    public Transform? StartTransform;
    public Transform? FinishTransform;

    /// <summary>The way bulges to this side, by <see cref="AmplitudeValue"/>.</summary>
    public Vector3 Direction;
    public int AmplitudeValue;

    /// <summary>At its arrival; 1 or more: it keeps its size.</summary>
    public float Scale;

    /// <summary>Seconds of the flight, and that it stays afterwards.</summary>
    public float FlyingTime,
        DestroyTime;
    public bool FadeOnFinish;
    public Action? CompleteAnimation,
        OnComplete;
}

/// <summary>A row of pictures that fly to a counter one after the other.</summary>
public record struct ParticlesFlyingEffectParameters
{
    public eUIEffectType Type;

    /// <summary>On the screen or in the world; none: the middle of the window.</summary>
    public Transform? StartTransform;
    public Transform? FinishTransform;
    public int ParticlesCount;

    /// <summary>Seconds before the first, and from one to the next.</summary>
    public float StartDelay,
        Delay;
    public Vector3 Direction;
    public int AmplitudeValue;

    /// <summary>At each arrival.</summary>
    public Action? CompleteAnimation;

    /// <summary>At each arrival: the id of the flight, and the share that has arrived.</summary>
    public Action<int, float>? AnimationProgress;

    /// <summary>At the first arrival.</summary>
    public Action? OnComplete;
}

/// <param name="TakeCounterTime">Seconds that the counter should take to count up.</param>
public record struct LastFlyingEffectParameters(eUIEffectType Type, float TakeCounterTime);

public sealed class ShowUIEffectByTypeSignal : Signal<BaseUIEffectParameters>;

public sealed class FlyingEffectSignal : Signal<FlyingEffectParameters>;

public sealed class ParticlesFlyingEffectSignal : Signal<ParticlesFlyingEffectParameters>;

/// <summary>Something has set off to its counter.</summary>
public sealed class UpdateLastFlyingEffectSignal : Signal<LastFlyingEffectParameters>;

/// <summary>Nothing flies any more.</summary>
public sealed class CompletedFlyingEffectsSignal : Signal;
