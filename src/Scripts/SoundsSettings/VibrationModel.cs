/*
 * Hands everything on to the injected vibration service and keeps no state of its own, so the
 * on/off choice lives in the service alone.
 */
namespace Quillmoor.Scripts.Models;

using global::Core.Api.VibrationService;

/// <summary>What the player's hand feels.</summary>
public sealed class VibrationModel
{
    [Inject]
    public IVibrationService VibrationService { get; set; }

    public bool IsSupported => VibrationService.IsSupported;

    public bool IsOn
    {
        get => VibrationService.IsOn;
        set => VibrationService.IsOn = value;
    }

    public void TriggerSoftImpact() => VibrationService.TriggerSoftImpact();
}
