namespace Engine;

/// <summary>Recorded or made sound, ready to play.</summary>
public sealed class AudioClip(string name, int rate, int samples)
{
    public string Name { get; } = name;

    /// <summary>Samples of a second.</summary>
    public int Rate { get; } = rate;

    public int Samples { get; } = samples;
    public float Length => (float)Samples / Rate;
}

/// <summary>A place that sound comes from, and how it sounds.</summary>
public sealed class AudioSource : Component
{
    public AudioClip? Clip { get; set; }
    public float Volume { get; set; } = 1;
    public float Pitch { get; set; } = 1;
    public bool Loops { get; set; }

    /// <summary>0 to 256; with too many sounds at once the highest is silenced first.</summary>
    public int Priority { get; set; } = 128;
}
