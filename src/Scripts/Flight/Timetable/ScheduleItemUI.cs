namespace Quillmoor.Scripts;

using Quillmoor.Scripts.Common;

/// <summary>A line of the flight plan: from when to when, the way so far, and the service.</summary>
public sealed class ScheduleItemUI : Component
{
    private const float Faint = 0.3f;

    [Authored]
    private Label _startTime,
        _endTime,
        _facility;

    [Authored]
    private SceneObject _divider,
        _activeImage,
        _notOnBoard;

    [Authored]
    private RectTransform _ahead,
        _behind;

    [Authored]
    private Box _timeImage;

    [Authored]
    private SceneObject _reached;

    [Authored]
    private Image _iconFacility;

    [Authored]
    private CanvasGroup _ground;

    /// <summary>Its number among the services; 0 for take-off and landing.</summary>
    public int IndexSchedule { get; private set; }

    public static Sprite? Icon(string name) => Game.Current.Resources.Get<Sprite>($"ScheduleIcon/{name}");

    public void InitItem(TimeSpan start, TimeSpan end, string facilityLocalization, int indexSchedule, eFacilityType facilityType) =>
        InitSecondaryItem(start, end, $"{facilityType}", facilityLocalization, indexSchedule);

    public void InitSecondaryItem(TimeSpan start, TimeSpan end, string phase, string localization, int indexSchedule)
    {
        (_startTime.Text, _endTime.Text, _divider.IsActive) = (start.ToHumanTimeFormat(), end.ToHumanTimeFormat(), start != end);
        (_facility.Text, _iconFacility.Picture, IndexSchedule, _activeImage.IsActive) = (localization, Icon(phase), indexSchedule, false);
        ActivateFacilityIcon(true);
    }

    /// <summary>A service whose facility is not bought is faint.</summary>
    public void ActivateFacilityIcon(bool isActive)
    {
        _ground.Alpha = isActive ? 1 : Faint;
        _facility.Color = _facility.Color.WithAlpha(_ground.Alpha);
        _notOnBoard.IsActive = !isActive;
    }

    public void SetActiveImage(bool isActive) => _activeImage.IsActive = isActive && IndexSchedule > 0;

    public void SetTimePink() => _timeImage.Fill = new Color(1, 0, 1, 1);

    /// <summary>A line where the flight has been, dots where it will be; both end in the middle of the outer rows.</summary>
    public void ShowWay(bool isReached, bool isFirst, bool isLast)
    {
        (_behind.Object.IsActive, _reached.IsActive, _ahead.Object.IsActive) = (isReached && !_activeImage.IsActive, isReached, !isReached);
        _behind.AnchorMax = new(1, isFirst ? 0.5f : 1);
        _ahead.AnchorMin = new(0, isLast ? 0.5f : 0);
    }
}
