using System.Numerics;

namespace Engine;

/// <summary>Takes its airplane through a take-off, a landing or a taxi run again and again. Legs fold in the air, and
/// whoever flies a curve leans into it.</summary>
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

    private Track _track = null!;
    private float[] _metres = [];
    private float _at,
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

    protected override void OnWake()
    {
        var path = Array.ConvertAll(_legs, l => l.At);
        _track = new(path, _cornerRadius);
        _metres = Array.ConvertAll(path, _track.Nearest);
        _wait = MathF.Max(0, _start);
        _plane.Object.IsActive = false;
        for (float past = -_start; past > 0; past -= 0.1f)
            Go(0.1f);
    }

    protected override void OnFrame() => Go(Time.Frame);

    private void Go(float seconds)
    {
        _wait -= seconds;
        if (_wait <= 0)
        {
            _wait += _every;
            (_at, _lean) = (0, 0);
            _plane.Object.IsActive = true;
        }
        if (!_plane.Object.IsActive)
            return;
        int leg = 0;
        while (leg + 2 < _legs.Length && _metres[leg + 1] <= _at)
            leg++;
        float share = Math.Clamp((_at - _metres[leg]) / (_metres[leg + 1] - _metres[leg]), 0, 1);
        _at += SpeedAt(leg, share) * seconds;
        if (_at >= _track.Length)
        {
            _plane.Object.IsActive = false;
            return;
        }
        Place(_legs[leg].Nose + (_legs[leg + 1].Nose - _legs[leg].Nose) * share, seconds);
    }

    /// <summary>Grows or falls evenly with time, as under a steady push.</summary>
    private float SpeedAt(int leg, float share)
    {
        float from = _legs[leg].Speed,
            to = _legs[leg + 1].Speed;
        return MathF.Max(0.5f, MathF.Sqrt(from * from + (to * to - from * from) * share));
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
