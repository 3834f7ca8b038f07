namespace Quillmoor.Scripts.UI.HUD.HUDHider;

/// <summary>Hides a part of the HUD by one rule. Of several beside each other, each must let it be seen.</summary>
public abstract class HUDHider : Component
{
    public enum TypeAnim
    {
        Sliding,
        Bounce,
    }

    /// <summary>Left out: the group beside it.</summary>
    [Authored]
    private CanvasGroup? _hideCanvas;

    private HUDHider[]? _hiders;

    /// <summary>With whether it is to be seen.</summary>
    public readonly GameEvent<bool> OnStateChanged = new();

    /// <summary>What this rule says.</summary>
    public virtual bool CanShow { get; private set; } = true;

    /// <summary>How it comes and goes, if it moves at all.</summary>
    [Authored("typeAnim")]
    protected TypeAnim Movement { get; private set; }

    protected RectTransform Holder => (RectTransform)Group.Transform;

    private CanvasGroup Group => _hideCanvas ??= Get<CanvasGroup>()!;

    private HUDHider[] Hiders => _hiders ??= [.. Object.Components.OfType<HUDHider>()];

    public virtual void Hide() => Set(false);

    /// <param name="withPosition">What has slid away is put back.</param>
    public virtual void Show(bool withPosition = true)
    {
        if (withPosition && Movement == TypeAnim.Sliding)
            Holder.Shift = Holder.Shift with { X = 0 };
        Set(true);
    }

    public bool CanShowCheck() => Array.TrueForAll(Hiders, h => h == this || h.CanShow);

    public void SetSelfCheck(bool canShow) => CanShow = canShow;

    /// <summary>This rule's verdict: a no is enough, a yes needs that of all others.</summary>
    protected void Decide(bool canShow)
    {
        SetSelfCheck(canShow);
        if (!canShow)
            Hide();
        else if (CanShowCheck())
            Show();
    }

    private void Set(bool isShown)
    {
        CanShow = isShown;
        Group.Alpha = isShown ? 1 : 0;
        Group.Interactable = Group.BlocksTouches = isShown;
        OnStateChanged.Raise(isShown);
    }
}

/// <summary>A panel that knows by itself whether it has something to show.</summary>
public interface IHUDHiderDataSource
{
    Core.Observer.ReactiveProperty<bool> CanShow { get; }
}

/// <summary>Tells what all hiders beside it say together.</summary>
public sealed class HUDHiderListener : Component
{
    private HUDHider[] _hiders = [];

    [Authored]
    public readonly GameEvent<bool> ChangedVisible = new();

    protected override void OnWake()
    {
        _hiders = [.. Object.Components.OfType<HUDHider>()];
        foreach (var hider in _hiders)
            Hear(hider.OnStateChanged, _ => Tell());
    }

    protected override void OnStart() => Tell();

    private void Tell() => ChangedVisible.Raise(Array.TrueForAll(_hiders, h => h.CanShow));
}
