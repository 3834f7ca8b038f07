namespace Quillmoor.Scripts;

using System.Numerics;

/// <summary>Turns its object about some axes, also while the game stands still, and can bring it back to how it stood first.</summary>
public sealed class RotatorComponent : Component
{
    /// <summary>In the parent's angles, not the world's.</summary>
    [Authored]
    public bool localRotation;

    [Authored]
    public bool x,
        y,
        z;

    /// <summary>Degrees a second.</summary>
    [Authored]
    public float speedX = 1,
        speedY = 1,
        speedZ = 1;

    [Authored]
    private float _returnSpeed = 1;

    /// <summary>Seconds.</summary>
    [Authored]
    private float _maxReturnTime = 1;

    private Vector3 _basicRotation;

    public Quaternion StartRotation { get; private set; }

    /// <summary>While it turns back.</summary>
    public Routine? ReturnRoutine { get; private set; }

    protected override void OnWake()
    {
        StartRotation = Transform.Rotation;
        ResetRotator();
    }

    /// <summary>Goes on from how the object stands now.</summary>
    public void ResetRotator() => _basicRotation = localRotation ? Transform.LocalAngles : Transform.EulerAngles;

    public void SetDefaults() => Transform.Rotation = StartRotation;

    public void SetDefaultsSmooth()
    {
        ReturnRoutine?.Stop();
        ReturnRoutine = Run(Return());
    }

    private IEnumerator<Wait> Return()
    {
        float likeness = MathF.Min(MathF.Abs(Quaternion.Dot(Transform.Rotation, StartRotation)), 1),
            angle = likeness > 0.999999f ? 0 : 2 * MathF.Acos(likeness) / Angles.ToRadians;
        yield return Transform
            .RotateTo(Angles.Of(StartRotation), MathF.Min(angle / _returnSpeed, _maxReturnTime))
            .With(Ease.InQuad)
            .Unscaled();
        ResetRotator();
        ReturnRoutine = null;
    }

    protected override void OnFrame() => Rotate(Time.UnscaledFrame);

    public void Rotate(float deltaTime)
    {
        if (ReturnRoutine is { IsRunning: true })
            return;
        _basicRotation += deltaTime * new Vector3(x ? speedX : 0, y ? speedY : 0, z ? speedZ : 0);
        if (localRotation)
            Transform.LocalAngles = _basicRotation;
        else
            Transform.EulerAngles = _basicRotation;
    }
}
