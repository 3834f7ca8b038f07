/*
 * Plain value structs, each with the settings of one audio filter; a sound effect carries one of
 * each kind as an authored field. Nothing here applies a filter or checks a range. Being structs,
 * they are copied on assignment, so a change to a copy does not reach the sound. Their default has
 * Enabled false and each number 0, so a filter must be switched on and filled in.
 */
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

/// <summary>Rooms that a sound can be heard in.</summary>
public enum ReverbPreset
{
    /// <summary>Whatever the sound says itself.</summary>
    User,
    Cabin,
    Room,
    Hall,
    Hangar,
    Outdoors,
}

public struct SoundReverb
{
    public bool Enabled;

    /// <summary>A room whose values are known, in place of those below.</summary>
    public ReverbPreset ReverbPreset;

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
