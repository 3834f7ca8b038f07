namespace Quillmoor.Scripts.UI.HUD.HUDHider;

/// <summary>Also keeps the panel beside it away while that has nothing to show.</summary>
public abstract class HUDHiderByWindowsAndPanel : HUDHiderWithAnimationByWindows
{
    private IHUDHiderDataSource Panel => field ??= Get<IHUDHiderDataSource>()!;

    protected override void OnWake()
    {
        base.OnWake();
        HideAtOnce();
        Hear(Panel.CanShow.OnValueChanged, OnPanelChanged);
    }

    private void OnPanelChanged(bool canShow)
    {
        if (!canShow)
            Hide();
        else if (CheckWindowClosed())
            Show();
    }

    protected override bool CheckWindowClosed() => Panel.CanShow && base.CheckWindowClosed();
}
