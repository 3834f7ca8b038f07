/*
 * Defines haptic feedback as calls that return nothing, so a caller can't learn from them whether
 * the device moved. The null object answers each trigger and stop with a warning only. Its two
 * properties give no warning, so reading them first is the quiet way to find out.
 */
namespace Core.Api.VibrationService;

using static Core.Api.Injection.NullObject;

public interface IVibrationService
{
    /// <summary>Whether the device has a motor.</summary>
    bool IsSupported { get; }
    bool IsOn { get; set; }
    void TriggerSelection();
    void TriggerSuccess();
    void TriggerWarning();
    void TriggerFailure();
    void TriggerLightImpact();
    void TriggerMediumImpact();
    void TriggerHeavyImpact();
    void TriggerRigidImpact();
    void TriggerSoftImpact();
    void TriggerTransientHaptic(float intensity, float sharpness);
    void StopAllHaptics();
    void StopContinuousHaptic();
}

public sealed class NullVibrationService : IVibrationService
{
    /// <summary>
    /// Constant, so a caller that asks before it triggers sets off no warnings.
    /// </summary>
    public bool IsSupported => false;
    /// <summary>
    /// Starts as false and keeps what is written, but no trigger here reads it.
    /// </summary>
    public bool IsOn { get; set; }

    public void TriggerSelection() => Warn(this);

    public void TriggerSuccess() => Warn(this);

    public void TriggerWarning() => Warn(this);

    public void TriggerFailure() => Warn(this);

    public void TriggerLightImpact() => Warn(this);

    public void TriggerMediumImpact() => Warn(this);

    public void TriggerHeavyImpact() => Warn(this);

    public void TriggerRigidImpact() => Warn(this);

    public void TriggerSoftImpact() => Warn(this);

    public void TriggerTransientHaptic(float intensity, float sharpness) => Warn(this);

    public void StopAllHaptics() => Warn(this);

    public void StopContinuousHaptic() => Warn(this);
}
