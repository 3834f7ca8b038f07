namespace Quillmoor.Scripts.UI.WindowAnimations;

/// <summary>How a window comes and goes; stands beside it.</summary>
public interface IWindowAnimationStrategy
{
    /// <summary>Ends when the window is at rest.</summary>
    Tween? ShowAnimation();

    Tween? HideAnimation();

    void ResetToOpened();

    void ResetToClosed();
}
