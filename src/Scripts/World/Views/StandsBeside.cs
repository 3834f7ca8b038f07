namespace Quillmoor.Scripts;

using System.Numerics;

/// <summary>A sign that stands beside the cabin, level with what it tells of, and so covers neither a room nor another sign.</summary>
public sealed class StandsBeside : Component
{
    /// <summary>Metres from the aisle's middle, on the left of the picture and on its right, where bubbles stand between, and metres
    /// above the floor.</summary>
    [Authored]
    private float _left = 4.9f,
        _right = 6,
        _height = 1.5f;

    /// <summary>Metres. What is in the aisle has its sign on the left of the picture, where the window has more room.</summary>
    private const float Aisle = 0.8f;

    /// <summary>Metres along the cabin that a sign has for itself.</summary>
    private const float Length = 2.2f;

    private bool _isRight;
    private float _along;

    /// <summary>It goes to the other side if only there is room.</summary>
    public void StandFor(Vector3 place, IReadOnlyList<StandsBeside> others)
    {
        (_isRight, _along) = (place.X < -Aisle, place.Z);
        if (IsTaken(_isRight) && !IsTaken(!_isRight))
            _isRight = !_isRight;

        bool IsTaken(bool isRight) =>
            others.Any(other => other != this && other._isRight == isRight && MathF.Abs(other._along - _along) < Length);
    }

    protected override void OnLateFrame() => Transform.Position = new(_isRight ? -_right : _left, _height, _along);
}
