namespace Platform.Haptics;

/// <summary>By the numbers that phones know them by.</summary>
public enum HapticPattern
{
    Selection,
    Success,
    Warning,
    Failure,
    LightImpact,
    MediumImpact,
    HeavyImpact,
    RigidImpact,
    SoftImpact,

    /// <summary>A single pulse of any strength.</summary>
    Emphasis,
}

/// <summary>What the player feels in the hand. A computer has nothing to feel with, so here it only remembers what a phone would do.</summary>
public sealed class HapticMotor
{
    public bool IsSupported => false;

    /// <summary>Off, it does nothing that it is asked for.</summary>
    public bool IsOn { get; set; } = true;

    /// <summary>None: all is still.</summary>
    public HapticPattern? Playing { get; private set; }

    public void Play(HapticPattern pattern)
    {
        if (IsOn)
            Playing = pattern;
    }

    /// <param name="amplitude">0 to 1.</param>
    /// <param name="frequency">0 dull, 1 sharp.</param>
    public void PlayEmphasis(float amplitude, float frequency) => Play(HapticPattern.Emphasis);

    public void Stop() => Playing = null;
}
