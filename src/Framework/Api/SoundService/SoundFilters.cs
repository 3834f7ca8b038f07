namespace Core.Api.SoundService.Structs;

public struct SoundChorus
{
    public bool Enabled;
    public float DryMix,
        WetMix1,
        WetMix2,
        WetMix3,
        Delay,
        Rate,
        Depth;
}

public struct SoundDistortion
{
    public bool Enabled;
    public float DistortionLevel;
}

public struct SoundEcho
{
    public bool Enabled;
    public float Delay,
        DecayRatio,
        WetMix,
        DryMix;
}

public struct SoundHighPass
{
    public bool Enabled;
    public float CutoffFrequency,
        HighpassResonanceQ;
}

public struct SoundLowPass
{
    public bool Enabled;
    public float CutoffFrequency,
        LowpassResonanceQ;
}

public struct SoundReverb
{
    public bool Enabled;

    /// <summary>The name of a room whose values are known; empty: those below.</summary>
    public string? ReverbPreset;

    public float DryLevel,
        Room,
        RoomHF,
        RoomLF,
        DecayTime,
        DecayHFRatio,
        ReflectionsLevel,
        ReflectionsDelay,
        ReverbLevel,
        ReverbDelay,
        HFReference,
        LFReference,
        Diffusion,
        Density;
}
