namespace Quillmoor.Scripts.UI.HUD.HUDHider;

/// <summary>Hides a part of the HUD by one rule. Of several beside each other, each must let it be seen.</summary>
public abstract class HUDHider : Component
{
    [Authored]
    private CanvasGroup _hideCanvas;

    private HUDHider[]? _hiders;

    /// <summary>With whether it is to be seen.</summary>
    public readonly GameEvent<bool> OnStateChanged = new();

    /// <summary>What this rule says.</summary>
    public virtual bool CanShow { get; private set; } = true;

    private HUDHider[] Hiders => _hiders ??= [.. Object.Components.OfType<HUDHider>()];

    public virtual void Hide() => Set(false);

    public virtual void Show() => Set(true);

    public bool CanShowCheck() => Array.TrueForAll(Hiders, h => h == this || h.CanShow);

    public void SetSelfCheck(bool canShow) => CanShow = canShow;

    private void Set(bool isShown)
    {
        CanShow = isShown;
        _hideCanvas.Alpha = isShown ? 1 : 0;
        _hideCanvas.Interactable = _hideCanvas.BlocksTouches = isShown;
        OnStateChanged.Raise(isShown);
    }
}
