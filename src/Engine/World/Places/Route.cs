using System.Numerics;

namespace Engine;

/// <summary>A dotted curve through the air from one place to another with an airplane on it: white behind the airplane,
/// coloured ahead. The airplane is the child of this object.</summary>
public sealed class Route : Component, IShowsModels
{
    private const float DotEvery = 1.15f,
        Room = 3.2f; // metres around the airplane without dots

    private Vector3 _first,
        _top,
        _last;
    private Matrix4x4[] _dots = [];

    [Authored]
    private Transform _start = null!,
        _end = null!;

    [Authored]
    private Model _dot = null!;

    [Authored]
    private Color _color = Color.White;

    /// <summary>Metres that the curve goes aside.</summary>
    [Authored]
    private float _bend = 8;

    /// <summary>How far the airplane has come, from 0 to 1.</summary>
    [Authored]
    public float Progress;

    /// <summary>Seconds for the whole way; 0: somebody else moves it.</summary>
    [Authored]
    private float _length;

    IEnumerable<(Model Model, float Detail)> IShowsModels.Models => [(_dot, Diorama.DetailOfThings(Object))];

    protected override void OnStart() => Connect(_start.Position, _end.Position);

    public void Connect(Vector3 from, Vector3 to)
    {
        var way = to - from;
        (_first, _last) = (from, to);
        _top = (from + to) / 2 + Vector3.Normalize(new(way.Z, 0, -way.X)) * _bend + new Vector3(0, way.Length() * 0.34f, 0);
        _dots = new Matrix4x4[(int)(way.Length() / DotEvery)];
        for (int i = 0; i < _dots.Length; i++)
        {
            float share = (i + 0.5f) / _dots.Length;
            _dots[i] = Matrix4x4.CreateFromQuaternion(Angles.Looking(WayAt(share), Vector3.UnitY));
            _dots[i].Translation = At(share);
        }
    }

    private Vector3 At(float share) => Vector3.Lerp(Vector3.Lerp(_first, _top, share), Vector3.Lerp(_top, _last, share), share);

    private Vector3 WayAt(float share) => Vector3.Normalize(Vector3.Lerp(_top - _first, _last - _top, share));

    protected override void OnLateFrame()
    {
        if (_length > 0)
            Progress = (Progress + Time.Frame / _length) % 1;
        var mesh = _dot.Get(Diorama.DetailOfThings(Object)).Mesh;
        float room = Room / DotEvery / _dots.Length;
        for (int i = 2; i < _dots.Length - 1; i++)
        {
            float share = (i + 0.5f) / _dots.Length;
            if (MathF.Abs(share - Progress) > room)
                Game.Current.Stage.Draw(
                    mesh,
                    _dots[i],
                    null,
                    new(share < Progress ? Color.White : _color, Color.White, Color.White),
                    Object.Layer,
                    false
                );
        }
        if (Transform.Children.Count == 0)
            return;
        var way = WayAt(Progress);
        var plane = Transform.Children[0];
        plane.Position = At(Progress);
        plane.LocalAngles = new(-MathF.Asin(way.Y) * Angles.ToDegrees, MathF.Atan2(way.X, way.Z) * Angles.ToDegrees, _bend > 0 ? 12 : -12);
    }
}
