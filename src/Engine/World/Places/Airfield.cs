using System.Numerics;

namespace Engine;

/// <summary>Keeps the airplanes below it apart. Each books its whole way before it sets off, and waits while that would bring it
/// near one that has booked before.</summary>
public sealed class Airfield : Component
{
    private const float Step = 0.1f; // seconds

    private readonly List<(Func<float, Vector3> PlaceAfter, double Start, double End)> _booked = [];

    /// <summary>Metres between the middles of two airplanes: the widest span.</summary>
    [Authored]
    public float Clearance { get; private set; } = 20;

    /// <summary>Books a way that begins now, if it is clear.</summary>
    /// <param name="placeAfter">Where in the world the airplane is so many seconds after its start.</param>
    /// <param name="past">Seconds of it that are over already.</param>
    public bool TryBook(Func<float, Vector3> placeAfter, float seconds, float past = 0)
    {
        double start = Time.Now - past;
        _booked.RemoveAll(static way => way.End < Time.Now);
        foreach (var other in _booked)
            for (double time = Time.Now; time < Math.Min(start + seconds, other.End); time += Step)
                if (Vector3.Distance(placeAfter((float)(time - start)), other.PlaceAfter((float)(time - other.Start))) < Clearance)
                    return false;
        _booked.Add((placeAfter, start, start + seconds));
        return true;
    }
}
