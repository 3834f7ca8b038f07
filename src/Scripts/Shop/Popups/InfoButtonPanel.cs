namespace Quillmoor.Scripts;

/// <summary>Explains a product in a preview, until the next touch anywhere.</summary>
public sealed class InfoButtonPanel : BaseAnimatedInfoPanel
{
    public void Show()
    {
        if (!IsShown)
            ShowAnimation();
    }

    protected override void OnFrame()
    {
        if (IsShown && Game.Current.Input.Touches is [{ Phase: TouchPhase.Began }, ..])
            HideAnimation();
    }
}
