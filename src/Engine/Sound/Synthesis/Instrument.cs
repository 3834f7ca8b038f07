using System.Numerics;

namespace Engine;

/// <param name="Pitch">In half tones; 69 is the A of 440 Hz.</param>
/// <param name="Seconds">How long it is held.</param>
/// <param name="Variant">No two strokes are quite alike: another number, another stroke.</param>
internal readonly record struct Note(float Pitch, float Seconds, int Variant)
{
    internal float Frequency => FrequencyOf(Pitch);

    internal static float FrequencyOf(float pitch) => 440 * MathF.Pow(2, (pitch - 69) / 12);
}

/// <summary>Makes the sound of single notes. The same note always sounds the same.</summary>
public abstract class Instrument : Asset
{
    /// <summary>Seconds that the note is heard, its ringing out included.</summary>
    internal abstract float LengthOf(Note note);

    /// <summary>Plays the note where all is silent still; its loudest moment is near 1.</summary>
    internal abstract void Play(Note note, Span<Vector2> sound, int rate);

    /// <summary>A voice's place between left (-1) and right (1), as loud in the middle as at the sides.</summary>
    internal static Vector2 Place(float side)
    {
        var (sin, cos) = MathF.SinCos((Math.Clamp(side, -1, 1) + 1) * MathF.PI / 4);
        return new Vector2(cos, sin) * 1.4142f;
    }

    /// <summary>The places of several voices, spread evenly.</summary>
    private protected static Vector2 Place(int voice, int voices, float width) =>
        Place(voices == 1 ? 0 : width * (2f * voice / (voices - 1) - 1));
}

/// <summary>How a note comes and goes. Written as seconds to its height, seconds to the level it is held at, that level, and
/// seconds to silence after it was held: "0.01,0.2,0.5,0.3".</summary>
internal readonly struct Envelope(Vector4 shape)
{
    internal static float LengthOf(Vector4 shape, Note note) => note.Seconds + shape.W;

    internal float At(float time, float held)
    {
        if (time <= held)
            return Held(time);
        float left = 1 - (time - held) / shape.W;
        return left <= 0 ? 0 : Held(held) * left * left * left;
    }

    private float Held(float time)
    {
        if (time < shape.X)
        {
            float missing = 1 - time / shape.X;
            return 1 - missing * missing;
        }
        float left = Math.Max(0, 1 - (time - shape.X) / Math.Max(shape.Y, 0.001f));
        return shape.Z + (1 - shape.Z) * left * left * left;
    }
}
