namespace Quillmoor.Scripts.UI.Notification;

using System.Numerics;
using Quillmoor.Scripts.Common;

/// <summary>A row for each change of money that has a reason worth telling. On board they stand below, clear of the airplane's card.</summary>
public sealed class NotificationsHUD : Component
{
    private const float RoomForCard = 136;

    [Authored]
    private CanvasGroup _canvasGroup;

    [Authored]
    private List<RectTransform> _notificationTransforms = [];

    [Authored]
    private NotificationItemUI _currencyNotificationTemplate;

    [Authored]
    private RectTransform _contentTransform,
        _topContentRoot,
        _bottomContentRoot;

    /// <summary>The rows make room for it while it is there.</summary>
    [Authored]
    private RectTransform? _card;

    /// <summary>Each slot keeps its row.</summary>
    private readonly List<NotificationItemUI> _rows = [];
    private int _lastNotificationIndex;

    [Inject]
    public CurrencyNotificationsModel CurrencyNotificationsModel { get; set; }

    [Inject]
    public FleetModel FleetModel { get; set; }

    [Inject]
    public ConfigsHolderModel ConfigsHolderModel { get; set; }

    [Inject]
    public ScenesModel ScenesModel { get; set; }

    [Inject]
    public OnSceneLoaded Load { get; set; }

    protected override void OnEnable()
    {
        Hear(CurrencyNotificationsModel.OnShowNotification, ShowNotification);
        Hear(Load, CheckVisibleByScene);
        CheckVisibleByScene(ScenesModel.CurrentScene);
    }

    protected override void OnLateFrame()
    {
        bool isInTheWay =
            _card is { Object.IsActiveInScene: true }
            && _contentTransform.Parent == _topContentRoot
            && _card.ToWorld(new(_card.Rect.Max, 0)).X > _topContentRoot.ToWorld(new(_topContentRoot.Rect.Min, 0)).X; // not in a wide window
        _contentTransform.Shift = isInTheWay ? new(0, -RoomForCard) : Vector2.Zero;
    }

    public void SetVisible(bool isVisible) => _canvasGroup.Alpha = isVisible ? 1 : 0;

    /// <summary>When all slots are taken, it takes the place of the row after the newest one.</summary>
    private void ShowNotification(CurrencyNotificationInfo info)
    {
        int free = _rows.FindIndex(row => !row.Object.IsActive);
        if (free < 0 && _rows.Count < _notificationTransforms.Count)
        {
            free = _rows.Count;
            _rows.Add(_currencyNotificationTemplate.Copy(_notificationTransforms[free]));
        }
        _lastNotificationIndex = free >= 0 ? free : (_lastNotificationIndex + 1) % _rows.Count;
        _rows[_lastNotificationIndex].InitInfo(info, ConfigsHolderModel.GetCurrencyConfig());
    }

    private void CheckVisibleByScene(eSceneType scene)
    {
        SetVisible(scene != eSceneType.Landing);
        bool isOnBoard =
            scene is eSceneType.TakeOff or eSceneType.FlightPhase or eSceneType.Landing or eSceneType.MaintenancePhase
            && FleetModel.IsSelectedAirplane();
        _contentTransform.SetParent(isOnBoard ? _bottomContentRoot : _topContentRoot, false);
        foreach (var slot in _notificationTransforms) // the first one stands next to the edge
            slot.SiblingIndex = isOnBoard ? 0 : int.MaxValue;
    }
}

/// <summary>An amount on green or red, and why. It is there for two seconds.</summary>
public abstract class ANotificationRow : Component
{
    private const float Lifetime = 2,
        FadeTime = 0.2f;

    [Authored]
    private CanvasGroup _canvasGroup;

    [Authored]
    private Image _icon;

    [Authored]
    private Label _valueText,
        _reason;

    [Authored]
    private SceneObject _greenBackground,
        _redBackground;

    private float _age;

    protected void Show(Picture? icon, string amount, string reason, bool isBad)
    {
        (_icon.Picture, _valueText.Text, _reason.Text) = (icon, amount, reason);
        (_redBackground.IsActive, _greenBackground.IsActive) = (isBad, !isBad);
        (_canvasGroup.Alpha, _age, Object.IsActive) = (0, 0, true);
    }

    protected override void OnFrame()
    {
        _age += Time.Frame;
        _canvasGroup.Alpha = Math.Clamp(Math.Min(_age, Lifetime - _age) / FadeTime, 0, 1);
        if (_age >= Lifetime)
            End();
    }

    protected override void OnDisable() => End();

    protected virtual void End() => Object.Destroy();
}

public sealed class NotificationItemUI : ANotificationRow
{
    protected override void End() => Object.IsActive = false;

    public void InitInfo(CurrencyNotificationInfo info, CurrencyConfig config)
    {
        var look = config[info.CurrencyType];
        Show(
            look.LightIcon ?? look.Icon,
            $"{(info.Step < 0 ? "-" : "+")}{Math.Abs(info.Step).ToIdleFormat(2, 1)}",
            info.Notification,
            info.Step < 0
        );
    }
}

/// <param name="IsOverflow">There was no room for it.</param>
public readonly record struct ResourceNotificationInfo(
    eWarehouseResourceType ResourceType,
    double Amount,
    string Notification,
    bool IsOverflow
);

public sealed class ResourceNotificationItemUI : ANotificationRow
{
    public void InitInfo(ResourceNotificationInfo info, Sprite? icon) =>
        Show(icon, $"+{info.Amount.ToIdleFormat(2, 1)}", info.Notification, info.IsOverflow);
}
