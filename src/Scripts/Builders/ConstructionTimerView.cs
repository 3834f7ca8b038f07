namespace Quillmoor.Scripts;

using Quillmoor.Scripts.Common;
using Quillmoor.Scripts.UI.Utils;

public enum TimerType
{
    Default = 0,
    GateUpgrade = 1,
    Plane = 2,
}

/// <summary>Counts a construction down above its place, and goes when no time is left.</summary>
public class ConstructionTimerView : PoolViewBehaviour
{
    [Authored]
    public TimerType TimerType { get; private set; }

    [Authored]
    private UIProgressBar _progressBar;

    [Authored]
    private Label _timer;

    [Authored]
    private SceneObject? _constructionsCountPanel;

    [Authored]
    private Label? _constructionsCountText;

    [Authored]
    protected Button Button;

    [Authored]
    protected CanvasGroup CanvasGroup;

    private int _written; // seconds

    public IBuildingTimerDataProvider? TimerDataProvider { get; private set; }
    public override Type ComponentBindType => GetType();

    public void InitConstructionTimer(IBuildingTimerDataProvider provider)
    {
        (TimerDataProvider, _written) = (provider, -1);
        Show(provider);
    }

    /// <summary>Without a callback, taps go through to what lies behind.</summary>
    public void OnClick(Action callback)
    {
        Button.Clicked.Add(callback);
        CanvasGroup.BlocksTouches = true;
    }

    public void SetConstructionsCount(int count)
    {
        _constructionsCountPanel?.IsActive = true;
        _constructionsCountText?.Text = $"{count}";
    }

    public void DisableConstructionsCount() => _constructionsCountPanel?.IsActive = false;

    protected override void OnFrame()
    {
        if (TimerDataProvider is not { } provider)
            return;
        Show(provider);
        if (provider.CurrentTimeBuilding <= 0)
            ReturnToPool();
    }

    private void Show(IBuildingTimerDataProvider provider)
    {
        float left = MathF.Max(0, provider.CurrentTimeBuilding);
        _progressBar.Progress = provider.TimeSlider();
        if ((int)left != _written)
            _timer.Text = left.ToHumanTimeFormat();
        _written = (int)left;
    }

    public void ResetTimer() => ReturnToPool();

    /// <summary>It does this by itself when its time is up: keep it as <c>Borrowed</c>.</summary>
    public virtual void ReturnToPool()
    {
        TimerDataProvider = null;
        Button.Clicked.RemoveAll();
        CanvasGroup.BlocksTouches = false;
        DisableConstructionsCount();
        PoolObject.Destroy();
    }
}

/// <summary>A fixed part of an airport's sign on the map, which shows and hides it.</summary>
public sealed class AirportConstructionTimerView : ConstructionTimerView
{
    [Authored]
    private Label? _airportName;

    public void InitConstructionTimer(IBuildingTimerDataProvider provider, string airportName)
    {
        InitConstructionTimer(provider);
        _airportName?.Text = airportName;
    }

    public override void ReturnToPool() { }
}

/// <summary>Over a gate that gets its next rank; a tap opens the gate's window.</summary>
public sealed class GateUpgradeTimerView : ConstructionTimerView
{
    /// <param name="openWindow">Of the gate with that number.</param>
    public void InitUpgradingTimer(GateUpgradable gate, Action<int> openWindow)
    {
        InitConstructionTimer(gate);
        OnClick(() =>
        {
            if (gate.PurchaseType == ePurchaseType.Purchased)
                openWindow(gate.ID);
        });
    }
}
