/*
 * Declares how the game moves, locks and releases the camera, and a null implementation that moves
 * nothing. Focus and the two restoring methods report their end through a callback, which the null
 * version still calls, so that a flow waiting for the camera goes on.
 */
namespace Core.Api.CameraManager;

using System.Numerics;
using static Core.Api.Injection.NullObject;

public interface ICameraManager
{
    Camera? Camera { get; }
    bool IsCameraLocked { get; }
    void Focus(Vector3 position, float fieldOfView, bool lockInput, Action? onFocusCompleted);
    void UnfocusAndRestore(Action? onRestoreCompleted);
    void SetCameraLockState(bool isLocked);
    void TrackPosition(Transform target, float fieldOfView);
    void StopTrackPosition();
    void StopTrackPositionAndRestore(Action? onPositionRestored);
}

public sealed class NullCameraManager : ICameraManager
{
    /// <summary>
    /// Read once, when the object is created: a main camera that appears or changes later is not
    /// picked up.
    /// </summary>
    public Camera? Camera { get; } = Camera.Main;

    public bool IsCameraLocked => false;

    /// <summary>
    /// The callback runs before this method returns, not some frames later, so the caller must be
    /// ready for it by then. The lock request is dropped: IsCameraLocked stays false.
    /// </summary>
    public void Focus(Vector3 position, float fieldOfView, bool lockInput, Action? onFocusCompleted)
    {
        Warn(this);
        onFocusCompleted?.Invoke();
    }

    public void UnfocusAndRestore(Action? onRestoreCompleted)
    {
        Warn(this);
        onRestoreCompleted?.Invoke();
    }

    public void SetCameraLockState(bool isLocked) => Warn(this);

    public void TrackPosition(Transform target, float fieldOfView) => Warn(this);

    public void StopTrackPosition() => Warn(this);

    public void StopTrackPositionAndRestore(Action? onPositionRestored)
    {
        Warn(this);
        onPositionRestored?.Invoke();
    }
}
