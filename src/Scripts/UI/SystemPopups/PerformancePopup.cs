/*
 * Lets the player leave the picture settings to automatic detection or change preset, quality,
 * anti-aliasing and frame rate. The public methods hand a choice to GamePerformanceModel and then
 * call ShowState, which reads everything back from there, so the popup holds no copy that could go
 * stale. The pause taken in OnEnable is given back in OnDisable.
 */
namespace Quillmoor.Scripts.UI.SystemPopups;

using Quillmoor.Scripts.Models;
using Quillmoor.Scripts.UI.Settings;
using Quillmoor.Scripts.UI.WindowAnimations;

/// <summary>How fine the pictures are: chosen by the machine, or by hand. The game stands still meanwhile.</summary>
public sealed class PerformancePopup : BaseAnimatedWindow
{
    [Authored]
    private SettingsSwitchButton _autoDetect;

    /// <summary>All that is set by hand.</summary>
    [Authored]
    private CanvasGroup _manual;

    [Authored]
    private Label _preset;

    [Authored]
    private Label _quality;

    [Authored]
    private Label _antiAliasing;

    [Authored]
    private Label _frameRate;

    [Authored]
    private Slider _frameRates;

    [Inject]
    public GamePerformanceModel GamePerformanceModel { get; set; }

    [Inject]
    public GameSettingsModel GameSettingsModel { get; set; }

    public override WindowLayers WindowLayer => WindowLayers.Popup;

    /// <summary>
    /// Read from the model at each use, so ShowState sees the preset as it is after a change.
    /// </summary>
    private QualityPreset Preset => GamePerformanceModel.CurrentPreset;

    protected override void OnEnable()
    {
        base.OnEnable();
        GameSettingsModel.PauseGame(true, this);
        // Neither told to listeners nor animated: showing the stored state is not a choice by the
        // player.
        _autoDetect.SwitchState(GamePerformanceModel.AutoDetect, false);
        ShowState();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        GameSettingsModel.PauseGame(false, this);
    }

    private void ShowState()
    {
        _manual.Interactable = !GamePerformanceModel.AutoDetect;
        _preset.Text = $"@Performance/{Preset.Name}";
        _quality.Text = $"@Performance/{Preset.Quality}";
        _antiAliasing.Text = $"@Performance/{Preset.AntiAliasing}";
        _frameRate.Text = $"{Preset.TargetFrameRate}";
        // Set silently, so that placing the slider is not taken for the player moving it.
        _frameRates.SetSilently(Preset.TargetFrameRate);
    }

    public void SwitchAutoDetect(bool isOn)
    {
        GamePerformanceModel.SetAutoDetectEnable(isOn);
        ShowState();
    }

    // ---- by hand; -1 is one to the left, 1 one to the right, and both ends meet

    public void SetPreset(int direction)
    {
        GamePerformanceModel.SetPresetIndex(Step(GamePerformanceModel.PresetIndex, direction, GamePerformanceModel.Presets.Count));
        ShowState();
    }

    public void SetQuality(int direction)
    {
        GamePerformanceModel.SetQuality(SwapEnumValue(direction, Preset.Quality));
        ShowState();
    }

    public void SetAntiAliasing(int direction)
    {
        GamePerformanceModel.SetAntiAliasing(SwapEnumValue(direction, Preset.AntiAliasing));
        ShowState();
    }

    public void SetFPS(float value)
    {
        // The cast drops decimals: 59.9 becomes 59.
        GamePerformanceModel.SetTargetFPS((int)value);
        ShowState();
    }

    /// <summary>
    /// Steps by position in the list of values, not by their numbers, so gaps between an enum's
    /// numbers do no harm.
    /// </summary>
    private static T SwapEnumValue<T>(int direction, T value)
        where T : struct, Enum
    {
        var values = Enum.GetValues<T>();
        return values[Step(Array.IndexOf(values, value), direction, values.Length)];
    }

    /// <summary>
    /// Adding count keeps the sum from going negative, since % keeps the sign. With 4 entries,
    /// index 0 and direction -1 give 3 % 4 = 3; index 3 and direction 1 give 8 % 4 = 0. The count
    /// must be above zero.
    /// </summary>
    private static int Step(int index, int direction, int count) => (index + direction + count) % count;
}
