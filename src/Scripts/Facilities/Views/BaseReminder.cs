namespace Quillmoor.Scripts;

using System.Numerics;

/// <summary>A sign that pops up over a facility and wags until it is dealt with.</summary>
public class BaseReminder : Component
{
    [Authored]
    private Transform _reminderObject;

    /// <summary>Degrees by which it leans back, and wags.</summary>
    [Authored]
    private float _reminderAngle = -20,
        _shakeYRotate = 24;

    [Authored]
    private float _scaleDuration = 0.25f,
        _shakeDuration = 1.8f;

    [Authored]
    private int _shakeVibrato = 3;

    protected override void OnWake()
    {
        Transform.LocalAngles = Transform.LocalAngles with { X = _reminderAngle };
        _reminderObject.LocalScale = Vector3.Zero;
        _reminderObject.ScaleTo(1, _scaleDuration).With(Ease.Linear).OnComplete(Wag);
    }

    private void Wag() => _reminderObject.PunchRotation(new(0, _shakeYRotate, 0), _shakeDuration, _shakeVibrato).Repeat(-1);

    public void HideObject()
    {
        Game.Current.Tweens.Kill(_reminderObject);
        _reminderObject.ScaleTo(0, _scaleDuration).With(Ease.Linear).OnComplete(Object.Destroy);
    }
}

/// <summary>Something here is broken.</summary>
public sealed class BreakdownsReminder : BaseReminder;

/// <summary>Nobody works here.</summary>
public sealed class FacilityCrewReminder : BaseReminder
{
    /// <summary>The position that it stands for.</summary>
    public int Index { get; set; }
}
