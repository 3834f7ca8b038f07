using System.Numerics;

namespace Engine;

/// <summary>Drives the objects below along a road: the first one ahead, the others at fixed distances behind it, be it
/// as wagons of a train or as cars of the day's traffic.</summary>
public sealed class Drive : Component
{
    private Track _track = null!;
    private float[] _halts = [];
    private float _at,
        _speed,
        _rest;
    private int _nextHalt;

    /// <summary>As seen from this object.</summary>
    [Authored]
    private Vector3[] _path = [];

    [Authored]
    private float _cornerRadius = 3;

    /// <summary>Metres from the first one back to each of the others.</summary>
    [Authored]
    private float[] _behind = [];

    /// <summary>Metres a second.</summary>
    [Authored]
    private float _fullSpeed = 5;

    /// <summary>Metres a second, gained or lost in each second.</summary>
    [Authored]
    private float _power = 2;

    /// <summary>Seconds that the first one stands at each point of the path; left out: it never stops.</summary>
    [Authored]
    private float[] _stops = [];

    /// <summary>Metres from the start where it is at first.</summary>
    [Authored]
    private float _start;

    protected override void OnWake()
    {
        _track = new(_path, _cornerRadius);
        _halts = Array.ConvertAll(_path, _track.Nearest);
        _halts[^1] = _track.Length;
        Enter(_start);
        _speed = _fullSpeed;
        Place();
    }

    private void Enter(float at)
    {
        _at = at;
        _nextHalt = 0;
        while (_nextHalt < _stops.Length && (_stops[_nextHalt] <= 0 || _halts[_nextHalt] < _at))
            _nextHalt++;
    }

    protected override void OnFrame()
    {
        float seconds = Time.Frame;
        if (_rest > 0)
        {
            _rest -= seconds;
            return;
        }
        bool halts = _nextHalt < _stops.Length;
        float left = halts ? _halts[_nextHalt] - _at : float.MaxValue;
        _speed = MathF.Min(MathF.Min(_fullSpeed, _speed + _power * seconds), MathF.Sqrt(2 * _power * MathF.Max(0, left)) + 0.05f);
        _at += _speed * seconds;
        if (halts && _at >= _halts[_nextHalt] - 0.01f)
        {
            (_rest, _speed) = (_stops[_nextHalt], 0);
            Enter(_halts[_nextHalt] + 0.01f);
        }
        if (_at > _track.Length)
            Enter(_at - _track.Length);
        Place();
    }

    private void Place()
    {
        var wagons = Transform.Children;
        for (int i = 0; i < wagons.Count; i++)
        {
            float at = _at - (i < _behind.Length ? _behind[i] : 0);
            var (place, way) = _track.At(at < 0 ? at + _track.Length : at);
            (wagons[i].LocalPosition, wagons[i].LocalRotation) = (place, Angles.Looking(way, Vector3.UnitY));
        }
    }
}
