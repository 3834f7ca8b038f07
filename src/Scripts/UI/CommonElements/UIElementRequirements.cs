namespace Quillmoor.Scripts.UI;

using System.Numerics;
using Quillmoor.Scripts.Common;

/// <summary>One builder has to be free.</summary>
public sealed class UIElementRequirementBuilders : AUIElementRequirement
{
    [Authored]
    private Label? _availableBuildersText;

    public void SetBuildersInfo(bool hasBuilders)
    {
        Write("1", hasBuilders);
        if (_availableBuildersText != null)
            _availableBuildersText.Text = LocalizationModel.GetLocale(
                hasBuilders ? "Builders/UIKEY_BUILDERS_AVAILABLE" : "Builders/UIKEY_NO_BUILDERS_AVAILABLE"
            );
    }
}

/// <summary>The energy that a part of the airplane needs. While that is short, it can ask for attention.</summary>
public sealed class UIElementRequirementEnergy : AUIElementRequirement
{
    private Tween? _bounce;

    public void SetAmount(float requireEnergy, bool isEnough) => Write(requireEnergy.ToIdleFormat(2, 1), isEnough);

    public void StartNotEnoughEnergyAnimation()
    {
        if (_bounce is not { IsOver: false })
            _bounce = Transform.PunchScale(new(0.3f, 0.3f, 0), 2, 3).Repeat(-1).Unscaled();
    }

    public void StopNotEnoughEnergyAnimation()
    {
        _bounce?.Kill();
        Transform.LocalScale = Vector3.One;
    }

    protected override void OnDisable() => StopNotEnoughEnergyAnimation();
}

/// <summary>A gate that has to be built first.</summary>
public sealed class UIElementRequirementGate : AUIElementRequirement
{
    public void SetGate(string gate) => Write(LocalizationModel.GetLocale("Airports/UIKEY_AIRPORT_CONSTRUCTION_REQUIREMENTS2_GATE", gate));
}

/// <summary>The level that the player has to reach.</summary>
public sealed class UIElementRequirementLevel : AUIElementRequirement
{
    [Authored]
    private Label? _requirementIconLevelLabel;

    public void SetLevel(int level)
    {
        Write(LocalizationModel.GetLocale("Gates/UIKEY_GATE_CONSTRUCTION_REQUIREMENTS_LEVEL", level));
        if (_requirementIconLevelLabel != null)
            _requirementIconLevelLabel.Text = $"{level}";
    }
}

/// <summary>How long it takes.</summary>
public sealed class UIElementRequirementTime : AUIElementRequirement
{
    public void SetTime(float seconds) => Write(seconds.ToHumanTimeFormat());
}
