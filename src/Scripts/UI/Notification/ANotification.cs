namespace Quillmoor.Scripts.UI.Notification;

using System.Numerics;

public enum eNotificationType
{
    Landing = 0,
    ES = 1,
}

/// <param name="StartNotificationTime">Seconds that are left when it is due.</param>
/// <param name="NotificationTime">Seconds that are left now.</param>
public readonly record struct NotificationData(eNotificationType NotificationType, float StartNotificationTime, float NotificationTime);

/// <summary>Something is about to happen on board.</summary>
public sealed class NotificationSignal : Signal<NotificationData>;

/// <summary>A panel that counts down to something during a flight. Another airplane or another scene ends it.</summary>
public abstract class ANotification : Component
{
    private const float AnimationTime = 0.35f;

    [Authored]
    private eNotificationType _notificationType;

    [Authored]
    private CanvasGroup _canvasGroup;

    private Tween? _movement;

    [Inject]
    public NotificationSignal NotificationSignal { get; set; }

    [Inject]
    public OnSceneLoaded SceneLoaded { get; set; }

    [Inject]
    public OnAirplaneSwitched OnAirplaneSwitched { get; set; }

    [Inject]
    public SoundServicesModel SoundServicesModel { get; set; }

    [Inject]
    public HandleOpenWindowBeforeInitSignal HandleOpenWindowSignal { get; set; }

    [Inject]
    public HandleCloseWindowSignal HandleCloseWindowSignal { get; set; }

    public bool IsActive { get; private set; }

    [Authored]
    protected Label DescriptionText { get; private set; }

    /// <summary>Seconds that are left.</summary>
    protected float NotificationTime { get; set; }

    /// <summary>It runs on unseen.</summary>
    protected bool CantShowByOpenWindow { get; set; }

    protected abstract void OnWindowOpen(IBaseWindow window);
    protected abstract void OnWindowClose(IBaseWindow window);
    protected abstract IEnumerator<Wait> NotificationTimer();

    protected override void OnStart()
    {
        SetEnable(false);
        Hear(NotificationSignal, Show);
        Hear(SceneLoaded, HideByScene);
        Hear(OnAirplaneSwitched, () => Hide(false));
        Hear(HandleOpenWindowSignal, OnWindowOpen);
        Hear(HandleCloseWindowSignal, OnWindowClose);
    }

    public void Show(NotificationData data)
    {
        if (data.NotificationType != _notificationType)
            return;
        Stop();
        (IsActive, NotificationTime) = (true, data.NotificationTime);
        SetEnable(!CantShowByOpenWindow);
        Transform.LocalScale = Vector3.Zero;
        _movement = Transform.ScaleTo(1, AnimationTime).With(Ease.OutBack);
        Run(NotificationTimer());
        if (MathF.Abs(data.StartNotificationTime - data.NotificationTime) < 0.1f) // whoever comes late has missed the chime
            SoundServicesModel.PlaySound(Sounds.PilotWarning);
    }

    public void Hide(bool animated)
    {
        Stop();
        IsActive = false;
        if (animated)
            _movement = Transform.ScaleTo(0, AnimationTime).With(Ease.InBack).OnComplete(() => SetEnable(false));
        else
            SetEnable(false);
    }

    public void SetEnable(bool isShown) => _canvasGroup.Alpha = isShown ? 1 : 0;

    private void HideByScene(eSceneType scene)
    {
        if (scene != eSceneType.FlightPhase)
            Hide(false);
    }

    private void Stop()
    {
        _movement?.Kill();
        StopRoutines();
    }
}
