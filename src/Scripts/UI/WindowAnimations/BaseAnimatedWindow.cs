namespace Quillmoor.Scripts.UI.WindowAnimations;

using Quillmoor.Scripts.UI.WindowManager;

/// <summary>A window that comes and goes as the strategy beside it says. Nothing can be touched meanwhile.</summary>
public abstract class BaseAnimatedWindow : BaseWindow
{
    /// <summary>It covers the world, which need not be drawn behind it.</summary>
    [Authored]
    private bool _useOptimizeCameraLayers;

    private Tween? _show,
        _hide;
    private bool _blocksInput,
        _hidesWorld;

    protected BaseAnimatedWindow()
    {
        CompleteShowEvent.Add(OnCompleteShow);
        CompleteHideEvent.Add(OnCompleteHide);
    }

    [Inject]
    public OptimizeCameraLayersSignal OptimizeCameraLayersSignal { get; set; }

    [Inject]
    public ShowInputBlocker ShowInputBlocker { get; set; }

    /// <summary>At rest on the screen.</summary>
    public bool IsOpened { get; private set; }

    /// <summary>On its way out.</summary>
    public bool IsHideActive { get; private set; }

    private IWindowAnimationStrategy? Strategy => field ??= Get<IWindowAnimationStrategy>();

    public void ResetToOpened() => Strategy?.ResetToOpened();

    public void ResetToClosed() => Strategy?.ResetToClosed();

    public override Tween? ShowAnimation()
    {
        if (_show is { IsPlaying: true })
            return _show;
        BlockInput(true);
        return _show = Strategy?.ShowAnimation();
    }

    /// <summary>For whoever cannot wait for it to come to rest.</summary>
    public void CompleteShowAnimationImmediately()
    {
        if (_show is not { IsPlaying: true })
            return;
        StopRoutines();
        _show.Complete();
        ResetToOpened();
    }

    public override Tween? HideAnimation()
    {
        if (_hide is { IsPlaying: true })
            return _hide;
        BlockInput(true);
        HideWorld(false);
        _hide = Strategy?.HideAnimation();
        IsHideActive = _hide != null;
        return _hide;
    }

    private void OnCompleteShow()
    {
        IsOpened = true;
        BlockInput(false);
        HideWorld(_useOptimizeCameraLayers);
    }

    private void OnCompleteHide() => IsOpened = IsHideActive = false;

    /// <summary>However it went, touches and the world come back.</summary>
    public override void DisableWindow()
    {
        base.DisableWindow();
        BlockInput(false);
        HideWorld(false);
    }

    private void BlockInput(bool blocks)
    {
        if (_blocksInput != blocks)
            ShowInputBlocker.Dispatch(_blocksInput = blocks);
    }

    private void HideWorld(bool hides)
    {
        if (_hidesWorld == hides)
            return;
        _hidesWorld = hides;
        OptimizeCameraLayersSignal.Dispatch(!hides);
    }
}

/// <summary>The same for a window that is opened with something.</summary>
public abstract class BaseAnimatedOptionsWindow<TOption> : BaseAnimatedWindow, IOptionWindow
    where TOption : WindowOptions
{
    private readonly OneOpening<TOption> _options = new();

    /// <summary>From before the window is enabled until it is disabled.</summary>
    protected TOption? TypedOptions => _options.Value;

    public virtual WindowOptions? Options
    {
        get => _options.Value;
        set => _options.Set(value);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        _options.Clear();
    }
}
