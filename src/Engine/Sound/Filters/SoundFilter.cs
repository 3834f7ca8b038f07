using System.Numerics;

namespace Engine;

/// <summary>Changes the sound of one source. It may be adjusted while it is heard.</summary>
public abstract class SoundFilter
{
    /// <summary>Seconds that it goes on sounding after the source has ended.</summary>
    internal virtual float Ringing => 0;

    /// <summary>Called by the thread that mixes: no garbage, no waiting.</summary>
    internal abstract void Process(Span<Vector2> sound);

    /// <summary>Forgets what it has heard.</summary>
    internal abstract void Clear();
}
