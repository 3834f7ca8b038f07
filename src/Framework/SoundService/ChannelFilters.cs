/*
 * Turns the effect settings of a sound into the filter objects that an audio source runs. Of picks
 * the enabled effects, and for each a Set overload copies the settings into a filter that is made
 * on first use and kept for later sounds. A reverb can take its values from the presets in Rooms
 * instead of the sound's own. Because filters are reused, an instance should serve a single
 * channel: the next call of Of rewrites objects that the last one returned.
 */
namespace Core.SoundService;

using Core.Api.SoundService;
using Core.Api.SoundService.Structs;

/// <summary>One filter of each kind, made when a sound first wants it.</summary>
internal sealed class ChannelFilters
{
    private ChorusFilter? _chorus;
    private DistortionFilter? _distortion;
    private EchoFilter? _echo;
    private HighPassFilter? _highPass;
    private LowPassFilter? _lowPass;
    private ReverbFilter? _reverb;

    /// <summary>Those that a sound wants, set up for it.</summary>
    internal SoundFilter[] Of(SoundFileObject sound)
    {
        // The order is fixed, chorus first and reverb last, whatever the sound enables. A disabled
        // effect leaves a null here and does not touch its kept filter.
        SoundFilter?[] wanted =
        [
            sound.ChorusFilter.Enabled ? Set(_chorus ??= new(), sound.ChorusFilter) : null,
            sound.DistortionFilter.Enabled ? Set(_distortion ??= new(), sound.DistortionFilter) : null,
            sound.EchoFilter.Enabled ? Set(_echo ??= new(), sound.EchoFilter) : null,
            sound.HighPassFilter.Enabled ? Set(_highPass ??= new(), sound.HighPassFilter) : null,
            sound.LowPassFilter.Enabled ? Set(_lowPass ??= new(), sound.LowPassFilter) : null,
            sound.ReverbFilter.Enabled ? Set(_reverb ??= new(), sound.ReverbFilter) : null,
        ];
        // OfType skips the nulls: a sound with only echo and low pass gives an array of two, and
        // one without effects an empty array, not null.
        return [.. wanted.OfType<SoundFilter>()];
    }

    /// <summary>
    /// A reused filter still has the values of the sound before it. A setting that a Set overload
    /// leaves out would therefore carry over into the next sound.
    /// </summary>
    private static ChorusFilter Set(ChorusFilter filter, SoundChorus to)
    {
        (filter.DryMix, filter.WetMix1, filter.WetMix2, filter.WetMix3) = (to.DryMix, to.WetMix1, to.WetMix2, to.WetMix3);
        (filter.Delay, filter.Rate, filter.Depth) = (to.Delay, to.Rate, to.Depth);
        return filter;
    }

    private static DistortionFilter Set(DistortionFilter filter, SoundDistortion to)
    {
        filter.Level = to.DistortionLevel;
        return filter;
    }

    private static EchoFilter Set(EchoFilter filter, SoundEcho to)
    {
        (filter.Delay, filter.DecayRatio, filter.WetMix, filter.DryMix) = (to.Delay, to.DecayRatio, to.WetMix, to.DryMix);
        return filter;
    }

    private static HighPassFilter Set(HighPassFilter filter, SoundHighPass to)
    {
        (filter.Cutoff, filter.Resonance) = (to.CutoffFrequency, to.HighpassResonanceQ);
        return filter;
    }

    private static LowPassFilter Set(LowPassFilter filter, SoundLowPass to)
    {
        (filter.Cutoff, filter.Resonance) = (to.CutoffFrequency, to.LowpassResonanceQ);
        return filter;
    }

    /// <summary>Soft walls answer at once and dully, hard ones late and long; outdoors hardly anything comes back.</summary>
    private static readonly Dictionary<ReverbPreset, SoundReverb> Rooms = new()
    {
        [ReverbPreset.Cabin] = RoomOf(seconds: 0.4f, size: 0.003f, room: -1200, highs: -900),
        [ReverbPreset.Room] = RoomOf(seconds: 0.8f, size: 0.006f, room: -1000, highs: -400),
        [ReverbPreset.Hall] = RoomOf(seconds: 2.6f, size: 0.02f, room: -1000, highs: -300),
        [ReverbPreset.Hangar] = RoomOf(seconds: 5.5f, size: 0.035f, room: -900, highs: -200),
        [ReverbPreset.Outdoors] = RoomOf(seconds: 1.2f, size: 0.12f, room: -2400, highs: -1800),
    };

    /// <param name="size">Seconds until the first wall answers.</param>
    private static SoundReverb RoomOf(float seconds, float size, float room, float highs) =>
        new()
        {
            Room = room,
            RoomHF = highs,
            DecayTime = seconds,
            DecayHFRatio = 0.7f,
            ReflectionsLevel = -1600,
            ReflectionsDelay = size,
            ReverbLevel = 100,
            ReverbDelay = size * 1.6f,
            HFReference = 5000,
            LFReference = 250,
            Diffusion = 100,
            Density = 100,
        };

    private static ReverbFilter Set(ReverbFilter filter, SoundReverb to)
    {
        // A preset found in Rooms replaces the whole set, so the sound's own reverb numbers are
        // ignored; with any other preset they count. Hall gives DecayTime 2.6, ReflectionsDelay
        // 0.02 and ReverbDelay 0.02 * 1.6 = 0.032. DryLevel and RoomLF, which RoomOf does not
        // name, are then those of a new SoundReverb. Only the parameter changes, not the
        // definition of the sound.
        to = Rooms.GetValueOrDefault(to.ReverbPreset, to);
        (filter.DryLevel, filter.Room, filter.RoomHF, filter.RoomLF) = (to.DryLevel, to.Room, to.RoomHF, to.RoomLF);
        (filter.DecayTime, filter.DecayHFRatio) = (to.DecayTime, to.DecayHFRatio);
        (filter.ReflectionsLevel, filter.ReflectionsDelay) = (to.ReflectionsLevel, to.ReflectionsDelay);
        (filter.ReverbLevel, filter.ReverbDelay) = (to.ReverbLevel, to.ReverbDelay);
        (filter.HFReference, filter.LFReference, filter.Diffusion, filter.Density) = (
            to.HFReference,
            to.LFReference,
            to.Diffusion,
            to.Density
        );
        return filter;
    }
}
