using System.Numerics;

namespace Engine;

/// <summary>Rocks its object, or a part of its model, in the wind.</summary>
public sealed class Sway : Component
{
    private Transform? _place;
    private Vector3 _rest;

    /// <summary>The joint of the model that moves; none: the whole object.</summary>
    [Authored]
    private string? _part;

    /// <summary>Degrees to both sides.</summary>
    [Authored]
    private Vector3 _by = new(0, 0, 3);

    /// <summary>Seconds for there and back.</summary>
    [Authored]
    private float _length = 3;

    protected override void OnFrame()
    {
        if (_place == null)
        {
            _place = _part == null ? Transform : Transform.Find(_part);
            if (_place == null)
                return; // its model is still being built
            _rest = _place.LocalAngles;
        }
        float t = (float)(Time.Now / _length % 1000) * MathF.Tau + Transform.Position.X;
        _place.LocalAngles = _rest + _by * new Vector3(MathF.Sin(t), MathF.Sin(t * 0.6f), MathF.Sin(t * 0.8f + 1));
    }
}
