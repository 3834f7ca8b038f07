namespace Quillmoor.Scripts.Gates;

using System.Numerics;

/// <summary>One movement of an airplane along a track, known in advance so that it can be booked.</summary>
public sealed record AirplaneRoll(Track Track, float From, float To, float Seconds, Ease Ease)
{
    public Vector3 PlaceAfter(float seconds) => Track.At(MetresAfter(seconds)).Place;

    public Tween Play(Transform body)
    {
        Place(body, 0);
        return Tween.To(body, () => 0f, seconds => Place(body, seconds), Seconds, Seconds).With(Ease.Linear);
    }

    /// <summary>The nose swings round gently at corners; it follows a climb, but not a descent.</summary>
    public void Place(Transform body, float seconds)
    {
        float metres = MetresAfter(seconds);
        var way = Vector3.Normalize(Track.At(metres + 3).Place - Track.At(metres - 3).Place);
        body.LocalPosition = Track.At(metres).Place;
        body.LocalAngles = new Vector3(-MathF.Asin(MathF.Max(0, way.Y)), MathF.Atan2(way.X, way.Z), 0) * Angles.ToDegrees;
    }

    private float MetresAfter(float seconds) => float.Lerp(From, To, Easing.At(Ease, Math.Clamp(seconds / Seconds, 0, 1)));
}
