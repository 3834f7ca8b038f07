using System.Numerics;

namespace Engine;

/// <summary>A figure that moves: where it is, what it does, and what it did just before.</summary>
public sealed class Actor(Figure figure, float size = 1)
{
    private const float Blending = 0.25f; // seconds from one movement to the next

    private PoseClip? _clip,
        _before;
    private float _round,
        _roundBefore,
        _blended = 1;

    public Figure Figure { get; } = figure;

    /// <summary>Of the feet.</summary>
    public Vector3 Place;

    /// <summary>Degrees; 0 looks along z, 90 along x.</summary>
    public float Heading;

    /// <summary>1: its own pace.</summary>
    public float Speed = 1;

    /// <summary>Metres a second that its legs cover now.</summary>
    public float Pace => _clip is { Stride: > 0 } clip ? clip.Stride / clip.Length * Speed * size * MathF.Sqrt(Figure.Look.Size) : 0;

    /// <param name="round">Where in the movement to begin, so that not all move alike.</param>
    public void Play(PoseClip clip, float? round = null)
    {
        if (clip == _clip)
            return;
        (_before, _roundBefore, _blended) = (_clip, _round, _clip == null ? 1 : 0);
        (_clip, _round) = (clip, round ?? 0);
    }

    /// <summary>Turns towards a heading, as fast as people do.</summary>
    public void TurnTo(float heading, float seconds)
    {
        float way = Angles.Difference(Heading, heading);
        Heading += Math.Clamp(way, -360 * seconds, 360 * seconds);
    }

    public void Live(float seconds)
    {
        if (_clip == null)
            return;
        _round += seconds * Speed / _clip.Length;
        if (_blended < 1 && _before != null)
        {
            _blended = MathF.Min(1, _blended + seconds / Blending);
            _roundBefore += seconds * Speed / _before.Length;
        }
    }

    /// <param name="pose">Instead of what it does by itself.</param>
    public void Draw(Stage stage, in Matrix4x4 around, int layer, Pose? pose = null)
    {
        if ((pose ?? OwnPose) is not { } now)
            return;
        var at = Matrix4x4.CreateScale(size) * Matrix4x4.CreateRotationY(Heading * Angles.ToRadians) * Matrix4x4.CreateTranslation(Place);
        Figure.Draw(stage, at * around, now, layer);
    }

    private Pose? OwnPose =>
        _clip == null ? null
        : _blended < 1 && _before != null ? Pose.Mix(_before.At(_roundBefore), _clip.At(_round), _blended)
        : _clip.At(_round);
}
