/*
 * Shows one alert line at a time per instance. The factory takes an instance from the pool and
 * calls ShowMessage, which sets the text and place and starts a sequence that ends in Destroy.
 * While the alert is enabled it also listens for a loaded scene and for a request to open a
 * window, and either one destroys it early. Disabling undoes the listeners and the sequence, so
 * the instance can be used again.
 */
namespace Quillmoor.Scripts.UI.Notification;

using System.Numerics;
using Container;
using Quillmoor.Scripts.Core.Pool;

/// <summary>One line that rises in the middle of the screen, stays for a moment and fades. A window or another scene ends it.</summary>
public sealed class BaseNotifications : PoolBehaviour
{
    private const int Order = 15,
        OverlayOrder = 25;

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

    public override Type ComponentBindType => typeof(BaseNotifications);

    protected override void OnEnable()
    {
        SceneLoaded.Add(OnSceneLoaded);
        OpenWindowSignal.Add(OnOpenWindow);
    }

    protected override void OnDisable()
    {
        SceneLoaded.Remove(OnSceneLoaded);
        OpenWindowSignal.Remove(OnOpenWindow);
        // The sequence's last step is Destroy. Left running, it could end this instance during its
        // next use.
        _sequence?.Kill();
    }

    private void OnSceneLoaded(eSceneType scene) => Destroy();

    private void OnOpenWindow(OpenWindowRequest request) => Destroy();

    public void ShowMessage(BaseNotificationOptions options)
    {
        _canvas.Order = options.CanvasOverlaySorting ? OverlayOrder : Order;
        _warningText.Text = options.Description;
        _warningPanel.Position = new(Game.Current.Screen.Width / 2, options.YPosition, 0);
        // An instance that was ended midway keeps its old shift and transparency, so both go back
        // to the start before the tweens run.
        _warningPanel.Shift = new(0, -120);
        _canvasGroup.Alpha = 0;
        // With a stay of 0.8 the line lasts 0.3 + 0.8 + 0.5 = 1.6 seconds. The last shift takes
        // 0.3, so it ends before the fade does.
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

/// <summary>Shows alerts.</summary>
public sealed class BaseNotificationFactory : ComponentSingleFactory<BaseNotificationOptions, BaseNotifications>
{
    public override BaseNotifications Create(BaseNotificationOptions args)
    {
        var alert = PoolManager.InstantiateFromPool(Template.Object).ResolveComponent<BaseNotifications>();
        alert.ShowMessage(args);
        return alert;
    }
}
