namespace Core.Api.WindowsManager.BaseWindow;

using Core.Api.WindowsManager.Options;

/// <summary>A window that is opened with something.</summary>
public abstract class BaseOptionsWindow<TOption> : BaseWindow, IOptionWindow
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

/// <summary>The options of one opening: set once, and of the right kind.</summary>
public sealed class OneOpening<TOption>
    where TOption : WindowOptions
{
    public TOption? Value { get; private set; }

    public void Set(WindowOptions? options)
    {
        if (options is not TOption typed)
            Log.Warning($"Unexpected type of option. Expected {typeof(TOption)} Got {options?.GetType()}");
        else if (Value != null)
            Log.Warning("Warning! You mustn't rewrite the options");
        else
            Value = typed;
    }

    public void Clear() => Value = null;
}
