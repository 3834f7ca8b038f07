using System.Numerics;

namespace Engine;

/// <summary>Takes its airplane through a take-off, a landing or a taxi run again and again. Legs fold in the air, and
/// whoever flies a curve leans into it. Below an <see cref="Airfield"/> it starts only when its way is clear.</summary>
public sealed class Flight : Component
{
    private sealed class Leg
    {
        /// <summary>As seen from this object; y is the height of the wheels.</summary>
        [Authored]
        internal Vector3 At;

        /// <summary>Metres a second at that point.</summary>
        [Authored]
        internal float Speed;

        /// <summary>Degrees that the nose is up, besides the slope of the way.</summary>
        [Authored]
        internal float Nose;
    }

    private const float GearHeight = 4; // metres over the ground where the legs begin to move
    private const float Step = 0.1f; // seconds

    private readonly List<float> _progress = []; // metres after each step
    private Track _track = null!;
    private float[] _metres = [];
    private float _at,
        _flown,
        _wait,
        _lean;

    [Authored]
    private Leg[] _legs = [];

    [Authored]
    private float _cornerRadius = 20;

    /// <summary>Seconds from one start to the next, and before the first one; below 0 it began before anybody looked.</summary>
    [Authored]
    private float _every = 60,
        _start;

    [Authored]
    private ModelRenderer _plane = null!;

    private float Seconds => (_progress.Count - 1) * Step;

    protected override void OnWake()
    {
        var path = Array.ConvertAll(_legs, l => l.At);
        _track = new(path, _cornerRadius);
        _metres = Array.ConvertAll(path, _track.Nearest);
        for (float at = 0; at < _track.Length; at += SpeedAt(LegAt(at)) * Step)
            _progress.Add(at);
        _plane.Object.IsActive = false;
        _wait = _start < 0 ? _every + _start : _start;
        if (_start < 0 && -_start < Seconds)
            TryStart(-_start);
    }

    protected override void OnFrame()
    {
        if ((_wait -= Time.Frame) <= 0)
            _wait = TryStart(0) ? _every : 1;
        if (_plane.Object.IsActive)
            Fly(Time.Frame);
    }

    private bool TryStart(float past)
    {
        if (Object.GetAbove<Airfield>()?.TryBook(PlaceAfter, Seconds, past) == false)
            return false;
        (_flown, _lean, _plane.Object.IsActive) = (past, 0, true);
        Fly(0);
        return true;
    }

    private void Fly(float seconds)
    {
        _at = MetresAfter(_flown += seconds);
        var (leg, share) = LegAt(_at);
        Place(float.Lerp(_legs[leg].Nose, _legs[leg + 1].Nose, share), seconds);
        _plane.Object.IsActive = _flown < Seconds;
    }

    private Vector3 PlaceAfter(float seconds) => Transform.ToWorld(_track.At(MetresAfter(seconds)).Place);

    private float MetresAfter(float seconds)
    {
        int step = Math.Clamp((int)(seconds / Step), 0, _progress.Count - 2);
        return float.Lerp(_progress[step], _progress[step + 1], seconds / Step - step);
    }

    private (int Leg, float Share) LegAt(float metres)
    {
        int leg = 0;
        while (leg + 2 < _legs.Length && _metres[leg + 1] <= metres)
            leg++;
        return (leg, Math.Clamp((metres - _metres[leg]) / (_metres[leg + 1] - _metres[leg]), 0, 1));
    }

    /// <summary>Grows or falls evenly with time, as under a steady push.</summary>
    private float SpeedAt((int Leg, float Share) at)
    {
        float from = _legs[at.Leg].Speed,
            to = _legs[at.Leg + 1].Speed;
        return MathF.Max(0.5f, MathF.Sqrt(from * from + (to * to - from * from) * at.Share));
    }

    private void Place(float nose, float seconds)
    {
        var (place, way) = _track.At(_at);
        var ahead = _track.At(_at + 3).Way;
        float turn = Angles.Difference(Heading(way), Heading(ahead)),
            slope = MathF.Asin(way.Y) * Angles.ToDegrees;
        _lean += (Math.Clamp(turn * (place.Y > GearHeight ? -6 : 0), -25, 25) - _lean) * MathF.Min(1, seconds * 2);
        var plane = _plane.Transform;
        (plane.LocalPosition, plane.LocalAngles) = (place, new(-slope - nose, Heading(way), _lean));
        if (_plane.Get<ModelMotion>() is { } motion)
            motion.Folded = AirplaneModel.Swing((place.Y - GearHeight) / 6);

        static float Heading(Vector3 way) => MathF.Atan2(way.X, way.Z) * Angles.ToDegrees;
    }
}
