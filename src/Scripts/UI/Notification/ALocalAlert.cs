namespace Quillmoor.Scripts.UI.Notification;

using System.Numerics;
using Quillmoor.Scripts.Core.Pool;

/// <summary>One line that rises in the middle of the screen, stays for a moment and fades. A window or another scene ends it.</summary>
public abstract class ALocalAlert : PoolBehaviour
{
    private const float WidestText = 540;

    [Authored]
    private Canvas _canvas;

    [Authored]
    private CanvasGroup _canvasGroup;

    [Authored]
    private RectTransform _warningPanel;

    [Authored]
    private Label _warningText;

    /// <summary>Seconds that it stays.</summary>
    [Authored]
    private float _showNotificationDelay = 0.8f;

    private Tween? _sequence;

    [Inject]
    public OnSceneLoaded SceneLoaded { get; set; }

    [Inject]
    public OpenWindowSignal OpenWindowSignal { get; set; }

    [Inject]
    public ScenesModel ScenesModel { get; set; }

    public override Type ComponentBindType => GetType();

    /// <summary>The class of the window that it speaks of, and outlasts.</summary>
    protected virtual Type? OwnWindow => null;

    protected override void OnEnable()
    {
        Hear(SceneLoaded, _ => Destroy());
        Hear(OpenWindowSignal, OpenWindowListener);
    }

    protected override void OnDisable() => _sequence?.Kill();

    private void OpenWindowListener(OpenWindowRequest request)
    {
        if (OwnWindow == null || request.Type != OwnWindow)
            Destroy();
    }

    public void ShowMessage(BaseNotificationOptions options)
    {
        if (!IsMeantForNow(options))
        {
            Destroy();
            return;
        }
        SetupMessage(options);
        ShowAnimation(options.YPosition);
    }

    protected virtual bool IsMeantForNow(BaseNotificationOptions options) =>
        options.ShowInScenes?.Contains(ScenesModel.CurrentScene) ?? true;

    protected virtual void SetupMessage(BaseNotificationOptions options)
    {
        _canvas.Order = (int)(options.CanvasOverlaySorting ? CanvasOrders.PopupsOverlayCanvas : CanvasOrders.NotificationsCanvas);
        if (options.Description != "")
            _warningText.Text = options.Description;
        _warningText.RectTransform.Width = _warningText.PreferredWidth > WidestText ? WidestText : null;
        _warningPanel.Height = null; // a long text takes two lines
    }

    private void ShowAnimation(float y)
    {
        _warningPanel.Position = new(Game.Current.Screen.Width / 2, y, 0);
        _warningPanel.Shift = new(0, -120);
        _canvasGroup.Alpha = 0;
        _sequence = new Sequence(this)
            .Append(_canvasGroup.FadeTo(1, 0.3f))
            .Join(_warningPanel.ShiftTo(Vector2.Zero, 0.3f))
            .Wait(_showNotificationDelay)
            .Append(_canvasGroup.FadeTo(0, 0.5f))
            .Join(_warningPanel.ShiftTo(new(0, 20), 0.3f))
            .Call(Destroy)
            .Unscaled();
    }
}
