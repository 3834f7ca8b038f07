namespace Quillmoor.Scripts;

/// <summary>A value as text, and behind an arrow what the next upgrade makes of it.</summary>
public abstract class AGrowthRow : Component
{
    [Authored]
    private Label _currentIncome;

    [Authored]
    private Label _nextIncome;

    [Authored]
    private Image _growthArrow;

    /// <param name="next">Without one, there is no arrow.</param>
    public void UpdateInfo(string current, string? next)
    {
        _currentIncome.Text = current;
        _nextIncome.Text = next ?? "";
        _nextIncome.Object.IsActive = _growthArrow.Object.IsActive = !string.IsNullOrEmpty(next);
    }
}

/// <summary>The same for what the player may not have yet.</summary>
public class IncomeGrowthInfo : AGrowthRow
{
    [Authored]
    private SceneObject? _lockGO;

    [Authored]
    private SceneObject? _normalGO;

    public void SetLocked(bool isLocked)
    {
        UpdateInfo("-", null);
        _lockGO?.IsActive = isLocked;
        _normalGO?.IsActive = !isLocked;
    }
}

/// <summary>A row of an airport, with another look while there is no cargo.</summary>
public sealed class AirportGrowthInfo : IncomeGrowthInfo
{
    [Authored("open")]
    private SceneObject _active;

    [Authored]
    private SceneObject _locked;

    public void SetLockedState(bool isUnlocked) => (_active.IsActive, _locked.IsActive) = (isUnlocked, !isUnlocked);
}

/// <summary>A row whose icon depends on the airport.</summary>
public sealed class AirportAdvantageInfo : AGrowthRow
{
    [Authored]
    private Image? _updatebleImage;

    public void SetIconImage(Picture? icon) => _updatebleImage?.Picture = icon;
}
