/*
 * Plays haptics by passing each trigger on to the one HapticMotor it owns. The motor also holds
 * the on/off state and knows whether the device is supported, so nothing is stored twice. The
 * triggers reach the motor whatever IsOn and IsSupported say.
 */
namespace Core.VibrationService;

using Container;
using Core.Api.LogService;
using Core.Api.VibrationService;
using Platform.Haptics;

public sealed class VibrationService : IVibrationService
{
    [Inject]
    public ILogService LogService { get; set; }

    public HapticMotor Motor { get; } = new();

    public bool IsSupported => Motor.IsSupported;

    public bool IsOn
    {
        get => Motor.IsOn;
        set => Motor.IsOn = value;
    }

    /// <summary>
    /// Waits for injection, because LogService is not set yet in the constructor. An unsupported
    /// device gets a debug line, and IsOn is left as it was.
    /// </summary>
    [PostConstruct]
    public void Initialization()
    {
        if (!IsSupported)
            LogService.LogDebug("Vibrations is not supported on this device");
    }

    public void TriggerSelection() => Motor.Play(HapticPattern.Selection);

    public void TriggerSuccess() => Motor.Play(HapticPattern.Success);

    public void TriggerWarning() => Motor.Play(HapticPattern.Warning);

    public void TriggerFailure() => Motor.Play(HapticPattern.Failure);

    public void TriggerLightImpact() => Motor.Play(HapticPattern.LightImpact);

    public void TriggerMediumImpact() => Motor.Play(HapticPattern.MediumImpact);

    public void TriggerHeavyImpact() => Motor.Play(HapticPattern.HeavyImpact);

    public void TriggerRigidImpact() => Motor.Play(HapticPattern.RigidImpact);

    public void TriggerSoftImpact() => Motor.Play(HapticPattern.SoftImpact);

    public void TriggerTransientHaptic(float intensity, float sharpness) => Motor.PlayEmphasis(intensity, sharpness);

    public void StopAllHaptics() => Motor.Stop();

    /// <summary>
    /// Makes the same call as StopAllHaptics, so it is not limited to continuous haptics.
    /// </summary>
    public void StopContinuousHaptic() => Motor.Stop();
}
